/*
 * Checks which sound files are asked for, how the switches for effects and music act, and how the
 * music fades step by step. A request becomes visible by failing: the fixture listens to the log
 * and gathers the file names, and filesOf runs a callback and returns the names that it caused.
 * Settings are read back from the store and volumes from audio(), which is kept silent. The log
 * listener points into the fixture, so it has to be taken away before the fixture is gone.
 */
#include "App/SoundManager.h"

#include <set>

#include "App/GameState.h"
#include "StoreFolder.h"
#include "base/Log.h"

namespace {

// There are no sound files here, so the log names every file that the game asks for.
class Sounds : public StoreFolder {
protected:
    Sounds() {
        Audio::setSilent(true);
        setLogListener([this](LogLevel, const std::string& line) {
            // The file name is the last word of the line. Without a blank, find_last_of gives
            // npos, which becomes 0 when 1 is added, and the whole line is kept.
            missing_.insert(line.substr(line.find_last_of(' ') + 1));
        });
        // 1 means that the music is on; switchMusic(false) stores 2.
        store().setValue("Music_State", 1);
    }
    ~Sounds() override { setLogListener({}); }

    std::set<std::string> filesOf(auto load) {
        // Drops what was logged earlier, such as during the set-up. As a set, the result doesn't
        // tell how often a file was asked for.
        missing_.clear();
        load();
        return missing_;
    }

private:
    std::set<std::string> missing_;
};

TEST_F(Sounds, AreFoundByNumber) {
    const std::pair<int, const char*> cases[] = {
        {203, "Click_Popup.ogg"}, {202, "Click_Normal.ogg"}, {Sound::IndianFront1Bottom, "IF1_Bottom.ogg"},
        {275, "Alien_Loop.ogg"},  {280, "Arcade_Die.ogg"},   {503, "Sound_Defeat.ogg"}};
    for (const auto& [number, file] : cases) {
        EXPECT_EQ(filesOf([&] { SoundManager::playSoundEffect(number); }), std::set<std::string>{file});
    }
    // Numbers below the first sound, in a gap and just past the last case above give the handle 0.
    for (const int none : {-1, 14, 504}) EXPECT_EQ(SoundManager::playSoundEffect(none), 0u);
}

TEST_F(Sounds, AreLoadedInSets) {
    // The theater picks the set, so it must be chosen before the sounds are loaded.
    GameState::sharedGameState().setgameTheater_(TheaterId::Oriental);
    const auto puppets = filesOf(SoundManager::preloadTheaterSpecificSounds);
    EXPECT_EQ(puppets.size(), 12u);
    for (const std::string& file : puppets) EXPECT_TRUE(file.starts_with('O')) << file;

    EXPECT_EQ(filesOf([] { SoundManager::preloadPowerUpSounds(PowerUpType::ArcadeGear); }),
              (std::set<std::string>{"Arcade_PuppetHit.ogg", "Arcade_BulletHit.ogg", "Arcade_Shoot.ogg",
                                     "Arcade_Die.ogg"}));
    EXPECT_TRUE(filesOf([] { SoundManager::preloadPowerUpSounds(PowerUpType::CoinMagnet); }).empty());
}

TEST_F(Sounds, KeepToTheEffectsSwitch) {
    for (const bool on : {false, true, false}) {
        SoundManager::switchSoundFX(on);
        // The stored value is the other way round from the switch: 0 is on and 1 is off.
        EXPECT_EQ(store().getInt("SFX_State"), on ? 0 : 1);
        EXPECT_EQ(audio().effectsVolume(), on ? 1 : 0);
    }
    // A restored game may bring another setting.
    for (const int off : {0, 1}) {
        store().setValue("SFX_State", off);
        // Writing the setting alone isn't what is tested: the volume has to follow it by the time
        // a sound is played.
        SoundManager::playSoundEffect(Sound::Click);
        EXPECT_EQ(audio().effectsVolume(), 1 - off);
    }
}

TEST_F(Sounds, FadeTheMusicStepByStep) {
    struct Case {
        MusicFade fade;
        float from;
        int steps;  // before the one that ends it
        float to;
    };
    const Case cases[] = {
        {MusicFade::ToBoss, 0.71f, 7, 0.61f},         {MusicFade::ToRound, 0.61f, 3, 0.71f},
        {MusicFade::DownForPowerUp, 0.71f, 4, 0.31f}, {MusicFade::UpAfterPowerUp, 0.3f, 2, 0.5f},
        {MusicFade::DownForDeath, 0.71f, 5, 0.21f},   {MusicFade::UpInMainMenu, 0, 6, 0.6f},
        {MusicFade::DownAfterGame, 0.3f, 4, 0.18f},   {MusicFade::OutBeforeGame, 0.7f, 4, 0.1f},
    };
    for (const auto& [fade, from, steps, to] : cases) {
        // Each fade starts from a volume of its own, so the cases don't depend on one another.
        SoundManager::setMusicVolume(from);
        // Counts the calls that answer false. DownForDeath goes from 0.71 to 0.21 in five of them,
        // and the sixth answers true. The limit of 20 keeps a fade that never ends from hanging
        // the test.
        int taken = 0;
        while (taken < 20 && !SoundManager::changeBGMusicVolume(fade)) ++taken;
        EXPECT_EQ(taken, steps) << static_cast<int>(fade);
        EXPECT_NEAR(audio().musicVolume(), to, 1e-5) << static_cast<int>(fade);
    }
}

TEST_F(Sounds, KeepTheMusicSilentWhileItIsOff) {
    SoundManager::switchMusic(false);
    EXPECT_EQ(store().getInt("Music_State"), 2);
    SoundManager::playBackgroundMusicBoss();
    EXPECT_EQ(audio().musicVolume(), 0);
    // While the music is off a fade neither raises the volume nor reports that it is done.
    EXPECT_FALSE(SoundManager::changeBGMusicVolume(MusicFade::UpInMainMenu));
    EXPECT_EQ(audio().musicVolume(), 0);
}

}  // namespace
