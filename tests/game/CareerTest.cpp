// A whole career through the screens between the games, by touch alone.
#include <gtest/gtest.h>

#include "App/SceneManager.h"
#include "JavaSide.h"
#include "Missions/Claims.h"
#include "Missions/MissionManager.h"
#include "PlayDriver.h"
#include "Signs.h"
#include "TestFolder.h"

namespace {

class Career : public testing::Test {
protected:
    ~Career() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    static MissionManager& missions() { return MissionManager::sharedMissionManager(); }
    int rank() { return driver_.stored("Player_Level"); }

    // As if a game had fulfilled all missions and given the experience that the rank asks for.
    void finishGame() {
        constexpr int coins = 1500;
        driver_.store("Coin_Count", driver_.stored("Coin_Count") + coins);
        for (const int slot : {1, 2, 3}) missions().completeIfActive(currentMission(slot));
        oweGame({.score = getProjectedXpOfLevel(rank()) / 2 * 5, .coins = coins});
        SceneManager::showGameOverLayer();
        driver_.runUntil("GameOverLayer");
    }

    LogLines log_;
    PlayDriver driver_;
};

TEST_F(Career, LeadsFromTheFirstRankToTheLast) {
    driver_.setOnline(true);
    for (const auto& [what, how] : {std::pair("friends", "8"), {"login", "ok"}, {"purchase", "ok"}})
        javaSide::set(what, how);
    driver_.start();
    driver_.runUntil("MainMenuLayer");
    int purchases = 0;
    while (rank() < lastRank) {
        const int before = rank();
        SCOPED_TRACE(before);
        finishGame();
        driver_.makeWayTo("GO TO MAP");
        driver_.tapOn(before % 2 ? "GO TO MAP" : "CANCEL");
        if (before % 2 == 0) driver_.tapOn("ArrowRight.png");
        ASSERT_EQ(rank(), before + 1);
        driver_.runUntil("Map");

        // The map shows what was won, and leads into the next game whether it is bought or not.
        driver_.run(4);
        const int coins = driver_.stored("Coin_Count");
        if (findSign("BUY NOW")) driver_.tapOn("Coin.png");
        driver_.run(1);
        purchases += driver_.stored("Coin_Count") < coins;
        driver_.makeWayTo("PLAY");
    }
    EXPECT_GT(purchases, 5);
}

}  // namespace
