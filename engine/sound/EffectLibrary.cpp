/*
 * Turns effect files into OpenAL buffers, each decoded at most once. get makes a file's entry
 * without decoding it; preload also queues it for the worker thread, and whoever first asks for
 * the buffer, worker or player, decodes it while others wait. The lock guards only the queue, not
 * the map, so get, preload and unload belong on one thread.
 */
#include "sound/EffectLibrary.h"

#include <cstdint>
#include <span>
#include <vector>

#include "base/Log.h"
#include "files/Files.h"
#include "sound/OggReader.h"

static constexpr double longestEffectSeconds = 60;

SoundEffect::~SoundEffect() {
    if (buffer_) alDeleteBuffers(1, &buffer_);
}

ALuint SoundEffect::buffer() {
    std::call_once(decoded_, [this] { decode(); });
    return buffer_;
}

// OpenAL places only mono sounds between left and right.
static void mixToMono(std::vector<int16_t>& stereo) {
    // Works in place: the write at i never passes the reads at 2 * i, so no sample is lost before
    // its turn.
    for (size_t i = 0; i < stereo.size() / 2; ++i) {
        stereo[i] = static_cast<int16_t>((stereo[2 * i] + stereo[2 * i + 1]) / 2);
    }
    stereo.resize(stereo.size() / 2);
}

// Giving up counts as decoded too: buffer_ stays 0 and the file is not tried again.
void SoundEffect::decode() {
    if (path_.empty()) return;
    auto reader = OggReader::open(path_);
    if (!reader) return;
    if (reader->seconds() > longestEffectSeconds) {
        logWarning("%s is too long for an effect", path_.c_str());
        return;
    }
    std::vector<int16_t> samples;
    size_t filled = 0;
    const auto second = static_cast<size_t>(reader->rate() * reader->channels());
    // A read that falls short ends it: 2.5 seconds at 44100 Hz stereo take three rounds of 88200
    // samples, the last one half filled.
    do {
        samples.resize(filled + second);
        filled += reader->read(std::span(samples).subspan(filled));
    } while (filled == samples.size() && filled < second * static_cast<size_t>(longestEffectSeconds));
    samples.resize(filled);
    if (reader->channels() == 2) mixToMono(samples);

    alGenBuffers(1, &buffer_);
    alBufferData(buffer_, AL_FORMAT_MONO16, samples.data(),
                 static_cast<ALsizei>(samples.size() * sizeof(int16_t)), reader->rate());
}

EffectLibrary::EffectLibrary() : decoder_([this](std::stop_token stop) { decodeWhatIsWaiting(stop); }) {}

// decoder_ is declared last and so goes first: it is stopped and joined while the queue and its
// lock still exist.
EffectLibrary::~EffectLibrary() = default;

std::shared_ptr<SoundEffect> EffectLibrary::get(const std::string& file) {
    auto& effect = effects_[file];
    if (!effect) {
        auto path = files().find(file);
        if (!path) logWarning("no sound %s", file.c_str());
        effect = std::make_shared<SoundEffect>(path.value_or(""));
    }
    return effect;
}

void EffectLibrary::preload(const std::string& file) {
    auto effect = get(file);
    {
        std::lock_guard lock(lock_);
        waiting_.push_back(effect);
    }
    woken_.notify_one();
}

std::shared_ptr<SoundEffect> EffectLibrary::unload(const std::string& file) {
    auto dropped = effects_.extract(file);
    return dropped ? dropped.mapped() : nullptr;
}

void EffectLibrary::decodeWhatIsWaiting(std::stop_token stop) {
    std::unique_lock lock(lock_);
    // When stopped with work left the wait still answers true, hence the second check.
    while (woken_.wait(lock, stop, [this] { return !waiting_.empty(); }) && !stop.stop_requested()) {
        // Empty if the effect was unloaded and let go before its turn.
        auto effect = waiting_.front().lock();
        waiting_.pop_front();
        // Decoding runs unlocked, so that preload need not wait for it.
        lock.unlock();
        if (effect) effect->buffer();
        effect.reset();
        lock.lock();
    }
}
