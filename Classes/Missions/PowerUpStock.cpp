/*
 * Keeps the uses left of a power-up and works out its repair from the clock. No timer runs: using
 * up the stock stores the moment, and a later getRepairStatus compares that stamp with the present
 * and fills the stock once no time is left. Until somebody asks there, ifPowerupRepaired goes on
 * answering false, however long ago the repair was due.
 */
#include "Missions/PowerUpStock.h"

#include <algorithm>

#include "App/Localisation.h"
#include "App/Progress.h"
#include "Missions/CalendarTime.h"
#include "text/TextFormat.h"

namespace {

bool hasStock(const PowerUp& powerUp) { return stored(powerUp.stockKey) > 0; }

void stampRepair(const PowerUp& powerUp) {
    const CalendarTime now = CalendarTime::now();
    // This order is the one in which readStamp hands the numbers back; change both together.
    const int values[] = {now.year, now.month, now.day, now.hour, now.minute, now.second};
    const auto keys = powerUp.repairKeys();
    for (size_t i = 0; i < keys.size(); ++i) store().setValue(keys[i], values[i]);
}

CalendarTime readStamp(const PowerUp& powerUp) {
    const auto keys = powerUp.repairKeys();
    const auto at = [&](size_t i) { return stored(keys[i]); };
    return {at(0), at(1), at(2), at(3), at(4), at(5)};
}

// Every repair is done by midnight. Number by number, so that a clock set back rarely makes anybody wait.
bool isFromAnotherDay(const CalendarTime& start, const CalendarTime& now) {
    // From 31 January to 1 February the month decides, though the day has become smaller.
    return start.year < now.year || start.month < now.month || start.day < now.day;
}

// Counted from the full minute in which it broke.
int secondsToRepair(const PowerUp& powerUp) {
    const CalendarTime now = CalendarTime::now();
    const CalendarTime start = readStamp(powerUp);
    if (hasStock(powerUp) || isFromAnotherDay(start, now)) return 0;
    // Broken in minute 615 of the day with 30 minutes to wait, asked in minute 620 at 10 seconds:
    // 25 * 60 - 10 = 1490 seconds.
    const int minutes = start.minuteOfDay() + powerUp.repairMinutes - now.minuteOfDay();
    return std::max(0, minutes * 60 - now.second);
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
    // An overdrawn stock is set back to 0, so a change of -3 on a stock of 1 leaves no debt. What
    // never breaks is filled instead, and its stamp has no effect while there is stock.
    store().setValue(powerUp->stockKey, powerUp->neverBreaks ? fullStock : 0);
    stampRepair(*powerUp);
}

bool ifPowerupRepaired(PowerUpType type) {
    const PowerUp* powerUp = findPowerUp(type);
    return powerUp && hasStock(*powerUp);
}

bool ifAllPowerupsRepaired() { return std::ranges::all_of(buildablePowerUps(), hasStock); }

int RepairStatus::price() const {
    if (!isRepairing()) return 0;
    constexpr struct { int minutes, zonts; } prices[] = {{40, 20}, {30, 15}, {20, 10}, {10, 5}, {5, 2}};
    // The first row that fits wins, so the rows must run from long to short. 1490 seconds are 24
    // full minutes and cost 10 Zonts; less than 5 minutes cost 1.
    for (const auto& price : prices)
        if (secondsLeft / 60 >= price.minutes) return price.zonts;
    return 1;
}

std::string RepairStatus::text() const {
    if (!isOwned) return {};
    if (!isRepairing()) return fillText(LocalizedString("%d/%d\n AVAILABLE"), {stock, fullStock});
    const int minutes = secondsLeft / 60;
    const int seconds = secondsLeft % 60;
    // An hour that has only just begun to run is told in hours.
    if (secondsLeft > 59 * 60) return fillText("%dh %dm", {minutes / 60, minutes % 60});
    if (seconds == 0) return fillText("%dm", {minutes});
    return minutes == 0 ? fillText("%ds", {seconds}) : fillText("%dm %ds", {minutes, seconds});
}

RepairStatus getRepairStatus(const PowerUp& powerUp) {
    if (powerUp.stockKey.empty() || stateOf(powerUp.stateKey) != ItemState::Owned) return {};
    const RepairStatus status = {stored(powerUp.stockKey), secondsToRepair(powerUp), true};
    if (status.stock <= 0 && !status.isRepairing()) store().setValue(powerUp.stockKey, fullStock);
    return status;
}

RepairStatus getRepairStatus(PowerUpType type) {
    const PowerUp* powerUp = findPowerUp(type);
    return powerUp ? getRepairStatus(*powerUp) : RepairStatus();
}
