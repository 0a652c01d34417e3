/*
 * Checks which animation the head and the two arms of the hero begin in a given situation. Wishes
 * are handed to the choice first and stay there until a call to choose finds them allowed, so what
 * one call leaves over affects the next. The fixture plays the part of the hero: what the head
 * begins becomes its current animation, and a test sets that to None when the animation is to be
 * over. The last test is about the voices, which are due in a fixed rhythm for each kind.
 */
#include "Hero/AnimationChoice.h"

#include <gtest/gtest.h>

#include "Hero/HeroVoices.h"

namespace {

using Type = BimzoAnimationType;

class AnimationChoiceTest : public testing::Test {
protected:
    // What the head begins; it is at it from then on.
    Type choose() {
        // The whole cast is kept so that a test can look at the arms afterwards. None is returned
        // when the head begins nothing, and the hero then stays at what he was doing.
        cast = choice.choose(hero);
        if (cast.head) hero.current = *cast.head;
        return cast.head.value_or(Type::None);
    }
    void ask(Type type) { choice.ask(type, false); }
    // Describes the hero at the moment of a tap and then reports the tap. An arm that does not
    // rest is the one that is out. The choice sees these values only at the next choose().
    void punch(int lean, bool leftRests, bool rightRests) {
        hero.lean = lean;
        hero.leftRests = leftRests;
        hero.rightRests = rightRests;
        hero.fingersRest = false;
        choice.punch();
    }

    // Must stand before the choice, which is given it on construction: members are initialized in
    // the order they are declared.
    SeededRandom random{7};
    AnimationChoice choice{random};
    HeroSituation hero;
    HeroCast cast;
};

TEST_F(AnimationChoiceTest, IdlesStartWithTheFirstAndKeepToTheirWay) {
    EXPECT_EQ(choose(), Type::Idle1);
    // Collects each step from one idle to the next. With 500 rounds and a fixed seed all the
    // allowed steps turn up, so the sets can be compared for equality and a missing step fails as
    // a forbidden one does.
    std::set<std::pair<Type, Type>> seen;
    for (int i = 0; i < 500; ++i) {
        const Type before = hero.current;
        choose();  // goes on with it
        ASSERT_EQ(hero.current, before);
        // Ends the idle. The situation no longer tells which one it was, so the choice itself has
        // to remember it to keep to the way.
        hero.current = Type::None;
        seen.insert({before, choose()});
    }
    // The first idle leads to all others and back. The rest form two pairs, 2 with 3 and 4 with 5,
    // and nothing crosses from one pair to the other.
    const std::set<std::pair<Type, Type>> way = {
        {Type::Idle1, Type::Idle2}, {Type::Idle1, Type::Idle3}, {Type::Idle1, Type::Idle4},
        {Type::Idle1, Type::Idle5}, {Type::Idle2, Type::Idle1}, {Type::Idle2, Type::Idle3},
        {Type::Idle3, Type::Idle1}, {Type::Idle3, Type::Idle2}, {Type::Idle4, Type::Idle1},
        {Type::Idle4, Type::Idle5}, {Type::Idle5, Type::Idle1}, {Type::Idle5, Type::Idle4}};
    EXPECT_EQ(seen, way);
}

TEST_F(AnimationChoiceTest, WishesComeInTheirOrderOnceTheyAreAllowed) {
    // Each case asks for its wishes in order and chooses once. Die wins over a hurt asked for
    // earlier, and a gained heart breaks into a coin but not the other way round. Victory and Fear
    // wait until nothing is playing. In the last case NoFear takes Fear back, which leaves the
    // first idle.
    const struct {
        std::vector<Type> asked;
        Type current;
        Type expected;
    } cases[] = {
        {{Type::HurtLeft, Type::Die}, Type::Idle1, Type::Die},
        {{Type::LeftGloveOnShield, Type::Die}, Type::None, Type::Die},
        {{Type::LeftGloveOnShield, Type::HurtLeft}, Type::Idle1, Type::LeftGloveOnShield},
        {{Type::HurtLeft, Type::HurtCenter}, Type::HurtLeft, Type::HurtCenter},
        {{Type::HurtLeft}, Type::RightGloveOnShield, Type::None},
        {{Type::HurtLeft, Type::PowerUp}, Type::Idle1, Type::PowerUp},
        {{Type::HurtLeft}, Type::PowerUp, Type::None},
        {{Type::PowerUp}, Type::LeanLeft, Type::None},
        {{Type::Victory}, Type::Idle2, Type::None},
        {{Type::Victory}, Type::None, Type::Victory},
        {{Type::Coin}, Type::HurtLeft, Type::None},
        {{Type::Coin}, Type::Idle1, Type::Coin},
        {{Type::Coin}, Type::HeartGained, Type::None},
        {{Type::HeartGained}, Type::Coin, Type::HeartGained},
        {{Type::Fear}, Type::Idle1, Type::None},
        {{Type::Fear}, Type::None, Type::Fear},
        {{Type::Fear, Type::NoFear}, Type::None, Type::Idle1},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message()
                     << static_cast<int>(c.asked.front()) << " at " << static_cast<int>(c.current));
        // A new choice for each case, since wishes that had to wait would otherwise turn up in the
        // next.
        AnimationChoice choice(random);
        for (Type type : c.asked) choice.ask(type, false);
        EXPECT_EQ(choice.choose({.current = c.current}).head.value_or(Type::None), c.expected);
    }
}

TEST_F(AnimationChoiceTest, AWishThatHasToWaitIsNotForgotten) {
    // With an arm out the power-up has to wait. The coin asked for later may begin meanwhile, and
    // once the arm rests the power-up follows at once, even in the middle of the coin.
    hero.leftRests = false;
    ask(Type::PowerUp);
    EXPECT_EQ(choose(), Type::None);
    ask(Type::Coin);
    EXPECT_EQ(choose(), Type::Coin);
    hero.leftRests = true;
    EXPECT_EQ(choose(), Type::PowerUp);
    // The wish was used up when it began, so only an idle is left.
    hero.current = Type::None;
    EXPECT_EQ(choose(), Type::Idle1);
}

TEST_F(AnimationChoiceTest, HeadAndFreeArmGoAlongWithAPunch) {
    const struct {
        int lean;
        Type type;
    } cases[] = {
        {0, Type::LeanFarLeft}, {2, Type::LeanNearLeft}, {4, Type::LeanNearRight}, {6, Type::LeanFarRight}};
    for (const auto& c : cases) {
        // Leans above the middle value 3 go with the left arm and those below with the right. The
        // arm that punches is handed over as not resting.
        const bool isLeftArm = c.lean > 3;
        hero.current = Type::Idle1;
        punch(c.lean, !isLeftArm, isLeftArm);
        EXPECT_EQ(choose(), c.type);
        EXPECT_EQ(cast.left, c.type);
        EXPECT_EQ(cast.right, c.type);
        // One tap is good for one choice, although the hero still leans the same way.
        EXPECT_EQ(choose(), Type::None) << "without another tap";
        // Hurt, only the arm that punches listens.
        hero.current = Type::HurtCenter;
        punch(c.lean, !isLeftArm, isLeftArm);
        EXPECT_EQ(choose(), Type::None);
        EXPECT_EQ(cast.left.has_value(), isLeftArm);
        EXPECT_EQ(cast.right.has_value(), !isLeftArm);
    }
}

// The pose for both arms is not begun twice in a row, even after it has ended. Another animation,
// here the coin, must come between before it is allowed again.
TEST_F(AnimationChoiceTest, BothArmsOutAreShownOnceUntilSomethingElse) {
    hero.current = Type::Idle1;
    punch(3, false, false);
    EXPECT_EQ(choose(), Type::PunchBoth);
    hero.current = Type::None;
    punch(3, false, false);
    EXPECT_EQ(choose(), Type::None);
    ask(Type::Coin);
    EXPECT_EQ(choose(), Type::Coin);
    hero.current = Type::None;
    punch(3, false, false);
    EXPECT_EQ(choose(), Type::PunchBoth);
}

TEST_F(AnimationChoiceTest, AnArmThatIsOutKeepsItsPunchWhenHeIsHurt) {
    // The left arm is still out, so it gets nothing new while the head and the right arm take the
    // hurt.
    hero.leftRests = false;
    hero.fingersRest = false;
    ask(Type::HurtRight);
    EXPECT_EQ(choose(), Type::HurtRight);
    EXPECT_FALSE(cast.left);
    EXPECT_EQ(cast.right, Type::HurtRight);
}

TEST_F(AnimationChoiceTest, HeLiesDeadUntilHeIsRevived) {
    ask(Type::Die);
    choose();
    hero.current = Type::DieEnd;
    hero.hasHearts = false;
    EXPECT_EQ(choose(), Type::None);
    EXPECT_EQ(cast.left, Type::DieEnd);
    hero.current = Type::None;
    EXPECT_EQ(choose(), Type::None) << "without hearts he does nothing";
    // Asked for while he is dead, this wish must outlast the revival and be played after it.
    ask(Type::Victory);  // the boss fell with him
    // The hearts stay at none in this test, so it is this call alone that lets him act again.
    choice.revive();
    EXPECT_EQ(choose(), Type::Revive);
    hero.current = Type::None;
    EXPECT_EQ(choose(), Type::Victory);
}

TEST_F(AnimationChoiceTest, TheGearPosesHisHead) {
    // Hides the fixture's function of the same name. This one does not remember what was begun, so
    // each line states the current animation itself.
    const auto choose = [&](Type current, Type pose) {
        return choice.chooseUnderGear(current, pose).head.value_or(Type::None);
    };
    EXPECT_EQ(choose(Type::Idle1, Type::GearAimLeft), Type::GearAimLeft);
    EXPECT_EQ(choose(Type::GearAimLeft, Type::GearAimLeft), Type::None);
    // Holding is what follows aiming on the same side, so the pose counts as reached and must not
    // start over.
    EXPECT_EQ(choose(Type::GearHoldLeft, Type::GearAimLeft), Type::None);
    EXPECT_TRUE(isIdle(choose(Type::GearHoldLeft, Type::GearRest)));
    // Under the gear a hurt does not move the head, while a coin gets a form of its own below.
    // Once begun, that one is not broken off by the pose.
    choice.ask(Type::HurtLeft, true);
    EXPECT_EQ(choose(Type::Idle1, Type::GearRest), Type::None);
    choice.ask(Type::Coin, true);
    EXPECT_EQ(choose(Type::GearHoldLeft, Type::GearAimLeft), Type::GearCoin);
    EXPECT_EQ(choose(Type::GearCoin, Type::GearAimLeft), Type::None);
}

TEST(HeroVoices, EachKindHasItsRhythm) {
    HeroVoices voices;
    // Writes one sign for each time it asks, x where the voice is due. Asking counts as an
    // occurrence, so the rhythm goes on from one call to the next.
    const auto heard = [&](HeroVoice::Kind kind, int times) {
        std::string rhythm;
        for (int i = 0; i < times; ++i) rhythm += voices.isDue(kind) ? 'x' : '.';
        return rhythm;
    };
    EXPECT_EQ(heard(HeroVoice::Attack, 12), "x.........x.");
    EXPECT_EQ(heard(HeroVoice::Hurt, 5), "x.x.x");
    // The coin is first heard the second time and then each fourth time, while attack and hurt
    // begin with the first.
    EXPECT_EQ(heard(HeroVoice::Coin, 8), ".x...x..");
    EXPECT_EQ(heard(HeroVoice::Tired, 6), "x.x...");
    // The tired voice falls silent after two times, and gained health starts its rhythm afresh.
    heard(HeroVoice::Health, 1);
    EXPECT_EQ(heard(HeroVoice::Tired, 2), "x.");
}

}  // namespace
