#include <gtest/gtest.h>

#include <map>
#include <set>

#include "App/Designs.h"
#include "App/PowerUps.h"
#include "App/StatisticsManager.h"
#include "App/Theaters.h"
#include "App/UICommon.h"

namespace {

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
        std::map<std::string, std::string> values;
    };
    const Case cases[] = {
        {2,
         ItemCategory::PowerUps,
         {{"xp", "2"},
          {"levelCoin", "5"},
          {"amountCoin", "3000"},
          {"amountZont", "2"},
          {"TimeUpgrade5", "16000"},
          {"MagnetCost", "1000"},
          {"countString", "Fire_Count"},
          {"secondString", "fireTimeOutSeconds"}}},
        {6,
         ItemCategory::PowerUps,
         {{"yearString", "poisonTimeOutYear"},
          {"monthString", "posionTimeOutMonth"},
          {"hourString", "poisonTimeOutHour"},
          {"minuteString", "posionTimeOutMinute"}}},
        {12, ItemCategory::PowerUps, {{"countString", "Angry_Count"}, {"yearString", "alienTimeOutYear"}}},
        {13, ItemCategory::PowerUps, {{"countString", "Alien_Count"}, {"yearString", "angryTimeOutYear"}}},
        {17,
         ItemCategory::PowerUps,
         {{"stateString", "Coin_Magnet_state"},
          {"countString", ""},
          {"upgradeMagnetString", ""},
          {"partStateString", ""},
          {"yearString", ""},
          {"monthString", ""},
          {"MagnetCost", "-1"},
          {"TimeUpgrade1", "5000"},
          {"levelCoin", "-1"}}},
        {1, ItemCategory::RefillPacks, {{"levelCoin", "2"}, {"levelZont", "2"}, {"amountCoin", "300"}}},
        {11,
         ItemCategory::Costumes,
         {{"name", "AGENT BIM"}, {"xp", "2"}, {"amountZont", "10"}, {"costumeType", "Jacket"}}},
        {9,
         ItemCategory::Costumes,
         {{"levelCoin", "-1"},
          {"levelZont", "-1"},
          {"amountCoin", "-1"},
          {"amountZont", "-1"},
          {"costumeType", "Glove"}}},
        {3, ItemCategory::Boosters, {{"amountZont", "4"}, {"xp", "10"}, {"decoreType", "Aura"}}},
        {8, ItemCategory::Boosters, {{"levelZont", "12"}, {"xp", "100"}, {"decoreType", "Blaster"}}},
        {2, ItemCategory::Bank, {{"value", "275000 COINS"}, {"buyingCost", "4"}}},
        {6, ItemCategory::Bank, {{"value", "30 ZONTS"}, {"name", "Pile Of Zonts"}}},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(testing::Message() << "item " << test.item << " of category " << codeOf(test.category));
        const PropertyValue detail = catalogue_.getDetail(test.item, test.category);
        for (const auto& [key, value] : test.values) {
            EXPECT_TRUE(detail.dictionary().contains(key)) << key;
            EXPECT_EQ(detail[key].text(), value) << key;
        }
    }
    const PropertyValue pack = catalogue_.getDetail(1, ItemCategory::RefillPacks);
    for (const char* key : {"state", "amountZont", "xp"})
        EXPECT_FALSE(pack.dictionary().contains(key)) << key;
}

TEST_F(Catalogue, AnswersAreSnapshotsOfTheStore) {
    store_.setValue("Punch_Ice_Star", 3);
    store_.setValue("Punch_Spider_Part2_State", 4);
    const PropertyValue before = catalogue_.getDetail(11, ItemCategory::Costumes);
    store_.setValue("Suit_Cloth_State", codeOf(ItemState::Equipped));

    EXPECT_EQ(before["state"].toInt(-1), 0);
    EXPECT_EQ(catalogue_.getDetail(11, ItemCategory::Costumes)["state"].toInt(), 17);
    EXPECT_EQ(catalogue_.getDetail(4, ItemCategory::PowerUps)["PowerUpLevel"].toInt(), 3);

    const PropertyValue part = catalogue_.getPartDetail(5, 2);
    EXPECT_EQ(part["PartName"].text(), "SPIDER SHADOW");
    EXPECT_EQ(part["partIconName"].text(), "Punch_Spider_Part_2.png");
    EXPECT_EQ(part["part_state"].toInt(), 4);
}

TEST_F(Catalogue, HasNoAnswerForWhatIsNoItem) {
    const std::pair<int, ItemCategory> strangers[] = {
        {14, ItemCategory::PowerUps}, {-1, ItemCategory::PowerUps}, {1, ItemCategory::Costumes},
        {9, ItemCategory::Boosters},  {0, ItemCategory::Bank},      {7, ItemCategory::MapThemes},
        {2000, ItemCategory(-1)},
    };
    for (const auto& [item, category] : strangers)
        EXPECT_TRUE(catalogue_.getDetail(item, category).dictionary().empty()) << item;
    for (const auto& [item, part] : {std::pair(2, 0), {2, 6}, {15, 1}})
        EXPECT_TRUE(catalogue_.getPartDetail(item, part).dictionary().empty()) << item << ", part " << part;
}

// The map shows one unlocked item a rank, and leaves the ranks of its themes free.
TEST(CatalogueTables, EveryRankUnlocksOneItem) {
    std::multiset<int> ranks;
    for (const PowerUp& row : buildablePowerUps()) ranks.insert(row.rank);
    for (const Costume& row : costumes()) ranks.insert(row.coinRank);
    for (const Booster& row : boosters()) ranks.insert(row.coinRank);
    for (int rank = 1; rank <= 35; ++rank) {
        const bool isFree = rank == 1 || rank == 15 || rank == 30 || rank >= 34;
        EXPECT_EQ(ranks.count(rank), isFree ? 0u : 1u) << "rank " << rank;
    }
}

TEST(CatalogueTables, NoTwoRowsShareAStoreKey) {
    std::multiset<std::string> keys;
    for (const Costume& row : costumes()) keys.emplace(row.stateKey);
    for (const Booster& row : boosters()) keys.emplace(row.stateKey);
    for (const PowerUp& row : powerUps())
        for (auto key : {row.stateKey, row.starKey, row.durationKey}) keys.emplace(key);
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
    EXPECT_EQ(backdropName(theaterFor(TheaterId(-1)), themes[2]), "Indian_Theatre_Back2");
}

}  // namespace
