// A skeleton as its file tells it: the parts that make up a character, and for each animation where every
// part stands in every frame and what happens on some of them.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/Geometry.h"

struct SkeletonSpriteInfo {
    std::string name;
    std::string fileName;  // of the frame that shows it
    int zOrder = 0;
    bool isWeapon = false;
    bool isHead = false;
    bool isComplexShape = false;
    bool isHueLocked = false;
};

struct SkeletonAnimFrameInfo {
    Point offset{0, 0};  // of the part's top left corner from the character's point; y grows downward
    float rotation = 0;  // degrees clockwise
    float scaleX = 1;
    float scaleY = 1;
};

struct SkeletonEvent {
    int frame = 0;
    std::string type;
    std::string info;
};

struct SkeletonAnimation {
    std::string name;
    int frameCount = 0;
    // One list for each of the skeleton's parts, in their order. It is empty for a part that the animation
    // leaves alone; beyond a shorter one's end its part is not seen.
    std::vector<std::vector<SkeletonAnimFrameInfo>> frames;
    std::vector<SkeletonEvent> events;
};

struct SkeletonData {
    std::vector<SkeletonSpriteInfo> parts;
    std::vector<SkeletonAnimation> animations;

    // None for an unknown name. Of several with one name the last counts.
    const SkeletonAnimation* findAnimation(std::string_view name) const;
};
