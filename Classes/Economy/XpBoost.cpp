/*
 * Prices the missing experience in Zonts.
 */
#include "Economy/XpBoost.h"

#include <algorithm>

#include "Missions/MissionManager.h"

int missingXp() { return getProjectedXpOfLevel(getPlayerLevel()) - getPlayerXp(); }

Deal quoteXpBoost() {
    constexpr int xpPerZont = 100;
    constexpr int highestPrice = 250;
    if (!missions().isMissionSetCompleted() || getPlayerLevel() == lastRank) return {};
    // One Zont for each full 100 points: 3,456 missing points cost 34, and from 25,000 on the
    // price stays at 250.
    return offerFor(CurrencyKind::Zonts, std::min(missingXp() / xpPerZont, highestPrice));
}
