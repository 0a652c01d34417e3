// A piece that broke off a boss: it flies away in an arc, tumbling and shrinking, and is gone.
#pragma once

#include <string_view>

#include "graphics/Sprite.h"

class SkeletonPart : public Sprite {
public:
    struct Flight {
        float speed;
        float fall;  // below the straight way after a second
        float scale;
        struct {
            float seconds;
            float scale;
        } shrinks[3];
    };
    static constexpr Flight ofLimb{500, 125, 0.5f, {{0.2f, 0.4f}, {0.2f, 0.3f}, {0.1f, 0}}};

    // The angle is counterclockwise.
    static void launch(Node& layer, std::string_view picture, Point from, Degrees angle,
                       const Flight& flight);
};
