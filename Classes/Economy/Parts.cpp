/*
 * Counts a won part, moves the item's state on if the parts now suffice, and brings the missions
 * about collecting parts up to date. The steps build on each other: the copy is stored first, then
 * the held parts are counted, and state and missions follow from that count. Everything is saved
 * once at the end.
 */
#include "Economy/Parts.h"

#include <algorithm>

#include "App/Progress.h"
#include "Economy/Deal.h"
#include "Missions/MissionCatalogue.h"
#include "Missions/MissionManager.h"
#include "Missions/PowerUpProgress.h"

namespace {

using enum ItemState;

constexpr struct {
    int mission;
    PowerUpType type;
    Key countKey;
} partMissions[] = {
    {missionNumbers::arcadeParts, PowerUpType::ArcadeGear, keys::arcadePartsFound},
    {missionNumbers::beeParts, PowerUpType::BeePunch, keys::beePartsFound},
};

// With all parts, an item in PartsMissing becomes buyable for coins, and one in an earlier state
// for Zonts. The comparison relies on the order of the ItemState values. A first part only turns
// Locked into PartCollected; in other cases the state stays.
ItemState stateAfter(ItemState state, int partsHeld) {
    if (partsHeld == PowerUp::partCount && state < BuyableForCoins)
        return state == PartsMissing ? BuyableForCoins : BuyableForZonts;
    return partsHeld == 1 && state == Locked ? PartCollected : state;
}

}  // namespace

PartAward awardPart(const PowerUp& powerUp, int part) {
    if (powerUp.partPrefix.empty() || part < 1 || part > PowerUp::partCount) return {};
    const std::string key = powerUp.partKey(part);
    // A negative stored count is taken as none, so the first copy makes 1 even from -1.
    store().setValue(key, std::max(stored(key), 0) + 1);

    PartAward award = {.copies = stored(key), .partsHeld = heldParts(powerUp)};

    const ItemState before = stateOf(powerUp.stateKey);
    const ItemState after = stateAfter(before, award.partsHeld);
    award.hasUnlocked = after != before;
    if (award.hasUnlocked) store().setValue(powerUp.stateKey, codeOf(after));

    for (const auto& row : partMissions) {
        if (row.type != powerUp.type || !missions().isMissionActive(row.mission)) continue;
        // The count is set, not added to, so a second copy of a part doesn't bring the mission
        // forward.
        store().setValue(row.countKey, award.partsHeld);
        if (award.partsHeld < findMission(row.mission).target) continue;
        missions().completeIfActive(row.mission);
        award.missions.push_back(row.mission);
    }
    store().SaveData();
    return award;
}
