/*
 * Turns points and coins into totals kept in the fight's state, tells each gain as an event and
 * floats labels for them. Coins bring points too, as addCoinCount() ends in addScore().
 */
#include "Gameplay/ScoreBoard.h"

#include "App/Localisation.h"
#include "App/Progress.h"
#include "Fight/Fight.h"
#include "Gameplay/FloatingSigns.h"
#include "Widgets/Makers.h"
#include "text/TextFormat.h"

static constexpr int labelZ = 13;

// Read once, so a prize won later counts from the next board on.
ScoreBoard::ScoreBoard(Fight& fight) : fight_(fight), prizeFactor_(stored(keys::scorePrize) >= 1 ? 5 : 0) {}

int ScoreBoard::gameScore() const { return fight_.state.score; }
int ScoreBoard::coinCount() const { return fight_.state.coins; }

void ScoreBoard::addScore(int points) {
    const int gain = points * fight_.state.multiplier;
    // With multiplier 3 and the prize, 10 points add 30 + 50 = 80.
    fight_.state.score += gain + points * prizeFactor_;
    fight_.events.tell(ScoreGained{gain});
}

void ScoreBoard::addCoinCount(int coins) {
    constexpr int roundBonus = 100;
    constexpr int totalWithoutFactor = 50;
    // 3 coins in round 4 become 12 and credit 24. An award of exactly 100, or a total standing at
    // 50, skips the round factor but is still doubled.
    if (coins != roundBonus && coinCount() != totalWithoutFactor) coins *= fight_.state.round;
    const int credited = 2 * coins;
    fight_.state.coins += credited;
    fight_.events.tell(CoinsGained{coins, credited});
    addScore(5);
}

void ScoreBoard::popText(const std::string& text, Point place, float scale, PopTimes times) {
    auto label =
        putText(fight_.stage.scene(), makeLabel(text, headingFont, 500), place, scale, {400, 120}, labelZ);
    moveToFreePlace(fight_, *label);
    floatSign(*label, times);
}

void ScoreBoard::showScorePop(int points, Point place, PopTimes times) {
    const int shown = points * (fight_.state.multiplier + prizeFactor_);
    popText(fillText("+%d", {shown}), place, 1, times);
}

void ScoreBoard::popCoinCount(Point place, int coins) {
    const std::string text = fillText(LocalizedString("+%d\nCoins"), {coins * fight_.state.round});
    popText(text, place, 1, {.stay = 0.2f, .fadeIn = 0.21f});
}
