#include "Gameplay/Rounds.h"

#include "App/GameState.h"
#include "App/Theaters.h"
#include "Gameplay/Game.h"

void Rounds::begin() {
    const Theater& theater = theaterFor(game_.fight.state.theater);
    const std::string word(theater.word);
    theaterTextures_ = std::make_shared<TextureSteps>(std::vector<TextureFile>{
        {"PupSheet_" + word + "1-hd.png"},
        {"WHPSheet_" + std::string(theater.letter) + "-hd.png"},
        {"MaskAndOcto_" + word + "1-hd.png"},
        {"HydraSheet-hd.png"},
    });
}

void Rounds::update() {
    if (!theaterTextures_ || !theaterTextures_->advance()) return;
    theaterTextures_ = nullptr;
    sheetsAreIn();
}

void Rounds::sheetsAreIn() {
    game_.backdrop.loadTheater();
    game_.fight.events.tell(RoundReady{game_.fight.state.round});
}

void Rounds::startPlay() {
    game_.freeze.inGameResume();
    game_.setTouchEnabled(true);
    game_.fight.events.tell(SessionStarted{0});
}
