/*
 * Decides when a boss strikes or throws and carries both through to the hit. Each update draws a
 * pace, may begin a strike, may ask limbs for a throw and then looks for blows that land;
 * moveWeapons takes an asked throw through its stages. The two meet in the limbs' shared state:
 * act, frame, hasStruck and throwing. What differs between bosses, such as pauses, choices, blows
 * and voices, comes from the plan's tables.
 */
#include "Bosses/BossAttack.h"

#include <algorithm>
#include <cmath>

#include "App/Progress.h"
#include "App/Theaters.h"
#include "Fight/Fight.h"
#include "actions/Actions.h"

static constexpr Point offStage{-2000, -2000};
static constexpr float weaponScale = 0.8f;

// Every call counts, but one in silence + 1 is due: with a silence of 2, the first, fourth and
// seventh from a count of 0. A due call still stays quiet in hush cases out of ten, and its turn
// is spent all the same.
SoundHandle BossVoices::speak(const Voice& voice) {
    const bool isDue = told_ == 0;
    told_ = told_ >= voice.silence ? 0 : told_ + 1;
    if (!isDue || randomSource().below(10) < voice.hush) return {};
    const int sound = randomSource().below(2) == 0 ? voice.first : voice.second;
    return voice.isSoft ? SoundManager::playMonSoundEffect(sound) : SoundManager::playSoundEffect(sound);
}

BossAttack::BossAttack(Fight& fight, const BossPlan& plan, BossBody& body, const Limbs& limbs,
                       BossVoices& voices)
    : fight_(fight), plan_(plan), body_(body), limbs_(limbs), voices_(voices), effects_(fight.stage) {
    const WeaponRow& row = weaponRow(weapon());
    const auto sheet = fight.stage.getBatchNode(row.sheet());
    assert(sheet);
    for (const auto& limb : limbs) {
        // A limb without throwing speed gets no weapon sprite, and moveWeapons and
        // killAllThrowables pass it over.
        if (limb->plan.throwSpeed == 0) continue;
        limb->weapon = Sprite::fromFrame(row.trailFrame);
        limb->weapon->setPosition(offStage);
        limb->weapon->setOpacity(0);
        limb->weapon->setScale(weaponScale);
        sheet->addChild(limb->weapon, 1111);
    }
}

BossAttack::~BossAttack() {
    // The sprites hang on the stage's sheet and would stay there after the attack is gone.
    for (const auto& limb : limbs_) {
        if (limb->weapon) limb->weapon->removeFromParent();
    }
}

WeaponId BossAttack::weapon() const {
    // Going through theaterFor turns an unknown theatre into the Indian one, which keeps the index
    // within the table.
    return plan_.throws.weapons[codeOf(theaterFor(fight_.state.theater()).id) - 1];
}

// Rounds outside 1 to 3 use the nearest row: round 0 the first, round 5 the third.
const PaceRow& BossAttack::paceRow() const { return plan_.pace[std::clamp(fight_.state.round, 1, 3) - 1]; }

bool BossAttack::update(float dt) {
    const int level = getPlayerLevel();
    // Drawn anew on each update, so doubles and strikePause can differ from one call to the next,
    // while paceRow stays fixed for the round.
    pace_ = drawPace(paceRow(), level, randomSource());
    const bool isAboutToStrike = strike(dt);
    askForThrow(dt);
    checkBimHit();
    return isAboutToStrike;
}

static bool isFree(const Limb& limb) { return limb.is(Limb::Act::Rest); }

bool BossAttack::strike(float dt) {
    const BossPlace place = body_.place();
    // Relies on the order of BossPlace: places after Left have no strikes, and those up to it
    // index the table of choices.
    if (place > BossPlace::Left || fight_.state.heroDying) return false;
    if (std::ranges::any_of(limbs_, [](const auto& limb) { return limb->is(Limb::Act::Strike); }))
        return false;
    const bool inPairs = pace_.doubles && place == BossPlace::Center;
    const auto choices = inPairs ? plan_.strikes.pairs : plan_.strikes.from[static_cast<int>(place)];
    if (choices.empty()) return false;
    // Reached when a strike could begin from here, so the pause doesn't run during a strike or
    // while he dies.
    strikeTimer_ += dt;
    if (strikeTimer_ < pace_.strikePause) return false;

    const Strike& choice = choices[randomSource().below(static_cast<int>(choices.size()))];
    std::vector<Limb*> strikers{limbs_[choice.limb].get()};
    if (choice.other >= 0) strikers.push_back(limbs_[choice.other].get());
    // A busy or hurt limb puts the strike off without resetting the timer, so the next update
    // draws a new choice at once.
    if (!std::ranges::all_of(strikers, [](const Limb* limb) { return isFree(*limb) && !limb->isHurt; })) {
        return false;
    }
    // Answers true without striking yet. The timer stays full, so the strike follows once the body
    // has stopped swaying.
    if (plan_.strikes.swaysOut && body_.motion() == BossBody::Motion::Sway) return true;

    strikeTimer_ = 0;
    for (Limb* limb : strikers) limb->play(Limb::Act::Strike, paceRow().strikeSpeed);
    // If the body is already moving, the limbs strike without a lunge or a voice.
    if (!body_.isMoving()) {
        voices_.speak(plan_.strikes.voice);
        body_.lunge(inPairs ? Lunge::Up : strikers.front()->plan.lunge);
    }
    return true;
}

// The blow that a striking limb has not dealt yet, if it can reach him from here.
const LimbBlow* BossAttack::blowOf(const Limb& limb) const {
    constexpr float tooHigh = 600;
    if (!limb.is(Limb::Act::Strike) || limb.hasStruck) return nullptr;
    if (body_.position().y > tooHigh) return nullptr;
    // A blow without a place of its own holds everywhere, as value_or then compares the current
    // place with itself.
    const auto blow = std::ranges::find_if(plan_.strikes.blows, [&](const LimbBlow& each) {
        return limbs_[each.limb].get() == &limb && each.from.value_or(body_.place()) == body_.place();
    });
    return blow == plan_.strikes.blows.end() ? nullptr : &*blow;
}

// True once a limb reaches the frame at which it would let go or hit while he is dying. Neither
// happens then, since moveWeapon and checkBimHit hold back during his death.
bool BossAttack::isHeld(const Limb& limb) const {
    if (!fight_.state.heroDying) return false;
    if (limb.is(Limb::Act::Toss)) {
        return limb.throwing == Limb::Throw::Swinging && limb.frame() >= plan_.throws.frame;
    }
    const LimbBlow* blow = blowOf(limb);
    return blow && limb.frame() >= blow->frame;
}

void BossAttack::checkBimHit() {
    if (fight_.state.heroDying) return;
    for (const auto& limb : limbs_) {
        const LimbBlow* blow = blowOf(*limb);
        // Compared with "less than", so a blow still lands when its exact frame was skipped;
        // hasStruck keeps it from landing again on later frames.
        if (!blow || limb->frame() < blow->frame) continue;
        limb->hasStruck = true;
        // The aura takes the blow: its effect plays and he isn't hurt.
        if (fight_.state.worn.aura) {
            effects_.playVFX("AuraHit", blow->mark, blow->turn);
        } else {
            effects_.playVFX(bossName(plan_.strikes.effect, fight_.state.theater()), blow->mark, blow->turn,
                             limb->plan.mirrored);
            hurtBimzo(*limb);
        }
    }
}

void BossAttack::hurtBimzo(const Limb& limb) {
    using enum BimzoAnimationType;
    const float side = limb.plan.place.x;
    const bool mirrored = randomSource().below(2) == 0;
    // A limb on the left, with x below 0, shows HurtLeft or the mirrored HurtRight, by an even
    // chance. At x 0 it is always HurtCenter.
    fight_.referee.bimShowHurt(side < 0   ? (mirrored ? HurtRightMirrored : HurtLeft)
                               : side > 0 ? (mirrored ? HurtLeftMirrored : HurtRight)
                                          : HurtCenter);
}

void BossAttack::playEvent(Limb& limb, std::string_view event) {
    const auto row = std::ranges::find(plan_.strikes.events, event, &StrikeEvent::event);
    if (row == plan_.strikes.events.end()) return;
    if (row->sound != 0) limb.sound = SoundManager::playMonSoundEffect(row->sound);
    const bool mirrored = limb.plan.mirrored;
    // Places are given for the unmirrored limb, so x 30 becomes -30 on a mirrored one.
    const Point place{mirrored ? -row->place.x : row->place.x, row->place.y};
    if (!row->trail.empty())
        limb.skin().playVFX(row->trail, limb.plan.kind.tip, place, row->scale, 5, mirrored);
}

void BossAttack::askForThrow(float dt) {
    if (fight_.state.heroDying) return;
    // One throw, or one pair, has to finish before the next is asked for, and the timer stands
    // still meanwhile.
    if (std::ranges::any_of(limbs_, [](const auto& limb) { return limb->throwing != Limb::Throw::Ready; })) {
        return;
    }
    constexpr float retreatPause = 0.05f;
    const BossPlace place = body_.place();
    const bool isRetreat = place == BossPlace::Retreat;
    throwTimer_ += dt;
    if (throwTimer_ < (isRetreat ? retreatPause : paceRow().throwPause)) return;
    throwTimer_ = 0;
    // With retreatThrows at 2, the count goes to 1 and 2 and both throws pass; the third makes it
    // 3 and is refused, as are later ones until beginRetreat sets it back.
    if (place == BossPlace::Drop || (isRetreat && ++retreatThrows_ > paceRow().retreatThrows)) return;
    if (isRetreat || pace_.doubles) {
        // A double throw asks one of the two limbs on each side.
        for (const auto& side : plan_.throws.sides) {
            limbs_[side[randomSource().below(2)]]->throwing = Limb::Throw::Asked;
        }
    } else {
        const auto choices = plan_.throws.from[static_cast<int>(place)];
        limbs_[choices[randomSource().below(static_cast<int>(choices.size()))]]->throwing =
            Limb::Throw::Asked;
    }
}

void BossAttack::beginRetreat(BossPlace from) {
    if (from == BossPlace::Center && plan_.throws.restsAfterCenter) return;
    throwTimer_ = 0;
    retreatThrows_ = 0;
}

void BossAttack::moveWeapons() {
    for (const auto& limb : limbs_) {
        if (limb->weapon) moveWeapon(*limb);
    }
}

// Takes a throw from Asked to Swinging, Thrown and back to Ready, at most one stage per call. A
// toss that is broken off before its throwing frame goes straight back to Ready and nothing flies.
void BossAttack::moveWeapon(Limb& limb) {
    constexpr int readyFrame = 4;  // at rest again
    using enum Limb::Throw;
    // A strike is not broken off for a throw.
    if (limb.throwing == Asked && isFree(limb)) {
        limb.throwing = Swinging;
        limb.play(Limb::Act::Toss);
        if (plan_.throws.holdsWeapons) limb.sound = throwVoices_.speak(plan_.throws.voice);
    } else if (limb.throwing == Swinging && !limb.is(Limb::Act::Toss)) {
        limb.throwing = Ready;
    } else if (limb.throwing == Swinging && limb.frame() >= plan_.throws.frame && !fight_.state.heroDying) {
        launch(limb);
    } else if (limb.throwing == Thrown && limb.is(Limb::Act::Rest) && limb.frame() >= readyFrame) {
        limb.throwing = Ready;
    }
    limb.weapon->setPosition(weaponPlace(limb));
    // Weapons held in view vanish while the thrown one is away. For the others launch sets the
    // opacity, which this line would overwrite.
    if (plan_.throws.holdsWeapons) limb.weapon->setOpacity(limb.throwing == Thrown ? 0 : 255);
}

Point BossAttack::weaponPlace(const Limb& limb) const {
    const Point place = plan_.throws.weaponPlace;
    // The offset is meant for the right side; limbs on the left or in the middle get it with x
    // reversed.
    return limb.tip() + Point(limb.plan.place.x > 0 ? place.x : -place.x, place.y);
}

void BossAttack::launch(Limb& limb) {
    // Set before anything flies, so the next call can't launch the same throw again.
    limb.throwing = Limb::Throw::Thrown;
    if (plan_.throws.holdsWeapons) {
        throwFrom(limb);
        return;
    }
    throwVoices_.speak(plan_.throws.voice);
    limb.weapon->setScale(0.5f);
    limb.weapon->setOpacity(255);
    // A weapon that wasn't in view grows from half to full size first; then the sprite hides and
    // the real weapon takes its place.
    limb.weapon->runAction(act::sequence(act::scaleTo(0.05f, 1), act::call([this, &limb] {
                                             limb.weapon->setOpacity(0);
                                             throwFrom(limb);
                                         })));
}

void BossAttack::throwFrom(Limb& limb) {
    const auto weapon = fight_.weapons.take();
    // Without a weapon to take, nothing flies, yet the limb still goes through its stages.
    if (!weapon) return;
    const Point start = weaponPlace(limb);
    // Aims at the fixed point (512, 200), wherever the hand is: from (512, 700) the way is (0,
    // -500), straight down.
    const Point way = Point(512, 200) - start;
    weapon->throwItem(this->weapon(),
                      {start, limb.plan.throwSpeed, Radians(std::atan2(way.y, way.x)), 0, false},
                      {.scale = weaponScale, .box = 1, .trailZ = 1111});
}

void BossAttack::killAllThrowables() {
    const auto burst = weaponRow(weapon()).burst;
    for (const auto& limb : limbs_) {
        if (!limb->weapon || limb->weapon->opacity() == 0) continue;
        effects_.playVFX(burst, limb->weapon->position());
        // Also cancels a weapon still growing, whose last step would otherwise throw it after all.
        limb->weapon->stopAllActions();
        limb->weapon->setOpacity(0);
    }
    fight_.weapons.killAll(true);
}
