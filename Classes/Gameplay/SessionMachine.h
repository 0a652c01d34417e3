// Plays a round's sessions one after another: lets the enemies of each come in their number and pace, and
// goes on when the last of them is gone. Where another kind of enemy follows, the old one's sheets leave and
// the new one's come while the stage is empty. It knows no sprite: the company does what it is told.
#pragma once

#include "Fight/FightState.h"
#include "Gameplay/Difficulty.h"
#include "Gameplay/LessonCast.h"
#include "Gameplay/RoundPlan.h"

// Those who play. Each `add` answers whether somebody came.
class Company : public LessonCompany {
public:
    virtual bool addMaskPuppets() = 0;
    virtual bool addMonster() = 0;
    virtual bool addSideWeapons() = 0;
    // Enemies on stage; in a barrage, its weapons in the air.
    virtual int alive() const = 0;
    // Nobody may come for now.
    virtual bool isHeld() const = 0;

    // Another kind follows: what is left in the air goes, then the sheets, then the next ones come.
    virtual void clearStage(SessionType next) = 0;
    virtual void unload() = 0;
    virtual void load(SessionType session) = 0;

    virtual void sessionStarted() = 0;
    // The first enemy since a head gear was put on.
    virtual void gearTargetCame() = 0;
};

class SessionMachine {
public:
    SessionMachine(FightState& state, Company& company, RandomSource& random)
        : state_(state), company_(company), random_(random) {}

    // The company has the first session's enemies ready.
    void start(const RoundPlan& plan);
    // Once a tick of play.
    void step(float dt);
    // The boss is dead.
    void stop() { phase_ = Phase::Idle; }

    // A punch or gear was taken: the next enemy waits that long.
    void waitForPowerUp(float seconds);
    // Until the next enemy.
    void holdCoins() { holdsCoins_ = true; }
    bool holdsCoins() const { return holdsCoins_; }

    void lessonStep(LessonCue cue) { lesson_.hear(cue, state_.lesson); }
    void shieldRaised() { difficulty_.shieldRaised(); }
    void setPowerUpBagOut(bool out) { powerUpBagOut_ = out; }

    SessionType session() const { return plan_[state_.session]; }
    bool isChanging() const { return phase_ == Phase::Changing; }
    int spawned() const { return spawned_; }
    // How many end this session.
    int endMark() const { return endMark_; }
    int gearSpawns() const { return gearSpawns_; }

private:
    enum class Phase { Idle, Playing, Changing };

    void setSessionPlay();
    void stepPuppets(float dt);
    void stepMasks(float dt);
    void stepBarrage(float dt);
    void stepBoss(float dt);
    bool isDue(float dt);
    void cameOnStage();
    void setSpawnDelay(int alive);
    void endSession();
    void changeEnemies(float dt);

    FightState& state_;
    Company& company_;
    RandomSource& random_;
    Difficulty difficulty_;
    LessonCast lesson_;

    RoundPlan plan_{};
    Phase phase_ = Phase::Idle;
    int spawned_ = 0;
    int endMark_ = 0;
    int aliveBefore_ = 0;
    float spawnTimer_ = 0;
    float spawnDelay_ = 0;
    float changeTime_ = 0;
    bool isUnloaded_ = false;
    bool firstPuppets_ = false;  // of a round: they come from the front
    bool bossAdded_ = false;
    bool waitsForPowerUp_ = false;
    bool powerUpBagOut_ = false;
    bool holdsCoins_ = false;
    int gearSpawns_ = 0;
};
