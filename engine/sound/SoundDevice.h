// The OpenAL device that everything sounds through. Without one (or when silence is asked for) the same
// mixer runs into the void and its time goes on by `pass` alone, so that nothing else needs to know.
#pragma once

#include <AL/alc.h>

class SoundDevice {
public:
    explicit SoundDevice(bool silent);
    ~SoundDevice();
    SoundDevice(const SoundDevice&) = delete;
    SoundDevice& operator=(const SoundDevice&) = delete;

    // All that sounds stands still and goes on from there; each sound's own state is left as it is.
    void setPaused(bool paused);
    bool isPaused() const { return paused_; }
    void pass(float seconds);

private:
    void open();
    void openSilent();

    ALCdevice* device_ = nullptr;
    ALCcontext* context_ = nullptr;
    bool silent_ = false;
    bool paused_ = false;
    double unmixedFrames_ = 0;
};
