/*
 * Fills two boards with rows, pictures and buttons. Both init methods first let PopUpLayer set
 * itself up and stop if that fails, then have the item board shown. What a theme's board holds
 * depends on the player's level and on the theme's stored state, which are read afresh at every
 * build. A press goes to chooseTheme, and a true answer leads to a rebuild.
 */
#include "ItemPopup/ThemePopup.h"

#include "App/Progress.h"
#include "Economy/Wardrobe.h"
#include "Missions/Ranks.h"

namespace {

using enum LanguageCode;

// The words of both rows come from the theme: build hands them over by spot, so a row and its text
// must name the same one.
constexpr BoardRow textRows[] = {
    {.text = "",
     .font = brownFont,
     .width = 700,
     .spot = Spot::Description,
     .place = {385, 140},
     .room = {45, 725, 62}},
    {.text = "",
     .font = headingFont,
     .width = 600,
     .spot = Spot::Heading,
     .place = {390, 450},
     .scale = 0.7f,
     .otherScales = {{{English}, 0.8f}},
     .room = {140, 640}},
};
constexpr BoardRow buttonRows[] = {
    {.button = "PopupBuyButton.png", .spot = Spot::Select, .place = {390, 70}},
    {.text = "SELECTED",
     .width = 1000,
     .spot = Spot::SelectCaption,
     .place = {390, 75},
     .scale = 0.9f,
     .otherScales = {{{German}, 0.85f}},
     .room = {314, 466}},
};
// Build indexes these by picture number, so a theme may have three pictures at most.
constexpr float pictureXs[] = {170, 380, 590};

constexpr BoardRow comingSoonRows[] = {
    {.text = "COMING SOON",
     .font = headingFont,
     .width = 600,
     .place = {390, 450},
     .scale = 0.7f,
     .otherScales = {{{English}, 0.8f}},
     .room = {140, 640}},
    {.text = "ZONTS AT WORK!",
     .font = headingFont,
     .width = 600,
     .place = {512, 310},
     .scale = 0.8f,
     .otherScales = {{{Russian}, 0.7f}},
     .room = {290, 740, 100}},
    {.text = "WAIT FOR AN AWESOME\nUPDATE. COMING SOON..",
     .font = brownFont,
     .width = 1000,
     .place = {512, 190},
     .scale = 1.2f,
     .room = {300, 724, 75}},
    {.picture = "MainScreen/BimzoSitting.png", .place = {120, 200}, .scale = 0.9f},
};

}  // namespace

bool ThemePopup::init() {
    if (!PopUpLayer::init()) return false;
    showItemBoard();
    return true;
}

void ThemePopup::build(Board& board) {
    board.add(textRows, {{Spot::Description, std::string(theme_.description)},
                         {Spot::Heading, std::string(theme_.name)}});
    for (size_t i = 0; i < theme_.pictures.size(); ++i)
        put(board.face(), Sprite::fromFrame(theme_.pictures[i]), {pictureXs[i], 300});
    // Below the theme's rank the board ends here: the player sees texts and pictures, but gets
    // nothing to press.
    if (getPlayerLevel() < theme_.rank) return;

    const ItemState state = stateOf(theme_.stateKey);
    // Just the state Owned offers a choice; any other state that gets this far reads as already
    // selected.
    board.add(buttonRows, {{Spot::SelectCaption, state == ItemState::Owned ? "SELECT" : "SELECTED"}});
}

void ThemePopup::pressed(Spot /*button*/) {
    if (chooseTheme(theme_)) rebuild();
}

bool ComingSoonPopup::init() {
    if (!PopUpLayer::init()) return false;
    showItemBoard();
    return true;
}

void ComingSoonPopup::build(Board& board) { board.add(comingSoonRows); }
