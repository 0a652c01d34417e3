// A puppet that comes down in front of the hero and swings its weapon at him.
#pragma once

#include "Puppets/Puppet.h"

struct FrontPuppetRow;

class FrontFacePuppet final : public Puppet {
public:
    enum class Lane { Left, Middle, Right };

    static Ref<FrontFacePuppet> create(Fight& fight, RagdollWorld& world, PuppetLook look);
    FrontFacePuppet(Fight& fight, RagdollWorld& world, PuppetLook look);

    void enterLane(Lane lane, LessonRole role);

private:
    PuppetPace pace() const override;
    int lowest() const override;
    const Hearts::Places& heartPlaces() const override;
    Point shieldCenter() const override { return ragdoll_->getFrontShieldPosition(); }
    Point gearHold() const override;

    void comeDown() override;
    void goUp() override;
    void startAttack() override;
    void attackOn() override;
    PuppetState wayAfterAttack() const override { return PuppetState::GoingUp; }
    std::optional<PuppetState> afterHurt() override;
    void executeEvent(const std::string& type, const std::string& info) override;

    void comeDownInLesson();
    void tellLesson(Outcome outcome) override;
    std::optional<LessonCue> shieldLesson() const override;

    bool isNearHero() const { return height() < static_cast<float>(lowest()) + 50; }

    const FrontPuppetRow& front_;
    Lane lane_ = Lane::Left;
    Side weaponHand_ = Side::Left;  // its own left is the screen's right
    int lastFrame_ = 0;             // of its swing
    bool hasPaused_ = false;        // in the lesson
};
