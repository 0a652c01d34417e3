// Lets the missions of the catalogue listen to one fight, and keeps the counts that end with the game. The
// fight knows nothing of it.
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "Missions/GameFacts.h"
#include "Missions/RunningGame.h"

class MissionInGame;

class FightMissions : public RunningGame {
public:
    FightMissions(FightEvents& events, const FightState& state);
    ~FightMissions() override;

    void update(float dt) { facts_.update(dt); }
    int missionCounter(GameCounter counter) const override;

private:
    class Listener;

    GameFacts facts_;
    std::array<int, static_cast<size_t>(GameCounter::ElectricHurtTwiceCount) + 1> counters_{};
    std::vector<std::unique_ptr<MissionInGame>> listeners_;
};
