/*
 * Throws daggers in a trial fight and checks how their flight ends: by landing, a punch, a shot,
 * the pull of the alien gear or a clearing of the stage. The tests launch with throwUp(), then
 * touch the weapon with a shape from reachFor() or let it fly on by calling update() themselves.
 * What came of it is read from the owner, the score, the events and the weapon.
 */
#include <gtest/gtest.h>

#include "TrialFight.h"

namespace {

// Stands in for whoever is hit and keeps the name of the last weapon reported; an empty name means
// that none was.
struct Owner : Object, PhysicsCollision_Delegate {
    void bodyCollided(BodyPart, const std::string& weapon, Point, Radians, bool) override { hitBy = weapon; }
    std::string hitBy;
};

class ThrownWeaponTest : public testing::Test {
protected:
    // The body runs before the members go, so the fight still exists while the shared instances
    // are reset.
    ~ThrownWeaponTest() override { sharedInstances::reset(); }

    // Straight up, from where nothing is in the way.
    Ref<ThrownWeapon> throwUp(float speed = 330) {
        // Gives null when no weapon is free, and throwUp() passes that on.
        auto weapon = trial.fight.weapons.take();
        // An angle of 1.57 is about a quarter turn, hence straight up.
        if (weapon) weapon->throwItem(WeaponId::Dagger, {{500, 200}, speed, Radians(1.57f), 400});
        return weapon;
    }
    // The shape stands where the weapon is at the time of the call, so it has to be made anew once
    // the weapon has moved.
    PhysicsShapeObject reachFor(const ThrownWeapon& weapon, BodyPart part) {
        PhysicsShapeObject shape;
        shape.createCircleShape(20);
        shape.setPosition(weapon.position());
        shape.setbodyPart_(part);
        shape.setdelegate_(owner);
        return shape;
    }

    TrialFight trial;
    Ref<Owner> owner = std::make_shared<Owner>();
};

TEST_F(ThrownWeaponTest, EightFlyAndComeBackWhenTheyLand) {
    for (int i = 0; i < 8; ++i) ASSERT_TRUE(throwUp());
    EXPECT_FALSE(throwUp());
    // The 180 updates are enough for all eight to land, which frees them and earns no points.
    for (int i = 0; i < 60 * 3; ++i) trial.fight.weapons.update();
    EXPECT_TRUE(throwUp());
    EXPECT_EQ(trial.score, 0);
}

TEST_F(ThrownWeaponTest, APlaceOfABarrageIsFreeHoweverItsWeaponEnds) {
    const auto land = [&](ThrownWeapon&) {
        for (int i = 0; i < 60 * 3; ++i) trial.fight.weapons.update();
    };
    const auto punch = [&](ThrownWeapon& weapon) {
        trial.fight.weapons.checkCollision(reachFor(weapon, BodyPart::LeftGlove));
    };
    const auto clear = [&](ThrownWeapon&) { trial.fight.weapons.killAll(false); };
    for (const std::function<void(ThrownWeapon&)>& end :
         {std::function<void(ThrownWeapon&)>(land), std::function<void(ThrownWeapon&)>(punch),
          std::function<void(ThrownWeapon&)>(clear)}) {
        auto weapon = throwUp();
        weapon->setBarragePlace(3);
        // Two weapons now fly, yet the barrage counts one.
        throwUp();  // an enemy's own throw takes no place
        EXPECT_TRUE(trial.fight.weapons.isPlaceTaken(3));
        EXPECT_EQ(trial.fight.weapons.inBarrage(), 1);
        end(*weapon);
        EXPECT_FALSE(trial.fight.weapons.isPlaceTaken(3));
        // Takes away whatever still flies, so that the next way to end starts with an empty stage.
        trial.fight.weapons.clear();
    }
}

TEST_F(ThrownWeaponTest, WhoeverIsHitIsToldOnceAndShowsAreSafe) {
    auto weapon = throwUp();
    trial.fight.state.heroDying = true;
    // While the hero is dying the touch is not reported and must not use up the weapon, since the
    // same one has to hit afterwards.
    trial.fight.weapons.checkCollision(reachFor(*weapon, BodyPart::Head));
    EXPECT_EQ(owner->hitBy, "");
    trial.fight.state.heroDying = false;
    trial.fight.weapons.checkCollision(reachFor(*weapon, BodyPart::Head));
    EXPECT_EQ(owner->hitBy, weaponRow(WeaponId::Dagger).frame);
    EXPECT_FALSE(weapon->isFlying());
}

TEST_F(ThrownWeaponTest, AShotBurstsItForPoints) {
    int destroyed = 0;
    trial.fight.events.on<WeaponDestroyed>([&](const WeaponDestroyed&) { ++destroyed; });
    auto weapon = throwUp();
    trial.fight.weapons.checkCollision(reachFor(*weapon, BodyPart::HeadGearProjectile));
    EXPECT_EQ(destroyed, 1);
    EXPECT_EQ(trial.score, 5);
    // A shot gives the event and the points but tells the owner of no hit.
    EXPECT_EQ(owner->hitBy, "");
}

TEST_F(ThrownWeaponTest, TheAlienGearPullsItIn) {
    trial.fight.state.worn.headGear = PowerUpType::AlienGear;
    auto weapon = throwUp();
    trial.fight.weapons.checkCollision(reachFor(*weapon, BodyPart::AlienBeam));
    // The weapons and the stage are both moved on in each round; the pull has to be over within
    // twenty.
    for (int i = 0; i < 20; ++i) {
        trial.fight.weapons.update();
        stage().tick();
    }
    // The owner is told this name instead of the dagger's frame.
    EXPECT_EQ(owner->hitBy, "Alien_Die");
    EXPECT_FALSE(weapon->isFlying());
}

}  // namespace
