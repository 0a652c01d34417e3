// What a puppet or mask has suffered since it was whole. It alone decides whether a blow hurts or kills:
// fists and shots by their number, a beam by how long it rests there.
#pragma once

#include "Fight/Blow.h"
#include "Fight/Reactions.h"

class Wounds {
public:
    // How a beam, which touches in every tick, hurts this enemy.
    struct Beam {
        float restSeconds;  // from one lost heart to the next
        float burnSeconds;  // until it has burned through, and the next touch kills
    };
    // Its timers are the enemy's: they stand still and end with his.
    Wounds(Object& enemy, Beam beam) : enemy_(enemy), beam_(beam) {}

    // None: the blow counts for nothing.
    std::optional<Outcome> take(const Blow& blow);
    // The last one only goes with him.
    int heartsLost() const { return heartsLost_; }
    Side lastFist() const { return lastFist_; }
    bool isBurning() const;

    // The hearts are whole again.
    void resetHitCount();
    // A beam has let go.
    void resetLaserBurnTimer();

private:
    std::optional<Outcome> takeBeam(BodyPart beam);
    void loseHearts(int count);

    Object& enemy_;
    const Beam beam_;
    int hits_ = 0;
    int heartsLost_ = 0;
    bool isBurnedThrough_ = false;
    Side lastFist_ = Side::Left;
};
