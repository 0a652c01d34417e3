// The horizontal list: boards of the shops and the hub, packs of the bank. Boards come to rest with one of
// them in focus, which is where the window's x is 0; the screen is told which, and draws it in its middle.
// Packs stop where they stop.
#pragma once

#include "App/GameTypes.h"
#include "Widgets/ScrollLayer.h"

// What a list of boards asks of the screen that owns it. Boards are counted from 0.
class PagedScrollLayerDelegate {
public:
    // Headings never stay in focus: the board after them does.
    virtual bool isHeading(int /*board*/) const { return false; }
    virtual bool isSelected(int board) const = 0;
    // The list rests with this board about the focus: the same as a tap on it. Comes again until it is
    // selected; a heading passes the selection on.
    virtual void selectBoard(int board) = 0;
    // How long the boards wait before they sway, as a code. After a tap they wait for the tapped one to come
    // near, longer from the window's sides.
    static constexpr int noDelay = 0;
    static constexpr int shortDelay = 1;
    static constexpr int longDelay = 2;
    virtual void setaddDelay_(int delay) = 0;
    // The list has moved by so much since the last tick.
    virtual void setRotationOfCog(float step) = 0;

protected:
    ~PagedScrollLayerDelegate() = default;
};

class PagedScrollLayer : public ScrollLayer {
public:
    // Of journeys, in units a second. Those near an end of the list are slower, unless they cross sections.
    static constexpr int selectionSpeed = 1400;
    static constexpr int sectionSpeed = 2800;

    // Boards need their screen, which outlives the list; packs have none.
    static Ref<PagedScrollLayer> scrollLayerWithNodes(std::vector<Ref<ItemNode>> items, ScreenId listType,
                                                      PagedScrollLayerDelegate* screen = nullptr);
    PagedScrollLayer(std::vector<Ref<ItemNode>> items, ScreenId listType, PagedScrollLayerDelegate* screen);

    // Brings what stands at this window point into focus.
    void setScrollLayerPos(Point world, int speed);
    // Which way the boards sway: the side of the last tap (-1 left, 1 right), or against the last drag.
    int getScrollLayerDirection() const { return direction_; }
    void setifHorizontalScrollClaimTouch_(bool claims) { setTakesOverTouches(claims); }

    void update(float dt) override;
    bool touchBegan(Touch& touch) override;
    void touchEnded(Touch& touch) override;

private:
    float velocityAfter(Point way) const override;
    int itemCount() const { return static_cast<int>(items().size()); }
    void selectBoardInFocus();
    // Brings the nearest board that is no heading into focus.
    void snap(int speed);
    void noteSway(const Touch& touch);

    PagedScrollLayerDelegate* screen_;
    int direction_ = 0;
    float lastOffset_ = 0;
};
