// What one screen leaves for another around a game.
#pragma once

#include <cstdint>

#include "App/GameTypes.h"

// Of the games service.
inline constexpr const char* bestScoreBoard = "leaderboard_best_score";

// What a game was when it ended. It stands in the player's progress until the game-over screen has paid it
// out: the spin box may come in between, and the app may end there.
struct LastGame {
    int score = 0;
    int coins = 0;
};
void oweGame(const LastGame& game);
bool isGameOwed();
// All 0 when nothing is owed.
LastGame lastGame();
// To be saved together with what was paid.
void settleGame();
// Of a score, as experience. A damaged save may hold any score.
constexpr int percentOf(int score, int percent) { return static_cast<int>(int64_t{score} * percent / 100); }

// The loadout screen and the rank-ups prepare it, the gameplay scene reads it. Nothing of it is saved.
struct NextGame {
    // Nobody reads these two yet.
    PowerUpType punch = PowerUpType::NoPunch;
    PowerUpType headGear = PowerUpType::NoHeadGear;
    // Due once the first puppets come; the scene clears them then.
    bool showsAuraTutorial = false;
    bool showsBlastTutorial = false;
};
