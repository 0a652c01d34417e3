// What the hero wears: one pair of gloves, one costume, one aura and one blast at a time. Whatever takes the
// place of another leaves that one owned. The map's themes follow the same rule.
#pragma once

#include "App/Theaters.h"
#include "App/UICommon.h"

// Clothes bring a base score multiplier of their own, but not every screen hands it over.
enum class BaseMultiplier { Stays, ComesWithClothes };

// False for all but what the player owns and does not wear yet.
bool equipItem(const Item& design, BaseMultiplier multiplier);
// Gives it to him and puts it on, as purchases and presents do.
void giveAndEquip(const Item& design, BaseMultiplier multiplier);

// False for all but a theme whose rank is reached and that is not in use yet.
bool chooseTheme(const MapTheme& theme);
