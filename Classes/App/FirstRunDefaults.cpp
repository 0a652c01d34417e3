#include "App/FirstRunDefaults.h"

#include <algorithm>
#include <concepts>
#include <span>
#include <string>

#include "App/Designs.h"
#include "App/MissionSets.h"
#include "App/PowerUps.h"
#include "App/StatisticsManager.h"
#include "App/Theaters.h"
#include "text/TextFormat.h"

namespace {

constexpr int locked = codeOf(ItemState::Locked);
constexpr int owned = codeOf(ItemState::Owned);
constexpr int equipped = codeOf(ItemState::Equipped);

struct Entry {
    std::string_view key;
    int value;
};

// Written at every start until the first game is played.
constexpr Entry newPlayer[] = {
    {"Music_State", 1},
    {"CastleThemeState", equipped},
    {"GardenThemeState", locked},
    {"SeaThemeState", locked},
    {"Tut_Played", 0},
    {"Player_Level", 1},
    {"Player_XP", 0},
    {"DayOfDailyReward", 0},
    {"Cycle_Num", 1},
    {"IfCycleComplete", 0},
    {"GamePlay_Sessions", 0},
};

// A new player's too, but what a purchase or a gift has added stays.
constexpr Entry purse[] = {{"Zont_Count", 10}, {"Coin_Count", 1000}, {"Aura_Count", 5}, {"Blast_Count", 5}};

// Anybody's. Some are 0 only to exist in the saved game.
constexpr Entry basics[] = {
    {"BestScoreTillNow", 0},
    {"Sync_Count", 0},
    {"Achievement_Total_Score", 0},
    {"Achievement_Bought_PowerUp_Count", 4},
    {"Time_Aura", 100},
    {"Priority_PowerUp", -1},
    {"Current_Multiplier", 1},
};

void fillIn(StatisticsManager& store, std::string_view key, int value) {
    if (store.getInt(key) == 0) store.setValue(key, value);
}

void fillIn(StatisticsManager& store, std::span<const Entry> entries) {
    for (const Entry& entry : entries) fillIn(store, entry.key, entry.value);
}

void fillInNumbered(StatisticsManager& store, std::string_view pattern, int count, int value) {
    for (int number = 1; number <= count; ++number) fillIn(store, fillText(pattern, {number}), value);
}

bool isBought(const StatisticsManager& store, std::string_view stateKey) {
    return isOwned(ItemState{store.getInt(stateKey)});
}

void startNewPlayer(StatisticsManager& store) {
    for (const Entry& entry : newPlayer) store.setValue(entry.key, entry.value);
    fillIn(store, purse);
    for (const PowerUp& powerUp : buildablePowerUps()) {
        store.setValue(powerUp.stockKey, 2);
        for (const std::string& key : powerUp.repairKeys()) store.setValue(key, 0);
    }
}

// The first of a kind is worn. The hero's own gloves and clothes come free and never count as bought.
template <class Id>
void hangUp(StatisticsManager& store, std::string_view wornKey, std::span<const Design<Id>> designs,
            std::string_view boughtCountKey) {
    constexpr bool isFirstFree = std::same_as<Id, CostumeId>;
    const auto& first = designs.front();
    if (store.getInt(wornKey) == 0) {
        store.setValue(wornKey, codeOf(first.id));
        for (const auto& design : designs) store.setValue(design.stateKey, locked);
        if (isFirstFree) store.setValue(first.stateKey, equipped);
    }
    const auto forSale = designs.subspan(isFirstFree ? 1 : 0);
    const auto bought = [&](const auto& design) { return isBought(store, design.stateKey); };
    fillIn(store, boughtCountKey, static_cast<int>(std::ranges::count_if(forSale, bought)));
}

void hangUpBackdrops(StatisticsManager& store) {
    for (const Theater& theater : theaters()) {
        const auto key = [&](std::string_view pattern) { return fillText(pattern, {theater.backdropKey}); };
        if (store.getInt(key("%s_Equipped")) == 0) {
            store.setValue(key("%s_Equipped"), 1);
            store.setValue(key("Default_%s_State"), equipped);
            store.setValue(key("First_%s_State"), locked);
        }
        fillIn(store, key("Total_%s_Bought_Count"), isBought(store, key("First_%s_State")));
    }
}

void unpack(StatisticsManager& store, const PowerUp& powerUp) {
    const PowerUpType type = powerUp.type;
    const bool isFree =
        isSpecial(type) || type == PowerUpType::PoisonPunch || type == PowerUpType::AngryBombGear;
    store.setValue(powerUp.stateKey, isFree ? owned : locked);
    store.setValue(powerUp.starKey, 1);
    if (isSpecial(type)) return;

    for (int part = 1; part <= PowerUp::partCount; ++part) store.setValue(powerUp.partKey(part), 0);
    // Saved games carry it, though no price asks for it.
    const bool isHalfPrice = type == PowerUpType::FirePunch || type == PowerUpType::LaserGear;
    store.setValue(std::string(powerUp.stateKey) + "_Discount", isHalfPrice ? 2 : 1);
}

void unpackPowerUps(StatisticsManager& store) {
    const bool lacksPunches = store.getInt("Punch_Default_Purchase") == 0;
    const bool lacksOthers = store.getInt("HeadGear_Default_Purchase") == 0;
    fillIn(store, "Punch_Default_Purchase", owned);
    fillIn(store, "HeadGear_Default_Purchase", owned);
    if (lacksOthers) store.setValue("SpecialPowerUp_Default_Purchase", owned);

    for (const PowerUp& powerUp : powerUps()) {
        if (isPunch(powerUp.type) ? lacksPunches : lacksOthers) unpack(store, powerUp);
        fillIn(store, powerUp.durationKey, 100);
        fillIn(store, powerUp.magnetKey, 1);
    }
    const auto countBought = [&](auto isOfKind) {
        return static_cast<int>(std::ranges::count_if(powerUps(), [&](const PowerUp& powerUp) {
            return isOfKind(powerUp.type) && store.getInt(powerUp.stateKey) == owned;
        }));
    };
    fillIn(store, "PowerUp_Punch_Count", countBought(isPunch));
    fillIn(store, "PowerUp_HeadGear_Count", countBought(isHeadGear));
}

void handOutMissions(StatisticsManager& store) {
    const int set = store.getInt("Current_Mission_Set");
    for (int slot = 1; slot <= missionSlots; ++slot) {
        fillIn(store, fillText("MissionSlot_%d", {slot}), missionInSlot(set, slot));
    }
}

}  // namespace

void writeFirstRunDefaults(StatisticsManager& store) {
    const bool isNewPlayer = store.getInt("GamePlay_Sessions") == 0;
    if (isNewPlayer) startNewPlayer(store);
    fillIn(store, basics);
    store.setValue("calledFromDie", 0);

    hangUp(store, "Costume_Punch", gloves(), "Total_Bought_Costume_Glove_Count");
    hangUp(store, "Costume_Cloth", clothes(), "Total_Bought_Costume_Jacket_Count");
    hangUp(store, "Aura_Equipped", auras(), "Total_AuraDesign_Bought_Count");
    hangUp(store, "Blast_Equipped", blasts(), "Total_BlasterType_Bought_Count");
    hangUpBackdrops(store);
    unpackPowerUps(store);
    if (store.getInt("Magic_HeadGear") == 0 || store.getInt("Magic_Punch") == 0) {
        store.setValue("Magic_HeadGear", -1);
        store.setValue("Magic_Punch", -1);
    }

    fillInNumbered(store, "Achievement_%d_State", 30, codeOf(AchievementState::InProgress));
    fillInNumbered(store, "GCAchievement_%d_State", 30, codeOf(AchievementState::InProgress));
    fillInNumbered(store, "Completed_Mission%d", missionSlots, codeOf(MissionState::Active));
    fillIn(store, "Current_Mission_Set", store.getInt("Player_Level"));
    if (isNewPlayer) handOutMissions(store);
}
