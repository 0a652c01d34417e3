// The golden punch: gloves that beat coins out of whom they hit.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// Having opening signs at all keeps the fist's Bare signs from applying. The 2 lets the sound be
// either CoinBagBurst1 or the one after it.
constexpr Sign openingSigns[] = {
    sound(Hurt, All, Always, Sound::CoinBagBurst1, 2),
    sound(Dead, All, Always, Sound::CoinBagBurst1, 2),
};
constexpr Sign coinSigns[] = {
    effect(Hurt, All, Always, "Coin_FX"),
    effect(Hurt, All, Always, "CoinBag_Burst"),
    effect(Dead, All, Always, "Coin_FX"),
    effect(Dead, All, Always, "CoinBag_Burst"),
};

}  // namespace

// A kill gives 4 coins, which a puppet beaten to death pays twice, so 8. The falls replace the
// defaults: 0.3 for 0 and 0.1, and 0.5 for a mask's 0.3.
constexpr PowerUpPlan planOfGoldenPunch{
    .board = {{{322, 554}, 0.74f}, "* GOLDEN PUNCH *", {{550, 549}, 0.8f}},
    .glove = GloveLook{.sheet = "CommonHQD",
                       .frame = "Punch_CoinPup/Punch_CoinPup_0.png",
                       .animation = "Punch_CoinPup_Idle",
                       .anchor = {0.725f, 0.515f},
                       .weaponHit = "CoinBag_Burst_Small"},
    .trimming = Trimming{.openingSigns = openingSigns,
                         .signs = coinSigns,
                         .coinsForHurt = 3,
                         .coinsForDead = 4,
                         .fall = {0.3f, 0.3f},
                         .maskFall = 0.5f},
};
