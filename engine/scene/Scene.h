// The root of what is on stage. A scene holds one screen; the stage shows one scene, or two while a
// transition leads from one to the next.
#pragma once

#include "scene/Node.h"

class Scene : public Node {
public:
    static Ref<Scene> create() { return std::make_shared<Scene>(); }
    static Ref<Scene> with(const Ref<Node>& screen);
};

enum class TransitionKind { None, MoveInFromTop, FadeThroughBlack };

struct Transition {
    TransitionKind kind = TransitionKind::None;
    float seconds = 0;
};
