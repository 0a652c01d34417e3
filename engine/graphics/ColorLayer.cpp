/*
 * Fills a rectangle of the layer's content size with its colour and opacity. Without a given size,
 * create reads the window's size once, at that moment.
 */
#include "graphics/ColorLayer.h"

#include "render/Renderer.h"
#include "scene/Stage.h"

Ref<ColorLayer> ColorLayer::create(Color color, uint8_t opacity) {
    return create(color, opacity, stage().windowSize());
}

Ref<ColorLayer> ColorLayer::create(Color color, uint8_t opacity, Size size) {
    auto layer = std::make_shared<ColorLayer>();
    layer->setColor(color);
    layer->setOpacity(opacity);
    layer->setContentSize(size);
    return layer;
}

void ColorLayer::draw(Renderer& renderer, const Transform& toWorld) {
    // A fully transparent layer skips the fill altogether.
    if (opacity() > 0) renderer.fillRect(contentSize(), toWorld, Tint::of(color(), opacity()));
}
