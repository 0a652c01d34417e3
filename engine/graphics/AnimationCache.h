// Frame animations by name: frames shown one after another, each for the same time.
#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "graphics/FrameCache.h"

struct Animation {
    std::vector<Ref<const SpriteFrame>> frames;
    float secondsPerFrame = 0;

    Ref<const Animation> reversed() const;
};

class AnimationCache {
public:
    AnimationCache();
    // Replaces an animation of the same name.
    void add(const std::string& name, Ref<const Animation> animation);
    // From frames of the frame cache; "%d" in the pattern takes the numbers first..last, also downward.
    // Missing frames are left out.
    void add(const std::string& name, const std::string& framePattern, int first, int last,
             float secondsPerFrame);
    // The same with the numbers in any order, also again and again.
    void add(const std::string& name, const std::string& framePattern, const std::vector<int>& numbers,
             float secondsPerFrame);
    // None for a missing name, with one log line a name.
    Ref<const Animation> find(std::string_view name) const;
    void remove(std::string_view name);
    void forget(const Texture& texture);
    // What was asked for and not found.
    const std::set<std::string, std::less<>>& missingNames() const { return missingNames_; }

private:
    std::map<std::string, Ref<const Animation>, std::less<>> animations_;
    mutable std::set<std::string, std::less<>> missingNames_;
};

inline AnimationCache& animationCache() { return shared<AnimationCache>(); }
