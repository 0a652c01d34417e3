// A sprite that shows only a part of its picture, like the hand of a clock sweeping over it: clockwise
// from the top, all of it at 100 percent.
#pragma once

#include "graphics/Sprite.h"

class ProgressTimer : public Sprite {
public:
    // A missing frame shows nothing.
    static Ref<ProgressTimer> create(std::string_view frameName);
    static Ref<ProgressTimer> create(Ref<const SpriteFrame> frame);

    float percentage() const { return percentage_; }
    void setPercentage(float percentage);  // kept within 0..100

protected:
    void draw(Renderer& renderer, const Transform& toWorld) override;

private:
    float percentage_ = 0;
};
