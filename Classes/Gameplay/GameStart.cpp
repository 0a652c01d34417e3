#include "Gameplay/GameStart.h"

#include <algorithm>

#include "App/Analytics.h"
#include "App/Designs.h"
#include "App/GameState.h"
#include "App/StatisticsManager.h"
#include "Fight/FightState.h"
#include "JavaBridge.h"
#include "Missions/GameHandOver.h"

// The clothes give it. Whoever changed them plays one more game with the old one; a damaged store's 0
// counts at once.
static int baseMultiplier() {
    const int worn = wornClothes().multiplier;
    const int stored = store().getInt("Current_Multiplier");
    if (stored != worn) store().setValue("Current_Multiplier", worn);
    return stored > 0 ? stored : worn;
}

void openGame(FightState& state) {
    store().setValue("IfShowGameCentre", 1);
    store().setValue("UILoad", 0);
    store().setValue("TheaterReached_Count", std::max(store().getInt("TheaterReached_Count"), state.round));
    store().addToValue("GamePlay_Sessions", 1);
    state.multiplier = baseMultiplier();
    startBeeSession();
    submitScore(bestScoreBoard, store().getInt("BestScoreTillNow"));

    if (store().getInt("Tut_Played") == 0) {
        state.lesson = LessonStage::CoinBag;
        analytics().logEvent("TutStarted");
    }

    GameState& theaters = GameState::sharedGameState();
    theaters.setnumGameTheater_(state.round);
    state.theater = theaters.getRandomTheater();
}
