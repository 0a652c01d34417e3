// The shop of auras and blasts.
#pragma once

#include "Widgets/PlaceholderLayer.h"

class DecorLayer : public PlaceholderLayer {
public:
    static Ref<DecorLayer> create() { return makeScreen<DecorLayer>(); }
    DecorLayer() : PlaceholderLayer("BOOSTERS") {}
};
