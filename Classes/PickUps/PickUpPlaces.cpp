/*
 * Looks for room on the stage by asking which enemies, bags and weapons hold which places, and
 * answers with nothing when there is none. forCoins() weighs hanging against being thrown in,
 * while forBag() knows hanging lanes alone. Both build a short-lived HangingLanes, whose choose()
 * picks a search by the play state. Nothing is reserved here: the caller has to take the place it
 * gets before it asks again, or the same one can come twice.
 */
#include "PickUps/PickUpPlaces.h"

#include "Fight/ThrownWeapons.h"

namespace {

using Place = std::optional<int>;

// The four lanes that bags hang in. A coin bag also keeps away from where one has just left.
struct HangingLanes {
    const Lanes& lanes;
    // Null for power-ups and keys, so that rests() is then false for each lane.
    const Places* resting;
    RandomSource& random;

    bool hasEnemy(int place) const { return !lanes.enemies.isFree(place); }
    bool hasBag(int lane) const { return !lanes.coins.isFree(lane) || !lanes.bags.isFree(lane); }
    bool rests(int lane) const { return resting && !resting->isFree(lane); }
    bool isClear(int lane) const { return !hasBag(lane) && !rests(lane); }
    bool allClear() const { return isClear(0) && isClear(1) && isClear(2) && isClear(3); }

    // Each half of the stage mirrors the other: its edge, the lane next to it, the one beyond, and the front
    // puppet that hangs there.
    struct Half {
        int edge, inner, beyond, front;
    };
    static constexpr Half left{0, 1, 2, 1}, right{3, 2, 1, 3};
    static constexpr int centre = 2;

    // The callers have already found the edge clear. An enemy at the front puppet's place or a bag
    // in the inner lane rules out both lanes; an enemy in the centre, a bag beyond or a resting
    // inner lane leaves the edge. Otherwise the inner lane comes up once in three.
    Place edgeOrInner(const Half& half) const {
        if (hasEnemy(half.front) || hasBag(half.inner)) return {};
        if (hasEnemy(centre) || hasBag(half.beyond) || rests(half.inner)) return half.edge;
        return random.below(3) == 0 ? half.inner : half.edge;
    }
    bool innerIsClear(const Half& half) const {
        return !hasEnemy(half.front) && !hasEnemy(centre) && isClear(half.inner) && !hasBag(half.beyond);
    }

    Place amongPuppets() const {
        if (!hasEnemy(0)) {
            if (!hasEnemy(1) && !hasEnemy(3) && !hasEnemy(4) && allClear())
                return random.below(Lanes::hanging);
            if (isClear(0)) return edgeOrInner(left);
        }
        // With an enemy at 0 and nothing else on stage, the search gets here and gives lane 1.
        if (innerIsClear(left)) return 1;
        if (!hasEnemy(4) && isClear(3)) return edgeOrInner(right);
        return innerIsClear(right) ? Place(2) : Place();
    }
    // In a hurry, between enemies or under a special: wherever there is room.
    Place amongPuppetsQuickly() const {
        if (!hasEnemy(0)) {
            if (!hasEnemy(1) && !hasEnemy(3) && !hasEnemy(4) && allClear())
                return random.below(Lanes::hanging);
            if (isClear(0)) return 0;
        }
        // Either inner lane may be drawn, so both have to be clear first.
        if (!hasEnemy(3) && !hasEnemy(1) && isClear(1) && isClear(2)) return 1 + random.below(2);
        return !hasEnemy(4) && isClear(3) ? Place(3) : Place();
    }
    // Masks have three places: left, middle and right.
    Place amongMasks() const {
        if (!hasEnemy(0)) {
            if (!hasEnemy(1) && !hasEnemy(2) && allClear()) return random.below(Lanes::hanging);
            if (isClear(0)) return 0;
        }
        if (!hasEnemy(1) && isClear(1) && isClear(2)) return 1 + random.below(2);
        return !hasEnemy(2) && isClear(3) ? Place(3) : Place();
    }

    Place choose(GamePlayState play, bool quickly) const {
        if (play == GamePlayState::Masks) return amongMasks();
        if (play != GamePlayState::Puppets) return {};
        return quickly ? amongPuppetsQuickly() : amongPuppets();
    }
};

// Bags fly in from the sides past a barrage's weapons.
Place throwingPlace(const PickUpPlaces& now) {
    constexpr int firstPlace = Lanes::hanging, places = 6;
    const auto isClear = [&](int place) {
        return now.lanes.coins.isFree(place) && now.resting.isFree(place);
    };
    bool allClear = true;
    for (int i = firstPlace; i < firstPlace + places; ++i) allClear = allClear && isClear(i);
    // One taken weapon place is enough to give up the free draw and go by the table below.
    for (const int weapon : {0, 1, 3, 4}) allClear = allClear && !now.weapons.isPlaceTaken(weapon);
    if (allClear) return firstPlace + now.random.below(places);

    constexpr struct {
        int place;
        std::optional<int> weapon;  // whose way it would cross
    } byPreference[] = {{5, 0}, {7, 3}, {9, {}}, {8, 0}, {4, {}}, {6, 1}};
    // With weapon place 0 taken, 5 and 8 are passed over and 7 is the first choice, unless 3 is
    // taken too. An empty optional means that no weapon is crossed; 0 is a real place.
    for (const auto& [place, weapon] : byPreference) {
        if (isClear(place) && !(weapon && now.weapons.isPlaceTaken(*weapon))) return place;
    }
    return {};
}

}  // namespace

Place PickUpPlaces::forCoins() const {
    const bool special = isCoinSpecial(state.worn.special);
    // Drawn once, because the throw and the hurry below must go by the same answer.
    const bool thrownUnderSpecial = random.below(2) == 0;
    Place thrown;
    if (state.barrage || (special && thrownUnderSpecial)) {
        thrown = throwingPlace(*this);
        if (!thrown) return {};
    }
    const bool quickly = (state.interim && !state.barrage) || (special && !thrownUnderSpecial);
    if (!quickly && (special || state.barrage)) return thrown;
    const Place hanging = HangingLanes{lanes, &resting, random}.choose(state.play, quickly);
    // Both can be there: in a barrage under a coin special that was not drawn for throwing, a
    // hanging lane goes first and the throw is the fallback.
    return hanging ? hanging : thrown;
}

Place PickUpPlaces::forBag() const {
    if (state.interim) return {};
    return HangingLanes{lanes, nullptr, random}.choose(state.play, false);
}
