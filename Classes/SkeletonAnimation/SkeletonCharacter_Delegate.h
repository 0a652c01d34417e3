// What the owner of a skeleton character is told while it plays.
#pragma once

#include <string>

class SkeletonCharacter_Delegate {
public:
    virtual ~SkeletonCharacter_Delegate() = default;

    virtual void characterAnimationStarted(const std::string& /*name*/) {}
    // Each event of a frame as it is shown, in the order of the file.
    virtual void executeEvent(const std::string& /*type*/, const std::string& /*info*/) {}
    // After each newly shown frame: how much of the animation lies before it, 0 <= part < 1.
    virtual void characterFrameChanged(float /*part*/) {}
    // On the last frame, also when the animation starts over.
    virtual void characterAnimationLooped(const std::string& /*name*/) {}
    virtual void characterAnimationStopped() {}
};
