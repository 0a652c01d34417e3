// Where the player equips himself before a game.
#pragma once

#include "Widgets/PlaceholderLayer.h"

class SelectionLayer : public PlaceholderLayer {
public:
    static Ref<SelectionLayer> create() { return makeScreen<SelectionLayer>(); }
    SelectionLayer() : PlaceholderLayer("LOADOUT") {}
};
