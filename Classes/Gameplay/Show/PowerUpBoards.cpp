#include "Gameplay/Show/PowerUpBoards.h"

#include <algorithm>
#include <cassert>

using enum PowerUpType;

// clang-format off
static constexpr PowerUpBoard boards[] = {
    {FirePunch, {{316, 550}, 0.74f}, "* FIRE PUNCH! *", {{538, 544}, 0.9f}},
    {BeePunch, {{327, 555}, 0.75f}, "* BEE PUNCH! *", {{538, 544}, 0.85f}},
    {FreezePunch, {{322, 550}, 0.73f}, "* FREEZE PUNCH! *", {{543, 549}, 0.85f}},
    {SpiderPunch, {{327, 558}, 0.72f}, "* SPIDER PUNCH! *", {{543, 549}, 0.85f}},
    {PoisonPunch, {{326, 550}, 0.73f}, "* POISON PUNCH! *", {{543, 549}, 0.85f}},
    {ElectricPunch, {{322, 555}, 0.72f}, "* ELECTRIC PUNCH! *", {{555, 549}, 0.85f}},
    {LaserGear, {{320, 550}, 0.65f}, "* LASER LOOPER! *", {{545, 564}, 0.85f},
     "SWIPE & HOLD", {{528, 514}, 0.65f}, {0.65f, 0.8f, 0.8f}, {0.5f, 0.65f, 0.5f}},
    {MissileGear, {{315, 550}, 0.78f}, "* MISSILE GEAR! *", {{552, 574}, 0.8f},
     "FLICK MISSILE", {{538, 519}, 0.6f}, {0.65f, 0.6f, 0.65f}, {0.55f, 0.5f, 0.55f}},
    {DnaGear, {{322, 550}, 0.78f}, "* DNA MUTATOR! *", {{545, 564}, 0.8f},
     "SWIPE & HOLD", {{528, 514}, 0.6f}, {0.65f, 0.6f, 0.6f}, {0.55f, 0.5f, 0.5f}},
    {ArcadeGear, {{330, 550}, 0.68f}, "* BULLET BAMM! *", {{568, 574}, 0.78f},
     "SWIPE TO SHOOT", {{558, 519}, 0.5f}, {0.65f, 0.7f, 0.78f}, {0.65f, 0.7f, 0.78f}},
    {AngryBombGear, {{320, 550}, 0.78f}, "* ANGRY BOMB! *", {{548, 574}, 0.8f},
     "PULL THE SPRING", {{545, 519}, 0.6f}, {0.65f, 0.7f, 0.78f}, {0.55f, 0.6f, 0.68f}},
    {AlienGear, {{322, 550}, 0.78f}, "* ALIEN GEAR! *", {{548, 574}, 0.8f},
     "SWIPE & HOLD", {{538, 519}, 0.6f}, {0.7f, 0.6f, 0.7f}, {0.6f, 0.5f, 0.6f}},
    {DoubleScore, {{320, 550}, 0.75f}, "* 2X MULTIPLIER *", {{548, 549}, 0.8f}},
    {GoldenPunch, {{322, 554}, 0.74f}, "* GOLDEN PUNCH *", {{550, 549}, 0.8f}},
    {CoinMagnet, {{320, 550}, 0.75f}, "* COIN MAGNET *", {{548, 549}, 0.8f}},
    {CoinShower, {{316, 558}, 0.7f}, "* COIN SHOWER *", {{518, 549}, 0.8f}},
};
// clang-format on

const PowerUpBoard& powerUpBoard(PowerUpType type) {
    const auto* board = std::ranges::find(boards, type, &PowerUpBoard::type);
    assert(board != std::end(boards));
    return *board;
}
