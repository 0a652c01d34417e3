// The textures in use, by file name. A file that is missing or damaged is one log line and no texture.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "base/Shared.h"
#include "graphics/Texture.h"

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
    // Sprites that show the texture keep it.
    void remove(const std::string& file);
    // Reads the file anew: pictures in the writable folder are overwritten.
    Ref<Texture> reload(const std::string& file);

    PixelFormat defaultFormat() const { return defaultFormat_; }
    void setDefaultFormat(PixelFormat format) { defaultFormat_ = format; }
    // The smaller formats show grain where colours blend, so they are made only where memory is short.
    void setSavingMemory(bool saving) { savingMemory_ = saving; }
    size_t textureCount() const { return textures_.size(); }

private:
    class Loader;
    void upload(const std::string& file, Ref<Texture> texture, const Completion& completion);
    PixelFormat formatToMake() const { return savingMemory_ ? defaultFormat_ : PixelFormat::RGBA8888; }

    std::map<std::string, Ref<Texture>> textures_;
    PixelFormat defaultFormat_ = PixelFormat::RGBA8888;
    bool savingMemory_ = false;
    std::unique_ptr<Loader> loader_;  // from the first use on
};

inline TextureCache& textureCache() { return shared<TextureCache>(); }
