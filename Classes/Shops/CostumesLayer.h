// The shop of gloves and clothes.
#pragma once

#include "Widgets/PlaceholderLayer.h"

class CostumesLayer : public PlaceholderLayer {
public:
    static Ref<CostumesLayer> create() { return makeScreen<CostumesLayer>(); }
    CostumesLayer() : PlaceholderLayer("COSTUMES") {}
};
