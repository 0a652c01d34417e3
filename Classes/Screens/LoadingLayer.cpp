/*
 * Drops the interface's textures, puts up the loading card and then loads the game's sheets in
 * steps, one call of advance() per tick, so that the card can go on moving. When the last step is
 * done, the entry sounds are loaded and the game follows 0.1 seconds later.
 */
#include "Screens/LoadingLayer.h"

#include "App/Localisation.h"
#include "App/SceneManager.h"
#include "App/Sheets.h"
#include "App/SoundManager.h"
#include "Widgets/LoadingCard.h"
#include "Widgets/Makers.h"
#include "base/Log.h"

bool LoadingLayer::init() {
    if (!UILayer::init()) return false;
    // Turns the music down a step every 0.2 seconds until SoundManager reports that the fade is
    // done.
    schedule("musicFade", 0.2f, [this] {
        if (SoundManager::changeBGMusicVolume(MusicFade::OutBeforeGame)) unschedule("musicFade");
    });
    dropInterface();

    const float textScale = scaleByLanguage(0.6f, {{{LanguageCode::Japanese}, 0.55f}});
    card_ = LoadingCard::create({.fadeInSeconds = 0.8f, .textWidth = 600, .textScale = textScale},
                                LocalizedString("ACTIVATING PUNCHES.."));
    card_->showLater(
        {{0.8f, LocalizedString("CHARGING FIREWORKS..")}, {1, LocalizedString("GEARING POWERUPS..")}});
    addChild(card_);

    std::vector<TextureFile> steps;
    for (const std::string& sheet : gameSheets()) steps.push_back({sheet + ".png"});
    textures_ = std::make_shared<TextureSteps>(std::move(steps));
    scheduleUpdate();
    return true;
}

void LoadingLayer::update(float /*dt*/) {
    if (!textures_->advance()) return;
    SoundManager::preloadEntrySounds();
    logDebug("Dumping at Loading Layer");
    unscheduleUpdate();
    scheduleOnce("showNextScene", 0.1f, [this] { showNextScene(); });
}

void LoadingLayer::showNextScene() {
    // Loading may end before the fade does, so its timer has to go before the music is stopped.
    unscheduleAll();
    removeAllChildren();
    SoundManager::stopUIMusic();
    SceneManager::showGame();
}
