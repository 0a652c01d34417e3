// The words in which a mission of the catalogue says when it is fulfilled in a fight:
//
//     counts<KeyTaken, under<PowerUpType::SpiderPunch>>     adds one at each such event, up to the target
//     happens<RoundReady, isRound<4>>                       is fulfilled at once
//     all<restarts<HeartsLost>, counts<EnemyKilled>>        several, in this order at the same event
//
// A condition asks the game's facts, the event, both or nothing. Only active missions count.
#pragma once

#include <type_traits>

#include "Missions/GameFacts.h"
#include "Missions/MissionCatalogue.h"

// One mission in the running game: its count, wherever it is kept, and its end.
class MissionInGame {
public:
    virtual ~MissionInGame() = default;

    virtual bool isActive() const = 0;
    virtual int count() const = 0;
    virtual void add(int amount) = 0;
    virtual void restart() = 0;
    virtual void complete() = 0;

    bool reached() const { return count() >= mission.target; }

    const Mission& mission;
    const GameFacts& facts;
    FightEvents& events;

protected:
    MissionInGame(const Mission& mission, const GameFacts& facts, FightEvents& events)
        : mission(mission), facts(facts), events(events) {}
};

inline constexpr auto always = [] { return true; };

template <class Event, class Condition>
int ask(const Condition& condition, const GameFacts& facts, const Event& event) {
    if constexpr (std::is_invocable_v<Condition, const GameFacts&, const Event&>)
        return condition(facts, event);
    else if constexpr (std::is_invocable_v<Condition, const GameFacts&>)
        return condition(facts);
    else if constexpr (std::is_invocable_v<Condition, const Event&>)
        return condition(event);
    else
        return condition();
}

// Adds what the condition answers, without an end.
template <class Event, auto amount = always>
void adds(MissionInGame& mission) {
    mission.events.on<Event>([&mission](const Event& event) {
        if (!mission.isActive()) return;
        if (const int added = ask(amount, mission.facts, event)) mission.add(added);
    });
}

template <class Event, auto condition = always>
void happens(MissionInGame& mission) {
    mission.events.on<Event>([&mission](const Event& event) {
        if (mission.isActive() && ask(condition, mission.facts, event)) mission.complete();
    });
}

// Looks whether the count, which others may keep, has reached its target.
template <class Event, auto condition = always>
void reaches(MissionInGame& mission) {
    mission.events.on<Event>([&mission](const Event& event) {
        if (mission.isActive() && ask(condition, mission.facts, event) && mission.reached())
            mission.complete();
    });
}

template <class Event, auto condition = always>
void hitsExactly(MissionInGame& mission) {
    mission.events.on<Event>([&mission](const Event& event) {
        const bool isHit = mission.count() == mission.mission.target;
        if (mission.isActive() && ask(condition, mission.facts, event) && isHit) mission.complete();
    });
}

template <class Event, auto amount = always>
void counts(MissionInGame& mission) {
    adds<Event, amount>(mission);
    reaches<Event, amount>(mission);
}

template <class Event, auto condition = always>
void restarts(MissionInGame& mission) {
    mission.events.on<Event>([&mission](const Event& event) {
        if (ask(condition, mission.facts, event)) mission.restart();
    });
}

template <FightRule... rules>
void all(MissionInGame& mission) {
    (rules(mission), ...);
}
