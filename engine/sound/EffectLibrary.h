// The decoded sound effects by file. What is preloaded is decoded on a thread of its own, so that a
// scene may ask for dozens in one tick; playing one that is not ready decodes it there and then.
#pragma once

#include <AL/al.h>

#include <condition_variable>
#include <deque>
#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <thread>

class SoundEffect {
public:
    explicit SoundEffect(std::filesystem::path path) : path_(std::move(path)) {}
    ~SoundEffect();
    SoundEffect(const SoundEffect&) = delete;
    SoundEffect& operator=(const SoundEffect&) = delete;

    // Decodes at the first call, from any thread. 0: it can't be played.
    ALuint buffer();

private:
    void decode();

    std::filesystem::path path_;
    std::once_flag decoded_;
    ALuint buffer_ = 0;
};

class EffectLibrary {
public:
    EffectLibrary();
    ~EffectLibrary();

    std::shared_ptr<SoundEffect> get(const std::string& file);
    void preload(const std::string& file);
    // Answers what is dropped, if it was there.
    std::shared_ptr<SoundEffect> unload(const std::string& file);

private:
    void decodeWhatIsWaiting(std::stop_token stop);

    std::map<std::string, std::shared_ptr<SoundEffect>> effects_;
    std::mutex lock_;
    std::condition_variable_any woken_;
    std::deque<std::weak_ptr<SoundEffect>> waiting_;
    std::jthread decoder_;
};
