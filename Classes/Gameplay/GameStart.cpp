/*
 * Writes the new game into the player's store and fills the fight's state with what he brings. The
 * state's round must be set before, since the record of rounds and the theatre are both taken from
 * it.
 */
#include "Gameplay/GameStart.h"

#include <algorithm>

#include "App/Analytics.h"
#include "App/Designs.h"
#include "App/GameState.h"
#include "App/Progress.h"
#include "Fight/FightState.h"
#include "JavaBridge.h"
#include "Missions/GameHandOver.h"

// The clothes give it. Whoever changed them plays one more game with the old one; a damaged store's 0
// counts at once.
static int baseMultiplier() {
    const int worn = wornClothes().multiplier;
    const int last = stored(keys::baseMultiplier);
    // With 2 stored and clothes worth 3, the store gets 3 but this game still plays with 2.
    if (last != worn) store().setValue(keys::baseMultiplier, worn);
    return last > 0 ? last : worn;
}

void openGame(FightState& state) {
    store().setValue(keys::showsGameCentre, 1);
    store().setValue(keys::loadingForm, 0);
    store().setValue(keys::mostRounds, std::max(stored(keys::mostRounds), state.round));
    store().addToValue(keys::gamesPlayed, 1);
    state.multiplier = baseMultiplier();
    startBeeSession();
    submitScore(bestScoreBoard, stored(keys::bestScore));

    // Until a first lesson is stored, the game starts in the lesson's coin bag stage.
    if (stored(keys::firstLesson) == 0) {
        state.lesson = LessonStage::CoinBag;
        analytics().logEvent("TutStarted");
    }

    GameState& theaters = GameState::sharedGameState();
    theaters.setnumGameTheater_(state.round);
    theaters.getRandomTheater();
}
