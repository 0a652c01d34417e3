#include "Gameplay/Show/GameEnd.h"

#include "App/Analytics.h"
#include "App/StatisticsManager.h"
#include "Gameplay/Game.h"
#include "Gameplay/Ranges.h"
#include "Missions/MissionManager.h"

void goToGameOver(Game& game, int revives) {
    const int round = game.fight.state.round;
    const int score = game.score.gameScore();
    const int coins = game.score.coinCount();
    const int keys = game.fight.state.keys;

    store().setValue("TheaterNum_Die", codeOf(game.fight.state.theater));
    oweGame({score, coins});
    missions().updateCoinsInStore(coins);
    missions().updateStatsOnGameOver(game.record.killed(EnemyKind::FrontPuppet),
                                     game.record.killed(EnemyKind::SidePuppet));
    store().addToValue("Total_Keys", keys);
    store().addToValue("RoundsTillRankUp", round - 1);
    if (store().getInt("Double_Coin") > 0) store().addToValue("Double_Coin", -1);

    const LoadingForm next = store().getInt("Total_Keys") > 0 ? LoadingForm::SpinBox : LoadingForm::GameOver;
    store().setValue("UILoad", codeOf(next));
    store().setValue("IfShowGameCentre", 0);
    analytics().logEvent("GamePlaySummary",
                         {{"RoundsCrossed", round - 1},
                          {"NumRevived", revives},
                          {"NumSpinTokensSelected", keys},
                          {"GamePlayTime", game.record.seconds()},
                          {"ScoreInOneGameRange", scoreRange(score)},
                          {"CoinInOneGameRange", rangeOf(coins, {500, 1000, 1500, 2500, 4000, 6000})}});
    game.fight.events.tell(ResultsPaid{next});
}
