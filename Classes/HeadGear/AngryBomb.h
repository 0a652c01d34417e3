// A sling with a bomb in it: the finger pulls it back and lets it fly the other way.
#pragma once

#include "HeadGear/ShootingGear.h"

class AngryBomb : public ShootingGear {
public:
    explicit AngryBomb(Fight& fight);

    void putTogether() override;
    void update(float dt) override;

private:
    void aim(Point finger, float dt) override;
    void release() override;
    bool isLoaded() const;
    void bob();
    // From its end on the helmet to the bomb.
    void stretch(int string, float slackDegrees);

    struct Pull {
        Point start;
        float direction = 0;  // in which the bomb will fly
        float length = 0;
    };
    std::optional<Pull> pull_;
    int bobTick_ = 0;
};
