// The hero, whom the player steers: a head with a body, and two gloved arms that punch where the finger taps.
// He lives for one game. The gameplay scene lets him act once a tick and tells him what he gets and loses;
// he reports by the fight's events and referee.
#pragma once

#include <functional>

#include "Fight/HeroFigure.h"
#include "Hero/AnimationChoice.h"
#include "Hero/Arm.h"
#include "Hero/BimzoHead.h"
#include "Hero/BimzoSettings.h"
#include "Hero/FlyingGloves.h"
#include "Hero/WornGear.h"

class Bimzo : public Object, public HeroFigure {
public:
    using GearMaker = std::function<Ref<HeadGear>(PowerUpType)>;

    // With the sheets of his heads, clothes and gloves loaded. What he wears of costumes is the player's.
    static Ref<Bimzo> create(Fight& fight, GearMaker makeGear);
    explicit Bimzo(Fight& fight, GearMaker makeGear);
    ~Bimzo() override;

    // Once a tick, also while play stands still.
    void update(float dt) override;
    // The game is paused.
    void pauseAllActions();
    void resumeAllActions();

    int getbimzoHealth_() const { return health_; }
    void setbimzoHealth_(int hearts) { health_ = hearts; }

    // A finger comes down on the stage: the arm on its side punches, unless it is still busy, or the head
    // gear aims as long as the finger stays.
    void addTouch(const Ref<Touch>& touch);
    void endTouch() { gear_.endTouch(); }

    // What he shows as soon as what he does allows it.
    void setBimzoAnimationType(BimzoAnimationType type) override;
    void setpowerUpAnim() { setBimzoAnimationType(BimzoAnimationType::PowerUp); }
    void setVictoryAnim() { setBimzoAnimationType(BimzoAnimationType::Victory); }
    // His last heart is gone.
    void die(bool mirrored, bool onShield = false);
    // He is back.
    void setDieNo();
    // He holds still and begins nothing new, as for anybody who holds him (FightHolds).
    void stopNextAnim();
    void resumeNextAnim();
    // A glove that punched a shield sticks for a moment.
    void pauseBimIK(Side side) { arm(side).pauseBimIK(); }
    void resumeBimIK(Side side) { arm(side).resumeBimIK(); }

    // A punch, the double score or the golden punch: its gloves fly onto his hands, then he wears them. When
    // its time is over it comes off in a small show, for which play has to stand still (PunchRunsOut).
    void addNewPunchPowerUp(PowerUpType punch);
    void setCurrentPunchPowerUp(PowerUpType punch);
    void setRemoveYes();
    void removePunchPowerUpWhenDead();
    void createPunchMagnatize();
    void removeMagnetEffect();

    // With its sheets loaded. GearGone tells when they may go.
    void addNewHeadGear(PowerUpType gear);
    void removeHeadGear();
    void removeHeadGearWhenQuit();

    // The equipped design, around him and his gloves. AuraGlows tells when it has built up.
    void createAura();
    void tintAura(bool bright) { head_->tintAura(bright); }
    void deActivateAura();

    // The costume's hat, if it has one.
    void hatEntry() { head_->hat().enter(); }
    void hatExit(bool fast) { head_->hat().exit(fast); }

    Point glovePosition(Side side) const override { return arm(side).glovePosition(); }
    Degrees gloveRotation(Side side) const override { return arm(side).gloveRotation(); }
    Point gearEmitter() const override;
    Degrees gearRotation() const override;
    bool isHeadTouchedBy(const PhysicsShapeObject& shape) const override {
        return head_->shape().isColliding(shape);
    }
    bool hasVoice() const override { return !head_->voices().isBusy(); }

private:
    Arm& arm(Side side) const { return side == Side::Left ? *left_ : *right_; }
    int lean() const;
    void noticeHold();
    void choose(int lean);
    void takePunchOff(bool inShow);
    void showPunchRunsOut();
    bool rests(Side side) const { return lastTapped_ != side && arm(side).isAtRest(); }

    Fight& fight_;
    GearMaker makeGear_;
    int health_ = BimzoSettings::defaultBimzoHealth;

    Ref<BimzoHead> head_;
    Ref<Arm> left_;
    Ref<Arm> right_;
    WornGear gear_;
    FlyingGloves flyingGloves_;
    AnimationChoice choice_;

    std::optional<Side> lastTapped_;  // until the fingers rest
    float secondsSinceTouch_ = 0;
    bool standsStill_ = false;
    Hold standstill_;
    Hold touches_;  // while a punch runs out
    bool punchRunsOut_ = false;
};
