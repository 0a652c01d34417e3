// Short showy things that several shows use.
#pragma once

#include <string_view>

#include "base/Geometry.h"

class Fight;

// A flash grows over the hero while the whole scene shakes.
void playZoom(Fight& fight);
void shakeScene(Fight& fight);

// A text that is seen for so many seconds; the place is one of the reference frame. Fill in numbers first.
struct Title {
    Point place;
    float wrapWidth = 500;
    float seconds = 1;
    int z = 13;
};
void showTitle(Fight& fight, std::string_view text, const Title& title);
