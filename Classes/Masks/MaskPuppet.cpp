/*
 * Leads one mask through life after life: it appears, flies leg after leg, is hurt or killed,
 * breaks and is pooled for the next appearance. The state decides what step and the collision
 * checks may do. Touches go to the shield while it isn't down, otherwise to the body; real blows
 * end in takeBlow, where the wounds decide between hurt and dead. Whatever ends the flight by
 * force goes through interrupt first, which clears actions and timers, so new ones must be started
 * after it.
 */
#include "Masks/MaskPuppet.h"

#include <cmath>

#include "App/SoundManager.h"
#include "Curves/LagrangeMoveTo.h"
#include "Effects/ShakeAction.h"
#include "Fight/GearPull.h"
#include "Fight/Wings.h"
#include "Masks/MaskPace.h"
#include "Masks/MaskPieces.h"
#include "PowerUps/PowerUpPlan.h"
#include "actions/Actions.h"
#include "base/Random.h"

using enum BodyPart;
using enum PowerUpType;

// Tag 1 is taken on the same sprite by the animations of MaskFace, so these must differ from it.
static constexpr int shakeTag = 2, tintTag = 3;

// Life on stage.

MaskPuppet::MaskPuppet(Fight& fight, const MaskLook& look)
    : fight_(fight),
      look_(look),
      face_(*this, look, fight.stage),
      hearts_(fight, 0.9f, 0.4f),
      shield_(fight, look.isIndian() ? 0.83f : 0.86f, 0.1f),
      hold_(fight.stage) {
    // The frame comes first, because the collision shape is made from the size it gives.
    setFrame(look.face(0));
    setVisible(false);
    shape_.createPolygoneShapeFrom(contentSize());
}

Ref<MaskPuppet> MaskPuppet::create(Fight& fight, const MaskLook& look) {
    auto mask = std::make_shared<MaskPuppet>(fight, look);
    const Size size = mask->contentSize();
    mask->rocket_->setPosition({size.width / 2, size.height / 2});
    mask->addChild(mask->rocket_, -1);
    auto flame = Sprite::fromFrame("Rocket_Thrust/MaskRocket_Thrust_0.png");
    flame->setPosition({5, 35});
    flame->runAction(act::repeatForever(act::animate("MASK_ROCKETFX")));
    mask->rocket_->addChild(flame, -1);
    fight.stage.getBatchNode("MaskSheet1")->addChild(mask);
    return mask;
}

void MaskPuppet::leave() {
    // The thrust is a looped sound, so it is stopped here along with the sprite's leaving.
    SoundManager::stopSoundEffect(thrust_);
    removeFromParent();
}

void MaskPuppet::appear(MaskPlace place, Hold lane) {
    // A fresh record wipes all flags and counts of the last life. It must be set before startLeg,
    // which reads the place from it.
    life_ = {.place = place, .lane = std::move(lane)};
    wounds_.resetHitCount();
    wounds_.resetLaserBurnTimer();
    state_ = State::Flying;
    setVisible(true);
    thrust_ = SoundManager::playSoundEffectLoop(Sound::MaskRocketThrust);
    hearts_.pump();
    face_.idle();
    // In the third round the limit is 2, so rolls of 1 and 2 attack at once; a limit of 0 rules it
    // out.
    const bool attacks = 1 + randomSource().below(10) <= maskPace(fight_.state).surpriseLimit;
    startLeg(attacks ? LegKind::Attack : LegKind::Entry, true);
    if (place == MaskPlace::Middle) fight_.events.tell(ThrowingMaskCame{});
}

void MaskPuppet::step(float dt, bool mayBite) {
    if (isDead()) return;
    stateSeconds_ += dt;
    stillSeconds_ -= dt;
    // Decided before flying, since a held mask must neither start a leg nor throw. The parts are
    // placed last, to follow the position of this tick.
    holdItself(state_ == State::Flying && (stillSeconds_ > 0 || shield_.state() == Shield::State::Rising));
    if (state_ == State::Flying && !holdsItself_) fly(mayBite);
    if (state_ == State::Hurt) recover();
    placeParts();
}

void MaskPuppet::placeParts() {
    const Point place = position();
    shape_.setPosition(place);

    const float lift = look_.isIndian() ? 0 : 10;
    hearts_.placeAt(
        place,
        {{{{-25, 85 + lift}, Degrees(-30)}, {{30, 80 + lift}, Degrees(30)}, {{0, 90 + lift}, Degrees(0)}}});

    // Outside these bounds the shield is parked. At (50, 650) it is still placed, at (50, 660); at
    // x = 49 it is not.
    if (place.x >= 50 && place.x <= 975 && place.y <= 710) {
        shield_.placeAt(place + Point(0, 10));
    } else {
        shield_.park();
    }
    face_.placeTeeth();
}

// Flight.

bool MaskPuppet::isBiting() const {
    // The middle mask's attack is a crossing in which it throws, so it doesn't count as biting.
    return state_ == State::Flying && life_.place != MaskPlace::Middle && life_.leg == LegKind::Attack;
}

void MaskPuppet::startLeg(LegKind kind, bool comesIn) {
    const FightState& state = fight_.state;
    const FlightMood mood{.round = state.round,
                          .gear = state.worn.hasGear(),
                          .hurried = state.worn.slays(),
                          .surprise = comesIn && kind == LegKind::Attack};
    // A leg in mid-life starts where the mask is, so that it doesn't jump; one that comes in takes
    // the start of its path.
    const auto from = comesIn ? std::nullopt : std::optional(position());
    const Leg leg = flightLeg(life_.place, kind, from, mood, randomSource());
    const auto curve = LagrangeMoveTo::create(leg.seconds, leg.first, leg.second, leg.end);
    life_.isOnWayIn = comesIn && WayIn::isNeeded(leg.start);
    // A stretch is put before the curve, made from the curve's own speed at its start. Both form
    // one action, so fly sees the leg as running until the curve is done.
    if (life_.isOnWayIn) {
        const WayIn wayIn(fight_.view, leg.start, leg.speedAtStart());
        setPosition(wayIn.before(WayIn::seconds));
        flight_ =
            runAction(act::sequence(comeIn(wayIn), act::call([this] { life_.isOnWayIn = false; }), curve));
    } else {
        setPosition(leg.start);
        flight_ = runAction(curve);
    }
    // Otherwise the first tick would take the jump from the last life's place for flight and turn
    // the rocket along it.
    if (comesIn) lastPosition_ = position();

    life_.leg = kind;
    life_.attacks = kind == LegKind::Attack ? life_.attacks + 1 : 0;
    life_.hasBitten = false;
    // Rolled once a leg, though raiseShield looks at it in every tick; rolling there would make a
    // shield far likelier.
    life_.shieldRoll = 1 + randomSource().below(10);
    // The permission is given on an entry and withdrawn by an attack, which also drops a shield
    // still up.
    if (kind == LegKind::Entry && shield_.isDown()) life_.mayRaiseShield = true;
    if (kind != LegKind::Attack) return;
    life_.mayRaiseShield = false;
    if (life_.place != MaskPlace::Middle) life_.mayBite = true;
    life_.hasGrowled = false;
    if (!shield_.isDown()) shield_.drop();
    life_.toss.arm(maskPace(state).throws, randomSource());
}

void MaskPuppet::flyOn() {
    state_ = State::Flying;
    stateSeconds_ = 0;
    // The old leg must end first, or two actions would move the mask at once.
    if (flight_) stopAction(flight_);
    face_.idle();
    startLeg(LegKind::Hover);
}

void MaskPuppet::fly(bool mayBite) {
    const FightState& state = fight_.state;
    const Point way = position() - lastPosition_;
    // Flight straight up is an angle of 90 degrees and a rotation of -90. Without movement there
    // is no direction, so the rocket keeps its last one.
    if (way != Point(0, 0)) rocket_->setRotation(-degrees(std::atan2(way.y, way.x)));
    lastPosition_ = position();

    // The leg is over. The mask waits where it is during a power-up scene or while an enemy is
    // held. Otherwise side masks need leave from step to attack, the middle one does not, and in a
    // show none attacks.
    if (!flight_->isRunning()) {
        if (state.inGame == InGameState::PowerUpScene || state.enemyHeld) return;
        const bool mayAttack = !state.isShow() && (mayBite || life_.place == MaskPlace::Middle);
        // If the flight was stopped on the way in, the flag is still set and the mask comes in
        // again from the start.
        startLeg(nextLeg(life_.leg, life_.attacks, mayAttack, maskPace(state), randomSource()),
                 life_.isOnWayIn);
    }
    const float x = position().x;
    if (life_.leg == LegKind::Attack) {
        if (life_.place == MaskPlace::Middle) {
            if (!state.isShow() && life_.toss.isDue(x)) throwWeapon();
        } else if (!life_.hasGrowled && (life_.place == MaskPlace::Left ? x >= 350 : x <= 674)) {
            // One growl an attack, as the mask nears the hero; 674 is 1024 - 350, the same
            // distance from the other side.
            life_.hasGrowled = true;
            face_.growl();
        }
    }
    raiseShield();
}

// As it comes in, near the edge of the stage.
void MaskPuppet::raiseShield() {
    if (life_.isOnWayIn) return;
    const MaskPace pace = maskPace(fight_.state);
    const Point place = position();
    const bool isAtEdge = place.x <= 70 || place.x >= 900 || place.y >= 700;
    const bool isSpared =
        life_.place == MaskPlace::Middle && fight_.state.worn.hasGear() && fight_.state.round == 1;
    // In round 1 the limit is 4, and 6 if the hero has gear or an aura, so a roll of 5 raises the
    // shield only against his power.
    if (!life_.mayRaiseShield || life_.shieldRoll > pace.shieldLimit || !isAtEdge || isSpared) return;
    if (!shield_.mayRise()) return;
    // Spent only once the shield really may rise; until then later ticks of the leg try again.
    life_.mayRaiseShield = false;
    shield_.raise(pace.shieldBlinkSeconds);
}

void MaskPuppet::holdItself(bool still) {
    // Acts on changes alone, so that each pause is matched by one resume although step calls this
    // in every tick.
    if (still == holdsItself_) return;
    holdsItself_ = still;
    if (still) {
        pause(PauseReason::Hold);
    } else {
        resume(PauseReason::Hold);
    }
}

void MaskPuppet::standStill(float seconds) {
    stillSeconds_ = seconds;
    // Held at once; from the next tick on, step keeps it so until the seconds have run out.
    holdItself(true);
}

// It opens its mouth and hangs in the air for a moment.
void MaskPuppet::throwWeapon() {
    // For the first Indian mask the flash comes after 0.15 seconds, flight goes on after 0.35 and
    // the weapon leaves after 0.4, from wherever the mask is then. A hit in between cancels what
    // is still to come, because interrupt clears the timers.
    standStill(look_.flyOnAt);
    face_.gape();
    scheduleOnce("flash", look_.appearAt, [this] { face_.flash(); });
    scheduleOnce("launch", look_.launchAt, [this] { launchWeapon(); });
    scheduleOnce("close mouth", look_.flyOnAt, [this] { face_.idle(); });
}

void MaskPuppet::launchWeapon() {
    if (fight_.state.isShow()) return;
    const auto weapon = fight_.weapons.take();
    // With no weapon to be had the throw is dropped, though the mouth has opened.
    if (!weapon) return;
    Point start = position() + look_.weaponStart;
    // The second Indian mask at (430, 540) throws from (440, 470): 70 below its middle and 10
    // farther right.
    if (position().x < StageView::middle.x) start.x += look_.leftShift;
    weapon->throwItem(look_.weapon, {start, 0, Radians(0), 500, false}, {.trailDistance = 10});
}

// Hits.

int MaskPuppet::checkCollision(const PhysicsShapeObject& shape) {
    if (!isInPlay() || state_ == State::Abducted) return 0;
    // A shield that isn't down takes the touch alone; the body behind it isn't asked.
    if (!shield_.isDown()) return touchShield(shape);
    if (!shape_.isColliding(shape)) return 0;
    touchBody(shape);
    return 1;
}

void MaskPuppet::touchBody(const PhysicsShapeObject& shape) {
    const BodyPart part = shape.getbodyPart_();
    switch (part) {
        case LeftWrist:
        case RightWrist:
        case LeftGlove:
        case RightGlove:
            // A glove or wrist that merely rests on the mask, without force, does nothing. Parts
            // not named here let the mask bite.
            if (shape.getforce_() > 0) takeBlow(part);
            return;
        case HeadGearProjectile:
            return takeBlow(part);
        case LaserBeam:
        case DnaBeam:
        case AlienBeam:
            return takeBeam(part);
        case UpperArm:
        case Forearm:
            return;
        default:
            return bite();
    }
}

// Only the power of the hero breaks it; without, his glove hurts itself.
int MaskPuppet::touchShield(const PhysicsShapeObject& shape) {
    const bool isUp = shield_.state() == Shield::State::Up;
    // An upright shield ignores touches while the mask stands still. That covers the 1.2 seconds
    // set below, so one punch hurts the glove once and not in every tick.
    if (!shield_.isTouchedBy(shape) || (isUp && stillSeconds_ > 0)) return 0;
    const BodyPart part = shape.getbodyPart_();
    const bool isGlove = (part == LeftGlove || part == RightGlove) && shape.getforce_() > 0;
    const bool slays = fight_.state.worn.slays();
    if (isGlove) {
        const bool strikesAgain = shield_.isBreaking() && shield_.striker() == part;
        // A shield that is already breaking takes no second glove blow, so the first one keeps its
        // striker and its consequence.
        if (slays && !shield_.isBreaking()) {
            if (isUp) SoundManager::playSoundEffect(Sound::VoiceAttack1B);
            // One that is caught while its shield rises has nothing to set against the blow.
            shield_.breakUnder(
                part, [this, part, isUp] { isUp ? takeBlow(part) : die(blowBy(fight_, part, grip())); });
        } else if (isUp && (!slays || strikesAgain) && !fight_.state.isShow()) {
            standStill(1.2f);
            fight_.referee.bimShowHurt(part == LeftGlove ? BimzoAnimationType::LeftGloveOnShield
                                                         : BimzoAnimationType::RightGloveOnShield);
        }
    } else if (slays && isBeam(part)) {
        shield_.breakUnder(part, [this, part] { takeBeam(part); });
    } else if (slays && part == HeadGearProjectile) {
        shield_.breakUnder(part, [this, part] { takeBlow(part); });
    }
    return 1;
}

void MaskPuppet::bite() {
    if (!life_.mayBite || fight_.state.isShow() || state_ != State::Flying) return;
    // Cleared at once, since the touch may go on for many ticks; the next attack leg of a side
    // mask allows a bite again.
    life_.mayBite = false;
    face_.bite();

    const Worn& worn = fight_.state.worn;
    const bool isLeft = life_.place == MaskPlace::Left, isMiddle = life_.place == MaskPlace::Middle;
    if (worn.aura && !isMiddle) effects_.playVFX("AuraHit", position() + Point(isLeft ? 25 : -25, -70));
    // Gear or an aura guards the hero: the teeth snap, but he isn't hurt and the bite isn't
    // counted.
    if (worn.hasGear() || worn.aura) return;
    fight_.events.tell(MaskHitHero{});
    if (isMiddle) return;
    // Remembered for standBack, which lets the mask linger if this bite was the hero's last.
    life_.hasBitten = true;
    using enum BimzoAnimationType;
    const bool mirrored = randomSource().below(2) == 1;
    fight_.referee.bimShowHurt(isLeft ? (mirrored ? HurtRightMirrored : HurtLeft)
                                      : (mirrored ? HurtLeftMirrored : HurtRight));
}

void MaskPuppet::takeBlow(BodyPart part) {
    const bool isWrist = part == LeftWrist || part == RightWrist;
    const Blow blow = blowBy(fight_, part, grip());
    const Element* element = findElement(blow.hurtBy);
    // A wrist counts unless the blow has an element whose wrists don't hurt masks.
    if (isDead() || (isWrist && element && !element->wristHurtsMasks)) return;
    const auto outcome = wounds_.take(blow);
    if (outcome == Outcome::Dead) return part == AlienBeam ? abduct(blow) : die(blow);
    if (outcome != Outcome::Hurt) return;
    hearts_.lose(wounds_.heartsLost());
    // Beams touch in every tick; takeBeam does the interrupting, shaking and tinting at its own
    // pace.
    if (isBeam(part)) return;

    // Must come before the reaction, tint and shaking, or it would wipe them out again.
    interrupt();
    react(Outcome::Hurt, blow);
    if (const auto color = hurtTint(blow.hurtBy)) tint(0.05f, *color);
    if (isPunch(blow.hurtBy)) {
        holdByPunch(blow.hurtBy);
    } else {
        runAction(ShakeAction::actionWithDuration(0.8f, {20, 20}), shakeTag);
    }
}

// It trembles until it has recovered.
void MaskPuppet::holdByPunch(PowerUpType punch) {
    runAction(act::repeatForever(ShakeAction::actionWithDuration(0.8f, {15, 15})), shakeTag);
    // The hold sets in later than the blow. If the mask dies first, interrupt removes the timer
    // and the hold never begins.
    scheduleOnce("hold", findElement(punch)->hold.onMaskAfter,
                 [this, punch] { hold_.begin(punch, position()); });
}

// Whatever it did, it does no longer.
void MaskPuppet::interrupt() {
    // The pause is lifted first, so that what follows the hit isn't started on a held mask.
    // Callers that want another state than Hurt must set it afterwards.
    holdItself(false);
    stillSeconds_ = 0;
    unscheduleAll();
    stopAllActions();
    face_.hush();
    state_ = State::Hurt;
    stateSeconds_ = 0;
}

void MaskPuppet::recover() {
    const bool isHeld = isPunch(fight_.state.worn.punch) || !fight_.state.gearLessonOver;
    // A plain hit passes after 0.3 seconds, and its wounds stay. With a special punch worn, or
    // before the gear lesson is over, it takes a second, after which endHold heals the mask.
    if (stateSeconds_ <= (isHeld ? 1.0f : 0.3f)) return;
    if (!isHeld) return flyOn();
    fight_.events.tell(EnemyHurt{EnemyKind::Mask, ++life_.timesHurt});
    endHold();
}

void MaskPuppet::endHold() {
    if (state_ != State::Hurt) return;
    hold_.thaw();
    unscheduleAll();
    stopAllActions();
    // After the actions have been stopped, for a tint still running would colour the mask again.
    resetPupColor();
    wounds_.resetHitCount();
    hearts_.restore();
    flyOn();
}

void MaskPuppet::tint(float seconds, Color color) {
    // The rocket is a sprite of its own and has to be coloured along with the mask.
    for (Sprite* part : {static_cast<Sprite*>(this), rocket_.get()}) {
        part->stopAction(tintTag);
        part->runAction(act::tintTo(seconds, color), tintTag);
    }
}

void MaskPuppet::resetPupColor() {
    for (Sprite* part : {static_cast<Sprite*>(this), rocket_.get()}) {
        part->stopAction(tintTag);
        part->setColor({});
    }
}

// It touches in every tick, and shakes the mask until it has burned through.
void MaskPuppet::takeBeam(BodyPart part) {
    if (isDead() || position().y >= 650) return;
    life_.grip = position();
    if (beamHurts_) {
        if (state_ != State::Hurt) interrupt();
        // Starts the recovery time anew with each touch, so the mask can't fly on under the beam.
        stateSeconds_ = 0;
        const bool wasBurning = wounds_.isBurning();
        takeBlow(part);
        // The blow may have killed or abducted it; then neither shaking nor the timer below may
        // disturb its end.
        if (state_ != State::Hurt) return;
        if (!isScheduled("shaken")) {
            // An empty timer that only marks time: within 0.15 seconds the shaking isn't
            // restarted, though the beam touches in every tick.
            scheduleOnce("shaken", 0.15f, [] {});
            stopAction(shakeTag);
            runAction(ShakeAction::actionWithDuration(0.6f, {20, 20}), shakeTag);
        }
        if (!wasBurning && part != AlienBeam) tint(0.2f, soot);
    }
    // No touch tells that the beam has left, so it counts as gone a sixth of a second later.
    scheduleOnce("beam is gone", 1 / 6.0f, [this] { loseBeam(); });
}

void MaskPuppet::loseBeam() {
    beamHurts_ = false;
    wounds_.resetLaserBurnTimer();
    life_.grip = {0, 0};
    // A beam that didn't burn through leaves nothing behind: burn time, hits, hearts and colour
    // all go back.
    wounds_.resetHitCount();
    hearts_.restore();
    resetPupColor();
}

// It dies in the gear on the hero's head.
void MaskPuppet::abduct(const Blow& blow) {
    interrupt();
    // In this state step neither flies nor recovers it, and collisions are ignored. Death comes
    // when the pull ends, with a copy of the blow whose place is then brought up to date.
    state_ = State::Abducted;
    hearts_.lose(Hearts::count);
    rocket_->runAction(act::scaleTo(0.2f, 0));
    pullEnemyIntoGear(*this, fight_.hero().gearEmitter(), Degrees(90), [this, blow = Blow(blow)]() mutable {
        blow.place = grip();
        die(blow);
    });
}

void MaskPuppet::standBack() {
    const FightState& state = fight_.state;
    if (state_ != State::Flying) return;
    if (!shield_.isDown()) shield_.drop();
    // The first case that fits counts. A mask that has bitten a dying hero lingers for 0.15
    // seconds. If he isn't dying and has no double score, the flight stops, and fly starts the
    // next leg when it may. Otherwise just a biting mask turns away, into a hover.
    if (life_.hasBitten && state.heroDying) return standStill(0.15f);
    if (!state.heroDying && state.worn.special != DoubleScore) {
        stopAction(flight_);
    } else if (isBiting()) {
        flyOn();
    }
}

// The end of a life.

void MaskPuppet::kill(Death death) {
    if (!isDead()) die(deathWithoutBlow(fight_, death, wounds_.lastFist(), grip()));
}

void MaskPuppet::die(const Blow& blow) {
    // A mask can be struck again or killed while it breaks; it must not die and be reported twice.
    if (isDead()) return;
    const PowerUpType killedBy = blow.killedBy;
    interrupt();
    state_ = State::Breaking;
    SoundManager::stopSoundEffect(thrust_);
    hold_.end();
    if (!shield_.isDown()) shield_.drop();
    // Parked, so the breaking mask can't be hit where it was.
    shape_.park();
    hearts_.lose(Hearts::count);

    react(Outcome::Dead, blow);
    effects_.playVFX("ROCKET_BLAST", position());
    const Element* element = findElement(killedBy);
    const bool isFlung = element && element->flings;
    if (!element || isFlung) {
        runAction(ShakeAction::actionWithDuration(0.8f, {10, 10}), shakeTag);
    }
    if (isFlung) tint(0.05f, deathTints(killedBy).front());
    const bool inPlay = !fight_.state.inPowerUpScene;
    const PowerUpType special = inPlay && killedBy == NoPunch ? fight_.state.worn.special : NoSpecial;
    // A flung mask falls apart after half a second in play. Otherwise the special sets the delay,
    // and it counts only for a kill without a punch.
    const float fall = inPlay && isFlung ? 0.5f : trimmingOf(special).maskFall;
    // Golden and double-score gloves blacken it too.
    const PowerUpType colouredBy = killedBy == NoPunch ? fight_.state.worn.punch : killedBy;
    // The place is taken now, so the pieces fly from where the mask died even if it has moved
    // since.
    scheduleOnce("fall apart", fall, [this, colouredBy, from = position()] { fallApart(from, colouredBy); });
    // This must come later than the longest fall: a fallApart after reuse would hide the next life
    // and give up its lane.
    scheduleOnce("pool", 1.3f, [this] { pool(); });
    fight_.events.tell(EnemyKilled{EnemyKind::Mask, blow.death, blow.part});
}

std::optional<Point> MaskPuppet::grip() const {
    // The stored point only marks that a beam has hold, with (0, 0) for none; the answer is where
    // the mask is now.
    return life_.grip == Point(0, 0) ? std::nullopt : std::optional(position());
}

void MaskPuppet::react(Outcome outcome, const Blow& blow) {
    ::react(fight_, outcome, blow,
            {.owner = *this,
             .effects = effects_,
             .kind = EnemyKind::Mask,
             .body = [this] { return position(); },
             .heartsLost = wounds_.heartsLost()});
}

void MaskPuppet::fallApart(Point from, PowerUpType killedBy) {
    setVisible(false);
    // The pieces go on the sheet, not on the mask, so they outlive its hiding and pooling. One
    // taken by the alien gear leaves none.
    if (killedBy != AlienGear) throwMaskPieces(*parent(), look_, from, killedBy);
    life_.lane.reset();
}

void MaskPuppet::pool() {
    stopAllActions();
    resetPupColor();
    setRotation(0);
    setScale(1);
    // Undoes the shrinking of an abduction, without which the rocket would be missing in the next
    // life. The flame runs its own action and burns on.
    rocket_->stopAllActions();
    rocket_->setScale(1);
    shield_.reset();
    hearts_.hide();
    // Last, when nothing of the old life is left on the mask.
    state_ = State::Pooled;
}
