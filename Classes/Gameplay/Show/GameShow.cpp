/*
 * Owns the parts of the show and decides when each has its turn. In round 1 openGame() uncovers
 * the stage and starts the entry, whose callbacks lead to the first board or, in a lesson,
 * straight to play; later rounds go from their board to playBegins(). Three holds, for the
 * specials, the aura's time and the hero, are taken and dropped as the fight's events come in.
 */
#include "Gameplay/Show/GameShow.h"

#include "App/Progress.h"
#include "Gameplay/Game.h"
#include "Gameplay/Show/Cues.h"
#include "Widgets/Popups.h"
#include "Widgets/UILayer.h"
#include "graphics/ColorLayer.h"

// The two callbacks given to the specials reach aura_ and blast_, which are built after them, so
// they must not be called during construction. The specials are held from the start, until
// openGame() releases them.
GameShow::GameShow(Game& game)
    : game_(game),
      display_(game, [this] { showPauseMenu(); }),
      specials_(
          game, [this] { aura_.load(AuraShow::Price::One); }, [this] { blast_.loadBlaster(); }),
      board_(game),
      entry_(game),
      rounds_(game, board_),
      lesson_(game),
      specialLesson_(game, specials_),
      gearHints_(game),
      powerUp_(game, display_, gearHints_),
      powerUpScene_(game, board_, powerUp_),
      aura_(game, specials_, display_.multiplier()),
      blast_(game, specials_, display_.multiplier()),
      pause_(game, display_),
      death_(game, {aura_, powerUp_, specials_, pause_}),
      specialsAway_(game.fight.holds.specials.take()) {
    listen();
}

void GameShow::listen() {
    FightEvents& events = game_.fight.events;
    events.on<RoundReady>([this](const RoundReady& round) {
        if (round.round == 1)
            openGame();
        else
            rounds_.showNextRound([this] { playBegins(); });
    });
    events.on<MissionCompleted>([](const MissionCompleted& completed) {
        popups().showMissionBanner(completed.mission, ScreenId::Gameplay);
    });
    // Drops the hold on the hero that was taken when the boss began to die.
    events.on<RoundWon>([this](const RoundWon& won) {
        rounds_.showRoundWon(won.round - 1);
        hero_.reset();
    });
    events.on<BossExpected>(
        [this](const BossExpected&) { specialsAway_ = game_.fight.holds.specials.take(); });
    events.on<BossDying>([this](const BossDying&) {
        holdSpecials();
        hero_ = game_.fight.holds.hero.take();
    });
    events.on<HeroAfraid>([this](const HeroAfraid& fear) { fear.over ? releaseSpecials() : holdSpecials(); });
}

// Assigning a new hold replaces the one that the member had, so it does no harm when the specials
// are held already.
void GameShow::holdSpecials() {
    specialsAway_ = game_.fight.holds.specials.take();
    auraTime_ = aura_.holdTime();
}

void GameShow::releaseSpecials() {
    specialsAway_.reset();
    auraTime_.reset();
}

void GameShow::openGame() {
    auto cover = ColorLayer::create({0, 0, 0});
    cover->runAction(act::sequence(act::fadeTo(0.2f, 0), act::remove()));
    game_.layer.addChild(cover, 100);
    game_.backdrop.showFloor();
    // The entry starts at 0.3 seconds and the specials are released at 2. The hero is announced
    // 1.24 seconds into the entry, at about 1.54 here.
    playCues(game_.layer, {{0.3f,
                            [this] {
                                pause_.setAllowed(true);
                                game_.fight.events.tell(GameBegins{});
                                game_.freeze.inGamePause();
                                entry_.play({.announced = [this] { heroAnnounced(); },
                                             .arrived = [this] { heroArrived(); }});
                            }},
                           {2, [this] { releaseSpecials(); }}});
}

void GameShow::heroAnnounced() {
    game_.hero->hatEntry();
    // In a lesson there is no board, and heroArrived() starts the play. Otherwise the board's
    // callback does, so play starts once in either case.
    if (game_.fight.state.inLesson()) return;
    rounds_.showFirstRound([this] { playBegins(); });
    const PowerUpType chosen{stored(keys::chosenPowerUp)};
    if (!isPunch(chosen) && !isHeadGear(chosen) && !isSpecial(chosen)) return;
    game_.sessions.holdCoins();
    // The cue carries a hold of its own. The release at 2 seconds drops just the member's, while
    // this one lasts until the power-up is handed over, about 4 seconds after the opening.
    playCues(game_.layer, {{2.5f, [this, chosen, specialsAway = game_.fight.holds.specials.take()] {
                                powerUpScene_.updateCollectedPowerUp(chosen);
                            }}});
}

void GameShow::heroArrived() {
    if (game_.fight.state.inLesson()) game_.rounds.startPlay();
}

void GameShow::playBegins() {
    game_.rounds.startPlay();
    // In round 1 openGame() has its own cue for the release; in later rounds the specials come
    // back 1.7 seconds after play begins.
    if (game_.fight.state.round == 1) return specialLesson_.expect();
    playCues(game_.layer, {{1.7f, [this] { releaseSpecials(); }}});
}

void GameShow::update() {
    powerUpScene_.update();
    gearHints_.update();
    specialLesson_.update();
}

void GameShow::popupClosed(PopupKind kind) {
    if (kind == PopupKind::Missions) pause_.resumeDelay();
}
