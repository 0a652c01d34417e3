/*
 * Runs the hero through a tick and keeps head, arms and gear in step. Requests for an animation go
 * to choice_, and at the end of update choose turns them and the state of the limbs into one cast
 * for the head and both arms. Taps go to the gear while one is worn, otherwise to the arm on that
 * side. He stands still as long as there is a hold in fight_.holds.hero, and takes one himself
 * while his gloves are blown off.
 */
#include "Hero/Bimzo.h"

#include "App/SoundManager.h"
#include "PowerUps/PowerUpPlan.h"
#include "SkeletonAnimation/SkeletonCache.h"

using Type = BimzoAnimationType;

Ref<Bimzo> Bimzo::create(Fight& fight, GearMaker makeGear) {
    return std::make_shared<Bimzo>(fight, std::move(makeGear));
}

Bimzo::Bimzo(Fight& fight, GearMaker makeGear)
    : fight_(fight),
      makeGear_(std::move(makeGear)),
      head_(BimzoHead::create(fight)),
      left_(Arm::create(fight, Side::Left)),
      right_(Arm::create(fight, Side::Right)),
      gear_(fight),
      flyingGloves_(fight),
      choice_(randomSource()) {}

Bimzo::~Bimzo() {
    gear_.drop();
    SkeletonCache::sharedSkeletonCache().unload("Bimzo");
}

void Bimzo::update(float dt) {
    noticeHold();
    head_->update(dt);
    if (gear_.update(head_->getCurrentBimzoAnim(), head_->shownFrame(), dt)) head_->unloadBimHGAnim();
    if (gear_.worn() && gear_.worn()->getheadGearHealth() <= 0) removeHeadGear();

    // Read before the arms move, so a punch that ends in this tick still sets the lean that choose
    // gets.
    const int lean = this->lean();
    left_->update(dt);
    right_->update(dt);
    if (punchRunsOut_) showPunchRunsOut();
    if (HeadGear* gear = gear_.worn()) {
        gear->checkCollisionWithGear();
    } else {
        head_->checkCollision();
    }

    constexpr float restSeconds = 0.3f;
    secondsSinceTouch_ += dt;
    // Until then rests denies that the arm tapped last is resting, even if it is back. At 60 ticks
    // a second that is about 18 ticks, which bridges the gaps between quick taps.
    if (secondsSinceTouch_ >= restSeconds) lastTapped_.reset();
    choose(lean);
    // Comes after choose, so that a waiting pose begun in this tick is shown or hidden at once.
    left_->setSkeletalInDie(lastTapped_ != Side::Left);
    right_->setSkeletalInDie(lastTapped_ != Side::Right);
}

// Toward the arm that punches; two arms keep him upright.
int Bimzo::lean() const {
    constexpr int middle = 3;
    const auto left = left_->bimzoFrameForPunch();
    const auto right = right_->bimzoFrameForPunch();
    return left && right ? middle : left.value_or(right.value_or(middle));
}

void Bimzo::noticeHold() {
    const bool isHeld = fight_.holds.hero.any();
    // Acts on a change alone. It is called twice in a tick because a hold can be taken in between,
    // as showPunchRunsOut does.
    if (std::exchange(standsStill_, isHeld) == isHeld) return;
    isHeld ? head_->setdefaultFrameForPowerUp() : head_->resetdefaultFrameForPowerUp();
}

void Bimzo::choose(int lean) {
    noticeHold();
    const bool inScene = fight_.state.inGame == InGameState::PowerUpScene;
    HeadGear* gear = gear_.worn();
    if (standsStill_) {
        // While he is held, choice_ is not asked. Gear in its rest pose still gets the matching
        // head, except in the power-up scene; otherwise both arms drop their poses.
        if (gear && !inScene && gear->getPose() == Type::GearRest) {
            head_->triggerBimzoAnim(Type::GearRest);
        } else {
            left_->stopSkeletalAnimation();
            right_->stopSkeletalAnimation();
        }
        return;
    }
    if (gear && inScene) return;

    const HeroCast cast = gear ? choice_.chooseUnderGear(head_->getCurrentBimzoAnim(), gear->getPose())
                               : choice_.choose({.current = head_->getCurrentBimzoAnim(),
                                                 .leftRests = rests(Side::Left),
                                                 .rightRests = rests(Side::Right),
                                                 .fingersRest = !lastTapped_,
                                                 .lean = lean,
                                                 .hasHearts = health_ > 0,
                                                 .isTired = fight_.state.heroTired,
                                                 .inPowerUpScene = inScene});
    // An empty entry in the cast leaves that part with what it is showing.
    if (cast.head) head_->triggerBimzoAnim(*cast.head);
    for (auto [arm, type] : {std::pair{left_, cast.left}, {right_, cast.right}}) {
        const HeroAnimation* animation = type ? findHeroAnimation(*type, head_->fallsMirrored()) : nullptr;
        if (animation) arm->playSkeletalAnimation(*animation);
    }
}

void Bimzo::pauseAllActions() {
    pause();
    if (HeadGear* gear = gear_.gear()) gear->pauseAllActions();
}
void Bimzo::resumeAllActions() {
    resume();
    if (HeadGear* gear = gear_.gear()) gear->resumeAllActions();
}

void Bimzo::addTouch(const Ref<Touch>& touch) {
    // A tap on a busy arm counts here too and puts off the moment when the fingers rest.
    secondsSinceTouch_ = 0;
    if (gear_.worn()) {
        gear_.addTouch(touch);
        return;
    }
    const Element* element = findElement(fight_.state.worn.punch);
    if (element && element->swingSound) SoundManager::playSoundEffect(element->swingSound);

    const Point place = fight_.stage.scene().toLocal(touch->position());
    // His right arm is on the screen's left. A tap exactly on the middle goes to the left arm.
    const Side side = place.x < StageView::middle.x ? Side::Right : Side::Left;
    if (!arm(side).canTouch()) return;
    arm(side).addTouch(place);
    lastTapped_ = side;
    ++fight_.state.touches[static_cast<int>(side)];
    choice_.punch();
}

void Bimzo::setBimzoAnimationType(Type type) { choice_.ask(type, gear_.worn()); }

void Bimzo::die(bool mirrored, bool onShield) {
    // choose looks up the fall by this flag, so it has to be set by the time the fall is chosen.
    head_->setFallsMirrored(mirrored);
    setBimzoAnimationType(onShield ? Type::ShieldDie : Type::Die);
    if (!std::exchange(punchRunsOut_, false)) return;
    fight_.events.tell(PunchRunsOut{.givenUp = true});
}

void Bimzo::setDieNo() {
    head_->forgetCurrentBimzoAnim();
    choice_.revive();
}

// The hold lasts as long as standstill_ keeps it. Others may hold him as well, so giving this one
// back need not set him free.
void Bimzo::stopNextAnim() { standstill_ = fight_.holds.hero.take(); }
void Bimzo::resumeNextAnim() { standstill_.reset(); }

void Bimzo::addNewPunchPowerUp(PowerUpType punch) {
    if (const GloveLook* look = findGloveLook(punch)) flyingGloves_.flyIn(*look);
}

void Bimzo::setCurrentPunchPowerUp(PowerUpType punch) {
    const GloveLook* look = findGloveLook(punch);
    if (!look) return;
    flyingGloves_.remove();
    fight_.state.worn.punch = punch;
    left_->setCurrentPunchPowerUp(look);
    right_->setCurrentPunchPowerUp(look);
}

void Bimzo::setRemoveYes() { punchRunsOut_ = true; }

// Play stands still until he has finished what he does, then the gloves are blown off.
void Bimzo::showPunchRunsOut() {
    // update comes here each tick until head and arms are done, so the hold is taken once, while
    // the event is told again every time.
    if (!touches_) touches_ = fight_.holds.touches.take();
    fight_.events.tell(PunchRunsOut{.givenUp = false});
    if (head_->getCurrentBimzoAnim() != Type::None || !rests(Side::Left) || !rests(Side::Right)) return;
    punchRunsOut_ = false;
    stopNextAnim();
    scheduleOnce("resume", 1, [this] { resumeNextAnim(); });
    // Looked up before takePunchOff, which sets worn.punch to NoPunch.
    if (const GloveLook* look = findGloveLook(fight_.state.worn.punch)) flyingGloves_.flyAway(*look);
    takePunchOff(true);
}

void Bimzo::removePunchPowerUpWhenDead() {
    punchRunsOut_ = false;
    flyingGloves_.remove();
    takePunchOff(false);
}

void Bimzo::takePunchOff(bool inShow) {
    // The state changes first and the old value is kept, since the event has to name what came
    // off.
    const PowerUpType punch = std::exchange(fight_.state.worn.punch, PowerUpType::NoPunch);
    left_->setCurrentPunchPowerUp(nullptr);
    right_->setCurrentPunchPowerUp(nullptr);
    fight_.events.tell(PunchTakenOff{punch, inShow});
    touches_.reset();  // whoever shows it holds them by now
}

void Bimzo::createPunchMagnatize() {
    left_->createPunchMagnatize();
    right_->createPunchMagnatize();
}
void Bimzo::removeMagnetEffect() {
    left_->removeMagnetEffect();
    right_->removeMagnetEffect();
}

void Bimzo::addNewHeadGear(PowerUpType type) {
    left_->restUnderGear(true);
    right_->restUnderGear(true);
    head_->initBimzoHG();
    gear_.putOn(type, makeGear_(type));
}

void Bimzo::removeHeadGear() {
    gear_.takeOff();
    head_->forgetCurrentBimzoAnim();
    // Touches meant for the gear restart the rest clock too. Forgetting the tapped arm lets both
    // count as resting as soon as they are back.
    lastTapped_.reset();
    left_->restUnderGear(false);
    right_->restUnderGear(false);
}

void Bimzo::removeHeadGearWhenQuit() {
    gear_.drop();
    head_->forgetCurrentBimzoAnim();
}

void Bimzo::createAura() {
    head_->createAura();
    fight_.state.worn.aura = true;
    left_->createPunchAura();
    right_->createPunchAura();
}

void Bimzo::deActivateAura() {
    head_->deActivateAura();
    left_->removeAuraPunch();
    right_->removeAuraPunch();
    fight_.state.worn.aura = false;
}

Point Bimzo::gearEmitter() const {
    const HeadGear* gear = gear_.gear();
    return gear ? gear->getHGEmitterPos() : Point(0, 0);
}
Degrees Bimzo::gearRotation() const {
    const HeadGear* gear = gear_.gear();
    return gear ? gear->getRotation() : Degrees(0);
}
