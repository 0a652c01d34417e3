// After a game: what it completes and pays, as rules and as a player sees it.
#include "App/SceneManager.h"
#include "Economy/XpBoost.h"
#include "JavaSide.h"
#include "Missions/Claims.h"
#include "Missions/GameOverMissions.h"
#include "Missions/MissionManager.h"
#include "PlayDriver.h"
#include "ProgressTest.h"
#include "Screens/GameOver/ScoreCounter.h"
#include "Screens/GameOver/XpClimb.h"
#include "Signs.h"
#include "Store/FaceBookController.h"
#include "Store/RewardedVideo.h"
#include "Widgets/MessagePopup.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"

namespace {

// Rules without a screen: the tests write a player's state into the store, call the judging
// functions directly and look at what they return.
class GameOverRules : public ProgressTest {
protected:
    // Sets all three slots back to Active, so a mission that was completed before can be judged
    // once more.
    void serve(int mission) {
        const int set = (mission + 2) / 3;
        store_.setValue("Current_Mission_Set", set);
        for (int slot = 1; slot <= 3; ++slot) {
            store_.setValue("MissionSlot_" + std::to_string(slot), missionInSlot(set, slot));
            store_.setValue("Completed_Mission" + std::to_string(slot), codeOf(MissionState::Active));
        }
    }
    void claimMissions() {
        for (int slot = 1; slot <= 3; ++slot)
            store_.setValue("Completed_Mission" + std::to_string(slot), codeOf(MissionState::Claimed));
    }
};

TEST_F(GameOverRules, EachMissionAsksForItsOwnEnding) {
    // Mission 55 is tried at its border: with the same 190 coins, 4500 points pass and 4501 do
    // not.
    const struct {
        int mission;
        LastGame game;
        bool isBestScore;
        bool isCompleted;
    } cases[] = {
        {29, {.score = 7}, false, true},
        {29, {.score = 0}, false, false},
        {65, {.score = 5720}, false, true},
        {65, {.score = 1430}, false, false},
        {65, {.score = 4290}, false, false},
        {65, {.score = 0}, false, false},
        {55, {.score = 4500, .coins = 190}, false, true},
        {55, {.score = 4501, .coins = 190}, false, false},
        {26, {.score = 1, .coins = 110}, false, true},
        {26, {.score = 1, .coins = 90}, false, false},
        {53, {.score = 10}, true, true},
        {53, {.score = 10}, false, false},
    };
    for (const auto& row : cases) {
        serve(row.mission);
        const auto completed = judgeGameOverMissions(row.game, row.isBestScore);
        EXPECT_EQ(completed, row.isCompleted ? std::vector{row.mission} : std::vector<int>())
            << row.mission << " at " << row.game.score;
        // The first judgement has used the mission up, so the same game judged again returns
        // nothing. serve() opens it again for the next row.
        EXPECT_TRUE(judgeGameOverMissions(row.game, row.isBestScore).empty()) << "told once";
    }
}

TEST_F(GameOverRules, SomeMissionsLookAtWhatThePlayerHas) {
    const auto isCompleted = [&](int mission, const char* key, int value) {
        serve(mission);
        store_.setValue(key, value);
        return !judgeGameOverMissions({.score = 1}, false).empty();
    };
    store_.setValue("Mission_Coin_Count", 500);
    // The goal is 10'000 above Mission_Coin_Count: from 500 that is 10'500, and 10'499 is one
    // short.
    EXPECT_FALSE(isCompleted(84, "Coin_Count", 10'499));
    EXPECT_TRUE(isCompleted(84, "Coin_Count", 10'500));
    // The largest int plus 10'000 does not fit an int. A sum that wrapped to a negative number
    // would let the mission pass.
    store_.setValue("Mission_Coin_Count", std::numeric_limits<int>::max());
    EXPECT_FALSE(isCompleted(84, "Coin_Count", 10'500));
    store_.setValue("Bee_Count", 0);
    store_.setValue("Freeze_Count", 0);
    // All three counts have to be 0; one laser left keeps the mission open.
    EXPECT_FALSE(isCompleted(76, "Laser_Count", 1));
    EXPECT_TRUE(isCompleted(76, "Laser_Count", 0));
}

TEST_F(GameOverRules, ThreeFriendsHaveToBePassed) {
    serve(78);
    EXPECT_TRUE(judgeFriendsMission(7, 9).empty());
    EXPECT_EQ(store_.getInt("previous_fb_level"), 7) << "where the climb starts";
    // Neither the unknown place 0 nor place 5 may move the start of the climb: 7 - 5 is two
    // friends passed, and 7 - 4 is three.
    EXPECT_TRUE(judgeFriendsMission(0, 9).empty()) << "the place is not known";
    EXPECT_TRUE(judgeFriendsMission(5, 9).empty());
    EXPECT_EQ(judgeFriendsMission(4, 9), std::vector{78});
    serve(78);
    store_.setValue("previous_fb_level", 0);
    // From place 2 three friends can't be passed any more, so those below are counted: 4 - 2 is
    // two, 5 - 2 is three.
    EXPECT_TRUE(judgeFriendsMission(2, 4).empty());
    EXPECT_EQ(judgeFriendsMission(2, 5), std::vector{78}) << "near the top, who is below counts";
}

TEST_F(GameOverRules, TheMeterClimbsThroughARankUp) {
    using Steps = std::vector<ClimbStep>;
    store_.setValue("Player_XP", 900);
    auto& missions = MissionManager::sharedMissionManager();
    // A step holds the rank and where its bar starts and stops. 900 + 400 is 1300, but with open
    // missions the bar stops at 1000. Once they are claimed, the other 300 go into rank 2.
    EXPECT_EQ(stepsOf(missions.updateXp(400)), (Steps{{1, 900, 1000}}))
        << "a full bar waits for the missions";
    EXPECT_EQ(stepsOf(missions.updateXp(400)), Steps());
    store_.setValue("Player_XP", 900);
    claimMissions();
    EXPECT_EQ(stepsOf(missions.updateXp(400)), (Steps{{1, 900, 1000}, {2, 0, 300}}));
    // The player is at rank 2 by now and 3000 is enough for its bar, so the claims raise the rank
    // with an award of 0 and nothing to climb.
    store_.setValue("Player_XP", 3000);
    claimMissions();
    const XpAward award = missions.updateXp(0);
    EXPECT_TRUE(award.isRankUp());
    EXPECT_EQ(stepsOf(award), Steps()) << "only the last claim was missing";
}

TEST_F(GameOverRules, ABoostIsForThoseWhoOnlyLackExperience) {
    EXPECT_EQ(quoteXpBoost().obstacle, Obstacle::NotForSale);
    claimMissions();
    const struct {
        int rank, missing, price;
    } cases[] = {{1, 99, 0}, {2, 2'599, 25}, {8, 25'099, 250}, {8, 25'100, 250}};
    // The prices fit one for each full 100 missing, up to 250: 99 gives 0, 2'599 gives 25, and
    // 25'100 would give 251 but stays at 250.
    for (const auto& row : cases) {
        store_.setValue("Player_Level", row.rank);
        store_.setValue("Player_XP", getProjectedXpOfLevel(row.rank) - row.missing);
        EXPECT_EQ(quoteXpBoost().price, row.price) << row.missing;
    }
    store_.setValue("Player_Level", lastRank);
    EXPECT_EQ(quoteXpBoost().obstacle, Obstacle::NotForSale) << "there is no rank to buy";
}

TEST(ScoreCounter, CountsHighScoresFaster) {
    // The pairs stand at the borders. From 900 on, the step is a hundredth of the score rounded
    // down, so it falls from 10 to 9 there before it grows, to 123 at 12'345.
    for (auto [score, step] : {std::pair(74, 5), {75, 10}, {899, 10}, {900, 9}, {12'345, 123}})
        EXPECT_EQ(countingStep(score), step) << score;
}

// The same ending as a player sees it: the app is started up to the main menu, and the tests then
// work the screen by taps and passing time.
class GameOver : public testing::Test {
protected:
    void SetUp() override {
        driver_.start();
        driver_.runUntil("MainMenuLayer");
    }
    void end(int score) {
        // The game has to be owed before the screen is shown, because showGameOverLayer() is not
        // given a score.
        oweGame({.score = score});
        SceneManager::showGameOverLayer();
        driver_.run(0.6);
    }
    // The popup that lies over the screen, if any.
    static Ref<ModalPopup> popup() {
        // The screen has to be up already, since the result of find() is followed without a check.
        for (const Ref<Node>& child : UILayer::find(ScreenId::GameOver)->children())
            if (auto popup = std::dynamic_pointer_cast<ModalPopup>(child)) return popup;
        return nullptr;
    }
    void closePopup() {
        // A failed ASSERT leaves this helper but not the test that called it. It keeps a null
        // popup from being followed below.
        ASSERT_TRUE(popup());
        popup()->close();
        driver_.run(0.5);
    }

    static constexpr Point goOn{900, 100};
    PlayDriver driver_;
};

TEST_F(GameOver, PaysTheScoreOnceAndLeadsToTheMap) {
    end(1000);
    driver_.tap(goOn);
    driver_.run(8);
    // 1000 points pay 400. The second game scores 0 and has to leave it at 400, which shows that
    // the first one is not paid again.
    EXPECT_EQ(driver_.stored("Player_XP"), 400);
    EXPECT_EQ(driver_.stored("BestScoreTillNow"), 1000);
    EXPECT_EQ(popup(), nullptr);
    driver_.tap(goOn);
    driver_.tap(goOn);
    driver_.runUntil("Map", 2);
    end(0);
    driver_.run(5);
    EXPECT_EQ(driver_.stored("Player_XP"), 400);
    driver_.tap(goOn);
    driver_.runUntil("Map", 2);
}

TEST_F(GameOver, WaitsForClaimsBeforeItPays) {
    driver_.store("Completed_Mission1", codeOf(MissionState::Completed));
    end(1000);
    // Five seconds pass without any pay while the mission is unclaimed. After the claim and the
    // closing of the popup the usual 400 arrive.
    driver_.run(5);
    EXPECT_EQ(driver_.stored("Player_XP"), 0);
    claimMission(1);
    closePopup();
    driver_.run(5);
    EXPECT_EQ(driver_.stored("Player_XP"), 400);
    driver_.tap(goOn);
    driver_.runUntil("Map", 2);
}

// The film's answer comes while the bought experience is shown, or when the player has gone on.
TEST_F(GameOver, PaysForAFilmWheneverItsAnswerComes) {
    driver_.setOnline(true);
    // No answer comes by itself; the test gives it with videoEnded() at the moment it wants.
    javaSide::set("video", "never");
    driver_.store("Player_Level", 5);
    driver_.store("Zont_Count", 100);
    for (const bool isGone : {false, true}) {
        SCOPED_TRACE(isGone);
        // Read anew each turn, as the first turn raises the rank.
        const int rank = driver_.stored("Player_Level");
        const int filled = getProjectedXpOfLevel(rank);
        // The score pays 400, so 300 are still missing and the boost costs 3, the sign tapped
        // below. The boost fills the bar, and the 80 for the film then stand in the next rank.
        driver_.store("Player_XP", filled - 700);
        for (const int slot : {1, 2, 3})
            driver_.store("Completed_Mission" + std::to_string(slot), codeOf(MissionState::Claimed));
        end(1000);
        driver_.run(8);
        driver_.tap({100, 100});
        if (isGone) {
            // Just 80 short, so the film's pay fills the bar exactly: the rank goes up and 0 is
            // left.
            driver_.store("Player_XP", filled - 80);
            driver_.tapOn("ArrowRight.png");
            driver_.runUntil("Map", 2);
            driver_.run(1);
        } else {
            driver_.tap({250, 100});
            driver_.tapOn("3");
            driver_.run(0.5);
        }
        videoEnded(true);
        driver_.tapOn(isGone ? "OK" : "GO TO MAP");
        EXPECT_EQ(driver_.stored("Player_Level"), rank + 1);
        EXPECT_EQ(driver_.stored("Player_XP"), isGone ? 0 : 80);
        driver_.runUntil("Map", 2);
    }
}

TEST_F(GameOver, ARankUpThatFillsTheNextBarSaysWhatIsMissing) {
    for (const int slot : {1, 2, 3})
        driver_.store("Completed_Mission" + std::to_string(slot), codeOf(MissionState::Claimed));
    end(100'000);
    driver_.tapOn("CANCEL");
    driver_.run(0.5);
    EXPECT_TRUE(findSign("MIN XP REACHED"));
    // The player stops at rank 2 although the experience fills that bar as well.
    EXPECT_EQ(driver_.stored("Player_Level"), 2);
    closePopup();
    EXPECT_EQ(popup(), nullptr);
}

TEST_F(GameOver, BannersComeOneByOneAndHoldNothingUp) {
    driver_.store("Completed_Mission1", codeOf(MissionState::Completed));
    oweGame({});
    // end() would let 0.6 seconds pass before the banners are asked for; here they come right
    // after the screen.
    SceneManager::showGameOverLayer();
    for (const int mission : {5, 9}) popups().showMissionBanner(mission, ScreenId::GameOver);
    const auto isTold = [](int mission) {
        return findSign(missions().getMissionInfo(mission, ScreenId::GameOver)).has_value();
    };
    // Both banners were asked for at once and have to queue: after 1.2 seconds the first is up,
    // and two seconds later it has given way to the second.
    driver_.run(1.2);
    EXPECT_TRUE(isTold(5) && !isTold(9));
    EXPECT_TRUE(popup()) << "the missions, to be claimed";
    driver_.run(2);
    EXPECT_TRUE(!isTold(5) && isTold(9));
}

TEST_F(GameOver, ShowsFriendsAsTheyCome) {
    driver_.setOnline(true);
    javaSide::set("state", "1");
    // No list of friends comes by itself; the test hands in both.
    javaSide::set("friends", "never");
    end(100);
    driver_.run(6);
    EXPECT_NE(javaSide::takeCalls().find("setScore 100"), std::string::npos) << "the new best score";
    auto& network = FaceBookController::sharedFaceBookController();
    network.friendsDataFetched({{"Anna", "a", "300"}, {"Ben", "b", "200"}});
    driver_.run(1);
    // The number of nodes is the measure: a second list laid beside the first would raise it.
    const auto first = driver_.stats().nodes;
    network.fetchFriendInfo();
    driver_.run(0.1);
    network.friendsDataFetched({{"Anna", "a", "300"}, {"Ben", "b", "200"}});
    driver_.run(1);
    EXPECT_EQ(driver_.stats().nodes, first) << "the second list takes the first one's place";
    driver_.tap(goOn);
    driver_.runUntil("Map", 2);
}

}  // namespace
