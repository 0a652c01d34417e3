// A test with one node on stage, and time to pass.
#pragma once

#include <gtest/gtest.h>

#include <cmath>

#include "scene/Stage.h"

class ActingNode : public testing::Test {
protected:
    ActingNode() {
        stage().showScene(scene_);
        stage().tick();
        scene_->addChild(node_);
    }
    ~ActingNode() override {
        // Members are destroyed only after this body has run, so both references are dropped by
        // hand to be gone before the shared instances are reset.
        scene_ = nullptr;
        node_ = nullptr;
        sharedInstances::reset();
    }
    static void run(float seconds) {
        // Sixty ticks make a second: 0.25 becomes 15, and zero or less ticks nothing.
        for (int ticks = static_cast<int>(std::lround(seconds * 60)); ticks > 0; --ticks) stage().tick();
    }

    Ref<Scene> scene_ = Scene::create();
    Ref<Node> node_ = Node::create();
};
