/*
 * Starts one background load at a time, whose callback moves on to the next step.
 */
#include "App/TextureSteps.h"

#include "graphics/TextureCache.h"

bool TextureSteps::advance() {
    if (loaded_ == steps_.size()) return true;
    if (waiting_) return false;
    waiting_ = true;
    textureCache().setDefaultFormat(steps_[loaded_].format);
    // Held weakly: a load that ends after this object is gone changes nothing.
    textureCache().loadInBackground(steps_[loaded_].name, [self = WeakRef<Object>(ref())](Ref<Texture>) {
        if (auto steps = std::static_pointer_cast<TextureSteps>(self.lock())) {
            steps->waiting_ = false;
            ++steps->loaded_;
        }
    });
    textureCache().setDefaultFormat(PixelFormat::RGBA8888);
    return false;
}
