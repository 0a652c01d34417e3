/*
 * Keeps animations by name and builds them from the frame cache's frames. The adds by pattern end
 * in the plain add, which stores the result. The constructor registers the class with the texture
 * cache, and forget drops what uses a given texture.
 */
#include "graphics/AnimationCache.h"

#include <algorithm>

#include "base/Log.h"
#include "graphics/TextureCache.h"

Ref<const Animation> Animation::reversed() const {
    // The copy shares the frames themselves; only their order is new, and the original stays as it
    // is.
    return std::make_shared<Animation>(
        Animation{std::vector(frames.rbegin(), frames.rend()), secondsPerFrame});
}

AnimationCache::AnimationCache() { textureCache().tellOfRemovals<AnimationCache>(); }

void AnimationCache::forget(const Texture& texture) {
    std::erase_if(animations_, [&](const auto& named) {
        // One frame of the texture is enough to drop the whole animation. Whoever still holds a
        // Ref to it keeps it, and its frames, alive.
        return std::ranges::any_of(named.second->frames, [&](const Ref<const SpriteFrame>& frame) {
            return frame->texture.get() == &texture;
        });
    });
}

void AnimationCache::add(const std::string& name, Ref<const Animation> animation) {
    animations_[name] = std::move(animation);
}

void AnimationCache::add(const std::string& name, const std::string& framePattern, int first, int last,
                         float secondsPerFrame) {
    std::vector<int> numbers;
    // Stops one step past `last`, so both ends are included: 3 to 1 gives 3, 2, 1, and 5 to 5
    // gives 5 alone.
    for (int number = first, step = first <= last ? 1 : -1; number != last + step; number += step) {
        numbers.push_back(number);
    }
    add(name, framePattern, numbers, secondsPerFrame);
}

void AnimationCache::add(const std::string& name, const std::string& framePattern,
                         const std::vector<int>& numbers, float secondsPerFrame) {
    auto animation = std::make_shared<Animation>();
    animation->secondsPerFrame = secondsPerFrame;
    // Only the first "%d" is replaced, without padding: "run%d.png" with 7 becomes "run7.png". A
    // pattern without it names the same frame for each number.
    size_t place = framePattern.find("%d");
    for (int number : numbers) {
        std::string frameName = framePattern;
        if (place != std::string::npos) frameName.replace(place, 2, std::to_string(number));
        // A missing frame shortens the animation instead of leaving a gap; if none is found, an
        // animation without frames is still stored.
        if (auto frame = frameCache().find(frameName)) animation->frames.push_back(std::move(frame));
    }
    add(name, std::move(animation));
}

Ref<const Animation> AnimationCache::find(std::string_view name) const {
    if (auto found = animations_.find(name); found != animations_.end()) return found->second;
    if (!missingNames_.contains(name)) {
        auto& missing = *missingNames_.emplace(name).first;
        logWarning("no animation %s", missing.c_str());
    }
    return nullptr;
}

void AnimationCache::remove(std::string_view name) {
    if (auto found = animations_.find(name); found != animations_.end()) animations_.erase(found);
}
