// Streams one music track from its file. About two seconds lie ready in the mixer, so that a tick that
// takes long is not heard.
#pragma once

#include <AL/al.h>

#include <memory>

#include "sound/OggReader.h"

class MusicPlayer {
public:
    MusicPlayer(std::unique_ptr<OggReader> track, bool loop, float volume);
    ~MusicPlayer();
    MusicPlayer(const MusicPlayer&) = delete;
    MusicPlayer& operator=(const MusicPlayer&) = delete;

    // Once a tick.
    void refill();
    void setVolume(float volume);
    void pause();
    void resume();
    bool isPaused() const { return paused_; }
    bool hasEnded() const;

private:
    void queueNext();
    void dropBuffers(int count);

    std::unique_ptr<OggReader> track_;
    bool loop_;
    bool paused_ = false;
    bool readToEnd_ = false;
    ALuint source_ = 0;
};
