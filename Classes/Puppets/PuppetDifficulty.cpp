/*
 * Turns the round, the session and the hero's gear into the numbers that pace a puppet. The two
 * pace functions first pick a base by round and session, then put a surcharge on top when the hero
 * has power. The smaller functions answer how long a hit holds a puppet and how low it may come,
 * both depending on what is worn. Nothing is stored here, so a change of round or gear shows at
 * the next call.
 */
#include "Puppets/PuppetDifficulty.h"

#include <algorithm>

#include "Fight/FightState.h"
#include "PowerUps/PowerUpPlan.h"
#include "Puppets/PuppetLooks.h"

static constexpr float baseSpeed = 6;

PuppetPace frontPuppetPace(int round, int session, bool heroHasPower) {
    const bool isLate = session > 1;
    const auto later = static_cast<float>(round - 3);
    PuppetPace pace{};
    // A repeat limit of -1 lies below any roll of 1 to 10, so no second attack follows in the
    // first round.
    if (round <= 1) {
        pace = {baseSpeed, 0.8f, 4, 0.5f, -1};
    } else if (round == 2) {
        pace = isLate ? PuppetPace{baseSpeed + 1.5f, 0.7f, 6, 0.35f, 4}
                      : PuppetPace{baseSpeed + 1, 0.7f, 6, 0.4f, 3};
    } else {
        // The limits and the blink are bounded, but speed keeps growing with the round. In round 4
        // of a first session later is 1: speed is 6 + 1 * 2 = 8, the shield limit 8, the blink
        // max(0.12, 0.2) = 0.2 and the repeat limit 7.
        pace = {baseSpeed + (isLate ? 1.5f : 1.0f) * (later + 1), 0.6f, std::min(round + (isLate ? 5 : 4), 9),
                isLate ? std::max(0.2f - 0.2f * later, 0.1f) : std::max(0.32f - 0.2f * later, 0.2f),
                std::min(round + 3, 8)};
    }
    if (!heroHasPower) return pace;

    if (round <= 1) {
        pace.shieldLimit = 6;
        pace.shieldBlinkSeconds = 0.45f;
    } else {
        pace.shieldLimit = round == 2 ? 8 : 10;
        pace.shieldBlinkSeconds -= 0.1f;
    }
    pace.speed += round <= 2 ? 1 : round == 3 ? 0.7f : 1.2f;
    return pace;
}

PuppetPace sidePuppetPace(int round, int session, bool heroHasPower, bool shootsFlat) {
    const bool isLate = session > 1;
    const float later = 10 * static_cast<float>(round - 3);
    // Of flat shots and of the others.
    const auto throwSpeed = [&](float flat, float high) { return shootsFlat ? flat : high; };
    if (round <= 1) {
        return heroHasPower ? PuppetPace{baseSpeed + 1, 0.8f, 5, 0.45f, -1}
                            : PuppetPace{baseSpeed, 0.8f, 4, 0.5f, -1};
    }

    PuppetPace pace{};
    if (round == 2) {
        pace = isLate ? PuppetPace{baseSpeed + 1.5f, 0.7f, 7, 0.4f, 3, 5, true, throwSpeed(20, 30), 100}
                      : PuppetPace{baseSpeed + 1, 0.7f, 6, 0.45f, 2, 3, true, throwSpeed(10, 15), 50};
    } else {
        pace = isLate ? PuppetPace{baseSpeed + 2.5f,           0.6f,           8, 0.3f, 2, 6, false,
                                   later + throwSpeed(40, 60), 3 * later + 200}
                      : PuppetPace{baseSpeed + 2,  0.6f, 8, 0.35f, 4, 5, true, later + throwSpeed(30, 45),
                                   3 * later + 150};
    }
    if (!heroHasPower) return pace;

    struct Power {
        float blinkSeconds;
        int shieldLimit;
        int alternateLimit;
        float speed, throwSpeed, throwGravity;
    };
    const Power power = round == 2 ? (isLate ? Power{0.3f, 8, 6, 0.7f, 10, 50} : Power{0.4f, 7, 5, 1, 15, 75})
                        : !isLate  ? Power{0.2f, 10, 5, 1, 10, 50}
                        : round == 3 ? Power{0.15f, 10, 6, 0.7f, 10, 50}
                                     : Power{0.15f, 10, 6, 1.2f, 15, 70};
    // The blink and both limits are replaced, while speed and throws are added to the base. The
    // repeat limit and attacksRising stay as they were.
    pace.shieldBlinkSeconds = power.blinkSeconds;
    pace.shieldLimit = power.shieldLimit;
    pace.alternateLimit = power.alternateLimit;
    pace.speed += power.speed;
    pace.throwSpeed += power.throwSpeed;
    pace.throwGravity += power.throwGravity;
    return pace;
}

float hurtSeconds(const FightState& state, float usual) {
    const Worn& worn = state.worn;
    // Gear decides before the punch does, and then the usual time is not used at all.
    if (worn.hasGear()) {
        if (!isBeamGear(worn.headGear)) return 0.6f;
        return state.round <= 1 ? 1.15f : state.round == 2 ? 1.1f : 1;
    }
    const Element* element = findElement(worn.punch);
    return element && element->holds() ? 1.5f : usual;
}

int lowestHeight(const FrontPuppetRow& look, bool inMiddle, PowerUpType headGear, TheaterId theater) {
    const int lowest = inMiddle ? look.lowestInMiddle : look.lowestAside;
    const bool isOriental = theater == TheaterId::Oriental;
    if (!isHeadGear(headGear)) return lowest;
    if (isBeamGear(headGear)) return lowest + (isOriental ? 70 : 40);
    // For OrienFront1 aside, 360 becomes 450 with such gear in the Oriental theatre, against 430
    // with a beam.
    return lowest + (isOriental ? 90 : 70);
}

int lowestHeight(const SidePuppetRow& look, PowerUpType headGear) {
    return look.lowest + (isHeadGear(headGear) && !look.shootsFlat ? 50 : 0);
}
