/*
 * Plays the burst effect and sound of a thrown weapon. On the head, x picks a zone, and the zone
 * picks offset and rotation, except for the `Side` family, whose rows bring their own. In the air
 * the zones play no part.
 */
#include "Fight/HeadHit.h"

#include "App/SoundManager.h"

// The limits fall like this: 480 is Left, 554 Middle, 555 and 650 Right, 651 Beside.
HeadZone headZoneAt(float x) {
    if (x <= 480) return HeadZone::Left;
    if (x < 555) return HeadZone::Middle;
    return x <= 650 ? HeadZone::Right : HeadZone::Beside;
}

namespace {

struct Burst {
    Point offset;
    Degrees rotation;
};

// What masks and the hydra throw splashes to the sides of the head.
Burst splashOf(const WeaponRow& row, HeadZone zone, Radians heading) {
    // The row holds the offset for a hit on the left; the right mirrors x, so {30, 10} becomes
    // {-30, 10}.
    const Point inward = row.splash.fromSide;
    switch (zone) {
        case HeadZone::Left:
            return {inward, Degrees(-45)};
        case HeadZone::Middle:
            return {{0, row.splash.fromTop}, Degrees(0)};
        case HeadZone::Right:
            return {{-inward.x, inward.y}, Degrees(45)};
        case HeadZone::Beside:
            break;
    }
    return {{0, 0}, heading};
}

}  // namespace

void burstOnHead(VisualEffects& effects, const FightState& state, std::string_view weapon, Point place,
                 Radians heading, bool flip) {
    const WeaponRow* row = findWeapon(weapon);
    if (!row) return;
    if (row->family == WeaponFamily::Side) {
        const Point offset = flip ? row->onHeadFlipped : row->onHead;
        effects.playVFX(row->burst, place + offset, row->burstRotation(heading), row->burstFlip(flip));
    } else {
        const Burst burst = splashOf(*row, headZoneAt(place.x), heading);
        effects.playVFX(row->burst, place + burst.offset, burst.rotation, flip);
    }
    if (row->family == WeaponFamily::Mask && state.play == GamePlayState::Boss) {
        SoundManager::playMonSoundEffect(row->hitSound);
    } else {
        SoundManager::playSoundEffect(row->hitSound);
    }
}

bool burstInAir(VisualEffects& effects, const WeaponRow& weapon, Point place, Radians heading, bool flip) {
    // Returns before any effect or sound, so false also tells that nothing was shown.
    if (weapon.family == WeaponFamily::Hydra) return false;
    effects.playVFX(weapon.burst, place, weapon.burstRotation(heading), weapon.burstFlip(flip));
    if (weapon.thuds) SoundManager::playSoundEffect(Sound::PunchHit2);
    SoundManager::playSoundEffect(weapon.punchedSound);
    return true;
}
