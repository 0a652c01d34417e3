// The rules of buying, upgrading, repairing and wearing, over every item of the catalogue.
#include <map>

#include "App/Designs.h"
#include "App/Packs.h"
#include "Economy/Parts.h"
#include "Economy/Purchases.h"
#include "Economy/Repairs.h"
#include "Economy/Upgrades.h"
#include "Economy/Wardrobe.h"
#include "Missions/MissionManager.h"
#include "ProgressTest.h"

namespace {

using enum ItemState;
using enum CurrencyKind;
using Values = std::map<std::string, int>;

// Checks the shop's rules against a real store of progress. The tests put values into the store by
// key, call the functions for buying, upgrading, repairing, wearing or awarding, and read back the
// stored values, the returned obstacle and the completed missions. Where many cases share a test,
// a copy of the fresh store is often put back before the next one, so that money, states and
// counters don't leak between them. The fixture gives the tests the catalogue and shorthands for
// filling and checking the store, and Repairs builds on it with power-ups that are broken.
class Economy : public ProgressTest {
protected:
    // Asks for the numbers 0 to 20 in four categories and keeps those that exist, so gaps in the
    // numbering do no harm. An item with a higher number would go untested until the limit is
    // raised. The items come in rising order within a category, which the test of wearing relies
    // on.
    static std::vector<Item> allItems() {
        std::vector<Item> items;
        for (const auto category : {ItemCategory::PowerUps, ItemCategory::RefillPacks, ItemCategory::Costumes,
                                    ItemCategory::Boosters})
            for (int number = 0; number <= 20; ++number)
                if (const auto item = UICommon::sharedUICommon().getDetail(number, category))
                    items.push_back(*item);
        return items;
    }
    // The result is dereferenced unchecked, so the number has to exist in that category.
    static Item item(int number, ItemCategory category) {
        return *UICommon::sharedUICommon().getDetail(number, category);
    }

    void put(const Values& values) {
        for (const auto& [key, value] : values) store_.setValue(key, value);
    }
    void expectStored(const Values& values) {
        for (const auto& [key, value] : values) EXPECT_EQ(store_.getInt(key), value) << key;
    }
    // The three missions of a set become the current ones.
    void enterMissionsWith(int mission) {
        // Missions come in sets of three, and the division rounds down: mission 35 gives (35 + 2)
        // / 3 = 12, whose slots are filled with 3 * 11 + 1 to 3, the missions 34, 35 and 36.
        const int set = (mission + 2) / 3;
        store_.setValue("Current_Mission_Set", set);
        for (int slot = 1; slot <= 3; ++slot) {
            store_.setValue("MissionSlot_" + std::to_string(slot), 3 * (set - 1) + slot);
            store_.setValue("Completed_Mission" + std::to_string(slot), 1);
        }
    }

    MissionManager& missions_ = MissionManager::sharedMissionManager();
};

// States the rules a second time, apart from the code under test. The order of the checks is part
// of them: a missing price comes before ownership, and ownership before whatever the state still
// lacks. A power-up with PartsMissing, for instance, gives Parts for coins but None for Zonts,
// while a costume in that state gives Rank for coins.
Obstacle expectedObstacle(const Item& item, ItemState state, CurrencyKind currency) {
    const bool isForCoins = currency == Coins;
    // A price below 0 means that the item isn't sold for this currency, while it may still be sold
    // for the other.
    if ((isForCoins ? item.coinPrice : item.zontPrice) < 0) return Obstacle::NotForSale;
    // Refill packs can be bought again and again, so their state is not looked at.
    if (item.category == ItemCategory::RefillPacks) return Obstacle::None;
    if (isOwned(state)) return Obstacle::NothingLeft;
    if (state == BuyableForCoins) return Obstacle::None;
    if (isForCoins)
        return item.category == ItemCategory::PowerUps && state == PartsMissing ? Obstacle::Parts
                                                                                : Obstacle::Rank;
    // Compares by the order of the enum's values, so a new state has to be placed in ItemState
    // with this line in mind.
    if (state >= PartsMissing) return Obstacle::None;
    return item.category == ItemCategory::PowerUps ? Obstacle::PartsOrRank : Obstacle::Rank;
}

TEST_F(Economy, SellsEveryItemAtItsPriceOrTellsWhatIsMissing) {
    // With an aura and a blast in use there is something to refill. On a fresh store the blast
    // pack is not for sale, as the end of the next test shows.
    store_.setValue("Default_Aura_State", codeOf(Equipped));
    store_.setValue("Default_Blast_State", codeOf(Equipped));
    const StatisticsManager fresh = store_;
    for (const Item& item : allItems())
        for (int state = codeOf(Locked); state <= codeOf(Equipped); ++state)
            for (const CurrencyKind currency : {Coins, Zonts}) {
                SCOPED_TRACE(testing::Message() << item.name << " in state " << state << " for "
                                                << (currency == Coins ? "coins" : "Zonts"));
                const std::string balance = currency == Coins ? "Coin_Count" : "Zont_Count";
                const int price = currency == Coins ? item.coinPrice : item.zontPrice;
                const auto buy = [&] { return buyItem(item, currency, {ScreenId::Map}); };
                // Each combination starts from the same store, else a purchase would change the
                // balance, counters and worn items that the next one finds.
                store_ = fresh;
                store_.setValue(item.stateKey, state);
                const Obstacle expected = expectedObstacle(item, ItemState{state}, currency);

                // One short of the price. Currency is expected only where nothing else stands in
                // the way, so the other obstacles must be reported ahead of the missing money.
                store_.setValue(balance, price - 1);
                const auto poor = store_.getGameDataDictionary();
                EXPECT_EQ(buy().obstacle, expected == Obstacle::None ? Obstacle::Currency : expected);
                // The whole store is compared, so a refused purchase may not touch even a counter.
                EXPECT_EQ(store_.getGameDataDictionary(), poor);

                store_.setValue(balance, price);
                const auto rich = store_.getGameDataDictionary();
                // Asking for a quote must leave the store alone, also when the purchase would be
                // possible.
                EXPECT_EQ(quoteItem(item, currency).obstacle, expected);
                EXPECT_EQ(store_.getGameDataDictionary(), rich);
                // Ends the test at once when it fails, as the lines below take this outcome for
                // granted.
                ASSERT_EQ(buy().obstacle, expected);
                if (expected != Obstacle::None) {
                    EXPECT_EQ(store_.getGameDataDictionary(), rich);
                    continue;
                }
                EXPECT_EQ(store_.getInt(balance), 0);
                // In this one state the saved data is compared as well, to see that a purchase is
                // written out and not merely kept in memory.
                if (state == codeOf(BuyableForCoins)) {
                    EXPECT_EQ(saved(), store_.getGameDataDictionary());
                }
                // An item without a state key has no state to check and can be bought again, so
                // the second tap doesn't apply to it.
                if (item.stateKey.empty()) continue;
                // A power-up is merely owned after the purchase, while a costume or booster is put
                // on at once.
                EXPECT_EQ(item.state(), item.category == ItemCategory::PowerUps ? Owned : Equipped);
                // The price is at hand again, so the refusal can come only from the ownership, and
                // the balance shows that nothing was taken.
                store_.setValue(balance, price);
                EXPECT_EQ(buy().obstacle, Obstacle::NothingLeft) << "a second tap";
                EXPECT_EQ(store_.getInt(balance), price);
            }
}

TEST_F(Economy, CountsAndReportsWhatIsBought) {
    // A row gives the item, the mission to make current, what is stored before, what must be
    // stored after and which missions the purchase completes. Keys that a row doesn't name are not
    // checked. Pairs of rows show a threshold: for mission 14 the second aura pack completes
    // nothing, and the third does. Costume 4 turns the default glove from 17, worn, to 16, owned,
    // and leaves the default clothes worn.
    const struct {
        int number;
        ItemCategory category;
        int mission;  // that is active; 0 none that matters
        Values before, after;
        std::vector<int> completed;
    } cases[] = {
        {4,
         ItemCategory::PowerUps,
         0,
         {{"Achievement_Bought_PowerUp_Count", 9}},
         {{"Powerup_Priority", 4}, {"PowerUp_Punch_Count", 2}, {"Achievement_19_State", 2}},
         {}},
        {13, ItemCategory::PowerUps, 0, {}, {{"Powerup_Priority", 13}, {"PowerUp_HeadGear_Count", 2}}, {}},
        {4,
         ItemCategory::Costumes,
         28,
         {},
         {{"Costume_Punch", 4},
          {"Default_Glove_State", 16},
          {"Default_Cloth_State", 17},
          {"Current_Multiplier", 1},
          {"Total_Bought_Costume_Glove_Count", 1}},
         {28}},
        {12,
         ItemCategory::Costumes,
         35,
         {{"Achievement_Costume_Try_Count", 2}},
         {{"Costume_Cloth", 12},
          {"Default_Cloth_State", 16},
          {"Default_Glove_State", 17},
          {"Current_Multiplier", 9},
          {"Achievement_30_State", 2}},
         {35}},
        {4,
         ItemCategory::Boosters,
         0,
         {{"Default_Aura_State", 17}, {"Default_Blast_State", 17}},
         {{"Aura_Equipped", 4},
          {"Default_Aura_State", 16},
          {"Default_Blast_State", 17},
          {"Total_AuraDesign_Bought_Count", 1},
          {"Total_BlasterType_Bought_Count", 0}},
         {}},
        {7,
         ItemCategory::Boosters,
         0,
         {{"Default_Aura_State", 17}, {"Default_Blast_State", 17}},
         {{"Blast_Equipped", 7}, {"Default_Blast_State", 16}, {"Total_BlasterType_Bought_Count", 1}},
         {}},
        {1,
         ItemCategory::RefillPacks,
         14,
         {{"First_Aura_State", 16}, {"Total_AuraBought", 1}},
         {{"Aura_Count", 6}, {"Blast_Count", 5}, {"Total_AuraBought", 2}},
         {}},
        {1, ItemCategory::RefillPacks, 14, {{"First_Aura_State", 16}, {"Total_AuraBought", 2}}, {}, {14}},
        {2, ItemCategory::RefillPacks, 14, {{"First_Blast_State", 16}}, {{"Blast_Count", 6}}, {}},
    };
    const StatisticsManager fresh = store_;
    for (const auto& test : cases) {
        const Item item = Economy::item(test.number, test.category);
        SCOPED_TRACE(item.name);
        store_ = fresh;
        put(test.before);
        // Set after the row's own values, so that neither money nor state can be what stops the
        // purchase.
        store_.setValue("Coin_Count", 1'000'000);
        store_.setValue(item.stateKey, codeOf(BuyableForCoins));
        // With 0 the slots would be filled with -2, -1 and 0, so such a row skips this.
        if (test.mission) enterMissionsWith(test.mission);
        const Deal deal = buyItem(item, Coins, {ScreenId::Map});
        EXPECT_TRUE(deal.isPossible());
        EXPECT_EQ(deal.missions, test.completed);
        expectStored(test.after);
    }

    store_ = fresh;
    EXPECT_EQ(quoteItem(item(blastPack, ItemCategory::RefillPacks), Coins).obstacle, Obstacle::NotForSale)
        << "no blast to refill";

    // Drops the events of the purchases above, so that front() is the first one of the purchase
    // below.
    events_.clear();
    store_.setValue("Suit_Cloth_State", codeOf(BuyableForZonts));
    buyItem(item(11, ItemCategory::Costumes), Zonts, {ScreenId::Map, true});
    const Event sold = {"ItemPurchaseZonts",
                        {{"Item", 11},
                         {"ItemType", 3},
                         {"RankWhenItemPurchase", 1},
                         {"StateBeforeBuying", 14},
                         {"FromLayer", 11},
                         {"CostRangeZonts", "<10"},
                         {"IfLevelUp", "YESLEVELUP"}}};
    // The event has to report the state from before the purchase, 14, although the costume is worn
    // by the time that buyItem() returns.
    EXPECT_EQ(events_.front(), sold);
}

TEST_F(Economy, UpgradesEveryPowerUpToSevenStars) {
    const StatisticsManager fresh = store_;
    for (const PowerUp& powerUp : powerUps()) {
        SCOPED_TRACE(powerUp.name);
        store_ = fresh;
        // Gives the slots 88, 89 and 90. Mission 88 has to complete with the purchase that brings
        // FullUpgradeCount from 3 to 4.
        enterMissionsWith(88);
        store_.setValue("FullUpgradeCount", 3);
        store_.setValue("Coin_Count", 10'000'000);
        store_.setValue(powerUp.stateKey, codeOf(Locked));
        // A locked power-up offers neither upgrade, however many coins there are.
        EXPECT_EQ(buyTimeUpgrade(powerUp).obstacle, Obstacle::NotForSale);
        EXPECT_EQ(buyMagnet(powerUp).obstacle, Obstacle::NotForSale);
        store_.setValue(powerUp.stateKey, codeOf(Owned));

        int price = powerUp.firstUpgradeCost;
        // Overwritten by the later purchases, so in the end it holds the missions of the last one,
        // which is the one that makes the power-up complete.
        std::vector<int> completed;
        // Five upgrades bring the running time to 120, 140, 160, 180 and 200, and the price
        // doubles along the way. With a first cost of 100 they cost 100, 200, 400, 800 and 1600.
        for (int time = 120; time <= 200; time += 20, price *= 2) {
            const int coins = store_.getInt("Coin_Count");
            completed = buyTimeUpgrade(powerUp).missions;
            EXPECT_EQ(store_.getInt("Coin_Count"), coins - price);
            EXPECT_EQ(runningTime(powerUp), time);
        }
        EXPECT_EQ(buyTimeUpgrade(powerUp).obstacle, Obstacle::NothingLeft);
        // Special power-ups are complete after the time upgrades. The others need the magnet too,
        // so their mission may not complete before it is bought.
        if (!isSpecial(powerUp.type)) {
            EXPECT_TRUE(completed.empty()) << "the magnet is missing";
            EXPECT_EQ(switchMagnet(powerUp), MagnetState::NotBought);
            const int coins = store_.getInt("Coin_Count");
            completed = buyMagnet(powerUp).missions;
            EXPECT_EQ(store_.getInt("Coin_Count"), coins - powerUp.firstUpgradeCost);
            EXPECT_EQ(buyMagnet(powerUp).obstacle, Obstacle::NothingLeft);
            // A magnet is on as soon as it is bought, so the first switch turns it off. The
            // balance below shows that switching is free.
            EXPECT_EQ(switchMagnet(powerUp), MagnetState::Off);
            EXPECT_EQ(switchMagnet(powerUp), MagnetState::On);
            EXPECT_EQ(store_.getInt("Coin_Count"), coins - powerUp.firstUpgradeCost);
        }
        EXPECT_EQ(store_.getInt(powerUp.starKey), 7);
        EXPECT_EQ(store_.getInt("FullUpgradeCount"), 4);
        EXPECT_EQ(completed, std::vector{88});
        EXPECT_EQ(saved()[std::string(powerUp.starKey)], 7);
    }
}

class Repairs : public Economy {
protected:
    // Repairs take no time as yet, so a broken one is found only under a clock that was set back.
    void breakDown(PowerUpType type, int minutes) {
        using namespace std::chrono_literals;
        const PowerUp& powerUp = *findPowerUp(type);
        // It has to be owned to be used up, whatever state the fresh store gives it.
        store_.setValue(powerUp.stateKey, codeOf(Owned));
        // The power-up breaks at 12:00 plus the minutes and the clock then goes back to 12:00,
        // which leaves just these minutes of repair. As the clock always returns to 12:00, several
        // breakdowns in a row share the same present.
        setClock(2024y / 2 / 29, 12h + std::chrono::minutes(minutes));
        changePowerupCount(type, -2, false);
        setClock(2024y / 2 / 29, 12h);
    }
};

TEST_F(Repairs, CostByTheTimeLeftAndNothingForWhatIsWhole) {
    using enum PowerUpType;
    const PowerUp& freeze = *findPowerUp(FreezePunch);
    enterMissionsWith(31);
    breakDown(FreezePunch, 35);
    store_.setValue("Zont_Count", 14);
    // The repair with 35 minutes left costs 15, so 14 Zonts are refused and 15 are used up to the
    // last one.
    EXPECT_EQ(repairPowerUp(freeze, ScreenId::Loadout).obstacle, Obstacle::Currency);
    store_.setValue("Zont_Count", 15);
    EXPECT_EQ(repairPowerUp(freeze, ScreenId::Loadout).missions, std::vector{31});
    expectStored({{"Zont_Count", 0}, {"Freeze_Count", 2}});
    // The parameters hold values of more than one kind, so the number is wrapped in their type
    // before the two are compared.
    EXPECT_EQ(events_.back().parameters.at("TimeNeededToRepair"), Analytics::Parameters::mapped_type(35));

    store_.setValue("Zont_Count", 50);
    EXPECT_EQ(repairPowerUp(freeze, ScreenId::Loadout).obstacle, Obstacle::NothingLeft);
    // With nothing broken, both ways of repairing say so and leave the 50 Zonts alone.
    EXPECT_EQ(repairAllPowerUps().obstacle, Obstacle::NothingLeft);
    EXPECT_EQ(store_.getInt("Zont_Count"), 50);

    // The price for the lot is not made of whole prices for each: three repairs with one minute
    // left cost 2 together.
    const struct {
        std::vector<int> minutes;
        int price;
    } cases[] = {{{35}, 15}, {{35, 12}, 16}, {{1, 1, 1}, 2}};
    constexpr PowerUpType types[] = {BeePunch, DnaGear, AlienGear};
    for (const auto& test : cases) {
        // The n-th time goes to the n-th type, so a row may hold three times at most. The check at
        // the end of the round makes sure that the next one begins with nothing broken.
        for (size_t i = 0; i < test.minutes.size(); ++i) breakDown(types[i], test.minutes[i]);
        store_.setValue("Zont_Count", 50);
        EXPECT_EQ(quoteRepairOfAll().price, test.price);
        EXPECT_TRUE(repairAllPowerUps().isPossible());
        EXPECT_EQ(store_.getInt("Zont_Count"), 50 - test.price);
        EXPECT_TRUE(ifAllPowerupsRepaired());
    }
}

TEST_F(Economy, WearsOneOfAKindAndOnlyWhatIsOwned) {
    for (const Item& item : allItems()) {
        if (item.category != ItemCategory::Costumes && item.category != ItemCategory::Boosters) continue;
        SCOPED_TRACE(item.name);
        const ItemState before = item.state();
        // What is worn from the start skips the refusal and has its state checked below. The
        // others are first tried unowned, which must change nothing, and then owned.
        if (before != Equipped) {
            EXPECT_FALSE(equipItem(item, BaseMultiplier::Stays));
            EXPECT_EQ(item.state(), before);
            store_.setValue(item.stateKey, codeOf(Owned));
            EXPECT_TRUE(equipItem(item, BaseMultiplier::Stays));
        }
        // With BaseMultiplier::Stays the multiplier keeps its first value through all the changes
        // of clothes.
        EXPECT_EQ(store_.getInt("Current_Multiplier"), 1);
        EXPECT_EQ(item.state(), Equipped);
    }
    // Items are put on in rising order and push out the one worn before, so the last of each of
    // the four kinds remains.
    expectStored({{"Costume_Punch", 9}, {"Costume_Cloth", 17}, {"Aura_Equipped", 4}, {"Blast_Equipped", 8}});
    int worn = 0;
    // Counts over the whole catalogue, so a costume or booster that was not taken off would show
    // as a fifth.
    for (const Item& item : allItems()) worn += item.state() == Equipped;
    EXPECT_EQ(worn, 4);

    // With ComesWithClothes the multiplier does change, and these two costumes in this order leave
    // it at 5.
    equipItem(item(14, ItemCategory::Costumes), BaseMultiplier::ComesWithClothes);
    equipItem(item(5, ItemCategory::Costumes), BaseMultiplier::ComesWithClothes);
    EXPECT_EQ(store_.getInt("Current_Multiplier"), 5);
}

TEST_F(Economy, ShowsOneThemeOfThoseReached) {
    // std::tie gives references, so the three names stand for the entries of the theme table and
    // not for copies.
    const auto [castles, gardens, seas] = std::tie(mapThemes()[0], mapThemes()[1], mapThemes()[2]);
    // The gardens and seas have the same state, 16, but at level 29 only the gardens can be
    // chosen, so the state alone is not enough.
    put({{"Player_Level", 29}, {"GardenThemeState", 16}, {"SeaThemeState", 16}});
    EXPECT_FALSE(chooseTheme(seas));
    EXPECT_FALSE(chooseTheme(castles)) << "in use";
    EXPECT_TRUE(chooseTheme(gardens));
    expectStored({{"CastleThemeState", 16}, {"GardenThemeState", 17}, {"SeaThemeState", 16}});
    // Level 30 opens the seas. The gardens lose their state of being in use, and choosing the seas
    // must leave their 11 as it is rather than turn it into 16.
    put({{"Player_Level", 30}, {"GardenThemeState", 11}});
    EXPECT_TRUE(chooseTheme(seas));
    EXPECT_FALSE(chooseTheme(gardens));
    expectStored({{"CastleThemeState", 16}, {"GardenThemeState", 11}, {"SeaThemeState", 17}});
}

TEST_F(Economy, PartsUnlockTheirPowerUp) {
    const PowerUp& gear = *findPowerUp(PowerUpType::ArcadeGear);
    enterMissionsWith(8);
    // The rows run in order over one store, so the copies and the parts held add up. A second copy
    // of a part raises "copies" but not "held": part 3 twice gives 2 and 1. The fifth different
    // part makes the power-up buyable for coins if it was PartsMissing, a Locked one with all five
    // becomes buyable for Zonts, and one that is owned stays so.
    const struct {
        int part, copies, held;
        ItemState before, after;
        std::vector<int> completed;
    } steps[] = {
        {3, 1, 1, Locked, PartCollected, {}},         {3, 2, 1, PartCollected, PartCollected, {}},
        {1, 1, 2, PartCollected, PartCollected, {8}}, {2, 1, 3, PartsMissing, PartsMissing, {}},
        {5, 1, 4, PartsMissing, PartsMissing, {}},    {4, 1, 5, PartsMissing, BuyableForCoins, {}},
        {4, 2, 5, Locked, BuyableForZonts, {}},       {4, 3, 5, Owned, Owned, {}},
    };
    for (const auto& step : steps) {
        SCOPED_TRACE(testing::Message() << "part " << step.part << ", copy " << step.copies);
        // The state is set anew for the row, while the parts collected so far remain.
        store_.setValue(gear.stateKey, codeOf(step.before));
        const PartAward award = awardPart(gear, step.part);
        EXPECT_EQ(award.copies, step.copies);
        EXPECT_EQ(award.partsHeld, step.held);
        EXPECT_EQ(store_.getInt(gear.stateKey), codeOf(step.after));
        // Tells of any change of state, so it is already true when the first part turns Locked
        // into PartCollected.
        EXPECT_EQ(award.hasUnlocked, step.before != step.after);
        EXPECT_EQ(award.missions, step.completed);
    }
    EXPECT_EQ(store_.getInt("NO_OF_PARTS_MISSION_ARCADE_GEAR"), 2) << "counted for its mission only";
}

}  // namespace
