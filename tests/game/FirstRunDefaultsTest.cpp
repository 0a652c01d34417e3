/*
 * Checks what writeFirstRunDefaults() puts into an empty store and what it changes in one that is
 * in use. Most tests run it once, write some progress over the result, run it again and compare.
 * Between them they ask for three behaviours: a new player gets a full set of values, a player
 * without a finished start gets most of them again, and a save with progress only has its gaps
 * filled. Some of the filled values depend on what else the save holds, so the keys can't be
 * treated one by one.
 */
#include "App/FirstRunDefaults.h"

#include <gtest/gtest.h>

#include <map>

#include "App/StatisticsManager.h"

namespace {

using Values = std::map<std::string, int>;

// Keys that are not listed go unchecked, so a list may be just a sample of the store.
void expectValues(const StatisticsManager& store, const Values& values) {
    for (const auto& [key, value] : values) EXPECT_EQ(store.getInt(key), value) << key;
}

TEST(FirstRunDefaults, EquipANewPlayer) {
    StatisticsManager store;
    writeFirstRunDefaults(store);
    // Some values hang together: PowerUp_Punch_Count is 1 to go with Punch_Poison_State at 16,
    // while Punch_Fire_State at 11 adds nothing. Whoever changes a first state has to look at its
    // count too.
    expectValues(store, {
                            {"Coin_Count", 1000},
                            {"Zont_Count", 10},
                            {"Aura_Count", 5},
                            {"Blast_Count", 5},
                            {"DNA_Count", 2},
                            {"Angry_Count", 2},
                            {"Costume_Punch", 2},
                            {"Default_Glove_State", 17},
                            {"Bluelame_Glove_State", 11},
                            {"Costume_Cloth", 10},
                            {"Default_Cloth_State", 17},
                            {"Total_Bought_Costume_Jacket_Count", 0},
                            {"Aura_Equipped", 1},
                            {"Default_Aura_State", 11},
                            {"Blast_Equipped", 5},
                            {"Default_Blast_State", 11},
                            {"OrientalBck_Equipped", 1},
                            {"Default_EuroBck_State", 17},
                            {"First_IndianBck_State", 11},
                            {"CastleThemeState", 17},
                            {"Punch_Poison_State", 16},
                            {"Punch_Fire_State", 11},
                            {"PowerUp_Punch_Count", 1},
                            {"HeadGear_AngryBomb_State", 16},
                            {"PowerUp_HeadGear_Count", 1},
                            {"Coin_Magnet_state", 16},
                            {"Time_BombHeadGear", 100},
                            {"Time_2XScore", 100},
                            {"Time_Aura", 100},
                            {"Magnet_IcePunch", 1},
                            {"Magic_Punch", -1},
                            {"Achievement_30_State", 1},
                            {"GCAchievement_1_State", 1},
                            {"Player_Level", 1},
                            {"Music_State", 1},
                            {"Current_Mission_Set", 1},
                            {"Completed_Mission6", 1},
                            {"MissionSlot_1", 1},
                            {"MissionSlot_3", 3},
                            {"MissionSlot_4", -1},
                            {"MissionSlot_6", -1},
                        });
    // These are 0 and yet belong into the saved game.
    for (const char* key :
         {"posionTimeOutMonth", "poisonTimeOutYear", "HeadGear_Dna_Part5_State", "Sync_Count"}) {
        // The key itself is asked for here, not its value, since a comparison of whole
        // dictionaries tells a missing key from a stored 0.
        EXPECT_TRUE(store.getGameDataDictionary().contains(key)) << key;
    }
}

TEST(FirstRunDefaults, StartOverUntilTheFirstGame) {
    StatisticsManager store;
    writeFirstRunDefaults(store);
    store.setValue("Music_State", 2);
    store.setValue("Fire_Count", 9);
    store.setValue("Coin_Count", 0);
    store.setValue("Zont_Count", 25);
    // No session has been counted yet, so the second run takes changes back: music from 2 to 1,
    // fire from 9 to 2, coins from 0 to 1000. Zont_Count is the exception and keeps its 25 instead
    // of falling to 10.
    writeFirstRunDefaults(store);
    expectValues(store, {{"Music_State", 1}, {"Fire_Count", 2}, {"Coin_Count", 1000}, {"Zont_Count", 25}});
}

TEST(FirstRunDefaults, LeaveProgressAlone) {
    StatisticsManager store;
    writeFirstRunDefaults(store);
    // With twelve sessions played, a 0 means used up and not missing: Coin_Count has to stay 0
    // here, where the test above gets 1000 back.
    const Values progress = {
        {"GamePlay_Sessions", 12},
        {"Coin_Count", 0},
        {"Music_State", 2},
        {"Fire_Count", 0},
        {"Achievement_3_State", 3},
        {"Achievement_Total_Score", 70000},
        {"Robot_Glove_State", 17},
        {"Default_Glove_State", 16},
        {"Costume_Punch", 3},
        {"Punch_Fire_State", 16},
        {"HeadGear_Laser_Star", 4},
        {"Magnet_FirePunch", 3},
        {"First_IndianBck_State", 17},
        {"Total_Bought_Costume_Glove_Count", 1},
        {"MissionSlot_1", 7},
        {"Current_Mission_Set", 3},
    };
    for (const auto& [key, value] : progress) store.setValue(key, value);
    writeFirstRunDefaults(store);
    expectValues(store, progress);
}

// An owner of nearly everything loses one key, or finds a 0 in it.
TEST(FirstRunDefaults, GiveAFirstStateOnlyToWhatHasNone) {
    StatisticsManager whole;
    writeFirstRunDefaults(whole);
    const Values progress = {
        {"GamePlay_Sessions", 80},
        {"Player_Level", 20},
        {"Player_XP", 500},
        {"Current_Mission_Set", 20},
        {"MissionSlot_1", 58},
        {"MissionSlot_2", 59},
        {"MissionSlot_3", 60},
        {"Music_State", 2},
        {"Coin_Count", 0},
        {"Fire_Count", 0},
        {"Costume_Punch", 3},
        {"Robot_Glove_State", 17},
        {"Default_Glove_State", 16},
        {"Costume_Cloth", 13},
        {"Rockstar_Cloth_State", 17},
        {"Suit_Cloth_State", 16},
        {"Default_Cloth_State", 16},
        {"Aura_Equipped", 3},
        {"Second_Aura_State", 17},
        {"Default_Aura_State", 16},
        {"Blast_Equipped", 7},
        {"Second_Blast_State", 17},
        {"Default_Blast_State", 16},
        {"GardenThemeState", 17},
        {"CastleThemeState", 16},
        {"Punch_Fire_State", 16},
        {"Punch_Fire_Star", 4},
        {"HeadGear_Laser_State", 16},
        {"Punch_Bee_State", 13},
        {"Punch_Bee_Part2_State", 3},
        {"First_IndianBck_State", 17},
        {"IndianBck_Equipped", 2},
        {"Default_IndianBck_State", 16},
    };
    for (const auto& [key, value] : progress) whole.setValue(key, value);
    // The save has to come through unchanged while it is complete. Otherwise the comparisons below
    // could not put a difference down to the lost key.
    writeFirstRunDefaults(whole);
    expectValues(whole, progress);

    // Only these differ from what they were.
    const Values firstStates = {
        {"GamePlay_Sessions", 1},    {"Suit_Cloth_State", 11},   {"Punch_Fire_State", 11},
        {"Punch_Bee_State", 11},     {"Default_Aura_State", 11}, {"HeadGear_Laser_State", 11},
        {"Default_Blast_State", 11}, {"CastleThemeState", 16},
    };
    // Keys without an entry in firstStates must come back as they were, which takes a look at the
    // rest of the save: a lost Costume_Punch returns as 3, in step with Robot_Glove_State at 17,
    // and not as a new player's 2. In the same way CastleThemeState returns as 16 and not as 17,
    // while GardenThemeState holds 17.
    for (const char* key :
         {"GamePlay_Sessions", "Costume_Punch", "Costume_Cloth", "Aura_Equipped", "Blast_Equipped",
          "Punch_Default_Purchase", "HeadGear_Default_Purchase", "IndianBck_Equipped", "Suit_Cloth_State",
          "Punch_Fire_State", "Punch_Bee_State", "Default_Aura_State", "Default_Blast_State",
          "HeadGear_Laser_State", "CastleThemeState"}) {
        SCOPED_TRACE(key);
        // A copy for each key, so that whole stays intact for the next one.
        StatisticsManager damaged = whole;
        damaged.setValue(key, 0);
        // Rebuilt with one key left out, so that here it is truly absent and not just 0.
        StatisticsManager lacking;
        for (const auto& [other, value] : whole.getGameDataDictionary())
            if (other != key) lacking.setValue(other, value);
        auto expected = whole.getGameDataDictionary();
        // Even a lost GamePlay_Sessions does not make this a new player: it becomes 1, and the
        // rest, such as level 20, has to stay.
        if (const auto first = firstStates.find(key); first != firstStates.end())
            expected[key] = first->second;
        for (StatisticsManager* store : {&damaged, &lacking}) {
            writeFirstRunDefaults(*store);
            // Whole dictionaries are compared, so the repair may touch no other key, and a 0 has
            // to end up like a missing key.
            EXPECT_EQ(store->getGameDataDictionary(), expected);
        }
    }
}

TEST(FirstRunDefaults, UnpackAnItemThatTheSaveHasNeverHeardOf) {
    StatisticsManager whole;
    writeFirstRunDefaults(whole);
    whole.setValue("GamePlay_Sessions", 80);
    whole.setValue("Fire_Count", 0);
    StatisticsManager older;
    // Everything of this punch is left out, its count too. The run has to bring it all back with
    // first values, and yet Fire_Count, which is present as 0, must not be refilled to a new
    // player's 2.
    for (const auto& [key, value] : whole.getGameDataDictionary())
        if (!key.starts_with("Punch_Bee_") && key != "Bee_Count") older.setValue(key, value);
    writeFirstRunDefaults(older);
    EXPECT_EQ(older.getGameDataDictionary(), whole.getGameDataDictionary());
}

TEST(FirstRunDefaults, CountWhatWasBoughtBeforeCountsWereKept) {
    StatisticsManager store;
    writeFirstRunDefaults(store);
    for (const char* key :
         {"Default_Aura_State", "Third_Aura_State", "Robot_Glove_State", "Punch_Bee_State"}) {
        store.setValue(key, 16);
    }
    // These two counts are set to 0 beside items at 16; the counts for gloves and EuroBck are left
    // as the first run wrote them.
    store.setValue("Total_AuraDesign_Bought_Count", 0);
    store.setValue("PowerUp_Punch_Count", 0);
    store.setValue("First_EuroBck_State", 17);
    writeFirstRunDefaults(store);
    // Items at 16 and at 17 count, but not the defaults that a new player already has at 17. So
    // the gloves give 1 without Default_Glove_State, and EuroBck gives 1 without
    // Default_EuroBck_State. Default_Aura_State starts at 11, so at 16 it counts and makes 2 with
    // the third aura. The punches are 2 because the first run sets Punch_Poison_State to 16.
    expectValues(store, {{"Total_AuraDesign_Bought_Count", 2},
                         {"Total_Bought_Costume_Glove_Count", 1},
                         {"Total_EuroBck_Bought_Count", 1},
                         {"PowerUp_Punch_Count", 2}});
}

}  // namespace
