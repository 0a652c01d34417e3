/*
 * Judges what he wears and how many power-ups are broken, by the progress store and the designs
 * worn now. The two checks on costumes compare with a baseline kept in the store, and write it
 * themselves where it is still 0.
 */
#include "Missions/MissionConditions.h"

#include <algorithm>

#include "App/Designs.h"
#include "App/PowerUps.h"
#include "App/Progress.h"
#include "Missions/MissionTexts.h"

// What he wore when the mission came is no new pair. A pair is remembered when its clothes are new among the
// others, then again when its glove is.
bool noteCostumePair() {
    const int clothes = codeOf(wornClothes().id);
    const int glove = codeOf(wornGlove().id);
    const auto isOther = [](Key firstKey, int worn) {
        if (stored(firstKey) == 0) store().setValue(firstKey, worn);
        return stored(firstKey) != worn;
    };
    // Both are asked before the early return, so that a missing baseline is written for clothes
    // and glove alike.
    const bool hasOtherClothes = isOther(keys::pairClothesBefore, clothes);
    const bool hasOtherGlove = isOther(keys::pairGloveBefore, glove);
    if (!hasOtherClothes && !hasOtherGlove) return true;

    // One call fills at most one slot: when both parts are new, the first pass stores them
    // together and the second finds the glove there. With every slot taken, nothing is written.
    const auto rememberIfNew = [&](auto keyOfPair, int worn) {
        for (int slot = 0; slot < pairsOfCostumes; ++slot) {
            const int kept = stored(keyOfPair(slot));
            if (kept == worn) return;
            if (kept != 0) continue;
            store().setValue(keys::clothesOfPair(slot), clothes);
            store().setValue(keys::gloveOfPair(slot), glove);
            return;
        }
    };
    rememberIfNew(keys::clothesOfPair, clothes);
    rememberIfNew(keys::gloveOfPair, glove);
    return true;
}

bool isThirdRoundInNewGlove(const RoundReady& ready) {
    const int glove = codeOf(wornGlove().id);
    // A baseline written here equals the glove he wears, so this call answers false.
    if (stored(keys::gloveBefore) == 0) store().setValue(keys::gloveBefore, glove);
    return ready.round == 3 && glove != stored(keys::gloveBefore);
}

bool hasThreeBrokenPowerUps(const Ending& /*end*/) {
    constexpr int asked = 3;
    return std::ranges::count_if(buildablePowerUps(),
                                 [](const PowerUp& row) { return stored(row.stockKey) <= 0; }) >= asked;
}
