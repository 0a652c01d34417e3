// A frame animation of the fight, told as data. FightAnimations loads it, and then anybody plays it by name.
#pragma once

#include <string_view>

struct AnimationRow {
    enum class Order {
        Forward,
        Twice,
        BackAndForth,
        Stare,  // the second frame stands for seventeen
    };

    std::string_view name;
    std::string_view framePattern;  // none: what plays it shows nothing
    int first;
    int last;
    float secondsPerFrame;
    Order order = Order::Forward;
    bool outlivesPowerUp = false;
};
