// What the player dresses the hero and his specials in: gloves and clothes (costumes), auras and blasts
// (boosters). One row each with texts, prices, state key and sheet; prices and ranks of -1 mean never.
#pragma once

#include <array>
#include <span>
#include <string_view>

#include "App/GameTypes.h"
#include "App/ProgressKeys.h"
#include "base/Geometry.h"

// How a costume sits on the hero.
struct Fit {
    std::string_view hat = "";  // that comes with the clothes: a picture of its own
    Point fist{1.15f, 0.48f};   // the tip of the fist on the left glove's picture
    Point posedGlove{0, 1};     // where the right glove hangs on an arm that a skeleton poses
};

template <class Id>
struct Design {
    Id id;
    std::string_view name;
    int coinRank;  // from which coins can buy it
    int zontRank;
    int coinPrice;
    int zontPrice;
    // Clothes: the wearer's base score multiplier. Boosters: what they add while they run.
    int multiplier;
    Key stateKey;  // ItemState
    std::string_view poster;
    std::string_view description;
    std::string_view sheet = "";  // without ".png" or ".plist"; blasts have none
    Fit fit = {};                 // costumes
};

using Costume = Design<CostumeId>;
using Booster = Design<DecorId>;

std::span<const Costume> costumes();
std::span<const Costume> gloves();
std::span<const Costume> clothes();
std::span<const Booster> boosters();
std::span<const Booster> auras();
std::span<const Booster> blasts();

const Costume* findCostume(CostumeId id);
const Booster* findBooster(DecorId id);

// What the player has on. In a damaged store that is the first of its kind.
const Costume& wornGlove();
const Costume& wornClothes();
const Booster& wornAura();
const Booster& wornBlast();
