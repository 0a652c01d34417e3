// One board of a shop: an item with its name, multiplier and state, or a heading. It always shows the item
// as it stands in the progress store.
#pragma once

#include <optional>

#include "Shops/Shops.h"
#include "Widgets/ItemNode.h"
#include "Widgets/UIButton.h"

class ShopBoard : public ItemNode {
public:
    ShopBoard(const Shop& shop, const ShopRow& row, std::function<void()> tapped);

    float getWidth() const override { return 335; }
    float getHeight() const override { return 200; }
    void update(float dt) override;

    const std::optional<Item>& item() const { return item_; }
    bool isHeading() const { return !item_; }
    // Whether it hangs in the window's middle, as exactly as a player can tell.
    bool isCentred() const;

    // Swings once to the side of -1 or 1; 0 is none.
    void sway(int side, float delaySeconds);
    // Shakes: it can't be opened here.
    void refuse();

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
    void swing(bool& isSwinging, std::vector<Ref<Action>> steps);

    std::optional<Item> item_;
    Ref<UIButton> button_;
    Ref<Node> markHolder_ = Node::create();
    Marks marks_;
    bool isSwaying_ = false;
    bool isRefusing_ = false;
};
