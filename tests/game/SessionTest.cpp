// The plan of a round and how its sessions are played, without a stage.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>

#include "App/PowerUps.h"
#include "Gameplay/Barrage.h"
#include "Gameplay/PowerUpOffers.h"
#include "Gameplay/SessionMachine.h"
#include "ProgressTest.h"

namespace {

using enum SessionType;

TEST(RoundPlan, MixesKindsAndNeverTwoBarragesInARow) {
    SeededRandom random(1);
    // Kinds seen in the first slot, by round. With 2000 plans each of the five rounds is drawn 400
    // times, so a kind that may open a round is practically sure to turn up.
    std::map<int, std::set<SessionType>> firsts;
    for (int i = 0; i < 2000; ++i) {
        const int round = 1 + i % 5;
        const RoundPlan plan = decideSessionPlay(round, false, random);
        firsts[round].insert(plan[0]);
        EXPECT_EQ(plan[4], Boss);
        for (int slot = 1; slot < 4; ++slot) EXPECT_FALSE(isBarrage(plan[slot]) && isBarrage(plan[slot - 1]));
        EXPECT_FALSE(isBarrage(plan[0]) && isBarrage(plan[1]));
        EXPECT_FALSE(isBarrage(plan[2]) && isBarrage(plan[3]));
        // Enemies' sheets change at most once before the boss.
        int changes = 0;
        // Counts the steps from one play to another: Puppets, Puppets, Masks, Masks changes once,
        // while Puppets, Masks, Puppets, Masks would change three times and fail.
        for (int slot = 1; slot < 4; ++slot) changes += playOf(plan[slot]) != playOf(plan[slot - 1]);
        EXPECT_LE(changes, 1);
    }
    EXPECT_EQ(firsts[1], (std::set{Puppets, Masks}));
    EXPECT_EQ(firsts[2], (std::set{PuppetBarrage, Masks}));
    EXPECT_EQ(firsts[3], (std::set{Puppets, MaskBarrage}));
    EXPECT_EQ(firsts[4].size(), 4u);
    EXPECT_EQ(decideSessionPlay(1, true, random), (RoundPlan{Puppets, Puppets, Masks, Masks, Boss}));
}

// Everybody who comes leaves again half a second later.
class Session : public testing::Test, public Company {
protected:
    static constexpr float tick = 1.0f / 60;

    bool addFrontPuppets() override { return come('f'); }
    bool addSidePuppets() override { return come('s'); }
    bool addMaskPuppets() override { return come('m'); }
    bool addMonster() override { return come('B'); }
    bool addSideWeapons() override { return come('w'); }
    int alive() const override { return static_cast<int>(leavesAt_.size()); }
    bool isHeld() const override { return held_; }
    // The machine may clear the stage only when everybody has left.
    void clearStage(SessionType) override { EXPECT_EQ(alive(), 0); }
    void unload() override { loaded_ = GamePlayState::BeforeFirstSession; }
    void load(SessionType session) override { loaded_ = playOf(session); }
    // Opens a new text for come to write to, so this has to be called before the first visitor of
    // a session; with played_ empty, come would have nothing to append to.
    void sessionStarted() override { played_.emplace_back(); }
    void gearTargetCame() override { ++gearTargets_; }

    void begin(const RoundPlan& plan, int round = 1) {
        state_.round = round;
        load(plan[0]);
        machine_.start(plan);
    }
    // Time runs on from one call to the next, which keeps the leaving times in leavesAt_ valid.
    // Leavers go before the step, so the machine sees their places as free, and the peak is taken
    // after it, when new visitors have been counted.
    void play(float seconds) {
        for (float end = time_ + seconds; time_ < end; time_ += tick) {
            std::erase_if(leavesAt_, [&](float leaves) { return leaves <= time_; });
            machine_.step(tick);
            most_ = std::max(most_, alive());
        }
    }

    FightState state_;
    SeededRandom random_{3};
    SessionMachine machine_{state_, *this, random_};
    std::vector<std::string> played_;  // who came, a text a session
    bool held_ = false;
    int gearTargets_ = 0;
    int most_ = 0;

private:
    using Play = GamePlayState;

    // Checks that the play loaded last fits the visitor: masks need Masks, the boss needs Boss,
    // and side weapons go by the state's current play. It answers true, so the machine is never
    // refused a visitor.
    bool come(char who) {
        const bool isMaskRoom = who == 'm' || (who == 'w' && state_.play == Play::Masks);
        EXPECT_EQ(loaded_, who == 'B' ? Play::Boss : isMaskRoom ? Play::Masks : Play::Puppets);
        played_.back() += who;
        leavesAt_.push_back(time_ + 0.5f);
        return true;
    }
    GamePlayState loaded_{};
    float time_ = 0;
    std::vector<float> leavesAt_;
};

TEST_F(Session, PlaysARoundToItsBoss) {
    begin({Puppets, Puppets, Masks, Masks, Boss});
    play(60);
    ASSERT_EQ(played_.size(), 5u);
    EXPECT_EQ(played_[0].size(), 6u);
    EXPECT_EQ(played_[0].substr(0, 2), "ff") << "a round opens with two from the front";
    EXPECT_EQ(played_[1].size(), 6u) << "both sessions share the quota of twelve";
    EXPECT_EQ(played_[2], "mmmmmm");
    EXPECT_EQ(played_[3], "mmmmmm");
    EXPECT_EQ(played_[4], "B");
    EXPECT_EQ(most_, 2);
}

TEST_F(Session, EveryPlanComesToItsEnd) {
    for (int i = 0; i < 60; ++i) {
        const int round = 1 + i % 6;
        const RoundPlan plan = decideSessionPlay(round, false, random_);
        played_.clear();
        begin(plan, round);
        play(120);
        ASSERT_EQ(played_.size(), 5u) << "round " << round;
        for (int slot = 0; slot < 4; ++slot) {
            const size_t enemies = static_cast<size_t>(enemyQuota(round) / 2);
            EXPECT_EQ(played_[slot].size(), isBarrage(plan[slot]) ? weaponQuota(round) : enemies);
        }
        EXPECT_EQ(played_[4], "B");
        // One machine plays 60 rounds in a row. Stopping it and playing on for a second gives the
        // last visitors their half second to leave, so the next round begins on an empty stage.
        machine_.stop();
        play(1);
    }
}

TEST_F(Session, LastsAsLongAsAPowerUp) {
    begin({Puppets, Masks, Masks, MaskBarrage, Boss});
    state_.worn.punch = PowerUpType::FirePunch;
    play(30);
    EXPECT_EQ(state_.session, 0);
    // More than 12 is beyond the six that end a plain session of this round, so the worn punch is
    // what keeps it open.
    EXPECT_GT(played_[0].size(), 12u);
    state_.worn.punch = PowerUpType::NoPunch;
    play(10);
    EXPECT_GT(state_.session, 0);
}

TEST_F(Session, ABeamsFirstTargetComesAloneAndFromTheFront) {
    begin({Puppets, Puppets, Masks, Masks, Boss}, 4);
    play(2);
    state_.worn.headGear = PowerUpType::LaserGear;
    machine_.waitForPowerUp(1.5f);
    const size_t before = played_[0].size();
    play(1.4f);
    EXPECT_EQ(played_[0].size(), before);
    EXPECT_TRUE(state_.interim);
    // The 1.4 s have outlasted the half second visitors stay, so the stage is empty and the new
    // peak counts from zero. The wait of 1.5 s runs out during the next 0.3 s.
    most_ = 0;
    play(0.3f);
    EXPECT_EQ(played_[0].substr(before), "f");
    EXPECT_EQ(gearTargets_, 1);
    EXPECT_EQ(most_, 1);
    play(3);
    EXPECT_GT(most_, 1);
    EXPECT_EQ(gearTargets_, 1);
}

TEST_F(Session, NobodyComesWhileAnyoneHoldsTheStage) {
    held_ = true;
    begin({Puppets, Puppets, Masks, Masks, Boss});
    play(5);
    EXPECT_EQ(played_[0], "");
    held_ = false;
    play(2);
    EXPECT_NE(played_[0], "");
}

TEST_F(Session, ALessonBringsItsOwnPuppets) {
    state_.lesson = LessonStage::CoinBag;
    begin({Puppets, Puppets, Masks, Masks, Boss});
    // The texts hold everybody who came so far. SidePuppetDead brings two side puppets, and since
    // both have to fall, the first ShieldedPuppetDead adds nobody and the second brings the last
    // one from the front.
    constexpr std::pair<LessonCue, const char*> steps[] = {{LessonCue::CoinBagTaken, "f"},
                                                           {LessonCue::FrontPuppetDead, "fs"},
                                                           {LessonCue::SidePuppetDead, "fsss"},
                                                           {LessonCue::ShieldedPuppetDead, "fsss"},
                                                           {LessonCue::ShieldedPuppetDead, "fsssf"}};
    play(3);
    EXPECT_EQ(played_[0], "");
    for (const auto& [cue, company] : steps) {
        machine_.lessonStep(cue);
        play(4);
        EXPECT_EQ(played_[0], company);
    }
    state_.lesson = LessonStage::None;
    play(10);
    // The five puppets of the lesson do not count towards the session's six, which makes 11.
    EXPECT_EQ(played_[0].size(), 5 + 6u) << "then the session begins";
}

TEST(Difficulty, GrowsWithRoundsAndGears) {
    const auto none = PowerUpType::NoHeadGear;
    const auto arcade = PowerUpType::ArcadeGear;
    const auto dna = PowerUpType::DnaGear;
    const GamePlayState puppets = GamePlayState::Puppets, masks = GamePlayState::Masks;
    const struct {
        int round, session;
        GamePlayState play;
        PowerUpType gear;
        // The first two rows differ in this and the shields alone: with 2 spawned in the first
        // session shields stay forbidden, with 3 they come after 2.5 s.
        int spawned;
        int maxAlive;
        float shieldsAfter;  // 0 for never
        int biting;
    } rows[] = {
        {1, 0, puppets, none, 2, 2, 0, 1},    {1, 0, puppets, none, 3, 2, 2.5f, 1},
        {1, 2, puppets, none, 0, 2, 2, 1},    {1, 0, masks, arcade, 0, 2, 2, 1},
        {2, 2, masks, none, 0, 2, 1.5f, 1},   {2, 3, masks, none, 0, 3, 1.5f, 1},
        {3, 0, puppets, none, 0, 3, 1.2f, 2}, {7, 0, puppets, arcade, 0, 3, 0.7f, 2},
        {5, 0, masks, none, 0, 3, 0.8f, 2},   {5, 0, puppets, dna, 0, 1, 0, 1},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(testing::Message() << "round " << row.round << ", session " << row.session);
        FightState state;
        state.round = row.round;
        state.session = row.session;
        state.play = row.play;
        state.worn.headGear = row.gear;
        Difficulty difficulty;
        const SessionProgress progress{.spawned = row.spawned};
        // Stops 0.01 s short of the limit, and the 0.02 s further down cross it: for 2.5 that is
        // 2.49, then 2.51. A limit of 0 starts at -0.01 and must still leave shields forbidden
        // afterwards.
        difficulty.setDifficultyLevel(row.shieldsAfter - 0.01f, state, progress);
        EXPECT_FALSE(state.pace.shieldsAllowed);
        EXPECT_EQ(difficulty.maxAlive(), row.maxAlive);
        EXPECT_EQ(state.pace.maxBitingMasks, row.biting);
        difficulty.setDifficultyLevel(0.02f, state, progress);
        EXPECT_EQ(state.pace.shieldsAllowed, row.shieldsAfter > 0);
        // A raised shield starts the waiting over, so 0.02 s later the next one is still
        // forbidden.
        difficulty.shieldRaised();
        difficulty.setDifficultyLevel(0.02f, state, progress);
        EXPECT_FALSE(state.pace.shieldsAllowed);
    }
}

TEST(Barrage, LeavesRoomBetweenWeaponsAndCoins) {
    SeededRandom random(5);
    std::set<int> used;
    for (int i = 0; i < 3000; ++i) {
        const int round = 1 + i % 3;
        // Random bit sets: bit n of weapons marks place n as taken, and bits 0 to 3 of coins stand
        // for lanes 5 to 8.
        const int weapons = random.below(32), coins = random.below(16);
        const auto place =
            barrage::choosePlace(round,
                                 {.isTaken = [&](int place) { return (weapons >> place & 1) != 0; },
                                  .hasCoinsNear = [&](int lane) { return (coins >> (lane - 5) & 1) != 0; }},
                                 random);
        if (!place) continue;
        used.insert(*place);
        EXPECT_FALSE(weapons >> *place & 1);
        EXPECT_TRUE(round > 1 || (*place >= 1 && *place <= 3));
        // The two on a side never fly together.
        const int sameSide = *place >= 3 ? 0b11000 : *place == 1 ? 0b00011 : 0;
        EXPECT_FALSE(weapons & sameSide);
    }
    EXPECT_EQ(used.size(), 5u);
}

class Offers : public ProgressTest {
protected:
    SeededRandom random_{7};
    PowerUpOffers offers_;
    // Reads the offer before reporting it as launched, the pair of calls that uses up one planned
    // offer.
    PowerUpType take() {
        const PowerUpType type = offers_.next();
        offers_.launched();
        return type;
    }
};

TEST_F(Offers, ABarrageGetsCoinsInsteadOfPunches) {
    offers_.loadPowerUpPurchased(random_);
    for (int i = 0; i < 100; ++i) {
        offers_.decidePowerupSequence({PuppetBarrage, Puppets, MaskBarrage, Masks, Boss}, 2, 5, random_);
        for (int session : {0, 1, 2, 3}) {
            if (!offers_.isPlannedIn(session)) continue;
            // Relies on the enum's order, in which the coin types start at CoinMagnet. The
            // barrages are in slots 0 and 2, hence the test for even sessions.
            const bool isCoins = take() >= PowerUpType::CoinMagnet;
            EXPECT_EQ(isCoins, session % 2 == 0) << session;
        }
        EXPECT_EQ(offers_.next(), PowerUpType::NoPunch) << "two a round";
    }
}

TEST_F(Offers, OwnPowerUpsComeInTurnPunchesAndGears) {
    // Locks whatever the test does not want, so that one gear and two punches with a stock of 2
    // are left to take turns.
    for (const PowerUp& powerUp : buildablePowerUps())
        store_.setValue(powerUp.stateKey, codeOf(ItemState::Locked));
    for (PowerUpType type : {PowerUpType::LaserGear, PowerUpType::FirePunch, PowerUpType::BeePunch}) {
        store_.setValue(findPowerUp(type)->stateKey, codeOf(ItemState::Owned));
        store_.setValue(findPowerUp(type)->stockKey, 2);
    }
    store_.setValue("Powerup_Priority", codeOf(PowerUpType::LaserGear));
    offers_.loadPowerUpPurchased(random_);
    std::vector<bool> gears;
    for (int i = 0; i < 6; ++i) {
        offers_.decidePowerupSequence({Puppets, Puppets, Masks, Masks, Boss}, 2, 5, random_);
        gears.push_back(isHeadGear(take()));
        EXPECT_TRUE(isSpecial(take()));
    }
    // The first entry is a gear, as the stored priority asks, and the priority reads 0 once the
    // rounds are over.
    EXPECT_EQ(gears, (std::vector{true, false, true, true, false, true}));
    EXPECT_EQ(store_.getInt("Powerup_Priority"), 0);
}

}  // namespace
