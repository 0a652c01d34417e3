// The coin shower: the enemies rest and coin bags rain down.
#include "PowerUps/PowerUpPlan.h"

constexpr PowerUpPlan planOfCoinShower{
    .board = {{{316, 558}, 0.7f}, "* COIN SHOWER *", {{518, 549}, 0.8f}},
};
