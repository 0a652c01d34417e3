// All that the hero can show, a row each: the pictures of head and body with their places, what his arms do
// meanwhile, where his hat sits, what he says and what follows.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "Fight/HeroFigure.h"

constexpr bool isIdle(BimzoAnimationType type) {
    return type >= BimzoAnimationType::Idle1 && type <= BimzoAnimationType::Idle5;
}
// The head goes along with a punch.
constexpr bool isLean(BimzoAnimationType type) {
    return type >= BimzoAnimationType::LeanFarLeft && type <= BimzoAnimationType::LeanFarRight;
}
constexpr bool isHurt(BimzoAnimationType type) {
    return type >= BimzoAnimationType::HurtCenter && type <= BimzoAnimationType::HurtLeftMirrored;
}
constexpr bool isShieldHit(BimzoAnimationType type) {
    return type == BimzoAnimationType::LeftGloveOnShield || type == BimzoAnimationType::RightGloveOnShield;
}
constexpr bool isDying(BimzoAnimationType type) {
    return type == BimzoAnimationType::Die || type == BimzoAnimationType::ShieldDie ||
           type == BimzoAnimationType::DieEnd;
}

// Head and body are drawn by one of these pairs of sprites; they lie in different sheets.
enum class HeroPair {
    Small,
    Large,  // for poses that take more room
    Gear,   // the head under a head gear, above the resting body
};

struct HeroVoice {
    enum Kind { None, Attack, Hurt, Shield, Coin, Health, Fear, Tired, Die, PowerUp, Revive, Victory };
    Kind kind = None;
    int sound = 0;
    int choices = 1;  // sounds with the numbers from there on
    int noise = 0;    // always goes with it
};

enum class HeroFlash { None, Coin, Revive };

// An arm drawn by its skeleton; without a name it is drawn as it punches.
struct ArmPose {
    std::string_view animation;
    Point place{0, 0};

    // Every animation tells by its name whose it is: "bim_left_idle1" is Bimzo_Left's.
    std::string_view skeleton() const;
};

struct HatPlace {
    int frame;  // the first that it is meant for
    Point place;
    float rotation;
};

struct HeroAnimation {
    using Type = BimzoAnimationType;

    Type type;
    HeroPair pair = HeroPair::Small;
    std::string_view frames;  // with "_face" and "_body" in the animation cache
    bool mirrored = false;
    Point face;
    Point body{0, 0};
    std::optional<Type> next = {};  // else he comes to rest
    bool loops = false;
    HeroVoice voice = {};
    HeroFlash flash = HeroFlash::None;

    ArmPose left = {};  // his own
    ArmPose right = {};
    float armFps = 24;
    bool armsLoop = false;
    bool armsKeepPunching = false;  // each as long as it is out

    std::span<const HatPlace> hat = {};     // unmirrored
    std::span<const int> auraHeights = {};  // by frame

    static constexpr int usualAuraHeight = 140;
    const ArmPose& arm(Side side) const { return side == Side::Left ? left : right; }
    int auraHeight(int frame) const;
    // None where the hat stays as it is.
    std::optional<HatPlace> hatPlace(int frame) const;
};

// He falls to either side, so some come in two ways. None for what is not shown by pictures of its own.
const HeroAnimation* findHeroAnimation(BimzoAnimationType type, bool fallsMirrored);

// Registers the pictures' animations, from sheets that are loaded by then.
enum class HeroFrames { Always, UnderGear };
void loadHeroFrames(HeroFrames set);
void unloadHeroFrames(HeroFrames set);
