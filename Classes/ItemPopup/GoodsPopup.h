// The board of an item of the catalogue: its picture, name and words, how far the player is with it, and the
// buttons that buy it.
#pragma once

#include "Economy/Purchases.h"
#include "ItemPopup/PopUpLayer.h"

class GoodsPopup : public PopUpLayer {
public:
    GoodsPopup(const Item& item, const Buyer& buyer) : PopUpLayer(buyer.screen), item_(item), buyer_(buyer) {}

protected:
    void pressed(Spot button) override;

    void addPoster(Board& board, Point place, std::string_view frame);
    void addTexts(Board& board, float descriptionY, const Board::Contents& contents = {});
    // What the item's state looks like: a lock, the currency it can be had for, or a tick.
    void addMark(Board& board);
    void addBuyButtons(Board& board);
    void buy(CurrencyKind currency);

    const Item& item() const { return item_; }
    const Buyer& buyer() const { return buyer_; }

private:
    Item item_;
    Buyer buyer_;
};
