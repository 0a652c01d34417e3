/*
 * Connects the missions that have a FightRule with the events of one fight. Each gets a Listener,
 * through which its rule counts, restarts and completes; counts go either to the store or to an
 * array that ends with this object. missionCounter answers for the running game, partly from that
 * array and partly from the facts.
 */
#include "Missions/FightMissions.h"

#include "App/Progress.h"
#include "Missions/MissionManager.h"
#include "Missions/MissionRules.h"

class FightMissions::Listener : public MissionInGame {
public:
    Listener(const Mission& mission, FightMissions& game, FightEvents& events)
        : MissionInGame(mission, game.facts_, events), game_(game) {}

    bool isActive() const override { return missions().isMissionActive(mission.number); }
    int count() const override {
        // Shares ownership of nothing: the pointer only lends this game to a MissionView that is
        // gone when the line after it ends.
        const std::shared_ptr<const RunningGame> game(std::shared_ptr<void>(), &game_);
        return MissionView{mission, false, game}.count();
    }
    // A counter that is worked out by a function, or none at all, has nothing to add to, so the
    // amount is dropped.
    void add(int amount) override {
        if (const auto* key = std::get_if<Key>(&mission.counter))
            store().addToValue(*key, amount);
        else if (const auto* counter = std::get_if<GameCounter>(&mission.counter))
            game_.counters_[static_cast<size_t>(*counter)] += amount;
    }
    void restart() override {
        if (const int sofar = count()) add(-sofar);
    }
    void complete() override {
        missions().updateCompletedMission(mission.number, false);
        if (mission.hasBanner) events.tell(MissionCompleted{mission.number});
    }

private:
    FightMissions& game_;
};

// The order matters: facts_ subscribes first, then the rules, then listenLast, so that a rule
// finds an event already counted and its span not yet cleared. Rules keep hold of a Listener on
// the heap, which stays in place when the vector grows.
FightMissions::FightMissions(FightEvents& events, const FightState& state) : facts_(events, state) {
    for (const Mission& mission : allMissions()) {
        const auto* rule = std::get_if<FightRule>(&mission.when);
        if (!rule) continue;
        listeners_.push_back(std::make_unique<Listener>(mission, *this, events));
        (*rule)(*listeners_.back());
    }
    facts_.listenLast(events);
}

// Defined here because the header only declares MissionInGame, and unique_ptr needs the whole type
// to delete it.
FightMissions::~FightMissions() = default;

int FightMissions::missionCounter(GameCounter counter) const {
    using enum GameCounter;
    const GameFacts::Counts& game = facts_.in(Span::Game);
    const int maskWeapons = facts_.in(Span::Mask).maskWeaponsPunched;
    switch (counter) {
        case GameScore:
            return facts_.state.score;
        case CoinCount:
            return facts_.state.coins;
        case IfCoinBagMissed:
            return game.bagsMissed > 0;
        case AuraUsedMissionCount:
            return game.auras;
        case BlastUsedMissionCount:
            return game.blasts;
        case BimzoReviveCount:
            return game.revives;
        case PowerUpCollectedCountMission:
            return game.powerUps;
        case ElectricShielSlayCount:
            return facts_.wears(PowerUpType::ElectricPunch) ? facts_.in(Span::PowerUp).shieldsBroken : 0;
        case MaskWeaponBurstDone:  // the next mask's, once they are enough
            // With 7 burst this answers 7, with 8 it answers 0.
            return maskWeapons < GameFacts::weaponsOfAMask ? maskWeapons : 0;
        default:
            return counters_[static_cast<size_t>(counter)];
    }
}
