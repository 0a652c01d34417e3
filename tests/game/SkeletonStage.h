// A fight of plain nodes: any sheet that is asked for exists, unless the test says which ones do.
#pragma once

#include <gtest/gtest.h>

#include <map>
#include <string>

#include "Effects/FightStage.h"
#include "scene/Stage.h"

class SkeletonStage : public FightStage {
public:
    Ref<Node> getBatchNode(std::string_view sheet) override {
        Ref<Node>& node = sheets[std::string(sheet)];
        if (!node) {
            node = Node::create();
            scene_->addChild(node);
        }
        return node;
    }
    Scene& scene() override { return *scene_; }
    MonsterType getMonsterType() const override { return boss; }
    PowerUpType getActiveSpecialPW() const override { return PowerUpType::NoSpecial; }

    std::map<std::string, Ref<Node>> sheets;
    MonsterType boss = MonsterType::Octopus;

private:
    Ref<Scene> scene_ = Scene::create();
};
