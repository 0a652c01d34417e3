// The ladder of ranks: nodes on a rope, and beside each what it unlocks. It stands in the units of
// LadderPlaces.h; whoever owns it scales and scrolls it.
#pragma once

#include <functional>
#include <vector>

#include "Screens/Map/LadderState.h"
#include "Widgets/UIRoot.h"

class Ladder : public UIRoot {
public:
    struct Taps {
        std::function<void(int rank)> node;
        std::function<void(const StickerLook&)> sticker;
        std::function<void()> meter;
    };
    // After a rank-up the rank's theme shows off.
    Ladder(LadderState state, bool isAfterRankUp, Taps taps);

    const LadderState& state() const { return state_; }

    // Once a tick, with how far the ladder has been scrolled: the machinery goes with it.
    void run(float way, float dt);
    // The nodes swing out when the ladder has come to rest: to the right with 1, to the left with -1.
    void swing(int direction);

private:
    void addRopes();
    void addNode(int rank);
    void addMachinery(int rank);
    void addNextRankSigns(Point place);
    void addClip(int rank);
    void addSticker(const StickerLook& look, bool isAfterRankUp);

    LadderState state_;
    Taps taps_;
    std::vector<Ref<Sprite>> ropes_;
    std::vector<Ref<Sprite>> nodes_;
    std::vector<Ref<Sprite>> cogs_;
    float ropeSeconds_ = 0;  // since the ropes began to run
    bool areRopesRunning_ = false;
};
