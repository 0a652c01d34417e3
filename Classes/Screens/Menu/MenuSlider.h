// A round button at the lower left; pressed, it lets MAP and OPTIONS slide out, one after the other, and
// takes them back.
#pragma once

#include <array>
#include <functional>

#include "input/Menu.h"

class MenuSlider : public Node {
public:
    MenuSlider(std::function<void()> mapPressed, std::function<void()> optionsPressed);

    bool isClosed() const { return state_ == State::Closed; }
    void toggle();
    // In the language that is in use now.
    void writeCaptions();

private:
    enum class State { Closed, Moving, Open };
    void open();
    void close();
    void settle(State state);

    State state_ = State::Closed;
    Ref<MenuItem> knob_;
    Ref<Node> openSign_;  // a cross; else a sign to pop out
    Ref<Node> closedSign_;
    Ref<MenuItem> map_;
    Ref<MenuItem> options_;
};
