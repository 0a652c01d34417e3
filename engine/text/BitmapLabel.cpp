/*
 * Lays text out with a bitmap font and draws one rectangle a glyph. A new text or room leads to
 * layOut, which settles the layout, the letter scale and the content size together. The layout
 * stays in unscaled font pixels, so whatever reads positions from it must apply the letter scale.
 */
#include "text/BitmapLabel.h"

#include <algorithm>
#include <limits>

#include "render/Renderer.h"

Ref<BitmapLabel> BitmapLabel::create(const std::string& text, const std::string& fontFile, float wrapWidth,
                                     TextAlign align) {
    auto label = std::make_shared<BitmapLabel>();
    label->setAnchor({0.5f, 0.5f});
    label->font_ = bitmapFontCache().load(fontFile);
    label->wrapWidth_ = wrapWidth;
    label->align_ = align;
    // Comes last, because it lays out with the font, wrap width and alignment set above.
    label->setText(text);
    return label;
}

void BitmapLabel::setText(const std::string& text) {
    if (text == text_) return;
    text_ = text;
    layOut();
}

void BitmapLabel::setRoom(Size room) {
    room_ = room;
    layOut();
}

Point BitmapLabel::end() const {
    if (layout_.glyphs.empty()) return {0, 0};
    const auto& [glyph, position] = layout_.glyphs.back();
    return letterScale_ * Point(position.x + glyph->pixels.width, font_->lineHeight() / 2);
}

void BitmapLabel::layOut() {
    if (!font_) return;
    constexpr float step = 0.96f;
    const float width = room_.width > 0 ? room_.width : std::numeric_limits<float>::infinity();
    const float height = room_.height > 0 ? room_.height : std::numeric_limits<float>::infinity();
    const float wrapWidth = std::min(wrapWidth_, width);
    letterScale_ = 1;
    layout_ = layOutText(text_, *font_, wrapWidth, align_);
    const auto fittingScale = [&] {
        // No bounds, or an empty layout, make a quotient infinite, and then 1 wins.
        return std::min({1.0f, width / layout_.size.width, height / layout_.size.height});
    };
    // Of smaller letters more go on a line, so that fewer lines may do: it shrinks in steps.
    while (wrapWidth > 0 && letterScale_ > fittingScale()) {
        // With a room 50 high and a layout 90 high 0.56 would fit, but it tries 0.96 first and
        // wraps 200 units at 208. The scale falls in each round, so the loop ends.
        letterScale_ = std::max(letterScale_ * step, fittingScale());
        layout_ = layOutText(text_, *font_, wrapWidth / letterScale_, align_);
    }
    // The last layout may leave some room, and the letters grow back into it. Without wrapping
    // this is the only scaling.
    letterScale_ = fittingScale();
    setContentSize({layout_.size.width * letterScale_, layout_.size.height * letterScale_});
}

void BitmapLabel::draw(Renderer& renderer, const Transform& toWorld) {
    if (opacity() == 0) return;
    const Tint tint = Tint::of(color(), opacity());
    for (const auto& [glyph, position] : layout_.glyphs) {
        const Ref<Texture>& texture = font_->texture(*glyph);
        if (!texture) continue;
        Transform place = toWorld;
        // The first two entries carry the axes and so the glyph's size; the third is its corner in
        // the world.
        place.m[0] *= letterScale_;
        place.m[1] *= letterScale_;
        place.m[2] = toWorld.apply(position * letterScale_);
        renderer.drawRect(*texture, glyph->pixels, {glyph->pixels.width, glyph->pixels.height}, place, tint);
    }
}
