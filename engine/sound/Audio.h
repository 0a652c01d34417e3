// Plays ogg files: effects by handle, and one music track. Without a sound device everything works
// as told and nothing is heard.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "base/Shared.h"

// Never reused; 0 is no effect. Stopping an old one or 0 does nothing.
using SoundHandle = uint32_t;

struct EffectOptions {
    bool loop = false;
    float pitch = 1;
    float pan = 0;  // -1 left .. 1 right
    float gain = 1;
};

class Audio {
public:
    Audio();
    ~Audio();

    // For tests and replays, before the first sound: no device is opened, whatever the machine has.
    static void setSilent(bool silent);

    // Holds and frees the whole, as the app goes to the background and comes back. What was paused by
    // itself stays so.
    void pause();
    void resume();

    // An effect that was not preloaded is loaded at its first play.
    void preloadEffect(const std::string& file);
    void unloadEffect(const std::string& file);  // stops it where it plays
    SoundHandle playEffect(const std::string& file, const EffectOptions& options = {});
    void stopEffect(SoundHandle handle);
    void stopAllEffects();
    void stopLoops();  // all that would never end by itself
    void pauseAllEffects();
    void resumeAllEffects();
    // Whether the effect still sounds or is paused; only `tick` lets time pass in a silent run.
    bool isPlaying(SoundHandle handle) const;
    float effectsVolume() const;
    // Acts at once on what is playing.
    void setEffectsVolume(float volume);

    void preloadMusic(const std::string& file);
    void playMusic(const std::string& file, bool loop);
    void stopMusic();
    void pauseMusic();
    void resumeMusic();
    bool isMusicPlaying() const;  // not while it is paused
    // Empty once the track was stopped or has ended.
    const std::string& musicFile() const;
    float musicVolume() const;
    void setMusicVolume(float volume);  // kept from track to track

    // Once a tick: frees what has ended. Silent runs let `dt` of their sounds pass here.
    void tick(float dt);

private:
    struct Mixer;
    std::unique_ptr<Mixer> mixer_;
};

inline Audio& audio() { return shared<Audio>(); }
