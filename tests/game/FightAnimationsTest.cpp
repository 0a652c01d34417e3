/*
 * Checks that the fight's animations load without complaint, run their frames in the right order
 * and leave the cache when they should. The first test loads real sheets with a PlayDriver running
 * and judges by the log alone. The others load groups into the shared caches, with numbered dummy
 * frames where the order matters, and look the results up by name. Since those caches outlive a
 * test, each of these others ends with a reset.
 */
#include <gtest/gtest.h>

#include <array>

#include "App/Sheets.h"
#include "App/Theaters.h"
#include "Fight/FightAnimations.h"
#include "PlayDriver.h"
#include "TestFolder.h"
#include "graphics/AnimationCache.h"
#include "graphics/FrameCache.h"

namespace {

// A glance at every sheet of the fight: what the game plays by name has to be in them.
TEST(FightAnimations, EveryFrameIsInItsSheets) {
    using enum AnimationGroup;
    const struct {
        std::vector<AnimationGroup> groups;
        std::vector<std::string> sheets;
    } common[] = {
        {{Common, Revive}, {"CommonA-hd", "CommonB-hd", "CommonC-hd", "CommonD-hd", "CommonHQD-hd", "RB-hd"}},
        {{Entry}, {"Entry1-hd", "Entry3-hd"}},
        {{animationsOf(DecorId::FireAura), animationsOf(DecorId::ElectroAura)}, {"Aura_FireAndMagnet-hd"}},
        {{animationsOf(DecorId::NebulaAura), animationsOf(DecorId::DiscoAura)}, {"Aura_NebulaAndSpace-hd"}},
    };
    // The sheets have to be in before the animations are loaded, and they go again at once, so
    // that one group can't borrow a frame from the sheets of another.
    const auto load = [](const auto& groups, const auto& sheets, TheaterId theater) {
        for (const std::string& sheet : sheets) addSheet(sheet);
        for (const AnimationGroup group : groups) loadAnimations(group, theater);
        for (const std::string& sheet : sheets) dropSheet(sheet);
    };
    // The log listens from before the start, so a complaint during start-up fails the test too.
    LogLines log;
    PlayDriver driver;
    driver.start();
    for (const auto& test : common) load(test.groups, test.sheets, TheaterId::Indian);
    for (const Theater& theater : theaters()) {
        const std::string word(theater.word);
        load(std::array{Puppets, Masks, MaskWeapons, Octopus, Hydra},
             std::array{"PupSheet_" + word + "1-hd", "WHPSheet_" + std::string(theater.letter) + "-hd",
                        "MaskAndOcto_" + word + "1-hd", std::string("HydraSheet-hd"),
                        std::string("CommonB-hd")},
             theater.id);
    }
    EXPECT_EQ(log.take(), std::vector<std::string>());
}

// Frames that tell their number by their place.
void addFrames(const std::string& pattern, int count) {
    for (int i = 0; i < count; ++i) {
        std::string name = pattern;
        name.replace(name.find("%d"), 2, std::to_string(i));
        // The frame's number goes into rect.x, where orderOf() reads it back; no texture is needed
        // for that.
        frameCache().add(name, std::make_shared<SpriteFrame>(nullptr, Rect{static_cast<float>(i), 0, 1, 1}));
    }
}
std::string orderOf(const char* animation) {
    std::string order;
    // The result of find() is followed without a check, so the animation has to be loaded before
    // its order is asked.
    for (const auto& frame : animationCache().find(animation)->frames) {
        order += std::to_string(static_cast<int>(frame->rect.x)) + ' ';
    }
    return order;
}

TEST(FightAnimations, FramesRunInTheirOrder) {
    addFrames("IndianFront_1_%d.png", 5);
    addFrames("Face/EuroOcto_%d.png", 10);
    loadAnimations(AnimationGroup::Puppets, TheaterId::Indian);
    loadAnimations(AnimationGroup::Octopus, TheaterId::European);
    // There and back: frames 0 to 4 run up and down again, with 4 shown twice at the turn.
    EXPECT_EQ(orderOf("IndianFront_1_2"), "0 1 2 3 4 4 3 2 1 0 ");
    EXPECT_EQ(orderOf("OctopusHurtAnimation"), "8 9 9 9 9 9 9 9 9 9 9 9 9 9 9 9 9 9 ");
    sharedInstances::reset();
}

// Enemies play it whatever aura he wears.
TEST(FightAnimations, EveryAuraHasItsHit) {
    for (DecorId aura : {DecorId::FireAura, DecorId::NebulaAura, DecorId::DiscoAura, DecorId::ElectroAura}) {
        loadAnimations(animationsOf(aura), TheaterId::Indian);
        EXPECT_TRUE(animationCache().find("AuraHit")) << codeOf(aura);
        // Unloaded before the next turn, or the hit of one aura could pass for that of the next.
        unloadAnimations(animationsOf(aura), TheaterId::Indian);
    }
    sharedInstances::reset();
}

TEST(FightAnimations, APuppetThawsAfterTheFreezePunchHasGone) {
    addFrames("Ice_Punch/Freeze/Freeze_%d.png", 9);
    const AnimationGroup freeze = animationsOf(PowerUpType::FreezePunch);
    loadAnimations(freeze, TheaterId::Indian);
    unloadAnimations(freeze, TheaterId::Indian);
    // Unloading the punch takes the freeze away but leaves its reverse, frames 8 down to 0, which
    // stays until unloadFightAnimations().
    EXPECT_FALSE(animationCache().find("Ice Punch Freeze"));
    EXPECT_EQ(orderOf("Ice Punch FreezeReverse"), "8 7 6 5 4 3 2 1 0 ");
    unloadFightAnimations();
    EXPECT_FALSE(animationCache().find("Ice Punch FreezeReverse"));
    sharedInstances::reset();
}

}  // namespace
