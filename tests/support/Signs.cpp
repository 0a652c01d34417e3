/*
 * Walks the running scene from its root through the visible nodes and picks out texts, pictures
 * and buttons that a player could reach, with their middles in the window. Nothing is kept between
 * calls, so each answer holds for the present moment and is out of date once the game ticks. All
 * searches share the same walk, whose order lets a later find lie over an earlier one.
 */
#include "Signs.h"

#include <algorithm>

#include "Widgets/UIButton.h"
#include "input/Menu.h"
#include "scene/Layer.h"
#include "scene/Scene.h"
#include "scene/Stage.h"
#include "text/BitmapLabel.h"

// Climbs to the nearest layer, which may be the node itself, and asks whether it hears input; a
// node outside any layer is out of reach. The middle must also be shown and lie within the window.
static bool isInReach(const Node& node, Point middle) {
    const Size window = stage().windowSize();
    const Node* above = &node;
    while (above && !dynamic_cast<const Layer*>(above)) above = above->parent();
    return above && static_cast<const Layer*>(above)->hearsInput() && node.opacity() > 0 &&
           node.isShownAt(middle) && Rect{0, 0, window.width, window.height}.contains(middle);
}

// Works in the node's own coordinates first: a node of 200 x 40 has its middle at (100, 20), which
// toWorld then places.
static Point middleOf(const Node& node) {
    return node.toWorld({node.contentSize().width / 2, node.contentSize().height / 2});
}

// Breaks become spaces, runs of spaces shrink to one, and the ends are trimmed: "Play\n again "
// becomes "Play again". A text of nothing but blanks gives an empty one.
static std::string inOneLine(std::string text) {
    std::ranges::replace(text, '\n', ' ');
    const auto isDoubled = [](char a, char b) { return a == ' ' && b == ' '; };
    text.erase(std::ranges::unique(text, isDoubled).begin(), text.end());
    const size_t start = text.find_first_not_of(' ');
    return start == text.npos ? "" : text.substr(start, text.find_last_not_of(' ') - start + 1);
}

template <class Visitor>
static void visit(const Node& node, const Visitor& visitor) {
    // Leaves out the children too, as they vanish with their parent.
    if (!node.visible()) return;
    visitor(node);
    for (const Ref<Node>& child : node.children()) visit(*child, visitor);
}

// Nothing is on stage before the first tick.
template <class Visitor>
static void visitStage(const Visitor& visitor) {
    if (const auto scene = stage().runningScene()) visit(*scene, visitor);
}

std::vector<Sign> readTexts() {
    std::vector<Sign> signs;
    visitStage([&](const Node& node) {
        const auto* label = dynamic_cast<const BitmapLabel*>(&node);
        if (label && !label->text().empty() && isInReach(node, middleOf(node)))
            signs.push_back({inOneLine(label->text()), middleOf(node)});
    });
    return signs;
}

std::optional<Sign> findSign(std::string_view name) {
    std::optional<Sign> found;
    // The ending decides what is searched: a name with .png is a picture's frame, any other must
    // equal a whole text.
    if (!name.ends_with(".png")) {
        // No stop at the first match: the last one is drawn last and so is the topmost.
        for (Sign& sign : readTexts())
            if (sign.text == name) found = std::move(sign);
        return found;
    }
    // Asks has first, so that find is called only for a frame that is there. With an unknown name
    // the frame stays null, and the check below keeps it from matching a sprite without a frame.
    const auto frame = frameCache().has(name) ? frameCache().find(name) : nullptr;
    visitStage([&](const Node& node) {
        const auto* sprite = dynamic_cast<const Sprite*>(&node);
        if (frame && sprite && sprite->frame() == frame && isInReach(node, middleOf(node)))
            found = Sign{std::string(name), middleOf(node)};
    });
    return found;
}

std::vector<Point> findButtons() {
    std::vector<Point> buttons;
    visitStage([&](const Node& node) {
        const auto* item = dynamic_cast<const MenuItem*>(&node);
        const auto* menu = dynamic_cast<const Menu*>(node.parent());
        // An invisible one may lie over a picture that looks like a button.
        const bool isPressable = item ? item->enabled() && menu && menu->enabled() && menu->hearsInput()
                                      : dynamic_cast<const UIButton*>(&node) != nullptr;
        // A menu's item has had its menu asked directly, so it skips isInReach and counts even at
        // opacity 0. A UIButton has to pass it.
        if (isPressable && (item || isInReach(node, middleOf(node))) && node.isShownAt(middleOf(node)))
            buttons.push_back(middleOf(node));
    });
    return buttons;
}

std::string describeMissingSign(std::string_view name) {
    std::string text = "there is no '" + std::string(name) + "' but";
    for (const Sign& sign : readTexts()) text += " '" + sign.text + "'";
    return text;
}
