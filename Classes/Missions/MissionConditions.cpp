#include "Missions/MissionConditions.h"

#include <algorithm>

#include "App/PowerUps.h"
#include "Missions/MissionTexts.h"
#include "text/TextFormat.h"

// What he wore when the mission came is no new pair. A pair is remembered when its clothes are new among the
// others, then again when its glove is.
bool noteCostumePair() {
    const int clothes = stored("Costume_Cloth");
    const int glove = stored("Costume_Punch");
    const auto isOther = [](std::string_view firstKey, int worn) {
        if (stored(firstKey) == 0) store().setValue(firstKey, worn);
        return stored(firstKey) != worn;
    };
    const bool hasOtherClothes = isOther("previousCotumeCloth", clothes);
    const bool hasOtherGlove = isOther("previousCotumeGlove", glove);
    if (!hasOtherClothes && !hasOtherGlove) return true;

    const auto rememberIfNew = [&](const char* key, int worn) {
        for (int slot = 0; slot < pairsOfCostumes; ++slot) {
            const int kept = stored(fillText(key, {slot}));
            if (kept == worn) return;
            if (kept != 0) continue;
            store().setValue(fillText("costume%d", {slot}), clothes);
            store().setValue(fillText("glove%d", {slot}), glove);
            return;
        }
    };
    rememberIfNew("costume%d", clothes);
    rememberIfNew("glove%d", glove);
    return true;
}

bool isThirdRoundInNewGlove(const RoundReady& ready) {
    constexpr const char* firstGloveKey = "costumeWhileMission";
    const int glove = stored("Costume_Punch");
    if (stored(firstGloveKey) == 0) store().setValue(firstGloveKey, glove);
    return ready.round == 3 && glove != stored(firstGloveKey);
}

bool hasThreeBrokenPowerUps(const Ending& /*end*/) {
    constexpr int asked = 3;
    return std::ranges::count_if(buildablePowerUps(),
                                 [](const PowerUp& row) { return stored(row.stockKey) <= 0; }) >= asked;
}
