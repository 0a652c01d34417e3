// One achievement in their list: how far it is, its reward, and the button to collect that.
#pragma once

#include <functional>

#include "Widgets/ItemNode.h"

struct Achievement;

class AchievementNode : public ItemNode {
public:
    AchievementNode(const Achievement& achievement, std::function<void(AchievementNode&)> collect);

    float getWidth() const override { return 651; }
    float getHeight() const override { return 100; }

    const Achievement& achievement() const { return achievement_; }
    // Anew, as the achievement stands now.
    void show();
    Point tickPlace() const;  // in the window

private:
    void addReward();
    void addBar();
    void addCollectButton();

    const Achievement& achievement_;
    std::function<void(AchievementNode&)> collect_;
    Ref<Node> panel_;
};
