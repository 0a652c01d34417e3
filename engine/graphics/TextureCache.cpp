/*
 * Loads textures by file name, either at once or through a thread that reads and converts while
 * the main thread goes on. The thread touches none of the cache's members: it posts each result to
 * the main thread, where upload finishes the texture, stores it and calls the completion. Removal
 * takes a texture out of the map and then tells the other caches.
 */
#include "graphics/TextureCache.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "base/Heap.h"
#include "base/Log.h"
#include "base/MainThread.h"
#include "files/Files.h"

TextureCache::Reading TextureCache::read(const std::string& file, PixelFormat format) {
    auto bytes = files().read(file);
    auto image = bytes ? Image::decode(*bytes) : std::nullopt;
    // Whether there were bytes tells a damaged picture from a missing one in the log.
    if (!image) return {std::nullopt, bytes.has_value()};
    return {Texture::convert(std::move(*image), format), true};
}

void TextureCache::tellOnce(const std::string& file, const Reading& reading) {
    // insert reports false for a name it already holds, so further failures of the same file are
    // silent.
    if (reading.pixels || !unreadable_.insert(file).second) return;
    logError("%s picture %s", reading.fileExists ? "damaged" : "no", file.c_str());
}

// Reads one picture after another on a thread of its own.
class TextureCache::Loader {
public:
    using Done = std::function<void(Reading)>;

    // `done` is called on the main thread.
    void load(std::string file, PixelFormat format, Done done) {
        {
            std::lock_guard lock(lock_);
            jobs_.push_back({std::move(file), format, std::move(done)});
        }
        // Notified after the lock is released, so the woken thread needn't wait for it.
        changed_.notify_one();
    }

    void finish() {
        std::unique_lock lock(lock_);
        // An empty queue isn't enough, as the last job may still be in work. Once this returns,
        // the results are posted, but their completions may not have run yet.
        idle_.wait(lock, [this] { return jobs_.empty() && !working_; });
    }

private:
    struct Job {
        std::string file;
        PixelFormat format;
        Done done;
    };

    void run(const std::stop_token& stop) {
        std::unique_lock lock(lock_);
        // The wait also returns true when a stop comes while jobs are queued; the second test then
        // drops those jobs.
        while (changed_.wait(lock, stop, [this] { return !jobs_.empty(); }) && !stop.stop_requested()) {
            Job job = std::move(jobs_.front());
            jobs_.pop_front();
            // Set under the same lock as the pop, or finish could see an empty queue and no work
            // while a job is in hand.
            working_ = true;
            // Released while reading, so that load can queue more without waiting for the disk.
            lock.unlock();
            // What `done` holds must come to its end on the main thread, so it moves there whole.
            auto reading = std::make_shared<Reading>(read(job.file, job.format));
            // The driver takes as much again, and some more to align it.
            if (reading->pixels) heap::bringIn(reading->pixels->bytes.size() * 9 / 8);
            mainThread::post([reading, done = std::move(job.done)] { done(std::move(*reading)); });
            lock.lock();
            working_ = false;
            idle_.notify_all();
        }
    }

    std::mutex lock_;
    std::condition_variable_any changed_;
    std::condition_variable idle_;
    std::deque<Job> jobs_;
    bool working_ = false;
    // Declared last, so that it starts only when the lock, the queue and the flag exist.
    std::jthread thread_{[this](const std::stop_token& stop) { run(stop); }};  // ends before the rest does
};

// The files are asked for here, so that they outlive the loader's thread.
TextureCache::TextureCache() { files(); }
// Defined here because the loader is a complete type only in this file.
TextureCache::~TextureCache() = default;

Ref<Texture> TextureCache::load(const std::string& file) {
    Ref<Texture> loaded = find(file);
    return loaded ? loaded : reload(file);
}

void TextureCache::loadInBackground(const std::string& file, Completion completion) {
    if (Ref<Texture> loaded = find(file)) {
        mainThread::post([loaded, completion = std::move(completion)] { completion(loaded); });
        return;
    }
    if (!loader_) loader_ = std::make_unique<Loader>();
    // The format is settled here, on the calling side. A file asked for again before it arrives is
    // read again; upload then keeps the texture that was stored first.
    loader_->load(file, formatToMake(), [file, completion = std::move(completion)](Reading reading) {
        textureCache().tellOnce(file, reading);
        Ref<Texture> texture = reading.pixels ? Texture::withPixels(std::move(*reading.pixels)) : nullptr;
        textureCache().upload(file, std::move(texture), completion);
    });
}

// A large picture takes several ticks, so that none of them stalls.
void TextureCache::upload(const std::string& file, Ref<Texture> texture, const Completion& completion) {
    // Looked up anew on each tick, since a load may have stored the file between two pieces.
    if (Ref<Texture> loaded = find(file)) {
        texture = loaded;  // somebody else was faster
    } else if (texture && !texture->uploadSome()) {
        mainThread::post([=] { textureCache().upload(file, texture, completion); });
        return;
    } else if (texture) {
        // Stored only when the upload is complete, so that find doesn't hand out a half filled
        // texture.
        textures_[file] = texture;
    }
    completion(texture);
}

void TextureCache::finishLoading() {
    if (loader_) loader_->finish();
}

Ref<Texture> TextureCache::add(const std::string& name, const Image& image) {
    return textures_[name] = Texture::create(image, formatToMake());
}

Ref<Texture> TextureCache::find(const std::string& file) const {
    auto found = textures_.find(file);
    return found == textures_.end() ? nullptr : found->second;
}

void TextureCache::remove(const std::string& file) {
    auto found = textures_.find(file);
    if (found == textures_.end()) return;
    // Keeps the texture alive through the farewells, though the map has already let go of it.
    const Ref<Texture> texture = std::move(found->second);
    textures_.erase(found);
    for (auto* farewell : farewells_) farewell(*texture);
}

// Each name is copied, because the key dies with the entry that remove erases.
void TextureCache::removeAll() {
    while (!textures_.empty()) remove(std::string(textures_.begin()->first));
}

Ref<Texture> TextureCache::reload(const std::string& file) {
    // Goes first so that the other caches drop what they made of the old texture. If the reading
    // fails, the name is left without a texture.
    remove(file);
    Reading reading = read(file, formatToMake());
    tellOnce(file, reading);
    if (!reading.pixels) return nullptr;
    return textures_[file] = Texture::create(std::move(*reading.pixels));
}
