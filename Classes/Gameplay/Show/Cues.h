// A show told as a list of steps: each runs so many seconds after the show begins.
//     playCues(scene, {{0.3f, [=] { board->sway(); }}, {1.5f, [=] { board->takeOut(); }}});
// They run on the node, so they wait while the player pauses and end with it.
#pragma once

#include <functional>
#include <vector>

#include "actions/Actions.h"

struct Cue {
    float at;  // seconds
    std::function<void()> run;
};

// `node.stopAction` with the answer ends the show early.
inline Ref<Action> playCues(Node& node, std::vector<Cue> cues) {
    std::vector<Ref<Action>> steps;
    for (Cue& cue : cues) steps.push_back(act::sequence(act::delay(cue.at), act::call(std::move(cue.run))));
    return node.runAction(act::spawn(steps));
}
