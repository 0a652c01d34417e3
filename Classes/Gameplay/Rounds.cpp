/*
 * Carries a game through its rounds as a cycle. begin() plans a round and queues its theatre's
 * textures, update() advances that loading tick by tick, and sheetsAreIn() brings the company in
 * and tells RoundReady. Enemies wait until startPlay() is called from outside. A dying boss
 * schedules the closing steps on the game's layer, and one of those calls begin() again for the
 * next round.
 */
#include "Gameplay/Rounds.h"

#include "App/GameState.h"
#include "App/Progress.h"
#include "App/Theaters.h"
#include "Gameplay/Game.h"
#include "Gameplay/MusicFades.h"
#include "Gameplay/RoundBonus.h"
#include "Widgets/UILayer.h"

Rounds::Rounds(Game& game)
    : game_(game), opening_(game.fight.holds.beforePlay.take()), touches_(game.fight.holds.touches.take()) {
    game.fight.events.on<BossDying>([this](const BossDying& boss) { bossDies(boss.type); });
    game.fight.events.on<BossKilled>([this](const BossKilled&) { game_.backdrop.displayCrack(5); });
}

void Rounds::begin() {
    FightState& state = game_.fight.state;
    const int gamesPlayed = stored(keys::gamesPlayed);
    // Few games played count only in rounds 1 and 2: round 3 of a first game is no longer a
    // beginner's, unless it is in a lesson.
    const bool isBeginner = (state.round <= 2 && gamesPlayed <= 2) || state.inLesson();
    // Decided first, because the offers below are drawn from the plan and sheetsAreIn() loads its
    // front session.
    plan_ = decideSessionPlay(state.round, isBeginner, randomSource());
    game_.offers.decidePowerupSequence(plan_, state.round, gamesPlayed, randomSource());
    state.monster = MonsterType(randomSource().below(2));

    if (state.round == 1) game_.backdrop.readAhead();
    const Theater& theater = theaterFor(state.theater());
    const std::string word(theater.word);
    std::vector<TextureFile> textures{
        {"PupSheet_" + word + "1-hd.png"},
        {"WHPSheet_" + std::string(theater.letter) + "-hd.png"},
        {"MaskAndOcto_" + word + "1-hd.png"},
    };
    if (state.monster == MonsterType::Hydra) textures.push_back({"HydraSheet-hd.png"});
    theaterTextures_ = std::make_shared<TextureSteps>(std::move(textures));
}

void Rounds::update() {
    if (!theaterTextures_ || !theaterTextures_->advance()) return;
    // Cleared before going on, so that the arrival runs once for each begin() and later ticks stop
    // at the null check.
    theaterTextures_ = nullptr;
    sheetsAreIn();
}

void Rounds::sheetsAreIn() {
    game_.company.enterTheater();
    game_.company.load(plan_.front());
    game_.bags.startRound();
    // Later rounds skip this because the backdropFalls step has loaded the backdrop already, 0.1 s
    // before begin().
    if (game_.fight.state.round == 1)
        game_.backdrop.loadTheater();
    else
        giveWinningBonuses(game_);
    game_.fight.events.tell(RoundReady{game_.fight.state.round});
}

void Rounds::startPlay() {
    opening_.reset();
    touches_.reset();
    game_.freeze.inGameResume();
    game_.sessions.start(plan_);
}

void Rounds::bossDies(MonsterType boss) {
    struct Step {
        std::string_view name;
        float octopus, hydra;  // seconds into its death scene
        void (Rounds::*run)();
    };
    // The order matters: countRound() raises the round that the later steps read, and the new
    // backdrop is loaded before begin() runs.
    static constexpr Step steps[] = {
        {"roundIsOver", 1.5f, 1.9f, &Rounds::countRound},      {"celebrate", 1.6f, 2.3f, &Rounds::celebrate},
        {"nextTheater", 2.2f, 2.9f, &Rounds::drawTheater},     {"roundBonus", 3.0f, 3.7f, &Rounds::showBonus},
        {"backdropFalls", 5.35f, 6.05f, &Rounds::loadTheater}, {"nextRound", 5.45f, 6.15f, &Rounds::begin},
        {"heroGoesOn", 6.0f, 6.7f, &Rounds::resumeHero},
    };
    // Given back by startPlay() of the next round.
    touches_ = game_.fight.holds.touches.take();
    game_.sessions.stop();
    for (const Step& step : steps) {
        game_.layer.scheduleOnce(step.name, boss == MonsterType::Octopus ? step.octopus : step.hydra,
                                 [this, run = step.run] { (this->*run)(); });
    }
}

void Rounds::countRound() {
    game_.record.reportRound(game_.score.gameScore(), game_.score.coinCount());
    ++game_.fight.state.round;
    game_.fight.state.session = 0;
    fadeMusic(game_.layer, MusicFade::ToRound, 0.1f);
}

// The round is already raised here, so winning round 1 tells 2.
void Rounds::celebrate() { game_.fight.events.tell(RoundWon{game_.fight.state.round}); }

void Rounds::drawTheater() {
    FightState& state = game_.fight.state;
    game_.company.leaveTheater();
    store().setValue(keys::mostRounds, std::max(stored(keys::mostRounds), state.round));
    GameState::sharedGameState().setnumGameTheater_(state.round);
    GameState::sharedGameState().getRandomTheater();
    game_.backdrop.readAhead();
}

void Rounds::showBonus() {
    displayRoundBonus(game_);
    // Held until resumeHero(), 3 seconds later for either boss.
    hero_ = game_.fight.holds.hero.take();
}

void Rounds::loadTheater() { game_.backdrop.loadTheater(); }
void Rounds::resumeHero() { hero_.reset(); }
