/*
 * Shows a card while the interface's textures load, then brings back the interface's sheets and
 * sounds, frees the game's sounds and opens the screen for form_. update drives the loading frame
 * by frame; once it is done, update stops itself and showNextScene follows 0.4 seconds later.
 */
#include "Screens/UILoadingLayer.h"

#include "App/Localisation.h"
#include "App/Progress.h"
#include "App/SceneManager.h"
#include "App/Sheets.h"
#include "App/SoundManager.h"
#include "Widgets/LoadingCard.h"
#include "base/Log.h"

bool UILoadingLayer::init() {
    if (!UILayer::init()) return false;
    logDebug("SFX_State = %d", stored(keys::effects));
    // Repeats every 0.05 seconds until unscheduleAll in showNextScene ends it.
    schedule("musicFade", 0.05f, [] { SoundManager::changeBGMusicVolume(MusicFade::DownAfterGame); });
    addChild(LoadingCard::create({.fadeInSeconds = 0.3f, .textWidth = 800, .textScale = 0.55f}, cardText()));
    textures_ = std::make_shared<TextureSteps>(interfaceTextures());
    scheduleUpdate();
    return true;
}

std::string UILoadingLayer::cardText() const {
    if (form_ == LoadingForm::MainMenu) return LocalizedString("QUITTING LOSES THIS\n GAME'S PROGRESS!");
    bool beginner = getPlayerLevel() <= 1;
    return LocalizedString(beginner ? "LET'S TRY AGAIN!" : "YOU GAVE UP :(");
}

void UILoadingLayer::update(float /*dt*/) {
    if (!textures_->advance()) return;
    SoundManager::preloadUISounds();
    addInterfaceSheets();
    // Otherwise the next frame would find the textures loaded again and repeat the steps above.
    unscheduleUpdate();
    scheduleOnce("showNextScene", 0.4f, [this] { showNextScene(); });
}

void UILoadingLayer::showNextScene() {
    // Ends the music fade first, or it would go on lowering the volume under the interface's
    // music.
    unscheduleAll();
    SoundManager::playBackgroundMusicUI();
    removeAllChildren();
    // Dropped after the children, so that nothing on this layer still shows a picture from it.
    dropSheet("LadderShot-hd");
    SoundManager::stopAllSounds();
    SoundManager::unloadCommonSounds();
    SoundManager::unloadDefaultDieSounds();
    SoundManager::unloadDefaultHitSounds();
    SoundManager::unloadPowerUpSounds();
    switch (form_) {
        case LoadingForm::SpinBox:
            return SceneManager::showBoxLayer();
        case LoadingForm::MainMenu:
            return SceneManager::showMainMenu();
        case LoadingForm::GameOver:
            return SceneManager::showGameOverLayer();
    }
}
