/*
 * Plays missions without a screen: the fixture writes a set of three missions into the store,
 * builds a fresh game and tells it events as a fight would. Completion comes back as a
 * MissionCompleted event, whose number is kept in last. play() has to come before any other event,
 * as tell() needs a game. It does not clear last, so a test with several games can see whether an
 * earlier one completed something.
 */
#include "Missions/FightMissions.h"

#include "Gameplay/ScoreBoard.h"
#include "Missions/FightAchievements.h"
#include "Missions/MissionManager.h"
#include "ProgressTest.h"
#include "TrialFight.h"

namespace {

// trial has to stay first: the score and the missions are built from its fight, and members are
// built in the order in which they are declared.
struct Game {
    TrialFight trial;
    ScoreBoard score{trial.fight};
    FightMissions missions{trial.fight.events, trial.fight.state};
};

class FightMissionsTest : public ProgressTest {
protected:
    ~FightMissionsTest() override { game = nullptr; }

    // A new game, to which the player comes with this mission.
    FightState& play(int mission) {
        // Three missions make a set: 16, 17 and 18 all give set 6, from 18 / 3, 19 / 3 and 20 / 3
        // rounded down.
        const int set = (mission + 2) / 3;
        store_.setValue("Current_Mission_Set", set);
        for (int slot = 1; slot <= 3; ++slot) {
            store_.setValue("MissionSlot_" + std::to_string(slot), missionInSlot(set, slot));
            store_.setValue("Completed_Mission" + std::to_string(slot), codeOf(MissionState::Active));
        }
        // Without this line make_unique would build the new game while the old one is still alive.
        game = nullptr;
        game = std::make_unique<Game>();
        game->trial.fight.events.on<MissionCompleted>(
            [this](const MissionCompleted& done) { last = done.mission; });
        tell(GameBegins{});
        return game->trial.fight.state;
    }
    template <class Event>
    void tell(const Event& event, int times = 1) {
        for (; times > 0; --times) game->trial.fight.events.tell(event);
    }
    static EnemyKilled kill(BodyPart by = BodyPart::RightGlove) {
        return {EnemyKind::FrontPuppet, Death::Hit, by};
    }

    std::unique_ptr<Game> game;
    int last = 0;  // the mission completed last
};

// Each mission with the events that complete it, the last one alone.
TEST_F(FightMissionsTest, MissionsAreCompletedByTheLastEventThatTheyAskFor) {
    const auto wear = [](PowerUpType type) {
        return [type](FightState& state) {
            (isHeadGear(type) ? state.worn.headGear
             : isPunch(type)  ? state.worn.punch
                              : state.worn.special) = type;
        };
    };
    const auto event = [](auto event) { return [event](FightEvents& events) { events.tell(event); }; };
    const auto fightOctopus = [](FightState& state) {
        state.play = GamePlayState::Boss;
        state.monster = MonsterType::Octopus;
    };
    const struct {
        int mission;
        std::function<void(FightState&)> prepare;
        std::function<void(FightEvents&)> tell;
        int times;
    } cases[] = {
        {3, nullptr, event(kill()), 40},
        {7, nullptr, event(BlastUsed{}), 3},
        {11, fightOctopus, event(BlastUsed{}), 1},
        {12, nullptr, event(ShieldBroken{}), 10},
        {13, wear(PowerUpType::FirePunch), event(kill()), 20},
        {16, nullptr, event(kill()), 30},
        {23, nullptr, event(ShotEnded{PowerUpType::MissileGear, false}), 8},
        {39, nullptr, event(WeaponDestroyed{weaponRow(WeaponId::Ring).frame, BodyPart::LeftGlove}), 250},
        {48, fightOctopus, event(BlastUsed{}), 2},
        {52, nullptr, event(PowerUpEnded{PowerUpType::CoinMagnet}), 10},
        {64, wear(PowerUpType::SpiderPunch), event(KeyTaken{}), 10},
        {67, [this](FightState&) { store_.setValue("Aura_Equipped", codeOf(DecorId::ElectroAura)); },
         event(WeaponDestroyed{weaponRow(WeaponId::Ring).frame, BodyPart::Aura}), 100},
        {80, nullptr, event(PowerUpTaken{PowerUpType::AlienGear}), 2},
        {82, nullptr, event(PowerUpBagBurstByAura{}), 20},
    };
    for (const auto& row : cases) {
        SCOPED_TRACE(row.mission);
        FightState& state = play(row.mission);
        // Rows without a preparation hold an empty function, and calling that would throw.
        if (row.prepare) row.prepare(state);
        // All events but the last one: mission 3 gets 39 kills here and must still be open, then
        // one more completes it. For a row with a single event the loop does nothing.
        for (int i = 1; i < row.times; ++i) row.tell(game->trial.fight.events);
        EXPECT_NE(last, row.mission);
        row.tell(game->trial.fight.events);
        EXPECT_EQ(last, row.mission);
    }
}

TEST_F(FightMissionsTest, AHurtBreaksAStreakOfKills) {
    play(16);
    tell(kill(), 29);
    // A new game needs 30 kills, as the table above shows. After a hurt the 30th is not yet
    // enough, and the 31st is.
    tell(HeartsLost{5, 1});
    tell(kill(), 30);
    EXPECT_EQ(last, 0);
    tell(kill());
    EXPECT_EQ(last, 16);
}

TEST_F(FightMissionsTest, TwoKillsAtOnceAreOneBlow) {
    play(60);
    store_.setValue("Simultanously_Killed_Puppet", 148);
    // The short pauses join a kill to the one before it, the pauses of 1.0 part them. So four
    // kills make two double blows, and 148 becomes 150.
    for (const float pause : {1.0f, 0.1f, 1.0f, 0.2f}) {
        game->missions.update(pause);
        tell(kill());
    }
    EXPECT_EQ(last, 60);
}

TEST_F(FightMissionsTest, ExactlyFortyCoinsWithOneFirePunch) {
    play(42).worn.punch = PowerUpType::FirePunch;
    tell(CoinBagTaken{CoinCatch::Glove}, 3);  // then he died, and took another one
    // Eight bags are the forty coins, five in each. Nine make 45 and miss, and the three bags from
    // before must not count either. The mission is judged when the punch ends, so last is still 0
    // after the eighth bag.
    for (const int bags : {9, 8}) {
        tell(PowerUpTaken{PowerUpType::FirePunch});
        tell(CoinBagTaken{CoinCatch::Glove}, bags);
        EXPECT_EQ(last, 0);
        tell(PowerUpEnded{PowerUpType::FirePunch});
    }
    EXPECT_EQ(last, 42);
}

TEST_F(FightMissionsTest, CoinsOfThePoisonPunchCountAlsoWhenItEndsByDeath) {
    FightState& state = play(77);
    state.worn.punch = PowerUpType::PoisonPunch;
    tell(CoinsGained{25, 50});
    // The punch is off before the death is told, so its coins have to be credited when they are
    // gained, while it is still worn.
    state.worn.punch = PowerUpType::NoPunch;
    EXPECT_EQ(last, 0);
    tell(HeroDying{});
    EXPECT_EQ(last, 77);
}

TEST_F(FightMissionsTest, RoundsWithoutLossesCount) {
    play(90);
    tell(HeartsLost{5, 1});
    tell(RoundWon{5});
    EXPECT_EQ(last, 0);
    play(90);
    tell(RoundWon{5});
    EXPECT_EQ(last, 90);
}

TEST_F(FightMissionsTest, FiveCostumePairsAreFiveGames) {
    // Progress has to outlive the game, which play() builds anew each time. After five games last
    // is still 0; the beginning of the sixth completes the mission.
    for (int game = 0; game <= 5; ++game) {
        EXPECT_EQ(last, 0);
        store_.setValue("Costume_Cloth", 10 + game);
        store_.setValue("Costume_Punch", 2 + game);
        play(91);
    }
    EXPECT_EQ(last, 91);
}

TEST_F(FightMissionsTest, TheGamesServiceHearsTheWholeScoreOnce) {
    play(1);
    countAchievements(game->trial.fight.events, game->trial.fight.state);
    game->score.addScore(300);
    tell(GameEnds{});
    // The board is asked for the total instead of writing 300 here, so the test is about the two
    // agreeing. A score added twice would part them.
    EXPECT_EQ(store_.getInt("Achievement_Total_Score"), game->score.gameScore());
}

}  // namespace
