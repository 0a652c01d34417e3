// What scroll lists are made of: boards, packs and rows. An item tells its list how much room it takes; its
// own `update` is called by the list every tick, so an item never schedules it.
#pragma once

#include "scene/Node.h"

class ReportSize {
public:
    virtual float getWidth() const = 0;
    virtual float getHeight() const = 0;

protected:
    ~ReportSize() = default;
};

class ItemNode : public Node, public ReportSize {
public:
    // Items without a size of their own lie on top of each other.
    float getWidth() const override { return 0; }
    float getHeight() const override { return 0; }
};
