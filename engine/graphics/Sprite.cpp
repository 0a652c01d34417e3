/*
 * Builds sprites from sheet frames, files or textures, all of which end in setFrame, where the
 * content takes its size from the frame. A whole picture is wrapped in a frame of its own, so that
 * draw has one case to serve.
 */
#include "graphics/Sprite.h"

#include "graphics/TextureCache.h"
#include "render/Renderer.h"

Sprite::Sprite() { setAnchor({0.5f, 0.5f}); }

Ref<Sprite> Sprite::fromFrame(std::string_view frameName) { return fromFrame(frameCache().find(frameName)); }

Ref<Sprite> Sprite::fromFile(const std::string& imageFile) {
    Ref<Texture> texture = textureCache().load(imageFile);
    return fromTexture(texture, texture ? Rect{0, 0, texture->size().width, texture->size().height} : Rect{});
}

Ref<Sprite> Sprite::fromFrame(Ref<const SpriteFrame> frame) {
    auto sprite = std::make_shared<Sprite>();
    sprite->setFrame(std::move(frame));
    return sprite;
}

Ref<Sprite> Sprite::fromTexture(Ref<Texture> texture, Rect pixels) {
    return fromFrame(texture ? std::make_shared<SpriteFrame>(std::move(texture), pixels) : nullptr);
}

void Sprite::setFrame(std::string_view frameName) {
    if (auto frame = frameCache().find(frameName)) setFrame(std::move(frame));
}

// Unlike the overload by name, a null frame is taken here and empties the sprite.
void Sprite::setFrame(Ref<const SpriteFrame> frame) {
    frame_ = std::move(frame);
    setContentSize(frame_ ? frame_->size() : Size{});
}

void Sprite::setFlip(bool x, bool y) {
    flipX_ = x;
    flipY_ = y;
}

void Sprite::draw(Renderer& renderer, const Transform& toWorld) {
    if (!frame_ || opacity() == 0) return;
    const auto& [texture, rect, rims] = *frame_;
    Transform place = toWorld;
    // Moves the corner in by the rims around the picture. With rims of 4 left and 10 right, a
    // sprite flipped in x starts at 10.
    place.m[2] = toWorld.apply({flipX_ ? rims.right : rims.left, flipY_ ? rims.top : rims.bottom});
    renderer.drawRect(*texture, rect, {rect.width, rect.height}, place, Tint::of(color(), opacity()), flipX_,
                      flipY_);
}
