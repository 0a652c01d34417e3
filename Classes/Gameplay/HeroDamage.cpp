/*
 * Hits enter by bimShowHurt, straight or through bimzoHitByFrontPuppet, and their type sends them
 * to the shield's or the puppet's way. Both take the hearts first and then look at what is left:
 * at zero the hero dies, otherwise he shows the hurt. Timers of the scene later tell the event
 * that follows and release the holds kept until then. They capture `this`, so the object has to
 * outlive them.
 */
#include "Gameplay/HeroDamage.h"

#include <algorithm>
#include <cmath>

#include "App/SoundManager.h"
#include "Effects/ShakeAction.h"
#include "Fight/Fight.h"
#include "Hero/Bimzo.h"
#include "PowerUps/PowerUpPlan.h"
#include "actions/Actions.h"
#include "base/Random.h"
#include "graphics/ColorLayer.h"

using enum BimzoAnimationType;

HeroDamage::HeroDamage(Fight& fight, Bimzo& hero) : fight_(fight), hero_(hero), effects_(fight.stage) {}

void HeroDamage::bimShowHurt(BimzoAnimationType hurt, bool fallsMirrored) {
    // The hearts are checked too, because HeroDying is told only some time after the last one is
    // lost.
    if (fight_.state.heroDying || hero_.getbimzoHealth_() < 1) return;
    // The range below relies on the enum's order, from HurtCenter to HurtLeftMirrored. Types
    // outside it are ignored.
    if (hurt == LeftGloveOnShield || hurt == RightGloveOnShield)
        touchShield(hurt);
    else if (hurt >= HurtCenter && hurt <= HurtLeftMirrored)
        strike(hurt, fallsMirrored);
}

void HeroDamage::bimzoHitByFrontPuppet(int place, bool weaponLeft) {
    fight_.events.tell(FrontPuppetHitHero{});
    // The hit has been told by now, so listeners hear of it even when the aura keeps the hero from
    // harm.
    if (fight_.state.worn.aura) return;
    constexpr int middle = 2;
    if (place != middle) {
        bimShowHurt(HurtCenter, weaponLeft);
        return;
    }
    // A hit from the middle has two looks for each side of the weapon, and chance picks one.
    const bool odd = randomSource().below(2) == 1;
    if (weaponLeft)
        bimShowHurt(odd ? HurtLeftMirrored : HurtRight, true);
    else
        bimShowHurt(odd ? HurtRightMirrored : HurtLeft, false);
}

void HeroDamage::touchShield(BimzoAnimationType hurt) {
    const Side glove = hurt == LeftGloveOnShield ? Side::Left : Side::Right;
    reduceBimzoHealth(BimzoSettings::bimzoHurtByShield);
    showShock(glove);
    hero_.pauseBimIK(glove);
    // Each arm has its own timer name, so that freeing one leaves the other's wait alone.
    fight_.stage.scene().scheduleOnce(glove == Side::Left ? "leftArmFree" : "rightArmFree", 0.35f,
                                      [this, glove] { hero_.resumeBimIK(glove); });

    // Whether he dies or is shocked, handOver comes 0.5 s later and lets go of the touches and the
    // mercy taken here.
    touches_ = fight_.holds.touches.take();
    fight_.weapons.killAll(false);
    mercy_ = fight_.holds.mercy.take();
    hero_.setBimzoAnimationType(hurt);
    if (hero_.getbimzoHealth_() == 0) {
        hero_.die(glove == Side::Right, true);
        dieSoon(0.5f, true);
        return;
    }
    tire(5);
    fight_.stage.scene().scheduleOnce("shock", 0.5f, [this] { handOver(HeroShocked{}); });
}

void HeroDamage::strike(BimzoAnimationType hurt, bool fallsMirrored) {
    reduceBimzoHealth(BimzoSettings::bimzoHurtByFrontPuppet);
    if (hero_.getbimzoHealth_() == 0) {
        hero_.die(hurt == HurtLeft || hurt == HurtRightMirrored || fallsMirrored);
        dieSoon(0.05f, false);
        return;
    }
    hero_.setBimzoAnimationType(hurt);
    // With two hearts or fewer left, a blow also tires him for 8 seconds.
    if (hero_.getbimzoHealth_() <= 2) tire(8);
}

void HeroDamage::showShock(Side glove) {
    Node& scene = fight_.stage.scene();
    auto flash = ColorLayer::create({217, 205, 6}, 150);
    flash->setPosition(fight_.view.corner());
    scene.addChild(flash, 14);
    flash->runAction(act::sequence(act::delay(0.1f), act::blink(0.7f, 10), act::remove()));
    scene.runAction(ShakeAction::actionWithDuration(0.4f, {12, 16}));
    SoundManager::playSoundEffect(Sound::PunchHitShield);
    const SoundHandle crackle = SoundManager::playSoundEffect(Sound::ShieldLong);
    scene.scheduleOnce("shockCrackle", 1.1f, [crackle] { SoundManager::stopSoundEffect(crackle); });

    const bool isLeft = glove == Side::Left;
    const Degrees rotation = hero_.gloveRotation(glove);
    const Point place = hero_.glovePosition(glove);
    // The glove's rotation is negated for sine and cosine. At rotation 0, `along` points down and
    // `across` to the right, so the fist lies at (-60, -30) from a left glove and at (60, -30)
    // from a right one.
    const float along = -radians(rotation.value + 90);
    const float across = -radians(rotation.value);
    const Point fist = place + 30.0f * Point(std::cos(along), std::sin(along)) +
                       (isLeft ? -60.0f : 60.0f) * Point(std::cos(across), std::sin(across));
    effects_.playVFX("OShieldPunch", fist, rotation, !isLeft);
    // Without an element for the worn punch, only the shield's own effect plays. A sound of 0
    // means that there is none.
    if (const Element* element = findElement(fight_.state.worn.punch)) {
        effects_.playVFX(element->shock, place, Degrees(rotation.value + 90), !isLeft);
        if (const int sound = isLeft ? element->leftShockSound : element->rightShockSound)
            SoundManager::playSoundEffect(sound);
    }
}

void HeroDamage::reduceBimzoHealth(int hearts) {
    const int before = hero_.getbimzoHealth_();
    // Health stops at 0, while the event carries the full loss: one heart left and a hit of two
    // tell {1, 2}.
    hero_.setbimzoHealth_(std::max(before - hearts, 0));
    fight_.events.tell(HeartsLost{before, hearts});
    // A lesson costs nothing.
    if (fight_.state.inLesson()) {
        // The hearts really go and come back after half a second, so listeners hear of both the
        // loss and the gain.
        fight_.stage.scene().runAction(
            act::sequence(act::delay(0.5f), act::call([this, hearts] { addMoreHealthToBimzo(hearts); })));
    }
}

void HeroDamage::addMoreHealthToBimzo(int hearts) {
    // The gain ends at the maximum, and the event tells the new total, not what was added.
    const int now = std::min(hero_.getbimzoHealth_() + hearts, BimzoSettings::maxBimzoHealth);
    hero_.setbimzoHealth_(now);
    fight_.state.heroTired = false;
    fight_.events.tell(HeartsGained{now});
}

void HeroDamage::tire(float seconds) {
    fight_.state.heroTired = true;
    fight_.stage.scene().scheduleOnce("rested", seconds, [this] { fight_.state.heroTired = false; });
}

// Until then he falls, and nothing hits him any more.
void HeroDamage::dieSoon(float seconds, bool byShield) {
    touches_ = fight_.holds.touches.take();
    fight_.stage.scene().scheduleOnce("heroDying", seconds,
                                      [this, byShield] { handOver(HeroDying{byShield}); });
}

// The event goes out before the holds are released, so listeners can take their own without a gap
// in which hits count again.
template <class Event>
void HeroDamage::handOver(const Event& event) {
    fight_.events.tell(event);
    touches_.reset();
    mercy_.reset();
}
