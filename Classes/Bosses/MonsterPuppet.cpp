/*
 * Runs a boss from its plan, as a state machine that update() steps: Waiting until enter(), then
 * Entry, Descent, and Attack and Hurt by turns until Dead. Blows come in from outside through
 * checkCollision() and killAll(); they take health and change the state at once, while what
 * follows later is left with expect() for meetFate() to carry out. Death by fists is found by
 * recover() on a later update. An update moves the body first, then the limbs while the boss
 * lives, and then places on the body what hangs from it.
 */
#include "Bosses/MonsterPuppet.h"

#include <algorithm>

#include "App/GameSettings.h"
#include "Bosses/SkeletonPart.h"
#include "Effects/ShakeAction.h"
#include "Fight/Fight.h"
#include "SkeletonAnimation/SkeletonCache.h"
#include "actions/Actions.h"

// Lets showFace() stop the old face without stopping the shakes that run on the same sprite.
static constexpr int faceTag = 2;

static const BossPlan& planFor(MonsterType type) {
    return type == MonsterType::Hydra ? monsterHydra : monsterOctopus;
}

// The limbs keep the plan's order, since hitOrder and healthLimb are indexes into it. Each
// skeleton is cached with the theater's skin before the limb that needs it is created; an empty
// name is skipped.
static Limbs makeLimbs(const BossPlan& plan, const Fight& fight, const Limb::Listener& listener) {
    Limbs limbs;
    const std::string skin = bossName(plan.skins, fight.state.theater());
    for (const LimbPlan& limb : plan.limbs) {
        for (const std::string_view skeleton : {limb.kind.bones, limb.kind.skeleton}) {
            if (!skeleton.empty()) {
                SkeletonCache::sharedSkeletonCache().cacheSkeleton(std::string(skeleton), skin);
            }
        }
        limbs.push_back(Limb::create(limb, fight.stage, listener));
    }
    return limbs;
}

// The members are built in the order of the class, so attack_ can take body_, limbs_ and voices_.
// The listener uses state_ and attack_, which don't exist yet when the limbs are made; it may be
// called only later.
MonsterPuppet::MonsterPuppet(Fight& fight)
    : fight_(fight),
      plan_(planFor(fight.state.monster)),
      body_(fight, plan_),
      limbs_(makeLimbs(plan_, fight,
                       [this](Limb& limb, const std::string& event) {
                           // The roar of the entry is a strike too, but its events are not for the
                           // attack.
                           if (state_ != State::Entry) attack_.playEvent(limb, event);
                       })),
      health_(fight),
      attack_(fight, plan_, body_, limbs_, voices_),
      shield_(fight, plan_.shield, body_),
      effects_(fight.stage) {
    const auto sheet = fight.stage.getBatchNode(plan_.sheet);
    assert(sheet);
    sheet->addChild(pieces_, 1);
    box_.createPolygoneShapeFrom(plan_.box);
}

// pieces_ hangs in a sheet of the stage, which would keep it after the boss is gone.
MonsterPuppet::~MonsterPuppet() {
    pieces_->removeFromParent();
    SkeletonCache::sharedSkeletonCache().unload(plan_.skeletons);
}

void MonsterPuppet::enter() {
    state_ = State::Entry;
    playAll(Limb::Act::Rest);
    showFace(false);
    const Point aboveStage(512, 1000);
    body_.setPosition(aboveStage);
    placeParts();
    SoundManager::playSoundEffect(plan_.entrySound);
    fight_.referee.setBimAnim(BimzoAnimationType::Fear);
    fight_.events.tell(BossEntered{});
}

void MonsterPuppet::update(float dt) {
    if (state_ == State::Waiting) return;
    if (faceSeconds_ > 0 && (faceSeconds_ -= dt) <= 0 && state_ != State::Dead) showFace(false);
    switch (state_) {
        case State::Entry:
            comeDown(plan_.entryHeight);
            roar();
            break;
        case State::Descent:
            comeDown(plan_.places[0].y);
            beginFight();
            break;
        case State::Dead:
            death_->update(dt);
            break;
        default:
            fight(dt);
    }
    // Asked after the switch, for fight() may have killed it in this very update.
    if (state_ != State::Dead) moveLimbs(dt);
    placeParts();
    shield_.follow(dt);
}

// A fixed step for each update, whatever dt is. Clamping makes the body land exactly on the
// height, which roar() and beginFight() test: from 552 it goes to 550, not 547.
void MonsterPuppet::comeDown(float height) {
    constexpr float step = 5;  // each tick
    const Point place = body_.position();
    body_.setPosition({place.x, std::max(place.y - step, height)});
    if (!touches_) touches_ = fight_.holds.touches.take();
}

// Once, when it is half way down; then it goes on.
void MonsterPuppet::roar() {
    constexpr float framesPerSecond = 20;
    if (body_.position().y > plan_.entryHeight) return;
    if (!hasRoared_) {
        hasRoared_ = true;
        playAll(Limb::Act::Strike, framesPerSecond);
        showFace(true);
    } else if (std::ranges::none_of(limbs_, [](const auto& limb) { return limb->is(Limb::Act::Strike); })) {
        playAll(Limb::Act::Rest);
        state_ = State::Descent;
    }
}

void MonsterPuppet::beginFight() {
    if (body_.position().y > plan_.places[0].y) return;
    touches_.reset();
    if (fight_.state.isShow()) return;
    state_ = State::Attack;
    body_.standAt(BossPlace::Center);
    fight_.referee.setBimAnim(BimzoAnimationType::NoFear);
}

void MonsterPuppet::fight(float dt) {
    recover();
    if (state_ == State::Dead) return;
    meetFate(dt);
    choosePlace(dt);
    bool isAboutToStrike = false;
    if (state_ == State::Attack) {
        shield_.update(dt);
        if (!isDazed_ && !isFleeing()) isAboutToStrike = attack_.update(dt);
    }
    if (body_.motion() == BossBody::Motion::None && !isAboutToStrike && !isFleeing()) {
        if (body_.place() != BossPlace::Retreat) isDazed_ = false;
        body_.sway();
    }
}

// From hits. Without health it dies, but never in the middle of a show.
void MonsterPuppet::recover() {
    if (fight_.state.isShow()) return;
    if (health_.isGone()) {
        // killAll() has paid for this death already and set its time; going on would pay twice.
        if (fate_ == Fate::Die) return;
        payDeath();
        die();
        return;
    }
    for (const auto& limb : limbs_) {
        if (!limb->isHurt || limb->isRecoiling() || !limb->plan.bringsBossBack) continue;
        limb->isHurt = false;
        state_ = State::Attack;
    }
}

void MonsterPuppet::meetFate(float dt) {
    // During a show and after the game is over this clock stands still.
    if (fate_ == Fate::None || fight_.state.isShow() || fight_.state.inGame == InGameState::GameOver) return;
    fateSeconds_ -= dt;
    if (fateSeconds_ > 0) return;
    // Emptied first, because throwBack() sets a new fate, Flee, which clearing afterwards would
    // wipe out.
    const Fate fate = std::exchange(fate_, Fate::None);
    if (fate == Fate::Flee) moveTo(BossPlace::Retreat);
    if (fate == Fate::Recoil) throwBack(plan_.thrownBack.fleesFromDrop);
    if (fate == Fate::Die) die();
}

void MonsterPuppet::choosePlace(float dt) {
    using enum BossPlace;
    if (isFleeing() || fight_.state.heroDying) return;
    const BossPlace place = body_.place();
    // Five seconds at a place to fight from; up in the retreat 1.5 after a blast, else 1.8 in the
    // first round and 1.2 later.
    const float stay = place != Retreat ? 5 : isDazed_ ? 1.5f : fight_.state.round == 1 ? 1.8f : 1.2f;
    placeSeconds_ += dt;
    const bool isBusy = body_.motion() == BossBody::Motion::Sway || body_.motion() == BossBody::Motion::Lunge;
    // The time runs on while it is busy, so it can leave as soon as the sway or lunge ends. From
    // Drop a fate takes it away, not this clock.
    if (placeSeconds_ < stay || isBusy || shield_.isBreaking() || place == Drop) return;
    const BossPlace next[] = {Center, Right, Left};
    // From Center to index 1 or 2, Right or Left; from the retreat to any of the three; from a
    // side back to Center, never straight across.
    moveTo(place == Center    ? next[1 + randomSource().below(2)]
           : place == Retreat ? next[randomSource().below(3)]
                              : Center);
}

void MonsterPuppet::moveTo(BossPlace place) {
    // Before the body moves, while place() still names the place it leaves.
    if (place == BossPlace::Retreat) attack_.beginRetreat(body_.place());
    placeSeconds_ = 0;
    body_.moveTo(place);
}

void MonsterPuppet::moveLimbs(float dt) {
    for (const auto& limb : limbs_) {
        // While it is about to flee, a rest would cut short the look of being thrown back.
        if (limb->isDone() && !isFleeing()) limb->play(Limb::Act::Rest);
        if (!attack_.isHeld(*limb)) limb->update(dt);
    }
    attack_.moveWeapons();
}

void MonsterPuppet::placeParts() {
    const Point place = body_.position();
    const bool tucked = isFleeing() || state_ == State::Dead;
    for (const auto& limb : limbs_) limb->placeAt(place, tucked);
    box_.setPosition(place + plan_.boxPlace);
    // After the limbs, as it may hang on a tip; a negative healthLimb means the body.
    health_.placeAt((plan_.healthLimb < 0 ? place : limbs_[plan_.healthLimb]->tip()) + plan_.healthPlace);
}

void MonsterPuppet::playAll(Limb::Act act, float framesPerSecond) {
    for (const auto& limb : limbs_) limb->play(act, framesPerSecond);
}

void MonsterPuppet::showFace(bool hurt) {
    constexpr float grimaceSeconds = 0.78f;
    faceSeconds_ = hurt ? grimaceSeconds : 0;
    const auto animationOf = [hurt](const BossFace& face) { return hurt ? face.hurt : face.calm; };
    for (const auto& limb : limbs_) {
        const LimbKind& kind = limb->plan.kind;
        if (!kind.face.calm.empty()) limb->skin().playFaceAnimation(animationOf(kind.face), kind.tip);
    }
    if (plan_.face.calm.empty()) return;
    const auto face = act::animate(animationOf(plan_.face));
    body_.sprite().stopAction(faceTag);
    body_.sprite().runAction(hurt ? face : act::repeatForever(face), faceTag);
}

Contact MonsterPuppet::checkCollision(const PhysicsShapeObject& shape) {
    const BodyPart part = shape.getbodyPart_();
    if (state_ == State::Waiting || part == BodyPart::Head) return {};
    const bool isNear = box_.isColliding(shape);
    if (!isFighting() || isFleeing() || health_.isGone() || fight_.state.heroDying) {
        return {.touched = isNear && plan_.alwaysStopsFists, .target = {}};
    }
    const Side hand = part == BodyPart::LeftWrist || part == BodyPart::LeftGlove ? Side::Left : Side::Right;
    const int touch = fight_.state.touches[static_cast<int>(hand)];
    // One hit for each touch: with 7 in both, the fist has had its hit and doesn't strike again
    // until the hand's number changes.
    int& lastTouch = lastTouches_[static_cast<int>(hand)];
    if (!shield_.isDown()) {
        const bool isStopped = shield_.checkCollision(shape);
        // A fist that the shield stopped is spent: the same touch can't hit once the shield is
        // down, unless the shield was already breaking.
        if (isStopped && isFist(part) && !shield_.isBreaking()) lastTouch = touch;
        return {.touched = isStopped, .target = {}};
    }

    Contact contact;
    Limb* hit = nullptr;
    const bool strikes = isFist(part) && shape.getforce_() > 0 && touch != lastTouch;
    for (const int number : plan_.hitOrder) {
        Limb& limb = *limbs_[number];
        // Limbs that strike, toss or are hurt are tested even when the shape is outside the box,
        // as they may reach beyond it.
        if (!isNear && !limb.isMenacing() && !limb.isHurt) continue;
        const int touched = limb.overlaps(shape);
        contact.touched += touched;
        if (!hit && strikes && touched > 0 && !limb.is(Limb::Act::ThrownBack)) hit = &limb;
    }
    if (hit) {
        lastTouch = touch;
        hit->isHurt = true;
        takeHit(hand);
    }
    return contact;
}

void MonsterPuppet::takeHit(Side hand) {
    state_ = State::Hurt;
    hitByLeftHand_ = hand == Side::Left;
    // Before the limbs recoil: at the tenth hit this throws the boss back, and the return below
    // keeps the recoil from breaking off that animation.
    loseHealth();
    voices_.speak(plan_.hurtVoice);
    if (std::exchange(isUnhurt_, false)) {
        body_.sprite().runAction(ShakeAction::actionWithDuration(0.2f, {5, 5}));
    }
    const Point fist = fight_.hero().glovePosition(hand);
    const float turn = fight_.hero().gloveRotation(hand).value + (hitByLeftHand_ ? 90.0f : -90.0f);
    effects_.playVFX("NORMAL_HITFX", fist, Degrees(turn));
    pay(GameSettings::sharedGameSettings().getscoreForMonsterHit_(), fist, {0, 0.2f});
    SoundManager::playSoundEffect(Sound::PunchHit1 + randomSource().below(2));
    if (isFleeing() || health_.isGone()) return;
    for (const auto& limb : limbs_) {
        if (limb->isHurt) hurtLimb(*limb);
    }
}

void MonsterPuppet::loseHealth() {
    constexpr int hitsItStands = 10;
    // Hits in the retreat don't count. A tenth hit in motion does nothing yet, but hits_ stays, so
    // the next one at rest throws it back.
    if (body_.place() != BossPlace::Retreat) ++hits_;
    health_.lose(1);
    if (body_.isMoving() || hits_ < hitsItStands || health_.isGone()) return;
    if (plan_.thrownBack.cheer != 0) SoundManager::playSoundEffect(plan_.thrownBack.cheer);
    attack_.killAllThrowables();
    throwBack(plan_.thrownBack.fleesFromHits);
}

void MonsterPuppet::hurtLimb(Limb& limb) {
    const LimbPlan& plan = limb.plan;
    limb.recoil();
    limb.shake(plan.kind.hit.seconds, plan.kind.hit.strength);
    // For the hydra, with {2, 4}, the second hit finds index 0 and breaks off pieces[0], the
    // fourth pieces[1]; other counts just make it recoil.
    const auto count = std::ranges::find(plan_.hitsPerPiece, ++limb.timesHurt);
    if (count == plan_.hitsPerPiece.end()) return;
    const LimbPlan::Piece& piece = plan.pieces[count - plan_.hitsPerPiece.begin()];
    SkeletonPart::launch(*pieces_, bossName(piece.picture, fight_.state.theater()), limb.breakOff(piece.part),
                         Degrees(plan.pieceDegrees), SkeletonPart::ofLimb);
}

void MonsterPuppet::killAll(Death death) {
    constexpr int damage = 10;
    const bool isOnStage = state_ == State::Descent || isFighting();
    if (death != Death::Blast || !isOnStage || health_.isGone()) return;
    health_.lose(damage);
    if (!health_.isGone()) {
        pay(damage * GameSettings::sharedGameSettings().getscoreForMonsterHit_(), body_.position(),
            {plan_.death.scoreWait, 0.5f});
    }
    if (state_ == State::Descent) return;  // it comes down first

    isDazed_ = true;
    hitByLeftHand_ = false;
    // Relies on Center, Right and Left standing before Retreat and Drop in BossPlace.
    const bool standsFirm = body_.place() <= BossPlace::Left && !body_.isMoving() && !isFleeing();
    if (!standsFirm) moveTo(BossPlace::Drop);
    if (health_.isGone()) {
        // Paid at once, but a boss that drops dies only after the fall; recover() leaves it to
        // this fate.
        payDeath();
        expect(Fate::Die, standsFirm ? 0 : plan_.thrownBack.dropSeconds);
    } else if (standsFirm) {
        throwBack(plan_.thrownBack.fleesFromBlast);
    } else {
        expect(Fate::Recoil, plan_.thrownBack.dropSeconds);
    }
}

// Hit too hard to go on, it will flee up.
void MonsterPuppet::throwBack(float fleesAfter) {
    hits_ = 0;
    expect(Fate::Flee, fleesAfter);
    playAll(Limb::Act::ThrownBack, plan_.thrownBack.speed);
    showFace(true);
    SoundManager::playSoundEffect(plan_.thrownBack.sound);
    body_.sprite().runAction(act::sequence(act::delay(plan_.thrownBack.shakeDelay), act::call([this] {
                                               const auto& [seconds, strength] = plan_.thrownBack.shake;
                                               for (const auto& limb : limbs_) limb->shake(seconds, strength);
                                           })));
}

// There is room for one fate: a new one replaces what was pending, as a blast does with Flee.
void MonsterPuppet::expect(Fate fate, float seconds) {
    fate_ = fate;
    fateSeconds_ = seconds;
}

void MonsterPuppet::payDeath() {
    SoundManager::playSoundEffect(plan_.death.sound);
    pay(GameSettings::sharedGameSettings().getscoreForMonsterDie_(), body_.position(),
        {plan_.death.scoreWait, 0.5f});
}

void MonsterPuppet::pay(int points, Point place, PopTimes times) {
    fight_.referee.addScore(points);
    fight_.referee.showScorePop(points, place, times);
}

void MonsterPuppet::die() {
    state_ = State::Dead;
    body_.halt();
    shield_.remove();
    attack_.killAllThrowables();
    health_.burst();
    showFace(true);
    playAll(Limb::Act::ThrownBack, plan_.thrownBack.speed);
    // update() calls death_ from the next tick on, so it must be made together with the change to
    // Dead.
    death_.emplace(fight_, plan_.death, body_, limbs_, *pieces_);
    fight_.events.tell(BossDying{fight_.state.monster, hitByLeftHand_});
}

void MonsterPuppet::pausePupsWithoutGamePause() {
    for (const auto& limb : limbs_) {
        // A throw that was only asked for may show no toss yet, so isMenacing() alone would miss
        // it.
        if (isFighting() && (limb->isMenacing() || limb->throwing == Limb::Throw::Asked)) limb->recoil();
    }
}

std::vector<Troupe::Mark> MonsterPuppet::marks() const {
    std::vector<Mark> marks;
    if (!isFighting()) return marks;
    for (const auto& limb : limbs_) marks.push_back({limb->tip(), !shield_.isDown()});
    return marks;
}
