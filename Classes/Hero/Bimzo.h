// The hero, whom the player steers: a head with a body, and two gloved arms that punch where the finger taps.
// He lives for one game. The gameplay scene lets him act once a tick and tells him what he gets and loses;
// he reports by the fight's events and referee.
#pragma once

#include <functional>

#include "Fight/HeroFigure.h"
#include "Hero/BimzoSettings.h"
#include "base/Object.h"
#include "input/Touch.h"

class Fight;
class HeadGear;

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
    void endTouch();

    // What he shows as soon as what he does allows it.
    void setBimzoAnimationType(BimzoAnimationType type) override;
    void setpowerUpAnim();
    void setVictoryAnim();
    // His last heart is gone.
    void die(bool mirrored, bool onShield = false);
    // He is back.
    void setDieNo();
    // He holds still for a show and begins nothing new.
    void stopNextAnim();
    void resumeNextAnim();
    // A glove that punched a shield sticks for a moment.
    void pauseBimIK(Side arm);
    void resumeBimIK(Side arm);

    // A punch, the double score or the golden punch: its gloves fly onto his hands, then he wears them. When
    // its time is over it comes off in a small show, for which play has to stand still (PunchRunsOut).
    void addNewPunchPowerUp(PowerUpType punch);
    void setCurrentPunchPowerUp(PowerUpType punch);
    void setRemoveYes();
    void removePunchPowerUpWhenDead();
    void tintPunchPowerUp(bool bright);
    void createPunchMagnatize();
    void removeMagnetEffect();

    // With its sheets loaded. GearGone tells when they may go.
    void addNewHeadGear(PowerUpType gear);
    void removeHeadGear();
    void removeHeadGearWhenQuit();

    // The equipped design, around him and his gloves. AuraGlows tells when it has built up.
    void createAura();
    void tintAura(bool bright);
    void deActivateAura();

    // The costume's hat, if it has one.
    void hatEntry();
    void hatExit(bool fast);

    Point glovePosition(Side side) const override;
    Degrees gloveRotation(Side side) const override;
    Point gearEmitter() const override;
    Degrees gearRotation() const override;
    bool isHeadTouchedBy(const PhysicsShapeObject& shape) const override;
    bool hasVoice() const override;

private:
    Fight& fight_;
    GearMaker makeGear_;
    int health_ = BimzoSettings::defaultBimzoHealth;
};
