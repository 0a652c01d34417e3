// A head gear's bullet, missile or bomb: it flies straight on until it hits somebody or leaves the screen,
// and bursts the thrown weapons on its way.
#pragma once

#include <optional>

#include "App/GameTypes.h"
#include "Fight/Throwable.h"
#include "sound/Audio.h"

class Fight;

// All gears draw their shots pointing up.
struct ShotLook {
    PowerUpType gear;
    std::string_view frame;
    std::string_view trailFrame;
    std::string_view trailAnimation;
    Point trailAnchor{0.5f, 0.5f};
    bool seenAsTrail = false;  // its own picture is hidden
    float box = 1;             // beside the picture
    std::optional<int> launchSound = {};
    std::optional<int> flightSound = {};  // ends with the flight, as the loop does
    std::optional<int> flightLoop = {};
};

class GearShot : public Throwable {
public:
    explicit GearShot(Fight& fight) : fight_(fight) {}
    ~GearShot() override { end(); }

    // Toward a direction of GearAim.h, with so many pixels in a tick.
    void fire(const ShotLook& look, Node& sheet, Point from, float direction, float speed);
    void step() override;
    void end();

private:
    Fight& fight_;
    PowerUpType gear_{};
    Point step_{0, 0};
    SoundHandle flightSound_{};
    SoundHandle flightLoop_{};
};
