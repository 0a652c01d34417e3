/*
 * Builds the table of power-ups from PowerUpTable.inc at compile time and puts together the store
 * keys and file names that depend on a row's prefix.
 */
#include "App/PowerUps.h"

#include <algorithm>

#include "App/SoundTable.h"

namespace {

constexpr PowerUp powerUpRows[] = {
#define POWER_UP(code, name, kind, ...) {.type = PowerUpType::name, __VA_ARGS__},
#include "App/PowerUpTable.inc"
#undef POWER_UP
};
// The buildable rows are handed out as the first part of the table, so in PowerUpTable.inc every
// special has to stand behind all of them.
constexpr size_t buildableCount =
    std::ranges::count_if(powerUpRows, [](const PowerUp& row) { return !isSpecial(row.type); });
static_assert(isSpecial(powerUpRows[buildableCount].type));

}  // namespace

std::span<const PowerUp> powerUps() { return powerUpRows; }

std::span<const PowerUp> buildablePowerUps() { return powerUps().first(buildableCount); }

const PowerUp* findPowerUp(PowerUpType type) {
    const auto row = std::ranges::find(powerUpRows, type, &PowerUp::type);
    return row == std::end(powerUpRows) ? nullptr : &*row;
}

// The string has to be kept for as long as a Key made from it is in use, since a Key only views
// its text.
std::string PowerUp::partKey(int part) const {
    return std::string(partPrefix) + std::to_string(part) + "_State";
}

std::string PowerUp::partIcon(int part) const {
    return std::string(partPrefix) + "_" + std::to_string(part) + ".png";
}

std::array<std::string, 6> PowerUp::repairKeys() const {
    // Rows without a repair prefix get six empty strings.
    if (repairPrefix.empty()) return {};
    const std::string prefix = std::string(repairPrefix) + "TimeOut";
    // Saved games hold two of the poison punch's keys under this spelling.
    const std::string odd = type == PowerUpType::PoisonPunch ? "posionTimeOut" : prefix;
    return {prefix + "Year", odd + "Month",  prefix + "Day",
            prefix + "Hour", odd + "Minute", prefix + "Seconds"};
}
