// A hand that points at something and a text that tells what to do with it. All points are the window's.
#pragma once

#include <string_view>
#include <vector>

#include "scene/Node.h"

class Fight;

class Prompt {
public:
    explicit Prompt(Fight& fight) : fight_(fight) {}

    // Below the target. The hand pulses.
    void point(Point target, float handBelow, std::string_view text);
    // A sign instead, with a text of its own.
    void forbid(Point target, std::string_view text);
    // The hand comes flying, and the text appears when it is there.
    void flyTo(Point place, std::string_view text, Point textPlace);

    void setVisible(bool visible);
    void clear();

private:
    Ref<Node> add(const Ref<Node>& node, Point place, float scale);
    void addText(std::string_view text, Point place);
    Point textBelow(float x) const;

    Fight& fight_;
    std::vector<Ref<Node>> nodes_;
};
