#include "Economy/Wardrobe.h"

#include "App/Designs.h"
#include "App/StatisticsManager.h"
#include "Missions/Ranks.h"

namespace {

void setState(std::string_view key, ItemState state) { store().setValue(key, codeOf(state)); }

void takeOff(std::string_view stateKey) {
    if (ItemState{store().getInt(stateKey)} == ItemState::Equipped) setState(stateKey, ItemState::Owned);
}

// One of a kind is worn at a time.
template <class Id>
void wear(const Item& design, std::span<const Design<Id>> kind, std::string_view wornKey) {
    for (const Design<Id>& other : kind) takeOff(other.stateKey);
    setState(design.stateKey, ItemState::Equipped);
    store().setValue(wornKey, design.number);
}

}  // namespace

bool equipItem(const Item& design, BaseMultiplier multiplier) {
    if (design.state() != ItemState::Owned) return false;
    giveAndEquip(design, multiplier);
    store().SaveData();
    return true;
}

void giveAndEquip(const Item& design, BaseMultiplier multiplier) {
    if (design.category == ItemCategory::Boosters) {
        if (isAura(DecorId(design.number))) return wear(design, auras(), "Aura_Equipped");
        return wear(design, blasts(), "Blast_Equipped");
    }
    if (design.category != ItemCategory::Costumes) return;
    if (isGlove(CostumeId(design.number))) return wear(design, gloves(), "Costume_Punch");
    wear(design, clothes(), "Costume_Cloth");
    if (multiplier == BaseMultiplier::ComesWithClothes)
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
