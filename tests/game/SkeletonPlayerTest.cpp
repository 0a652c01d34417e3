// How skeleton animations play: frames in their time, events, queues, ends. Told as one line of text:
// "a0 a1 stop".
#include "SkeletonAnimation/SkeletonPlayer.h"

#include <gtest/gtest.h>

#include <functional>

#include "TestFolder.h"

namespace {

// The least that can be played: it keeps the number of the frame posed last, and -1 until there is
// one.
class Player : public SkeletonPlayer {
public:
    explicit Player(Ref<const SkeletonData> data) : SkeletonPlayer(std::move(data)) {}
    int posed = -1;

protected:
    void showFrame(const SkeletonAnimation&, int frame) override { posed = frame; }
};

// The fixture is the player's delegate and writes down each call as a word, so that one string
// compares both what was told and in which order.
class SkeletonPlayerTest : public testing::Test, public SkeletonCharacter_Delegate {
protected:
    SkeletonPlayerTest() {
        SkeletonData data;
        for (auto [name, frames] : {std::pair("a", 4), std::pair("b", 2), std::pair("one", 1)}) {
            data.animations.push_back({name, frames, {}, {}});
        }
        // Index 0 is "a", the first pair in the list above. Two events share frame 1, to show that
        // both are told and that the first can keep the second from coming.
        data.animations[0].events = {{1, "hit", ""}, {1, "ring", ""}, {3, "late", ""}};
        data.animations.push_back({"empty", 0, {}, {}});
        player_ = std::make_shared<Player>(std::make_shared<SkeletonData>(data));
        player_->setdelegate_(delegate_);
    }

    // One more frame each step, at the speed of the game.
    std::string run(int steps, float dt = 1 / 24.0f) {
        // The player is checked before each step because an event may have dropped it. The story
        // is emptied as it is returned, so the next run tells only what is new.
        for (int i = 0; i < steps && player_; ++i) player_->updateAnimation(dt);
        return std::exchange(story_, "");
    }

    void characterAnimationStarted(const std::string& name) override { tell(name + ":"); }
    void executeEvent(const std::string& type, const std::string&) override {
        tell(type);
        // Called after the word is written, so whatever the callback causes comes behind the event
        // in the story.
        if (onEvent_) onEvent_();
    }
    void characterFrameChanged(float) override { tell(std::to_string(player_->getcurrentframe())); }
    void characterAnimationLooped(const std::string&) override { tell("end"); }
    void characterAnimationStopped() override { tell("stop"); }
    void tell(const std::string& what) { story_ += (story_.empty() ? "" : " ") + what; }

    // Points at the fixture without owning it; the spare int is what gets counted and deleted.
    Ref<SkeletonCharacter_Delegate> delegate_{std::make_shared<int>(), this};
    Ref<Player> player_;
    std::string story_;
    std::function<void()> onEvent_;
};

TEST_F(SkeletonPlayerTest, FramesComeInTheirTime) {
    std::string shown;
    player_->playAnimation("a", true);
    for (int tick = 0; tick < 15; ++tick) {
        player_->updateAnimation(1 / 60.0f);
        shown += std::to_string(player_->posed);
    }
    // At 24 frames a second a frame lasts 2.5 ticks. Frames therefore change at the first whole
    // tick after 2.5, 5, 7.5 and 10, which are ticks 3, 5, 8 and 10, and no time is lost to
    // rounding.
    EXPECT_EQ(shown, "001122233000112");
    // Half as fast from the next frame on, from where it is.
    player_->setFPS(12);
    shown = "";
    for (int tick = 0; tick < 10; ++tick) {
        player_->updateAnimation(1 / 60.0f);
        shown += std::to_string(player_->posed);
    }
    // Frame 2 came exactly with tick 15. At five ticks a frame, 3 follows with tick 20 and 0 with
    // tick 25.
    EXPECT_EQ(shown, "2222333330");
}

TEST_F(SkeletonPlayerTest, PlaysOnceSomeTimesOrForEver) {
    player_->playAnimation("a", false);
    // The events of a frame are told before its number, and "end" comes in the same step as the
    // last frame. The spare steps show that nothing follows the stop.
    EXPECT_EQ(run(9), "a: 0 hit ring 1 2 late 3 end stop");
    EXPECT_FALSE(player_->isPlayingAniamtion());
    EXPECT_EQ(player_->getcurrentframe(), 3);
    player_->playAnimation("b", true);
    EXPECT_EQ(run(5), "b: 0 1 end 0 1 end 0");
    // A number in place of true or false says how often to play: "end" comes after each round,
    // "stop" only after the second.
    player_->playAnimation("b", 2);
    EXPECT_EQ(run(9), "b: 0 1 end 0 1 end stop");
    player_->playAnimation("one", true);
    EXPECT_EQ(run(2), "one: 0 end 0 end");
}

TEST_F(SkeletonPlayerTest, AQueuedOneFollowsTheLastFrame) {
    // With nothing playing, a queued animation starts at once. The next one waits for the last
    // frame of "b", and ends its loop although it was to play for ever.
    player_->playAnimation("b", true, true);
    player_->playAnimation("a", false, true);
    EXPECT_EQ(run(4), "b: 0 1 end a: 0 hit ring 1");
    EXPECT_EQ(run(9), "2 late 3 end stop");
}

TEST_F(SkeletonPlayerTest, ALongTickLeavesNoFrameOut) {
    player_->playAnimation("a", false);
    // Half a second holds 12 frames, more than "a" has, and yet each frame and event is told once
    // and in order.
    EXPECT_EQ(run(4, 0.5f), "a: 0 hit ring 1 2 late 3 end stop");
}

TEST_F(SkeletonPlayerTest, RetractsToTheFirstFrame) {
    player_->playAnimation("a", true);
    // Leaves the player on frame 2 and throws the story away.
    run(3);
    player_->enableRetractAnimation();
    EXPECT_EQ(run(1), "hit ring 1");
    EXPECT_TRUE(player_->getRetractStatus());
    // Going back tells the events of frame 1 again, and ends at frame 0 with a "stop" but no
    // "end".
    EXPECT_EQ(run(9), "0 stop");
    EXPECT_FALSE(player_->getRetractStatus());

    // Nothing to take back: it must not be waited for.
    player_->enableRetractAnimation();
    EXPECT_FALSE(player_->getRetractStatus());
}

TEST_F(SkeletonPlayerTest, WhatCantPlayChangesNothing) {
    LogLines log;
    player_->playAnimation("b", true);
    // No frames and an unknown name are both refused with a log line, and "b" goes on as if
    // nothing had been asked.
    player_->playAnimation("empty", false);
    player_->playAnimation("nothing", false);
    EXPECT_EQ(log.take().size(), 2u);
    player_->pauseAnimation();
    // "b:" was told when it started; the three steps taken in the pause add nothing and are not
    // made up for afterwards.
    EXPECT_EQ(run(3), "b:");
    player_->resumeAnimation();
    EXPECT_EQ(run(2), "0 1 end");
    EXPECT_EQ(player_->getCurrentAnimation(), "b");
}

TEST_F(SkeletonPlayerTest, AnOwnerMayStartStopAndDropItOnAnEvent) {
    onEvent_ = [this] { player_->playAnimation("b", false); };
    player_->playAnimation("a", true);
    // The new animation cuts off the rest of the old frame: neither "ring" nor the number 1 is
    // told any more.
    EXPECT_EQ(run(3), "a: 0 hit b: 0");
    onEvent_ = [this] { player_->stopAnimation(); };
    player_->playAnimation("a", true);
    EXPECT_EQ(run(5), "a: 0 hit stop");
    // This releases the player from within its own updateAnimation, which must still be able to
    // return, without a further call to the delegate.
    onEvent_ = [this] { player_ = nullptr; };
    player_->playAnimation("a", true);
    EXPECT_EQ(run(5), "a: 0 hit");
}

}  // namespace
