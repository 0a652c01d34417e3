// The base of popups: dims and freezes the screen that opened it, lets a board grow in, and closes once,
// however often it is asked to. It lies over its opener as its child; when it closes it removes itself,
// wakes the opener and tells it so. Popups that lie over the same opener sleep too, until it has gone:
//     openPopup(MessagePopup::create(ScreenId::Map, "NO STARS TONIGHT!"));
// Popups that other rooms build are opened through Popups.h.
#pragma once

#include <optional>
#include <vector>

#include "Widgets/UILayer.h"
#include "graphics/ColorLayer.h"
#include "graphics/Sprite.h"

// The scale of large boards, which leave narrow windows a margin.
float usualBoardScale();

struct BoardGrowth {
    float from = 0;
    float to = usualBoardScale();
    float seconds = 0.3f;
};

class ModalPopup : public UILayer {
public:
    ModalPopup(PopupKind kind, ScreenId opener, float closingSeconds = 0.3f)
        : kind_(kind), openerId_(opener), closingSeconds_(closingSeconds) {}
    ~ModalPopup() override;  // unfreezes the opener also when the popup was removed without closing

    bool init() override;
    void backKeyPressed() override;  // closes; a popup that shall not, disables its back key
    bool touchBegan(Touch& touch) override;
    void touchEnded(Touch& touch) override;
    void touchCancelled(Touch&) override {}

    virtual void close();

    ScreenId opener() const { return openerId_; }

protected:
    // How dark the opener gets, 0 to 255.
    void setDimming(uint8_t opacity, float seconds = 0);
    // For a popup whose board goes before the popup does.
    void liftDimming(float seconds);
    // The place is one of the reference frame; what stands on the board is its child, in the board's pixels.
    Ref<Sprite> showBoard(std::string_view frame, Point place, const BoardGrowth& growth = {});
    void addCloseButton(Sprite& board, Point place = {743, 447});
    // A touch that ends outside this part of the reference frame, and on no button, closes.
    void closeOnTapOutside(Rect area) { area_ = area; }

    // The end of closing. Whoever adds to it does so before calling this.
    virtual void handBack();

private:
    void freezeAll(UILayer& layer);
    void releaseAll();

    PopupKind kind_;
    ScreenId openerId_;
    float closingSeconds_;                  // from the request until it is gone
    std::vector<WeakRef<UILayer>> frozen_;  // the opener first, then the popups over it
    std::optional<Rect> area_;
    Ref<ColorLayer> dim_ = ColorLayer::create({0, 0, 0}, 200);
};

// Puts a popup over its opener and over all that lies there. Without the opener on stage nothing opens.
void openPopup(const Ref<ModalPopup>& popup);

constexpr int popupZ = 20;
