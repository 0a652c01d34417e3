/*
 * Walks through all power-ups and looks up what their plans name: frames, animations and effects.
 * The sheets and animations common to all fights are loaded once, those of a power-up just for its
 * own turn. A name thus passes only if it can be found with what is loaded at that time. An empty
 * name means that the plan has nothing there, and passes.
 */
#include "PowerUps/PowerUpPlan.h"

#include <gtest/gtest.h>

#include "App/PowerUps.h"
#include "App/Sheets.h"
#include "Effects/EffectTable.h"
#include "Fight/FightAnimations.h"
#include "PlayDriver.h"
#include "TestFolder.h"
#include "graphics/AnimationCache.h"
#include "graphics/FrameCache.h"

namespace {

// All that a plan names is there while the power-up's own sheet is, beside what every fight has loaded.
TEST(PowerUpPlan, EveryNameInItIsKnown) {
    LogLines log;
    PlayDriver driver;
    driver.start();
    const char* const common[] = {"CommonA-hd", "CommonB-hd", "CommonC-hd", "CommonD-hd", "CommonHQD-hd"};
    for (const char* sheet : common) addSheet(sheet);
    loadAnimations(AnimationGroup::Common, TheaterId::Indian);
    // Throws away what the start and the common loading logged, so that the check at the end of a
    // turn sees the lines of that power-up alone.
    log.take();

    const auto expectFrame = [](std::string_view name) {
        EXPECT_TRUE(name.empty() || frameCache().find(name)) << name;
    };
    const auto expectAnimation = [](std::string_view name) {
        EXPECT_TRUE(name.empty() || animationCache().find(name)) << name;
    };
    const auto expectEffect = [&](std::string_view name) {
        if (name.empty()) return;
        const Effect* effect = findEffect(name);
        // ASSERT leaves only this lambda: the missing effect isn't read below, and the other names
        // are still checked.
        ASSERT_TRUE(effect) << name;
        // An effect without an animation name of its own plays the one called like the effect.
        expectAnimation(effect->style.animation.empty() ? name : effect->style.animation);
        expectFrame(effect->style.firstFrame);
    };
    for (const PowerUp& powerUp : powerUps()) {
        SCOPED_TRACE(powerUp.name);
        const std::string sheet(powerUp.sheet);
        if (!sheet.empty()) addSheet(sheet);
        loadAnimations(animationsOf(powerUp.type), TheaterId::Indian);

        const PowerUpPlan& plan = *findPlan(powerUp.type);
        // Holds both ways: head gears must have a hint and all others none, and likewise punches
        // and their element.
        EXPECT_EQ(plan.hint.has_value(), isHeadGear(powerUp.type));
        EXPECT_EQ(plan.element.has_value(), isPunch(powerUp.type));
        for (const auto& signs : {plan.commonSigns, plan.ownSigns})
            for (const signs::Sign& sign : signs) expectEffect(sign.effect);
        if (plan.glove) {
            for (const Side side : {Side::Left, Side::Right}) {
                expectFrame(plan.glove->frameOf(side));
                expectAnimation(plan.glove->animationOf(side));
            }
            expectEffect(plan.glove->weaponHit);
        }
        if (plan.element) {
            const Element::Hold& hold = plan.element->hold;
            expectFrame(hold.frame);
            expectAnimation(hold.animation);
            expectAnimation(hold.melting);
            expectEffect(plan.element->shock);
        }

        // Dropped before the next turn, or a later plan could pass with a frame from this sheet.
        if (!sheet.empty()) dropSheet(sheet);
        EXPECT_EQ(log.take(), std::vector<std::string>());
    }
    for (const char* sheet : common) dropSheet(sheet);
}

}  // namespace
