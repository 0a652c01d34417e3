// The golden punch: gloves that beat coins out of whom they hit.
#include "PowerUps/PowerUpPlan.h"

constexpr PowerUpPlan planOfGoldenPunch{
    .board = {{{322, 554}, 0.74f}, "* GOLDEN PUNCH *", {{550, 549}, 0.8f}},
    .glove = GloveLook{.sheet = "CommonHQD",
                       .frame = "Punch_CoinPup/Punch_CoinPup_0.png",
                       .animation = "Punch_CoinPup_Idle",
                       .anchor = {0.725f, 0.515f},
                       .weaponHit = "CoinBag_Burst_Small"},
};
