// Puppets on the stage with all that makes them live: strings, animations, effects, hits. One picture to
// look at: "puppets.png" in the working folder.
#include <gtest/gtest.h>

#include <set>

#include "Effects/ShakeAction.h"
#include "Effects/VRope.h"
#include "Effects/VisualEffects.h"
#include "PlayDriver.h"
#include "SkeletonAnimation/SkeletonCache.h"
#include "SkeletonAnimation/SkeletonCharacter.h"
#include "SkeletonStage.h"
#include "TestFolder.h"
#include "Widgets/Makers.h"
#include "graphics/AnimationCache.h"
#include "graphics/TextureCache.h"

namespace {

constexpr float tick = 1.0f / 60;

// Plays the owner of a character: it is the delegate for animation events as well as for hits, and
// notes their names in sets. Repeats count once, and the test asks afterwards what has arrived.
struct Puppet : Object, SkeletonCharacter_Delegate, PhysicsCollision_Delegate {
    Puppet(std::string_view skeleton, Point place, FightStage& stage) {
        SkeletonCache::sharedSkeletonCache().cacheSkeleton(std::string(skeleton));
        character = SkeletonCharacter::characterOfType(skeleton, place, &stage);
    }
    // Kept out of the constructor because shared_from_this() has no owner to share before
    // make_shared has finished. The puppet must already be held by a shared_ptr here.
    void join(Node& layer) {
        auto self = std::static_pointer_cast<Puppet>(shared_from_this());
        character->setdelegate_(self);
        character->setPhysicsShapesDelegate(self);
        for (auto& string : strings) {
            // Both ends start at the origin; update() moves them to their places.
            string = VRope::createWithPoints({0, 0}, {0, 0}, layer, textureCache().load("thread-hd.png"));
        }
        scheduleUpdate();
    }
    void update(float dt) override {
        // The pose moves first, or the threads would hang from the hands of the frame before.
        character->updateAnimation(dt);
        Point hands[] = {character->getPositionLeftThread(), character->getPositionRightThread()};
        for (int i = 0; i < 2; ++i) {
            // The upper end takes the hand's own x, so the thread runs straight up to 800 wherever
            // the hand swings.
            strings[i]->resetWithPoints({hands[i].x, 800}, hands[i]);
            strings[i]->updateSprites();
        }
    }
    void executeEvent(const std::string& type, const std::string& /*info*/) override { events.insert(type); }
    void bodyCollided(BodyPart, const std::string& part) override { struck.insert(part); }

    Ref<SkeletonCharacter> character;
    Ref<VRope> strings[2];
    std::set<std::string> events;
    std::set<std::string> struck;
};

TEST(PuppetShow, PuppetsPlayAndAreHit) {
    LogLines log;
    PlayDriver driver;
    driver.start();
    driver.runUntil("MainMenuLayer");
    for (const char* sheet : {"PupSheet_Indian1-hd.plist", "CommonC-hd.plist", "Default_Punch-hd.plist",
                              "Indian_Theatre_Back1-hd.plist"}) {
        frameCache().addSheet(sheet);
    }
    animationCache().add("NORMAL_HITFX", "Default_Hit/DefaultPunch_Hit_%d.png", 0, 3, 0.03f);

    SkeletonStage fight;
    put(fight.scene(), Sprite::fromFrame("Indian_Theatre_Back1.png"), {512, 384});
    auto front = std::make_shared<Puppet>("IndianFrontFacing_1", Point(330, 420), fight);
    auto side = std::make_shared<Puppet>("IndianSide_1", Point(760, 460), fight);
    side->character->setXFlip();
    for (const auto& puppet : {front, side}) puppet->join(fight.scene());
    front->character->playAnimation("centre_right", true);
    side->character->playAnimation("attack_both", true);
    stage().showScene(std::static_pointer_cast<Scene>(fight.scene().shared_from_this()));
    driver.run(0.6);

    // A fist flies through the front puppet from the right.
    PhysicsShapeObject fist;
    fist.createCircleShape(30);
    fist.setbodyPart_(BodyPart::RightGlove);
    fist.setforce_(1);
    auto glove = put(fight.scene(), Sprite::fromFrame("Hand/Bimzo_Glove_L.png"), {0, 0}, 1, 5);
    glove->setFlip(true);
    VisualEffects effects(fight);
    // Read once: the fist aims at where the head was when it set off, although the puppet keeps
    // moving.
    Point head = front->character->getPositionHeadThread();
    // From 150 down to 0 by 10 makes at most 16 places, one tick each; the first that touches ends
    // the flight.
    for (float way = 150; way >= 0; way -= 10) {
        Point place = head + Point(way, 0);
        // The sprite is only the picture and the shape does the hitting, so both have to move
        // together.
        glove->setPosition(place);
        fist.setPosition(place);
        if (front->character->checkCollision(fist) > 0) {
            effects.playVFX("NORMAL_HITFX", head);
            front->character->shake(0.3f, {8, 4});
            break;
        }
        driver.run(tick);
    }
    // The shake lasts 0.3 seconds, so it is still under way when the picture is taken.
    driver.run(0.05);
    EXPECT_TRUE(saveImage(driver.screenshot(), "puppets.png"));
    EXPECT_FALSE(front->struck.empty());
    // The fist is only offered to the front puppet, so a hit noted here would have reached the
    // wrong delegate.
    EXPECT_TRUE(side->struck.empty());
    EXPECT_FALSE(front->events.empty());
    EXPECT_EQ(log.take(), std::vector<std::string>());
}

}  // namespace
