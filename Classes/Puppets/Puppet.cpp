/*
 * Runs the life of a puppet as a state machine, from enterPlay through coming down, attacking,
 * going up and being hurt to removePuppet, which returns it to the pool. Once a tick update moves
 * the ragdoll, calls the hook of the kind for the current state and then places hit box, hearts
 * and shield around it. Hits come in by checkCollision, go to the body or the shield, and end in
 * takeBlow, where the wounds decide between hurt and death. States are changed through enter,
 * except for the start and the end of a life.
 */
#include "Puppets/Puppet.h"

#include <algorithm>

#include "App/SoundManager.h"
#include "PowerUps/PowerUpPlan.h"
#include "Puppets/PuppetLooks.h"
#include "base/Random.h"

static constexpr Point offStage{0, 2 * StageView::stage.height};

Puppet::Puppet(Fight& fight, RagdollWorld& world, const PuppetRow& row, PuppetLook look)
    : fight_(fight),
      row_(row),
      look_(look),
      skeleton_(SkeletonCharacter::characterOfType(row.skeleton, offStage, &fight.stage)),
      ragdoll_(std::make_shared<Ragdoll>(fight, world, look, *this)),
      shield_(fight, row.shieldScale),
      hearts_(fight, 1, 0.5f) {
    hitBox_.createPolygoneShapeFrom(row.hitBox);
    if (isMirrored(look)) skeleton_->setXFlip();
    skeleton_->setDefaultFrame();
    skeleton_->setSkeletonOpacity(0);
}

void Puppet::join() {
    skeleton_->setdelegate_(ref<Puppet>());
    skeleton_->setPhysicsShapesDelegate(ref<Puppet>());
}

// Life.

void Puppet::enterPlay(int place, Point position, Point punchDirection) {
    // Held until die() or removePuppet() resets it.
    place_ = fight_.lanes.enemies.take(place);
    // Both forms of a side look are placed as the plain one stands.
    ragdoll_->enterPlay(position - skeleton_->getRagdollPoint() * facing(), punchDirection);
    hearts_.pump();
    // Far beyond the 1.2 seconds of recovery, so a new puppet may move at once.
    sinceHit_ = 10;
    // Spawn has no case in update(); its default branch turns it into ComingDown on the first
    // tick.
    state_ = PuppetState::Spawn;
}

void Puppet::removePuppet() {
    // Asked before unscheduleAll(), which would drop the waiting cue. If the puppet goes first,
    // the cue is told now.
    if (isScheduled("try again")) tell(LessonCue::TryAgain);
    unscheduleAll();
    ragdoll_->resetRagdoll();
    shield_.reset();
    hearts_.hide();
    skeleton_->resetSkeleton();
    skeleton_->setSkeletonColor(SkeletonColor::Normal);
    skeleton_->setSkeletonOpacity(0);
    skeleton_->setPosition(offStage);
    place_.reset();
    heldAt_.reset();
    beamMisses_.reset();
    wounds_.resetHitCount();
    wounds_.resetLaserBurnTimer();
    timesHurt_ = 0;
    isHeldByPunch_ = isHurtByBeam_ = isFrozen_ = false;
    state_ = PuppetState::Pooled;
}

void Puppet::update(float dt) {
    if (isPooled()) return;
    sinceHit_ += dt;
    inState_ += dt;
    if (ragdoll_->isAbducted()) return;
    // Asked anew each tick, so a change of round or gear acts on puppets already in play.
    pace_ = pace();
    switch (state_) {
        case PuppetState::ComingDown:
            // The speed is a distance per tick, not scaled by dt. The minimum keeps it from
            // overshooting: at height 402 with lowest 400 and speed 5 it moves by 2. If the lowest
            // point has risen above it, the difference is negative and it is lifted there. A step
            // of 0 still counts, since moveBy() also sets the skeleton to the ragdoll.
            moveBy(mayMove() ? -std::min(pace_.speed, height() - static_cast<float>(lowest())) : 0);
            comeDown();
            break;
        case PuppetState::GoingUp:
            moveBy(mayMove() ? std::min(pace_.speed, idleHeight - height()) : 0);
            goUp();
            break;
        case PuppetState::Attack:
            moveBy(0);
            if (mayDropShield()) shield_.drop();
            // Before attackOn(), which reads the frame that is now current.
            skeleton_->updateAnimation(dt);
            attackOn();
            // A blow may have ended it.
            if (state_ == PuppetState::Attack && !skeleton_->isPlayingAniamtion())
                enter(attacksAgain() ? PuppetState::Attack : wayAfterAttack());
            break;
        case PuppetState::Hurt:
            moveBy(0);
            hurtOn();
            break;
        case PuppetState::Die:
            moveBy(0);
            break;
        default:
            enter(PuppetState::ComingDown);
    }
    // Last, so that everything around the puppet follows the place it has reached in this tick.
    placeCompanions();
}

// enemyHeld belongs to the whole fight, so it stops this puppet even if another is the one held.
bool Puppet::mayMove() const {
    return sinceHit_ > recovery && !isFrozen_ && shield_.state() != Shield::State::Rising &&
           !shield_.isBreaking() && !fight_.state.enemyHeld &&
           fight_.state.inGame != InGameState::PowerUpScene;
}

// The roll is 1 to 10 and has to be below the limit: with a limit of 4, the rolls 1, 2 and 3
// repeat, three times in ten. A limit of 1 rules it out. Shields compare differently, with the
// limit itself included.
bool Puppet::attacksAgain() const {
    return randomSource().below(10) + 1 < pace_.repeatLimit && !fight_.state.isShow();
}

void Puppet::moveBy(float up) {
    ragdoll_->moveBy(up);
    skeleton_->setPosition(ragdoll_->getSkeletonPosition(*skeleton_));
}

void Puppet::placeCompanions() {
    hitBox_.setPosition(skeleton_->getPosition() + row_.hitBoxCenter * facing());
    // The thread follows whichever of the two is seen; that of a dying puppet is left alone.
    if (state_ == PuppetState::Attack) {
        ragdoll_->updateThreadSkeleton(*skeleton_);
    } else if (isAlive()) {
        ragdoll_->updateThread();
    }
    const bool areLower = state_ == PuppetState::GoingUp || state_ == PuppetState::Attack;
    // Both heads are the same point at rest; in a swing the drawn one lunges.
    const Point head =
        state_ == PuppetState::Attack ? skeleton_->getPositionSkeletonPart(row_.facePart) : getRagdollPos();
    hearts_.placeAt(head - Point(0, areLower ? 20 : 0), heartPlaces());
    shield_.placeAt(shieldCenter());
}

// Skeleton and ragdoll take turns being seen. The hidden skeleton goes back to its default frame
// because touchBody() still tests hits against it and the hit box follows its position.
void Puppet::showSkeleton(bool shown) {
    skeleton_->setSkeletonOpacity(shown ? 255 : 0);
    if (shown) {
        ragdoll_->hideRagdoll();
    } else {
        skeleton_->stopAnimation();
        skeleton_->removeVfxSprite(row_.trailPart);
        skeleton_->setDefaultFrame();
        ragdoll_->showRagdoll();
    }
}

// Also called with the state it is already in, to start another swing. Each call brings a new roll
// and opens the shield decision again.
void Puppet::enter(PuppetState state) {
    skeleton_->stopFaceAnimation(row_.facePart);
    // Leaving a hold by any way but death heals. This has to see the flag before the new state
    // clears up after it, which is why hurt() sets it just after calling enter().
    if (isHeldByPunch_ && state != PuppetState::Die) recover();
    state_ = state;
    inState_ = 0;
    roll_ = randomSource().below(10) + 1;
    isShieldDecided_ = false;
    showSkeleton(state == PuppetState::Attack);
    if (state != PuppetState::Attack) return;
    startAttack();
    skeleton_->playFaceAnimation(row_.faceAnimation, row_.facePart);
}

void Puppet::playAttackSound(int sound) { attackSound_ = SoundManager::playSoundEffect(sound); }

// Hurt and death.

void Puppet::takeBlow(BodyPart part) {
    if (!isAlive() || ragdoll_->isAbducted()) return;
    // Read before the wounds take the blow, as that may start the burning; the ragdoll is set
    // alight just at the change.
    const bool wasBurning = wounds_.isBurning();
    const Blow blow = blowBy(fight_, part, grip());
    const auto outcome = wounds_.take(blow);
    // A death by the alien beam is delayed: abduct() calls die() later, when the ragdoll is done.
    if (outcome == Outcome::Dead) return part == BodyPart::AlienBeam ? abduct(blow) : die(blow);
    if (outcome == Outcome::Hurt) hurt(blow);
    if (wounds_.isBurning() && !wasBurning && part != BodyPart::AlienBeam) ragdoll_->burnRagdoll(blow.hurtBy);
}

void Puppet::hurt(const Blow& blow) {
    isHeldByPunch_ = false;  // no end of an earlier hold: hearts stay lost
    enter(PuppetState::Hurt);
    isHeldByPunch_ = isPunch(blow.hurtBy);
    hasWarned_ = false;
    // For the next 1.2 seconds it neither moves nor drops its shield by choice.
    sinceHit_ = 0;
    SoundManager::stopSoundEffect(attackSound_);
    hearts_.lose(wounds_.heartsLost());
    show(Outcome::Hurt, blow);
    if (lessonRole_ != LessonRole::None) tellLesson(Outcome::Hurt);

    if (isHeldByPunch_) ragdoll_->holdByPunch(blow.hurtBy);
    if (isBeam(blow.part)) ragdoll_->simulatePunch(3000, 8);
    if (const auto color = hurtTint(blow.hurtBy)) ragdoll_->tint(*color);
    if (blow.part == BodyPart::HeadGearProjectile) skeleton_->setSkeletonColor(SkeletonColor::Grey);
}

// Of 2 seconds of hurt, the warning sounds once after 1.6. The event is told at the end of that
// time and not at the blow, so a puppet killed before then does not tell it.
void Puppet::hurtOn() {
    const float whole = hurtSeconds(fight_.state, pace_.hurtSeconds);
    if (!hasWarned_ && inState_ > 0.8f * whole) {
        hasWarned_ = true;
        const Element* element = findElement(fight_.state.worn.punch);
        if (element && element->hold.endSound) SoundManager::playSoundEffect(element->hold.endSound);
    }
    if (inState_ <= whole) return;
    fight_.events.tell(EnemyHurt{isFront() ? EnemyKind::FrontPuppet : EnemyKind::SidePuppet, ++timesHurt_});
    if (const auto next = afterHurt()) {
        enter(*next);
    } else {
        // Another round of the same hurt begins. hasWarned_ stays set, so the end sound is not
        // repeated.
        inState_ = 0;
    }
}

std::optional<PuppetState> Puppet::afterHurt() {
    // A show takes the third choice away, so no attack starts from here while it runs.
    const int roll = randomSource().below(fight_.state.isShow() ? 2 : 3);
    return roll == 0 ? PuppetState::GoingUp : roll == 1 ? PuppetState::ComingDown : PuppetState::Attack;
}

// Whoever gets over an element's hold is whole again.
void Puppet::recover() {
    isHeldByPunch_ = false;
    wounds_.resetHitCount();
    hearts_.restore();
    ragdoll_->stopDancing();
    ragdoll_->playReverseFreeze();
    ragdoll_->resetPuppColor();
}

void Puppet::resetStuffFor2PupHit() {
    // In other states the hold is already over, and recovering would give back hearts lost to
    // other blows.
    if (state_ == PuppetState::Hurt) recover();
}

void Puppet::resetPupColor() {
    ragdoll_->resetPuppColor();
    skeleton_->setSkeletonColor(SkeletonColor::Normal);
}

void Puppet::kill(Death death) {
    if (isAlive()) die(deathWithoutBlow(fight_, death, wounds_.lastFist(), grip()));
}

// The first match wins: a death without a hit gets no times at all, then comes the element that
// killed, then beam or shot, and last whatever the special worn asks for.
static Fall fallUnder(const Blow& blow, PowerUpType special) {
    if (blow.death != Death::Hit) return {0, 0};
    if (const Element* element = findElement(blow.killedBy)) return element->fall;
    if (isBeam(blow.part)) return {0.2f, 0.2f};
    if (blow.part == BodyPart::HeadGearProjectile) return {0.2f, 0.2f, 0.15f};
    return trimmingOf(special).fall;
}

// His death is booked now, his body falls apart in the next moments.
void Puppet::die(const Blow& blow) {
    // First, because from here on isAlive() is false: a further blow or kill() returns early and
    // the death is not booked twice.
    enter(PuppetState::Die);
    ragdoll_->stopDancing();
    ragdoll_->removeLoopFX();
    SoundManager::stopSoundEffect(attackSound_);
    hearts_.lose(Hearts::count);
    if (!shield_.isDown()) shield_.drop();
    show(Outcome::Dead, blow);
    // Frees the lane while the body is still falling, so the next enemy need not wait for it.
    place_.reset();
    const EnemyKind kind = isFront() ? EnemyKind::FrontPuppet : EnemyKind::SidePuppet;
    fight_.events.tell(EnemyKilled{kind, blow.death, blow.part});
    if (lessonRole_ != LessonRole::None) tellLesson(Outcome::Dead);

    // Nothing is left on the stage to fall apart, so it goes straight back to the pool.
    if (ragdoll_->isAbducted()) return removePuppet();
    ragdoll_->fallApart(fallUnder(blow, fight_.state.worn.special), blow.killedBy);
    const Element* element = findElement(blow.killedBy);
    if (element && element->flings) ragdoll_->simulatePunch(6000, 6);
}

// It dies in the gear.
void Puppet::abduct(const Blow& blow) {
    hearts_.hide();  // they don't stay behind in the air
    // The blow is copied into the callback because the caller's is gone by the time it runs. Its
    // place is taken anew then, since the puppet has moved. Until that moment isAbducted() keeps
    // update(), takeBlow() and checkCollision() from acting on it.
    ragdoll_->abduct([this, blow = Blow(blow)]() mutable {
        blow.place = grip();
        die(blow);
    });
}

// Empty while no beam holds it.
std::optional<Point> Puppet::grip() const {
    if (!heldAt_) return std::nullopt;
    if (fight_.state.worn.headGear == PowerUpType::AlienGear) return ragdoll_->getDummyPuppetpos();
    return shield_.isBreaking() ? getRagdollPos() + Point(-20, -50) : *heldAt_;
}

void Puppet::show(Outcome outcome, const Blow& blow) {
    react(fight_, outcome, blow,
          {.owner = *this,
           .effects = effects_,
           .kind = isFront() ? EnemyKind::FrontPuppet : EnemyKind::SidePuppet,
           .body = [this] { return getRagdollPos(); },
           .heartsLost = wounds_.heartsLost(),
           .isOutOfReach = blow.killedBy == PowerUpType::AlienGear && isAboveGears()});
}

// Hits.

static bool isGlove(BodyPart part) { return part == BodyPart::LeftGlove || part == BodyPart::RightGlove; }

// The body is tested first, but just behind a lowered shield. Head and aura skip the body, yet may
// still touch the shield, where touchShield() ignores them and the answer is 1 all the same. What
// touches neither counts as a miss for a resting beam.
int Puppet::checkCollision(const PhysicsShapeObject& shape) {
    if (!isAlive() || ragdoll_->isAbducted()) return 0;
    const BodyPart part = shape.getbodyPart_();
    const bool touchesBody = hitBox_.isColliding(shape);
    if (touchesBody && shield_.isDown() && part != BodyPart::Head && part != BodyPart::Aura)
        return touchBody(shape);
    if (shield_.isTouchedBy(shape)) {
        touchShield(shape);
        return 1;
    }
    if (!touchesBody) missByBeam();
    return 0;
}

int Puppet::touchBody(const PhysicsShapeObject& shape) {
    // Cleared first, because bodyCollided() sets it during the check of the skeleton in the next
    // line. A fist that touches without striking a part is stopped but does no harm.
    isBoneStruck_ = false;
    const int touched = skeleton_->checkCollision(shape);
    if (touched == 0) return 0;
    const BodyPart part = shape.getbodyPart_();
    const bool isShot = part == BodyPart::HeadGearProjectile;
    if ((isBeam(part) || isShot) && isAboveGears()) return 0;
    if (isFist(part) && isBoneStruck_) {
        strike(part, isFront() ? 0.5f : 3);
    } else if (isShot) {
        strike(part, 3);
    } else if (isBeam(part)) {
        // Resting alone marks the place and starts the count of misses over; it hurts just while
        // setCanCollide() has allowed it.
        heldAt_ = ragdoll_->getShieldPosition() + gearHold();
        beamMisses_ = 0;
        if (isHurtByBeam_) takeBlow(part);
    }
    return touched;
}

void Puppet::strike(BodyPart part, float damping) {
    ragdoll_->simulatePunch(3000, damping);
    takeBlow(part);
}

void Puppet::touchShield(const PhysicsShapeObject& shape) {
    const BodyPart part = shape.getbodyPart_();
    const bool isGear = isBeam(part) || part == BodyPart::HeadGearProjectile;
    const bool isPunch = isGlove(part) && shape.getforce_() > 0;
    if (!isGear && !isPunch) return;
    // Kept from before breakUnder(), which may change the state that the voice below depends on.
    const bool wasUp = shield_.state() == Shield::State::Up;
    const FightState& state = fight_.state;

    // Gear that slays breaks the shield, and the blow then goes on to the body through the
    // callback. In a lesson a punch is kept out of this, so that it meets the shield as a bare
    // fist would.
    if (state.worn.slays() && !(isPunch && lessonRole_ != LessonRole::None)) {
        const bool breaks = shield_.breakUnder(part, [this, part] {
            if (isBeam(part)) {
                ragdoll_->resetPuppColor();
                wounds_.resetLaserBurnTimer();
                beamMisses_ = 0;  // it may never touch the body
            }
            strike(part, 0);
        });
        if (breaks && isGear) heldAt_ = getRagdollPos();
        if (breaks && isPunch && wasUp && !isFront()) SoundManager::playSoundEffect(Sound::VoiceAttack1B);
        return;
    }
    // A bare fist hurts itself, on a shield that is all there.
    if (!isPunch || !wasUp || state.isShow()) return;
    // Not a hit on the puppet, but it stands still for the recovery time all the same.
    sinceHit_ = 0;
    fight_.referee.bimShowHurt(part == BodyPart::LeftGlove ? BimzoAnimationType::LeftGloveOnShield
                                                           : BimzoAnimationType::RightGloveOnShield);
    if (const auto cue = shieldLesson()) {
        tell(*cue);
        // Thrown away with the rest of the schedule if the puppet leaves earlier; removePuppet()
        // tells the cue in that case.
        scheduleOnce("try again", 1.3f, [this] { tell(LessonCue::TryAgain); });
    }
}

// A beam that has rested on it and is gone for a while lets go.
void Puppet::missByBeam() {
    // The order of the tests matters: misses are counted just after a beam has rested on it and
    // while beam gear is worn. A touch sets the count to 0, so nine misses in a row are forgiven
    // and the tenth lets go and heals.
    if (!beamMisses_ || !isBeamGear(fight_.state.worn.headGear) || ++*beamMisses_ < 10) return;
    beamMisses_.reset();
    isHurtByBeam_ = false;
    wounds_.resetLaserBurnTimer();
    recover();
}

// Shields.

void Puppet::keepOrDropShield() {
    // With no shield up, or too soon after a hit, nothing is decided and the roll stays open for
    // raiseShieldPerhaps().
    if (!fight_.state.pace.shieldsAllowed || !mayDropShield() || isShieldDecided_) return;
    isShieldDecided_ = true;
    // With a limit of 3, the rolls 1 to 3 keep the shield and 4 to 10 drop it; the same 1 to 3
    // would raise one.
    if (roll_ > pace_.shieldLimit) shield_.drop();
}

void Puppet::raiseShieldPerhaps() {
    if (isShieldDecided_ || roll_ > pace_.shieldLimit || !shield_.mayRise()) return;
    isShieldDecided_ = true;
    shield_.raise(pace_.shieldBlinkSeconds);
}

// Standing still.

void Puppet::freeze() {
    isFrozen_ = true;
    ragdoll_->simulatePunch(1000, 0);
}

void Puppet::pupsPauseWithoutGamePause() {
    if (!isAlive()) return;
    const FightState& state = fight_.state;
    if (state.inGame == InGameState::PowerUpScene) {
        if (state_ == PuppetState::Attack) enter(PuppetState::GoingUp);
        if (mayDropShield()) shield_.drop();
    } else if (state.heroDying) {
        // They gather at half height.
        enter(height() < gatheringHeight ? PuppetState::GoingUp : PuppetState::ComingDown);
        ragdoll_->playFaceAnimInRagdoll(row_.faceAnimation);
    }
}

void Puppet::afterBimRevive() {
    if (!isAlive()) return;
    ragdoll_->stopFaceAnimInRagdoll();
    // A puppet in a lesson stays frozen, since its own steps decide when it moves on.
    if (lessonRole_ == LessonRole::None) isFrozen_ = false;
}

void Puppet::gather(bool isThere) {
    if (fight_.state.heroDying && !isFrozen_ && isThere) freeze();
}

// The puppet's own schedule, its ragdoll and its skeleton stop under one reason, and
// resumeAllActions() passes its reason to the same three. A new part with motion of its own
// belongs in both.
void Puppet::pauseAllActions(PauseReason reason) {
    pause(reason);
    ragdoll_->pauseAllActions(reason);
    skeleton_->pauseSkeletalAnimation(reason);
}
void Puppet::resumeAllActions(PauseReason reason) {
    resume(reason);
    ragdoll_->resumeAllActions(reason);
    skeleton_->resumeSkeletalAnimation(reason);
}
