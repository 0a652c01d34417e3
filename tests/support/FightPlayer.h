// Sees a running fight and plays it as a fair player does: by touch alone, punching what is nearest, taking
// bags, leaving shields alone. It also arranges what a play wants to see.
#pragma once

#include <optional>
#include <string_view>

#include "App/GameTypes.h"
#include "base/Geometry.h"
#include "scene/Object.h"

class Game;
class GameLayer;
class PlayDriver;

class FightPlayer {
public:
    explicit FightPlayer(PlayDriver& driver) : driver_(driver) {}

    // Names such as "fight.round"; -1 where no game is on stage.
    static bool knows(std::string_view name);
    static int value(std::string_view name);
    // Counters that only grow are reached by being passed.
    static bool isReached(std::string_view name, int wanted);

    // Ends with the game. Fails when there is none, or when the fight does not go on: nobody and nothing
    // there for 20 s.
    void play(double seconds);
    // Fail after that many seconds; the first lets time pass, the other plays.
    void waitUntil(std::string_view name, int wanted, double seconds);
    void playUntil(std::string_view name, int wanted, double seconds);

    // For whoever else plays, at least once a second: looks whether the fight goes on, keeps the hearts.
    void watch();

    // As if he had punched its bag, as soon as the fight allows one.
    void give(PowerUpType type);
    // In the next boss session.
    void bringBoss(MonsterType type);
    void punchShield();
    void setHearts(int hearts);
    // While this player or a monkey plays, the hero gets lost hearts back: for long plays.
    void keepHearts(bool keeps) { keepsHearts_ = keeps; }

private:
    void act(Game& game);
    void useGear(const Game& game, Point target);
    void keepAlive(Game& game);
    void useSpecials(const Game& game);

    PlayDriver& driver_;
    int moves_ = 0;
    std::optional<MonsterType> nextBoss_;
    bool keepsHearts_ = false;
    WeakRef<GameLayer> guarded_;  // the last game whose hero can't die
    // In the driver's time.
    double lastLook_ = 0;
    double lastSeen_ = 0;  // somebody or something on stage
};
