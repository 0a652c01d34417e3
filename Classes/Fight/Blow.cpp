/*
 * Works out from what the hero wears which power-up a hit or a death without a blow counts for.
 * hurtBy follows the part that struck, killedBy favours the punch, and placeOf reads killedBy and
 * side, so both must be set before it is called.
 */
#include "Fight/Blow.h"

#include "Fight/Fight.h"
#include "SkeletonAnimation/PhysicsShapeObject.h"

using enum PowerUpType;

static PowerUpType wornPunch(const Worn& worn) { return isPunch(worn.punch) ? worn.punch : NoPunch; }

static PowerUpType strikerOf(const Worn& worn, BodyPart part) {
    switch (part) {
        case BodyPart::LaserBeam:
            return LaserGear;
        case BodyPart::DnaBeam:
            return DnaGear;
        case BodyPart::AlienBeam:
            return AlienGear;
        case BodyPart::HeadGearProjectile:
            return worn.headGear;
        default:
            return isFist(part) ? wornPunch(worn) : NoHeadGear;
    }
}

static std::optional<Point> placeOf(const Fight& fight, const Blow& blow, std::optional<Point> heldAt) {
    return isBeamGear(blow.killedBy) ? heldAt : fight.hero().glovePosition(blow.side);
}

Blow blowBy(const Fight& fight, BodyPart part, std::optional<Point> heldAt) {
    const Worn& worn = fight.state.worn;
    const bool isLeft = part == BodyPart::LeftWrist || part == BodyPart::LeftGlove;
    Blow blow{.hurtBy = strikerOf(worn, part), .part = part, .side = isLeft ? Side::Left : Side::Right};
    // A laser beam under a fire punch has LaserGear as hurtBy but FirePunch as killedBy, so its
    // place is the glove's, not heldAt.
    blow.killedBy = isPunch(worn.punch) ? worn.punch : blow.hurtBy;
    blow.place = placeOf(fight, blow, heldAt);
    return blow;
}

Blow deathWithoutBlow(const Fight& fight, Death death, Side lastFist, std::optional<Point> heldAt) {
    const Worn& worn = fight.state.worn;
    PowerUpType by = wornPunch(worn);
    // The gear counts only when no punch is worn; with neither, by stays NoPunch.
    if (by == NoPunch && worn.hasGear()) by = worn.headGear;
    Blow blow{.hurtBy = by, .killedBy = by, .death = death, .side = lastFist};
    blow.place = placeOf(fight, blow, heldAt);
    return blow;
}
