// Makes what every screen is full of: labels, buttons, bursts, and nodes put in their places (App/Layout.h
// leads from the reference frame to the window). Texts and fonts are translated here.
#pragma once

#include <functional>
#include <initializer_list>
#include <string_view>

#include "App/GameTypes.h"
#include "input/Menu.h"
#include "text/BitmapLabel.h"

// Adds the node and answers it.
template <class T>
Ref<T> put(Node& parent, Ref<T> node, Point place, float scale = 1, int z = 0) {
    node->setPosition(place);
    node->setScale(scale);
    parent.addChild(node, z);
    return node;
}

constexpr const char* headingFont = "HeadingFont-hd.fnt";
constexpr const char* smallFont = "MG27-hd.fnt";
constexpr const char* brownFont = "MG27Brown-hd.fnt";  // the small one, for light boards

Ref<BitmapLabel> makeLabel(std::string_view text, const char* font = headingFont, float wrapWidth = 0,
                           TextAlign align = TextAlign::Center);

// A label's scale where translations of some languages need another than the usual one:
//     scaleByLanguage(0.78f, {{{LanguageCode::German, LanguageCode::French}, 0.56f}})
struct LanguageScale {
    std::initializer_list<LanguageCode> languages;
    float scale;
};
float scaleByLanguage(float usual, std::initializer_list<LanguageScale> others);

// Gives the label its room, in its parent's units, for that scale, and answers the scale. A text that is
// too large for the room is drawn smaller.
float fitted(BitmapLabel& label, float scale, Size room);
// Moves a text aside, where its neighbour or an edge is nearer than its end. Its room bounds it before.
void keepBetween(Node& text, float left, float right);
Ref<BitmapLabel> putText(Node& parent, Ref<BitmapLabel> label, Point place, float scale, Size room,
                         int z = 0);

struct PressedLook {
    float scale = 0.98f;
    Color color;
};
constexpr PressedLook greyWhenPressed{0.98f, {175, 175, 175}};

// For a menu. A button clicks when it is pressed.
Ref<MenuItem> makeButton(std::string_view frame, std::function<void()> pressed, const PressedLook& look = {});
// From a picture of its own, not a sheet's frame.
Ref<MenuItem> makePictureButton(const std::string& file, std::function<void()> pressed,
                                const PressedLook& look = {});
// With a caption on its middle, which keeps within the button or a narrower room that it has.
Ref<MenuItem> makeTextButton(std::string_view frame, Ref<BitmapLabel> caption, float captionScale,
                             std::function<void()> pressed, const PressedLook& look = {});

// Turns for ever, wherever something is waited for.
Ref<Sprite> makeLoadingCog();
// Runs beside whatever is repaired.
Ref<Sprite> makeRepairClock();

// A particle system that goes when it is done.
void putBurst(Node& parent, const char* list, Point place, float scale = 1, int z = 0,
              const char* texture = nullptr);
// Coins, gems or stars that stream from one point of the parent to another, so many of its units a second.
void putStream(Node& parent, const char* texture, Point from, Point to, float speed, float scale = 1,
               int z = 0);
// Stars and fanfare in the window's middle: something is won.
void celebrate(Node& screen, int z = 0);
