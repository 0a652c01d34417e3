// A character of a few plain parts: how it is posed, hit, broken and lit up.
#include "SkeletonAnimation/SkeletonCharacter.h"

#include <gtest/gtest.h>

#include <glm/geometric.hpp>

#include "App/GameState.h"
#include "App/StatisticsManager.h"
#include "SkeletonStage.h"
#include "actions/Actions.h"
#include "graphics/AnimationCache.h"
#include "sound/Audio.h"

namespace {

// Compares each axis on its own; the default tolerance only takes up the rounding of float sums
// and rotations.
void expectNear(Point place, Point expected, float tolerance = 0.01f) {
    EXPECT_NEAR(place.x, expected.x, tolerance);
    EXPECT_NEAR(place.y, expected.y, tolerance);
}

// The fixture is its own collision delegate: what a character reports through bodyCollided gathers
// in struck_, where a test can read it as one line.
class SkeletonCharacterTest : public testing::Test, public PhysicsCollision_Delegate {
protected:
    SkeletonCharacterTest() {
        Audio::setSilent(true);
        // This must be in the cache before make() is called, because the parts name it as their
        // picture. All parts share its size of 40 by 20, so the centre of an unturned part lies 20
        // to the right of its upper left corner and 10 below it. Most places expected in these
        // tests follow from that.
        frameCache().add("part.png", std::make_shared<SpriteFrame>(nullptr, Rect{0, 0, 40, 20}));
        stage_ = std::make_unique<SkeletonStage>();
        stage().showScene(stage_->scene().ref<Scene>());
        stage().tick();
    }
    ~SkeletonCharacterTest() override {
        // Members would otherwise be destroyed only after this body, so the stage is dropped by
        // hand to be gone before the shared instances are reset.
        stage_ = nullptr;
        sharedInstances::reset();
    }

    // "wave" moves the body up, turns the arm and loses the hat after its first frame.
    Ref<SkeletonCharacter> make(std::string_view type,
                                std::vector<std::string> parts = {"body", "arm", "head"}) {
        auto data = std::make_shared<SkeletonData>();
        for (const std::string& part : parts) data->parts.push_back({.name = part, .fileName = "part.png"});
        // An offset's y counts downwards: {10, 30} on a character at {100, 200} puts the body's
        // corner at {110, 170}. The inner lists follow the order of the parts, here body, arm and
        // head, and an empty list means a part without frames.
        data->animations = {
            {"wave", 3, {{{{10, 30}}, {{10, 10}}, {{10, 0}}}, {{}, {}, {{}, 90}}, {{{5, -5}}}}, {}},
            {"default", 1, {{{{10, 30}}}, {}, {{{0, -50}}}}, {}}};
        // The lists above are written for three parts. With one or two, the spare lists are cut
        // off, so that frames and parts still share the same index.
        for (auto& animation : data->animations) animation.frames.resize(parts.size());
        return std::make_shared<SkeletonCharacter>(type, data, Point{100, 200}, stage_.get());
    }
    // The index counts the children of that sheet, not the parts of the character: a glove may be
    // number 0 here and part 1 of its skeleton. at() throws if the sheet was never asked for,
    // whereas count() goes through getBatchNode, which makes the sheet and so answers 0.
    SkeletonSpriteElement& shown(const char* sheet, size_t index) {
        return static_cast<SkeletonSpriteElement&>(*stage_->sheets.at(sheet)->children()[index]);
    }
    size_t count(const char* sheet) { return stage_->getBatchNode(sheet)->children().size(); }
    static void run(int ticks) {
        for (int i = 0; i < ticks; ++i) stage().tick();
    }
    static void load(const std::string& name) {
        auto frame = std::make_shared<SpriteFrame>(nullptr, Rect{0, 0, 10, 10});
        animationCache().add(name, std::make_shared<Animation>(Animation{{frame, frame, frame}, 0.1f}));
    }
    // The defaults make a blow that is both counted and told to the delegate. The table of cases
    // changes the place, the body part or the force from there.
    static PhysicsShapeObject fist(Point place, BodyPart part = BodyPart::LeftGlove, float force = 1) {
        PhysicsShapeObject shape;
        shape.createCircleShape(5);
        shape.setPosition(place);
        shape.setbodyPart_(part);
        shape.setforce_(force);
        return shape;
    }
    // Names are joined in the order they come, each with a blank behind it, so two struck parts
    // read "arm head ".
    void bodyCollided(BodyPart, const std::string& part) override { struck_ += part + " "; }

    std::unique_ptr<SkeletonStage> stage_;
    // An aliasing pointer: it owns a spare int and merely points at the fixture, so a character
    // can hold it as a Ref without ever deleting the fixture.
    Ref<PhysicsCollision_Delegate> delegate_{std::make_shared<int>(), this};
    std::string struck_;
};

TEST_F(SkeletonCharacterTest, PosesItsPartsAboutItsPlace) {
    auto character = make("IndianSide_1");
    character->playAnimation("wave", true);
    // playAnimation poses the first frame at once, before an update has run.
    expectNear(shown("PupSheet1", 0).position(), {110, 170});
    expectNear(character->getPositionSkeletonPart("body"), {130, 160});
    // The first update only announces frame 0, which is posed already, so it takes three to reach
    // frame 2. There the body's offset is {10, 0}: corner {110, 200}, centre {130, 190}.
    for (int i = 0; i < 3; ++i) character->updateAnimation(1 / 24.0f);
    expectNear(character->getPositionSkeletonPart("body"), {130, 190});
    // The corner stays at {100, 200}, and the clockwise turn takes the centre's distance from it,
    // {20, -10}, to {-10, -20}.
    expectNear(character->getPositionSkeletonPart("arm"), {90, 180});  // a quarter turn about its corner
    EXPECT_EQ(shown("PupSheet1", 2).opacity(), 0);                     // no frames left
    expectNear(character->getPositionSkeletonPart("tail"), {0, 0});

    character->setXFlip();
    character->playAnimation("wave", true);
    // Flipping mirrors the offset and the part itself about the character's x: 100 - 10 - 20 = 70.
    expectNear(character->getPositionSkeletonPart("body"), {70, 160});
    character->setPosition({500, 200});
    expectNear(character->getPositionSkeletonPart("body"), {70, 160});  // until the next frame
    character->updateAnimation(1 / 24.0f);
    expectNear(character->getPositionSkeletonPart("body"), {470, 160});

    // Letting go of the character must take its sprites out of the sheet, which lives on in the
    // stage.
    character = nullptr;
    EXPECT_EQ(count("PupSheet1"), 0u);
}

TEST_F(SkeletonCharacterTest, TheMarionetteHangsByTheHead) {
    auto character = make("IndianSide_1");
    character->setDefaultFrame();
    // "default" puts the head's corner at {100, 250} and its centre at {120, 240}. The ragdoll
    // point is the character's place as measured from that centre, here {-20, -40}; the default
    // frame has to be posed first for it to mean anything.
    expectNear(character->getPosition() - character->getRagdollPoint(), {120, 240});
}

TEST_F(SkeletonCharacterTest, PartsGoToTheSheetOfTheirKind) {
    // The costume decides the anchors of the gloves, so it is stored before the arm is made.
    StatisticsManager::sharedStatisticsManager().setValue("Costume_Punch", codeOf(CostumeId::SnakeGlove));
    auto arm = make("Bimzo_Left", {"lower", "glove_R", "glove_L"});
    EXPECT_EQ(count("BimzoBody"), 1u);
    EXPECT_EQ(shown("BimzoBody", 0).z(), -1);
    expectNear(shown("BimzoGlove", 0).anchor(), {0.039f, 0.992f}, 1e-5f);
    expectNear(shown("BimzoGlove", 1).anchor(), {0, 0.992f}, 1e-5f);
    arm->setXFlip();
    // Flipped, both gloves get 1 - 0.039 = 0.961, although the left one had 0 before: the mirrored
    // anchor isn't simply worked out from the unflipped one.
    for (size_t glove : {0, 1}) expectNear(shown("BimzoGlove", glove).anchor(), {0.961f, 0.992f}, 1e-5f);

    // Like the costume, the theater is chosen before the character is made.
    GameState::sharedGameState().setgameTheater_(TheaterId::Oriental);
    auto hydra = make("Hydra_C", {"neck", "head"});
    hydra->setXFlip();
    expectNear(shown("Hydra", 1).anchor(), {0.76f, 1}, 1e-5f);
}

TEST_F(SkeletonCharacterTest, TellsWhichPartsAreStruck) {
    auto character = make("IndianSide_1");
    character->setPhysicsShapesDelegate(delegate_);
    // Body: x 110 to 150, y 150 to 170. Arm: x 100 to 140, y 180 to 200. Head: x 105 to 145, y 185
    // to 205. A fist of radius 5 at {135, 155} therefore meets the body alone, and one at {120,
    // 185} meets arm and head but stays 10 above the body.
    character->playAnimation("wave", false);  // body and head apart, the arm between them
    const struct {
        PhysicsShapeObject by;
        // The number of parts touched, which can be more than the delegate hears of: a forearm or
        // a blow without force is counted but not told.
        int hits;
        std::string told;
    } cases[] = {
        {fist({135, 155}), 1, "body "},
        {fist({120, 185}), 2, "arm head "},
        {fist({135, 155}, BodyPart::RightWrist), 1, "body "},
        {fist({135, 155}, BodyPart::Forearm), 1, ""},
        {fist({135, 155}, BodyPart::LeftGlove, 0), 1, ""},
        {fist({300, 155}), 0, ""},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(character->checkCollision(each.by), each.hits);
        // exchange empties struck_ as it reads it, so no case sees the names of the one before.
        EXPECT_EQ(std::exchange(struck_, ""), each.told);
    }
    character->breakPart("body");
    EXPECT_EQ(character->checkCollision(fist({135, 155})), 0);
    character->resetSkeleton();
    character->stopAnimation();
    // With the animation stopped the parts move at once, and the fist is shifted by the same 1000.
    character->setPosition({1100, 200});
    EXPECT_EQ(character->checkCollision(fist({1135, 155})), 1);
    character->deletePhysicsShapesDelegate("body");
    EXPECT_EQ(character->checkCollision(fist({1135, 155})), 0);
    character->resetSkeleton();
    struck_ = "";
    // Resetting brings back the shape, so the hit is counted again, but the delegate is no longer
    // told of it.
    EXPECT_EQ(character->checkCollision(fist({1135, 155})), 1);
    EXPECT_EQ(struck_, "");

    // The octopus: a skin with boxes half the size, and bones without any.
    EXPECT_EQ(make("right_t1")->checkCollision(fist({103, 197})), 0);
    // Nothing has been posed yet, so the three parts lie on one another and are all struck.
    EXPECT_EQ(make("right_t1")->checkCollision(fist({120, 190})), 3);
    EXPECT_EQ(make("right_t1Bone")->checkCollision(fist({120, 190})), 0);
}

TEST_F(SkeletonCharacterTest, ADestroyedOneRestsUntilItIsMadeWhole) {
    auto character = make("IndianSide_1");
    character->playAnimation("wave", true);
    character->destroy();
    // Neither playing nor a new opacity may wake a destroyed character; only resetSkeleton does,
    // and it gives the full 255 and not the 200 asked for in between.
    character->playAnimation("wave", true);
    character->setSkeletonOpacity(200);
    EXPECT_FALSE(character->isPlayingAniamtion());
    EXPECT_EQ(shown("PupSheet1", 0).opacity(), 0);
    character->setPosition({600, 200});
    character->resetSkeleton();
    EXPECT_EQ(shown("PupSheet1", 0).opacity(), 255);
    // A place set while destroyed doesn't show after the reset; the next setPosition moves the
    // parts, to 600 + 10.
    expectNear(shown("PupSheet1", 0).position(), {110, 170});
    character->setPosition({600, 200});
    expectNear(shown("PupSheet1", 0).position(), {610, 170});
}

TEST_F(SkeletonCharacterTest, WhatIsBrokenOffStaysUnseenUntilItIsMadeWhole) {
    auto character = make("IndianSide_1");
    character->playAnimation("wave", false);
    character->breakPart("body");
    character->showSkeletonPart("body");
    character->setSkeletonOpacity(200);
    // Showing the part, setting the opacity of the whole and even a fade running on the sprite
    // itself must all fail to bring a broken part back, while the unbroken arm takes the 200.
    shown("PupSheet1", 0).runAction(act::fadeIn(0.05f));
    run(5);
    EXPECT_EQ(shown("PupSheet1", 0).opacity(), 0);
    EXPECT_EQ(shown("PupSheet1", 1).opacity(), 200);
    // "All" stands for the whole character and also hides each part.
    character->deletePhysicsShapesDelegate("All");
    for (size_t part : {0, 1, 2}) EXPECT_EQ(shown("PupSheet1", part).opacity(), 0);

    character->stopAnimation();
    character->resetSkeleton();
    for (size_t part : {0, 1, 2}) EXPECT_EQ(shown("PupSheet1", part).opacity(), 255);
    expectNear(shown("PupSheet1", 2).position(), {100, 250});  // "default" again
}

TEST_F(SkeletonCharacterTest, ShakesAndFliesWhilePlaying) {
    auto character = make("Hydra_C");
    character->playAnimation("wave", true);
    character->shake(0.2f, {20, 20});
    run(3);
    EXPECT_GT(glm::distance(shown("Hydra", 0).position(), Point(110, 170)), 0.1f);
    // Ticks move the shake on and updates the animation, so both are run together. Twelve updates
    // of 1/60 make up the 0.2 given to the shake, and playing anew must then find no trace of it
    // in the position.
    for (int i = 0; i < 12; ++i) {
        run(1);
        character->updateAnimation(1 / 60.0f);
    }
    character->playAnimation("wave", true);
    expectNear(shown("Hydra", 0).position(), {110, 170});

    stage_->boss = MonsterType::Hydra;
    character->moveSkeleton({0, 500});
    run(9);
    // A frame posed in mid-flight must not pull the parts back: they still arrive at 170 + 500.
    // The next frame after the flight is measured from the character's own place again, 200 - 10 =
    // 190.
    character->updateAnimation(1 / 24.0f);
    run(9);
    expectNear(shown("Hydra", 0).position(), {110, 670}, 0.1f);
    character->updateAnimation(1 / 24.0f);
    expectNear(shown("Hydra", 0).position(), {110, 190});
}

TEST_F(SkeletonCharacterTest, GreySpellsGiveTheColourBack) {
    auto character = make("IndianSide_1");
    const Color cyan{0, 255, 255};
    character->changeHue(180, 1, 1);
    // The second spell begins while the parts are grey already. If that grey were taken for the
    // colour to return to, Normal would no longer give cyan.
    for (int spell = 0; spell < 2; ++spell) {
        character->setSkeletonColor(SkeletonColor::Grey);
        run(4);
        EXPECT_EQ(shown("PupSheet1", 1).color(), (Color{175, 175, 175}));
    }
    character->setSkeletonColor(SkeletonColor::Normal);
    EXPECT_EQ(shown("PupSheet1", 1).color(), cyan);
    character->setSkeletonColor(SkeletonColor::Grey);
    // Normal comes before the grey has had a tick, and the ticks after it must not let a leftover
    // change of colour win.
    character->setSkeletonColor(SkeletonColor::Normal);
    run(4);
    EXPECT_EQ(shown("PupSheet1", 1).color(), cyan);
}

TEST_F(SkeletonCharacterTest, ThreeFlashesAtATime) {
    load("flash");
    auto character = make("IndianSide_1");
    auto flashes = [&] { return shown("PupSheet1", 0).children().size(); };
    character->playVFX("flash", "body", {5, 0}, 1, 5, false);
    // The flash is a child of the part, so its place is counted within the part: the middle {20,
    // 10} plus the offset {5, 0}.
    expectNear(shown("PupSheet1", 0).children()[0]->position(), {25, 10});
    // Together with the first this asks for four, and the fourth is refused.
    for (int i = 0; i < 3; ++i) character->playVFX("flash", "body", {0, 0}, 1, 5, false);
    EXPECT_EQ(flashes(), 3u);
    run(20);
    EXPECT_EQ(flashes(), 0u);

    // An unknown part and a broken one get no flash, nor do they take a place from the two on the
    // body that follow.
    character->playVFX("flash", "tail", {0, 0}, 1, 5, false);
    character->breakPart("arm");
    character->playVFX("flash", "arm", {0, 0}, 1, 5, false);
    for (int i = 0; i < 2; ++i) character->playVFX("flash", "body", {0, 0}, 1, 5, false);
    EXPECT_EQ(flashes(), 2u);
    character->playVFX("flash", "head", {0, 0}, 1, 5, false);
    // Clears the flashes of the named part only; the one on the head remains.
    character->removeVfxSprite("body");
    EXPECT_EQ(flashes(), 0u);
    EXPECT_EQ(shown("PupSheet1", 2).children().size(), 1u);
}

TEST_F(SkeletonCharacterTest, BurstsEndByThemselves) {
    load("burst");
    auto character = make("IndianSide_1");
    character->playHitVFX("burst", "body", {7, 0}, 1, true, Degrees(45));
    character->playAuraHitVFX("burst", "body", {0, 9}, false, Degrees(0));
    // Bursts lie in sheets of their own and start from the part's corner {100, 200}, unlike the
    // flashes, which start from its middle.
    expectNear(shown("PupSheet2", 0).position(), {107, 200});
    expectNear(shown("Aura", 0).position(), {100, 209});
    run(20);
    EXPECT_EQ(count("PupSheet2") + count("Aura"), 0u);
}

TEST_F(SkeletonCharacterTest, GlowsStayOnTheGloveUntilRemoved) {
    for (const char* name : {"Aura", "FirePunch_Idle", "COIN_MAGNET"}) load(name);
    auto arm = make("Bimzo_Left", {"glove_L"});
    arm->playPunchVFX("Aura", "glove_L", 1, 8, false, {0, 0});
    EXPECT_EQ(shown("BimzoGlove", 0).opacity(), 255);
    arm->playPunchVFX("FirePunch_Idle", "glove_L", 1, 8, false, {0, 0});
    // The fire takes the place of the glove, which is hidden under it, while the aura leaves the
    // glove in sight.
    EXPECT_EQ(shown("BimzoGlove", 0).opacity(), 0);
    // Asking twice must not stack a second magnet glow on the first.
    for (int i = 0; i < 2; ++i) arm->playMagnetVFX("COIN_MAGNET", "glove_L", 1, false, {0, 0});
    EXPECT_EQ(count("CommonB"), 1u);

    stage_->sheets["BimzoGlove"]->setPosition({0, 20});  // as the hero's layer lies
    arm->setPosition({300, 300});
    arm->updatePunchVFXPos("glove_L");
    // The glove's middle is {320, 290} within its own sheet, and that sheet lies 20 higher. The
    // glows are in other sheets, so the shift must be added for them to sit on the glove.
    const Point middle{320, 310};
    for (const char* sheet : {"Aura", "Punch", "CommonB"}) expectNear(shown(sheet, 0).position(), middle);
    arm->setPosition({1024, 300});
    arm->updatePunchVFXPos("glove_L");
    // At x = 1024 the punch glow is hidden, but the magnet's stays visible.
    EXPECT_EQ(shown("Punch", 0).opacity(), 0);
    EXPECT_EQ(shown("CommonB", 0).opacity(), 255);

    arm->removePunchVfxSprite();
    // Removing the punch glows leaves the magnet's alone; that one goes with the character.
    EXPECT_EQ(count("Aura") + count("Punch"), 0u);
    arm = nullptr;
    EXPECT_EQ(count("CommonB"), 0u);
}

}  // namespace
