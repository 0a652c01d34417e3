// A power-up on the loadout screen: how long its repair takes and what an instant one costs, or that it is
// whole again.
#pragma once

#include "App/PowerUps.h"
#include "Missions/PowerUpStock.h"
#include "input/Menu.h"
#include "text/BitmapLabel.h"

class RepairSticker : public Node {
public:
    // The tap asks for the power-up's item popup.
    RepairSticker(const PowerUp& powerUp, std::function<void()> tapped);
    void update(float dt) override;

private:
    PowerUpType type_;
    Ref<Node> repairMarks_ = Node::create();
    Ref<Sprite> tick_;
    Ref<BitmapLabel> status_;
    Ref<BitmapLabel> price_;
};
