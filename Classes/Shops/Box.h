// The wheel of prizes.
#pragma once

#include "Widgets/PlaceholderLayer.h"

class Box : public PlaceholderLayer {
public:
    static Ref<Box> create() { return makeScreen<Box>(); }
    Box() : PlaceholderLayer("SPIN BOX") {}
};
