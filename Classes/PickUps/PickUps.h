// All that comes on stage to be punched for a reward: coin bags, bubbles with power-ups, keys. The gameplay
// scene says when something shall come; where it comes, how it moves and what it pays is decided here.
#pragma once

#include <array>

#include "PickUps/CoinBag.h"
#include "PickUps/PickUpPlaces.h"
#include "PickUps/PowerUpBag.h"

class PickUps {
public:
    explicit PickUps(Fight& fight);

    // False when none can come now; ask again later.
    bool addCoins();
    bool addPowerUp(PowerUpType offered);
    bool addKey();

    void update(float dt);
    void checkCollision(const PhysicsShapeObject& shape);

    // A blast pays for them.
    void burstAllCoins(bool byBlast);
    // When other enemies follow.
    void burstLeftOver() { bag_.burstLeftOver(); }
    // Whether there was one.
    bool burstPowerUpBag() { return bag_.burstByAura(); }

    // Where all that are out hang and fly; a power-up's or key's bag first.
    std::vector<Point> marks() const;

    void pauseAllActions(PauseReason reason);
    void resumeAllActions(PauseReason reason);

private:
    PickUpPlaces places() const;
    size_t mostCoins() const;
    std::optional<int> laneForBag() const;

    Fight& fight_;
    std::array<Ref<CoinBag>, 6> coins_;
    Places resting_;  // where coin bags have just left
    PowerUpBag bag_;  // one at a time, a power-up's or a key's
};
