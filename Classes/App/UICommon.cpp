/*
 * Turns rows of the separate catalogue tables into one common Item. getDetail picks the table by
 * category, looks the number up there and passes the found row to the describe overload for its
 * type. The texts in an Item are views of the row's own, while its state is read from the progress
 * store when asked for.
 */
#include "App/UICommon.h"

#include "App/Designs.h"
#include "App/Packs.h"
#include "App/PowerUps.h"
#include "App/Progress.h"

namespace {

template <class Row>
Item describe(const Row& row, ItemCategory category, int number, int coinRank, int zontRank) {
    // Ranks and number come as arguments because the tables name them differently; the other
    // fields must have the same names in each Row.
    return {.category = category,
            .number = number,
            .name = row.name,
            .poster = row.poster,
            .description = row.description,
            .stateKey = row.stateKey,
            .coinRank = coinRank,
            .zontRank = zontRank,
            .coinPrice = row.coinPrice,
            .zontPrice = row.zontPrice,
            .multiplier = row.multiplier};
}

Item describe(const PowerUp& row) {
    // A power-up has one rank, which opens it for both currencies.
    return describe(row, ItemCategory::PowerUps, codeOf(row.type), row.rank, row.rank);
}
Item describe(const Costume& row) {
    return describe(row, ItemCategory::Costumes, codeOf(row.id), row.coinRank, row.zontRank);
}
Item describe(const Booster& row) {
    return describe(row, ItemCategory::Boosters, codeOf(row.id), row.coinRank, row.zontRank);
}
Item describe(const RefillPack& row) {
    // Packs are sold for coins alone, so rank and price in zonts are -1, and the empty key stands
    // for having no state.
    return {.category = ItemCategory::RefillPacks,
            .number = row.item,
            .name = row.name,
            .poster = row.poster,
            .description = row.description,
            .stateKey = {},
            .coinRank = row.rank,
            .zontRank = -1,
            .coinPrice = row.coinPrice,
            .zontPrice = -1,
            .multiplier = 0};
}

template <class Row>
std::optional<Item> describe(const Row* row) {
    // Null, a number that the table doesn't know, becomes no item. This template has to follow the
    // overloads for single rows, or its call wouldn't find them.
    return row ? std::optional(describe(*row)) : std::nullopt;
}

}  // namespace

ItemState Item::state() const { return stateOf(stateKey); }

int PowerUpPart::count() const { return stored(key); }

std::optional<Item> UICommon::getDetail(int item, ItemCategory category) const {
    switch (category) {
        case ItemCategory::PowerUps:
            return describe(findPowerUp(PowerUpType(item)));
        case ItemCategory::RefillPacks:
            return describe(findRefillPack(item));
        case ItemCategory::Costumes:
            return describe(findCostume(CostumeId(item)));
        case ItemCategory::Boosters:
            return describe(findBooster(DecorId(item)));
        // Listed instead of a default, so that a compiler can warn when a new category is missing
        // here.
        case ItemCategory::Bank:
        case ItemCategory::MapThemes:
        case ItemCategory::ComingSoon:
            break;
    }
    return {};
}

std::optional<PowerUpPart> UICommon::getPartDetail(int item, int part) const {
    const PowerUp* row = findPowerUp(PowerUpType(item));
    // Parts count from 1 and the names from 0, so part 5 reads partNames[4]. An empty prefix marks
    // a power-up without parts.
    if (!row || row->partPrefix.empty() || part < 1 || part > PowerUp::partCount) return {};
    return PowerUpPart{row->partNames[part - 1], row->partIcon(part), row->partKey(part)};
}
