// The hero's hearts in the corner: they burst as he loses them, come back as he wins some, and turn to
// silver while a head gear protects him.
#pragma once

#include <array>

#include "graphics/Sprite.h"

struct DisplayPlaces;
class Fight;

class HeartRow {
public:
    HeartRow(Fight& fight, const DisplayPlaces& places);

    void flipHealthBoardToHeadgear() { setLook("Heart_Silver.png"); }
    void flipHealthBoardBackToBim() { setLook("heart.png"); }

private:
    void setLook(std::string_view frame);
    void burst(size_t heart);

    Fight& fight_;
    std::array<Ref<Sprite>, 5> hearts_;  // in the order in which they fill
};
