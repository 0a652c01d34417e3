// One line of text in an ordinary typeface of the system, for what the bitmap fonts lack: names and
// prices in any script. It is rendered white, so that its colour tints it.
#pragma once

#include <string>

#include "graphics/Sprite.h"

class SystemLabel : public Sprite {
public:
    // A text that is wider than it may be gets smaller letters, then ends in "…". 0 has no bounds.
    static Ref<SystemLabel> create(const std::string& text, float fontSize, float widest = 0);
    void setText(const std::string& text);
    const std::string& text() const { return text_; }

    // The picture of such a label; an empty one for an empty text or without any typeface.
    static Image render(const std::string& text, float fontSize, float widest = 0);

private:
    std::string text_;
    float fontSize_ = 0;
    float widest_ = 0;
};
