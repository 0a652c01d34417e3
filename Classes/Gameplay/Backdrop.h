// The scenery: the theatre's picture, the floor with its doors, and the burns that big hits leave. A new
// theatre drops in from above and takes the burns away.
#pragma once

#include <array>
#include <span>

#include "App/TextureSteps.h"
#include "graphics/Sprite.h"

class Fight;

class Backdrop {
public:
    explicit Backdrop(Fight& fight) : fight_(fight) {}

    // With the common sheets loaded. Floor and doors are seen once somebody shows them.
    void loadGameFloor();
    void showFloor() { floor_->setOpacity(255); }
    void showDoor(size_t door) { doors_[door]->setOpacity(255); }
    // Two light beams; the coin shower swings them.
    std::span<const Ref<Sprite>> glows() const { return glows_; }

    // Reads the current theatre's picture while the old one still stands.
    void readAhead();
    // The current theatre's, in the worn map theme.
    void loadTheater();
    void leave();

    // One of eight (0 to 7), of the current theatre.
    void displayCrack(int crack);
    bool isCracked(int crack) const { return cracks_[crack] != nullptr; }

private:
    struct Picture {
        Ref<Sprite> sprite;
        std::string sheet;

        void drop();
    };
    void clearCracks();

    Fight& fight_;
    Ref<Sprite> floor_;
    std::array<Ref<Sprite>, 2> doors_;
    std::array<Ref<Sprite>, 2> glows_;
    Picture picture_;
    Picture old_;  // until the new one has come down
    Ref<TextureSteps> coming_;
    std::array<Ref<Sprite>, 8> cracks_;
};
