// Two ways to more experience after a game: a video pays a share of the score, and Zonts buy what is missing
// to the next rank. Each can be used once a game.
#pragma once

#include <functional>

#include "input/Menu.h"

class XpOffers : public Node {
public:
    using Pay = std::function<void(int xp)>;
    XpOffers(int score, Pay pay);

    // Shows what there is to offer by now.
    void refresh();

private:
    Ref<MenuItem> addButton(const char* picture, float x, void (XpOffers::*pressed)());
    void watchVideo();
    int videoXp() const;
    void askForBoost();
    void buyBoost();

    int score_;
    Pay pay_;
    Ref<Menu> menu_ = Menu::create();
    Ref<MenuItem> video_;
    Ref<MenuItem> boost_;
    bool isVideoUsed_ = false;
    bool isBoostUsed_ = false;  // bought, or refused for want of Zonts
};
