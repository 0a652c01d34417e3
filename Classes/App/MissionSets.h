// Missions are served in sets of three, one set a rank: set 2 holds missions 4, 5 and 6.
#pragma once

// Slots count from 1. The store keeps six, though no set fills more than three of them.
constexpr int missionSlots = 6;

constexpr int missionsInSet(int set) { return set >= 1 && set <= 37 ? 3 : 0; }

// The set that a player of that rank works on. Every rank has one of its own; a stored number that is no set,
// or one of the last two, whose missions can't be fulfilled and wait at the ladder's end, gives way to it.
constexpr int missionSetFor(int rank, int stored) {
    constexpr int lastToFulfil = 35;
    const bool isAtEnd = rank > lastToFulfil;
    const bool isSet = missionsInSet(stored) > 0 && (isAtEnd || stored <= lastToFulfil);
    return isSet ? stored : isAtEnd ? lastToFulfil + 1 : rank < 1 ? 1 : rank;
}

// -1 for a slot that stays empty.
constexpr int missionInSlot(int set, int slot) {
    return slot <= missionsInSet(set) ? (set - 1) * 3 + slot : -1;
}
