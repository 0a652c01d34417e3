// What is left of a boss, as a number on a heart that floats beside it and beats.
#pragma once

#include "graphics/Sprite.h"
#include "text/BitmapLabel.h"

class Fight;
struct StageView;

class BossHealth {
public:
    // Each round's boss is tougher.
    static int atStart(int round);

    explicit BossHealth(Fight& fight);
    ~BossHealth();

    int left() const { return left_; }
    bool isGone() const { return left_ == 0; }
    void lose(int points);

    void placeAt(Point place);
    // At its end.
    void burst();

private:
    const StageView& view_;
    int left_;
    Ref<BitmapLabel> number_;
    Ref<Sprite> heart_;
};
