// The hero's climb through the ranks. Experience fills the bar of his rank; with the bar full and the
// rank's three missions claimed he goes up, and each rank unlocks items and map themes.
#pragma once

#include "App/Progress.h"

// The experience that fills a rank's bar; 0 where there is no such rank.
int getProjectedXpOfLevel(int rank);

// What the hero gets for arriving there; nothing where the ladder ends.
int coinsOfRank(int rank);

// Held to what the rank asks for.
int getPlayerXp();
bool isMinimumXpReached();

// Tutorials that the next game is to show. Each comes once in a player's life.
struct DueTutorials {
    bool aura = false;
    bool blast = false;
};

// What an award changed, for a screen to animate.
struct XpAward {
    int gained = 0;  // can be 0 in a rank-up: the bar was full and only the last claim was missing
    int previousXp = 0;
    int xp = 0;  // in the new rank after a rank-up
    int oldRank = 1;
    int newRank = 1;
    int coins = 0;  // the rank-up's own reward
    DueTutorials tutorials = {};

    bool isRankUp() const { return newRank > oldRank; }
};

// The rules of MissionManager::updateXp, which is the one to call: it also moves on to the next missions.
XpAward awardXp(int xp, bool isMissionSetClaimed);

// Safe to repeat: what the player bought since stays his.
void unlockStuff(int rank);

// Catches up on tutorials that no rank-up has started.
DueTutorials startDueTutorials();

// Stars raise the base multiplier, one step a call at most.
void updateMultiplier(int stars);
