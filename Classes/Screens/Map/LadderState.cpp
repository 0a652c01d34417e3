/*
 * Reads the player's progress into plain values that the ladder can draw and the map can compare.
 * now() goes through the ranks from the foot up, so the same progress gives an equal state, and
 * any difference tells the map to make a new ladder. The rules for taps on nodes are here too,
 * apart from any drawing.
 */
#include "Screens/Map/LadderState.h"

#include <algorithm>

#include "App/PowerUps.h"
#include "App/Progress.h"
#include "App/UICommon.h"
#include "Missions/Ranks.h"

using Mark = StickerLook::Mark;

static Mark markOf(ItemState state, bool isPowerUp) {
    switch (state) {
        case ItemState::Locked:
        case ItemState::PartCollected:
            return Mark::Lock;
        case ItemState::PartsMissing:
        case ItemState::BuyableForZonts:
            return Mark::Zont;
        case ItemState::BuyableForCoins:
            return Mark::Coin;
        case ItemState::Owned:
            return isPowerUp ? Mark::Stars : Mark::None;
        case ItemState::Equipped:
            // An equipped power-up shows its stars, never a tick.
            return isPowerUp ? Mark::Stars : Mark::Tick;
    }
    return Mark::None;
}

static StickerLook lookOf(const RankUnlock& unlock, int rank, int playerRank) {
    StickerLook look{.rank = rank, .category = unlock.category, .item = unlock.item};
    const auto item = UICommon::sharedUICommon().getDetail(unlock.item, unlock.category);
    if (!item) return look;  // a theme

    const ItemState state = item->state();
    // For a player at rank 4, a locked item of rank 5 still shows in colour, while one of rank 6
    // is grey.
    look.isFarAway = state == ItemState::Locked && rank > playerRank + 1;
    look.isDue = rank == playerRank && !isOwned(state);
    const bool isPowerUp = unlock.category == ItemCategory::PowerUps;
    look.mark = markOf(state, isPowerUp);
    if (isPowerUp) {
        const PowerUp& row = *findPowerUp(PowerUpType(unlock.item));
        // An empty stock outranks the mark chosen above, and the stars are then left out.
        if (stored(row.stockKey) < 1) look.mark = Mark::Alert;
        // The stored value is one ahead of the half stars: 4 gives 3, 0 gives 0, and 9 is held at
        // 6.
        if (look.mark == Mark::Stars) look.halfStars = std::clamp(stored(row.starKey) - 1, 0, 6);
    }
    return look;
}

LadderState LadderState::now() {
    LadderState state{.rank = getPlayerLevel(), .xp = getPlayerXp(), .stickers = {}};
    for (int rank = 1; rank <= ladder::topNode; ++rank) {
        if (const auto unlock = unlockOfRank(rank))
            state.stickers.push_back(lookOf(*unlock, rank, state.rank));
    }
    return state;
}

NodeTap tapOnNode(int rank, int playerRank) {
    // Asked first, because the node below the top would otherwise count as coming soon even when
    // it is the player's next rank.
    if (rank == playerRank + 1 && rank < ladder::topNode) return NodeTap::Missions;
    return rank >= ladder::topNode - 1 ? NodeTap::ComingSoon : NodeTap::Item;
}
