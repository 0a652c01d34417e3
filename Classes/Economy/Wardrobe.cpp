/*
 * Puts designs and map themes on by moving their stored states between Owned and Equipped.
 * equipItem and chooseTheme check first and save afterwards; giveAndEquip does neither, so its
 * callers must save. The category and number of a design decide which group it competes with and
 * under which key its number is kept.
 */
#include "Economy/Wardrobe.h"

#include "App/Designs.h"
#include "App/Progress.h"
#include "Missions/Ranks.h"

namespace {

// Touches only what is equipped, so that designs the player doesn't own keep their state.
void takeOff(Key stateKey) {
    if (stateOf(stateKey) == ItemState::Equipped) setState(stateKey, ItemState::Owned);
}

// One of a kind is worn at a time.
template <class Id>
void wear(const Item& design, std::span<const Design<Id>> kind, Key wornKey) {
    // The group includes the new design itself, so it is equipped only after the loop; the other
    // way round, the loop would set it back to Owned.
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

// Doesn't ask for the former state, so a locked design becomes worn as well. Gloves and boosters
// return early and never touch the base multiplier; other categories are ignored.
void giveAndEquip(const Item& design, BaseMultiplier multiplier) {
    if (design.category == ItemCategory::Boosters) {
        if (isAura(DecorId(design.number))) return wear(design, auras(), keys::wornAura);
        return wear(design, blasts(), keys::wornBlast);
    }
    if (design.category != ItemCategory::Costumes) return;
    if (isGlove(CostumeId(design.number))) return wear(design, gloves(), keys::wornGlove);
    wear(design, clothes(), keys::wornClothes);
    if (multiplier == BaseMultiplier::ComesWithClothes)
        store().setValue(keys::baseMultiplier, design.multiplier);
}

bool chooseTheme(const MapTheme& theme) {
    if (getPlayerLevel() < theme.rank || stateOf(theme.stateKey) != ItemState::Owned) return false;
    for (const MapTheme& other : mapThemes()) takeOff(other.stateKey);
    setState(theme.stateKey, ItemState::Equipped);
    store().SaveData();
    return true;
}
