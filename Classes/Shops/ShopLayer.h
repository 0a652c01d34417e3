// The screen of all three shops: boards to leaf through, tabs that lead to a section, and a main button for
// the board in the middle. Buying happens in the item popup; designs that are owned are put on here.
#pragma once

#include "Shops/ShopBoard.h"
#include "Widgets/PagedScrollLayer.h"
#include "Widgets/UILayer.h"
#include "Widgets/UIRoot.h"

class ShopLayer : public UILayer, private PagedScrollLayerDelegate {
public:
    // Boards count from 1.
    static Ref<ShopLayer> create(ScreenId shop, int board) { return makeScreen<ShopLayer>(shop, board); }
    ShopLayer(ScreenId shop, int board) : shop_(shopOf(shop)), selected_(board - 1) {}

    bool init() override;
    void update(float dt) override;
    void backKeyPressed() override;

private:
    void addBoards(UIRoot& root);
    void addFrame(UIRoot& root);
    void addTab(UIRoot& root, const ShopTab& tab);
    void addMainButton(UIRoot& root);

    bool isHeading(int board) const override { return boards_[board]->isHeading(); }
    bool isSelected(int board) const override { return board == selected_; }
    void selectBoard(int board) override;
    void setaddDelay_(int delay) override;
    void setRotationOfCog(float step) override;

    void scrollTo(int board, int speed);
    void tapBoard(int board);
    void openItem();
    void useSelected();
    void showCaption();
    void goBack(float delaySeconds);

    const Shop& shop_;
    int selected_;
    std::vector<Ref<ShopBoard>> boards_;
    Ref<PagedScrollLayer> list_;
    Ref<Sprite> leftCog_;
    Ref<Sprite> rightCog_;
    Ref<BitmapLabel> caption_;
    float swayDelaySeconds_ = 0;
};
