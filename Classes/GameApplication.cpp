/*
 * Sets the game up at launch and answers the system as the app leaves, returns and ends. Timing,
 * textures and search folders are ready before the first scene is shown. Going to the background
 * saves, halts stage and sound and ends the analytics session; coming back lets both run on and
 * starts a new session. Losing focus saves too, but leaves everything running.
 */
#include "GameApplication.h"

#include "App/Analytics.h"
#include "App/Progress.h"
#include "GamePopups.h"
#include "GameScreens.h"
#include "Gameplay/GameLayer.h"
#include "JavaBridge.h"
#include "Screens/IntroLayer.h"
#include "base/Log.h"
#include "base/MainThread.h"
#include "files/Files.h"
#include "graphics/TextureCache.h"
#include "scene/Stage.h"
#include "sound/Audio.h"

static void setSearchFolders() {
    files().setSearchFolders({
        "Sound_ima4",
        "Sound_ima4/Aura_Blast",
        "Sound_ima4/Bee_Punch",
        "Sound_ima4/Box",
        "Sound_ima4/Common",
        "Sound_ima4/Electric_Punch",
        "Sound_ima4/Euro",
        "Sound_ima4/Fire_Punch",
        "Sound_ima4/Gear_Alien",
        "Sound_ima4/Gear_Arcade",
        "Sound_ima4/Gear_Bomb",
        "Sound_ima4/Gear_DNA",
        "Sound_ima4/Gear_Missile",
        "Sound_ima4/Ice_Punch",
        "Sound_ima4/Indian",
        "Sound_ima4/Laser",
        "Sound_ima4/Monster_Hydra",
        "Sound_ima4/Monster_Octopus",
        "Sound_ima4/Orien",
        "Sound_ima4/Poison_Punch",
        "Sound_ima4/Spider_Punch",
        "Sound_ima4/UI_Sounds",
        "Sound_ima4/VoiceOvers",
        "XMLData",
    });
}

// What the app's Java side has brought since the last tick belongs to it.
static void saveProgress() {
    // Work run after the save would be lost if the app ended before the next one.
    mainThread::runLasting();
    store().SaveData();
}

bool GameApplication::launched() {
    stage().setFrameInterval(1.0 / 60);
    textureCache().setDefaultFormat(PixelFormat::RGBA8888);
    setSearchFolders();

    // The makers of screens and popups are set before the first scene, which could otherwise ask
    // for one that nobody can make.
    SceneManager::setScreenMaker(std::make_unique<GameScreens>());
    setPopups(std::make_unique<GamePopups>());
    stage().whenBackKeyPressed(hideMenujni1);
    stage().showScene(IntroLayer::scene());
    audio();  // opening the sound device would hold up a frame later

    analytics().startSession();
    analytics().setCrashReports(true);
    analytics().setDebugLog(false);

    StatisticsManager::sharedStatisticsManager().LoadData();
    // This is written at each launch, over whatever was stored.
    store().setValue(keys::showsGameCentre, 1);
    logDebug("IfShowGameCentre :: %d", stored(keys::showsGameCentre));
    return true;
}

void GameApplication::enteredBackground() {
    // The layer may be null, and the menu opens only if the layer allows it just then. It opens
    // before the save, so anything it stores is saved as well, and before the stage is paused.
    GameLayer* game = GameLayer::sharedGameLayer();
    if (game && game->getbringPauseMenuBackground_()) game->showPauseMenu();
    saveProgress();
    stage().pause();
    audio().pause();
    analytics().endSession();
    logDebug("appdelegate background");
}

void GameApplication::enteredForeground() {
    // A pause menu that was opened on leaving is not closed here.
    stage().resume();
    audio().resume();
    analytics().startSession();
    logDebug("appdelegate foreground");
}

void GameApplication::becameActive() { logDebug("appdelegate active"); }

void GameApplication::losesFocus() {
    saveProgress();
    logDebug("appdelegate resignactive");
}

void GameApplication::terminates() {
    // The save comes before the stage is cleared, so the lasting work still finds the scenes in
    // place.
    saveProgress();
    analytics().endSession();
    stage().clear();
    logDebug("appdelegate terminate");
}

void GameApplication::memoryWarning() { logDebug("appdelegate memory warning"); }
void GameApplication::clockChanged() {}  // every tick is of one length, whatever the clock says
