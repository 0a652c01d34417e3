// The ladder of ranks, and the missions on it: sets of three, one set a rank. Set 2 holds missions 4 to 6.
#pragma once

constexpr int lastRank = 36;

// The last rank's set, and one more, ask for nothing: they wait at the ladder's end.
constexpr int lastSetToFulfil = lastRank - 1;
constexpr int lastMissionSet = lastRank + 1;

// Slots count from 1. The store keeps six, though no set fills more than three of them.
constexpr int missionSlots = 6;

constexpr int missionsInSet(int set) { return set >= 1 && set <= lastMissionSet ? 3 : 0; }

// The set that a player of that rank works on. Every rank has one of its own; a stored number that is no set,
// or one that asks for nothing before the ladder's end, gives way to it.
constexpr int missionSetFor(int rank, int stored) {
    const bool isAtEnd = rank > lastSetToFulfil;
    const bool isSet = missionsInSet(stored) > 0 && (isAtEnd || stored <= lastSetToFulfil);
    return isSet ? stored : isAtEnd ? lastRank : rank < 1 ? 1 : rank;
}

// -1 for a slot that stays empty.
constexpr int missionInSlot(int set, int slot) {
    return slot <= missionsInSet(set) ? (set - 1) * 3 + slot : -1;
}
constexpr int lastMissionOf(int set) { return missionInSlot(set, missionsInSet(set)); }
