// Counts what a game's events mean for the player's missions and achievements. It listens to the fight; the
// fight knows nothing of it. How much a mission asks for stands in the mission catalogue.
#pragma once

#include <array>
#include <map>

#include "Fight/Fight.h"
#include "Missions/RunningGame.h"

class ScoreBoard;

class FightMissions : public RunningGame {
public:
    FightMissions(Fight& fight, const ScoreBoard& score);

    void update(float dt) { killClock_ += dt; }
    int missionCounter(GameCounter counter) const override;

private:
    // What a mission counts, by its catalogue row; completes it at its target. Does nothing unless active.
    void count(int mission, int amount = 1);
    // The same for missions that no set holds now, but a restored save may.
    void count(int mission, std::string_view key, int target);
    void completeIf(int mission, bool reached);
    void complete(int mission);
    bool isActive(int mission) const;

    void startGame();
    void countCostumePairs();
    void listenToKills();
    void listenToWeapons();
    void listenToCoins();
    void listenToPowerUps();
    void listenToSpecials();
    void listenToHero();
    void listenToRounds();

    void onKill(const EnemyKilled& kill);
    void onShieldBroken();
    void onPowerUpTaken(PowerUpType type);
    void onPowerUpEnded(PowerUpType type);
    void onHeartsLost(int hearts);
    void onRoundWon(int nextRound);
    void onRoundReady(int round);

    int& in(GameCounter counter) { return counters_[static_cast<size_t>(counter)]; }
    bool under(PowerUpType type) const;
    bool isBossFight() const { return fight_.state.play == GamePlayState::Boss; }
    // Two kinds in one game, counted once a game.
    void countPair(int mission, PowerUpType one, PowerUpType other);

    Fight& fight_;
    const ScoreBoard& score_;
    std::array<int, static_cast<size_t>(GameCounter::CollectSpiderCountMission) + 1> counters_{};
    std::map<PowerUpType, int> taken_;  // in this game

    // Two kills within this window count as one blow.
    float killClock_ = 0;
    bool killWindowOpen_ = false;

    int hearts_;
    int reviveOffers_ = 0;
    int keys_ = 0;
    bool pairCounted_ = false;
    bool lostHealth_ = false;  // since the last kill that began a streak anew
    bool lostHealthToBoss_ = false;
    bool hurtByWeapon_ = false;
    bool maskBurstCounted_ = false;
    // Of the power-up that runs.
    bool hurtInMagnet_ = false;
    bool coinPulledInMagnet_ = false;
    bool coinLost_ = false;
    bool coinTakenByGear_ = false;
    bool coinTakenByPunch_ = false;
};
