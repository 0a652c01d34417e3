// How masks fight: it grows with the theatres reached in this game and with the hero's own power.
#pragma once

#include <algorithm>

#include "Fight/FightState.h"

struct MaskPace {
    int shieldLimit;  // a shield rises at a roll of 1 to 10 up to this
    float shieldBlinkSeconds;
    int repeatLimit;  // one more attack follows at a roll of 1 to 10 up to this
    int mostRepeats;
    int surpriseLimit;  // it attacks as it comes at a roll of 1 to 10 up to this
    int throws;         // in one crossing
};

inline MaskPace maskPace(const FightState& state) {
    static constexpr struct {
        MaskPace pace;
        float blinkUnderPower;
    } rows[] = {
        {{4, 0.5f, 0, 0, 0, 1}, 0.45f},
        {{5, 0.4f, 3, 2, 0, 2}, 0.3f},
        {{6, 0.3f, 3, 3, 2, 2}, 0.2f},
    };
    const auto& row = rows[std::clamp(state.round, 1, 3) - 1];
    MaskPace pace = row.pace;
    if (state.worn.hasGear() || state.worn.aura) pace.shieldLimit += 2;
    if (state.worn.slays()) pace.shieldBlinkSeconds = row.blinkUnderPower;
    return pace;
}
