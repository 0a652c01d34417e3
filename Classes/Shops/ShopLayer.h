// The screen of all three shops: boards to leaf through, tabs that lead to a section, and a main button for
// the board in the middle. Buying happens in the item popup; designs that are owned are put on here.
#pragma once

#include "Shops/ShopBoard.h"
#include "Widgets/Hall.h"

class ShopLayer : public Hall {
public:
    // Boards count from 1.
    static Ref<ShopLayer> create(ScreenId shop, int board) { return makeScreen<ShopLayer>(shop, board); }
    ShopLayer(ScreenId shop, int board) : Hall(shop, board), shop_(shopOf(shop)) {}

    bool init() override;
    void update(float dt) override;

private:
    std::vector<Ref<HallBoard>> makeBoards() override;
    bool isHeading(int board) const override { return shop_.rows[board].heading != nullptr; }
    void openBoard(int board) override;

    void addTab(const ShopTab& tab);
    void addMainButton();
    Item selectedItem() const;
    void openItem();
    void useSelected();
    void showCaption();

    const Shop& shop_;
    Ref<BitmapLabel> caption_;
};
