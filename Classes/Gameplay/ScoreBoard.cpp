#include "Gameplay/ScoreBoard.h"

#include "App/Localisation.h"
#include "App/Progress.h"
#include "Fight/Fight.h"
#include "Gameplay/FloatingSigns.h"
#include "Widgets/Makers.h"
#include "text/TextFormat.h"

static constexpr int labelZ = 13;

ScoreBoard::ScoreBoard(Fight& fight) : fight_(fight), prizeFactor_(stored(keys::scorePrize) >= 1 ? 5 : 0) {}

int ScoreBoard::gameScore() const { return fight_.state.score; }
int ScoreBoard::coinCount() const { return fight_.state.coins; }

void ScoreBoard::addScore(int points) {
    const int gain = points * fight_.state.multiplier;
    fight_.state.score += gain + points * prizeFactor_;
    fight_.events.tell(ScoreGained{gain});
}

void ScoreBoard::addCoinCount(int coins) {
    constexpr int roundBonus = 100;
    constexpr int totalWithoutFactor = 50;
    if (coins != roundBonus && coinCount() != totalWithoutFactor) coins *= fight_.state.round;
    const int credited = 2 * coins;
    fight_.state.coins += credited;
    fight_.events.tell(CoinsGained{coins, credited});
    addScore(5);
}

static void floatLabel(Fight& fight, const std::string& text, Point place, PopTimes times) {
    auto label =
        putText(fight.stage.scene(), makeLabel(text, headingFont, 500), place, 1, {400, 120}, labelZ);
    moveToFreePlace(fight, *label);
    floatSign(*label, times);
}

void ScoreBoard::showScorePop(int points, Point place, PopTimes times) {
    const int shown = points * (fight_.state.multiplier + prizeFactor_);
    floatLabel(fight_, fillText("+%d", {shown}), place, times);
}

void ScoreBoard::popCoinCount(Point place, int coins) {
    const std::string text = fillText(LocalizedString("+%d\nCoins"), {coins * fight_.state.round});
    floatLabel(fight_, text, place, {.stay = 0.2f, .fadeIn = 0.21f});
}
