// The loadout: stands between a player whose power-ups are broken and his next game, and offers their repair.
#pragma once

#include <vector>

#include "App/PowerUps.h"
#include "Widgets/UILayer.h"
#include "input/Menu.h"
#include "text/BitmapLabel.h"

class SelectionLayer : public UILayer {
public:
    static Ref<SelectionLayer> create() { return makeScreen<SelectionLayer>(); }

    bool init() override;
    void update(float dt) override;

private:
    void addStickers();
    void addButtons();
    void addRepairPrice();

    Ref<Node> repairPrice_ = Node::create();
    Ref<BitmapLabel> repairPriceLabel_;
    Ref<BitmapLabel> repairCaption_;
    Point captionMiddle_;
};

// Those that the player owns and that wait for their repair. Asking also ends the repairs that are due.
std::vector<const PowerUp*> brokenPowerUps();

// Where each of so many stickers stands: in rows, and the last row in the middle.
Point placeOfSticker(int index, int count);
