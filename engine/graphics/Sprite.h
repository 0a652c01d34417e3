// A node that shows a frame of a sheet or a whole picture, at its own pixel size.
#pragma once

#include <string>
#include <string_view>

#include "graphics/FrameCache.h"
#include "scene/Node.h"

class Sprite : public Node {
public:
    Sprite();  // shows nothing yet

    // A missing frame, file or texture gives a sprite without a picture, of size 0.
    static Ref<Sprite> fromFrame(std::string_view frameName);
    static Ref<Sprite> fromFile(const std::string& imageFile);
    static Ref<Sprite> fromFrame(Ref<const SpriteFrame> frame);
    static Ref<Sprite> fromTexture(Ref<Texture> texture, Rect pixels);

    // The content takes the frame's size; flips, anchor and position stay. A missing name changes nothing.
    void setFrame(std::string_view frameName);
    void setFrame(Ref<const SpriteFrame> frame);
    const Ref<const SpriteFrame>& frame() const { return frame_; }
    void setFlip(bool x, bool y = false);
    bool flipX() const { return flipX_; }
    bool flipY() const { return flipY_; }

protected:
    void draw(Renderer& renderer, const Transform& toWorld) override;

private:
    Ref<const SpriteFrame> frame_;
    bool flipX_ = false;
    bool flipY_ = false;
};
