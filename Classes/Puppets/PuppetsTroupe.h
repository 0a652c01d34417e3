// The puppets of a theatre: two that come to the front and two for each edge. They are made with the theatre
// and come on stage one by one, where nobody is in their way.
#pragma once

#include <array>

#include "Puppets/FrontFacePuppet.h"
#include "Puppets/SidePuppet.h"
#include "Ragdolls/RagdollWorld.h"

class PuppetsTroupe : public Troupe {
public:
    // In the state's theatre, whose sheets and animations are loaded.
    explicit PuppetsTroupe(Fight& fight);
    ~PuppetsTroupe() override;

    // Whether one came. Ask again when not.
    bool addFrontPuppets();
    bool addSidePuppets();
    // On stage; dead ones that still fall don't count.
    int alive() const;

    void update(float dt) override;
    Contact checkCollision(const PhysicsShapeObject& shape) override;
    void killAll(Death death) override;

    void pauseAllActions(PauseReason reason) override;
    void resumeAllActions(PauseReason reason) override;
    void pausePupsWithoutGamePause() override;
    void afterBimRevive() override;
    void resetPupColor() override;
    void resetPupFor2HitPunches() override;
    std::vector<Mark> marks() const override;

private:
    static constexpr int maxFront = 2;
    static constexpr int maxSide = 2;

    bool isLaneFree(FrontFacePuppet::Lane lane) const;
    bool isEdgeFree(bool left) const;
    int sidePuppetFor(bool left) const;
    LessonRole frontRole() const;
    LessonRole sideRole() const;

    Fight& fight_;
    RagdollWorld world_;
    std::array<Ref<FrontFacePuppet>, 2> front_;
    std::array<Ref<SidePuppet>, 4> side_;  // two for the left edge, then two for the right
    std::array<Ref<Puppet>, 6> all_;       // front ones first
};
