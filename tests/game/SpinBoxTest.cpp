// The magic spin: what its wheel holds, where it stops, and that the player gets what the pointer rests on.
#include <algorithm>
#include <map>
#include <set>

#include "App/SceneManager.h"
#include "PlayDriver.h"
#include "ProgressTest.h"
#include "Shops/Box.h"
#include "Shops/SpinPrizes.h"
#include "TestFolder.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"

namespace {

using enum ItemState;

class SpinPrizes : public ProgressTest {
protected:
    void lockAll() {
        for (const PowerUp& powerUp : buildablePowerUps()) setAll(powerUp, Locked, 0);
    }
    // Gives all parts of a power-up the same number of copies; parts are numbered from 1.
    void setAll(const PowerUp& powerUp, ItemState state, int copies) {
        store_.setValue(powerUp.stateKey, codeOf(state));
        for (int part = 1; part <= PowerUp::partCount; ++part) store_.setValue(powerUp.partKey(part), copies);
    }
    void set(PowerUpType type, ItemState state, std::set<int> missing) {
        // First one copy of each part, then none of the missing ones. Because all parts are
        // written again, a second call leaves nothing over from the first.
        setAll(*findPowerUp(type), state, 1);
        for (const int part : missing) store_.setValue(findPowerUp(type)->partKey(part), 0);
    }
    static std::set<std::pair<PowerUpType, int>> partsOf(const PrizeSet& prizes) {
        std::set<std::pair<PowerUpType, int>> parts;
        // Divisions 0, 1, 4 and 5 hold the parts. Equal parts fall together in the set, so a size
        // of 4 proves that they all differ.
        for (const int division : {0, 1, 4, 5}) {
            EXPECT_EQ(prizes[division].kind, PrizeKind::Part);
            parts.insert({prizes[division].powerUp, prizes[division].part});
        }
        return parts;
    }
};

TEST_F(SpinPrizes, AreEightDifferentOnesWhateverThePlayerHas) {
    SeededRandom random(7);
    for (int rank = 1; rank <= 36; ++rank) {
        store_.setValue("Player_Level", rank);
        for (int draw = 0; draw < 60; ++draw) {
            for (const PowerUp& powerUp : buildablePowerUps()) {
                const ItemState states[] = {Locked, PartsMissing, BuyableForZonts, Owned};
                // The first draw of a rank has all power-ups owned with all their parts, the case
                // in which the player lacks nothing and eight prizes must still be found. The
                // later draws mix states and copies at random, from a fixed seed so that a failure
                // can be repeated.
                setAll(powerUp, draw == 0 ? Owned : states[random.below(4)], draw == 0 || random.below(2));
            }
            const PrizeSet prizes = drawPrizes(random);
            EXPECT_EQ(partsOf(prizes).size(), 4u) << rank;
            EXPECT_EQ(prizes[2].kind, PrizeKind::Coins);
            EXPECT_EQ(prizes[3].kind, PrizeKind::Zonts);
            // Compares by the order of the kinds: if the lesser of the two is at least Blast, both
            // divisions hold specials.
            EXPECT_GE(std::min(prizes[6].kind, prizes[7].kind), PrizeKind::Blast);
            EXPECT_NE(prizes[6].kind, prizes[7].kind);
        }
    }
}

TEST_F(SpinPrizes, BringWhatThePlayerLacks) {
    SeededRandom random(1);
    // Starts with everything locked, so that the power-ups set below are the only ones the player
    // has begun or owns.
    lockAll();
    store_.setValue("Player_Level", 6);
    set(PowerUpType::ArcadeGear, Owned, {});
    set(PowerUpType::FirePunch, Owned, {});
    for (int draw = 0; draw < 50; ++draw) {
        // Two parts of an open power-up are missing: both are there, beside two of the next one, the laser.
        set(PowerUpType::BeePunch, PartsMissing, {2, 5});
        PrizeSet prizes = drawPrizes(random);
        EXPECT_EQ(prizes[0], (Prize{PrizeKind::Part, PowerUpType::BeePunch, 2}));
        EXPECT_EQ(prizes[1], (Prize{PrizeKind::Part, PowerUpType::BeePunch, 5}));
        EXPECT_EQ(prizes[4].powerUp, PowerUpType::LaserGear);
        EXPECT_EQ(prizes[5].powerUp, PowerUpType::LaserGear);

        set(PowerUpType::BeePunch, PartsMissing, {3});
        prizes = drawPrizes(random);
        EXPECT_EQ(prizes[0], (Prize{PrizeKind::Part, PowerUpType::BeePunch, 3}));
        // With only part 3 missing, one division is enough for it, and the laser fills the other
        // three.
        for (const int division : {1, 4, 5}) EXPECT_EQ(prizes[division].powerUp, PowerUpType::LaserGear);
    }
}

// Answers one number first, and then others.
struct Loaded : RandomSource {
    explicit Loaded(uint32_t first) : first(first) {}
    // Returns the chosen number and puts one from the seeded generator in its place, so only the
    // first answer is under the test's control.
    uint32_t next() override { return std::exchange(first, rest.next()); }
    uint32_t first;
    SeededRandom rest{3};
};

TEST(SpinDivision, FollowsTheRanksOdds) {
    for (const auto& [rank, specials] : {std::pair(7, 17), {8, 27}}) {
        std::map<std::string, int> percent;
        // The first numbers 0 to 99 stand for one percent each, so the counts are the exact odds
        // and not an estimate. From rank 7 to 8 the specials gain 10 and the parts lose 10, from
        // 60 to 50, while coins and Zonts stay the same.
        for (uint32_t first = 0; first < 100; ++first) {
            Loaded random(first);
            const int division = drawDivision(rank, false, random);
            ++percent[division == 2 ? "coins" : division == 3 ? "Zonts" : division > 5 ? "special" : "part"];
        }
        EXPECT_EQ(percent, (std::map<std::string, int>{
                               {"coins", 20}, {"Zonts", 3}, {"special", specials}, {"part", 77 - specials}}));
    }
    for (uint32_t first = 0; first < 100; ++first) {
        Loaded random(first);
        // Halving maps divisions 4 and 5, and no others, to 2; both hold parts.
        EXPECT_EQ(drawDivision(20, true, random) / 2, 2) << "the first stop ever wins a part";
    }
}

// Searches depth first and returns the first match, or null. The root itself is not looked at.
template <class Kind>
Ref<Kind> findNode(const Node& root) {
    for (const Ref<Node>& child : root.children()) {
        if (auto found = std::dynamic_pointer_cast<Kind>(child)) return found;
        if (auto found = findNode<Kind>(*child)) return found;
    }
    return nullptr;
}

// Drives the whole game through taps and time, and reads the outcome from the store and from the
// place of the wheel.
class SpinBox : public testing::Test {
protected:
    void SetUp() override {
        driver_.start();
        driver_.runUntil("MainMenuLayer");
        driver_.run(0.5);
    }
    // Adds a check to each test: nothing may have been logged from the start of the game on.
    ~SpinBox() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    void open() {
        SceneManager::showBoxLayer();
        driver_.run(2);
        wheel_ = findNode<SpinWheel>(*stage().runningScene());
    }
    // Watches division 0 over a tenth of a second, so asking also moves the game on by that time.
    bool isTurning() {
        const Point before = wheel_->placeOf(0);
        driver_.run(0.1);
        return wheel_->placeOf(0) != before;
    }
    int divisionAtPointer() const {
        // The pointer is at the top of the wheel, so the division with the highest place is the
        // one it rests on.
        int highest = 0;
        for (int division = 1; division < 8; ++division)
            if (wheel_->placeOf(division).y > wheel_->placeOf(highest).y) highest = division;
        return highest;
    }
    // Names each balance that changed, with the difference; a loss would show too, as a negative
    // number. The three specials become one word, because the division alone doesn't say which of
    // them it holds.
    std::string gainedSince(const std::map<std::string, int>& before) {
        std::string gained;
        for (const auto& [key, value] : before)
            if (const int gain = driver_.stored(key) - value) gained += key + "+" + std::to_string(gain);
        const bool isSpecial =
            gained == "Blast_Count+1" || gained == "Aura_Count+1" || gained == "Revive_Count+1";
        return isSpecial ? "a special" : gained;
    }

    static constexpr Point mainButton{700, 245};
    static constexpr Point bankButton{889, 685};
    static constexpr Point cancel{437, 215};
    static constexpr Point agree{607, 215};
    // How long a test waits after pressing stop before it expects the wheel to be at rest.
    static constexpr double stopSeconds = 18;
    LogLines log_;
    PlayDriver driver_;
    Ref<SpinWheel> wheel_;
};

TEST_F(SpinBox, GivesWhatThePointerRestsOn) {
    driver_.store("Total_Keys", 12);
    driver_.store("FirstRotationPowerUp", 1);
    open();
    std::map<std::string, int> balances;
    for (const char* key : {"Coin_Count", "Zont_Count", "Blast_Count", "Aura_Count", "Revive_Count"})
        balances[key] = driver_.stored(key);
    const std::string special = "a special";
    // Indexed by division. Parts give an empty string, as they are not among the balances watched.
    const std::string expected[] = {"", "", "Coin_Count+500", "Zont_Count+5", "", "", special, special};
    std::set<int> divisions;
    for (int stop = 1; stop <= 12; ++stop) {
        for (auto& [key, value] : balances) value = driver_.stored(key);
        ASSERT_TRUE(isTurning()) << stop;
        driver_.tap(stop % 2 ? mainButton : Point(370, 370));  // the wheel is a button too
        // The wheel has been told to stop already: a second press and the back key must neither
        // use another key nor leave the box.
        driver_.tap(mainButton);
        driver_.pressBackKey();
        driver_.run(stopSeconds);
        // The prize is handed over only when it is taken, not when the wheel stops.
        EXPECT_EQ(gainedSince(balances), "");
        const int division = divisionAtPointer();
        divisions.insert(division);
        // The division must rest in the middle under the pointer, straight above the centre of the
        // wheel, and not merely be the nearest one.
        EXPECT_NEAR(wheel_->placeOf(division).x, wheel_->toWorld({0, 0}).x, 1);
        driver_.tap(mainButton);
        // A double tap must not give the prize twice.
        driver_.tap(mainButton);
        EXPECT_EQ(gainedSince(balances), expected[division]);
        driver_.run(1);
        // A new part is shown in its item popup.
        if (UILayer::find(ScreenId::ItemPopup)) driver_.pressBackKey();
        driver_.run(1.5);
        // One key for each stop, however many taps there were.
        EXPECT_EQ(driver_.stored("Total_Keys"), 12 - stop);
    }
    // Makes sure that the twelve stops really tried several rows of the table above.
    EXPECT_GE(divisions.size(), 4u);
    EXPECT_GT(driver_.stored("PowerupPartCount"), 0);
    driver_.pressBackKey();
    driver_.runUntil("GameOverLayer", 1);
}

TEST_F(SpinBox, StopsWithoutTokensOnceForFreeThenForZonts) {
    driver_.store("Zont_Count", 9);
    open();
    driver_.tap(mainButton);
    driver_.run(0.5);
    // Turning down the offer must not use up the free stop.
    driver_.tap(cancel);
    driver_.run(1.5);
    EXPECT_EQ(driver_.stored("FreeSpinToken_Sessions"), 0);
    // The first stop is free and leaves 9 Zonts; the next costs 5 and leaves 4. A first stop wins
    // a part, so its prize adds no Zonts in between. The loop ends once PaidStopSpin is 1.
    for (const int zontsLeft : {9, 4, 4}) {
        driver_.tap(mainButton);
        driver_.run(0.5);
        driver_.tap(agree);
        driver_.run(0.5);
        EXPECT_EQ(driver_.stored("Zont_Count"), zontsLeft);
        if (driver_.stored("PaidStopSpin") == 1) break;
        driver_.run(stopSeconds);
        driver_.tap(mainButton);
        driver_.run(1);
        if (UILayer::find(ScreenId::ItemPopup)) driver_.pressBackKey();
        driver_.run(1.5);
    }
    EXPECT_EQ(driver_.stored("FreeSpinToken_Sessions"), 1);
}

TEST_F(SpinBox, WaitsUnderPopupsAndGoesOnAfterThem) {
    driver_.store("Total_Keys", 1);
    SceneManager::showBoxLayer();
    driver_.run(0.5);
    // The wheel is looked up by hand, as open() would let two seconds pass before the bank is
    // tapped.
    wheel_ = findNode<SpinWheel>(*stage().runningScene());
    driver_.tap(bankButton);
    driver_.run(3);
    // The wheel must stand still for as long as the popup covers it.
    EXPECT_FALSE(isTurning());
    driver_.pressBackKey();
    driver_.run(1.5);
    EXPECT_TRUE(isTurning());

    // No ad network has a film, so the button to it is never there.
    const int zonts = driver_.stored("Zont_Count");
    popups().openReward(RewardKind::WatchedVideo, 1, ScreenId::SpinBox);
    driver_.run(0.5);
    // This lands on the stop button beneath the popup and must not reach it, which the unchanged
    // key count below proves. The two taps after it take the reward, and the second must not give
    // it again.
    driver_.tap(mainButton);
    driver_.tap({512, 200});
    driver_.tap({512, 200});
    driver_.run(0.5);
    EXPECT_EQ(driver_.stored("Zont_Count"), zonts + 1);
    EXPECT_EQ(driver_.stored("Total_Keys"), 1);
    driver_.tap(mainButton);
    driver_.run(stopSeconds);
    // With the popup gone the same button works again and uses the one key.
    EXPECT_EQ(driver_.stored("Total_Keys"), 0);
    EXPECT_FALSE(isTurning());
}

}  // namespace
