/*
 * Pays for a survived round and shows it. Score, heart and coins are booked during the call
 * itself, while labels, light and coin bursts play on through actions and timers and then remove
 * themselves. The timers hold the game by reference, so it must still be there when they fire.
 */
#include "Gameplay/RoundBonus.h"

#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "Gameplay/Game.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"
#include "actions/Actions.h"
#include "graphics/ParticleSystem.h"
#include "text/TextFormat.h"

static constexpr int labelZ = 13;

void displayRoundBonus(Game& game) {
    SoundManager::playSoundEffect(Sound::HealthBagBurst);
    // Round 1 gives nothing, round 3 gives 600.
    const int bonus = 300 * (game.fight.state.round - 1);
    // A whole-number division, so the multiplier must not be 0: 600 at a multiplier of 7 adds 85.
    // The label shows the undivided bonus.
    game.score.addScore(bonus / game.fight.state.multiplier);

    const Point place(512, 350);
    auto light = put(game.scene(), Sprite::fromFile("Revive-hd.png"), place, 1.5f);
    // The light turns without end, so it stays until the label's last step takes it away.
    light->runAction(act::repeatForever(act::rotateBy(0.9f, 5)));
    const std::string text = fillText(LocalizedString("%d \n ROUND BONUS"), {bonus});
    auto label = putText(game.scene(), makeLabel(text, headingFont, 500), place, 1, {600, 170}, labelZ);
    // The steps add up to 1.95 seconds, after which label and light go together.
    label->runAction(
        act::sequence(act::delay(0.1f), act::fadeIn(0.05f), act::scaleTo(0.1f, 1.5f), act::scaleTo(0.1f, 1),
                      act::repeat(act::sequence(act::scaleTo(0.1f, 1.2f), act::scaleTo(0.1f, 1)), 2),
                      act::delay(1.1f), act::fadeOut(0.1f), act::callWithNode([light](Node& label) {
                          light->removeFromParent();
                          label.removeFromParent();
                      })));
}

static void playCoinBurst(Game& game, Point place, bool isBig) {
    // Needs the part "CommonHQD" to be loaded when the burst starts, which can be 0.6 s after the
    // bonus was given; otherwise find has no node to put it on.
    auto burst = put(*game.sheets.find("CommonHQD"), Sprite::fromFrame("Coin_Bag_Burst/CoinBag_Burst_0.png"),
                     place, 1.2f, 1);
    burst->setTag(playsOnTag);
    burst->runAction(act::sequence(act::animate("CoinBag_BurstW"), act::remove()));
    if (isBig) {
        SoundManager::playSoundEffect(Sound::CoinBagBurst2);
    } else {
        SoundManager::playSoundEffect(Sound::CoinBagBurst1);
        SoundManager::playSoundEffect(Sound::Coin);
    }
}

void giveWinningBonuses(Game& game) {
    constexpr int z = 16;
    put(game.scene(), ParticleSystem::create("RoundNum.plist"), {512, 710}, 1, z);
    put(game.scene(), ParticleSystem::create("Health.plist"), {512, 384}, 2, z);
    put(game.scene(), ParticleSystem::create("HealthIncrease.plist"),
        game.fight.view.corner() + Point(80, 700), 1, z);
    SoundManager::playSoundEffect(Sound::HealthBagBurst);
    // At full health the heart adds nothing, but the hero is no longer tired.
    game.damage.addMoreHealthToBimzo(1);
    game.hero->setBimzoAnimationType(BimzoAnimationType::HeartGained);

    auto label = putText(game.scene(), makeLabel("* +1 HEART *\n +100 COIN BOUNS!", headingFont, 1000),
                         {512, 320}, 1, {900, 170}, labelZ);
    // Hidden at first, or it would be seen during the delay before it fades in.
    label->setOpacity(0);
    label->runAction(act::sequence(act::delay(0.1f), act::fadeIn(0.05f), act::delay(0.6f),
                                   act::scaleTo(0.1f, 0.8f), act::remove()));

    // Three names keep three timers, so that the bursts follow each other 0.2 s apart.
    game.layer.scheduleOnce("coinBurst1", 0.2f, [&game] { playCoinBurst(game, {250, 500}, false); });
    game.layer.scheduleOnce("coinBurst2", 0.4f, [&game] { playCoinBurst(game, {512, 600}, true); });
    game.layer.scheduleOnce("coinBurst3", 0.6f, [&game] { playCoinBurst(game, {700, 500}, false); });
    game.score.addCoinCount(100);
}
