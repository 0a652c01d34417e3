#include "Hero/Bimzo.h"

#include "Fight/Fight.h"

Ref<Bimzo> Bimzo::create(Fight& fight, GearMaker makeGear) {
    return std::make_shared<Bimzo>(fight, std::move(makeGear));
}
Bimzo::Bimzo(Fight& fight, GearMaker makeGear) : fight_(fight), makeGear_(std::move(makeGear)) {}
Bimzo::~Bimzo() = default;

void Bimzo::update(float /*dt*/) {}
void Bimzo::pauseAllActions() {}
void Bimzo::resumeAllActions() {}

void Bimzo::addTouch(const Ref<Touch>& /*touch*/) {}
void Bimzo::endTouch() {}

void Bimzo::setBimzoAnimationType(BimzoAnimationType /*type*/) {}
void Bimzo::setpowerUpAnim() {}
void Bimzo::setVictoryAnim() {}
void Bimzo::die(bool /*mirrored*/, bool /*onShield*/) {}
void Bimzo::setDieNo() {}
void Bimzo::stopNextAnim() {}
void Bimzo::resumeNextAnim() {}
void Bimzo::pauseBimIK(Side /*arm*/) {}
void Bimzo::resumeBimIK(Side /*arm*/) {}

void Bimzo::addNewPunchPowerUp(PowerUpType /*punch*/) {}
void Bimzo::setCurrentPunchPowerUp(PowerUpType punch) { fight_.state.worn.punch = punch; }
void Bimzo::setRemoveYes() {}
void Bimzo::removePunchPowerUpWhenDead() {}
void Bimzo::tintPunchPowerUp(bool /*bright*/) {}
void Bimzo::createPunchMagnatize() {}
void Bimzo::removeMagnetEffect() {}

void Bimzo::addNewHeadGear(PowerUpType /*gear*/) {}
void Bimzo::removeHeadGear() {}
void Bimzo::removeHeadGearWhenQuit() {}

void Bimzo::createAura() {}
void Bimzo::tintAura(bool /*bright*/) {}
void Bimzo::deActivateAura() {}

void Bimzo::hatEntry() {}
void Bimzo::hatExit(bool /*fast*/) {}

Point Bimzo::glovePosition(Side side) const { return {side == Side::Left ? 699 : 325, 136}; }
Degrees Bimzo::gloveRotation(Side /*side*/) const { return Degrees(0); }
Point Bimzo::gearEmitter() const { return {512, 250}; }
Degrees Bimzo::gearRotation() const { return Degrees(0); }
bool Bimzo::isHeadTouchedBy(const PhysicsShapeObject& /*shape*/) const { return false; }
bool Bimzo::hasVoice() const { return true; }
