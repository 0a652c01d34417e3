// The coin magnet: all coin bags come to the hero.
#include "PowerUps/PowerUpPlan.h"

constexpr PowerUpPlan planOfCoinMagnet{
    .board = {{{320, 550}, 0.75f}, "* COIN MAGNET *", {{548, 549}, 0.8f}},
};
