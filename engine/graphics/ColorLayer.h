// A plain coloured area: curtains, dimmed backgrounds, flashes. It covers the whole window unless it is
// given a size, and can take input as any layer.
#pragma once

#include "scene/Layer.h"

class ColorLayer : public Layer {
public:
    static Ref<ColorLayer> create(Color color, uint8_t opacity = 255);
    static Ref<ColorLayer> create(Color color, uint8_t opacity, Size size);

protected:
    void draw(Renderer& renderer, const Transform& toWorld) override;
};
