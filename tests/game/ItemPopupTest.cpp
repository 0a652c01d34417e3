// The item popup as players meet it, over a screen that stands for the map.
#include <gtest/gtest.h>

#include "App/PowerUps.h"
#include "App/UICommon.h"
#include "JavaSide.h"
#include "PlayDriver.h"
#include "Signs.h"
#include "Store/RewardedVideo.h"
#include "TestFolder.h"
#include "Widgets/Popups.h"
#include "Widgets/UILayer.h"
#include "scene/Stage.h"

namespace {

using enum ItemCategory;

// Opens under the map's id, which the tests also pass to the popups, so these report their closing
// here.
class Opener : public UILayer {
public:
    bool init() override {
        openAs(ScreenId::Map);
        return true;
    }
    void popupClosed(PopupKind kind) override { closed.push_back(kind); }
    std::vector<PopupKind> closed;
};

class ItemPopup : public testing::Test {
protected:
    void SetUp() override {
        driver_.start();
        driver_.runUntil("MainMenuLayer");
        opener_ = makeScreen<Opener>();
        // Replaces the main menu, so that nothing but the opener lies under the popups.
        stage().showScene(Scene::with(opener_));
        driver_.run(0.1);
    }
    ~ItemPopup() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    void open(int item, ItemCategory category) {
        popups().openItem(item, category, ScreenId::Map);
        driver_.run(0.3);
    }
    // Judged by the opener, which hears no input while something lies over it. A question on top
    // of the item board therefore counts as open too.
    bool isOpen() const { return !opener_->hearsInput(); }
    // A point of the board, which is 780 x 500.
    void tapBoard(float x, float y) {
        // The board is drawn 1.1 times its size around (512, 384). The price at (630, 80) thus
        // lies at (776, 197) on the screen.
        driver_.tap({512 + (x - 390) * 1.1f, 384 + (y - 250) * 1.1f});
        driver_.run(0.3);
    }
    void tapOutside() {
        // The enlarged board begins at x 83 and y 109, so this point is clear of it.
        driver_.tap({60, 60});
        driver_.run(0.4);
    }
    // The buttons of the small boards: the right one of two, and a single one.
    void chooseRight() {
        driver_.tap({612, 215});
        driver_.run(0.3);
    }
    void chooseOnly() {
        driver_.tap({517, 215});
        driver_.run(0.3);
    }
    // Broken, with a stamp that lies 21 minutes ahead.
    void breakDown(PowerUpType type) {
        const PowerUp& powerUp = *findPowerUp(type);
        driver_.setClock(std::chrono::local_days{std::chrono::year(2026) / 1 / 31} + std::chrono::hours(12));
        driver_.store(std::string(powerUp.stateKey), codeOf(ItemState::Owned));
        driver_.store(std::string(powerUp.stockKey), 0);
        // Year, month, day, hour, minute and second, in the order in which repairKeys() names
        // them. It may name no more than these six.
        const int stamp[] = {2026, 1, 31, 12, 21, 0};
        const auto keys = powerUp.repairKeys();
        for (size_t i = 0; i < keys.size(); ++i) driver_.store(keys[i], stamp[i]);
    }

    LogLines log_;
    PlayDriver driver_;
    Ref<Opener> opener_;
};

// The log tells of any picture, font or text that is missing.
TEST_F(ItemPopup, ShowsEveryItemInEveryStateAndHandsBack) {
    driver_.store("Coin_Count", 0);
    size_t opened = 0;
    const auto look = [&](int item, ItemCategory category) {
        SCOPED_TRACE(testing::Message() << "item " << item << " of category " << codeOf(category));
        open(item, category);
        EXPECT_TRUE(isOpen());
        // Draws the open board, so a missing picture gets the chance to show up in the log, which
        // the destructor checks.
        driver_.screenshot();
        tapOutside();
        EXPECT_FALSE(isOpen());
        // The count goes up with each look, so a popup that reports its closing twice, or not at
        // all, fails at once.
        EXPECT_EQ(opener_->closed.size(), ++opened);
    };
    for (const ItemCategory category : {PowerUps, RefillPacks, Costumes, Boosters})
        for (int number = 0; number <= 18; ++number) {
            const auto item = UICommon::sharedUICommon().getDetail(number, category);
            // Not each number exists in each category, so gaps are skipped.
            if (!item) continue;
            const int usual = codeOf(item->state());
            for (const int state : {11, 13, 15, 16}) {
                if (!item->stateKey.empty()) driver_.store(std::string(item->stateKey), state);
                look(number, category);
                // Without a state key there is nothing to vary, and one look is enough.
                if (item->stateKey.empty()) break;
            }
            // Puts the state back, so that the items after it are seen in a usual setting.
            if (!item->stateKey.empty()) driver_.store(std::string(item->stateKey), usual);
        }
    for (const int rank : {1, 15, 30}) look(rank, MapThemes);
    look(34, ComingSoon);
}

TEST_F(ItemPopup, ChargesOnceHoweverOftenThePriceIsTapped) {
    driver_.store("Punch_Bee_State", codeOf(ItemState::BuyableForCoins));
    driver_.store("Coin_Count", 20000);
    open(3, PowerUps);
    // The price is 8000, so the 20000 coins would pay for it twice. A second charge would show as
    // 4000.
    for (int tap = 0; tap < 3; ++tap) tapBoard(630, 80);
    EXPECT_EQ(driver_.stored("Coin_Count"), 12000);
    EXPECT_EQ(driver_.stored("Punch_Bee_State"), codeOf(ItemState::Owned));
    EXPECT_TRUE(isOpen()) << "while it tells of the success";
    driver_.run(1.5);
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(opener_->closed, std::vector{PopupKind::Item});
}

TEST_F(ItemPopup, ALessonInBuyingEndsOnlyForWhoCantPay) {
    driver_.store("Default_Aura_State", codeOf(ItemState::BuyableForCoins));
    driver_.store("Coin_Count", 300);
    open(1, Boosters);
    tapOutside();
    // Neither a tap outside nor this one ends the lesson while he can pay. Below, with too few
    // coins left, a tap on the same point closes the board.
    tapBoard(740, 445);
    EXPECT_TRUE(isOpen());
    tapBoard(630, 80);
    driver_.run(2);
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(driver_.stored("Aura_Equipped"), 1);

    driver_.store("Default_Blast_State", codeOf(ItemState::BuyableForCoins));
    open(5, Boosters);
    tapBoard(740, 445);
    EXPECT_FALSE(isOpen());
}

TEST_F(ItemPopup, LeadsThroughTheBankBackToThePurchase) {
    driver_.store("Suit_Cloth_State", codeOf(ItemState::BuyableForCoins));
    driver_.store("Coin_Count", 10);
    open(11, Costumes);
    // Ten coins are not enough: nothing is taken, and an offer opens over the board.
    tapBoard(630, 80);
    EXPECT_EQ(driver_.stored("Coin_Count"), 10);
    driver_.store("Coin_Count", 15000);
    // The coins arrive while the offer is open. Going back must lead to the same purchase, which
    // then works with the new amount.
    driver_.pressBackKey();  // from the offer
    driver_.run(0.5);
    EXPECT_TRUE(isOpen());
    tapBoard(630, 80);
    EXPECT_EQ(driver_.stored("Costume_Cloth"), 11);
    EXPECT_EQ(driver_.stored("Coin_Count"), 0);
}

TEST_F(ItemPopup, UpgradesAndRefillsWithoutClosing) {
    driver_.store("Coin_Count", 100000);
    driver_.store("Punch_Bee_State", codeOf(ItemState::Owned));
    open(3, PowerUps);
    for (int time = 0; time < 2; ++time) tapBoard(450, 80);
    for (int time = 0; time < 2; ++time) tapBoard(630, 80);
    // Four taps but three charges: the upgrades cost 3000 and 6000, the magnet 3000. The second
    // tap on the magnet merely switches it off.
    EXPECT_EQ(driver_.stored("Coin_Count"), 100000 - 3000 - 6000 - 3000);
    EXPECT_EQ(driver_.stored("Time_BeePunch"), 140);
    EXPECT_EQ(driver_.stored("Magnet_BeePunch"), 3) << "bought, and switched off";
    tapOutside();

    driver_.store("Default_Blast_State", codeOf(ItemState::Equipped));
    open(2, RefillPacks);
    for (int time = 0; time < 3; ++time) tapBoard(550, 80);
    EXPECT_EQ(driver_.stored("Blast_Count"), 8);
    EXPECT_TRUE(isOpen());
}

TEST_F(ItemPopup, RepairsForZontsOrForAFilm) {
    driver_.store("Zont_Count", 25);
    breakDown(PowerUpType::DnaGear);
    open(10, PowerUps);
    tapBoard(200, 72);
    chooseRight();
    EXPECT_EQ(driver_.stored("DNA_Count"), 2);
    // The repair takes 10 of the 25 zonts and fills the stock from 0 to 2.
    EXPECT_EQ(driver_.stored("Zont_Count"), 15);
    driver_.run(2);
    EXPECT_TRUE(isOpen());
    tapOutside();

    driver_.setOnline(true);
    javaSide::set("video", "never");
    breakDown(PowerUpType::DnaGear);
    open(10, PowerUps);
    tapBoard(200, 72);
    // A film broken off repairs nothing and leaves the question open, so the same button works
    // again in the second round.
    for (const bool isWatched : {false, true}) {
        driver_.tap({420, 215});
        driver_.run(0.3);
        videoEnded(isWatched);
        driver_.run(0.3);
        EXPECT_EQ(driver_.stored("DNA_Count"), isWatched ? 2 : 0);
    }
    EXPECT_EQ(driver_.stored("Zont_Count"), 15);
    driver_.run(2);
    tapOutside();
    EXPECT_FALSE(isOpen());

    // He has closed all before the film's answer comes.
    breakDown(PowerUpType::DnaGear);
    open(10, PowerUps);
    tapBoard(200, 72);
    driver_.tap({420, 215});
    driver_.run(0.3);
    driver_.pressBackKey();
    driver_.run(0.5);
    EXPECT_FALSE(isOpen());
    // The answer must not depend on the popup that asked for it: the repair is still carried out.
    videoEnded(true);
    EXPECT_EQ(driver_.stored("DNA_Count"), 2);

    // Repaired by itself while the question was open.
    breakDown(PowerUpType::DnaGear);
    open(10, PowerUps);
    tapBoard(200, 72);
    driver_.store("DNA_Count", 2);
    // The stock is full again by now, so agreeing to the repair may not cost anything.
    chooseRight();
    EXPECT_EQ(driver_.stored("Zont_Count"), 15);
    tapOutside();
    EXPECT_FALSE(isOpen());
}

TEST_F(ItemPopup, ShowsTheFullStockWhenARepairEnds) {
    breakDown(PowerUpType::DnaGear);
    open(10, PowerUps);
    const auto noon = std::chrono::local_days{std::chrono::year(2026) / 1 / 31} + std::chrono::hours(12);
    // One minute past the stamp. The open board must notice this by itself, without being opened
    // again.
    driver_.setClock(noon + std::chrono::minutes(22));
    driver_.run(0.1);
    EXPECT_TRUE(findSign("2/2 AVAILABLE"));
}

TEST_F(ItemPopup, RepairsAllAndClosesWhenNothingIsLeft) {
    breakDown(PowerUpType::DnaGear);
    breakDown(PowerUpType::FreezePunch);
    driver_.store("Zont_Count", 20);
    popups().openRepairAll(ScreenId::Map);
    driver_.run(0.3);
    chooseOnly();
    // Both repairs together cost 16 zonts.
    EXPECT_EQ(driver_.stored("Zont_Count"), 4);
    driver_.run(2);
    EXPECT_FALSE(isOpen());

    popups().openRepairAll(ScreenId::Map);
    driver_.run(0.3);
    // With nothing broken the single button just closes the board, and the zonts stay as they are.
    chooseOnly();
    driver_.run(0.5);
    EXPECT_EQ(driver_.stored("Zont_Count"), 4);
    EXPECT_FALSE(isOpen());
}

TEST_F(ItemPopup, AFreeFilmPaysOnce) {
    driver_.setOnline(true);
    const int zonts = driver_.stored("Zont_Count");
    for (const bool isReady : {false, true}) {
        javaSide::set("video", isReady ? "never" : "none");
        popups().openFreeVideo(ScreenId::Map);
        driver_.run(0.3);
        isReady ? chooseRight() : chooseOnly();
        // The answer comes twice in each round. With no film ready it must pay nothing, and with
        // one ready it pays once, so both rounds together bring a single zont.
        for (int answer = 0; answer < 2; ++answer) videoEnded(true);
        driver_.run(0.6);
        EXPECT_EQ(isOpen(), isReady) << "the reward waits";
    }
    chooseOnly();
    driver_.run(0.5);
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(driver_.stored("Zont_Count"), zonts + 1);
}

}  // namespace
