// A fight without a game around it: fighters come on stage in it, and the test sees what they report. Any
// sheet that is asked for exists; the hero is two gloves that stand where the test puts them.
#pragma once

#include <map>
#include <string>

#include "Fight/Fight.h"
#include "SkeletonStage.h"

class TrialFight : public SkeletonStage, public Referee, public Targets, public HeroFigure {
public:
    TrialFight() {
        fight.setHero(this);
        fight.state.inGame = InGameState::Playing;
        stage().showScene(ref(scene()));
    }

    MonsterType getMonsterType() const override { return fight.state.monster; }
    PowerUpType getActiveSpecialPW() const override { return fight.state.worn.special; }

    void addScore(int points) override { score += points; }
    void addCoinCount(int amount) override { coins += amount; }
    void showScorePop(int /*points*/, Point /*place*/, PopTimes /*times*/) override {}
    void popCoinCount(Point /*place*/, int /*coins*/) override {}
    void popText(const std::string& /*text*/, Point, float /*scale*/, PopTimes) override {}
    void bimShowHurt(BimzoAnimationType hurt, bool /*fallsMirrored*/) override { hurts.push_back(hurt); }
    void bimzoHitByFrontPuppet(int /*place*/, bool /*weaponLeft*/) override {
        hurts.push_back(BimzoAnimationType::HurtCenter);
    }
    void setBimAnim(BimzoAnimationType type) override { animations.push_back(type); }

    int checkPuppetCollision(const PhysicsShapeObject& shape) override {
        if (!troupe) return 0;
        const Contact contact = troupe->checkCollision(shape);
        if (auto target = contact.target.lock()) target_ = target;
        return contact.touched;
    }
    Ref<BeamTarget> beamTarget() const override { return target_.lock(); }
    void forgetBeamTarget() override { target_.reset(); }

    Point glovePosition(Side side) const override { return gloves[static_cast<int>(side)]; }
    Degrees gloveRotation(Side /*side*/) const override { return Degrees(0); }
    Point gearEmitter() const override { return {512, 250}; }
    Degrees gearRotation() const override { return Degrees(0); }
    bool isHeadTouchedBy(const PhysicsShapeObject& /*shape*/) const override { return false; }
    bool hasVoice() const override { return false; }
    void setBimzoAnimationType(BimzoAnimationType type) override { animations.push_back(type); }

    Fight fight{stage().windowSize(), *this, *this, *this};
    Troupe* troupe = nullptr;  // whom the shapes hit
    Point gloves[2] = {{640, 250}, {380, 250}};

    bool hearsTouches() const { return !fight.holds.touches.any(); }

    int score = 0;
    int coins = 0;
    std::vector<BimzoAnimationType> hurts;
    std::vector<BimzoAnimationType> animations;

private:
    static Ref<Scene> ref(Scene& scene) { return scene.ref<Scene>(); }
    WeakRef<BeamTarget> target_;
};
