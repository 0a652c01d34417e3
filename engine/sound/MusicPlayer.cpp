/*
 * Plays a track through one OpenAL source as a queue of short buffers. Each refill frees what was
 * played, reads a little more and starts the source again if it ran dry, so it must be called
 * regularly; the constructor makes the first call. Reading to the end does not end the music: the
 * queue must be played out too.
 */
#include "sound/MusicPlayer.h"

#include <algorithm>
#include <cstdint>
#include <span>
#include <vector>

static constexpr int buffersPerSecond = 10;
static constexpr int buffersAhead = 2 * buffersPerSecond;
// Spreads the decoding: an empty queue needs ten ticks to reach its 20 buffers.
static constexpr int buffersPerTick = 2;

static int get(ALuint source, ALenum what) {
    ALint value = 0;
    alGetSourcei(source, what, &value);
    return value;
}

MusicPlayer::MusicPlayer(std::unique_ptr<OggReader> track, bool loop, float volume)
    : track_(std::move(track)), loop_(loop) {
    alGenSources(1, &source_);
    alSourcei(source_, AL_SOURCE_RELATIVE, AL_TRUE);
    setVolume(volume);
    refill();
}

MusicPlayer::~MusicPlayer() {
    // Stopping marks all buffers as played; only such can be taken off the queue, and only then be
    // deleted.
    alSourceStop(source_);
    dropBuffers(get(source_, AL_BUFFERS_QUEUED));
    alDeleteSources(1, &source_);
}

void MusicPlayer::dropBuffers(int count) {
    for (; count > 0; --count) {
        ALuint buffer = 0;
        alSourceUnqueueBuffers(source_, 1, &buffer);
        alDeleteBuffers(1, &buffer);
    }
}

void MusicPlayer::refill() {
    dropBuffers(get(source_, AL_BUFFERS_PROCESSED));
    // The played ones are gone by now: of 20 with 3 played 17 remain, so there is room for 3 and
    // this tick queues 2.
    int room = buffersAhead - get(source_, AL_BUFFERS_QUEUED);
    for (int i = 0; i < std::min(room, buffersPerTick) && !readToEnd_; ++i) queueNext();
    // It stops of itself when the game stood still for longer than what lay ready.
    if (!paused_ && !hasEnded() && get(source_, AL_SOURCE_STATE) != AL_PLAYING) alSourcePlay(source_);
}

void MusicPlayer::queueNext() {
    // Dividing first keeps the frames whole: 11025 Hz stereo gives 1102 * 2 samples.
    std::vector<int16_t> samples(static_cast<size_t>(track_->rate() / buffersPerSecond * track_->channels()));
    size_t filled = track_->read(samples);
    while (filled < samples.size() && loop_) {
        // The start of the track fills up the same buffer, so that the loop has no gap.
        track_->rewind();
        size_t more = track_->read(std::span(samples).subspan(filled));
        // A track without any samples would rewind for ever.
        if (more == 0) break;
        filled += more;
    }
    readToEnd_ = filled < samples.size();
    if (filled == 0) return;
    ALuint buffer = 0;
    alGenBuffers(1, &buffer);
    alBufferData(buffer, track_->channels() == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                 static_cast<ALsizei>(filled * sizeof(int16_t)), track_->rate());
    alSourceQueueBuffers(source_, 1, &buffer);
}

void MusicPlayer::setVolume(float volume) { alSourcef(source_, AL_GAIN, volume); }

void MusicPlayer::pause() {
    paused_ = true;
    alSourcePause(source_);
}

void MusicPlayer::resume() {
    paused_ = false;
    refill();
}

bool MusicPlayer::hasEnded() const {
    return readToEnd_ && get(source_, AL_BUFFERS_PROCESSED) == get(source_, AL_BUFFERS_QUEUED);
}
