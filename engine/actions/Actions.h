// The ready-made actions, as functions that read like stage directions:
//     node->runAction(act::sequence(act::moveBy(0.3f, {0, 40}), act::fadeOut(0.2f), act::remove()));
// Relative ones add up with whatever else moves the node; absolute ones win while they run.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "scene/Action.h"

struct Animation;

namespace act {

using ActionRef = Ref<Action>;

ActionRef moveTo(float seconds, Point position);
ActionRef moveBy(float seconds, Point offset);
ActionRef scaleTo(float seconds, float scale);
ActionRef scaleTo(float seconds, float scaleX, float scaleY);
ActionRef rotateTo(float seconds, float degrees);
ActionRef rotateBy(float seconds, float degrees);
ActionRef fadeTo(float seconds, uint8_t opacity);
ActionRef fadeIn(float seconds);   // from 0 to 255, whatever the opacity was
ActionRef fadeOut(float seconds);  // from 255 to 0
ActionRef tintTo(float seconds, Color color);
// Hides and shows the node; it is visible again at the end and when stopped.
ActionRef blink(float seconds, int times);
ActionRef delay(float seconds);

// Shows the frames one after another, each for its full time; the last one stays.
// Without frames it does nothing and takes no time.
ActionRef animate(Ref<const Animation> animation);
ActionRef animate(std::string_view animationName);

// Actions made of others run copies of them, so a part may be used again elsewhere.
// Step by step. Time left over by one step goes to the next, so chains keep their total length.
ActionRef sequence(const std::vector<ActionRef>& steps);
// All at once, done with the longest.
ActionRef spawn(const std::vector<ActionRef>& parts);
template <class... More>
ActionRef sequence(ActionRef first, More... more) {
    return sequence(std::vector<ActionRef>{std::move(first), std::move(more)...});
}
template <class... More>
ActionRef spawn(ActionRef first, More... more) {
    return spawn(std::vector<ActionRef>{std::move(first), std::move(more)...});
}
ActionRef repeat(const ActionRef& action, int times);
ActionRef repeatForever(const ActionRef& action);

// Calls back once. The callback may stop, remove or replace anything, its own node included.
ActionRef call(std::function<void()> callback);
ActionRef callWithNode(std::function<void(Node&)> callback);
ActionRef show();
ActionRef hide();
// Takes the node off its parent.
ActionRef remove();

}  // namespace act
