/*
 * Quotes and carries out purchases of catalogue items. A quote first weighs the price against the
 * balance, then lets the item's state override the result; a purchase repeats the quote, and only
 * if it is possible reports, pays, hands over the item and saves, in that order. What handing over
 * means depends on the category, and the missions it completes are gathered in the returned deal.
 */
#include "Economy/Purchases.h"

#include <algorithm>
#include <limits>
#include <span>

#include "App/Analytics.h"
#include "App/Designs.h"
#include "App/Packs.h"
#include "App/Progress.h"
#include "Economy/Wardrobe.h"
#include "Missions/Achievements.h"
#include "Missions/MissionManager.h"

namespace {

using enum ItemState;

bool isPack(const Item& item) { return item.category == ItemCategory::RefillPacks; }

struct PriceBand {
    int upTo;
    const char* name;
};

// Closes both band tables, so that the search in bandOf finds a row for every price. Without such
// a last row it would read past the end.
constexpr int anyPrice = std::numeric_limits<int>::max();
constexpr PriceBand coinBands[] = {
    {10'000, "<10000"},           {30'000, "10000 - 30000"},         {50'000, "30000 - 50000"},
    {100'000, "50000 - 100000"},  {200'000, "100000 - 200000"},      {300'000, "200000 - 300000"},
    {500'000, "300000 - 500000"}, {1'000'000, "500000 - 1,000,000"}, {2'000'000, "1,000,000 - 2,000,000"},
    {anyPrice, ">2,000,000"},
};
constexpr PriceBand zontBands[] = {
    {10, "<10"},        {20, "10 - 20"},    {40, "20 - 40"},    {60, "40 - 60"},    {100, "60 - 100"},
    {150, "100 - 150"}, {200, "150 - 200"}, {250, "200 - 250"}, {300, "250 - 300"}, {400, "300 - 400"},
    {500, "400 - 500"}, {600, "500 - 600"}, {anyPrice, ">600"},
};

// Takes the first band whose upper limit is not below the price, so the bands must stand in rising
// order and the limit belongs to its band: 30,000 coins give "10000 - 30000", and 30,001 give
// "30000 - 50000".
std::string bandOf(int price, std::span<const PriceBand> bands) {
    return std::ranges::find_if(bands, [=](const PriceBand& band) { return price <= band.upTo; })->name;
}

// Reports the item's state from before the purchase, so it has to run before receive changes that
// state.
void reportPurchase(const Item& item, const Deal& deal, const Buyer& buyer) {
    const bool isForCoins = deal.currency == CurrencyKind::Coins;
    analytics().logEvent(
        isForCoins ? "ItemPurchaseCoins" : "ItemPurchaseZonts",
        {{"Item", item.number},
         {"ItemType", codeOf(item.category)},
         {"RankWhenItemPurchase", getPlayerLevel()},
         {"StateBeforeBuying", codeOf(item.state())},
         {"FromLayer", codeOf(buyer.screen)},
         {isForCoins ? "CostRangeCoins" : "CostRangeZonts",
          bandOf(deal.price, isForCoins ? std::span<const PriceBand>(coinBands) : zontBands)},
         {"IfLevelUp", buyer.comesFromRankUp ? "YESLEVELUP" : "NOLEVELUP"}});
}

// Refills are for those who own a design of their kind.
bool hasUseFor(const Item& pack) {
    const auto isOwnedDesign = [](const Booster& design) { return isOwned(stateOf(design.stateKey)); };
    return std::ranges::any_of(pack.number == auraPack ? auras() : blasts(), isOwnedDesign);
}

// Names what the item's state puts in the way, whatever the balance. Packs have no such state and
// only ask for an owned design. In PartsMissing, for example, Zonts buy the item at once, while
// coins are refused: for a power-up because of its parts, for other items because of the rank.
Obstacle findObstacle(const Item& item, CurrencyKind currency) {
    if (isPack(item)) return hasUseFor(item) ? Obstacle::None : Obstacle::NotForSale;

    const bool isPowerUp = item.category == ItemCategory::PowerUps;
    const bool isForCoins = currency == CurrencyKind::Coins;
    switch (item.state()) {
        case Locked:
        case PartCollected:
            return isPowerUp && !isForCoins ? Obstacle::PartsOrRank : Obstacle::Rank;
        case PartsMissing:
            if (!isForCoins) return Obstacle::None;
            return isPowerUp ? Obstacle::Parts : Obstacle::Rank;
        case BuyableForZonts:
            return isForCoins ? Obstacle::Rank : Obstacle::None;
        case BuyableForCoins:
            return Obstacle::None;
        case Owned:
        case Equipped:
            return Obstacle::NothingLeft;
    }
    // Reached only with a state that is none of those listed above.
    return Obstacle::NotForSale;
}

// Unlike designs, a power-up becomes owned and not equipped. Its number is kept as the newest one,
// and punches and gears are counted apart.
void receivePowerUp(const Item& item) {
    store().setValue(item.stateKey, codeOf(Owned));
    store().setValue(keys::newestPowerUp, item.number);
    store().addToValue(isPunch(PowerUpType(item.number)) ? keys::punchesBought : keys::gearsBought, 1);
    achievements::progress(keys::lifetime::powerUpsBought);
}

void receiveCostume(const Item& item, Deal& deal) {
    giveAndEquip(item, BaseMultiplier::ComesWithClothes);
    if (isGlove(CostumeId(item.number))) {
        completeMission(missionNumbers::newGlove, deal);
        // The list is empty when a purchase begins, so it has an entry here only if this glove has
        // just completed the mission. Gloves bought at other times are not counted.
        if (!deal.missions.empty()) store().addToValue(keys::glovesBought, 1);
    } else {
        completeMission(missionNumbers::newClothes, deal);
        achievements::progress(keys::lifetime::costumesTried);
    }
}

void receiveBooster(const Item& item) {
    giveAndEquip(item, BaseMultiplier::Stays);
    store().addToValue(isAura(DecorId(item.number)) ? keys::auraDesignsBought : keys::blastDesignsBought, 1);
}

// Adds to the stock before reading it, so the statistics show the count with this pack included.
// Packs are reported here with events of their own, which is why buyItem leaves them out of its
// general report.
void receivePack(const Item& item, Deal& deal) {
    const Key countKey = findRefillPack(item.number)->countKey;
    store().addToValue(countKey, 1);
    const int count = stored(countKey);
    if (item.number != auraPack) {
        analytics().logEvent("AddBlastPopupBought", {{"RankWhenBlastBought", getPlayerLevel()},
                                                     {"BlastCountWhenBlastBought", count}});
        return;
    }
    analytics().logEvent("AuraBoughtFromAddAuraPopup",
                         {{"RankWhenAuraBought", getPlayerLevel()}, {"AuraCountWhenAuraBought", count}});
    using missionNumbers::auraPacks;
    // Aura packs count towards the mission only while it is active; those bought earlier don't
    // help to reach the target.
    if (!missions().isMissionActive(auraPacks)) return;
    store().addToValue(keys::auraPacksBought, 1);
    if (stored(keys::auraPacksBought) >= findMission(auraPacks).target) completeMission(auraPacks, deal);
}

void receive(const Item& item, Deal& deal) {
    switch (item.category) {
        case ItemCategory::PowerUps:
            return receivePowerUp(item);
        case ItemCategory::Costumes:
            return receiveCostume(item, deal);
        case ItemCategory::Boosters:
            return receiveBooster(item);
        case ItemCategory::RefillPacks:
            return receivePack(item, deal);
        case ItemCategory::Bank:
        case ItemCategory::MapThemes:
        case ItemCategory::ComingSoon:
            break;
    }
}

}  // namespace

Deal quoteItem(const Item& item, CurrencyKind currency) {
    const bool isForCoins = currency == CurrencyKind::Coins;
    Deal deal = offerFor(currency, isForCoins ? item.coinPrice : item.zontPrice);
    // A price below 0 ends the quote here, before the item's state can replace the obstacle.
    if (deal.obstacle == Obstacle::NotForSale) return deal;
    // The item's own obstacle outweighs a lack of currency: a player who is short of coins for a
    // locked costume is told about the rank, not the coins. Currency remains only if nothing else
    // is in the way.
    if (const Obstacle obstacle = findObstacle(item, currency); obstacle != Obstacle::None)
        deal.obstacle = obstacle;
    // Filled in whatever the outcome, so read it together with the obstacle.
    deal.rank = isForCoins ? item.coinRank : item.zontRank;
    return deal;
}

// Quotes anew instead of relying on an earlier quote, as the balance or the state may have changed
// since. On refusal the deal is returned with its obstacle and nothing is paid or stored.
Deal buyItem(const Item& item, CurrencyKind currency, const Buyer& buyer) {
    Deal deal = quoteItem(item, currency);
    if (!deal.isPossible()) return deal;
    if (!isPack(item)) reportPurchase(item, deal, buyer);
    pay(deal);
    receive(item, deal);
    store().SaveData();
    return deal;
}
