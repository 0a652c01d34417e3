#include "sound/SoundDevice.h"

#include <AL/alext.h>

#include <algorithm>
#include <array>
#include <cstdint>
#include <string_view>

#include "base/Log.h"

// Nobody hears it, so the silent mixer takes the least work.
static constexpr int silentRate = 8000;

template <class Function>
static Function extension(const char* name) {
    return reinterpret_cast<Function>(alcGetProcAddress(nullptr, name));
}

SoundDevice::SoundDevice(bool silent) {
    if (!silent) open();
    if (!context_) openSilent();
    if (!context_) logError("no sound mixer");
    alcMakeContextCurrent(context_);
}

SoundDevice::~SoundDevice() {
    alcMakeContextCurrent(nullptr);
    if (context_) alcDestroyContext(context_);
    if (device_) alcCloseDevice(device_);
}

void SoundDevice::open() {
    device_ = alcOpenDevice(nullptr);
    if (!device_) return;
    // Where no sound system is found the library offers a device that only keeps the machine's time.
    if (std::string_view(alcGetString(device_, ALC_ALL_DEVICES_SPECIFIER)) != "No Output") {
        // Several loud effects at once would clip; of itself the mixer prevents it on some devices only.
        constexpr ALCint attributes[] = {ALC_HRTF_SOFT, ALC_FALSE, ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};
        context_ = alcCreateContext(device_, attributes);
    }
    if (context_) return;
    alcCloseDevice(device_);
    device_ = nullptr;
}

void SoundDevice::openSilent() {
    silent_ = true;
    device_ = extension<LPALCLOOPBACKOPENDEVICESOFT>("alcLoopbackOpenDeviceSOFT")(nullptr);
    constexpr ALCint attributes[] = {ALC_FORMAT_CHANNELS_SOFT,
                                     ALC_MONO_SOFT,
                                     ALC_FORMAT_TYPE_SOFT,
                                     ALC_SHORT_SOFT,
                                     ALC_FREQUENCY,
                                     silentRate,
                                     0};
    if (device_) context_ = alcCreateContext(device_, attributes);
}

void SoundDevice::setPaused(bool paused) {
    paused_ = paused;
    if (silent_ || !context_) return;  // its time passes by `pass` alone
    static const auto pause = extension<LPALCDEVICEPAUSESOFT>("alcDevicePauseSOFT");
    static const auto resume = extension<LPALCDEVICERESUMESOFT>("alcDeviceResumeSOFT");
    (paused ? pause : resume)(device_);
}

void SoundDevice::pass(float seconds) {
    if (!silent_ || !context_ || paused_) return;
    static const auto render = extension<LPALCRENDERSAMPLESSOFT>("alcRenderSamplesSOFT");
    std::array<int16_t, 1024> unheard;
    unmixedFrames_ += static_cast<double>(seconds) * silentRate;
    while (unmixedFrames_ >= 1) {
        auto frames = std::min(static_cast<int>(unmixedFrames_), static_cast<int>(unheard.size()));
        render(device_, unheard.data(), frames);
        unmixedFrames_ -= frames;
    }
}
