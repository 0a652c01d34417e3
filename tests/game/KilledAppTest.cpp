// An app that is killed saves nothing any more: what a player has got or paid for is in the file at once.
#include <functional>

#include "App/Designs.h"
#include "App/Packs.h"
#include "App/SceneManager.h"
#include "Economy/DailyRewards.h"
#include "Economy/Parts.h"
#include "Economy/Purchases.h"
#include "Economy/Wardrobe.h"
#include "Missions/Claims.h"
#include "Missions/MissionManager.h"
#include "PlayedApp.h"
#include "ProgressTest.h"
#include "Shops/SpinStops.h"
#include "Store/Rewards.h"

namespace {

// Adds nothing to ProgressTest. It only gives the test below a suite name of its own.
class KilledApp : public ProgressTest {};

// Runs every event in turn over one store and asks three things each time: that the event
// succeeded, that it changed the data, and that the saved data equals the data in memory. No event
// is followed by a call to save, so it has to do that itself.
TEST_F(KilledApp, HasSavedEveryRewardAndChoice) {
    MissionManager& missions = MissionManager::sharedMissionManager();
    store_.setValue("Coin_Count", 10'000);
    // The events need something to work on: mission 1 must be completed before it can be claimed,
    // and the costume and the second map theme are owned before they are put on and chosen.
    missions.updateCompletedMission(1, false);
    const auto costume = [](CostumeId id) {
        return *UICommon::sharedUICommon().getDetail(codeOf(id), ItemCategory::Costumes);
    };
    store_.setValue(costume(CostumeId::AgentClothes).stateKey, codeOf(ItemState::Owned));
    store_.setValue(mapThemes()[1].stateKey, codeOf(ItemState::Owned));
    store_.setValue("Player_Level", 40);

    // Calls whose own result is not tested end in ", true" to fit the bool signature. For them the
    // change in the data is the proof that something happened.
    const std::pair<const char*, std::function<bool()>> events[] = {
        {"experience", [&] { return missions.updateXp(10).gained == 10; }},
        {"mission", [] { return claimMission(1); }},
        {"daily reward", [] { return payDailyReward(1, {}), true; }},
        {"reward", [] { return payReward(RewardKind::Zonts, 5, {}), true; }},
        {"spin prize", [] { return collectPrize({PrizeKind::Coins}), true; }},
        {"clothes", [&] { return equipItem(costume(CostumeId::AgentClothes), BaseMultiplier::Stays); }},
        {"map theme", [] { return chooseTheme(mapThemes()[1]); }},
    };
    for (const auto& [name, happen] : events) {
        const auto before = store_.getGameDataDictionary();
        EXPECT_TRUE(happen()) << name;
        // Without this check an event that did nothing would pass the next one, as file and memory
        // would still agree.
        EXPECT_NE(store_.getGameDataDictionary(), before) << name;
        EXPECT_EQ(saved(), store_.getGameDataDictionary()) << name;
    }
}

// Through the whole application, which is killed and starts again over the same folder.
using KilledGame = PlayedApp;

// Buys one life and gives up the second. The price is looked up 0.1 seconds after the tap, long
// before the four seconds given to the revival are over, so 100 Zonts must be 99 in the file at
// once.
TEST_F(KilledGame, HasSavedWhatItBroughtAndCost) {
    set({{"Tut_Played", 1}, {"Player_Level", 4}, {"Zont_Count", 100}, {"Coin_Count", 1000}});
    Game& game = play();
    game.score.addCoinCount(50);
    die(game);
    driver_.tap({537, 190});
    driver_.run(0.1);
    EXPECT_EQ(saved("Zont_Count"), 99) << "another life";
    driver_.run(4);
    die(game);
    // Taken before the tap that gives up, while the game is still there to be asked.
    const int coins = game.score.coinCount();
    driver_.tap({755, 190});
    driver_.runUntil("UILoadingLayer", 5);
    EXPECT_EQ(saved("Coin_Count"), 1000 + coins) << "the game's coins";
}

TEST_F(KilledGame, IsPaidAtTheNextStartAndOnlyOnce) {
    constexpr int bestScoreMission = 53;
    // Sets hold three missions each, so the division rounds up: (53 + 2) / 3 = 18, the set of
    // missions 52 to 54.
    constexpr int set53 = (bestScoreMission + 2) / 3;
    set({{"Tut_Played", 1}, {"Total_Keys", 1}, {"Current_Mission_Set", set53}});
    Game& game = play();
    game.score.addScore(1000);
    const int score = game.score.gameScore();
    // The game may add points of its own to the 1000, so the later sums use the score that was
    // read.
    ASSERT_GE(score, 1000);
    die(game);
    driver_.runUntil("Box", 10);

    // In the spin box, and then with the reward of a mission claimed and the experience still to come.
    killAndStart("GameOverLayer");
    driver_.tapOn("COLLECT");
    EXPECT_EQ(driver_.stored("Player_XP"), 0);
    killAndStart("GameOverLayer");
    driver_.makeWayTo("ArrowRight.png");
    // Two fifths of the score in whole numbers: 1000 points give 400. The start after this one
    // opens the main menu instead of the game-over screen, and the sum must not grow again.
    EXPECT_EQ(driver_.stored("Player_XP"), score * 2 / 5);
    killAndStart("MainMenuLayer");
    EXPECT_EQ(driver_.stored("Player_XP"), score * 2 / 5);
    EXPECT_EQ(driver_.stored("BestScoreTillNow"), score);
}

// The offer of another life was still open.
TEST_F(KilledGame, IsPaidThoughTheHeroStillLayOnTheFloor) {
    // (68 + 2) / 3 = 23 is the set of missions 67 to 69. Mission 68 is its second, which is why
    // Completed_Mission2 is checked below.
    constexpr int keysInThreesMission = 68;
    set({{"Tut_Played", 1},
         {"Player_Level", 4},
         {"Coin_Count", 1000},
         {"Zont_Count", 100},
         {"Current_Mission_Set", (keysInThreesMission + 2) / 3}});
    Game* game = &play();
    game->score.addCoinCount(50);
    // Written straight into the fight instead of being played: three keys complete the mission,
    // and being in round 4 counts round 3 as crossed.
    game->fight.state.keys = 3;
    game->fight.state.round = 4;
    const int coins = game->score.coinCount(), score = game->score.gameScore();
    die(*game);
    killAndStart("GameOverLayer");
    EXPECT_EQ(driver_.stored("Coin_Count"), 1000 + coins);
    EXPECT_EQ(driver_.stored("Achievement_Total_Score"), score);
    EXPECT_EQ(driver_.stored("Achievement_Round3_crossed_Count"), 1);
    EXPECT_EQ(driver_.stored("Completed_Mission2"), codeOf(MissionState::Completed));
    driver_.makeWayTo("ArrowRight.png");
    EXPECT_EQ(driver_.stored("Player_XP"), score * 2 / 5);
    const int purse = driver_.stored("Coin_Count");  // with the reward of a mission
    killAndStart("MainMenuLayer");
    EXPECT_EQ(driver_.stored("Coin_Count"), purse) << "only once";

    // Who took the offer plays on, and nothing was decided.
    game = &play();
    game->score.addCoinCount(50);
    die(*game);
    driver_.tap({537, 190});
    driver_.run(4);
    // The app goes to the background in good order before it is killed, and still the 50 coins of
    // the unfinished game are not paid: the purse stays as it was and the main menu opens.
    driver_.enterBackground();
    killAndStart("MainMenuLayer");
    EXPECT_EQ(driver_.stored("Coin_Count"), purse);
}

TEST_F(KilledGame, HandsOutThePrizeThatAStopHasWon) {
    // Each prize is worth one, and so is the price in Zonts.
    const auto wealth = [&] {
        // Coins and Zonts are counted in units of one prize, so the sum grows by one whichever
        // prize the spin brings.
        int sum = driver_.stored("Coin_Count") / coinPrize + driver_.stored("Zont_Count") / zontPrize;
        for (const char* key : {"Blast_Count", "Aura_Count", "Revive_Count"}) sum += driver_.stored(key);
        for (const PowerUp& powerUp : buildablePowerUps())
            for (int part = 1; part <= PowerUp::partCount; ++part)
                sum += driver_.stored(powerUp.partKey(part));
        return sum;
    };
    set({{"GamePlay_Sessions", 1}, {"Total_Keys", 1}, {"Zont_Count", 5}, {"FreeSpinToken_Sessions", 1}});
    const int before = wealth();
    // The first spin uses up the only token and wins a prize: before + 1. The second finds no
    // token, needs another tap and costs Zonts worth one prize, which its own prize makes up for,
    // so the sum is before + 1 again.
    for (const bool costsToken : {true, false}) {
        SceneManager::showBoxLayer();
        driver_.run(2);
        driver_.tap({700, 245});
        if (!costsToken) {
            driver_.run(0.5);
            driver_.tap({607, 215});
        }
        // The second start finds nothing left to hand out.
        for (int start = 0; start < 2; ++start) {
            killAndStart("MainMenuLayer");
            EXPECT_EQ(driver_.stored("Total_Keys"), 0);
            EXPECT_EQ(driver_.stored("PaidStopSpin"), !costsToken);
            EXPECT_EQ(wealth(), before + 1);
        }
    }
}

}  // namespace
