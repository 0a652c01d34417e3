// What the hanging board tells of each power-up: its sticker, its title and, for a head gear, the gesture
// that it is used with.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "App/GameTypes.h"
#include "scene/Node.h"

struct PowerUpBoard {
    // On the resting board; points are the reference frame's.
    struct Piece {
        Point place;
        float scale;
    };

    PowerUpType type;
    Piece sticker;
    std::string_view title;
    Piece titlePiece;
    std::string_view gesture = "";
    Piece gesturePiece{{0, 0}, 0};
    // The gesture's text pulses through these scales. Two languages need smaller ones.
    std::array<float, 3> pulse{};
    std::array<float, 3> smallPulse{};
};

const PowerUpBoard& powerUpBoard(PowerUpType type);

// Adds what the board shows to the scene, where it stands on the resting board.
std::vector<Ref<Node>> putBoardPieces(Node& scene, PowerUpType type);
