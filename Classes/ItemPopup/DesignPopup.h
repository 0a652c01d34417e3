// Gloves, clothes, auras and blasts: bought, or chosen among those owned. Clothes chosen here bring their
// base multiplier along. The first aura and the first blast are a lesson in buying: while the player can
// afford them, a hand shows the way and only a purchase ends it.
#pragma once

#include "ItemPopup/GoodsPopup.h"

class DesignPopup : public GoodsPopup {
public:
    using GoodsPopup::GoodsPopup;
    bool init() override;

protected:
    void build(Board& board) override;
    void pressed(Spot button) override;

private:
    bool isLesson() const;
    const char* tip() const;
};
