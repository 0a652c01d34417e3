// A screen in which boards hang in a row between cogs and curtain: the hub, and the shops. The board in the
// middle is the selected one; a tap on any other brings it there, and a tap on that one opens it.
#pragma once

#include "Widgets/HallBoard.h"
#include "Widgets/PagedScrollLayer.h"
#include "Widgets/UILayer.h"
#include "Widgets/UIRoot.h"

class Hall : public UILayer, protected PagedScrollLayerDelegate {
public:
    // Boards count from 1.
    Hall(ScreenId id, int board) : id_(id), selected_(board - 1) {}

    // Hangs the boards and closes the curtain around them.
    bool init() override;
    void backKeyPressed() override;

protected:
    virtual std::vector<Ref<HallBoard>> makeBoards() = 0;
    // A tap on the selected board.
    virtual void openBoard(int board) = 0;

    // What hangs behind the frame, and what stands on it.
    UIRoot& wall() { return *wall_; }
    UIRoot& curtain() { return *curtain_; }
    PagedScrollLayer& list() { return *list_; }
    int selected() const { return selected_; }
    void scrollTo(int board, int speed);
    void selectBoard(int board) override;
    bool isSelected(int board) const override { return board == selected_; }
    void setaddDelay_(int delay) override;
    void setRotationOfCog(float step) override;

private:
    void hangBoards();
    void closeCurtain();
    void tapBoard(int board);
    void goBack(float delaySeconds);

    ScreenId id_;
    int selected_;
    std::vector<Ref<HallBoard>> boards_;
    Ref<PagedScrollLayer> list_;
    Ref<UIRoot> wall_;
    Ref<UIRoot> curtain_;
    Ref<Sprite> leftCog_;
    Ref<Sprite> rightCog_;
    float swayDelaySeconds_ = 0;
};
