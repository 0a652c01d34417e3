/*
 * Builds the counters, icons, walls and pause button once, then keeps them current by listening to
 * the fight's events. Score and coins are read afresh from the score board at each event, not
 * summed from the amounts told, so the labels cannot drift from the totals.
 */
#include "Gameplay/Show/Display.h"

#include <algorithm>

#include "App/GameSettings.h"
#include "Gameplay/Game.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"
#include "actions/Actions.h"

namespace {

constexpr int counterZ = 16;
constexpr int menuZ = 17;
// The coin counter fits between two icons, less this much at each: centres 200 apart leave 152.
constexpr float halfCoinIcon = 24;
constexpr float widestScore = 170;

void showCount(BitmapLabel& label, int count, float firstScale) {
    label.setText(std::to_string(count));
    // A gain during a running pop cuts it off. The new one ends at scale 1, so the label never
    // keeps a size from halfway.
    label.stopAllActions();
    label.runAction(
        act::sequence(act::scaleTo(0.05f, firstScale), act::scaleTo(0.05f, 1.3f), act::scaleTo(0.05f, 1)));
}

}  // namespace

// Several members are built from places_ and sheet_, so the class must declare these two before
// them.
Display::Display(Game& game, std::function<void()> pause)
    : game_(game),
      places_(game.fight.view),
      sheet_(game.sheets.find("CommonA")),
      hearts_(game.fight, places_),
      multiplier_(game.fight, places_),
      score_(addCounter(places_.score, widestScore)),
      coins_(addCounter(places_.coins, places_.doubleCoinIcon.x - places_.coinIcon.x - 2 * halfCoinIcon)),
      round_(put(*sheet_, Node::create(), places_.round, 1, counterZ)) {
    addWalls();
    coinIcon_ = put(*sheet_, Sprite::fromFrame("Coin_rotate_0.png"), places_.coinIcon, 0.8f, 15);
    auto doubled =
        put(*sheet_, Sprite::fromFrame("DoubleCoinIconOnGame.png"), places_.doubleCoinIcon, 0.8f, 15);
    coinIcon_->setTag(playsOnTag);
    doubled->setTag(playsOnTag);

    pauseButton_ = makeButton("Pause.png", std::move(pause));
    pauseButton_->setPosition(game.fight.view.corner() +
                              GameSettings::sharedGameSettings().getpasuseMenuPostion_());
    pauseButton_->setEnabled(false);
    game.scene().addChild(Menu::create({pauseButton_}), menuZ);
    listen();
}

void Display::addWalls() {
    for (const auto& wall : places_.walls)
        put(*sheet_, Sprite::fromFrame(wall.frame), wall.place)
            ->setScale(places_.wallScale.x, places_.wallScale.y);
    put(*sheet_, Sprite::fromFrame("RoundPlate.png"), places_.round);
    auto lip = put(*game_.sheets.find("CommonD"), Sprite::fromFrame("game_floorcover.png"), {509, 8}, 1, 1);
    // Never below 1.25, and more for a wide view: one 1.5 times the stage's width stretches the
    // lip to 1.5.
    lip->setScale(std::max(1.25f, game_.fight.view.width / StageView::stage.width), 1);
}

Ref<BitmapLabel> Display::addCounter(Point place, float widest) {
    constexpr float height = 40;
    return putText(game_.scene(), BitmapLabel::create("0", "35-hd.fnt"), place, 1, {widest, height},
                   counterZ);
}

void Display::listen() {
    FightEvents& events = game_.fight.events;
    events.on<ScoreGained>([this](const ScoreGained&) { showCount(*score_, game_.score.gameScore(), 0.8f); });
    events.on<CoinsGained>([this](const CoinsGained&) {
        showCount(*coins_, game_.score.coinCount(), 1);
        // Repeated after every change, since a longer number makes the label wider.
        keepBetween(*coins_, places_.coinIcon.x + halfCoinIcon, places_.doubleCoinIcon.x - halfCoinIcon);
    });
    events.on<CoinBagBurst>([this](const CoinBagBurst&) {
        // Bags bursting in quick succession restart the flip instead of running several at once.
        coinIcon_->stopAllActions();
        coinIcon_->runAction(act::animate("Coin_Flip"));
    });
    events.on<RoundReady>([this](const RoundReady& round) { showRound(round.round); });
}

void Display::showRound(int round) {
    // The digits are rebuilt each time, so the old ones must go first.
    round_->removeAllChildren();
    const std::string digits = std::to_string(round);
    constexpr float step = 18;
    // Centres the row on the plate: two digits stand at -9 and 9, three at -18, 0 and 18.
    float x = -step * (digits.size() - 1) / 2;
    for (const char digit : digits) {
        // Each digit has its own frame, so 12 is drawn from 1.png and 2.png.
        put(*round_, Sprite::fromFrame(std::string(1, digit) + ".png"), {x, 0},
            digits.size() > 1 ? 0.85f : 1);
        x += step;
    }
}
