// Who stands against the hero now. One troupe plays at a time: puppets, masks or the boss. Hits, updates
// and holds go through here, so that nobody asks which one it is.
#pragma once

#include <memory>

#include "Fight/Troupe.h"

class Arena : public Targets {
public:
    // The troupe before it leaves; none clears the stage.
    void enter(std::unique_ptr<Troupe> troupe);
    Troupe* troupe() const { return troupe_.get(); }

    void update(float dt);
    void killAll(Death death);

    void pauseAllActions();
    void resumeAllActions();
    // The enemies alone hold still, for a show.
    void pausePupsWithoutGamePause();
    void resumePupsWithoutGamePause();
    void afterBimRevive();

    int checkPuppetCollision(const PhysicsShapeObject& shape) override;
    Ref<BeamTarget> beamTarget() const override { return beamTarget_.lock(); }
    void forgetBeamTarget() override { beamTarget_.reset(); }

private:
    std::unique_ptr<Troupe> troupe_;
    WeakRef<BeamTarget> beamTarget_;
};
