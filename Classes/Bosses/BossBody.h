// Where a boss is on stage and how it moves there: it sways in its place, lunges with a strike, or flies
// along a curve to another place. It does one of these at a time, and starting one ends the other.
#pragma once

#include "Bosses/BossPlan.h"
#include "graphics/Sprite.h"

class Fight;

class BossBody {
public:
    enum class Motion { None, Sway, Lunge, Move };

    BossBody(Fight& fight, const BossPlan& plan);
    ~BossBody() { sprite_->removeFromParent(); }

    Sprite& sprite() { return *sprite_; }
    Point position() const { return sprite_->position(); }
    void setPosition(Point position) { sprite_->setPosition(position); }

    Motion motion() const { return motion_; }
    bool isMoving() const { return motion_ == Motion::Move; }
    // Where it stands or flies to.
    BossPlace place() const { return place_; }
    void standAt(BossPlace place);

    void sway();
    void lunge(Lunge lunge);
    void moveTo(BossPlace place);
    void halt();

private:
    Point pointOf(BossPlace place) const;
    void fly(Motion motion, float seconds, Point first, Point second, Point end);

    Fight& fight_;
    const BossPlan& plan_;
    Ref<Sprite> sprite_;
    Motion motion_ = Motion::None;
    BossPlace place_ = BossPlace::Center;
};
