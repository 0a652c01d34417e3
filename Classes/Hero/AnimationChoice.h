// Decides what the hero shows. Others only ask for it, whenever something happens to him; each tick the first
// thing that the list in AnimationChoice.cpp allows is chosen. Some wishes wait until then; of the others
// only the newest counts.
#pragma once

#include <optional>
#include <set>

#include "Hero/HeroAnimations.h"
#include "base/Random.h"

// How he stands, as far as it matters for the choice.
struct HeroSituation {
    BimzoAnimationType current = BimzoAnimationType::None;  // None: he has nothing to do
    bool leftRests = true;                                  // that arm is back and was not tapped last
    bool rightRests = true;
    bool fingersRest = true;  // nobody has tapped for a moment
    int lean = 3;             // the head's frame for his punches
    bool hasHearts = true;
    bool isTired = false;
    bool inPowerUpScene = false;

    bool armsRest() const { return leftRests && rightRests && fingersRest; }
};

// What starts now. Whoever is not in it goes on with what he does.
struct HeroCast {
    std::optional<BimzoAnimationType> head = {};
    std::optional<BimzoAnimationType> left = {};
    std::optional<BimzoAnimationType> right = {};
};

class AnimationChoice {
public:
    explicit AnimationChoice(RandomSource& random) : random_(random) {}

    void ask(BimzoAnimationType type, bool wearsGear);
    void punch() { isTapped_ = true; }
    void revive();

    HeroCast choose(const HeroSituation& hero);
    // The gear holds the arms; its pose is GearRest while it doesn't aim.
    HeroCast chooseUnderGear(BimzoAnimationType current, BimzoAnimationType gearPose);

private:
    using Type = BimzoAnimationType;

    HeroCast decide(const HeroSituation& hero);
    HeroCast lean(const HeroSituation& hero);
    Type pickIdle(const HeroSituation& hero);
    Type drawIdle();
    bool isWanted(Type type) const { return waiting_.contains(type); }

    RandomSource& random_;
    std::set<Type> waiting_;
    Type newest_ = Type::None;
    bool isTapped_ = false;
    bool isFirstIdle_ = true;
    bool hasPunchedBoth_ = false;  // is not shown again before something else
    Type last_ = Type::None;       // what he was at when the last choice was made
};
