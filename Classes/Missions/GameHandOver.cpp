/*
 * Keeps one finished game in the store as a flag and two numbers; settling writes false and zeros
 * over the same three entries, and a negative number is read back as 0.
 */
#include "Missions/GameHandOver.h"

#include <algorithm>

#include "App/Progress.h"

constexpr Key owedKey("Owed_Game");
constexpr Key scoreKey("Owed_Game_Score");
constexpr Key coinsKey("Owed_Game_Coins");

static void write(bool isOwed, const LastGame& game) {
    store().setValue(owedKey, isOwed);
    store().setValue(scoreKey, game.score);
    store().setValue(coinsKey, game.coins);
}

void oweGame(const LastGame& game) { write(true, game); }
void settleGame() { write(false, {}); }
bool isGameOwed() { return stored(owedKey) != 0; }
LastGame lastGame() { return {std::max(stored(scoreKey), 0), std::max(stored(coinsKey), 0)}; }
