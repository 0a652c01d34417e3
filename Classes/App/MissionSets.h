// Missions are served in sets of three, one set a rank: set 2 holds missions 4, 5 and 6.
#pragma once

// Slots count from 1. The store keeps six, though no set fills more than three of them.
constexpr int missionSlots = 6;

constexpr int missionsInSet(int set) { return set >= 1 && set <= 37 ? 3 : 0; }

// -1 for a slot that stays empty.
constexpr int missionInSlot(int set, int slot) {
    return slot <= missionsInSet(set) ? (set - 1) * 3 + slot : -1;
}
