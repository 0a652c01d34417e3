// A board that hangs in a hall, and what the player does to it: it swings when the row moves, and shakes when
// it can't be opened.
#pragma once

#include "Widgets/Carousel.h"
#include "Widgets/ItemNode.h"
#include "Widgets/UIButton.h"

class HallBoard : public ItemNode {
public:
    HallBoard(std::string_view frame, Point anchor, Perspective perspective);

    float getWidth() const override { return 335; }
    float getHeight() const override { return 150; }
    void update(float dt) override;

    void whenTapped(std::function<void()> tapped);
    // Whether it hangs in the window's middle, as exactly as a player can tell.
    bool isCentred() const;

    // Swings once to the side of -1 or 1; 0 is none.
    void sway(int side, float delaySeconds);
    void refuse();

protected:
    // Holds all that is on the board.
    UIButton& button() { return *button_; }

private:
    void swing(bool& isSwinging, std::vector<Ref<Action>> steps);

    Perspective perspective_;
    Ref<UIButton> button_;
    bool isSwaying_ = false;
    bool isRefusing_ = false;
};
