#include "Missions/GameHandOver.h"

#include <algorithm>

#include "App/StatisticsManager.h"

static constexpr const char* owedKey = "Owed_Game";
static constexpr const char* scoreKey = "Owed_Game_Score";
static constexpr const char* coinsKey = "Owed_Game_Coins";

static void write(bool isOwed, const LastGame& game) {
    store().setValue(owedKey, isOwed);
    store().setValue(scoreKey, game.score);
    store().setValue(coinsKey, game.coins);
}

void oweGame(const LastGame& game) { write(true, game); }
void settleGame() { write(false, {}); }
bool isGameOwed() { return stored(owedKey) != 0; }
LastGame lastGame() { return {std::max(stored(scoreKey), 0), std::max(stored(coinsKey), 0)}; }
