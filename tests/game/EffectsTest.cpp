// What moves and bursts in a fight, on a stage without a window.
#include "Effects/VisualEffects.h"

#include <gtest/gtest.h>

#include <map>
#include <numbers>
#include <set>

#include "ActingNode.h"
#include "Curves/LagrangeMoveTo.h"
#include "Effects/FightStage.h"
#include "Effects/ShakeAction.h"
#include "Effects/SpinLayer.h"
#include "Effects/ZKAnimate.h"
#include "actions/Actions.h"
#include "base/Log.h"
#include "graphics/Sprite.h"
#include "scene/Stage.h"
#include "sound/Audio.h"

namespace {

// Runs movements and animations on a stage that is advanced by hand, and checks where nodes stand
// and what is shown. EffectsTest moves the node of ActingNode and records its path.
// VisualEffectsTest also plays the fight's stage: VisualEffects asks it for sheets, scene, monster
// and special power-up, and the tests then count or inspect the sprites that were added to those
// nodes. Time passes only through ticks, so an effect keeps its place until a test runs the stage
// on.
class EffectsTest : public ActingNode {
protected:
    // The places that the node takes, tick by tick.
    std::vector<Point> path(float seconds) {
        std::vector<Point> places;
        // Rounds instead of cutting off, as a product such as 59.0f / 60 * 60 may come out just
        // below 59 and lose a tick.
        for (int ticks = static_cast<int>(std::lround(seconds * 60)); ticks > 0; --ticks) {
            stage().tick();
            places.push_back(node_->position());
        }
        return places;
    }
};

TEST_F(EffectsTest, AShakeStaysInReachFadesAndGivesItsOffsetBack) {
    node_->setPosition({100, 50});
    node_->runAction(ShakeAction::actionWithDuration(1, {12, 16}));
    // Runs along with the shake, which therefore has to add its offset to the position and may not
    // set the position outright.
    node_->runAction(act::moveBy(1, {60, 0}));
    float farthest = 0;
    std::vector<Point> places = path(1);
    for (size_t i = 0; i < places.size(); ++i) {
        float progress = static_cast<float>(i + 1) / 60;
        // Takes the straight movement away, so that the shake alone remains. After tick 30 the
        // node should be at x 130, and the shake may reach 6 to the side and 8 up or down.
        Point offset = places[i] - Point(100 + 60 * progress, 50);
        EXPECT_LE(std::abs(offset.x), 12 * (1 - progress) + 0.01f);
        EXPECT_LE(std::abs(offset.y), 16 * (1 - progress) + 0.01f);
        farthest = std::max(farthest, std::abs(offset.y));
    }
    // A shake that did nothing would pass the limits above, so it must also have gone somewhere.
    EXPECT_GT(farthest, 5);
    EXPECT_NEAR(node_->position().x, 160, 0.01f);
    EXPECT_NEAR(node_->position().y, 50, 0.01f);
}

TEST_F(EffectsTest, AShakeThatIsCutShortGivesItsOffsetBackToo) {
    // The plus turns both lambdas into plain function pointers, which gives the list a single
    // type. Removal has to come second, as the node is out of the scene afterwards.
    for (auto cut :
         {+[](Node& node) { node.stopAllActions(); }, +[](Node& node) { node.removeFromParent(); }}) {
        node_->setPosition({0, 0});
        node_->runAction(ShakeAction::actionWithDuration(1, {20, 20}));
        run(0.1f);
        EXPECT_NE(node_->position(), Point(0, 0));
        cut(*node_);
        EXPECT_EQ(node_->position(), Point(0, 0));
    }
}

TEST_F(EffectsTest, AShakeMayJumpOnlySoManyTimes) {
    node_->runAction(std::make_shared<ShakeAction>(1, Point(20, 20), ShakeFade::Steady, 5));
    // Stops one tick before the end, where the offset is given back and would add another place.
    // Neighbouring equal places are then merged, which leaves one for each jump.
    std::vector<Point> places = path(59.0f / 60);
    places.erase(std::unique(places.begin(), places.end()), places.end());
    EXPECT_EQ(places.size(), 5u);
}

TEST_F(EffectsTest, ACurvedFlightStartsWhereTheNodeIsAndPassesItsPoints) {
    node_->setPosition({-30, 5});
    node_->runAction(LagrangeMoveTo::create(100.0f / 60, {100, 80}, {250, -40}, {300, 10}));
    std::vector<Point> places = path(100.0f / 60);
    // The flight takes 100 ticks and has to meet the points at ticks 33, 66 and 100. The node
    // covers several units in a tick, so with this tolerance even a third of a tick would show.
    const std::pair<size_t, Point> stops[] = {{33, {100, 80}}, {66, {250, -40}}, {100, {300, 10}}};
    for (const auto& [tick, place] : stops) {
        EXPECT_NEAR(places[tick - 1].x, place.x, 0.05f) << tick;
        EXPECT_NEAR(places[tick - 1].y, place.y, 0.05f) << tick;
    }
    EXPECT_LT(std::abs(places[0].x + 30), 20) << "no jump at the start";
}

TEST_F(EffectsTest, AnAnimationMayBeginPartWay) {
    auto frames = std::make_shared<Animation>();
    for (int i = 0; i < 10; ++i) frames->frames.push_back(std::make_shared<SpriteFrame>());
    frames->secondsPerFrame = 0.1f;
    auto sprite = std::make_shared<Sprite>();
    scene_->addChild(sprite);
    auto animate = std::make_shared<ZKAnimate>(frames);
    // Half a second into frames of 0.1 seconds is frame 5. After another 0.25 seconds the time is
    // 0.75, which is frame 7. The last run passes the full second, so the animation stops and
    // stays on frame 9.
    animate->setTime(0.5f);
    sprite->runAction(animate);
    run(0.25f);
    EXPECT_EQ(animate->getFrameIndex(), 7);
    EXPECT_EQ(sprite->frame(), frames->frames[7]);
    EXPECT_NEAR(animate->getTimeDuration(), 0.75f, 0.001f);
    run(0.3f);
    EXPECT_EQ(animate->getFrameIndex(), 9);
    EXPECT_FALSE(animate->isRunning());
}

// A wheel of eight divisions, 45 degrees each, about the centre 200, 200. The two overrides let a
// test close divisions and count the clicks.
struct Wheel : SpinLayer {
    Wheel() : SpinLayer({400, 400}, 8) {}
    bool mayStopOn(int division) override { return !forbidden.contains(division); }
    void playClick() override { ++clicks; }
    std::set<int> forbidden;
    int clicks = 0;
};

TEST_F(EffectsTest, AWheelFollowsTheFingerAndStopsOnADivisionThatItMay) {
    auto wheel = std::make_shared<Wheel>();
    scene_->addChild(wheel);
    stage().tick();

    wheel->forbidden = {2, 3};
    wheel->spinToSegment(2);
    run(2);
    EXPECT_EQ(wheel->currentDivision(), 1) << "the nearest neighbour, as 3 is closed too";
    EXPECT_FLOAT_EQ(wheel->contentNode().rotation(), -45);
    EXPECT_EQ(wheel->clicks, 2) << "when the division changes and when it stops";

    // A quarter turn counter-clockwise, a little short of the next division.
    wheel->forbidden = {};
    // A point 150 from the centre, at an angle counted counter-clockwise from the right.
    auto finger = [&](float degrees) {
        return Point(200 + 150 * std::cos(radians(degrees)), 200 + 150 * std::sin(radians(degrees)));
    };
    Touch touch(1, finger(0));
    ASSERT_TRUE(wheel->touchBegan(touch));
    // Ends 80 degrees on. From -45 the wheel comes to -125, which lies nearest to -135, the place
    // of division 3.
    for (float angle = 0; angle <= 80; angle += 10) {
        Touch moved(1, finger(angle));
        wheel->touchMoved(moved);
        run(0.5f);
    }
    wheel->touchEnded(touch);
    run(2);
    EXPECT_EQ(wheel->currentDivision(), 3);

    // Inside the square of 400 but about 269 from the centre, so the touch is judged by the
    // circle.
    Touch outside(1, {390, 390});
    EXPECT_FALSE(wheel->touchBegan(outside));
}

// A fight with a few sheets, whose every effect has an animation of half a second.
class VisualEffectsTest : public EffectsTest, public FightStage {
protected:
    VisualEffectsTest() {
        Audio::setSilent(true);
        setLogListener([this](LogLevel, const std::string& line) { log_ += line; });
        for (const char* name : {"CommonC", "CommonD", "MonsterHit", "PupSheet2", "MaskSheetPHW", "Punch"}) {
            scene_->addChild(sheets_[name] = Node::create());
        }
    }
    ~VisualEffectsTest() override {
        // The listener writes to log_ through this fixture, so it has to go before the fixture
        // does.
        setLogListener({});
        sheets_.clear();
    }

    Ref<Node> getBatchNode(std::string_view sheet) override {
        auto found = sheets_.find(sheet);
        // Sheets that the constructor didn't make give null, which is how a test gets an effect
        // without its sheet. The map's comparison finds a string_view without making a string of
        // it.
        return found != sheets_.end() ? found->second : nullptr;
    }
    // Effects that go straight into the scene can be found among the children of node_.
    Node& scene() override { return *node_; }
    MonsterType getMonsterType() const override { return MonsterType::Octopus; }
    PowerUpType getActiveSpecialPW() const override { return special_; }

    void load(const std::string& name) {
        auto animation = std::make_shared<Animation>();
        for (int i = 0; i < 5; ++i) animation->frames.push_back(std::make_shared<SpriteFrame>());
        animation->secondsPerFrame = 0.1f;
        animationCache().add(name, animation);
    }
    size_t shown(const char* sheet) { return sheets_[sheet]->children().size(); }
    // New sprites are added at the end. The sheet may not be empty, and its last child has to be a
    // sprite.
    const Sprite& newest(const char* sheet) {
        return static_cast<const Sprite&>(*sheets_[sheet]->children().back());
    }

    std::map<std::string, Ref<Node>, std::less<>> sheets_;
    PowerUpType special_ = PowerUpType::NoSpecial;
    std::string log_;
    // Declared last, so that the members which the stage hands out exist before it and outlive it.
    VisualEffects effects_{*this};
};

TEST_F(VisualEffectsTest, EachPlayerShowsOnlySoManyAtOnce) {
    load("NORMAL_HITFX");
    for (int i = 0; i < 5; ++i) effects_.playVFX("NORMAL_HITFX", {0, 0});
    EXPECT_EQ(shown("CommonC"), 4u);
    // Another player has its own limit, so a fifth sprite appears where the first player could add
    // none. The sprite stays although this player is gone at the end of the line.
    VisualEffects(*this).playVFX("NORMAL_HITFX", {0, 0});
    EXPECT_EQ(shown("CommonC"), 5u);
    // Longer than the half second of the animation. The sprites leave, and with them the places
    // that they took.
    run(0.6f);
    EXPECT_EQ(shown("CommonC"), 0u);
    effects_.playVFX("NORMAL_HITFX", {0, 0});
    EXPECT_EQ(shown("CommonC"), 1u);
}

TEST_F(VisualEffectsTest, SomeTakeEachOthersPlaces) {
    for (const char* name : {"IMONSTER HIT FX", "MASKBITE_FX", "Fire Punch Hit", "Bee Punch Hit",
                             "Spider Punch PuppetDie", "Ice Punch PuppetDie"}) {
        load(name);
    }
    // These bites use up the places that they share with the monster's hit, so that one finds
    // none.
    for (int i = 0; i < 3; ++i) effects_.playVFX("MASKBITE_FX", {0, 0});
    effects_.playVFX("IMONSTER HIT FX", {0, 0});
    EXPECT_EQ(shown("MonsterHit"), 0u);

    effects_.playVFX("Fire Punch Hit", {0, 0});
    effects_.playVFX("Bee Punch Hit", {0, 0});
    EXPECT_EQ(shown("Punch"), 1u);
    // Adds two deaths by ice and one by the spider to the hit already shown, which makes 4.
    for (int i = 0; i < 2; ++i) {
        effects_.playVFX("Ice Punch PuppetDie", {0, 0});
        effects_.playVFX("Spider Punch PuppetDie", {0, 0});
    }
    EXPECT_EQ(shown("Punch"), 4u) << "any number of deaths, but one by the spider";
}

TEST_F(VisualEffectsTest, EachStandsAsItsRowSays) {
    struct Case {
        const char* name;
        bool flip;
        const char* sheet;
        Point position;
        float rotation;
        bool flipX, flipY;
    };
    // The effects are played at 100, 200 and turned by 30 degrees, so other numbers in a row are
    // that effect's own doing. "Fire Punch Hit" moves by -30, 30, but by 25, -15 with its turn
    // reversed when flipped, and "Bee Punch PuppetDie" ignores the turn.
    const Case cases[] = {
        {"NORMAL_DIEFX", true, "CommonC", {100, 200}, 30, false, false},
        {"ORIENMASK2 PHW", true, "MaskSheetPHW", {100, 200}, 30, true, false},
        {"ORIEN4_PHW", false, "PupSheet2", {100, 230}, 30, false, true},
        {"EURO4_PHW2", true, "PupSheet2", {100, 200}, 30, false, true},
        {"INDIAN4_PHW", true, "PupSheet2", {100, 200}, 30, true, false},
        {"INDIAN4_PHW", false, "PupSheet2", {100, 200}, 30, false, true},
        {"Bee Punch PuppetDie", false, "Punch", {100, 200}, 0, false, false},
        {"Fire Punch Hit", false, "Punch", {70, 230}, 30, false, false},
        {"Fire Punch Hit", true, "Punch", {125, 185}, -30, true, false},
    };
    for (const Case& c : cases) {
        load(c.name);
        // A new player for each row, so that sprites from earlier rows don't use up its places.
        VisualEffects(*this).playVFX(c.name, {100, 200}, Radians(std::numbers::pi_v<float> / 6), c.flip);
        const Sprite& sprite = newest(c.sheet);
        EXPECT_EQ(sprite.position(), c.position) << c.name;
        EXPECT_NEAR(sprite.rotation(), c.rotation, 0.001f) << c.name;
        EXPECT_EQ(std::pair(sprite.flipX(), sprite.flipY()), std::pair(c.flipX, c.flipY)) << c.name;
    }
}

TEST_F(VisualEffectsTest, CoinsBurstSeenOnlyUnderTheGoldenPunchAndALittleLater) {
    load("CoinBag_Burst");
    effects_.playVFX("CoinBag_Burst", {0, 0});
    // Without the golden punch the sprite is there but hidden until it goes. With it, it is still
    // hidden after 0.2 seconds and seen after 0.3.
    run(0.4f);
    EXPECT_FALSE(node_->children()[0]->visible());
    run(0.2f);
    EXPECT_TRUE(node_->children().empty());
    special_ = PowerUpType::GoldenPunch;
    effects_.playVFX("CoinBag_Burst", {0, 0});
    run(0.2f);
    EXPECT_FALSE(node_->children()[0]->visible());
    run(0.1f);
    EXPECT_TRUE(node_->children()[0]->visible());
}

TEST_F(VisualEffectsTest, WhatIsNotLoadedShowsAndSoundsNothing) {
    effects_.playVFX("ROCKET_BLAST", {0, 0});
    // A name that no effect has must pass quietly, too.
    effects_.playVFX("no such effect", {0, 0});
    EXPECT_EQ(log_.find(".ogg"), std::string::npos);
    load("ROCKET_BLAST");
    effects_.playVFX("ROCKET_BLAST", {0, 0});
    EXPECT_NE(log_.find("MaskRocketBlast.ogg"), std::string::npos) << "heard even without its sheet";
}

TEST_F(VisualEffectsTest, AnEffectThatGoesWithItsSheetFreesItsPlace) {
    load("Coin_FX");
    effects_.playVFX("Coin_FX", {0, 0});
    sheets_["CommonD"]->removeFromParent();
    // Keeps the old sheet and its sprite alive while a new sheet takes over the name. The place
    // therefore has to come free because the sheet left the scene, and not because the sprite was
    // destroyed.
    Ref<Node> unloaded = std::exchange(sheets_["CommonD"], Node::create());
    scene_->addChild(sheets_["CommonD"]);
    effects_.playVFX("Coin_FX", {0, 0});
    EXPECT_EQ(shown("CommonD"), 1u);
}

}  // namespace
