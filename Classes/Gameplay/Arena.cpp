/*
 * Passes calls on to the troupe, if there is one, and to the bags, which are there even on an
 * empty stage.
 */
#include "Gameplay/Arena.h"

void Arena::enter(std::unique_ptr<Troupe> troupe) {
    // The target belonged to the troupe that leaves now.
    beamTarget_.reset();
    troupe_ = std::move(troupe);
}

void Arena::update(float dt) {
    if (troupe_) troupe_->update(dt);
    pickUps_.update(dt);
}
void Arena::killAll(Death death) {
    if (troupe_) troupe_->killAll(death);
}
void Arena::pauseAllActions(PauseReason reason) {
    if (troupe_) troupe_->pauseAllActions(reason);
    pickUps_.pauseAllActions(reason);
}
void Arena::resumeAllActions(PauseReason reason) {
    if (troupe_) troupe_->resumeAllActions(reason);
    pickUps_.resumeAllActions(reason);
}
void Arena::pausePupsWithoutGamePause() {
    if (troupe_) troupe_->pausePupsWithoutGamePause();
}
void Arena::afterBimRevive() {
    if (troupe_) troupe_->afterBimRevive();
}

int Arena::checkPuppetCollision(const PhysicsShapeObject& shape) {
    pickUps_.checkCollision(shape);
    if (!troupe_) return 0;
    const Contact contact = troupe_->checkCollision(shape);
    // A shape that finds no target keeps the last one, until it is forgotten or a new troupe
    // enters.
    if (auto target = contact.target.lock()) beamTarget_ = target;
    return contact.touched;
}
