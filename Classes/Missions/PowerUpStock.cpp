#include "Missions/PowerUpStock.h"

#include <algorithm>
#include <cstdlib>
#include <sstream>

#include "App/StatisticsManager.h"
#include "Missions/CalendarTime.h"
#include "text/TextFormat.h"

namespace {

StatisticsManager& store() { return StatisticsManager::sharedStatisticsManager(); }

bool hasStock(const PowerUp& powerUp) { return store().getInt(powerUp.stockKey) > 0; }

// These two are whole again at once.
bool isUnbreakable(PowerUpType type) {
    return type == PowerUpType::FirePunch || type == PowerUpType::ArcadeGear;
}

void stampRepair(const PowerUp& powerUp) {
    const CalendarTime now = CalendarTime::now();
    const int values[] = {now.year, now.month, now.day, now.hour, now.minute, now.second};
    const auto keys = powerUp.repairKeys();
    for (size_t i = 0; i < keys.size(); ++i) store().setValue(keys[i], values[i]);
}

CalendarTime readStamp(const PowerUp& powerUp) {
    const auto keys = powerUp.repairKeys();
    const auto at = [&](size_t i) { return store().getInt(keys[i]); };
    return {at(0), at(1), at(2), at(3), at(4), at(5)};
}

// Every repair is done by midnight. Number by number, so that a clock set back rarely makes anybody wait.
bool isFromAnotherDay(const CalendarTime& start, const CalendarTime& now) {
    return start.year < now.year || start.month < now.month || start.day < now.day;
}

int minutesToRepair(const PowerUp& powerUp, const CalendarTime& now) {
    const CalendarTime start = readStamp(powerUp);
    if (hasStock(powerUp) || isFromAnotherDay(start, now)) return 0;
    return std::max(0, start.minuteOfDay() + powerUp.repairMinutes - now.minuteOfDay());
}

std::string describeWait(int minutes, int second) {
    const int seconds = minutes * 60 - second;
    if (minutes >= 60) return fillText("%dh %dm", {seconds / 3600, seconds / 60 % 60});
    if (second == 0) return fillText("%dm", {minutes});
    if (minutes == 1) return fillText("%ds", {seconds});
    return fillText("%dm %ds", {seconds / 60, seconds % 60});
}

}  // namespace

void changePowerupCount(PowerUpType type, int change, bool refill) {
    const PowerUp* powerUp = findPowerUp(type);
    if (!powerUp || powerUp->stockKey.empty()) return;
    if (refill) {
        store().setValue(powerUp->stockKey, fullStock);
        return;
    }
    store().addToValue(powerUp->stockKey, change);
    if (hasStock(*powerUp)) return;
    store().setValue(powerUp->stockKey, isUnbreakable(type) ? fullStock : 0);
    stampRepair(*powerUp);
}

bool ifPowerupRepaired(PowerUpType type) {
    const PowerUp* powerUp = findPowerUp(type);
    return powerUp && hasStock(*powerUp);
}

bool ifAllPowerupsRepaired() { return std::ranges::all_of(buildablePowerUps(), hasStock); }

std::string getTimerString(const PowerUp& powerUp) {
    if (powerUp.stockKey.empty() || ItemState{store().getInt(powerUp.stateKey)} != ItemState::Owned)
        return {};
    const CalendarTime now = CalendarTime::now();
    if (const int minutes = minutesToRepair(powerUp, now)) return describeWait(minutes, now.second);

    // The look that repairs it still tells of the empty stock.
    const int stock = store().getInt(powerUp.stockKey);
    if (stock <= 0) store().setValue(powerUp.stockKey, fullStock);
    return fillText("%d/%d\n AVAILABLE", {stock, fullStock});
}

std::string getTimerString(PowerUpType type) {
    const PowerUp* powerUp = findPowerUp(type);
    return powerUp ? getTimerString(*powerUp) : std::string();
}

int getRechargeMinutes(const std::string& timerText) {
    std::istringstream parts(timerText);
    int minutes = 0;
    for (std::string part; parts >> part;) {
        if (part.ends_with('m')) minutes += std::atoi(part.c_str());
        if (part.ends_with('h')) minutes += std::atoi(part.c_str()) * 60;
    }
    return minutes;
}

int getCostOfRechargeAtTime(const std::string& timerText) {
    constexpr struct { int minutes, zonts; } prices[] = {{40, 20}, {30, 15}, {20, 10}, {10, 5}, {5, 2}};
    const int minutes = getRechargeMinutes(timerText);
    for (const auto& price : prices)
        if (minutes >= price.minutes) return price.zonts;
    return 1;
}
