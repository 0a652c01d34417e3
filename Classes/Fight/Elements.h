// The elements that punches strike with, one row each: how much an enemy stands of it, what holds him until
// he has recovered, and how he falls. What is seen and paid at a blow stands in Reactions.cpp.
#pragma once

#include <string_view>

#include "App/GameTypes.h"

// A beaten puppet's end: how many seconds after the blow each part of it comes.
struct Fall {
    static constexpr float never = -1;

    float shrink;
    float breaks;
    float burn = never;
};

struct Element {
    // What stays on an enemy that has survived a blow.
    struct Hold {
        std::string_view frame;
        std::string_view animation;
        int sound = 0;     // over and over
        int endSound = 0;  // a little before he is free
        float height = 1;
        bool grows = false;
    };
    enum class Remains { Whole, Burnt, Poisoned };

    PowerUpType punch;
    int blows;  // of which the last one kills
    Hold hold = {};
    Fall fall;
    Remains remains = Remains::Burnt;

    int wornSound;       // over and over
    int swingSound = 0;  // as a fist goes out
    // On the hero, where he hits a shield with it.
    std::string_view shock;
    int leftShockSound = 0;
    int rightShockSound = 0;

    bool holds() const { return !hold.frame.empty(); }
};

// None for a bare fist, or one in golden or double-score gloves.
const Element* findElement(PowerUpType punch);

// How many blows or shots a puppet or mask stands until it dies; 0 for what strikes no blows.
int blowsToKill(PowerUpType cause);
