#include "Gameplay/ScoreBoard.h"

#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "App/StatisticsManager.h"
#include "Fight/Fight.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "graphics/Sprite.h"
#include "text/TextFormat.h"

static constexpr int labelZ = 13;

ScoreBoard::ScoreBoard(Fight& fight)
    : fight_(fight),
      prizeFactor_(StatisticsManager::sharedStatisticsManager().getInt("Score_Multiplier") >= 1 ? 5 : 0) {}

void ScoreBoard::addScore(int points) {
    const int gain = points * fight_.state.multiplier;
    score_ += gain + points * prizeFactor_;
    fight_.events.tell(ScoreGained{gain});
}

void ScoreBoard::addCoinCount(int coins) {
    constexpr int roundBonus = 100;
    constexpr int totalWithoutFactor = 50;
    if (coins != roundBonus && coins_ != totalWithoutFactor) coins *= fight_.state.round;
    const int credited = 2 * coins;
    coins_ += credited;
    fight_.events.tell(CoinsGained{coins, credited});
    addScore(5);
}

static void floatLabel(Fight& fight, const std::string& text, Point place, PopTimes times,
                       float fadeInSeconds) {
    auto label = put(fight.stage.scene(), makeLabel(text, headingFont, 500), place, 1, labelZ);
    label->setOpacity(0);
    label->runAction(act::sequence(act::delay(times.wait), act::fadeIn(fadeInSeconds), act::delay(times.stay),
                                   act::fadeOut(0.1f), act::remove()));
}

void ScoreBoard::showScorePop(int points, Point place, PopTimes times) {
    const int shown = points * (fight_.state.multiplier + prizeFactor_);
    floatLabel(fight_, fillText("+%d", {shown}), place, times, 0.08f);
}

void ScoreBoard::popCoinCount(Point place, int coins) {
    const std::string text = fillText(LocalizedString("+%d\nCoins"), {coins * fight_.state.round});
    floatLabel(fight_, text, place, {.stay = 0.2f}, 0.21f);
}

void ScoreBoard::displayRoundBonus() {
    SoundManager::playSoundEffect(23);
    const int bonus = 300 * (fight_.state.round - 1);
    addScore(bonus / fight_.state.multiplier);

    Node& scene = fight_.stage.scene();
    const Point place = fight_.layout.centered(512, 350);
    auto light = put(scene, Sprite::fromFile("Revive-hd.png"), place, 1.5f);
    light->runAction(act::repeatForever(act::rotateBy(0.9f, 5)));
    auto label =
        put(scene, makeLabel(fillText(LocalizedString("%d \n ROUND BONUS"), {bonus}), headingFont, 500),
            place, 1, labelZ);
    std::vector<Ref<Action>> steps{act::delay(0.1f), act::fadeIn(0.05f)};
    for (const float scale : {1.5f, 1.0f, 1.2f, 1.0f, 1.2f, 1.0f}) steps.push_back(act::scaleTo(0.1f, scale));
    for (const auto& step : {act::delay(1.1f), act::fadeOut(0.1f), act::callWithNode([light](Node& label) {
                                 label.removeFromParent();
                                 light->removeFromParent();
                             })}) {
        steps.push_back(step);
    }
    label->runAction(act::sequence(steps));
}
