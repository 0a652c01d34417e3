// Money and gifts from outside: what is bought, watched, claimed and restored, answered by a real Java side.
#include <gtest/gtest.h>

#include <thread>

#include "Java.h"
#include "JavaBridge.h"
#include "JavaSide.h"
#include "PlayDriver.h"
#include "ProgressTest.h"
#include "Store/CloudSave.h"
#include "Store/CurrencyOffer.h"
#include "Store/FaceBookController.h"
#include "Store/LeaderBoardLayer.h"
#include "Store/PackPurchases.h"
#include "Store/PictureDownload.h"
#include "TestFolder.h"
#include "Widgets/ModalPopup.h"
#include "Widgets/Popups.h"
#include "files/Files.h"
#include "graphics/Sprite.h"
#include "render/Image.h"
#include "scene/Stage.h"

using namespace std::chrono_literals;

namespace {

using enum StoreItemId;
using enum CurrencyKind;

TEST(CurrencyOffer, IsTheSmallestPackThatMakesUpForAPrice) {
    const struct {
        int price;
        CurrencyKind kind;
        int balance;
        StoreItemId pack;
    } cases[] = {{60'000, Coins, 1'000, ChestOfCoins}, {51'000, Coins, 1'000, PileOfCoins},
                 {51'001, Coins, 1'000, ChestOfCoins}, {2'000'000'000, Coins, 2'000'000'000 - 1, PileOfCoins},
                 {5, Zonts, 0, PileOfZonts},           {2'000, Zonts, 10, PlaneOfZonts}};
    for (const auto& test : cases)
        EXPECT_EQ(packFor(test.price, test.kind, test.balance).id, test.pack) << test.price;
}

class Purchases : public ProgressTest {
protected:
    int deliver(int item) {
        const BankPack* pack = packPurchases::deliver(item);
        return pack ? codeOf(pack->id) : 0;
    }
};

TEST_F(Purchases, AreCreditedOnceAndOnlyWhenStarted) {
    EXPECT_EQ(deliver(7), 0);
    packPurchases::start(ChestOfCoins);
    packPurchases::offer(PileOfZonts);
    EXPECT_EQ(deliver(99), 2) << "a later offer doesn't change what was bought";
    EXPECT_EQ(store_.getInt("Coin_Count"), 1'000 + 275'000);
    EXPECT_EQ(deliver(2), 0);

    packPurchases::accept();
    packPurchases::offer(ChestOfZonts);
    packPurchases::turnDown();
    EXPECT_EQ(deliver(6), 6);
    EXPECT_EQ(deliver(7), 0);
    EXPECT_EQ(store_.getInt("Zont_Count"), 10 + 30);

    packPurchases::start(CartOfCoins);
    packPurchases::fail();
    EXPECT_EQ(deliver(3), 0);
}

TEST_F(Purchases, TakeFromTheCloudWhatSavedGamesHold) {
    const auto saved = store_.getGameDataDictionary();
    for (const auto& [key, value] : saved) EXPECT_TRUE(restoreEntry(key, std::to_string(value))) << key;
    const struct {
        const char* key;
        const char* value;
        int stored;
    } cases[] = {{"Coin_Count", "12 and more", 12},
                 {"Coin_Count", "none", 0},
                 {"Coin_Count", "-5", 0},
                 {"Coin_Count", "99999999999999", 0},
                 {"Player_Level", "36", 36},
                 {"Player_Level", "37", 36},
                 {"Costume_Cloth", "3", 10},
                 {"Achievement_7_State", "17", 1},
                 {"freeReviveCount", "2", 2},
                 {"FreeSpinToken_Sessions", "1", 1},
                 {"PowerUp_GameOnBoard", "1", 1},
                 {"Started_Pack_10", "1", 0},
                 {"Started_Pack", "10", 0},
                 {"../bimn", "1", 0},
                 {"", "1", 0}};
    for (const auto& test : cases) {
        restoreEntry(test.key, test.value);
        EXPECT_EQ(store_.getInt(test.key), test.stored) << test.key << " " << test.value;
    }
}

using Friends = ProgressTest;

TEST_F(Friends, KnowThePlayersPlaceWhicheverAnswerComesFirst) {
    FaceBookController network;
    network.friendsDataFetched({{"Anna", "a", "300"}, {"Bim", "b", "200"}});
    EXPECT_EQ(network.getUserPlaceInLeaderBoard(), 0);
    network.userDataFetched("b");
    EXPECT_EQ(network.getUserPlaceInLeaderBoard(), 2);
}

class Asker : public UILayer {
public:
    bool init() override {
        openAs(ScreenId::GoalsHub);
        return true;
    }
    void popupClosed(PopupKind kind) override { closed.push_back(kind); }
    std::vector<PopupKind> closed;
};

class StoreShow : public testing::Test {
protected:
    void SetUp() override { start(); }
    ~StoreShow() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    void start() {
        driver_.start();
        driver_.runUntil("MainMenuLayer");
        asker_ = makeScreen<Asker>();
        stage().showScene(Scene::with(asker_));
        driver_.run(0.1);
        javaSide::takeCalls();
    }
    void openBank(BankTab tab) {
        popups().openBank(tab, ScreenId::GoalsHub);
        driver_.run(0.1);
    }
    Ref<UILayer> bank() { return UILayer::find(ScreenId::Bank); }
    void closeBank() {
        driver_.pressBackKey();
        driver_.run(0.4);
        EXPECT_EQ(bank(), nullptr);
    }

    static constexpr Point firstRow{182, 314};
    static constexpr Point secondRow{482, 314};
    static constexpr Point boughtButton{628, 220};

    LogLines log_;
    PlayDriver driver_;
    Ref<Asker> asker_;
};

TEST_F(StoreShow, ADesktopHasNoStoreAndSaysSo) {
    EXPECT_EQ(isJavaThere(), 0);
    EXPECT_EQ(getFriendLengthjni(), -10);
    EXPECT_EQ(getLoginStatejni(), -10);
    EXPECT_EQ(getPricejni(0), nullptr);

    popups().offerCurrency(60'000, Coins, ScreenId::GoalsHub);
    driver_.run(0.3);
    driver_.pressBackKey();
    driver_.run(0.3);
    EXPECT_EQ(asker_->closed, std::vector{PopupKind::Message});
    openBank(BankTab::ZontPacks);
    driver_.tap(firstRow);
    driver_.run(0.3);
    driver_.pressBackKey();
    driver_.run(0.3);
    EXPECT_NE(bank(), nullptr) << "only the notice has closed";
    closeBank();
    EXPECT_EQ(driver_.stored("Zont_Count"), 10);
}

TEST_F(StoreShow, ABoughtPackIsCreditedHoweverTheStoreAnswers) {
    driver_.setOnline(true);
    const struct {
        const char* answer;
        int zonts;
    } cases[] = {{"ok", 165}, {"fail", 0}, {"late", 165}, {"never", 0}};
    for (const auto& test : cases) {
        javaSide::set("purchase", test.answer);
        const int before = driver_.stored("Zont_Count");
        openBank(BankTab::ZontPacks);
        driver_.tap(secondRow);
        driver_.run(4);
        EXPECT_EQ(driver_.stored("Zont_Count"), before + test.zonts) << test.answer;
        if (test.zonts > 0) driver_.tap(boughtButton);
        driver_.run(30);
        closeBank();
    }

    // The last one comes after a restart.
    const int before = driver_.stored("Zont_Count");
    driver_.quit();
    start();
    constexpr JavaClass store{"com/qivon/wobblethump/IapHelper"};
    for (int times = 0; times < 2; ++times) store.tell("itemConsumed", {7});
    driver_.run(0.1);
    driver_.quit();
    EXPECT_EQ(driver_.stored("Zont_Count"), before + 165) << "once, and saved at once";
}

TEST_F(StoreShow, AnOfferWakesItsAskerHoweverItEnds) {
    driver_.setOnline(true);
    const struct {
        const char* prices;
        const char* answer;
        float seconds;
    } cases[] = {{"", "cancel", 0.3f}, {"", "fail", 0.3f}, {"", "never", 31}, {"none", "ok", 0.3f}};
    for (const auto& test : cases) {
        javaSide::set("prices", test.prices);
        javaSide::set("purchase", test.answer);
        asker_->closed.clear();
        popups().offerCurrency(15, Zonts, ScreenId::GoalsHub);
        EXPECT_FALSE(asker_->hearsInput());
        driver_.run(test.seconds);
        EXPECT_EQ(asker_->closed, std::vector{PopupKind::PurchaseWait}) << test.answer;
        EXPECT_TRUE(asker_->hearsInput());
    }
    const std::string calls = javaSide::takeCalls();
    EXPECT_NE(
        calls.find("offer 6 2 Not Enough Zonts! You need 5 more Zonts to complete your purchase. Buy Pile "
                   "Of Zonts (30 Zonts) for 6,99 €? \n"),
        std::string::npos)
        << calls;
    EXPECT_NE(
        calls.find("alert 2 Not Enough Zonts! You need 5 more Zonts to complete your purchase. Try Again "
                   "Later!\n"),
        std::string::npos);
}

TEST_F(StoreShow, FreeRewardsAreGivenWhenCollectedAndOnce) {
    constexpr Point collect{515, 200};
    driver_.setOnline(true);
    openBank(BankTab::FreeCurrency);
    driver_.tap(firstRow);  // no video is ready
    driver_.run(0.3);
    driver_.pressBackKey();
    driver_.run(0.3);
    javaSide::set("video", "refused");
    driver_.tap(firstRow);
    driver_.run(0.3);
    EXPECT_EQ(driver_.stored("Zont_Count"), 10);
    javaSide::set("video", "ready");
    driver_.tap(firstRow);
    driver_.run(0.5);
    driver_.tap(collect);
    driver_.run(0.5);
    EXPECT_EQ(driver_.stored("Zont_Count"), 11);

    for (const int coins : {500, 2'000}) {  // the second one has moved up
        const int before = driver_.stored("Coin_Count");
        driver_.tap(secondRow);
        driver_.run(0.5);
        EXPECT_EQ(driver_.stored("Coin_Count"), before);
        driver_.tap(collect);
        driver_.run(0.5);
        EXPECT_EQ(driver_.stored("Coin_Count"), before + coins);
    }
    EXPECT_EQ(driver_.stored("isCompany_Page_Liked"), 1);
    EXPECT_EQ(driver_.stored("isGame_Page_Liked"), 1);
    closeBank();
    log_.take();  // that nobody has set the pages' addresses
}

TEST_F(StoreShow, EachBackKeyHidesTheSystemsMenu) {
    driver_.setOnline(true);
    driver_.pressBackKey();
    EXPECT_EQ(javaSide::takeCalls(), "hideMenu\n") << "also where no screen listens";
}

TEST_F(StoreShow, TextsOfAnyScriptAndAnswersOfOtherThreadsArrive) {
    driver_.setOnline(true);
    constexpr JavaClass network{"com/qivon/wobblethump/FacebookController"};
    EXPECT_EQ(network.text("getName", {5}), "Smiley 😀");
    EXPECT_EQ(network.text("getUserLastName"), std::nullopt);
    EXPECT_EQ(network.text("getName", {-1}), std::nullopt) << "it throws";
    EXPECT_EQ(network.ask("noSuchMethod"), std::nullopt);
    EXPECT_EQ(log_.take().size(), 2u);
    showAlertPopUp("😀", "花 \"%s\"");
    submitScore("best", -123);
    EXPECT_EQ(javaSide::takeCalls(), "alert 😀 花 \"%s\"\nsubmitScore best -123\n");

    javaSide::set("login", "late");
    javaSide::setCloud("Coin_Count", "777");
    javaSide::setCloud("Unknown", "1");
    LoginJNI();
    driver_.run(4);
    EXPECT_EQ(driver_.stored("Coin_Count"), 777);
    EXPECT_EQ(driver_.stored("Unknown"), 0);
    EXPECT_EQ(isLoggedInFacebook(), 1);

    constexpr JavaClass world{"com/qivon/wobblethump/World"};
    driver_.store("Player_Level", 7);
    javaSide::takeCalls();
    world.tell("askForLevel");
    EXPECT_EQ(javaSide::takeCalls(), "level 7\n");
    for (int tries = 0; tries < 500 && world.text("get", {"level"}) == ""; ++tries) {
        std::this_thread::sleep_for(1ms);
        driver_.run(0.01);
    }
    EXPECT_EQ(world.text("get", {"level"}), "7");
}

TEST_F(StoreShow, OnlyPicturesOfSensibleSizeAreKept) {
    const auto take = [](int side) {
        const TestFolder folder;
        saveImage({side, side, std::vector<uint8_t>(size_t{4} * side * side, 255)}, folder / "picture.png");
        return takePicture("friend.jpg", *readFile(folder / "picture.png"));
    };
    EXPECT_EQ(takePicture("friend.jpg", std::vector<uint8_t>{1, 2, 3}), nullptr);
    EXPECT_EQ(take(1025), nullptr);
    EXPECT_EQ(files().find("friend.jpg"), std::nullopt);
    ASSERT_NE(take(50), nullptr);
    EXPECT_NE(Sprite::fromFile("friend.jpg")->contentSize().width, 0);
}

TEST_F(StoreShow, TheLeaderboardShowsTheFriendsAndCanAlwaysBeClosed) {
    driver_.setOnline(true);
    javaSide::set("state", "1");
    for (const char* friends : {"never", "7", "0"}) {
        javaSide::set("friends", friends);
        openPopup(LeaderBoardLayer::create());
        driver_.run(12);
        driver_.pressBackKey();
        driver_.run(0.4);
        EXPECT_EQ(UILayer::find(ScreenId::Leaderboard), nullptr);
        EXPECT_TRUE(asker_->hearsInput());
    }
    EXPECT_EQ(driver_.stored("MyPlaceInFBLeaderBoard"), 7);
}

}  // namespace
