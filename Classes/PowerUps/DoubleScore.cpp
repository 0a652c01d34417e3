// The double score: gloves that bring stars and twice the points.
#include "PowerUps/PowerUpPlan.h"

// Passed as signs and not as openingSigns, these leave the fist's Bare signs in force.
static constexpr signs::Sign bursts[] = {
    signs::sound(Outcome::Hurt, signs::All, signs::Always, Sound::HealthBagBurst),
    signs::sound(Outcome::Dead, signs::All, signs::Always, Sound::HealthBagBurst),
};

// The right glove has its own picture, so it isn't mirrored and takes rightAnchor unchanged.
// Without blows of its own, the plan keeps the default of three.
constexpr PowerUpPlan planOfDoubleScore{
    .board = {{{320, 550}, 0.75f}, "* 2X MULTIPLIER *", {{548, 549}, 0.8f}},
    .glove = GloveLook{.sheet = "CommonD",
                       .frame = "Punch 2X/Punch_2x_Left.png",
                       .animation = "Punch_2X_Idle_Left",
                       .anchor = {0.91f, 0.41f},
                       .rightFrame = "Punch 2X/Punch_2x_Right.png",
                       .rightAnimation = "Punch_2X_Idle_Right",
                       .rightAnchor = {0.08f, 0.43f}},
    .trimming = Trimming{.signs = bursts, .sparks = "2X.plist"},
};
