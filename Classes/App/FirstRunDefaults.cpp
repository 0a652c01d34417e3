/*
 * Fills the store with first values and mends entries that hold no valid one. The player's own
 * entries come first, because themes and missions are chosen by the rank they leave behind. Then
 * each group of items gets its states, and bought items are counted only after those states are
 * valid. The fill functions leave good values alone and so can run at every start, while direct
 * setValue calls overwrite.
 */
#include "App/FirstRunDefaults.h"

#include <algorithm>
#include <concepts>
#include <span>
#include <string>

#include "App/Designs.h"
#include "App/MissionSets.h"
#include "App/PowerUps.h"
#include "App/Progress.h"
#include "App/Theaters.h"
#include "text/TextFormat.h"

namespace {

struct Entry {
    Key key;
    int value;
};

// Written at every start until the first game is played.
constexpr Entry newPlayer[] = {
    {keys::music, 1},
    {keys::firstLesson, 0},
    {keys::rank, 1},
    {keys::xp, 0},
    {keys::lastRewardDay, 0},
    {Key("Cycle_Num"), 1},
    {Key("IfCycleComplete"), 0},
    {keys::gamesPlayed, 0},
};

// A new player's too, but what a purchase or a gift has added stays.
constexpr Entry purse[] = {{keys::zonts, 10}, {keys::coins, 1000}, {keys::auras, 5}, {keys::blasts, 5}};

// Anybody's. Some are 0 only to exist in the saved game.
constexpr Entry basics[] = {
    {keys::bestScore, 0},
    {Key("Sync_Count"), 0},
    {keys::lifetime::score, 0},
    {keys::lifetime::powerUpsBought, 4},
    {keys::auraTime, 100},
    {keys::chosenPowerUp, -1},
    {keys::baseMultiplier, 1},
    {Key("Punch_Default_Purchase"), codeOf(ItemState::Owned)},
    {Key("HeadGear_Default_Purchase"), codeOf(ItemState::Owned)},
    {Key("SpecialPowerUp_Default_Purchase"), codeOf(ItemState::Owned)},
};

// Three ways to give an entry its first value. The first is for what may be 0: a stock that is used up, a
// part that isn't found yet.
void fillMissing(Progress store, Key key, int value) {
    if (!store.has(key)) store.setValue(key, value);
}

// A stored 0 counts as missing, so this suits only entries for which 0 need not last. An entry
// whose first value is itself 0 comes to exist and is otherwise unchanged.
void fillIn(Progress store, Key key, int value) {
    if (store.getInt(key) == 0) store.setValue(key, value);
}

// Replaces any number outside 11 to 17, such as 0. A valid Locked stays Locked, so the first call
// for a key decides and a second one changes nothing.
void fillInState(Progress store, Key key, ItemState state) {
    if (!isItemState(store.getInt(key))) store.setValue(key, codeOf(state));
}

void fillIn(Progress store, std::span<const Entry> entries) {
    for (const Entry& entry : entries) fillIn(store, entry.key, entry.value);
}

ItemState stateIn(Progress store, Key key) { return ItemState{store.getInt(key)}; }

// Experience comes from games only, so whoever has any has played, whatever the count of games says.
bool isNewPlayer(Progress store) {
    return store.getInt(keys::gamesPlayed) == 0 && store.getInt(keys::rank) <= 1 &&
           store.getInt(keys::xp) <= 0;
}

// What this writes (rank 1, no experience, no games) still passes isNewPlayer(), so it runs again
// at each start until one of them changes. The purse goes through fillIn: 1300 coins stay, while 0
// become 1000 again.
void startNewPlayer(Progress store) {
    for (const Entry& entry : newPlayer) store.setValue(entry.key, entry.value);
    fillIn(store, purse);
    for (const PowerUp& powerUp : buildablePowerUps()) {
        store.setValue(powerUp.stockKey, fullStock);
        for (const std::string& key : powerUp.repairKeys()) store.setValue(key, 0);
    }
}

void completePlayer(Progress store) {
    fillIn(store, keys::gamesPlayed, 1);
    // Not fillIn here: music stored as 0 has to stay 0 and not come back as 1.
    for (const Entry& entry : newPlayer) fillMissing(store, entry.key, entry.value);
}

// The first of a kind is worn. The hero's own gloves and clothes come free and never count as bought.
template <class Id>
void hangUp(Progress store, Key wornKey, std::span<const Design<Id>> designs, Key boughtCountKey) {
    using enum ItemState;
    constexpr bool isFirstFree = std::same_as<Id, CostumeId>;
    const auto& first = designs.front();
    // An id of another kind is as unknown as a damaged one. The states then decide: the first
    // Equipped design is worn, and without one the first row.
    if (std::ranges::find(designs, Id(store.getInt(wornKey)), &Design<Id>::id) == designs.end()) {
        const auto worn = std::ranges::find_if(
            designs, [&](const auto& design) { return stateIn(store, design.stateKey) == Equipped; });
        store.setValue(wornKey, codeOf(worn == designs.end() ? first.id : worn->id));
    }
    // Has to run before the loop below, which would make the free design Locked; after that
    // fillInState would no longer change it.
    if (isFirstFree)
        fillInState(store, first.stateKey, store.getInt(wornKey) == codeOf(first.id) ? Equipped : Owned);
    for (const auto& design : designs) fillInState(store, design.stateKey, Locked);

    const auto forSale = designs.subspan(isFirstFree ? 1 : 0);
    const auto bought = [&](const auto& design) { return isOwned(stateIn(store, design.stateKey)); };
    // A count other than 0 stays. With ROBOT RANT Owned, DIAMOND LOVE Equipped and a count of 0,
    // glovesBought becomes 2.
    fillIn(store, boughtCountKey, static_cast<int>(std::ranges::count_if(forSale, bought)));
}

void hangUpBackdrops(Progress store) {
    using enum ItemState;
    for (const Theater& theater : theaters()) {
        const auto key = [&](std::string_view pattern) { return fillText(pattern, {theater.backdropKey}); };
        fillInState(store, key("First_%s_State"), Locked);
        const ItemState first = stateIn(store, key("First_%s_State"));
        // Fresh entries agree with each other: Default is up unless First is, and the number below
        // is 1 for Default and 2 for First.
        fillInState(store, key("Default_%s_State"), first == Equipped ? Owned : Equipped);
        fillIn(store, key("%s_Equipped"), first == Equipped ? 2 : 1);
        fillIn(store, key("Total_%s_Bought_Count"), isOwned(first));
    }
}

// Themes are won by rank, and the newest is put up unless the player has chosen.
void hangUpThemes(Progress store) {
    using enum ItemState;
    const auto isUp = [&](const MapTheme& theme) { return stateIn(store, theme.stateKey) == Equipped; };
    const MapTheme* newest = nullptr;
    for (const MapTheme& theme : mapThemes()) {
        const bool isWon = theme.rank <= store.getInt(keys::rank);
        fillInState(store, theme.stateKey, isWon ? Owned : Locked);
        // The last won theme in the table's order counts as the newest, so mapThemes() must list
        // them by rising rank.
        if (isWon) newest = &theme;
    }
    // setValue, because the theme has a valid state by now and fillInState would keep it.
    if (newest && std::ranges::none_of(mapThemes(), isUp)) store.setValue(newest->stateKey, codeOf(Equipped));
}

void unpack(Progress store, const PowerUp& powerUp) {
    const PowerUpType type = powerUp.type;
    const bool isFree =
        isSpecial(type) || type == PowerUpType::PoisonPunch || type == PowerUpType::AngryBombGear;
    fillInState(store, powerUp.stateKey, isFree ? ItemState::Owned : ItemState::Locked);
    fillMissing(store, powerUp.starKey, 1);
    fillIn(store, powerUp.durationKey, 100);
    // A special gets no magnet, stock, part or discount entry.
    if (isSpecial(type)) return;

    fillIn(store, powerUp.magnetKey, 1);
    fillMissing(store, powerUp.stockKey, fullStock);
    for (int part = 1; part <= PowerUp::partCount; ++part) fillMissing(store, powerUp.partKey(part), 0);
    // Saved games carry it, though no price asks for it.
    const bool isHalfPrice = type == PowerUpType::FirePunch || type == PowerUpType::LaserGear;
    fillMissing(store, std::string(powerUp.stateKey) + "_Discount", isHalfPrice ? 2 : 1);
}

void unpackPowerUps(Progress store) {
    for (const PowerUp& powerUp : powerUps()) unpack(store, powerUp);
    // Reads states that the loop above has made valid. Only Owned counts, and that takes in what
    // unpack() gives for free.
    const auto countBought = [&](auto isOfKind) {
        return static_cast<int>(std::ranges::count_if(powerUps(), [&](const PowerUp& powerUp) {
            return isOfKind(powerUp.type) && stateIn(store, powerUp.stateKey) == ItemState::Owned;
        }));
    };
    fillIn(store, keys::punchesBought, countBought(isPunch));
    fillIn(store, keys::gearsBought, countBought(isHeadGear));
}

void handOutMissions(Progress store) {
    const int set = missionSetFor(store.getInt(keys::rank), store.getInt(keys::missionSet));
    store.setValue(keys::missionSet, set);
    for (int slot = 1; slot <= missionSlots; ++slot) {
        // Written anew at each start, so the slots fit the set just stored; only the states carry
        // progress over.
        store.setValue(keys::missionInSlot(slot), missionInSlot(set, slot));
        const std::string stateKey = keys::missionState(slot);
        // 2 and 3 stay, and any other number, such as 0 or 7, becomes 1 for Active.
        store.setValue(stateKey, codeOf(missionStateFor(store.getInt(stateKey))));
    }
}

}  // namespace

void writeFirstRunDefaults(Progress store) {
    isNewPlayer(store) ? startNewPlayer(store) : completePlayer(store);
    fillIn(store, basics);
    store.setValue(Key("calledFromDie"), 0);

    hangUp(store, keys::wornGlove, gloves(), keys::glovesBought);
    hangUp(store, keys::wornClothes, clothes(), keys::clothesBought);
    hangUp(store, keys::wornAura, auras(), keys::auraDesignsBought);
    hangUp(store, keys::wornBlast, blasts(), keys::blastDesignsBought);
    hangUpBackdrops(store);
    hangUpThemes(store);
    unpackPowerUps(store);
    // The two go together: a 0 in either sets both to -1.
    if (store.getInt(keys::onlyGear) == 0 || store.getInt(keys::onlyPunch) == 0) {
        store.setValue(keys::onlyGear, -1);
        store.setValue(keys::onlyPunch, -1);
    }

    // Each number has two entries, and a 0 in either becomes 1 for InProgress.
    for (int number = 1; number <= 30; ++number)
        for (const std::string& key : {keys::achievementState(number), keys::serviceState(number)})
            fillIn(store, key, codeOf(AchievementState::InProgress));
    handOutMissions(store);
}
