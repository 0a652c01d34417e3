// What flies at the hero: the weapons of side puppets, masks and bosses, and those of a barrage. At most
// eight are in the air. A thrower takes a free one and throws it; from then on it flies on its own, can be
// punched, shot or pulled in by the alien gear, and tells whom it hits.
#pragma once

#include <array>
#include <optional>

#include "Effects/VisualEffects.h"
#include "Fight/Throwable.h"
#include "Fight/WeaponTable.h"
#include "Fight/Wings.h"

class Fight;

struct Parabola {
    Point start;
    float speed;  // pixels in a second
    Radians angle;
    float gravity;
    bool turnsAlongPath = true;
    bool comesIn = false;  // from off stage, to the start
};

// How a throw looks beside what the weapon's row says.
struct ThrowLook {
    float trailDistance = 0;  // of the trail from the weapon, along its way
    bool flip = false;
    // For throwers that size their weapons themselves: barrages and bosses.
    std::optional<float> scale = {};
    std::optional<float> box = {};  // beside the picture
    int trailZ = 1;
};

class ThrownWeapon : public Throwable {
public:
    explicit ThrownWeapon(Fight& fight);

    void throwItem(WeaponId weapon, const Parabola& way, const ThrowLook& look = {});
    void step() override;
    void checkCollision(const PhysicsShapeObject& shape);
    // Bursts in the air; with the award it pays as if it had been punched.
    void killAll(bool award);

    // Before, it can't be hit.
    bool hasComeIn() const { return time_ >= 0; }

    // A barrage throws from five places (0 to 4) and leaves one alone while its weapon flies.
    void setBarragePlace(int place) { barragePlace_ = place; }
    std::optional<int> barragePlace() const { return isFlying() ? barragePlace_ : std::nullopt; }

private:
    Point placeAt(float time) const;
    void pullIn(const PhysicsShapeObject& shape);

    Fight& fight_;
    const WeaponRow* row_ = nullptr;
    Parabola way_{{0, 0}, 0, Radians(0), 0};
    WayIn wayIn_;
    float trailDistance_ = 0;
    float time_ = 0;  // of its flight; below 0 on the way in
    Point last_{0, 0};
    Radians heading_{0};
    bool isPulledIn_ = false;
    std::optional<int> barragePlace_;
    VisualEffects effects_;
};

class ThrownWeapons {
public:
    explicit ThrownWeapons(Fight& fight);

    // None while all fly.
    Ref<ThrownWeapon> take() const;
    void update();
    void checkCollision(const PhysicsShapeObject& shape);
    void killAll(bool award);
    // Without a sound, when the enemies' sheets go.
    void clear();

    bool isPlaceTaken(int barragePlace) const;
    int inBarrage() const;
    // Of all in the air that can be hit.
    std::vector<Point> places() const;

private:
    std::array<Ref<ThrownWeapon>, 8> weapons_;
};
