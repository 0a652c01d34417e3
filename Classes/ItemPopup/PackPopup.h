// Refills of auras and of blasts: one by one, as often as the player likes.
#pragma once

#include "App/Packs.h"
#include "ItemPopup/GoodsPopup.h"

class PackPopup : public GoodsPopup {
public:
    PackPopup(const Item& pack, const Buyer& buyer)
        : GoodsPopup(pack, buyer), pack_(*findRefillPack(pack.number)) {}
    bool init() override;

protected:
    void build(Board& board) override;
    void pressed(Spot button) override;

private:
    const RefillPack& pack_;
};
