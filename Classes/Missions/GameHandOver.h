// What one screen leaves for another around a game. Nothing of it is saved.
#pragma once

#include "App/GameTypes.h"

// Of the games service.
inline constexpr const char* bestScoreBoard = "leaderboard_best_score";

// The gameplay scene fills it in when the hero dies; the screens after the game pay it out.
struct LastGame {
    int score = 0;
    int coins = 0;
    int frontPuppets = 0;
    int sidePuppets = 0;
};

// The loadout screen and the rank-ups prepare it, the gameplay scene reads it.
struct NextGame {
    PowerUpType punch = PowerUpType::NoPunch;
    PowerUpType headGear = PowerUpType::NoHeadGear;
    // Due once the first puppets come; the scene clears them then.
    bool showsAuraTutorial = false;
    bool showsBlastTutorial = false;
};
