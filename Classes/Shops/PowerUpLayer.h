// The shop of power-ups.
#pragma once

#include "Widgets/PlaceholderLayer.h"

// Adds nothing to PlaceholderLayer except the text it is built with.
class PowerUpLayer : public PlaceholderLayer {
public:
    static Ref<PowerUpLayer> create() { return makeScreen<PowerUpLayer>(); }
    PowerUpLayer() : PlaceholderLayer("POWER-UPS") {}
};
