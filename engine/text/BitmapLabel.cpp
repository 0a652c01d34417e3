#include "text/BitmapLabel.h"

#include "render/Renderer.h"

Ref<BitmapLabel> BitmapLabel::create(const std::string& text, const std::string& fontFile, float wrapWidth,
                                     TextAlign align) {
    auto label = std::make_shared<BitmapLabel>();
    label->setAnchor({0.5f, 0.5f});
    label->font_ = bitmapFontCache().load(fontFile);
    label->wrapWidth_ = wrapWidth;
    label->align_ = align;
    label->setText(text);
    return label;
}

void BitmapLabel::setText(const std::string& text) {
    if (text == text_) return;
    text_ = text;
    if (!font_) return;
    layout_ = layOutText(text_, *font_, wrapWidth_, align_);
    setContentSize(layout_.size);
}

void BitmapLabel::draw(Renderer& renderer, const Transform& toWorld) {
    if (opacity() == 0) return;
    const Tint tint = Tint::of(color(), opacity());
    for (const auto& [glyph, position] : layout_.glyphs) {
        const Ref<Texture>& texture = font_->texture(*glyph);
        if (!texture) continue;
        Transform place = toWorld;
        place.m[2] = toWorld.apply(position);
        renderer.drawRect(*texture, glyph->pixels, {glyph->pixels.width, glyph->pixels.height}, place, tint);
    }
}
