#include "App/FirstRunDefaults.h"

#include <gtest/gtest.h>

#include <map>

#include "App/StatisticsManager.h"

namespace {

using Values = std::map<std::string, int>;

void expectValues(const StatisticsManager& store, const Values& values) {
    for (const auto& [key, value] : values) EXPECT_EQ(store.getInt(key), value) << key;
}

TEST(FirstRunDefaults, EquipANewPlayer) {
    StatisticsManager store;
    writeFirstRunDefaults(store);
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
    writeFirstRunDefaults(store);
    expectValues(store, {{"Music_State", 1}, {"Fire_Count", 2}, {"Coin_Count", 1000}, {"Zont_Count", 25}});
}

TEST(FirstRunDefaults, LeaveProgressAlone) {
    StatisticsManager store;
    writeFirstRunDefaults(store);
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

TEST(FirstRunDefaults, CountWhatWasBoughtBeforeCountsWereKept) {
    StatisticsManager store;
    writeFirstRunDefaults(store);
    for (const char* key :
         {"Default_Aura_State", "Third_Aura_State", "Robot_Glove_State", "Punch_Bee_State"}) {
        store.setValue(key, 16);
    }
    store.setValue("Total_AuraDesign_Bought_Count", 0);
    store.setValue("PowerUp_Punch_Count", 0);
    store.setValue("First_EuroBck_State", 17);
    writeFirstRunDefaults(store);
    expectValues(store, {{"Total_AuraDesign_Bought_Count", 2},
                         {"Total_Bought_Costume_Glove_Count", 1},
                         {"Total_EuroBck_Bought_Count", 1},
                         {"PowerUp_Punch_Count", 2}});
}

}  // namespace
