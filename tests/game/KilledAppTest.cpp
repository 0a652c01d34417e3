// An app that is killed saves nothing any more: what a player has got or paid for is in the file at once.
#include <functional>

#include "App/Designs.h"
#include "App/Packs.h"
#include "Economy/DailyRewards.h"
#include "Economy/Parts.h"
#include "Economy/Purchases.h"
#include "Economy/Wardrobe.h"
#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "Missions/Claims.h"
#include "Missions/MissionManager.h"
#include "PlayDriver.h"
#include "ProgressTest.h"
#include "Shops/SpinStops.h"
#include "Store/Rewards.h"

namespace {

class KilledApp : public ProgressTest {};

TEST_F(KilledApp, HasSavedEveryRewardAndChoice) {
    MissionManager& missions = MissionManager::sharedMissionManager();
    store_.setValue("Coin_Count", 10'000);
    missions.updateCompletedMission(1, false);
    const auto costume = [](CostumeId id) {
        return *UICommon::sharedUICommon().getDetail(codeOf(id), ItemCategory::Costumes);
    };
    store_.setValue(costume(CostumeId::AgentClothes).stateKey, codeOf(ItemState::Owned));
    store_.setValue(mapThemes()[1].stateKey, codeOf(ItemState::Owned));
    store_.setValue("Player_Level", 40);

    const std::pair<const char*, std::function<bool()>> events[] = {
        {"experience", [&] { return missions.updateXp(10).gained == 10; }},
        {"mission", [] { return claimMission(1); }},
        {"daily reward", [] { return payDailyReward(1, {}), true; }},
        {"reward", [] { return payReward(RewardKind::Zonts, 5, nullptr), true; }},
        {"spin prize", [] { return collectPrize({PrizeKind::Coins}), true; }},
        {"clothes", [&] { return equipItem(costume(CostumeId::AgentClothes), BaseMultiplier::Stays); }},
        {"map theme", [] { return chooseTheme(mapThemes()[1]); }},
    };
    for (const auto& [name, happen] : events) {
        const auto before = store_.getGameDataDictionary();
        EXPECT_TRUE(happen()) << name;
        EXPECT_NE(store_.getGameDataDictionary(), before) << name;
        EXPECT_EQ(saved(), store_.getGameDataDictionary()) << name;
    }
}

TEST(KilledGame, HasSavedWhatItBroughtAndCost) {
    TestFolder folder;
    PlayDriver driver;
    driver.setSaveFolder(folder.path());
    const auto saved = [](const char* key) {
        StatisticsManager file;
        file.LoadData();
        return file.getInt(key);
    };
    driver.start();
    driver.runUntil("MainMenuLayer", 10);
    for (const auto& [key, value] :
         {std::pair{"Tut_Played", 1}, {"Player_Level", 4}, {"Zont_Count", 100}, {"Coin_Count", 1000}})
        driver.store(key, value);
    driver.tap({512, 420});
    driver.runUntil("GameLayer", 10);
    driver.fighter().waitUntil("fight.state", codeOf(InGameState::Playing), 20);
    Game& game = GameLayer::sharedGameLayer()->game();
    const Hold alone = game.fight.holds.spawning.take();
    game.score.addCoinCount(50);
    const auto die = [&] {
        while (game.hero->getbimzoHealth_() > 0) game.fight.referee.bimShowHurt(BimzoAnimationType::HurtLeft);
        driver.run(4);
    };

    die();
    driver.tap({537, 190});
    driver.run(0.1);
    EXPECT_EQ(saved("Zont_Count"), 99) << "another life";
    driver.run(4);
    die();
    const int coins = game.score.coinCount();
    driver.tap({755, 190});
    driver.runUntil("UILoadingLayer", 5);
    EXPECT_EQ(saved("Coin_Count"), 1000 + coins) << "the game's coins";
}

}  // namespace
