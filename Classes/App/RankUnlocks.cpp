/*
 * Finds what a rank opens by going through the map themes, then the power-ups, boosters and
 * costumes. The first match ends the search, so where two items share a rank only the one from the
 * earlier catalogue is announced.
 */
#include "App/RankUnlocks.h"

#include <algorithm>

#include "App/Designs.h"
#include "App/PowerUps.h"
#include "App/Theaters.h"
#include "text/TextFormat.h"

// The map themes in their order, by the names that they are announced by.
static constexpr struct {
    std::string_view name;
    const char* sticker;
} announcedThemes[] = {{"CASTLE THEME", "Map/CastleThemeNode_1.png"},
                       {"GARDEN THEME", "Map/GardenThemeNode_2.png"},
                       {"SEAS THEME", "Map/WaterThemeNode.png"}};

std::optional<RankUnlock> unlockOfRank(int rank) {
    // Rows that are never sold for coins can have rank -1, which a search for -1 would otherwise
    // find.
    if (rank < 1) return {};
    const auto themes = mapThemes();
    const auto theme = std::ranges::find(themes, rank, &MapTheme::rank);
    if (theme != themes.end()) {
        // Matched by position alone: announcedThemes needs a row for each of mapThemes(), in the
        // same order.
        const auto& announced = announcedThemes[theme - themes.begin()];
        return RankUnlock{ItemCategory::MapThemes, theme->rank, announced.name, announced.sticker};
    }

    const auto sticker = [](const char* pattern, int item) { return fillText(pattern, {item}); };
    for (const PowerUp& row : buildablePowerUps()) {
        const int item = codeOf(row.type);
        // Only the rank for coins counts; a price in Zonts plays no part.
        if (row.rank == rank)
            return RankUnlock{ItemCategory::PowerUps, item, row.name,
                              sticker("PowerUp_Sticker_%d.png", item)};
    }
    for (const Booster& row : boosters()) {
        const int item = codeOf(row.id);
        if (row.coinRank == rank)
            return RankUnlock{ItemCategory::Boosters, item, row.name, sticker("Decor_Sticker_%d.png", item)};
    }
    for (const Costume& row : costumes()) {
        const int item = codeOf(row.id);
        if (row.coinRank == rank)
            return RankUnlock{ItemCategory::Costumes, item, row.name, sticker("Costume_Icon_%d.png", item)};
    }
    return {};
}
