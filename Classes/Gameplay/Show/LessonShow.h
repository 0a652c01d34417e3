// The first game's lesson: a coin bag, a front puppet, a side puppet, then whom to hit while shields are up.
// The fighters tell how far it is; here the player is shown what to do next.
#pragma once

#include "Fight/Holds.h"
#include "Gameplay/Show/Prompt.h"

class Game;
struct LessonStep;

class LessonShow {
public:
    explicit LessonShow(Game& game);

private:
    void show(const LessonStep& step);
    void clear();
    void shieldedPuppetReady();
    void showShieldHit(Point place);
    void finish();

    Game& game_;
    Prompt prompt_;
    Prompt warning_;  // beside it, of the one to leave alone
    Hold touches_;
    Ref<Node> message_;
    int shieldedPuppetsReady_ = 0;
};
