// Text drawn from a bitmap font (BMFont files): any number of lines, wrapped at a width in the label's
// own units, aligned, anchored like a sprite. It is as large as its text, and can be kept within a room.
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
    // In the label's own units. Whatever text it shows is drawn as much smaller as it takes to stay within,
    // and wraps at its width at the latest; without a wrap width it never wraps. 0 has no bounds.
    void setRoom(Size room);
    Size room() const { return room_; }
    // Where its last line ends, half-way up that line.
    Point end() const;
    float letterScale() const { return letterScale_; }  // below 1 where the room is tight

protected:
    void draw(Renderer& renderer, const Transform& toWorld) override;

private:
    void layOut();

    std::string text_;
    Ref<const BitmapFont> font_;
    float wrapWidth_ = 0;
    TextAlign align_ = TextAlign::Center;
    Size room_;
    TextLayout layout_;
    float letterScale_ = 1;
};
