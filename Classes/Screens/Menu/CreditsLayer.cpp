/*
 * Lays the credits out once as a tall column inside a clipping window, then only moves that
 * column. update() moves it by its own slow speed or by what is left of a fling, and the touch
 * methods move it directly while a finger is down. Both go through scrollBy(), which closes the
 * list into a ring.
 */
#include "Screens/Menu/CreditsLayer.h"

#include <algorithm>
#include <cmath>

#include "App/Layout.h"
#include "Effects/ClippingNode.h"
#include "Widgets/Makers.h"
#include "scene/Stage.h"

namespace {

struct Line {
    const char* text;
    bool isHeading = false;
};

// Stand-ins, as the art and the sounds are: whoever publishes the game puts his people here.
constexpr Line lines[] = {
    {"THE PUPPET WORKSHOP", true},
    {"Ada Strings"},
    {"Bruno Crossbar"},
    {"Clara Limewood"},
    {"Dario Hinge"},
    {"Elsa Gaslight"},
    {"Felix Trapdoor"},
    {"Greta Greasepaint"},
    {"Hugo Thunder-Sheet"},
    {"Ines Fly-Loft"},
    {"Jonas Counterweight"},
    {"Kaya Papier-Mache"},
    {"Leo Footlight"},
    {"Mira Backdrop"},
    {"Nils Prompt-Box"},
    {"Olga Velvet"},
    {"Pepe Sawdust"},
    {"Rosa Curtain-Call"},
    {"VISUAL EFFECTS", true},
    {"The Smoke and Mirror Company"},
    {"SOUND EFFECTS & MUSIC", true},
    {"Theo Barrel-Organ"},
    {"THE TRAVELLING THEATRE", true},
    {"Uma Ticket"},
    {"Viktor Handbill"},
    {"Wanda Wagon"},
    {"Xaver Drumroll"},
    {"Yara Encore"},
    {"SPECIAL THANKS", true},
    {"The Guild of Marionettes"},
    {"The Friends of the Small Stage"},
};

constexpr float top = 1900;       // of the list
constexpr float windowTop = 350;  // where its first line starts
constexpr float ownSpeed = 30;
// In units per second, lost each second: a fling of 300 is spent after 0.1 s.
constexpr float deceleration = 3000;

}  // namespace

bool CreditsLayer::init() {
    if (!ModalPopup::init()) return false;
    const Layout layout{stage().windowSize()};
    setDimming(10);
    auto board = showBoard("PopUpBG.png", {512, 370}, {.from = 1, .to = 1, .seconds = 0});
    putText(*board, makeLabel("* CREDITS *"), {390, 462}, 0.7f, {440, 60});
    put(*board, Sprite::fromFrame("BimTipImg.png"), {125, 235}, 1.2f);
    addCloseButton(*board);

    // The lines hang in the clipping node, so this corner is taken off their screen positions
    // again below.
    const Point corner = layout.centered(127, 185);
    auto clip = ClippingNode::clippingNodeWithRect({0, 0, 900, 335});
    put(*this, clip, corner, 1, 1);
    clip->addChild(list_);
    float y = top;
    for (const Line& line : lines) {
        // Headings get an extra gap above, except the first, which is still at the top. The 18
        // lines of the first block leave y at 1000, so the second heading lands at 950.
        if (line.isHeading && y < top) y -= 50;
        putText(*list_, makeLabel(line.text, line.isHeading ? headingFont : brownFont, 1000),
                layout.centered(612, y) - corner, line.isHeading ? 0.7f : 1, {470, 50});
        y -= 50;
    }
    list_->setPosition({0, windowTop - top});
    scheduleUpdate();
    return true;
}

// Past either end it comes in again from the other.
void CreditsLayer::scrollBy(float way) {
    float y = list_->position().y + way;
    // The position runs from -1900 up to 350 and starts over. At 30 units a second, a full round
    // of 2250 takes 75 s.
    if (y >= windowTop)
        y = -top;
    else if (y < -top)
        y = windowTop;
    list_->setPosition({0, y});
}

void CreditsLayer::update(float dt) {
    // A held list does not move by itself. The reference is weak, so a touch that has ceased to
    // exist does not stop the list for good.
    if (finger_.lock()) return;
    // Stopping at zero keeps the brake from turning the list round; copysign then restores the
    // direction. At 60 frames a second each frame takes off 50, so 200 becomes 150.
    const float braked = std::max(0.0f, std::abs(speed_) - deceleration * dt);
    speed_ = std::copysign(braked, speed_);
    scrollBy((speed_ == 0 ? ownSpeed : speed_) * dt);
}

bool CreditsLayer::touchBegan(Touch& touch) {
    // One finger at a time; a second one is refused.
    if (finger_.lock()) return false;
    finger_ = touch.ref<Touch>();
    speed_ = 0;
    return true;
}

void CreditsLayer::touchMoved(Touch& touch) {
    constexpr float stillness = 2;
    constexpr float flingFactor = 10;
    const float way = touch.position().y - touch.previousPosition().y;
    scrollBy(way);
    // Only the latest move counts: 12 units give a speed of 120, while 2 or less count as holding
    // still and leave no fling.
    speed_ = std::abs(way) > stillness ? way * flingFactor : 0;
}

// The speed stays as the last move left it, for update() to brake.
void CreditsLayer::touchEnded(Touch& /*touch*/) { finger_.reset(); }
