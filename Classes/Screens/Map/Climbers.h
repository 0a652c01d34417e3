// The portraits on the ladder: the player at his rank and his friends at theirs. They stay when the ladder is
// made anew.
#pragma once

#include <functional>
#include <string>

#include "graphics/Sprite.h"

class Climbers : public Node {
public:
    // Where the player's portrait hangs at first; after a rank-up that is one rank lower.
    explicit Climbers(int rank);

    int rank() const { return rank_; }
    // The player climbs there.
    void climbTo(int rank, std::function<void()> arrived);
    void showPlayer(const Ref<Texture>& portrait);
    // A rank comes from outside, and may be none. Where the player hangs there is room for him only.
    void showFriend(int rank, const Ref<Texture>& portrait);

    // Asks the network for portraits as soon as the player is logged in.
    void update(float dt) override;

private:
    void askForPortraits();

    int rank_;
    Ref<Sprite> player_;
    float seconds_ = 0;
    bool hasAskedNetwork_ = false;
    bool hasAskedForPlayer_ = false;
    bool hasAskedForFriends_ = false;
};
