/*
 * Once the fight says that a round is ready, shows the floor and then starts play; the back key
 * unloads the game towards the main menu.
 */
#include "Gameplay/GameShow.h"

#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"

GameShow::GameShow(Game& game) : game_(game) {
    game.fight.events.on<RoundReady>([this](const RoundReady&) {
        game_.backdrop.showFloor();
        game_.rounds.startPlay();
    });
}

void GameShow::update(float /*dt*/) {}

void GameShow::backKeyPressed() { game_.layer.unloadGame(LoadingForm::MainMenu); }
