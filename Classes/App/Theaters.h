// The three theatres a game plays in, with the words that their sheets, frames and sounds are named by,
// and the map themes, which choose each theatre's backdrop.
#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>

#include "App/GameTypes.h"
#include "App/ProgressKeys.h"

struct Theater {
    TheaterId id;
    std::string_view word;         // in names of sheets and frames
    std::string_view capitalWord;  // in names of effects
    std::string_view letter;
    std::string_view clan;         // shown on the round board
    std::string_view backdropKey;  // part of the keys such as "Default_IndianBck_State"
};

struct MapTheme {
    int rank;  // that unlocks it; also its item number
    std::string_view name;
    std::string_view description;
    std::array<std::string_view, 3> pictures;  // left, middle, right
    Key stateKey;                              // ItemState
    std::string_view backdropSuffix;
};

std::span<const Theater> theaters();
// The Indian one for any number that is no theatre, as before the first draw of a game.
const Theater& theaterFor(TheaterId id);

std::span<const MapTheme> mapThemes();
// The frame's name without ".png"; its sheet has "-hd" after it.
std::string backdropName(const Theater& theater, const MapTheme& theme);
