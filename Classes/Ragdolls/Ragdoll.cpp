/*
 * Drives one marionette with its pictures, threads and hold through a life that starts in
 * enterPlay and ends in resetRagdoll. place_ is where the head should hang; moveBy shifts it
 * together with the marionette's springs, and the pictures are then laid on wherever the bodies
 * really are. fallApart times the burning, shrinking and breaking. Once broken, update follows the
 * loose parts for 16 ticks and then tells the owner. abduct goes another way and shows a single
 * sprite instead.
 */
#include "Ragdolls/Ragdoll.h"

#include <algorithm>
#include <cmath>

#include "Fight/Fight.h"
#include "Fight/GearPull.h"
#include "Ragdolls/RagdollWorld.h"
#include "actions/Actions.h"
#include "graphics/TextureCache.h"

static constexpr Point offStage{0, 1536};

static Facing facingOf(PuppetLook look) {
    return isFront(look) ? Facing::Front : isMirrored(look) ? Facing::Right : Facing::Left;
}

Ragdoll::Ragdoll(Fight& fight, RagdollWorld& world, PuppetLook look, RagdollOwner& owner)
    : fight_(fight),
      world_(world),
      name_(look),
      look_(ragdollLook(look)),
      owner_(owner),
      marionette_(world, look_.plan, facingOf(look)),
      pictures_(*fight.stage.getBatchNode("PupSheet1"), look_, look),
      hold_(fight.stage),
      place_(offStage) {
    for (auto& thread : threads_) {
        thread = VRope::createWithPoints({0, 0}, {0, 0}, *fight.stage.getBatchNode("rope"),
                                         textureCache().load("thread-hd.png"));
    }
    // Hides the threads too, so it must come after they are made.
    resetRagdoll();
}

Ragdoll::~Ragdoll() { removeDummyPup(); }

// Life.

void Ragdoll::enterPlay(Point head, Point punchDirection) {
    punchDirection_ = punchDirection;
    swing_ = world_.getRagdollSimulator();
    setPosition(head);
    pictures_.startGlow();
    showRagdoll();
}

void Ragdoll::resetRagdoll() {
    // First of all, so that no burn, shrink or break still waiting can strike the next life.
    unscheduleAll();
    hold_.end();
    removeDummyPup();
    hideThreads();
    pictures_.restoreColor();
    pictures_.restoreScale();
    pictures_.stopFace();
    pictures_.show(false);
    // Needs isBroken_ as this life left it, so the flag is cleared only at the end.
    if (isBroken_) pictures_.sendBehind(false);
    marionette_.park();
    swing_ = nullptr;
    place_ = offStage;
    isBroken_ = false;
}

// Hanging.

void Ragdoll::setPosition(Point head) {
    place_ = head;
    marionette_.hangAt(head);
    updateSpritePosition();
}

void Ragdoll::moveBy(float up) {
    if (isBroken_) return;
    // What the simulator gives is added as a step of this tick, though it is called a position.
    const Point way = Point(0, up) + (swing_ ? swing_->getSimulatorPosition() : Point(0, 0));
    place_ += way;
    marionette_.moveBy(way);
    updateSpritePosition();
}

void Ragdoll::updateSpritePosition() {
    pictures_.follow(marionette_, isBroken_);
    hold_.moveTo(pictures_.place(Part::Torso) + look_.loopFX);
}

// They are long enough to leave the stage, wherever the puppet hangs.
static void hang(VRope& thread, Point hand) {
    thread.resetWithPoints(hand, hand + Point(0, StageView::stage.height));
    thread.updateSprites();
}

void Ragdoll::updateThread() {
    hang(*threads_[0], pictures_.place(Part::LtForearm));
    hang(*threads_[1], pictures_.place(isFront(name_) ? Part::RtForearm : Part::Head));
}

void Ragdoll::updateThreadSkeleton(const SkeletonCharacter& skeleton) {
    hang(*threads_[0], skeleton.getPositionLeftThread());
    hang(*threads_[1], isFront(name_) ? skeleton.getPositionRightThread() : skeleton.getPositionHeadThread());
}

void Ragdoll::hideThreads() {
    for (const auto& thread : threads_) thread->updateSpritesThread();
}

// Look.

void Ragdoll::showRagdoll() {
    // An abducted puppet is shown by its dummy, so asking for the ragdoll does nothing until the
    // dummy is gone.
    if (!isAbducted()) pictures_.show(true);
}
void Ragdoll::hideRagdoll() {
    if (!isBroken_) pictures_.show(false);
}

// Places.

Point Ragdoll::getRPosition() const { return place_ + look_.reference; }
// Taken from the bodies and not from place_: they lag behind it, so a skeleton set by place_ would
// seem to jump.
Point Ragdoll::getSkeletonPosition(const SkeletonCharacter& skeleton) const {
    return marionette_.hangingPoint() + look_.reference + skeleton.getRagdollPoint();
}
Point Ragdoll::getShieldPosition() const { return pictures_.place(Part::Torso) + look_.shield; }
Point Ragdoll::getFrontShieldPosition() const { return pictures_.place(Part::Torso) + look_.frontShield; }
Point Ragdoll::getWeaponPosition() const { return place_ + look_.weaponStart; }

// Hits.

void Ragdoll::simulatePunch(float force, float damping) {
    if (swing_) swing_->applyForce(force * 0.08f, damping, punchDirection_);
}

bool Ragdoll::isPuppetUnderPhysicalForces() const { return swing_ && swing_->speed() >= std::sqrt(0.05f); }

// Jerks it four times a second until stopDancing, each time with 2000 * 0.08 = 160. stopDancing
// also cancels a hold that has not begun yet; one that has begun goes on until hold_ itself is
// ended.
void Ragdoll::holdByPunch(PowerUpType punch) {
    schedule("dance", 0.25f, [this] { simulatePunch(2000, 8); });
    auto begin = [this, punch] { hold_.begin(punch, pictures_.place(Part::Torso) + look_.loopFX); };
    after(findElement(punch)->hold.onPuppetAfter, "web", begin);
}

void Ragdoll::stopDancing() {
    unschedule("dance");
    unschedule("web");
}

void Ragdoll::removeLoopFX() { hold_.end(); }
void Ragdoll::playReverseFreeze() { hold_.thaw(); }

// Death.

void Ragdoll::after(float seconds, std::string_view step, std::function<void()> act) {
    if (seconds == 0) {
        act();
    } else if (seconds != Fall::never) {
        scheduleOnce(step, seconds, std::move(act));
    }
}

// The steps are timed separately. Those at 0 run at once, in this order; one at Fall::never is
// left out.
void Ragdoll::fallApart(const Fall& fall, PowerUpType cause) {
    after(fall.burn, "burn", [this, cause] { burnRagdoll(cause); });
    after(fall.shrink, "shrink", [this] { resizeRagdoll(); });
    after(fall.breaks, "break", [this] { breakBody(); });
}

void Ragdoll::breakBody() {
    if (isBroken_) return;
    hideThreads();
    // A copy, as the look is constant and its burst is needed again in the next life.
    Burst burst = look_.burst;
    if (isFront(name_)) {
        // Its parts part sideways, as far as the punch goes sideways.
        for (Point* impulse :
             {&burst.skirt, &burst.torso, &burst.head, &burst.leftArm, &burst.rightArm, &burst.leftLegs}) {
            // A skirt's {4000, 4000} becomes {-4000, 4000} for a punch direction with x = -1, and
            // goes straight up for 0. Side looks have their direction in the table already.
            impulse->x *= punchDirection_.x;
        }
    }
    marionette_.breakApart(burst);
    isBroken_ = true;
    ticksBroken_ = 0;
    pictures_.sendBehind(true);
    pictures_.show(true);
    scheduleUpdate();
}

// Runs while its parts fall.
void Ragdoll::update(float /*dt*/) {
    constexpr int ticksToFall = 16;
    updateSpritePosition();
    // Equality makes this happen once per break. It comes last, since the owner resets the ragdoll
    // in answer to it.
    if (++ticksBroken_ == ticksToFall) owner_.removePuppet();
}

void Ragdoll::abduct(std::function<void()> arrived) {
    hideRagdoll();
    hideThreads();
    dummy_ = Sprite::fromFrame(look_.dummy);
    dummy_->setPosition(place_);
    dummy_->setScale(1.8f);
    dummy_->setFlip(isMirrored(name_));
    fight_.stage.scene().addChild(dummy_, 5);
    pullEnemyIntoGear(*dummy_, fight_.hero().gearEmitter(), Degrees(isMirrored(name_) ? 180 : 0),
                      std::move(arrived));
}

void Ragdoll::removeDummyPup() {
    if (dummy_) dummy_->removeFromParent();
    dummy_ = nullptr;
}

// The dummy is a child of the scene, not of the ragdoll, so it has to be paused by itself.
void Ragdoll::pauseAllActions(PauseReason reason) {
    pause(reason);
    pictures_.pause(reason);
    hold_.pause(reason);
    if (dummy_) dummy_->pause(reason);
}
void Ragdoll::resumeAllActions(PauseReason reason) {
    resume(reason);
    pictures_.resume(reason);
    hold_.resume(reason);
    if (dummy_) dummy_->resume(reason);
}
