// A head gear that sends a beam to the finger. The beam holds whom it touches, and does not let go while the
// finger rests. The three of them differ by their looks alone.
#pragma once

#include "HeadGear/BeamLooks.h"
#include "HeadGear/BuiltGear.h"
#include "sound/Audio.h"

class BeamGear : public BuiltGear {
public:
    BeamGear(Fight& fight, const BeamLook& look) : BuiltGear(fight, look.build), look_(look) {}
    ~BeamGear() override { playLoop({}); }

    // The muzzle. What the alien beam catches flies in there.
    Point getHGEmitterPos() const override;
    Degrees getRotation() const override { return Degrees(look_.drawnDirection - direction_); }
    // A heavy hit interrupts the beam.
    void gearHurt(bool heavy) override;

    // Thrown weapons burst in the beam, or have come in along it.
    void bodyCollided(BodyPart part, const std::string& weapon, Point place, Radians heading,
                      bool flip) override;

private:
    void start() override;
    void aim(Point finger, float dt) override;
    void release() override;
    void stop() override { release(); }

    void pointAt(Point target);
    void touchEnemies(bool fingerRests);
    void hold(const Ref<BeamTarget>& target);
    // Where it holds somebody.
    std::optional<Point> grip() const;
    void showBeam();
    void playLoop(std::optional<int> sound);

    const BeamLook& look_;
    float direction_ = 90;
    float length_ = 0;  // from the muzzle
    PhysicsShapeObject beamShape_;
    Point lastFinger_{0, 0};
    WeakRef<BeamTarget> held_;
    float secondsInterrupted_ = 0;  // left
    std::optional<int> sound_;
    SoundHandle loop_{};
};
