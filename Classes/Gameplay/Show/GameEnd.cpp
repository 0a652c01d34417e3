/*
 * Turns the state of a game into lasting progress, in one of two ways. goToGameOver() reads the
 * results from the running game, pays them and tells the fight which screen follows. keepResults()
 * writes the same numbers to the store while a revive is undecided, and payKeptResults() pays them
 * later if nobody has called forgetResults() since. The flag under keptKey decides between the
 * two, so that a game is not paid twice.
 */
#include "Gameplay/Show/GameEnd.h"

#include <algorithm>

#include "App/Analytics.h"
#include "App/Progress.h"
#include "Gameplay/Game.h"
#include "Gameplay/Ranges.h"
#include "Missions/FightAchievements.h"
#include "Missions/FightMissions.h"
#include "Missions/MissionManager.h"

namespace {

struct Results {
    int score, coins, keys, frontPuppets, sidePuppets, roundsWon;
};

constexpr Key keptKey("Kept_Results");
// Keeping and paying back walk the same rows. A new field in Results needs a row here, or it comes
// back as 0.
constexpr struct {
    int Results::*number;
    Key key;
} keptNumbers[] = {
    {&Results::score, Key("Kept_Results_Score")},      {&Results::coins, Key("Kept_Results_Coins")},
    {&Results::keys, Key("Kept_Results_Keys")},        {&Results::frontPuppets, Key("Kept_Results_Front")},
    {&Results::sidePuppets, Key("Kept_Results_Side")}, {&Results::roundsWon, Key("Kept_Results_Rounds")},
};

// The round in the state is the one being played, so a game lost in round 4 has 3 rounds won.
Results resultsOf(const Game& game) {
    return {game.score.gameScore(),
            game.score.coinCount(),
            game.fight.state.keys,
            game.record.killed(EnemyKind::FrontPuppet),
            game.record.killed(EnemyKind::SidePuppet),
            game.fight.state.round - 1};
}

// The end of a game that nobody has played to its end: what missions and achievements count then.
void countEnd(const Results& results) {
    // A bare state is filled from the results, with the subtraction in resultsOf() undone: 3
    // rounds won give round 4 again.
    FightState state;
    state.round = results.roundsWon + 1;
    state.score = results.score;
    state.coins = results.coins;
    state.keys = results.keys;
    FightEvents events;
    // The listeners have to exist before the events are told, and stay alive until both are.
    const FightMissions listeners(events, state);
    countAchievements(events, state);
    events.tell(GameOver{});
    events.tell(GameEnds{});
}

// The score's experience is the game-over screen's to give.
void pay(const Results& results) {
    oweGame({results.score, results.coins});
    missions().updateCoinsInStore(results.coins);
    missions().updateStatsOnGameOver(results.frontPuppets, results.sidePuppets);
    store().addToValue(keys::spinTokens, results.keys);
    store().addToValue(keys::roundsInRank, results.roundsWon);
    // A paid game uses up one double-coin game; the check keeps the count from falling below 0.
    if (stored(keys::doubleCoinGames) > 0) store().addToValue(keys::doubleCoinGames, -1);
}

}  // namespace

void keepResults(const Game& game) {
    const Results results = resultsOf(game);
    for (const auto& row : keptNumbers) store().setValue(row.key, results.*row.number);
    // The flag is set after the numbers that it vouches for, and one save covers them all.
    store().setValue(keptKey, 1);
    store().SaveData();
}

// The old numbers stay in the store, but nothing here reads them while the flag is 0.
void forgetResults() { store().setValue(keptKey, 0); }

void payKeptResults() {
    if (stored(keptKey) != 1) return;
    Results results{};
    // A negative stored number counts as 0.
    for (const auto& row : keptNumbers) results.*row.number = std::max(stored(row.key), 0);
    countEnd(results);
    pay(results);
    // Cleared before the save that also writes the payment, so the next start finds nothing left
    // to pay.
    forgetResults();
    store().SaveData();
}

void goToGameOver(Game& game, int revives) {
    const Results results = resultsOf(game);
    forgetResults();
    store().setValue(keys::lastTheater, codeOf(game.fight.state.theater()));
    pay(results);

    // pay() has just added this game's keys to the spin tokens, so this must come after it: with 0
    // tokens before and 2 keys won, the spin box comes next.
    const LoadingForm next = stored(keys::spinTokens) > 0 ? LoadingForm::SpinBox : LoadingForm::GameOver;
    store().setValue(keys::loadingForm, codeOf(next));
    store().setValue(keys::showsGameCentre, 0);
    analytics().logEvent("GamePlaySummary", {{"RoundsCrossed", results.roundsWon},
                                             {"NumRevived", revives},
                                             {"NumSpinTokensSelected", results.keys},
                                             {"GamePlayTime", game.record.seconds()},
                                             {"ScoreInOneGameRange", scoreRange(results.score)},
                                             {"CoinInOneGameRange",
                                              rangeOf(results.coins, {500, 1000, 1500, 2500, 4000, 6000})}});
    game.fight.events.tell(ResultsPaid{next});
}
