// The catalogue as the shops and popups ask for it: one view for items of every category, whatever table
// they stand in. Code that knows what kind of item it deals with reads the rows of PowerUps.h, Designs.h
// and Packs.h directly.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "App/GameTypes.h"
#include "App/ProgressKeys.h"
#include "base/Shared.h"

// Texts are for makeLabel or LocalizedString to translate. Prices and ranks of -1 mean never.
struct Item {
    ItemCategory category;
    int number;
    std::string_view name;
    std::string_view poster;
    std::string_view description;
    Key stateKey;  // packs have none
    int coinRank;  // from which coins can buy it
    int zontRank;
    int coinPrice;
    int zontPrice;
    int multiplier;

    // As it stands in the progress store now.
    ItemState state() const;
};

struct PowerUpPart {
    std::string_view name;
    std::string icon;
    std::string key;  // holds how many copies the player has

    int count() const;
};

class UICommon {
public:
    static UICommon& sharedUICommon() { return shared<UICommon>(); }

    // None for what is no item. The bank's packs and the map's themes have only rows of their own.
    std::optional<Item> getDetail(int item, ItemCategory category) const;
    // Of a punch or head gear, parts 1 to 5.
    std::optional<PowerUpPart> getPartDetail(int item, int part) const;
};
