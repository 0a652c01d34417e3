/*
 * Counts kills, keys and power-ups as the fight's events arrive, and books the time of each tick
 * by what the hero wears. reportRound sends the round's figures to the analytics and then clears
 * them, while play time and kills run on for the whole game.
 */
#include "Gameplay/GameRecord.h"

#include "App/Analytics.h"
#include "App/Progress.h"
#include "Fight/Fight.h"
#include "Gameplay/Ranges.h"

GameRecord::GameRecord(Fight& fight) : fight_(fight) {
    // The handlers keep `this`, so the record must stay in place while the fight can tell events.
    // The kind serves as index and has to lie between 0 and 2.
    fight.events.on<EnemyKilled>([this](const EnemyKilled& kill) { ++killed_[static_cast<int>(kill.kind)]; });
    fight.events.on<KeyTaken>([this](const KeyTaken&) { ++round_.keys; });
    fight.events.on<PowerUpTaken>(
        [this](const PowerUpTaken& taken) { ++(isSpecial(taken.type) ? specials_ : round_.powerUps); });
}

void GameRecord::update(float dt) {
    const Worn& worn = fight_.state.worn;
    gamePlayTime_ += dt;
    round_.time += dt;
    // One tick goes to one account at most: an aura outranks gear, punch and special, and a blast
    // counts only without them. With aura and punch together, the time is the aura's.
    if (worn.aura)
        round_.auraTime += dt;
    else if (worn.hasGear() || worn.hasPunch() || worn.special != PowerUpType::NoSpecial)
        round_.powerUpTime += dt;
    else if (worn.blast)
        round_.blastTime += dt;
}

void GameRecord::reportRound(int score, int coins) {
    const auto seconds = [](float time) { return static_cast<int>(time); };
    // What is left of the round is its empty time: 60 s with 10 of aura, 5 of blast and 20 of
    // power-ups leave 25.
    const float powered = round_.auraTime + round_.blastTime + round_.powerUpTime;
    analytics().logEvent("RoundOver", {{"ScoreExact", score},
                                       {"CoinExact", coins},
                                       {"ScoreInRoundRange",
                                        rangeOf(score, {500, 1000, 2000, 3000, 5000, 7000, 10000, 15000})},
                                       {"CoinInRoundRange", rangeOf(coins, {500, 1000, 1500, 2500, 4000})},
                                       {"RoundNum", fight_.state.round},
                                       {"RankNum", getPlayerLevel()},
                                       {"NumPowerUpInRound", round_.powerUps},
                                       {"SpinTokensInRound", round_.keys},
                                       {"NumSpecialUpInRound", specials_},
                                       {"TotalRoundTime", seconds(round_.time)},
                                       {"AuraRoundTime", seconds(round_.auraTime)},
                                       {"BlastRoundTime", seconds(round_.blastTime)},
                                       {"PowerupRoundTime", seconds(round_.powerUpTime)},
                                       {"EmptyRoundTime", seconds(round_.time - powered)}});
    round_ = {};
}
