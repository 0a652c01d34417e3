// A head or an arm of a boss: its skeleton, what it does now, how often it was hit. It holds the weapon that
// it throws.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "App/SoundManager.h"
#include "Bosses/BossPlan.h"
#include "SkeletonAnimation/SkeletonCharacter.h"

class Limb : public Object, public SkeletonCharacter_Delegate {
public:
    enum class Act { Rest, Strike, Toss, ThrownBack };
    enum class Throw { Ready, Asked, Swinging, Thrown };
    // An event of a strike that goes on.
    using Listener = std::function<void(Limb&, const std::string& event)>;

    static Ref<Limb> create(const LimbPlan& plan, FightStage& stage, Listener listener);
    Limb(const LimbPlan& plan, FightStage& stage);

    void play(Act act, float framesPerSecond = 24);
    // It shrinks back from a blow, whatever it did, and then does nothing.
    void recoil();
    bool isRecoiling() const { return skin_->getRetractStatus(); }
    bool isDone() const { return !skin_->isPlayingAniamtion(); }
    bool is(Act act) const { return act_ == act && !isDone() && !isRecoiling(); }
    // On its way to the hero.
    bool isMenacing() const { return is(Act::Strike) || is(Act::Toss); }
    int frame() const { return skin_->getcurrentframe(); }

    void update(float dt);
    void placeAt(Point body, bool tucked);
    Point tip() const { return skin_->getPositionSkeletonPart(plan.kind.tip); }
    int overlaps(const PhysicsShapeObject& shape) const { return skin_->checkCollision(shape); }

    void shake(float seconds, Point strength);
    // For good. Answers where it was.
    Point breakOff(std::string_view part);
    void tearOff(Point way);
    void hideTip() { skin_->hideSkeletonPart(plan.kind.tip); }
    void destroy();
    SkeletonCharacter& skin() { return *skin_; }

    const LimbPlan& plan;
    bool isHurt = false;  // until it has recovered
    int timesHurt = 0;
    bool hasStruck = false;  // the hero, in this strike
    Throw throwing = Throw::Ready;
    Ref<Sprite> weapon;  // none: it doesn't throw
    SoundHandle sound{};

private:
    void executeEvent(const std::string& type, const std::string& info) override;

    Ref<SkeletonCharacter> bones_;  // of some
    Ref<SkeletonCharacter> skin_;
    Act act_ = Act::Rest;
    Listener listener_;
};

using Limbs = std::vector<Ref<Limb>>;
