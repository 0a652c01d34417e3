// What the missions read from the game on stage. The gameplay scene implements it, so that a mission's
// text can tell how many coins are left to collect in this very game.
#pragma once

enum class GameCounter {
    GameScore,
    CoinCount,
    CoinBagCount,
    IfCoinBagMissed,  // 0 or 1
    CollectCoinByPoison,
    AuraCount,  // only while a mission counts them; AuraUsedMissionCount has every use
    AuraUsedMissionCount,
    BlastCount,
    BlastUsedMissionCount,
    BlastCountWhileBoss,
    PupDead,
    PupDeadByMissile,
    PupDeadByBeePunch,
    PupDeadByElectric,
    BombThrownCount,
    BimzoHitHydraBallsCount,
    HurtByMonShieldCount,
    ElectricShielSlayCount,
    NoHurtInMagnetCount,
    BimzoReviveCount,
    MaskWeaponBurstDone,
    PowerUpCollectedCountMission,
    Collect2XCountMission,
    CollectAlienCountMission,
    CollectSpiderCountMission,
    SwordHitCount,
    ElectricHurtTwiceCount,
};

class RunningGame {
public:
    virtual ~RunningGame() = default;
    virtual int missionCounter(GameCounter counter) const = 0;
};
