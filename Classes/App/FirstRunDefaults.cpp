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

struct Entry {
    std::string_view key;
    int value;
};

// Written at every start until the first game is played.
constexpr Entry newPlayer[] = {
    {"Music_State", 1},      {"Tut_Played", 0}, {"Player_Level", 1},    {"Player_XP", 0},
    {"DayOfDailyReward", 0}, {"Cycle_Num", 1},  {"IfCycleComplete", 0}, {"GamePlay_Sessions", 0},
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
    {"Punch_Default_Purchase", codeOf(ItemState::Owned)},
    {"HeadGear_Default_Purchase", codeOf(ItemState::Owned)},
    {"SpecialPowerUp_Default_Purchase", codeOf(ItemState::Owned)},
};

// Three ways to give an entry its first value. The first is for what may be 0: a stock that is used up, a
// part that isn't found yet.
void fillMissing(StatisticsManager& store, std::string_view key, int value) {
    if (!store.has(key)) store.setValue(key, value);
}

void fillIn(StatisticsManager& store, std::string_view key, int value) {
    if (store.getInt(key) == 0) store.setValue(key, value);
}

void fillInState(StatisticsManager& store, std::string_view key, ItemState state) {
    if (!isItemState(store.getInt(key))) store.setValue(key, codeOf(state));
}

void fillIn(StatisticsManager& store, std::span<const Entry> entries) {
    for (const Entry& entry : entries) fillIn(store, entry.key, entry.value);
}

ItemState stateIn(const StatisticsManager& store, std::string_view key) {
    return ItemState{store.getInt(key)};
}

// Experience comes from games only, so whoever has any has played, whatever the count of games says.
bool isNewPlayer(const StatisticsManager& store) {
    return store.getInt("GamePlay_Sessions") == 0 && store.getInt("Player_Level") <= 1 &&
           store.getInt("Player_XP") <= 0;
}

void startNewPlayer(StatisticsManager& store) {
    for (const Entry& entry : newPlayer) store.setValue(entry.key, entry.value);
    fillIn(store, purse);
    for (const PowerUp& powerUp : buildablePowerUps()) {
        store.setValue(powerUp.stockKey, fullStock);
        for (const std::string& key : powerUp.repairKeys()) store.setValue(key, 0);
    }
}

void completePlayer(StatisticsManager& store) {
    fillIn(store, "GamePlay_Sessions", 1);
    for (const Entry& entry : newPlayer) fillMissing(store, entry.key, entry.value);
}

// The first of a kind is worn. The hero's own gloves and clothes come free and never count as bought.
template <class Id>
void hangUp(StatisticsManager& store, std::string_view wornKey, std::span<const Design<Id>> designs,
            std::string_view boughtCountKey) {
    using enum ItemState;
    constexpr bool isFirstFree = std::same_as<Id, CostumeId>;
    const auto& first = designs.front();
    if (std::ranges::find(designs, Id(store.getInt(wornKey)), &Design<Id>::id) == designs.end()) {
        const auto worn = std::ranges::find_if(
            designs, [&](const auto& design) { return stateIn(store, design.stateKey) == Equipped; });
        store.setValue(wornKey, codeOf(worn == designs.end() ? first.id : worn->id));
    }
    if (isFirstFree)
        fillInState(store, first.stateKey, store.getInt(wornKey) == codeOf(first.id) ? Equipped : Owned);
    for (const auto& design : designs) fillInState(store, design.stateKey, Locked);

    const auto forSale = designs.subspan(isFirstFree ? 1 : 0);
    const auto bought = [&](const auto& design) { return isOwned(stateIn(store, design.stateKey)); };
    fillIn(store, boughtCountKey, static_cast<int>(std::ranges::count_if(forSale, bought)));
}

void hangUpBackdrops(StatisticsManager& store) {
    using enum ItemState;
    for (const Theater& theater : theaters()) {
        const auto key = [&](std::string_view pattern) { return fillText(pattern, {theater.backdropKey}); };
        fillInState(store, key("First_%s_State"), Locked);
        const ItemState first = stateIn(store, key("First_%s_State"));
        fillInState(store, key("Default_%s_State"), first == Equipped ? Owned : Equipped);
        fillIn(store, key("%s_Equipped"), first == Equipped ? 2 : 1);
        fillIn(store, key("Total_%s_Bought_Count"), isOwned(first));
    }
}

// Themes are won by rank, and the newest is put up unless the player has chosen.
void hangUpThemes(StatisticsManager& store) {
    using enum ItemState;
    const auto isUp = [&](const MapTheme& theme) { return stateIn(store, theme.stateKey) == Equipped; };
    const MapTheme* newest = nullptr;
    for (const MapTheme& theme : mapThemes()) {
        const bool isWon = theme.rank <= store.getInt("Player_Level");
        fillInState(store, theme.stateKey, isWon ? Owned : Locked);
        if (isWon) newest = &theme;
    }
    if (newest && std::ranges::none_of(mapThemes(), isUp)) store.setValue(newest->stateKey, codeOf(Equipped));
}

void unpack(StatisticsManager& store, const PowerUp& powerUp) {
    const PowerUpType type = powerUp.type;
    const bool isFree =
        isSpecial(type) || type == PowerUpType::PoisonPunch || type == PowerUpType::AngryBombGear;
    fillInState(store, powerUp.stateKey, isFree ? ItemState::Owned : ItemState::Locked);
    fillMissing(store, powerUp.starKey, 1);
    fillIn(store, powerUp.durationKey, 100);
    if (isSpecial(type)) return;

    fillIn(store, powerUp.magnetKey, 1);
    fillMissing(store, powerUp.stockKey, fullStock);
    for (int part = 1; part <= PowerUp::partCount; ++part) fillMissing(store, powerUp.partKey(part), 0);
    // Saved games carry it, though no price asks for it.
    const bool isHalfPrice = type == PowerUpType::FirePunch || type == PowerUpType::LaserGear;
    fillMissing(store, std::string(powerUp.stateKey) + "_Discount", isHalfPrice ? 2 : 1);
}

void unpackPowerUps(StatisticsManager& store) {
    for (const PowerUp& powerUp : powerUps()) unpack(store, powerUp);
    const auto countBought = [&](auto isOfKind) {
        return static_cast<int>(std::ranges::count_if(powerUps(), [&](const PowerUp& powerUp) {
            return isOfKind(powerUp.type) && stateIn(store, powerUp.stateKey) == ItemState::Owned;
        }));
    };
    fillIn(store, "PowerUp_Punch_Count", countBought(isPunch));
    fillIn(store, "PowerUp_HeadGear_Count", countBought(isHeadGear));
}

void handOutMissions(StatisticsManager& store) {
    const int set = missionSetFor(store.getInt("Player_Level"), store.getInt("Current_Mission_Set"));
    store.setValue("Current_Mission_Set", set);
    for (int slot = 1; slot <= missionSlots; ++slot) {
        store.setValue(fillText("MissionSlot_%d", {slot}), missionInSlot(set, slot));
        const std::string stateKey = fillText("Completed_Mission%d", {slot});
        store.setValue(stateKey, codeOf(missionStateFor(store.getInt(stateKey))));
    }
}

}  // namespace

void writeFirstRunDefaults(StatisticsManager& store) {
    isNewPlayer(store) ? startNewPlayer(store) : completePlayer(store);
    fillIn(store, basics);
    store.setValue("calledFromDie", 0);

    hangUp(store, "Costume_Punch", gloves(), "Total_Bought_Costume_Glove_Count");
    hangUp(store, "Costume_Cloth", clothes(), "Total_Bought_Costume_Jacket_Count");
    hangUp(store, "Aura_Equipped", auras(), "Total_AuraDesign_Bought_Count");
    hangUp(store, "Blast_Equipped", blasts(), "Total_BlasterType_Bought_Count");
    hangUpBackdrops(store);
    hangUpThemes(store);
    unpackPowerUps(store);
    if (store.getInt("Magic_HeadGear") == 0 || store.getInt("Magic_Punch") == 0) {
        store.setValue("Magic_HeadGear", -1);
        store.setValue("Magic_Punch", -1);
    }

    for (const char* key : {"Achievement_%d_State", "GCAchievement_%d_State"})
        for (int number = 1; number <= 30; ++number)
            fillIn(store, fillText(key, {number}), codeOf(AchievementState::InProgress));
    handOutMissions(store);
}
