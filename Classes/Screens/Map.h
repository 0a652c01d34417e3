// The map of ranks with its unlockable themes.
#pragma once

#include "Widgets/PlaceholderLayer.h"

class Map : public PlaceholderLayer {
public:
    static Ref<Map> create() { return makeScreen<Map>(); }
    Map() : PlaceholderLayer("MAP") {}
};
