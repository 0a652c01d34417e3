// A puppet that hangs at the left or right edge, goes up and down there and throws its weapon at the hero.
#pragma once

#include "Puppets/Puppet.h"

struct PuppetThrow;
struct SidePuppetRow;

class SidePuppet final : public Puppet {
public:
    static Ref<SidePuppet> create(Fight& fight, RagdollWorld& world, PuppetLook look);
    SidePuppet(Fight& fight, RagdollWorld& world, PuppetLook look);

    // The lesson has two with shields: the spiked one shows it, and must not be punched.
    void enterStage(LessonRole role);

private:
    PuppetPace pace() const override;
    int lowest() const override;
    const Hearts::Places& heartPlaces() const override;
    Point shieldCenter() const override { return ragdoll_->getShieldPosition(); }
    Point gearHold() const override;

    void comeDown() override;
    void goUp() override;
    void startAttack() override;
    void attackOn() override;
    PuppetState wayAfterAttack() const override { return way_; }
    std::optional<PuppetState> afterHurt() override;
    void executeEvent(const std::string& type, const std::string& info) override;

    void planAttack(PuppetState way);
    void turn(PuppetState way);
    void attack();
    void throwObject(const PuppetThrow& way);
    float riseFromLowest() const { return height() - static_cast<float>(lowest()); }

    void raiseShieldInLesson();
    void comeDownInLesson();
    void tellLesson(Outcome outcome) override;
    std::optional<LessonCue> shieldLesson() const override;

    bool isAtLeftEdge() const { return isMirrored(look_); }

    const SidePuppetRow& side_;
    PuppetState way_ = PuppetState::ComingDown;  // the last one
    bool hasAttacked_ = false;                   // on this way
    float attackRise_ = 0;                       // where it may, above its lowest height
    bool throwsTwice_ = false;
    int lastFrame_ = 0;  // of its attack
};
