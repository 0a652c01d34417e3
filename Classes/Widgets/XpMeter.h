// The player's experience as a bar behind a window, with its numbers below and the rank above. Small at
// the top left of most screens; screens put it elsewhere by its place and scale. Its origin is the window's
// lower left corner.
#pragma once

#include "graphics/Sprite.h"
#include "text/BitmapLabel.h"

class XpMeter : public Node {
public:
    struct Skin {
        const char* back;
        const char* fill;
        const char* frame;
    };
    static constexpr Skin missions{"Mis_XPMeterBlack.png", "Mis_XPMeterFill.png", "Mis_XPMeterBG.png"};
    static constexpr Skin general{"Mis_XPMeterBlack.png", "XPMeterFill.png", "XPMeterBG.png"};
    static constexpr Skin map{"Map/XPMeterBlack.png", "Map/XPMeterFill.png", "Map/XPMeterBG.png"};

    // Of the reference frame, from the left edge.
    static constexpr Point usualPlace{120, 660};

    static Ref<XpMeter> create(const Skin& skin) { return std::make_shared<XpMeter>(skin); }
    explicit XpMeter(const Skin& skin);

    // Bar and numbers at once.
    void show(int xp, int required, int rank);
    // For whoever counts up himself: the numbers, and the bar's way there.
    void write(int xp, int required, int rank);
    void fillTo(float fraction, float seconds = 0);
    void bump();  // something has arrived

    BitmapLabel& xpLabel() { return *xpLabel_; }
    BitmapLabel& rankLabel() { return *rankLabel_; }

private:
    Ref<Sprite> fill_;
    Ref<Sprite> frame_;
    Ref<BitmapLabel> xpLabel_;
    Ref<BitmapLabel> rankLabel_;
};
