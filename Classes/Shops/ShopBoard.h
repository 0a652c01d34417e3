// One board of a shop: an item with its name, multiplier and state, or a heading. It always shows the item
// as it stands in the progress store.
#pragma once

#include <optional>

#include "Shops/Shops.h"
#include "Widgets/HallBoard.h"

class ShopBoard : public HallBoard {
public:
    ShopBoard(const Shop& shop, const ShopRow& row);

    void update(float dt) override;

private:
    // What the state looks like.
    struct Marks {
        const char* badge = nullptr;
        bool isLocked = false;
        int stars = 0;  // halves, and one for the owned item
        bool isBroken = false;
        bool operator==(const Marks&) const = default;
    };
    Marks currentMarks() const;
    void show(const Marks& marks);
    void makeHeading(const Shop& shop, const ShopRow& row);
    void makeItem(const Shop& shop, const ShopRow& row);

    std::optional<Item> item_;
    Ref<Node> markHolder_ = Node::create();
    Marks marks_;
};
