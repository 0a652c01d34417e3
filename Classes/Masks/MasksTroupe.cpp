/*
 * Keeps a pool of masks that are created once and used again for each appearance. A new arrival
 * draws a mask and a place, takes a hold on the lane there and hands it to the mask, which counts
 * as on stage for as long as it has that hold. The other methods pass ticks, hits and orders on to
 * the whole pool, so a pooled mask gets these calls too and has to cope with them.
 */
#include "Masks/MasksTroupe.h"

#include <algorithm>

#include "base/Random.h"

MasksTroupe::MasksTroupe(Fight& fight) : fight_(fight) {
    for (int pair = 0; pair < 2; ++pair) {
        for (const MaskLook& look : masksOf(fight.state.theater()))
            masks_.push_back(MaskPuppet::create(fight, look));
    }
}

MasksTroupe::~MasksTroupe() {
    for (const auto& mask : masks_) mask->leave();
}

// None while somebody or something hangs there.
Hold MasksTroupe::takeLane(MaskPlace place) {
    Lanes& lanes = fight_.lanes;
    bool isFree = false;
    // Coins and bags hang in four lanes, of which the middle place covers 1 and 2; enemies have
    // one lane per place.
    switch (place) {
        case MaskPlace::Left:
            isFree = lanes.coins.isFree(0) && lanes.bags.isFree(0);
            break;
        case MaskPlace::Middle:
            isFree = lanes.coins.areFree(1, 2) && lanes.bags.areFree(1, 2);
            break;
        case MaskPlace::Right:
            isFree = lanes.coins.isFree(3) && lanes.bags.isFree(3);
            break;
    }
    const int lane = static_cast<int>(place);
    return isFree && lanes.enemies.isFree(lane) ? lanes.enemies.take(lane) : nullptr;
}

bool MasksTroupe::addMaskPuppets() {
    if (fight_.holds.spawning.any()) return false;
    const auto& mask = masks_[randomSource().below(static_cast<int>(masks_.size()))];
    // There is no second draw: a busy mask or place just makes this attempt fail.
    if (!mask->isPooled()) return false;
    const auto place = MaskPlace(randomSource().below(3));
    Hold lane = takeLane(place);
    if (!lane) return false;
    mask->appear(place, std::move(lane));
    return true;
}

int MasksTroupe::alive() const {
    return static_cast<int>(std::ranges::count_if(masks_, &MaskPuppet::isOnStage));
}

void MasksTroupe::update(float dt) {
    for (const auto& mask : masks_) {
        // Counted anew for each mask, since one stepped earlier in this tick may have begun or
        // ended its bite. A mask isn't counted against itself: with a limit of 1, the biting one
        // may go on while the others get false.
        const auto others = std::ranges::count_if(
            masks_, [&](const auto& other) { return other != mask && other->isBiting(); });
        mask->step(dt, others < fight_.state.pace.maxBitingMasks);
    }
}

Contact MasksTroupe::checkCollision(const PhysicsShapeObject& shape) {
    Contact contact;
    for (const auto& mask : masks_) {
        if (mask->checkCollision(shape) == 0) continue;
        contact.touched = 1;
        // If a beam touches several masks, the last one in the pool becomes the target.
        if (isBeam(shape.getbodyPart_())) contact.target = mask;
    }
    return contact;
}

void MasksTroupe::killAll(Death death) {
    for (const auto& mask : masks_) mask->kill(death);
}
void MasksTroupe::pausePupsWithoutGamePause() {
    for (const auto& mask : masks_) mask->standBack();
}
void MasksTroupe::resetPupColor() {
    for (const auto& mask : masks_) mask->resetPupColor();
}
void MasksTroupe::resetPupFor2HitPunches() {
    for (const auto& mask : masks_) mask->endHold();
}

std::vector<Troupe::Mark> MasksTroupe::marks() const {
    std::vector<Mark> marks;
    for (const auto& mask : masks_) {
        if (mask->isInPlay()) marks.push_back({mask->position(), !mask->shield().isDown()});
    }
    return marks;
}
