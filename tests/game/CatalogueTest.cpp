/*
 * Checks the game's item tables from two sides. Through the shared catalogue it looks up single
 * items and parts, with their prices, ranks and progress, and sees that unknown numbers get no
 * answer. Then it goes through the tables themselves for rules that span all rows: one unlock to a
 * rank and no store key used twice. The progress lies in the shared statistics store, which the
 * fixture resets after each of its tests.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "App/Designs.h"
#include "App/MissionSets.h"
#include "App/PowerUps.h"
#include "App/RankUnlocks.h"
#include "App/StatisticsManager.h"
#include "App/Theaters.h"
#include "App/UICommon.h"

namespace {

// GoogleTest makes a new fixture for each test, so both references are fetched afresh after the
// reset of the one before.
class Catalogue : public testing::Test {
protected:
    void TearDown() override { sharedInstances::reset(); }

    UICommon& catalogue_ = UICommon::sharedUICommon();
    StatisticsManager& store_ = StatisticsManager::sharedStatisticsManager();
};

TEST_F(Catalogue, DescribesItemsOfEveryCategory) {
    struct Case {
        int item;
        ItemCategory category;
        std::string_view name;
        // A -1 means that the item has no such rank or price.
        int coinRank, zontRank, coinPrice, zontPrice, multiplier;
    };
    const Case cases[] = {
        {2, ItemCategory::PowerUps, "FIRE PUNCH", 5, 5, 3000, 2, 2},
        {17, ItemCategory::PowerUps, "COIN MAGNET", -1, -1, -1, -1, 1},
        {1, ItemCategory::RefillPacks, "ADD AURA", 2, -1, 300, -1, 0},
        {11, ItemCategory::Costumes, "AGENT BIM", 9, 7, 15000, 10, 2},
        {9, ItemCategory::Costumes, "DRAGON FIRE", -1, -1, -1, -1, 1},
        {3, ItemCategory::Boosters, "DISCO AURA", 8, 6, 5000, 4, 10},
        {8, ItemCategory::Boosters, "BERRY BLAST", 14, 12, 20000, 13, 100},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        const auto item = catalogue_.getDetail(test.item, test.category);
        // Leaves the whole test, not just this case, because the lines below reach into the item.
        ASSERT_TRUE(item);
        EXPECT_EQ(item->category, test.category);
        EXPECT_EQ(item->number, test.item);
        EXPECT_EQ(item->name, test.name);
        // Compared as one row in the same order as the expected one, so a failure prints all five
        // numbers.
        const int numbers[] = {item->coinRank, item->zontRank, item->coinPrice, item->zontPrice,
                               item->multiplier};
        const int expected[] = {test.coinRank, test.zontRank, test.coinPrice, test.zontPrice,
                                test.multiplier};
        EXPECT_TRUE(std::ranges::equal(numbers, expected)) << testing::PrintToString(numbers);
    }
}

TEST_F(Catalogue, TellsProgressAsItIsNow) {
    // Fetched before the store changes: state() has to read the store when it is called, not keep
    // what it found at the lookup.
    const auto clothes = catalogue_.getDetail(11, ItemCategory::Costumes);
    store_.setValue("Suit_Cloth_State", codeOf(ItemState::Equipped));
    EXPECT_EQ(clothes->state(), ItemState::Equipped);

    store_.setValue("Punch_Spider_Part2_State", 4);
    // Item 5 and part 2 lead to the key written above, Punch_Spider_Part2_State.
    const auto part = catalogue_.getPartDetail(5, 2);
    EXPECT_EQ(part->name, "SPIDER SHADOW");
    EXPECT_EQ(part->icon, "Punch_Spider_Part_2.png");
    EXPECT_EQ(part->count(), 4);
}

TEST_F(Catalogue, HasNoAnswerForWhatIsNoItem) {
    // Numbers just outside a table, gaps within one, categories that have no details here and a
    // category that does not exist.
    const std::pair<int, ItemCategory> strangers[] = {
        {14, ItemCategory::PowerUps}, {-1, ItemCategory::PowerUps}, {1, ItemCategory::Costumes},
        {9, ItemCategory::Boosters},  {0, ItemCategory::Bank},      {7, ItemCategory::MapThemes},
        {2000, ItemCategory(-1)},
    };
    for (const auto& [item, category] : strangers) EXPECT_FALSE(catalogue_.getDetail(item, category)) << item;
    for (const auto& [item, part] : {std::pair(2, 0), {2, 6}, {15, 1}})
        EXPECT_FALSE(catalogue_.getPartDetail(item, part)) << item << ", part " << part;
}

TEST(CatalogueTables, NoRankUnlocksTwoItemsAndOnlyTheLastRanksNone) {
    // A multiset keeps doubles, so two items on one rank give a count of 2 and fail below.
    std::multiset<int> ranks{1, 15, 30};  // the map themes'
    for (const PowerUp& row : buildablePowerUps()) ranks.insert(row.rank);
    for (const Costume& row : costumes()) ranks.insert(row.coinRank);
    for (const Booster& row : boosters()) ranks.insert(row.coinRank);
    for (int rank = 0; rank <= lastRank; ++rank) {
        // Ranks 1 to 33 need exactly one item, later ones may have one or none, and rank 0 has
        // none. A coin rank of -1 is never asked for, since the loop starts at 0.
        const size_t most = rank > 0 ? 1 : 0;
        const size_t least = rank <= 33 ? most : 0;
        EXPECT_GE(ranks.count(rank), least) << "rank " << rank;
        EXPECT_LE(ranks.count(rank), most) << "rank " << rank;
        EXPECT_EQ(unlockOfRank(rank).has_value(), ranks.contains(rank)) << "rank " << rank;
    }
    const std::pair<int, std::string> stickers[] = {{2, "Decor_Sticker_1.png"},
                                                    {9, "Costume_Icon_11.png"},
                                                    {15, "Map/GardenThemeNode_2.png"},
                                                    {27, "PowerUp_Sticker_13.png"}};
    // Taking the value without a check relies on each of these ranks having an unlock.
    for (const auto& [rank, sticker] : stickers) EXPECT_EQ(unlockOfRank(rank)->sticker, sticker);
}

TEST(CatalogueTables, NoTwoRowsShareAStoreKey) {
    // Keys of all tables go into one multiset, because they share one store: a key used twice
    // would let two items overwrite each other's progress.
    std::multiset<std::string> keys;
    for (const Costume& row : costumes()) keys.emplace(row.stateKey);
    for (const Booster& row : boosters()) keys.emplace(row.stateKey);
    for (const PowerUp& row : powerUps())
        for (auto key : {row.stateKey, row.starKey, row.durationKey}) keys.emplace(key);
    // Only the buildable ones have keys for magnets, stock, repairs and parts; their common keys
    // are already in from the loop above.
    for (const PowerUp& row : buildablePowerUps()) {
        for (auto key : {row.magnetKey, row.stockKey}) keys.emplace(key);
        for (const std::string& key : row.repairKeys()) keys.insert(key);
        for (int part = 1; part <= PowerUp::partCount; ++part) keys.insert(row.partKey(part));
    }
    for (const std::string& key : keys) EXPECT_EQ(keys.count(key), 1u) << '"' << key << '"';
}

TEST(Theaters, NameTheirBackdropsByTheme) {
    const auto themes = mapThemes();
    EXPECT_EQ(backdropName(theaterFor(TheaterId::Oriental), themes[0]), "Orien_Theatre_Back1");
    EXPECT_EQ(backdropName(theaterFor(TheaterId::European), themes[1]), "Euro_Theatre_Back");
    // An unknown theatre falls back to the Indian one.
    EXPECT_EQ(backdropName(theaterFor(TheaterId(-1)), themes[2]), "Indian_Theatre_Back2");
}

}  // namespace
