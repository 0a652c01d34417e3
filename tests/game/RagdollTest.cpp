/*
 * Checks the ragdolls that puppets turn into: how a life in play starts and ends, the swings that
 * the world lends out, and the change between ragdoll and skeleton. The fixture keeps one ragdoll
 * and lets it enter again, so that leftovers of an earlier life would show. Time is moved by hand:
 * the world steps, the ragdoll is moved, then the stage ticks. The last test compares where both
 * forms put the same pictures.
 */
#include "Ragdolls/Ragdoll.h"

#include <gtest/gtest.h>

#include <cmath>
#include <map>

#include "PlayDriver.h"
#include "Puppets/PuppetLooks.h"
#include "Ragdolls/RagdollWorld.h"
#include "SkeletonAnimation/SkeletonCache.h"
#include "TrialFight.h"
#include "graphics/FrameCache.h"

namespace {

constexpr float tick = 1.0f / 60;

// The least a ragdoll needs as its owner. It counts only the removals that the ragdoll asks for; a
// reset made by a test leaves the count alone.
struct Puppet : RagdollOwner {
    void takeBlow(BodyPart) override {}
    void removePuppet() override {
        ++removed;
        ragdoll->resetRagdoll();
    }

    Ref<Ragdoll> ragdoll;
    int removed = 0;
};

class RagdollTest : public testing::Test {
protected:
    ~RagdollTest() override {
        // Dropped here because members are destroyed only after this body, which would be later
        // than the reset of the shared instances.
        puppet.ragdoll = nullptr;
        sharedInstances::reset();
    }

    Ragdoll& enter(PuppetLook look = PuppetLook::EuroFront2) {
        // Made once and used again by later calls, so the look counts in the first call only.
        if (!puppet.ragdoll) puppet.ragdoll = std::make_shared<Ragdoll>(trial.fight, world, look, puppet);
        puppet.ragdoll->enterPlay({400, 600}, {1, 1});
        return *puppet.ragdoll;
    }
    // The way up is added in each tick: run(30, -6) lowers the body by 180.
    void run(int ticks, float up = 0) {
        for (int i = 0; i < ticks; ++i) {
            world.step(tick);
            puppet.ragdoll->moveBy(up);
            stage().tick();
        }
    }

    TrialFight trial;
    RagdollWorld world;
    Puppet puppet;
};

TEST_F(RagdollTest, NothingOfALifeReachesTheNext) {
    Ragdoll& ragdoll = enter();
    ragdoll.holdByPunch(PowerUpType::SpiderPunch);
    run(20);
    ragdoll.fallApart({.shrink = 0.3f, .breaks = 0.3f, .burn = 0.2f}, PowerUpType::SpiderPunch);
    run(2);
    ragdoll.resetRagdoll();  // as the stage is cleared

    enter();
    // Two seconds are longer than the times of 0.3 and 0.2 given above, so a leftover of the first
    // life would have come due.
    run(120);
    EXPECT_EQ(puppet.removed, 0);
    EXPECT_FALSE(ragdoll.isPuppetUnderPhysicalForces());
}

TEST_F(RagdollTest, PartsAreGoneSixteenTicksAfterTheyBrokeOff) {
    Ragdoll& ragdoll = enter();
    ragdoll.fallApart({0, 0}, PowerUpType::NoPunch);
    // Fifteen ticks must not be enough and one more must be, which pins the end to the sixteenth.
    run(15);
    EXPECT_EQ(puppet.removed, 0);
    run(1);
    EXPECT_EQ(puppet.removed, 1);
}

TEST_F(RagdollTest, TheSkeletonStandsWhereTheBodyIsWhileItComesDown) {
    const SkeletonCharacter skeleton("", std::make_shared<SkeletonData>(), {0, 0});
    Ragdoll& ragdoll = enter();
    // The way from the shield to the skeleton. Both go with the body, so it has to stay the same
    // at rest and while coming down.
    auto way = [&] { return ragdoll.getSkeletonPosition(skeleton) - ragdoll.getShieldPosition(); };
    run(30);
    const Point atRest = way();
    run(30, -6);
    EXPECT_NEAR(way().x, atRest.x, 1);
    EXPECT_NEAR(way().y, atRest.y, 1);
    EXPECT_NEAR(ragdoll.getRPosition().y, 600 - 15 - 180, 1);
}

TEST_F(RagdollTest, EightSwingsAreLentAndComeBackAtRest) {
    std::vector<Ref<RagdollSimulator>> lent;
    for (int i = 0; i < 8; ++i) lent.push_back(world.getRagdollSimulator());
    EXPECT_TRUE(lent.back());
    // The ninth request gets null, so whoever borrows a swing has to check for it.
    EXPECT_FALSE(world.getRagdollSimulator());

    lent[3]->applyForce(240, 0.5f, {-1, 1});
    world.step(tick);
    const Point way = lent[3]->getSimulatorPosition();
    // The push points up and to the left, and a single step already shows on both axes.
    EXPECT_LT(way.x, -1);
    EXPECT_GT(way.y, 1);
    // Letting go gives the swing back. The other seven are still lent, so the next request depends
    // on this one and must not inherit its movement.
    lent[3] = nullptr;
    auto next = world.getRagdollSimulator();
    ASSERT_TRUE(next);
    EXPECT_EQ(next->speed(), 0);
    EXPECT_EQ(next->getSimulatorPosition(), Point(0, 0));
}

// Where each picture that is shown below a node stands, by its frame.
using Pictures = std::map<const SpriteFrame*, Point>;
// Notes centres in world coordinates, so that pictures compare whatever their parents and anchors
// are. A zero x scale counts as hidden. Where a frame appears twice, the one found later wins.
void findPictures(Node& node, Pictures& found) {
    const Size size = node.contentSize();
    auto* sprite = dynamic_cast<Sprite*>(&node);
    if (sprite && sprite->frame() && node.scaleX() != 0) {
        found[sprite->frame().get()] = node.toWorld({size.width / 2, size.height / 2});
    }
    for (const auto& child : node.children()) findPictures(*child, found);
}

TEST(RagdollAndSkeleton, NothingJumpsWhenOneTakesOverForTheOther) {
    PlayDriver driver;
    driver.start();
    driver.runUntil("MainMenuLayer");
    for (const char* theater : {"Indian", "Orien", "Euro"}) {
        frameCache().addSheet("PupSheet_" + std::string(theater) + "1-hd.plist");
    }
    for (int i = 0; i <= static_cast<int>(PuppetLook::EuroSideMirrored2); ++i) {
        const PuppetLook look{i};
        const std::string name(isFront(look) ? frontPuppetRow(look).puppet.skeleton
                                             : sidePuppetRow(look).puppet.skeleton);
        SCOPED_TRACE(name + (isMirrored(look) ? " mirrored" : ""));
        TrialFight trial;
        RagdollWorld world;
        Puppet puppet;
        puppet.ragdoll = std::make_shared<Ragdoll>(trial.fight, world, look, puppet);
        puppet.ragdoll->enterPlay({500, 700}, {1, 1});
        // Half a second without moving lets the body come to rest before it is measured.
        for (int i = 0; i < 30; ++i) {
            world.step(tick);
            puppet.ragdoll->moveBy(0);
        }
        Pictures ragdoll;
        findPictures(*trial.getBatchNode("PupSheet1"), ragdoll);

        SkeletonCache::sharedSkeletonCache().cacheSkeleton(name);
        auto skeleton = SkeletonCharacter::characterOfType(name, {0, 0}, &trial);
        if (isMirrored(look)) skeleton->setXFlip();
        skeleton->setDefaultFrame();
        // The place is worked out from the skeleton that is passed in, so flip and default frame
        // are set before.
        skeleton->setPosition(puppet.ragdoll->getSkeletonPosition(*skeleton));
        skeleton->playAnimation(isFront(look) ? "bottom_left" : "attack_both", false);
        // A tiny step puts on the animation's first pose with hardly any movement.
        skeleton->updateAnimation(0.0001f);
        // The ragdoll's pictures have to leave the batch node before the second search, or they
        // would be taken for the skeleton's. It cannot go earlier, as it has just given the
        // skeleton its place.
        puppet.ragdoll = nullptr;
        Pictures character;
        findPictures(*trial.getBatchNode("PupSheet1"), character);

        int compared = 0;
        for (const auto& [frame, position] : ragdoll) {
            const auto other = character.find(frame);
            if (other == character.end()) continue;
            ++compared;
            const Point jump = other->second - position;
            EXPECT_LT(std::hypot(jump.x, jump.y), 4) << jump.x << " " << jump.y << " of " << compared;
        }
        // Frames without a partner are skipped above, so without this a look that shares none
        // would pass unchecked.
        EXPECT_GE(compared, 8);
    }
}

}  // namespace
