/*
 * Turns a StickerLook into a button: the rank picks the picture, distance picks its variant, and
 * the mark adds either stars or a single sign on top. Stars are drawn half by half, the other
 * signs come from one frame each.
 */
#include "Screens/Map/Sticker.h"

#include "Widgets/Makers.h"

static constexpr float markHeight = 125;

static const char* frameOf(StickerLook::Mark mark) {
    using enum StickerLook::Mark;
    switch (mark) {
        case Alert:
            return "AlertSign.png";
        case Lock:
            return "Map/LockSymPopUp.png";
        case Zont:
            return "Map/ZontSymPopUp.png";
        case Coin:
            return "Map/CoinSymPopUp.png";
        case Tick:
            return "Map/TickSymbolPopUp.png";
        // Neither has a single frame: None shows nothing, and Stars are drawn by addStars(). The
        // null tells makeSticker() to add no sign.
        case None:
        case Stars:
            break;
    }
    return nullptr;
}

// Three stars, filled half by half.
static void addStars(UIButton& sticker, float middle, int halves) {
    constexpr float scale = 0.8f;
    for (int star = 0; star < 3; ++star) {
        const Point place{middle + 33.0f * static_cast<float>(star - 1), markHeight};
        put(sticker, Sprite::fromFrame("Map/StarNotFilled.png"), place, scale, 1);
        // Star n needs more than 2n halves for its left side and more than 2n + 1 for its right.
        // With 3 halves, star 0 is full, star 1 has its left half, and star 2 stays empty.
        if (halves > 2 * star) put(sticker, Sprite::fromFrame("Map/StarLeftFill.png"), place, scale, 1);
        if (halves > 2 * star + 1) put(sticker, Sprite::fromFrame("Map/StarRightFill.png"), place, scale, 1);
    }
}

Ref<UIButton> makeSticker(const StickerLook& look) {
    // The rank must be one that unlocks something, as the result is dereferenced at once.
    const std::string frame = unlockOfRank(look.rank)->sticker;
    // Each sticker picture therefore needs a second frame with the prefix "D_".
    auto sticker = UIButton::fromFrame(look.isFarAway ? "D_" + frame : frame);
    const float middle = sticker->contentSize().width / 2;
    if (look.mark == StickerLook::Mark::Stars) addStars(*sticker, middle, look.halfStars);
    if (const char* mark = frameOf(look.mark))
        put(*sticker, Sprite::fromFrame(mark), {middle, markHeight}, 1, 1);
    return sticker;
}
