#include "Economy/Wardrobe.h"

#include <algorithm>

#include "App/StatisticsManager.h"
#include "Missions/Ranks.h"

namespace {

struct Place {
    ItemCategory category;
    int first, last;  // item numbers
    std::string_view wornKey;

    bool fits(const Item& item) const {
        return item.category == category && item.number >= first && item.number <= last;
    }
};

constexpr std::string_view clothesKey = "Costume_Cloth";
constexpr Place places[] = {
    {ItemCategory::Costumes, codeOf(CostumeId::ClassicGlove), codeOf(CostumeId::DragonGlove),
     "Costume_Punch"},
    {ItemCategory::Costumes, codeOf(CostumeId::ClassicClothes), codeOf(CostumeId::FiremanClothes),
     clothesKey},
    {ItemCategory::Boosters, codeOf(DecorId::FireAura), codeOf(DecorId::ElectroAura), "Aura_Equipped"},
    {ItemCategory::Boosters, codeOf(DecorId::ClassicBlast), codeOf(DecorId::BerryBlast), "Blast_Equipped"},
};

void setState(std::string_view key, ItemState state) { store().setValue(key, codeOf(state)); }

void takeOff(std::string_view stateKey) {
    if (ItemState{store().getInt(stateKey)} == ItemState::Equipped) setState(stateKey, ItemState::Owned);
}

}  // namespace

bool equipItem(const Item& design, BaseMultiplier multiplier) {
    if (design.state() != ItemState::Owned) return false;
    giveAndEquip(design, multiplier);
    store().SaveData();
    return true;
}

void giveAndEquip(const Item& design, BaseMultiplier multiplier) {
    const auto place = std::ranges::find_if(places, [&](const Place& place) { return place.fits(design); });
    if (place == std::end(places)) return;
    for (int number = place->first; number <= place->last; ++number)
        takeOff(UICommon::sharedUICommon().getDetail(number, place->category)->stateKey);

    setState(design.stateKey, ItemState::Equipped);
    store().setValue(place->wornKey, design.number);
    if (place->wornKey == clothesKey && multiplier == BaseMultiplier::ComesWithClothes)
        store().setValue("Current_Multiplier", design.multiplier);
}

bool chooseTheme(const MapTheme& theme) {
    if (getPlayerLevel() < theme.rank || ItemState{store().getInt(theme.stateKey)} != ItemState::Owned)
        return false;
    for (const MapTheme& other : mapThemes()) takeOff(other.stateKey);
    setState(theme.stateKey, ItemState::Equipped);
    store().SaveData();
    return true;
}
