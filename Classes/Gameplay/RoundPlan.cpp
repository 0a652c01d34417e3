/*
 * Draws a round's sessions one by one, each choice narrowed by those before it, and closes with
 * the boss. After a barrage comes a plain session, which is what keeps two barrages apart; the
 * choice of power-ups relies on that.
 */
#include "Gameplay/RoundPlan.h"

using enum SessionType;

static SessionType oneOf(SessionType first, SessionType second, RandomSource& random) {
    return random.below(2) == 0 ? first : second;
}

static SessionType firstSession(int round, RandomSource& random) {
    switch (round) {
        case 1:
            return oneOf(Puppets, Masks, random);
        case 2:
            return oneOf(PuppetBarrage, Masks, random);
        case 3:
            return oneOf(Puppets, MaskBarrage, random);
        default:
            // The cast needs the values 0 to 3 to be the four sessions other than the boss.
            return SessionType(random.below(4));
    }
}

static SessionType secondSession(SessionType first, RandomSource& random) {
    switch (first) {
        case Puppets:
            return oneOf(Puppets, PuppetBarrage, random);
        case Masks:
            return oneOf(Masks, MaskBarrage, random);
        default:
            // A barrage in first place is followed by the plain session of its own kind.
            return first == PuppetBarrage ? Puppets : Masks;
    }
}

static SessionType thirdSession(SessionType first, SessionType second, RandomSource& random) {
    const auto puppets = [&] { return oneOf(Puppets, PuppetBarrage, random); };
    const auto masks = [&] { return oneOf(Masks, MaskBarrage, random); };
    // Only plain sessions can be equal here, as a barrage is never drawn twice in a row. Two of
    // one kind call for the other.
    if (second == first) return second == Puppets ? masks() : puppets();
    // Mostly the other kind, which the round has not seen yet.
    const bool staysWithKind = random.below(3) == 2;
    switch (second) {
        case Puppets:
            return staysWithKind ? puppets() : masks();
        case Masks:
            return staysWithKind ? masks() : puppets();
        case PuppetBarrage:
            return staysWithKind ? Puppets : Masks;
        default:
            return staysWithKind ? Masks : Puppets;
    }
}

static SessionType fourthSession(const RoundPlan& plan, RandomSource& random) {
    // Looks at the first two sessions only; the third is the one that the switch goes by.
    const auto had = [&](SessionType session) { return plan[0] == session || plan[1] == session; };
    switch (plan[2]) {
        case Puppets:
            // A plain session seen before is not drawn again: Puppets, PuppetBarrage, Puppets ends
            // with PuppetBarrage.
            return had(Puppets) ? PuppetBarrage : oneOf(Puppets, PuppetBarrage, random);
        case Masks:
            return had(Masks) ? MaskBarrage : oneOf(Masks, MaskBarrage, random);
        default:
            return plan[2] == PuppetBarrage ? Puppets : Masks;
    }
}

RoundPlan decideSessionPlay(int round, bool beginner, RandomSource& random) {
    // Beginners get this plan in any round, and no random number is used up.
    if (beginner) return {Puppets, Puppets, Masks, Masks, Boss};
    RoundPlan plan{};
    // The order matters, since each step reads the places already filled.
    plan[0] = firstSession(round, random);
    plan[1] = secondSession(plan[0], random);
    plan[2] = thirdSession(plan[0], plan[1], random);
    plan[3] = fourthSession(plan, random);
    plan[4] = Boss;
    return plan;
}
