// The textures in use, by file name: their owner. What other caches make of a texture (frames, animations,
// fonts) goes with it. A file that is missing or damaged is one log line and no texture.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>

#include "base/Shared.h"
#include "render/Texture.h"

class TextureCache {
public:
    using Completion = std::function<void(Ref<Texture>)>;  // none when the file can't be loaded

    TextureCache();
    ~TextureCache();

    Ref<Texture> load(const std::string& file);
    // Decodes on the loader's thread. The completion always comes at a later tick's start, also for a
    // texture that is loaded already. The pixel format is the default at the time of the call.
    void loadInBackground(const std::string& file, Completion completion);
    // Waits for the loader's thread, so that a replayed game has each texture in the same tick.
    void finishLoading();
    Ref<Texture> add(const std::string& name, const Image& image);
    Ref<Texture> find(const std::string& file) const;
    // Sprites and labels that show the texture keep it.
    void remove(const std::string& file);
    void removeAll();
    // For a shared cache of what is made from textures: from now on its `forget` hears of each that goes.
    template <class Cache>
    void tellOfRemovals() {
        farewells_.insert([](const Texture& texture) {
            if (sharedExists<Cache>()) shared<Cache>().forget(texture);
        });
    }
    // Reads the file anew: pictures in the writable folder are overwritten.
    Ref<Texture> reload(const std::string& file);

    void setDefaultFormat(PixelFormat format) { defaultFormat_ = format; }
    // The smaller formats show grain where colours blend, so they are made only where memory is short.
    void setSavingMemory(bool saving) { savingMemory_ = saving; }
    size_t textureCount() const { return textures_.size(); }

private:
    class Loader;
    struct Reading {
        std::optional<Texture::Pixels> pixels;
        bool fileExists;
    };
    static Reading read(const std::string& file, PixelFormat format);  // safe on any thread
    void tellOnce(const std::string& file, const Reading& reading);
    void upload(const std::string& file, Ref<Texture> texture, const Completion& completion);
    PixelFormat formatToMake() const { return savingMemory_ ? defaultFormat_ : PixelFormat::RGBA8888; }

    std::map<std::string, Ref<Texture>> textures_;
    std::set<void (*)(const Texture&)> farewells_;
    std::set<std::string> unreadable_;  // told already
    PixelFormat defaultFormat_ = PixelFormat::RGBA8888;
    bool savingMemory_ = false;
    std::unique_ptr<Loader> loader_;  // from the first use on
};

inline TextureCache& textureCache() { return shared<TextureCache>(); }
