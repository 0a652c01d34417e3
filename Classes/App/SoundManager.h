// Plays the game's sounds by number and its music by occasion, each as loud as it should be, and loads
// them in sets, so that only what the running game needs stays in memory. It honours the player's two
// switches: "Music_State" (1 on, 2 off) and "SFX_State" (0 on, 1 off) of the progress store.
#pragma once

#include "App/GameTypes.h"
#include "App/SoundTable.h"
#include "sound/Audio.h"

enum class MusicFade {
    ToBoss = 1,
    ToRound = 2,
    DownForPowerUp = 3,
    UpAfterPowerUp = 4,
    DownForDeath = 5,
    UpAfterRevive = 6,
    DownAfterGame = 7,
    UpInMainMenu = 8,
    OutBeforeGame = 10,
};

class SoundManager {
public:
    // Effects. The sound is one of SoundTable.h.
    static SoundHandle playSoundEffect(int sound);
    static SoundHandle playSoundEffectLoop(int sound);
    static SoundHandle playMonSoundEffect(int sound);  // a boss's
    static void stopSoundEffect(SoundHandle handle) { audio().stopEffect(handle); }
    static bool isPlaying(SoundHandle handle) { return audio().isPlaying(handle); }
    static void stopAllSounds() { audio().stopAllEffects(); }
    static void stopLoops() { audio().stopLoops(); }
    static void pauseAllSounds() { audio().pauseAllEffects(); }
    static void resumeAllSounds() { audio().resumeAllEffects(); }

    // Turns the player's switch: stores "SFX_State" and acts at once, also on what already plays.
    static void switchSoundFX(bool on);
    static bool isSoundFXOn();

    // Music. While the player has it off, tracks run at volume 0 and stay paused.
    static void playBackgroundMusicUI();
    static void playBackgroundMusicReg1();
    static void playBackgroundMusicReg2() { playBackgroundMusicReg1(); }
    static void playBackgroundMusicBoss();
    static void stopMusic() { audio().stopMusic(); }
    static void stopUIMusic();  // and makes ready for the round's
    static void pauseMusic() { audio().pauseMusic(); }
    static void resumeMusic();
    static void setMusicVolume(float volume);
    // Turns the player's switch: stores "Music_State" and acts at once.
    static void switchMusic(bool on);
    static bool isMusicOn();

    // One step of a fade; the caller repeats it until it answers true. With the music off a fade waits.
    static bool changeBGMusicVolume(MusicFade fade);

    // Sets of effects. Those of a theatre that name none are the current theatre's.
    static void preloadUISounds();
    static void preloadEntrySounds();
    static void unloadEntrySounds();
    static void preloadCommonSounds();
    static void unloadCommonSounds();
    static void preloadDefaultHitSounds();
    static void unloadDefaultHitSounds();
    static void preloadDefaultDieSounds();
    static void unloadDefaultDieSounds();
    static void preloadTheaterSpecificSounds();
    static void unloadTheaterSpecificSounds(TheaterId theater);
    static void preloadPowerUpSounds(PowerUpType type);
    static void unloadPowerUpSounds(PowerUpType type);
    static void unloadPowerUpSounds();  // all
    static void preloadMaskSounds();
    static void preloadMonsterCommonSounds();
    static void unloadMonsterCommonSounds();
    static void preloadOctoSounds();
    static void unloadOctoSounds();
    static void preloadHydraSounds();
    static void unloadHydraSounds();
};
