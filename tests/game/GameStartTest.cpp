// The way from the launch to the menus, into a game and back, as players take it.
#include <gtest/gtest.h>

#include <functional>

#include "App/Analytics.h"
#include "App/Localisation.h"
#include "App/SceneManager.h"
#include "JavaBridge.h"
#include "PlayDriver.h"
#include "TestFolder.h"
#include "graphics/TextureCache.h"
#include "scene/Stage.h"
#include "sound/Audio.h"

namespace {

// Each test launches by itself, because what is stored before the launch is often the point. The
// driver can quit and start again within a test, and the store lasts from one launch to the next.
class GameStart : public testing::Test {
protected:
    // Nothing was missing or damaged: no picture, sound, text or frame.
    ~GameStart() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    // May be called again after quit(), which makes it a second launch of the same player.
    void startToMenu() {
        driver_.start();
        driver_.runUntil("MainMenuLayer", 10);
    }
    // By the pause menu, which opens once the hero has come.
    void quitGame() {
        driver_.run(2);
        driver_.pressBackKey();
        driver_.run(0.5);
        // The pause menu's way out. The loading screen has to show within a second, and the main
        // menu after it.
        driver_.tap({358, 47});
        driver_.runUntil("UILoadingLayer", 1);
        driver_.runUntil("MainMenuLayer", 10);
    }
    LogLines log_;
    PlayDriver driver_;
};

TEST_F(GameStart, ANewPlayerReachesTheMenuEquipped) {
    startToMenu();
    // The test stores nothing itself, so these are the values that the launch writes into an empty
    // store.
    const std::pair<const char*, int> expected[] = {
        {"Coin_Count", 1000}, {"Zont_Count", 10},    {"Aura_Count", 5},       {"Fire_Count", 2},
        {"Costume_Punch", 2}, {"Costume_Cloth", 10}, {"Player_Level", 1},     {"Music_State", 1},
        {"MissionSlot_3", 3}, {"MissionSlot_4", -1}, {"IfShowGameCentre", 0}, {"Video_Called", 0},
    };
    for (auto [key, value] : expected) EXPECT_EQ(driver_.stored(key), value) << key;
    EXPECT_EQ(audio().musicFile(), "BG_UI.ogg");
}

TEST_F(GameStart, AReturningPlayerFindsEverythingAsLeft) {
    driver_.store("GamePlay_Sessions", 3);
    driver_.store("Coin_Count", 77);
    // 2 is the silent state, as the volume of 0 below shows. A new player gets 1.
    driver_.store("Music_State", 2);
    driver_.store("Current_Language", codeOf(LanguageCode::German));
    driver_.store("Achievement_Total_Score", 5000);
    // Two launches, because the first could read the values well and still save defaults over
    // them, which only the second would notice.
    for (int launch = 1; launch <= 2; ++launch) {
        startToMenu();
        EXPECT_EQ(driver_.stored("Coin_Count"), 77);
        EXPECT_EQ(driver_.stored("Achievement_Total_Score"), 5000);
        EXPECT_EQ(getCurrentLanguage(), LanguageCode::German);
        EXPECT_EQ(LocalizedString("PLAY"), "SPIELEN");
        EXPECT_EQ(audio().musicVolume(), 0);
        driver_.quit();
    }
}

TEST_F(GameStart, AChosenLanguageLastsBeforeTheFirstGame) {
    // The system's language is used as long as none has been chosen. It stays German throughout,
    // so Spanish after the relaunch can only come from the player's choice.
    setDesktopLanguage(codeOf(LanguageCode::German));
    startToMenu();
    EXPECT_EQ(getCurrentLanguage(), LanguageCode::German);
    setCurrentLanguage(LanguageCode::Spanish);
    driver_.quit();
    startToMenu();
    EXPECT_EQ(getCurrentLanguage(), LanguageCode::Spanish);
    // This setting is not part of the fixture. Left at German, it would reach the tests that run
    // later. The checks above don't stop the test, so this line is reached even if one fails.
    setDesktopLanguage(-2);
}

TEST_F(GameStart, TheFirstStartOnlineLeavesTheMusicToTheFilm) {
    // Must come before the launch, which is when it is decided whether a film opens the game.
    // Offline, Video_Called stays 0 and the music starts at once.
    driver_.setOnline(true);
    startToMenu();
    EXPECT_EQ(audio().musicFile(), "");
    EXPECT_EQ(driver_.stored("Video_Called"), 1);
    // By the second launch the film has been shown, and the menu has its music although the player
    // is still online.
    driver_.quit();
    startToMenu();
    EXPECT_EQ(audio().musicFile(), "BG_UI.ogg");
}

TEST_F(GameStart, TheBackgroundSavesAndHoldsEverything) {
    driver_.start();
    driver_.runUntil("MainMenuLayer", 10);
    driver_.store("Coin_Count", 1234);
    EXPECT_TRUE(analytics().isInSession());
    driver_.enterBackground();
    EXPECT_FALSE(analytics().isInSession());
    EXPECT_FALSE(audio().isMusicPlaying());
    // The spot that begins a game. In the background the tap must have no effect, neither now nor
    // after the return; the same tap works once the game is in front again.
    driver_.tap({512, 420});
    driver_.run(1);
    EXPECT_EQ(driver_.screen(), "MainMenuLayer") << "nothing moves meanwhile";
    driver_.enterForeground();
    EXPECT_TRUE(analytics().isInSession());
    EXPECT_TRUE(audio().isMusicPlaying());
    driver_.tap({512, 420});
    driver_.run(0.1);
    EXPECT_EQ(driver_.screen(), "LoadingLayer");
}

TEST_F(GameStart, WhatIsOnStageAtTheEndStillFindsItsServices) {
    // A node that looks around while it is being destroyed. sharedExists() asks whether a service
    // is there without creating it, which a plain call such as audio() might do.
    struct Witness : Node {
        explicit Witness(bool& found) : found(found) {}
        ~Witness() override { found = sharedExists<Audio>() && sharedExists<TextureCache>(); }
        bool& found;
    };
    startToMenu();
    bool found = false;
    // The stage gets the only reference, so the witness goes when the scene goes, in quit(). The
    // flag lives in the test and is still there to be written.
    stage().runningScene()->addChild(std::make_shared<Witness>(found));
    driver_.quit();
    EXPECT_TRUE(found) << "it would open the sound device again";
}

TEST_F(GameStart, AGameLoadsWhatTheHeroWearsAndReturnsToTheMenu) {
    driver_.store("GamePlay_Sessions", 1);
    driver_.store("Costume_Cloth", 14);
    driver_.store("Costume_Punch", 9);
    driver_.store("Aura_Equipped", 4);
    startToMenu();
    driver_.tap({512, 420});
    driver_.runUntil("GameLayer", 10);
    // Three of these go with the stored cloth, punch and aura; none of the tests' other values ask
    // for them.
    for (const char* file :
         {"Milatary-hd.png", "Dragon_Punch-hd.png", "Aura_FireAndMagnet-hd.png", "RB-hd.png"}) {
        EXPECT_TRUE(textureCache().find(file)) << file;
    }
    EXPECT_FALSE(textureCache().find("Map-hd.png")) << "the menus' textures have made room";
    EXPECT_EQ(audio().musicFile(), "");

    // And the other way round: the costume's texture goes, the map's comes back, and so does the
    // menu's music.
    quitGame();
    EXPECT_FALSE(textureCache().find("Milatary-hd.png"));
    EXPECT_TRUE(textureCache().find("Map-hd.png"));
    EXPECT_EQ(audio().musicFile(), "BG_UI.ogg");
}

// Plays three short games and compares what the menu holds after each. A leak of a single node or
// timer per game shows in the second.
TEST_F(GameStart, GamesLeaveNothingBehind) {
    driver_.store("GamePlay_Sessions", 1);
    startToMenu();
    PlayDriver::Stats first{};
    for (int game = 1; game <= 3; ++game) {
        driver_.tap({512, 420});
        driver_.runUntil("GameLayer", 10);
        quitGame();
        driver_.run(0.5);
        const auto now = driver_.stats();
        // The first game sets the measure rather than the fresh menu, as some things may be loaded
        // once and kept for good.
        if (game == 1) first = now;
        EXPECT_EQ(now.textures, first.textures) << game;
        EXPECT_EQ(now.timers, first.timers) << game;
        EXPECT_EQ(now.nodes, first.nodes) << game;
    }
}

TEST_F(GameStart, EverySceneChangeOpensItsScreen) {
    startToMenu();
    // Pairs the name of the screen with the call that should open it. Several calls share the
    // shop, which opens on different shelves.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"Map", [] { SceneManager::showMap(MapForm::Normal, ScreenId::MainMenu); }},
        {"SelectionLayer", SceneManager::showSelection},
        {"GoalLayer", [] { SceneManager::showGoals(1); }},
        {"ShopLayer", [] { SceneManager::showCostumesLayer(1); }},
        {"ShopLayer", [] { SceneManager::showPowerUpLayer(1); }},
        {"ShopLayer", [] { SceneManager::showDecorLayer(1); }},
        {"Box", SceneManager::showBoxLayer},
        {"GameOverLayer", SceneManager::showGameOverLayer},
    };
    for (const auto& [screen, change] : changes) {
        change();
        // A tenth of a second is all a screen gets to open. The half second after it lets a
        // transition finish before the next change begins.
        driver_.runUntil(screen, 0.1);
        driver_.run(0.5);
    }
    // The game-over screen fades in after a game only.
    for (int notFromGame : {0, 1}) {
        SceneManager::showMainMenu();
        driver_.runUntil("MainMenuLayer", 0.1);
        driver_.store("NotFromGame", notFromGame);
        SceneManager::showGameOverLayer();
        driver_.runUntil("GameOverLayer", 0.1);
        // 0 means that a game has just ended, and the screen fades in. With 1 it is simply there.
        EXPECT_EQ(stage().isInTransition(), notFromGame == 0);
        driver_.run(0.5);
    }
}

TEST_F(GameStart, SurvivesAMonkey) {
    startToMenu();
    // Plays at random for 30 seconds. There is nothing to compare: the test passes if the program
    // survives and the fixture finds the log empty.
    driver_.monkey().play(30);
}

}  // namespace
