// The wheel of the spin box with its eight prizes. It turns until a key stops it, and slows down onto the
// division that was decided.
#pragma once

#include <functional>

#include "Shops/SpinPrizes.h"
#include "graphics/Sprite.h"
#include "sound/Audio.h"

Ref<Sprite> pictureOf(const Prize& prize);

class SpinWheel : public Node {
public:
    SpinWheel();

    void show(const PrizeSet& prizes);
    // From the starting place, for ever. Harmless while it spins already.
    void spin();
    // Takes the key in and comes to rest.
    void stopAt(int division, std::function<void()> stopped);

    // The pictures' place in the window, for whoever wants to know what the pointer rests on.
    Point placeOf(int division) const { return slots_[division]->toWorld({0, 0}); }

protected:
    void onExitStage() override;

private:
    Ref<Node> makeSlot(const Prize& prize) const;

    Ref<Sprite> disc_;
    Ref<Sprite> key_;
    std::array<Ref<Node>, 8> slots_;
    SoundHandle sound_ = 0;
    bool isSpinning_ = false;
};
