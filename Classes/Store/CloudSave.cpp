/*
 * Checks the entries of a cloud save one by one and puts those that pass into the store. An entry
 * must not belong to the device's own ledger, and its number must lie in the range of the first
 * row of knownKeys that fits its key. Where no row fits, the key must be the counter of a mission.
 * A refused entry leaves the store's value as it was. After the last one, restored balances are
 * topped up with packs that the save does not know of.
 */
#include "Store/CloudSave.h"

#include <fnmatch.h>

#include <algorithm>
#include <ranges>
#include <set>
#include <string_view>

#include "App/Designs.h"
#include "App/Localisation.h"
#include "App/MissionSets.h"
#include "App/PowerUps.h"
#include "App/Progress.h"
#include "Missions/MissionCatalogue.h"
#include "Missions/Ranks.h"
#include "Store/PackPurchases.h"
#include "files/PropertyList.h"

namespace {

// Two such numbers can still be added in an int of 32 bits: 2,000,000,000 is below its limit of
// 2,147,483,647.
constexpr int most = 1'000'000'000;
constexpr int firstState = codeOf(ItemState::Locked);
constexpr int lastState = codeOf(ItemState::Equipped);

auto codesOf(const auto& designs) {
    return designs | std::views::transform([](const auto& design) { return codeOf(design.id); });
}
// The list must not be empty: the smallest and largest of an empty range are undefined.
int firstOf(const auto& designs) { return std::ranges::min(codesOf(designs)); }
int lastOf(const auto& designs) { return std::ranges::max(codesOf(designs)); }

// Keys, or file patterns for many of them. The first row that fits a key counts, so exceptions come first.
// Missions know more names, those of their counters.
const struct KnownKey {
    std::string_view pattern;  // of texts that end in 0
    int low;
    // Still allowed, as low is.
    int high;
} knownKeys[] = {
    // The player.
    {keys::rank, 1, lastRank},
    {"Paid_Coins_*", 0, most},
    {"Paid_Zonts_*", 0, most},
    {keys::xp, 0, most},
    {keys::baseMultiplier, 1, 1000},
    {keys::bestScore, 0, most},
    {"MyPlaceInFBLeaderBoard", 0, most},
    {"previous_fb_level", 0, most},
    {"PaidStopSpin", 0, most},
    {keys::stars, 0, most},
    {keys::doubleCoinGames, 0, most},
    {keys::scorePrize, 0, most},

    // Settings and what the player has been shown.
    {keys::language, 0, static_cast<int>(languages.size())},
    {keys::previousLanguage, 0, static_cast<int>(languages.size())},
    {keys::music, 0, 2},
    {keys::effects, 0, 1},
    {keys::firstLesson, 0, most},
    {keys::introFilms, 0, most},
    {keys::scoresLook, 0, 2},
    {"[Ii]f*", 0, 10},
    {"is*", 0, 1},
    {keys::isNotFromGame, 0, 1},
    {"calledFromDie", 0, 1},
    {keys::loadingForm, 0, most},
    {"*_GameOnBoard", 0, 1},
    {"*FaceBookPopUp", 0, 1},
    {"*LevelRate", 0, 1},

    // Missions and achievements.
    {keys::missionSet, 1, lastMissionSet},
    {"MissionSlot_*", -1, lastMissionOf(lastMissionSet)},
    {"Completed_Mission*", codeOf(MissionState::Active), codeOf(MissionState::Claimed)},
    {"Achievement_*_State", 0, codeOf(AchievementState::Claimed)},
    {"GCAchievement_*_State", 0, codeOf(AchievementState::Claimed)},
    {"Achievement_*", 0, most},
    {"Mission*", 0, most},
    {"Old_Costume*", 0, lastOf(clothes())},
    {"costume*", 0, most},
    {"glove*", 0, most},
    {"previousCotume*", 0, lastOf(costumes())},

    // What is worn, owned, built and being repaired.
    {keys::wornGlove, firstOf(gloves()), lastOf(gloves())},
    {keys::wornClothes, firstOf(clothes()), lastOf(clothes())},
    {keys::wornAura, firstOf(auras()), lastOf(auras())},
    {keys::wornBlast, firstOf(blasts()), lastOf(blasts())},
    {"*Bck_Equipped", 1, 2},
    {"*_Part?_State", 0, most},
    {"*_State_Discount", 1, 2},
    {"*_State", firstState, lastState},
    {"*_state", firstState, lastState},
    {"*ThemeState", firstState, lastState},
    {"*_Default_Purchase", firstState, lastState},
    {"*_Star", 0, 10},
    {"*_star", 0, 10},
    {"Time_*", 0, 1000},
    {"Magnet_*", 0, 1000},
    {"Magic_*", -1, lastPowerUpCode},
    {keys::chosenPowerUp, -1, lastPowerUpCode},
    {keys::newestPowerUp, -1, lastPowerUpCode},
    {"*TimeOut*", 0, 9999},
    {"*D1", 0, 9999},

    // All that is counted.
    {"Cycle_Num", 0, most},
    {keys::lastRewardDay, 0, most},
    {keys::gamesPlayed, 1, most},
    {keys::roundsInRank, 0, most},
    {"FirstRotationPowerUp", 0, 1},
    {"FreeSpinToken_Sessions", 0, 1},
    {"Total_*", 0, most},
    {keys::lastTheater, 0, most},
    {"COIN_PW_2", 0, most},
    {"PUP_DEAD_BY_HG", 0, most},
    {"*Count", 0, most},
};

bool isMissionCounter(std::string_view key) {
    for (int mission = 1; mission <= lastMissionOf(lastSetToFulfil); ++mission) {
        // A counter of another type than Key gives null here and is passed over.
        const auto* counter = std::get_if<Key>(&findMission(mission).counter);
        if (counter && *counter == key) return true;
    }
    return false;
}

bool isAllowed(const std::string& key, int value) {
    const auto fits = [&](const KnownKey& known) {
        return fnmatch(known.pattern.data(), key.c_str(), 0) == 0;
    };
    // The order of the rows decides: "Achievement_3_State" meets "Achievement_*_State" before
    // "Achievement_*", so its limit is the code of Claimed and not a billion.
    const auto row = std::ranges::find_if(knownKeys, fits);
    // Refused, not pulled into the range: where 0 to 1000 is allowed, 1001 is not taken at all.
    // The first fit also settles the matter when its range says no, so neither a later row nor a
    // mission can allow the number.
    if (row != std::end(knownKeys)) return value >= row->low && value <= row->high;
    return isMissionCounter(key) && value >= 0 && value <= most;
}

}  // namespace

bool isCarried(std::string_view key) { return !packPurchases::isLedgerKey(key); }

bool restoreEntry(const std::string& key, const std::string& value) {
    const int number = PropertyValue(value).toInt();
    // The ledger is ruled out first, so no pattern can let one of its keys in.
    if (!isCarried(key) || !isAllowed(key, number)) return false;
    store().setValue(key, number);
    return true;
}

void restoreSave(const std::vector<std::string>& keys, const std::vector<std::string>& values) {
    std::set<std::string, std::less<>> restored;
    // Surplus keys or values have no partner and are left out. Of a key that comes twice, the last
    // accepted number stands.
    for (size_t i = 0; i < std::min(keys.size(), values.size()); ++i)
        if (restoreEntry(keys[i], values[i])) restored.insert(keys[i]);

    // Runs after all entries, because it hands on the whole set of restored keys. A balance that
    // did not come back is not topped up: the store still has this device's own number.
    for (const CurrencyKind kind : {CurrencyKind::Coins, CurrencyKind::Zonts})
        if (restored.contains(balanceKey(kind))) packPurchases::addWhatIsMissing(kind, restored);
}
