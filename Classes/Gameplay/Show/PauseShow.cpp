/*
 * Stops the fight for the pause menu and leads back into it. showPauseMenu() quiets the sound and
 * freezes the game; once the menu has closed, resumeDelay() starts a countdown, whose last step
 * calls resumeGame() to undo all of this. allowed_ guards the way in and stays false until the
 * fight moves again.
 */
#include "Gameplay/Show/PauseShow.h"

#include "App/Analytics.h"
#include "App/Layout.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "Gameplay/Game.h"
#include "Gameplay/Show/Display.h"
#include "JavaBridge.h"
#include "Missions/MissionsDoor.h"
#include "Widgets/Makers.h"
#include "Widgets/Popups.h"
#include "Widgets/UILayer.h"
#include "actions/Actions.h"
#include "graphics/ColorLayer.h"
#include "scene/Stage.h"

static constexpr int z = 17;

void PauseShow::setAllowed(bool allowed) {
    allowed_ = allowed;
    display_.setPauseEnabled(allowed);
}

void PauseShow::showPauseMenu() {
    if (!allowed_) return;
    // Off at once, so a second press during the menu or the countdown ends at the check above.
    setAllowed(false);
    pauseBeeSession();
    SoundManager::setMusicVolume(0.15f);
    SoundManager::pauseAllSounds();
    SoundManager::playSoundEffect(Sound::Click);
    game_.freeze.standStill();

    popups().openMissions(ScreenId::Gameplay);
    analytics().logEvent("UserInitiatedMissionPopUp",
                         {{"fromLayer", "GameLayer"}, {"MissionView", missionsView()}});
}

void PauseShow::resumeDelay() {
    game_.layer.freeze();
    auto shade = ColorLayer::create({0, 0, 0}, 180);
    shade->runAction(act::sequence(act::fadeTo(3, 62), act::remove()));
    game_.layer.addChild(shade, z);
    count(3);
}

// Each label calls for the next one after 0.25 + 0.5 seconds. From 3 that makes 3, 2, 1 and GO,
// four labels in 3 seconds, as long as the shade takes to fade.
void PauseShow::count(int left) {
    const Point middle = Layout{stage().windowSize()}.center();
    auto label = put(game_.layer, left > 0 ? makeLabel(std::to_string(left)) : makeLabel("GO"), middle, 0, z);
    label->runAction(act::sequence(
        act::scaleTo(0.25f, 1.5f),
        act::call([left] { SoundManager::playSoundEffect(left > 0 ? Sound::Resume : Sound::Tick); }),
        act::delay(0.5f), act::call([this, left] { left > 0 ? count(left - 1) : resumeGame(); }),
        act::remove()));
}

void PauseShow::resumeGame() {
    analytics().logEvent("GameResume", {{"RankNum", getPlayerLevel()}});
    SoundManager::setMusicVolume(0.71f);
    SoundManager::resumeAllSounds();
    game_.freeze.moveOn();
    game_.layer.unfreeze();
    setAllowed(true);
}
