// Both bosses in a fight with their real sheets and skeletons, against a hero who is two fists.
#include <gtest/gtest.h>

#include <set>

#include "App/GameState.h"
#include "App/Theaters.h"
#include "Bosses/MonsterPuppet.h"
#include "Fight/FightAnimations.h"
#include "PlayDriver.h"
#include "TestFolder.h"
#include "TrialFight.h"

namespace {

using State = MonsterPuppet::State;

// Forwards each scheduled update to a function, so that BossFight can step what it owns without
// being an Object itself.
struct Ticker : Object {
    explicit Ticker(std::function<void(float)> tick) : tick(std::move(tick)) {}
    void update(float dt) override { tick(dt); }
    std::function<void(float)> tick;
};

// One boss in a running trial fight. The members are destroyed in reverse order: first the ticker
// that steps the boss, then the boss that works on the trial's fight, then the trial and last the
// driver. Keep that order when adding members.
class BossFight {
public:
    explicit BossFight(MonsterType type, TheaterId theater = TheaterId::European, int round = 1) {
        driver.setSeed(7);
        driver.start();
        GameState::sharedGameState().setgameTheater_(theater);
        const std::string word(theaterFor(theater).word), letter(theaterFor(theater).letter);
        const bool isHydra = type == MonsterType::Hydra;
        std::vector<std::string> sheets = {"CommonA",
                                           "CommonB",
                                           "CommonC",
                                           "CommonD",
                                           "CommonHQD",
                                           "RB",
                                           "WHPSheet_" + letter,
                                           "MaskAndOcto_" + word + "1"};
        if (isHydra) sheets.emplace_back("HydraSheet");
        for (const std::string& sheet : sheets) frameCache().addSheet(sheet + "-hd.plist");
        loadAnimations(AnimationGroup::Common, theater);
        loadAnimations(AnimationGroup::MaskWeapons, theater);
        loadAnimations(isHydra ? AnimationGroup::Hydra : AnimationGroup::Octopus, theater);
        // fight() and state() reach through this optional, so nothing above this line may use
        // them. The sheets and animations are loaded by then.
        trial.emplace();
        state().monster = type;
        state().round = round;
        // The listeners are in place before the boss exists, so no event of its life can be
        // missed.
        fight().events.on<BossDying>([this](const BossDying& dying) { died.push_back(dying); });
        fight().events.on<BossKilled>([this](const BossKilled&) { ++killed; });
        boss = std::make_unique<MonsterPuppet>(fight());
        trial->troupe = boss.get();
        // From here on each driver.run() steps the boss as well.
        ticker->scheduleUpdate();
    }

    Fight& fight() { return trial->fight; }
    FightState& state() { return fight().state; }
    void run(double seconds) { driver.run(seconds); }
    // Looks before each tick, so a condition that already holds costs no time, and once more at
    // the end, so the last tick counts too.
    bool runUntil(double seconds, const std::function<bool()>& reached) {
        for (double t = 0; t < seconds && !reached(); t += tick) run(tick);
        return reached();
    }
    // A failed ASSERT leaves only this method; the calling test goes on.
    void begin() {
        boss->enter();
        ASSERT_TRUE(runUntil(6, [this] { return boss->state() == State::Attack; }));
    }
    // Compares the number of hurts with that at the call, so hurts from earlier do not count, and
    // the list must not be cleared while this runs.
    bool strikesAgain(double within = 12) {
        const size_t before = trial->hurts.size();
        return runUntil(within, [&] { return trial->hurts.size() > before; });
    }
    // A fist of a new touch, or still of the last one, on the tip of a limb. Answers whether it stops.
    bool punch(int limb, Side hand = Side::Left, bool newTouch = true) {
        // The tip is asked for at the moment of the blow, so the fist meets a limb that moves.
        return reach(boss->limbs()[limb]->tip(), hand, newTouch);
    }
    bool reach(Point place, Side hand = Side::Left, bool newTouch = true) {
        // A touch is told from the last one by this count for each hand. Left as it is, the blow
        // belongs to the touch before.
        if (newTouch) ++state().touches[static_cast<int>(hand)];
        // The fist lives only for this one check; nothing of it stays in the fight for the next
        // tick.
        PhysicsShapeObject fist;
        fist.createCircleShape(30);
        fist.setbodyPart_(hand == Side::Left ? BodyPart::LeftGlove : BodyPart::RightGlove);
        fist.setforce_(1);
        fist.setPosition(place);
        return trial->checkPuppetCollision(fist) > 0;
    }

    static constexpr double tick = 1.0 / 60;
    PlayDriver driver;
    std::optional<TrialFight> trial;
    std::unique_ptr<MonsterPuppet> boss;
    std::vector<BossDying> died;
    int killed = 0;

private:
    // Some tests take the boss away and let the time run on, hence the check. The weapons are
    // stepped after the boss and go on without it.
    Ref<Ticker> ticker = std::make_shared<Ticker>([this](float dt) {
        if (boss) boss->update(dt);
        fight().weapons.update();
    });
};

class BossTest : public testing::TestWithParam<MonsterType> {};
INSTANTIATE_TEST_SUITE_P(Both, BossTest, testing::Values(MonsterType::Octopus, MonsterType::Hydra));

// Counts the node itself and all below it: a node with two childless children gives 3.
size_t countNodes(const Node& node) {
    size_t count = 1;
    for (const auto& child : node.children()) count += countNodes(*child);
    return count;
}

TEST_P(BossTest, IsBeatenByHitsInEveryTheatre) {
    for (const Theater& theater : theaters()) {
        SCOPED_TRACE(theater.word);
        // A new fight for each theatre, with the sheets and animations of that theatre loaded
        // anew.
        BossFight boxing(GetParam(), theater.id);
        auto& boss = boxing.boss;
        LogLines log;
        boss->enter();
        EXPECT_EQ(boxing.trial->animations.back(), BimzoAnimationType::Fear);
        boxing.run(1);
        // While the boss makes its entrance the hero is afraid and deaf to touches; both end when
        // it starts to attack.
        EXPECT_FALSE(boxing.trial->hearsTouches());
        ASSERT_TRUE(boxing.runUntil(5, [&] { return boss->state() == State::Attack; }));
        EXPECT_EQ(boxing.trial->animations.back(), BimzoAnimationType::NoFear);
        EXPECT_TRUE(boxing.trial->hearsTouches());
        EXPECT_TRUE(boxing.strikesAgain());

        // Both hands in turn wherever it is; behind its shield nothing reaches it.
        std::set<BossPlace> places;
        // Limbs to aim at, taken in turn. The left hand has every third blow. Four limbs against
        // three steps let each limb of the octopus meet both hands within 12 blows; with three
        // limbs the hydra's limb 1 gets the left hand and 3 and 4 the right.
        const std::vector<int> targets =
            GetParam() == MonsterType::Hydra ? std::vector{1, 3, 4} : std::vector{0, 1, 4, 5};
        // At most 400 blows at a quarter of a second, so 100 seconds to beat it. Time passes
        // behind the shield too, or the boss would never come out again.
        for (int i = 0; i < 400 && boxing.died.empty(); ++i) {
            const Side hand = i % 3 == 0 ? Side::Left : Side::Right;
            if (boss->shield().isDown()) boxing.punch(targets[i % targets.size()], hand);
            places.insert(boss->body().place());
            boxing.run(0.25);
        }
        EXPECT_TRUE(places.contains(BossPlace::Retreat));
        ASSERT_EQ(boxing.died.size(), 1u);
        EXPECT_EQ(boss->getMonHealth(), 0);
        // Dying and being killed are two events: the first comes with the end of its health, the
        // second within the 2.2 seconds after.
        EXPECT_EQ(boxing.killed, 0);
        boxing.run(2.2);
        EXPECT_EQ(boxing.killed, 1);
        EXPECT_EQ(log.take(), std::vector<std::string>());
    }
}

// Whatever breaks in whenever: it fights on.
TEST_P(BossTest, FightsOnAfterEveryInterruption) {
    BossFight boxing(GetParam(), TheaterId::Indian, 9);  // 210 points of health
    boxing.begin();
    const std::pair<const char*, std::function<void()>> interruptions[] = {
        {"blast", [&] { boxing.boss->killAll(Death::Blast); }},
        {"hits",
         [&] {
             // Each punch is a new touch and costs at most one point. With a blast at 10, four
             // rounds take no more than 4 * (10 + 10) = 80 of the 210 points, so the boss must
             // outlive them all.
             for (int i = 0; i < 10; ++i) boxing.punch(GetParam() == MonsterType::Hydra ? 4 : 0);
         }},
        {"dying hero",
         [&] {
             boxing.state().heroDying = true;
             boxing.run(2);
             boxing.state().heroDying = false;
         }},
        {"show", [&] { boxing.boss->pausePupsWithoutGamePause(); }},
    };
    // Grows by 0.17 before each interruption, from 0.27 to 2.82 seconds over the 16 of them, so
    // that they fall into different phases of an attack.
    double moment = 0.1;
    for (int round = 0; round < 4; ++round) {
        for (const auto& [name, interrupt] : interruptions) {
            boxing.run(moment += 0.17);
            interrupt();
            EXPECT_TRUE(boxing.strikesAgain()) << name << " after " << moment;
        }
    }
    EXPECT_TRUE(boxing.died.empty());
}

TEST_P(BossTest, ABlastKillsItOnceWhereverItIs) {
    for (const bool fled : {false, true}) {
        SCOPED_TRACE(fled ? "at its retreat" : "in its place");
        BossFight boxing(GetParam());
        boxing.begin();
        for (int i = 0; i < 2; ++i) {
            boxing.boss->killAll(Death::Blast);
            // The third blast comes 1.9 seconds after the second, when the boss is at its retreat,
            // or 6 seconds after it, when it is back in its place.
            boxing.run(i == 0 || fled ? 1.9 : 6);
        }
        boxing.fight().weapons.clear();  // they pay too
        boxing.boss->killAll(Death::Blast);
        // A second blast in the same moment hits a boss that has no health left. It must bring
        // neither another event nor more points: the score stays at 250.
        boxing.boss->killAll(Death::Blast);
        boxing.run(3);
        EXPECT_EQ(boxing.died.size(), 1u);
        EXPECT_EQ(boxing.killed, 1);
        EXPECT_EQ(boxing.trial->score, 2 * 50 + 150);
    }
}

// A power-up may be presented just as it has lost its health, or while it is hurt.
TEST_P(BossTest, DiesOnlyWithoutHealthAndNotInAShow) {
    BossFight boxing(GetParam());
    boxing.begin();
    boxing.punch(GetParam() == MonsterType::Hydra ? 4 : 0);
    boxing.state().inGame = InGameState::PowerUpScene;
    boxing.run(2);
    EXPECT_TRUE(boxing.died.empty());
    boxing.state().inGame = InGameState::Playing;
    // The punch left 29 points and three blasts take 10 each, so its health is gone before the
    // show starts. Death has to wait until the game is played again.
    for (int i = 0; i < 3; ++i) boxing.boss->killAll(Death::Blast);
    boxing.state().inGame = InGameState::PowerUpScene;
    boxing.run(2);
    EXPECT_TRUE(boxing.died.empty());
    boxing.state().inGame = InGameState::Playing;
    boxing.run(1);
    EXPECT_EQ(boxing.died.size(), 1u);
}

TEST_P(BossTest, AStrikeWaitsUntilTheHeroCanBeHurt) {
    BossFight boxing(GetParam());
    boxing.begin();
    // True as soon as one limb is in its strike, before the blow has landed.
    const auto strikes = [&] {
        return std::ranges::any_of(boxing.boss->limbs(),
                                   [](const auto& limb) { return limb->is(Limb::Act::Strike); });
    };
    ASSERT_TRUE(boxing.runUntil(5, strikes));
    boxing.state().heroDying = true;
    boxing.run(3);
    EXPECT_TRUE(boxing.trial->hurts.empty());
    boxing.state().heroDying = false;
    // A tenth of a second is about six ticks, too short for a new attack: the strike was held
    // back, not dropped.
    EXPECT_TRUE(boxing.strikesAgain(0.1));
}

TEST_P(BossTest, OneTouchHitsOnce) {
    BossFight boxing(GetParam());
    boxing.begin();
    const int limb = GetParam() == MonsterType::Hydra ? 1 : 0;
    EXPECT_TRUE(boxing.punch(limb));
    // Still the same touch of the left hand, so the health stays at 29. The right hand has its own
    // count and takes the next point.
    boxing.punch(limb, Side::Left, false);
    EXPECT_EQ(boxing.boss->getMonHealth(), 29);
    boxing.punch(limb, Side::Right);
    EXPECT_EQ(boxing.boss->getMonHealth(), 28);
}

TEST_P(BossTest, OnlySlayingBlowsBreakItsShield) {
    const bool risesAgain = GetParam() == MonsterType::Octopus;
    BossFight boxing(GetParam());
    boxing.begin();
    int broken = 0;
    boxing.fight().events.on<ShieldBroken>([&](const ShieldBroken&) { ++broken; });
    // A blast drives the boss to its retreat, where the shield goes up. Answers false if it stays
    // down for 3.2 seconds.
    const auto flee = [&] {
        boxing.boss->killAll(Death::Blast);
        return boxing.runUntil(3.2, [&] { return !boxing.boss->shield().isDown(); });
    };
    ASSERT_TRUE(flee());
    boxing.run(0.6);
    const Point spikes = boxing.boss->body().position() - Point(0, 150);
    // Clears the hurts of the fight so far, so that the comparison below sees only the glove on
    // the shield.
    boxing.trial->hurts.clear();
    EXPECT_TRUE(boxing.reach(spikes, Side::Right));
    EXPECT_EQ(boxing.trial->hurts, std::vector{BimzoAnimationType::RightGloveOnShield});
    // 30 points less 10 for the blast; the plain fist was stopped and took nothing.
    EXPECT_EQ(boxing.boss->getMonHealth(), 20);

    boxing.state().worn.punch = PowerUpType::FirePunch;
    // Three separate touches with the fire punch are all stopped by the shield, yet it reports its
    // breaking once.
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(boxing.reach(spikes));
    EXPECT_EQ(broken, 1);
    boxing.run(0.1);
    EXPECT_TRUE(boxing.boss->shield().isDown());
    boxing.run(8);
    // The second flight tells the bosses apart: the octopus raises a new shield, the hydra has
    // none any more.
    EXPECT_EQ(flee(), risesAgain);
}

// It may be taken away in any state, and leaves nothing behind.
TEST_P(BossTest, TakesAllAlongWhenItGoes) {
    BossFight boxing(GetParam());
    // The trial makes its sheets when they are asked for.
    const auto nodes = [&] { return countNodes(boxing.trial->scene()) - boxing.trial->sheets.size(); };
    // The boss is removed after different lengths of life: the first three without a blast, 6.5
    // with one, 8.5 with three, which use up its 30 points.
    for (const double seconds : {0.0, 1.2, 4.5, 6.5, 8.5}) {
        boxing.boss.reset();
        boxing.trial->fight.weapons.clear();
        // Gives whatever the last boss set going a second to end before the nodes and actions are
        // counted. The same pause comes before the comparison.
        boxing.run(1);
        const size_t before = nodes();
        const auto actions = boxing.driver.stats().actions;
        boxing.boss = std::make_unique<MonsterPuppet>(boxing.fight());
        boxing.boss->enter();
        boxing.run(seconds);
        if (seconds > 6) boxing.boss->killAll(Death::Blast);
        if (seconds > 8)
            for (int i = 0; i < 2; ++i) boxing.boss->killAll(Death::Blast);
        boxing.run(0.7);
        boxing.boss.reset();
        boxing.fight().weapons.clear();
        boxing.run(1);
        EXPECT_EQ(nodes(), before) << seconds;
        EXPECT_EQ(boxing.driver.stats().actions, actions) << seconds;
    }
}

TEST(BossRules, HealthGrowsWithTheRounds) {
    // Thirty points a round up to the third, then twenty: round 9 has 90 + 6 * 20 = 210.
    for (auto [round, health] : {std::pair(1, 30), {2, 60}, {3, 90}, {4, 110}, {5, 130}}) {
        EXPECT_EQ(BossHealth::atStart(round), health);
    }
}

}  // namespace
