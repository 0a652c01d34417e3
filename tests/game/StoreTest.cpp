// Money and gifts from outside: what is bought, watched, claimed and restored, answered by a real Java side.
#include <gtest/gtest.h>

#include <functional>
#include <map>
#include <thread>

#include "Java.h"
#include "JavaBridge.h"
#include "JavaSide.h"
#include "PlayDriver.h"
#include "ProgressTest.h"
#include "SmallServer.h"
#include "Store/CloudSave.h"
#include "Store/CurrencyOffer.h"
#include "Store/FaceBookController.h"
#include "Store/IAPHelper.h"
#include "Store/LeaderBoardLayer.h"
#include "Store/PackPurchases.h"
#include "Store/ParseController.h"
#include "Store/PictureDownload.h"
#include "Store/RewardedVideo.h"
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

// What counts is the price less the balance. 51'000 - 1'000 is just the 50'000 of a pile, and one
// coin more takes a chest. The amounts of 2'000'000'000 still fit an int and leave 1 to make up.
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

using CloudEntries = ProgressTest;

TEST_F(CloudEntries, AreTakenWhereSavedGamesHaveThem) {
    // Gives the store this entry, so that the loop below covers it and the table can try to lower
    // it.
    store_.setValue("GamePlay_Sessions", 1);
    const auto saved = store_.getGameDataDictionary();
    // What a game has stored itself must be accepted when it comes back from the cloud.
    for (const auto& [key, value] : saved) EXPECT_TRUE(restoreEntry(key, std::to_string(value))) << key;
    // The rows run in order on one store, and the last column is what it holds afterwards, whether
    // the value was taken or not. Player_Level goes to 36 and stays there when 37 comes;
    // GamePlay_Sessions doesn't fall from 1 to 0. Keys that are no part of a cloud save, such as
    // the marks of open purchases, still read 0.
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
                 {"GamePlay_Sessions", "0", 1},
                 {"Costume_Cloth", "0", 10},
                 {"Blast_Equipped", "0", 5},
                 {"Punch_Default_Purchase", "0", 16},
                 {"HeadGear_Default_Purchase", "0", 16},
                 {"Punch_Bee_State", "5", 11},
                 {"Coin_Magnet_state", "0", 16},
                 {"CastleThemeState", "18", 17},
                 {"Completed_Mission1", "0", 1},
                 {"Owed_Game", "1", 0},
                 {"Owed_Prize", "1", 0},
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

// Runs each test once for coins and once for Zonts, since the two balances have to follow the same
// rules.
struct PaidPacks : ProgressTest, testing::WithParamInterface<std::pair<CurrencyKind, StoreItemId>> {
    struct Save {
        std::vector<std::string> keys, values;
    };

    // Opens a purchase and delivers it at once. The amount is measured by the balance, so the
    // tests needn't know how much a pack holds.
    int buy() {
        const int before = balance(kind_);
        packPurchases::open(pack_);
        packPurchases::deliver(codeOf(pack_));
        return balance(kind_) - before;
    }
    // Two lists in step, as restoreSave takes them: the value at an index belongs to the key at
    // the same index.
    Save save() const {
        Save save;
        for (const auto& [key, value] : store_.getGameDataDictionary())
            save.keys.push_back(key), save.values.push_back(std::to_string(value));
        return save;
    }
    // A save that comes twice brings nothing twice.
    int balanceAfter(const Save& save) {
        for (int times = 0; times < 2; ++times) restoreSave(save.keys, save.values);
        return balance(kind_);
    }

    // The order matters: members are initialized as they are declared, and first_ needs kind_.
    const CurrencyKind kind_ = GetParam().first;
    const StoreItemId pack_ = GetParam().second;
    const int first_ = balance(kind_);
};
INSTANTIATE_TEST_SUITE_P(, PaidPacks,
                         testing::Values(std::pair{CurrencyKind::Coins, StoreItemId::PileOfCoins},
                                         std::pair{CurrencyKind::Zonts, StoreItemId::PileOfZonts}));

// A phone, another that a system backup made out of it, and the cloud save of the first: each has a pack that
// the other doesn't know of, and one is known to both.
TEST_P(PaidPacks, AreKeptOnWhicheverDeviceTheyWerePaid) {
    const int amount = buy();
    // A copy of the whole store, taken when one pack is paid. Assigning it back later turns the
    // store into the second phone.
    const StatisticsManager backup = store_;
    buy();
    const Save saved = save();
    store_ = backup;
    buy();
    // One pack is known to both, one to the save and one to this phone, which makes three. Adding
    // up both balances would count four, and taking the higher one would count two.
    EXPECT_EQ(balanceAfter(saved), first_ + 3 * amount);
}

// The friend's save comes first and brings his pack, then the player's own save comes, in which
// nothing was paid. The balance has to go back to first_, so a paid pack must not be carried over
// from one player to the other.
TEST_P(PaidPacks, OfAFriendWhoPlayedHereStayHis) {
    const StatisticsManager fresh = store_;
    const int amount = buy();
    const Save friends = save();
    store_ = fresh;
    const Save mine = save();
    EXPECT_EQ(balanceAfter(friends), first_ + amount);
    EXPECT_EQ(balanceAfter(mine), first_);
}

using Friends = ProgressTest;

TEST_F(Friends, KnowThePlayersPlaceWhicheverAnswerComesFirst) {
    FaceBookController network;
    network.friendsDataFetched({{"Anna", "a", "300"}, {"Bim", "b", "200"}});
    // The player's id isn't known yet, and 0 stands for no place. Once "b" arrives, the list that
    // was fetched earlier gives place 2, for 200 points behind 300.
    EXPECT_EQ(network.getUserPlaceInLeaderBoard(), 0);
    network.userDataFetched("b");
    EXPECT_EQ(network.getUserPlaceInLeaderBoard(), 2);
}

// The screen below the popups. It opens under the id that the tests hand to offers and purchases,
// so the popups report to it, and it notes in which order they closed.
class Asker : public UILayer {
public:
    bool init() override {
        openAs(ScreenId::GoalsHub);
        return true;
    }
    void popupClosed(PopupKind kind) override { closed.push_back(kind); }
    std::vector<PopupKind> closed;
};

// Runs the whole game up to its main menu, then puts an Asker on the stage in place of it. Tests
// act through the driver's taps, keys and seconds, and set with javaSide how the Java side
// answers.
class StoreShow : public testing::Test {
protected:
    void SetUp() override { start(); }
    // A test that causes log lines has to take them itself, or it fails here.
    ~StoreShow() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    void start() {
        driver_.start();
        driver_.runUntil("MainMenuLayer");
        showAsker();
        // Forgets the calls of the start, so that a test reads just its own.
        javaSide::takeCalls();
    }
    // A new scene with a new Asker: its list of closed popups is empty, and popups of an earlier
    // case are no longer above it.
    void showAsker() {
        asker_ = makeScreen<Asker>();
        stage().showScene(Scene::with(asker_));
        driver_.run(0.1);
    }
    // What a new start of the app would find if this one was killed now.
    int saved(const char* key) {
        if (!driver_.isRunning()) return driver_.stored(key);
        // A second store reads the file, so a value that is still in memory alone doesn't count as
        // saved.
        StatisticsManager file;
        file.LoadData();
        return file.getInt(key);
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

    // Places on the screen, not widgets. They have to follow when the bank's layout changes.
    static constexpr Point firstRow{182, 314};
    static constexpr Point secondRow{482, 314};
    static constexpr Point boughtButton{628, 220};

    LogLines log_;
    PlayDriver driver_;
    Ref<Asker> asker_;
};

// Nothing sets the driver online here, so no Java side is there. Questions then have fixed
// answers, -10 or a null price, and an offer or a tap on a pack ends in a notice that the back key
// closes.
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
    // The late answer still comes within the 4 seconds that the test runs, so it credits the same
    // 165 Zonts as a quick one.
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
        // This button is there after a credited pack.
        if (test.zonts > 0) driver_.tap(boughtButton);
        // Together with the 4 seconds above this outlasts the wait for an answer that doesn't
        // come, so the back key reaches the bank again.
        driver_.run(30);
        closeBank();
    }
}

// Buys a pile of Zonts (30) or a chest (165): "pile", "chest". "a pile", "a chest" are offers that the player
// accepts, "no chest" is one he turns down; "alert" tells that nothing can be bought. "6", "7" and "0" are
// deliveries of a pile, a chest and of what the store can't name.
TEST_F(StoreShow, APaidPackIsCreditedOnceWhateverComesBetween) {
    // A purchase is open from its start until it is delivered, fails or is turned down, and a
    // delivery credits an open one. So two piles paid one after the other bring 60, but a chest
    // delivered twice brings 165. A delivery without a name goes to the latest open purchase: the
    // pile after "chest", "pile", and also the pile after "a pile", "no chest", since the chest
    // was turned down.
    const struct {
        const char* what;
        std::vector<std::string> happens;
        int zonts;
    } cases[] = {
        {"a second try fails", {"pile", "back", "pile", "fails", "6"}, 30},
        {"paid twice before the first comes", {"pile", "back", "pile", "6", "6"}, 60},
        {"the first fails after another one was started", {"pile", "back", "chest", "fails", "7"}, 165},
        {"an offer was accepted, another one is shown", {"a pile", "back", "a chest", "6"}, 30},
        {"an offer was accepted, another one is turned down", {"a pile", "back", "no chest", "0"}, 30},
        {"an alert is read", {"a pile", "back", "alert", "6"}, 30},
        {"the store can't name it", {"chest", "back", "pile", "0"}, 30},
        {"the game ends", {"pile", "restart", "6"}, 30},
        {"turned down", {"no chest", "7"}, 0},
        {"delivered twice", {"chest", "7", "7"}, 165},
    };
    // The price is set above the present balance by what shall be missing: 5 is covered by a pile
    // of 30, while 100 takes the chest of 165.
    const auto offer = [&](const char* answer, int missing) {
        javaSide::set("purchase", answer);
        popups().offerCurrency(driver_.stored("Zont_Count") + missing, Zonts, ScreenId::GoalsHub);
    };
    constexpr JavaClass store{"com/qivon/wobblethump/IapHelper"};
    const std::map<std::string, std::function<void()>> words{
        {"pile", [] { IAPHelper::purchase_product(PileOfZonts, ScreenId::GoalsHub); }},
        {"chest", [] { IAPHelper::purchase_product(ChestOfZonts, ScreenId::GoalsHub); }},
        {"a pile", [&] { offer("never", 5); }},
        {"a chest", [&] { offer("never", 100); }},
        {"no chest", [&] { offer("cancel", 100); }},
        {"alert",
         [&] {
             // Without prices the offer becomes an alert. They are put back at once, as later
             // words and cases need them.
             javaSide::set("prices", "none");
             offer("never", 5);
             javaSide::set("prices", "");
         }},
        {"back", [&] { driver_.pressBackKey(); }},
        {"fails", [&] { store.tell("consumeFailcpp"); }},
        {"0", [&] { store.tell("itemConsumed", {0}); }},
        {"6", [&] { store.tell("itemConsumed", {6}); }},
        {"7", [&] { store.tell("itemConsumed", {7}); }},
        {"restart", [&] {
             // Only what has reached the file gets over this, so the open purchase must have been
             // saved when it was started.
             driver_.quit();
             start();
         }}};
    driver_.setOnline(true);
    for (const auto& test : cases) {
        SCOPED_TRACE(test.what);
        // A case may end with a purchase still open, like the chest that is offered and not
        // delivered. It would take a delivery of the next case.
        for (const char* open : {"Started_Pack_6", "Started_Pack_7"}) driver_.store(open, 0);
        showAsker();
        javaSide::set("purchase", "never");
        const int before = driver_.stored("Zont_Count");
        for (const std::string& word : test.happens) {
            // at() throws for a word that isn't in the map, so a misspelled step can't pass
            // unnoticed.
            words.at(word)();
            driver_.run(0.3);
        }
        EXPECT_EQ(saved("Zont_Count"), before + test.zonts);
        // Two paid packs may bring two thanks, one above the other. The loop closes them until the
        // asker is awake, and its limit keeps a screen that won't close from hanging the test.
        for (int thanks = 0; !asker_->hearsInput() && thanks < 2; ++thanks) {
            driver_.tapOn("COOL!");
            driver_.run(0.6);
        }
        EXPECT_TRUE(asker_->hearsInput());
    }
}

// Such a save marks its open packs with a plain 1 and names the latest in Started_Pack. The
// unnamed delivery therefore goes to pack 2 and brings 275'000 coins; pack 7 is then still open
// for a single delivery, though two come.
TEST_F(StoreShow, AnOlderSavesPurchasesAreStillDelivered) {
    // The marks are written while no game runs, so that the new start reads them as it would read
    // an older save.
    driver_.quit();
    for (const auto& [key, value] :
         {std::pair{"Started_Pack_2", 1}, {"Started_Pack_7", 1}, {"Started_Pack", 2}})
        driver_.store(key, value);
    driver_.setOnline(true);
    start();
    constexpr JavaClass store{"com/qivon/wobblethump/IapHelper"};
    store.tell("itemConsumed", {0});
    driver_.run(0.1);
    EXPECT_EQ(saved("Coin_Count"), 1'000 + 275'000) << "the latest";
    for (int times = 0; times < 2; ++times) store.tell("itemConsumed", {7});
    driver_.run(0.1);
    EXPECT_EQ(saved("Zont_Count"), 10 + 165);
}

TEST_F(StoreShow, WhatIsPaidOrGivenIsSavedAlsoWhereNoTickComes) {
    driver_.setOnline(true);
    constexpr JavaClass store{"com/qivon/wobblethump/IapHelper"};
    constexpr JavaClass activity{"com/qivon/wobblethump/bimAndroid"};
    constexpr JavaClass cloud{"com/qivon/wobblethump/ParseController"};
    // The values count from the 1'000 coins that each round starts with: a pile makes 51'000 and a
    // gift of 250 makes 1'250. The cloud save brings a key of its own.
    const struct {
        const char* what;
        std::function<void()> come;
        const char* key;
        int value;
    } cases[] = {{"purchase", [&] { store.tell("itemConsumed", {1}); }, "Coin_Count", 51'000},
                 {"gift", [&] { activity.tell("getZontsUpdates", {250}); }, "Coin_Count", 1'250},
                 {"cloud save", [&] { cloud.tell("checkSettingsConflict"); }, "Aura_Count", 77}};
    javaSide::set("purchase", "never");
    javaSide::setCloud("Aura_Count", "77");
    // In the last two moments no frame runs between the news and the end of play, so the news
    // can't wait for the next tick to be handled and saved. In the first one it comes when the
    // game is already hidden.
    const std::pair<const char*, std::function<void(const std::function<void()>&)>> moments[] = {
        {"hidden",
         [&](const auto& come) {
             driver_.enterBackground();
             come();
             driver_.run(0.1);
         }},
        {"just before it is hidden",
         [&](const auto& come) {
             come();
             driver_.enterBackground();
         }},
        {"just before the end", [&](const auto& come) {
             come();
             driver_.quit();
         }}};
    for (const auto& [moment, happen] : moments) {
        for (const auto& test : cases) {
            SCOPED_TRACE(std::string(test.what) + ", " + moment);
            // Delivery of a pile needs an open purchase, so one is started before each round, also
            // where a gift or a cloud save comes.
            IAPHelper::purchase_product(PileOfCoins, ScreenId::GoalsHub);
            driver_.run(0.1);
            // Takes back what earlier rounds have brought.
            driver_.store("Coin_Count", 1'000);
            happen(test.come);
            EXPECT_EQ(saved(test.key), test.value);
            // After quit() there are no screens to wake; a new start brings a new asker, and the
            // next round can begin.
            if (!driver_.isRunning()) {
                start();
                continue;
            }
            EXPECT_FALSE(asker_->hearsInput()) << "screens sleep on";
            driver_.enterForeground();
            driver_.run(0.3);
            // A delivered pack thanks the player once the game is back, the other two don't. The
            // new asker then clears the stage for the next round.
            if (test.what == std::string("purchase")) driver_.tapOn("COOL!");
            showAsker();
        }
    }
}

TEST_F(StoreShow, TheCloudHearsOfPaidPacksButNotOfOpenPurchases) {
    driver_.setOnline(true);
    constexpr JavaClass store{"com/qivon/wobblethump/IapHelper"};
    IAPHelper::purchase_product(PileOfCoins, ScreenId::GoalsHub);
    store.tell("itemConsumed", {1});
    driver_.run(0.1);
    // Started and not delivered, so that there is an open purchase while the login uploads the
    // progress.
    IAPHelper::purchase_product(ChestOfZonts, ScreenId::GoalsHub);
    ParseController::Login();
    constexpr JavaClass world{"com/qivon/wobblethump/World"};
    EXPECT_EQ(world.text("get", {"uploaded Zont_Count"}), "10");
    const auto& progress = StatisticsManager::sharedStatisticsManager().getGameDataDictionary();
    // The rest of the key isn't known here, so the test takes the first key that doesn't sort
    // before this beginning.
    const auto paid = progress.lower_bound("Paid_Coins_");
    ASSERT_NE(paid, progress.end());
    EXPECT_EQ(world.text("get", {("uploaded " + paid->first).c_str()}), "50000");
    // An empty text means that nothing was uploaded under the key. Open purchases belong to the
    // device on which they were started.
    for (const char* key : {"uploaded Started_Pack_7", "uploaded Started_Pack_7_Turn"})
        EXPECT_EQ(world.text("get", {key}), "") << key;
}

TEST_F(StoreShow, AnOfferWakesItsAskerHoweverItEnds) {
    driver_.setOnline(true);
    // An offer may be turned down, fail, get no answer or not be possible without prices. In each
    // case the asker hears of one closed popup, always as PurchaseWait, and gets input again. The
    // silent store takes 31 seconds, after which the wait gives up.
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
    // The calls of the four rounds are in one text. The missing amount is the price of 15 less the
    // 10 Zonts of a new game, and the last round shows an alert in place of the offer.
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

// The reward comes with the tap on the collect button, not with the film or the visit, so the
// balance is checked before and after that tap.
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

    // Two quick taps ask for two films.
    javaSide::set("video", "never");
    driver_.tap(firstRow);
    driver_.tap(firstRow);
    // One film is broken off and the other one watched. That is one reward, and the broken one
    // must not spoil it: 11 becomes 12.
    for (const bool isWatched : {false, true}) videoEnded(isWatched);
    driver_.run(0.5);
    driver_.tap(collect);
    driver_.run(0.5);
    EXPECT_EQ(driver_.stored("Zont_Count"), 12);

    // The two pages bring 500 and 2'000 coins. A used row goes away, so the same place is tapped
    // twice, and the marks checked below the loop keep a page from paying again.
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

// The asker does nothing with the key, yet the Java side is told of it.
TEST_F(StoreShow, EachBackKeyHidesTheSystemsMenu) {
    driver_.setOnline(true);
    driver_.pressBackKey();
    EXPECT_EQ(javaSide::takeCalls(), "hideMenu\n") << "also where no screen listens";
}

TEST_F(StoreShow, TextsOfAnyScriptAndAnswersOfOtherThreadsArrive) {
    driver_.setOnline(true);
    constexpr JavaClass network{"com/qivon/wobblethump/FacebookController"};
    // Java holds this emoji as two chars, and JNI's modified UTF-8 writes it differently from
    // plain UTF-8, so it shows whether texts are converted properly in both directions.
    EXPECT_EQ(network.text("getName", {5}), "Smiley 😀");
    EXPECT_EQ(network.text("getUserLastName"), std::nullopt);
    EXPECT_EQ(network.text("getName", {-1}), std::nullopt) << "it throws";
    EXPECT_EQ(network.ask("noSuchMethod"), std::nullopt);
    // Three questions had no answer, but two lines were logged. Taking them also keeps the
    // fixture's final check content.
    EXPECT_EQ(log_.take().size(), 2u);
    // Quotes and a percent sign have to arrive as they are, not be read as a format.
    showAlertPopUp("😀", "花 \"%s\"");
    submitScore("best", -123);
    EXPECT_EQ(javaSide::takeCalls(), "alert 😀 花 \"%s\"\nsubmitScore best -123\n");

    // The login is answered later, within the 4 seconds below, and brings the cloud save with it.
    // Coin_Count is taken from there, while a key that the game doesn't know is not stored.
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
    // The answer needs real time as well as ticks of the game, so both get a little in turns.
    // After 500 rounds the check below fails in place of an endless wait.
    for (int tries = 0; tries < 500 && world.text("get", {"level"}) == ""; ++tries) {
        std::this_thread::sleep_for(1ms);
        driver_.run(0.01);
    }
    EXPECT_EQ(world.text("get", {"level"}), "7");
}

TEST_F(StoreShow, OnlyPicturesOfSensibleSizeArrive) {
    // Makes a square picture and returns it as a server's answer. The folder is gone when the
    // lambda ends, so the bytes are read into the answer before.
    const auto answer = [](int side) {
        const TestFolder folder;
        saveImage({side, side, std::vector<uint8_t>(size_t{4} * side * side, 255)}, folder / "picture.png");
        const auto bytes = *readFile(folder / "picture.png");
        return page("200 OK", {bytes.begin(), bytes.end()});
    };
    // One answer is no picture at all, one has 1025 pixels a side and one has 50. The first two
    // must be dropped without a call back.
    const SmallServer server(
        {{"/none", page("200 OK", "text")}, {"/huge", answer(1025)}, {"/good", answer(50)}});
    std::vector<std::string> arrived;
    for (const std::string name : {"none", "huge", "good"}) {
        // The answer comes after the loop has moved on, so the name is captured by value; the list
        // lives outside the loop and may be captured by reference.
        fetchPicture(server.at("/" + name), name + ".jpg", asker_,
                     [&arrived, name](const Ref<Texture>&) { arrived.push_back(name); });
    }
    // Ends with the first arrival or after about 5 seconds. The good picture was asked for last.
    for (int tries = 0; tries < 1000 && arrived.empty(); ++tries) {
        std::this_thread::sleep_for(5ms);
        driver_.run(0.01);
    }
    EXPECT_EQ(arrived, std::vector<std::string>{"good"});
    // The refused picture must not be left as a file either, while the good one can be found by
    // its name afterwards.
    EXPECT_EQ(files().find("huge.jpg"), std::nullopt);
    EXPECT_EQ(Sprite::fromFile("good.jpg")->contentSize(), (Size{50, 50}));
}

TEST_F(StoreShow, TheLeaderboardShowsTheFriendsAndCanAlwaysBeClosed) {
    driver_.setOnline(true);
    javaSide::set("state", "1");
    // The friends' answer doesn't come, or comes with "7" or "0". The 12 seconds give the board
    // time to deal with that before the back key must close it and wake the asker.
    for (const char* friends : {"never", "7", "0"}) {
        javaSide::set("friends", friends);
        openPopup(LeaderBoardLayer::create());
        driver_.run(12);
        driver_.pressBackKey();
        driver_.run(0.4);
        EXPECT_EQ(UILayer::find(ScreenId::Leaderboard), nullptr);
        EXPECT_TRUE(asker_->hearsInput());
    }
    // Checked after the round with "0", which has to leave the place that was stored.
    EXPECT_EQ(driver_.stored("MyPlaceInFBLeaderBoard"), 7);
}

}  // namespace
