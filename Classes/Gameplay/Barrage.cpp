/*
 * Throws one weapon from a free place at the edge of the stage. addSideWeapons takes a weapon,
 * picks its kind by theatre and by puppets or masks, and asks choosePlace where it may start. The
 * place then decides start, speed and angle, and barragePace adds what the round demands. Without
 * a weapon or a place it answers false, and nothing is thrown.
 */
#include "Gameplay/Barrage.h"

#include "Fight/Fight.h"
#include "Gameplay/Difficulty.h"
#include "base/Random.h"

namespace barrage {

namespace {

// One kind of weapon with its size and the distance of its trail.
struct Ammunition {
    WeaponId weapon;
    float scale;
    // From the right; from the left it lies behind the weapon, too.
    float trailRight = 0;
    float trailLeft = 0;
};

// By theatre: of its puppets, then of its masks.
constexpr Ammunition ammunition[3][2][2] = {
    {{{WeaponId::SpikeBall, 1.2f, 75, -75}, {WeaponId::Mace, 1.3f}},
     {{WeaponId::IndianMask1, 1.2f}, {WeaponId::IndianMask2, 1.3f}}},
    {{{WeaponId::FireBall, 1.5f}, {WeaponId::Dagger, 1.2f}},
     {{WeaponId::OrienMask1, 1.3f, 10, 10}, {WeaponId::OrienMask2, 1.3f}}},
    {{{WeaponId::Ring, 1.2f}, {WeaponId::ArrowFromRight, 1.3f}},
     {{WeaponId::EuroMask1, 1.2f}, {WeaponId::EuroMask2, 1.3f}}},
};

// One row for each place, in the order of the place numbers. Angles run against the clock from the
// right: 0 flies right, 270 straight down.
struct Launch {
    Point start;
    float speed;
    Degrees angle;
};
constexpr Launch launches[] = {
    {{50, 450}, 260, Degrees(0)},    {{50, 750}, 200, Degrees(330)},  {{512, 750}, 150, Degrees(270)},
    {{974, 750}, 200, Degrees(210)}, {{974, 450}, 260, Degrees(180)},
};
// Also the last place that counts as left.
constexpr int top = 2;

}  // namespace

// Works in two steps: pick proposes a place from what is taken, and passes may still refuse it. A
// refusal is not drawn again, so an empty answer is normal and means to try later.
std::optional<int> choosePlace(int round, const Places& places, RandomSource& random) {
    const auto taken = places.isTaken;
    const auto coins = places.hasCoinsNear;
    const auto from = [&](int first, int last) { return first + random.below(last - first + 1); };
    const auto either = [&] { return random.below(2) == 0; };

    const auto pick = [&]() -> std::optional<int> {
        // The first round leaves out the low places, 0 and 4.
        if (round == 1) {
            if (!taken(1) && !taken(2) && !taken(3) && !coins(6) && !coins(7)) return from(1, 3);
            if (taken(1) && !coins(6)) return from(2, 3);
            if (taken(2)) return either() ? 3 : 1;
            if (taken(3) && !coins(7)) return from(1, 2);
            return {};
        }
        // With the stage empty and lanes 5 to 8 clear of coins, all five places are open.
        bool isFree = true;
        for (int place = 0; place < 5; ++place) isFree = isFree && !taken(place);
        for (int lane = 5; lane < 9; ++lane) isFree = isFree && !coins(lane);
        if (isFree) return from(0, 4);
        // The first line that fits decides. With place 0 taken and lane 5 clear it proposes 1 to
        // 4; a 1 is then refused, as it waits for place 0.
        if (taken(0) && !coins(5)) return from(1, 4);
        if (taken(1) && !coins(6)) return either() ? 0 : from(2, 4);
        if (taken(2)) return either() ? from(2, 3) : from(0, 1);
        if (taken(3) && !coins(7)) return either() ? 4 : from(0, 2);
        if (taken(4) && coins(8)) return from(0, 3);
        return {};
    }();

    // Places 3 and 4 wait for each other, 1 waits for 0 too, and the top waits for itself alone.
    const auto passes = [&](int place) {
        switch (place) {
            case 0:
                return !taken(0) && !coins(5);
            case 1:
                return !taken(1) && !taken(0);
            case top:
                return !taken(top);
            case 3:
                return !taken(3) && !taken(4) && !coins(7);
            default:
                return !taken(4) && !taken(3);
        }
    };
    return pick && passes(*pick) ? pick : std::nullopt;
}

bool addSideWeapons(Fight& fight, RandomSource& random) {
    const Ref<ThrownWeapon> weapon = fight.weapons.take();
    if (!weapon) return false;
    const FightState& state = fight.state;
    const bool isMasks = state.play == GamePlayState::Masks;
    // isMasks serves as an index: false takes the puppets' pair, true the masks'. Theatre codes
    // count from 1.
    const Ammunition& chosen = ammunition[codeOf(state.theater()) - 1][isMasks][random.below(2)];
    const auto place =
        choosePlace(state.round,
                    {.isTaken = [&](int place) { return fight.weapons.isPlaceTaken(place); },
                     .hasCoinsNear = [&](int lane) { return !fight.lanes.coins.isFree(lane); }},
                    random);
    if (!place) return false;

    const Launch& launch = launches[*place];
    // In round 3 it adds 50 to the speed and 160 to the gravity, so a throw from place 0 flies at
    // 310 under 340.
    const BarragePace pace = barragePace(state.round, state.session);
    // The top counts as left here, for the flip and for the trail.
    const bool fromLeft = *place <= top;
    // The arrow has an id of its own for each side; other weapons are just flipped.
    const WeaponId id =
        fromLeft && chosen.weapon == WeaponId::ArrowFromRight ? WeaponId::ArrowFromLeft : chosen.weapon;
    weapon->throwItem(id,
                      {.start = launch.start,
                       .speed = launch.speed + pace.speed,
                       .angle = Radians(radians(launch.angle.value)),
                       .gravity = 180 + pace.gravity,
                       .turnsAlongPath = !(isMasks && *place == top),
                       .comesIn = WayIn::isNeeded(launch.start)},
                      {.trailDistance = fromLeft ? chosen.trailLeft : chosen.trailRight,
                       .flip = fromLeft,
                       .scale = chosen.scale,
                       .box = weaponRow(id).barrageBox});
    // The same numbers that choosePlace asks about as taken.
    weapon->setBarragePlace(*place);
    return true;
}

}  // namespace barrage
