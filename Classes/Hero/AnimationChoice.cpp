/*
 * Sorts wishes as they are asked for: some wait in a set, the others share the single slot
 * newest_, where a later one replaces an earlier one. Once a tick choose() lets decide() go
 * through the cases from the most urgent down, then strikes off what the head has been given.
 * Under a gear chooseUnderGear() takes its place and reads only the slot. Both note in last_ what
 * the next idle is to follow.
 */
#include "Hero/AnimationChoice.h"

#include <utility>

using Type = BimzoAnimationType;

static HeroCast everybody(Type type) { return {type, type, type}; }
static HeroCast headOnly(Type type) { return {.head = type}; }

void AnimationChoice::ask(Type type, bool wearsGear) {
    switch (type) {
        case Type::Die:
        case Type::ShieldDie:
        case Type::Victory:
        case Type::PowerUp:
            waiting_.insert(type);
            return;
        case Type::Fear:
            if (!wearsGear) waiting_.insert(type);
            return;
        case Type::NoFear:
            waiting_.erase(Type::Fear);
            return;
        default:
            break;
    }
    const bool isGearHurt = type == Type::GearHurt || type == Type::GearHurtSilently;
    // Under a gear only coins and the gear's own hurts count; without one, just those hurts are
    // dropped.
    if (wearsGear ? type != Type::Coin && !isGearHurt : isGearHurt) return;
    // The shock of a shield is not ended by a blow.
    if (isHurt(type) && isShieldHit(newest_)) return;
    newest_ = type;
}

// A death still waiting would be chosen before the revival, so both kinds are withdrawn.
void AnimationChoice::revive() {
    waiting_.erase(Type::Die);
    waiting_.erase(Type::ShieldDie);
    waiting_.insert(Type::Revive);
}

HeroCast AnimationChoice::choose(const HeroSituation& hero) {
    const HeroCast cast = decide(hero);
    // A wish is spent only when the head shows it. What decide() passes over stays and is tried
    // again next tick.
    if (cast.head) {
        waiting_.erase(*cast.head);
        if (*cast.head == newest_) newest_ = Type::None;
        hasPunchedBoth_ = *cast.head == Type::PunchBoth;
    }
    last_ = cast.head.value_or(hero.current);
    return cast;
}

HeroCast AnimationChoice::decide(const HeroSituation& hero) {
    const Type current = hero.current;
    if (current == Type::DieEnd) return {.left = current, .right = current};

    for (Type death : {Type::Die, Type::ShieldDie}) {
        if (!isWanted(death)) continue;
        // A blow or coin from before the death is not to be shown after it.
        newest_ = Type::None;
        return everybody(death);
    }
    if (isShieldHit(newest_) && !isDying(current)) return everybody(newest_);

    const bool isFree = hero.armsRest() && !isLean(current) && !isDying(current);
    // Only the first of these that is wanted gets its chance. A revival that waits for the arms
    // holds up victory and power-up, but the cases further down are still tried.
    if (isWanted(Type::Revive)) {
        if (isFree) return everybody(Type::Revive);
    } else if (isWanted(Type::Victory)) {
        if (isFree && current == Type::None) return everybody(Type::Victory);
    } else if (isWanted(Type::PowerUp)) {
        if (isFree) return everybody(Type::PowerUp);
    }

    // A blow that comes at a bad moment stays in newest_ and is shown later, unless something
    // newer replaces it.
    const bool isShocked = isDying(current) || isShieldHit(current);
    const bool isShowing = current == Type::PowerUp || current == Type::Revive;
    if (isHurt(newest_) && !isShocked && !isShowing && !isWanted(Type::PowerUp) && !isWanted(Type::Revive)) {
        // An arm that is out keeps its punch.
        HeroCast cast = headOnly(newest_);
        if (hero.leftRests) cast.left = newest_;
        if (hero.rightRests) cast.right = newest_;
        return cast;
    }
    if (newest_ == Type::HeartGained && !isShocked && !isHurt(current)) return headOnly(newest_);
    if (newest_ == Type::Coin && !isShocked && !isHurt(current) && current != Type::HeartGained) {
        return headOnly(newest_);
    }

    // The tap is used up here even if nothing comes of it; a tick that returned further up has
    // left it for the next one.
    const bool isTapped = std::exchange(isTapped_, false);
    if (current == Type::None && hero.armsRest() && !isWanted(Type::PowerUp) && hero.hasHearts &&
        !hero.inPowerUpScene) {
        return everybody(pickIdle(hero));
    }
    return isTapped && current != Type::PowerUp ? lean(hero) : HeroCast{};
}

// The head goes along with a punch, and so does the arm that doesn't punch. The one that does is drawn as it
// punches, for it has no pose for this.
HeroCast AnimationChoice::lean(const HeroSituation& hero) {
    const Type current = hero.current;
    constexpr int middle = 3;
    // Lean 0 is LeanFarLeft and each further step is the next value, so the enum must keep these
    // poses in a row.
    const Type type = Type(static_cast<int>(Type::LeanFarLeft) + hero.lean);
    const bool isBoth = hero.lean == middle;
    const bool headIsBusy = isHurt(current) || isShieldHit(current) || isDying(current) ||
                            current == Type::Coin || current == Type::HeartGained ||
                            (isLean(current) && isBoth);
    HeroCast cast;
    if (!isBoth) {
        const bool punchesLeft = hero.lean > middle;  // with his own left
        if (!headIsBusy) cast.head = type;
        // A hurt pose lasts in the arm that doesn't punch. With lean 5 the left arm gets the lean
        // in any case, the right one only if he isn't hurt.
        if (punchesLeft || !isHurt(current)) cast.left = type;
        if (!punchesLeft || !isHurt(current)) cast.right = type;
    } else if (!hero.leftRests && !hero.rightRests && !hero.fingersRest && !hasPunchedBoth_) {
        // Once the head has shown PunchBoth, this stays shut until the head starts something else.
        if (!headIsBusy) cast.head = type;
        cast.left = cast.right = type;
    }
    // Each tap gives the head a new jerk.
    if (!cast.head && isLean(current)) cast.head = current;
    return cast;
}

Type AnimationChoice::pickIdle(const HeroSituation& hero) {
    // The first idle is spent even when fear or tiredness is shown in its place.
    const Type idle = std::exchange(isFirstIdle_, false) ? Type::Idle1 : drawIdle();
    if (isWanted(Type::Fear)) return Type::Fear;
    return hero.isTired ? Type::Tired : idle;
}

// The first idle is the one that he always comes back to.
Type AnimationChoice::drawIdle() {
    // After Idle1 any of the other four can come, as 0 to 3 is added to Idle2. After Idle2 one
    // number of three leads on to Idle3 and two lead back to Idle1. This needs last_, for the
    // current animation is already None when a new idle is due.
    switch (last_) {
        case Type::Idle1:
            return Type(static_cast<int>(Type::Idle2) + random_.below(4));
        case Type::Idle2:
            return random_.below(3) == 2 ? Type::Idle3 : Type::Idle1;
        case Type::Idle3:
            return random_.below(2) ? Type::Idle2 : Type::Idle1;
        case Type::Idle4:
            return random_.below(3) == 2 ? Type::Idle5 : Type::Idle1;
        case Type::Idle5:
            return random_.below(2) ? Type::Idle4 : Type::Idle1;
        default:
            // After anything else all five are possible, which must follow one another in the
            // enum.
            return Type(static_cast<int>(Type::Idle1) + random_.below(5));
    }
}

HeroCast AnimationChoice::chooseUnderGear(Type current, Type gearPose) {
    // choose() doesn't run under a gear, so last_ is kept up here for drawIdle().
    const auto show = [&](Type type) {
        last_ = type;
        return headOnly(type);
    };
    // The slot is emptied whatever it holds, so a wish that means nothing under a gear is dropped.
    switch (std::exchange(newest_, Type::None)) {
        case Type::GearHurt:
            return show(Type::GearHurt);
        case Type::GearHurtSilently:
            return show(Type::GearHurtSilently);
        case Type::Coin:
            return show(Type::GearCoin);
        default:
            break;
    }
    // These play to their end before he aims or idles again, though a new hurt or coin has already
    // cut in above.
    if (current == Type::GearHurt || current == Type::GearHurtSilently || current == Type::GearCoin)
        return {};
    if (gearPose == Type::GearRest) return isIdle(current) ? HeroCast{} : show(drawIdle());
    // The pose goes over into one that holds the aim.
    const Type hold = findHeroAnimation(gearPose, false)->next.value_or(gearPose);
    // Starting the pose again each tick would keep it at its first frame, so nothing is cast while
    // it or its hold runs.
    return current == gearPose || current == hold ? HeroCast{} : show(gearPose);
}
