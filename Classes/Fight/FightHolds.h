// All that a show can hold back in a fight. A show takes what it needs and gives it back by dropping it; what
// others still hold stays held, so no show needs to know another. What is held now can also be read in the
// fight's state, which is kept up to date here.
#pragma once

#include "Fight/FightState.h"
#include "Fight/Holds.h"

class FightHolds {
public:
    explicit FightHolds(FightState& state);

    Holds spawning;  // nobody new comes on stage
    Holds touches;   // no finger reaches the hero
    Holds hero;      // he stands still and begins nothing new
    Holds specials;  // the buttons of aura and blast are away
    Holds freeze;    // only boards and hero move
    Holds shields;   // one for each that is raised

    // Nothing hurts the hero: he is dying, or recovers from a shield.
    Holds mercy;
    // A power-up is presented or taken away: who falls then is nobody's merit.
    Holds presentation;

    // The enemies stand back. For a power-up they rise, and nothing that they or the hero do counts; for a
    // dying hero they gather around him.
    enum class Reason { PowerUp, HeroDying };
    [[nodiscard]] Hold holdEnemies(Reason reason) { return enemies_[static_cast<int>(reason)].take(); }
    void watchFreeze(std::function<void(bool held)> watcher) { freezeWatcher_ = std::move(watcher); }
    void watchEnemies(std::function<void(Reason reason, bool held)> watcher);

    Holds beforePlay;  // a new game is shown, and not begun yet
    Holds pause;       // the player's

private:
    void settle();

    FightState& state_;
    Holds enemies_[2];
    std::function<void(Reason, bool)> enemyWatcher_;
    std::function<void(bool)> freezeWatcher_;
};
