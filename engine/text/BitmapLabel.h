// Text drawn from a bitmap font (BMFont files): any number of lines, wrapped at a width in the label's
// own units, aligned, anchored like a sprite. It is as large as its text.
#pragma once

#include <string>

#include "scene/Node.h"
#include "text/TextLayout.h"

class BitmapLabel : public Node {
public:
    // Width 0 does not wrap. A font that can't be read shows nothing.
    static Ref<BitmapLabel> create(const std::string& text, const std::string& fontFile, float wrapWidth = 0,
                                   TextAlign align = TextAlign::Center);

    void setText(const std::string& text);
    const std::string& text() const { return text_; }

protected:
    void draw(Renderer& renderer, const Transform& toWorld) override;

private:
    std::string text_;
    Ref<const BitmapFont> font_;
    float wrapWidth_ = 0;
    TextAlign align_ = TextAlign::Center;
    TextLayout layout_;
};
