/*
 * Shows one hint at a time in the stage's scene: a hand or a sign, with a text. Each way of
 * showing one first clears the last, and nodes_ remembers what has to be hidden or removed.
 */
#include "Gameplay/Show/Prompt.h"

#include <algorithm>

#include "Fight/Fight.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"

static constexpr const char* handPicture = "TutHand-hd.png";

static Ref<Action> pulse(float small, float large) {
    return act::repeatForever(act::sequence(act::scaleTo(0.6f, small), act::scaleTo(0.6f, large)));
}

Ref<Node> Prompt::add(const Ref<Node>& node, Point place, float scale) {
    nodes_.push_back(node);
    return put(fight_.stage.scene(), node, place, scale, 13);
}

void Prompt::addText(std::string_view text, Point place) {
    auto label = makeLabel(text, headingFont, 500);
    add(label, place, fitted(*label, 0.8f, {440, 110}));
}

// Where it can be read, however near the edge of the stage the target is.
Point Prompt::textBelow(float x) const { return {std::clamp(x, 300.0f, 750.0f), 301}; }

void Prompt::point(Point target, float handBelow, std::string_view text) {
    clear();
    add(Sprite::fromFile(handPicture), target - Point(0, handBelow), 0.7f)->runAction(pulse(0.45f, 0.7f));
    // The text follows the target between 300 and 750: a target at x 120 gets it at 300, one at
    // 900 at 750.
    addText(text, textBelow(target.x));
}

void Prompt::forbid(Point target, std::string_view text) {
    clear();
    // Pushes the sign 10 away from the middle, to the right for a target right of it, otherwise to
    // the left.
    const float outward = target.x > StageView::middle.x ? 10 : -10;
    add(Sprite::fromFile("noSign1-hd.png"), target + Point(outward, -80), 0.6f);
    addText(text, textBelow(target.x));
}

void Prompt::flyTo(Point place, std::string_view text, Point textPlace) {
    constexpr float seconds = 0.6f;
    clear();
    auto hand = add(Sprite::fromFile(handPicture), StageView::middle, 1);
    hand->runAction(act::spawn(act::scaleTo(seconds, 0.6f), act::moveTo(seconds, place)));
    // The pulse scales the hand as the flight does, so it waits until 0.15 s after the flight's
    // end; together they would fight over the scale.
    hand->runAction(act::sequence(act::delay(seconds + 0.15f),
                                  act::callWithNode([](Node& hand) { hand.runAction(pulse(0.4f, 0.6f)); })));
    addText(text, textPlace);
    // addText() has just put the label at the end of the list, so back() is the label and not the
    // hand.
    nodes_.back()->setVisible(false);
    nodes_.back()->runAction(act::sequence(act::delay(seconds + 0.15f), act::show()));
}

void Prompt::setVisible(bool visible) {
    for (const auto& node : nodes_) node->setVisible(visible);
}

void Prompt::clear() {
    for (const auto& node : nodes_) node->removeFromParent();
    nodes_.clear();
}
