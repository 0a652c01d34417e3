#include "App/UICommon.h"

#include "App/Designs.h"
#include "App/Localisation.h"
#include "App/Packs.h"
#include "App/PowerUps.h"
#include "App/StatisticsManager.h"

namespace {

using Dictionary = PropertyValue::Dictionary;

PropertyValue number(int value) { return std::to_string(value); }
PropertyValue text(std::string_view value) { return std::string(value); }
PropertyValue translated(std::string_view value) { return LocalizedString(value); }
PropertyValue stored(std::string_view key) {
    return number(StatisticsManager::sharedStatisticsManager().getInt(key));
}

// What the rows of all categories but the bank have in common.
template <class Row>
Dictionary describeTexts(const Row& row) {
    return {{"posterName", text(row.poster)},
            {"name", translated(row.name)},
            {"discription", translated(row.description)}};
}

PropertyValue describe(const PowerUp& row) {
    Dictionary detail = describeTexts(row);
    detail["xp"] = number(row.multiplier);
    detail["levelCoin"] = number(row.rank);
    detail["amountCoin"] = number(row.coinPrice);
    detail["amountZont"] = number(row.zontPrice);
    detail["state"] = stored(row.stateKey);
    detail["PowerUpLevel"] = stored(row.starKey);
    detail["stateString"] = text(row.stateKey);
    detail["partStateString"] = text(row.partPrefix);
    detail["upgradeString"] = text(row.starKey);
    detail["upgradeTimerString"] = text(row.durationKey);
    detail["upgradeMagnetString"] = text(row.magnetKey);
    detail["countString"] = text(row.stockKey);
    const auto [year, month, day, hour, minute, second] = row.repairKeys();
    detail["yearString"] = year;
    detail["monthString"] = month;
    detail["dayString"] = day;
    detail["hourString"] = hour;
    detail["minuteString"] = minute;
    detail["secondString"] = second;
    detail["Timer"] = number(row.repairMinutes);
    for (int step = 1; step <= PowerUp::timeUpgradeCount; ++step)
        detail["TimeUpgrade" + std::to_string(step)] = number(row.timeUpgradeCost(step));
    detail["MagnetCost"] = number(row.magnetCost());
    return detail;
}

template <class Id>
PropertyValue describe(const Design<Id>& row) {
    Dictionary detail = describeTexts(row);
    detail["levelCoin"] = number(row.coinRank);
    detail["levelZont"] = number(row.zontRank);
    detail["amountCoin"] = number(row.coinPrice);
    detail["amountZont"] = number(row.zontPrice);
    detail["state"] = stored(row.stateKey);
    detail["stateString"] = text(row.stateKey);
    detail["xp"] = number(row.multiplier);
    if constexpr (std::is_same_v<Id, CostumeId>)
        detail["costumeType"] = text(isGlove(row.id) ? "Glove" : "Jacket");
    else
        detail["decoreType"] = text(isAura(row.id) ? "Aura" : "Blaster");
    return detail;
}

PropertyValue describe(const RefillPack& row) {
    Dictionary detail = describeTexts(row);
    detail["levelCoin"] = detail["levelZont"] = number(row.rank);
    detail["amountCoin"] = number(row.coinPrice);
    return detail;
}

PropertyValue describe(const BankPack& row) {
    const char* unit = row.currency == CurrencyKind::Coins ? " COINS" : " ZONTS";
    return Dictionary{{"posterName", text(row.poster)},
                      {"name", translated(row.name)},
                      {"value", std::to_string(row.amount) + unit},
                      {"buyingCost", number(row.price)}};
}

template <class Row>
PropertyValue describe(const Row* row) {
    return row ? describe(*row) : PropertyValue();
}

}  // namespace

PropertyValue UICommon::getDetail(int item, ItemCategory category) const {
    switch (category) {
        case ItemCategory::PowerUps:
            return describe(findPowerUp(PowerUpType(item)));
        case ItemCategory::RefillPacks:
            return describe(findRefillPack(item));
        case ItemCategory::Costumes:
            return describe(findCostume(CostumeId(item)));
        case ItemCategory::Boosters:
            return describe(findBooster(DecorId(item)));
        case ItemCategory::Bank:
            return describe(findBankPack(StoreItemId(item)));
        case ItemCategory::MapThemes:
            break;
    }
    return {};
}

PropertyValue UICommon::getPartDetail(int item, int part) const {
    const PowerUp* row = findPowerUp(PowerUpType(item));
    if (!row || row->partPrefix.empty() || part < 1 || part > PowerUp::partCount) return {};
    return Dictionary{{"PartName", translated(row->partNames[part - 1])},
                      {"partIconName", row->partIcon(part)},
                      {"part_state", stored(row->partKey(part))}};
}
