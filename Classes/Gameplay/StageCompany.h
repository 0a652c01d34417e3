// Brings the enemies of each session on stage and takes them off again, with the sheets, animations and
// sounds that they need. At most one kind is there at a time.
#pragma once

#include "Gameplay/BagPacing.h"
#include "Gameplay/SessionMachine.h"

class Game;
class MasksTroupe;
class MonsterPuppet;
class PuppetsTroupe;

class StageCompany final : public Company, public BagLauncher {
public:
    explicit StageCompany(Game& game) : game_(game) {}

    // What a theatre's enemies share, from its first session to its boss.
    void enterTheater();
    void leaveTheater();

    bool addFrontPuppets() override;
    bool addSidePuppets() override;
    bool addMaskPuppets() override;
    bool addMonster() override;
    bool addSideWeapons() override;
    int alive() const override;
    bool isHeld() const override;

    void clearStage(SessionType next) override;
    void unload() override;
    void load(SessionType session) override;
    void sessionStarted() override;
    void gearTargetCame() override;

    bool addCoins() override;
    bool addPowerUp(PowerUpType type) override;
    bool addKey() override;

private:
    void loadPuppets();
    void loadMasks();
    void loadBoss();

    template <class Enemies>
    Enemies* enter();

    Game& game_;
    // The one that the arena holds; the others are none.
    PuppetsTroupe* puppets_ = nullptr;
    MasksTroupe* masks_ = nullptr;
    MonsterPuppet* boss_ = nullptr;
    GamePlayState loaded_ = GamePlayState::BeforeFirstSession;
};
