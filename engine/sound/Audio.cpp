/*
 * Plays effects on a fixed set of OpenAL sources and music through one MusicPlayer at a time.
 * playEffect picks a voice and stamps it with a new handle; later calls search the voices for that
 * handle, so once a voice is reused its old handle matches nothing. Volumes are kept in the mixer
 * and applied both to what plays now and to what starts later. The regular tick keeps the music
 * filled and drops a track that has ended.
 */
#include "sound/Audio.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "base/Log.h"
#include "files/Files.h"
#include "sound/EffectLibrary.h"
#include "sound/MusicPlayer.h"
#include "sound/SoundDevice.h"

namespace {

// Read once, when the mixer opens its device; a change after that has no effect on it.
bool silentRun = false;

// One of the mixer's sources and what it plays.
struct Voice {
    ALuint source = 0;
    // Stays after the sound has ended, until the voice is reused.
    SoundHandle handle = 0;
    // Shared, so that the buffer outlives its use by the source.
    std::shared_ptr<SoundEffect> effect;
    bool loop = false;
    // The effect's own gain without the overall volume, so that a change of volume can be worked
    // out anew.
    float gain = 1;

    ALint state() const {
        // Preset because a failed query writes nothing; the voice then counts as free.
        ALint state = AL_STOPPED;
        alGetSourcei(source, AL_SOURCE_STATE, &state);
        return state;
    }
    bool isBusy() const { return state() == AL_PLAYING || state() == AL_PAUSED; }
    void release() {
        // The order matters: OpenAL refuses to change the buffer of a playing or paused source,
        // and to delete a buffer that a source still uses.
        alSourceStop(source);
        alSourcei(source, AL_BUFFER, 0);
        effect.reset();
    }
};

}  // namespace

struct Audio::Mixer {
    // Declared first, so it is opened before the sources are made and closed after everything that
    // uses it.
    SoundDevice device{silentRun};
    EffectLibrary effects;
    std::array<Voice, 64> voices;
    SoundHandle lastHandle = 0;
    float effectsVolume = 1;

    std::unique_ptr<MusicPlayer> music;
    std::string musicFile;
    float musicVolume = 1;

    Mixer() {
        for (Voice& voice : voices) {
            alGenSources(1, &voice.source);
            // Positions count from the listener, which makes x usable as pan.
            alSourcei(voice.source, AL_SOURCE_RELATIVE, AL_TRUE);
        }
    }
    ~Mixer() {
        for (Voice& voice : voices) {
            voice.release();
            alDeleteSources(1, &voice.source);
        }
    }

    // A free voice, else that of the oldest effect that would end by itself.
    Voice* takeVoice() {
        // Handles rise, so the lowest is the oldest: of a loop 7 and effects 9 and 12, all busy, 9
        // is cut off. Null when every voice is busy with a loop.
        Voice* oldest = nullptr;
        for (Voice& voice : voices) {
            if (!voice.isBusy()) return &voice;
            if (!voice.loop && (!oldest || voice.handle < oldest->handle)) oldest = &voice;
        }
        return oldest;
    }

    void applyGain(const Voice& voice) { alSourcef(voice.source, AL_GAIN, voice.gain * effectsVolume); }

    void stopMusic() {
        // Both go together: the file name is empty whenever there is no track.
        music.reset();
        musicFile.clear();
    }
};

Audio::Audio() : mixer_(std::make_unique<Mixer>()) {}
Audio::~Audio() = default;

void Audio::setSilent(bool silent) { silentRun = silent; }

void Audio::pause() { mixer_->device.setPaused(true); }
void Audio::resume() { mixer_->device.setPaused(false); }

void Audio::preloadEffect(const std::string& file) { mixer_->effects.preload(file); }

void Audio::unloadEffect(const std::string& file) {
    auto dropped = mixer_->effects.unload(file);
    for (Voice& voice : mixer_->voices) {
        // Idle voices hold a null effect, so without the first test a null result would match all
        // of them.
        if (dropped && voice.effect == dropped) voice.release();
    }
}

SoundHandle Audio::playEffect(const std::string& file, const EffectOptions& options) {
    auto effect = mixer_->effects.get(file);
    ALuint buffer = effect->buffer();
    // Without a buffer no voice is asked for, so a sound that can't play cuts off no other.
    Voice* voice = buffer ? mixer_->takeVoice() : nullptr;
    if (!voice) return 0;

    // The voice may still be playing the effect that has to make way.
    voice->release();
    voice->handle = ++mixer_->lastHandle;
    voice->effect = std::move(effect);
    voice->loop = options.loop;
    voice->gain = std::max(options.gain, 0.0f);
    mixer_->applyGain(*voice);
    alSourcei(voice->source, AL_BUFFER, static_cast<ALint>(buffer));
    alSourcei(voice->source, AL_LOOPING, options.loop);
    alSourcef(voice->source, AL_PITCH, std::clamp(options.pitch, 0.1f, 10.0f));
    // On the half circle before the listener every place is equally loud.
    float pan = std::clamp(options.pan, -1.0f, 1.0f);
    // Keeps the source at distance 1: pan 0 gives (0, 0, -1), pan 0.6 gives (0.6, 0, -0.8). The
    // clamp keeps the root real.
    alSource3f(voice->source, AL_POSITION, pan, 0, -std::sqrt(1 - pan * pan));
    alSourcePlay(voice->source);
    return voice->handle;
}

void Audio::stopEffect(SoundHandle handle) {
    for (Voice& voice : mixer_->voices) {
        if (voice.handle == handle) voice.release();
    }
}

void Audio::stopAllEffects() {
    for (Voice& voice : mixer_->voices) voice.release();
}

void Audio::stopLoops() {
    for (Voice& voice : mixer_->voices) {
        if (voice.loop) voice.release();
    }
}

void Audio::pauseAllEffects() {
    // OpenAL ignores this for sources that aren't playing, so ended ones don't turn into paused
    // ones.
    for (Voice& voice : mixer_->voices) alSourcePause(voice.source);
}

void Audio::resumeAllEffects() {
    for (Voice& voice : mixer_->voices) {
        // Playing a stopped source would start its sound again from the beginning.
        if (voice.state() == AL_PAUSED) alSourcePlay(voice.source);
    }
}

bool Audio::isPlaying(SoundHandle handle) const {
    // An ended voice still bears its handle, hence the check for busy; unused voices bear 0.
    return handle != 0 && std::ranges::any_of(mixer_->voices, [&](const Voice& voice) {
               return voice.handle == handle && voice.isBusy();
           });
}

float Audio::effectsVolume() const { return mixer_->effectsVolume; }

void Audio::setEffectsVolume(float volume) {
    mixer_->effectsVolume = std::clamp(volume, 0.0f, 1.0f);
    for (const Voice& voice : mixer_->voices) mixer_->applyGain(voice);
}

// Streaming starts within a tick anyway; all that is worth knowing early is a missing file.
void Audio::preloadMusic(const std::string& file) {
    if (!files().find(file)) logWarning("no music %s", file.c_str());
}

void Audio::playMusic(const std::string& file, bool loop) {
    // The old track stops even when the new one can't be opened; musicFile then stays empty.
    mixer_->stopMusic();
    auto path = files().find(file);
    if (!path) logWarning("no music %s", file.c_str());
    auto track = path ? OggReader::open(*path) : nullptr;
    if (!track) return;
    mixer_->music = std::make_unique<MusicPlayer>(std::move(track), loop, mixer_->musicVolume);
    mixer_->musicFile = file;
}

void Audio::stopMusic() { mixer_->stopMusic(); }

void Audio::pauseMusic() {
    if (mixer_->music) mixer_->music->pause();
}

void Audio::resumeMusic() {
    if (mixer_->music) mixer_->music->resume();
}

bool Audio::isMusicPlaying() const {
    return mixer_->music && !mixer_->music->isPaused() && !mixer_->music->hasEnded() &&
           !mixer_->device.isPaused();
}

const std::string& Audio::musicFile() const { return mixer_->musicFile; }
float Audio::musicVolume() const { return mixer_->musicVolume; }

void Audio::setMusicVolume(float volume) {
    // Stored even without a track, as playMusic hands it to the next one.
    mixer_->musicVolume = std::clamp(volume, 0.0f, 1.0f);
    if (mixer_->music) mixer_->music->setVolume(mixer_->musicVolume);
}

void Audio::tick(float dt) {
    // A long silent tick goes in steps, or its music would run dry.
    constexpr float longestStep = 0.1f;
    // Runs at least once, so music is refilled even when dt is 0. A dt of 0.25 passes as 0.1, 0.1
    // and 0.05, with a refill before each step.
    do {
        if (mixer_->music) mixer_->music->refill();
        mixer_->device.pass(std::min(dt, longestStep));
        dt -= longestStep;
    } while (dt > 0);
    if (mixer_->music && mixer_->music->hasEnded()) mixer_->stopMusic();
}
