// All that the hero can hit: the troupe that plays now (puppets, masks or the boss) and the bags. Hits,
// updates and holds go through here, so that nobody asks who is on stage.
#pragma once

#include <memory>

#include "Fight/Troupe.h"
#include "PickUps/PickUps.h"

class Arena {
public:
    explicit Arena(Fight& fight) : pickUps_(fight) {}

    // The troupe before it leaves; none clears the stage.
    void enter(std::unique_ptr<Troupe> troupe);
    Troupe* troupe() const { return troupe_.get(); }
    PickUps& pickUps() { return pickUps_; }

    void update(float dt);
    void killAll(Death death);

    void pauseAllActions(PauseReason reason);
    void resumeAllActions(PauseReason reason);
    // The enemies alone stand back, for a show.
    void pausePupsWithoutGamePause();
    void afterBimRevive();

    int checkPuppetCollision(const PhysicsShapeObject& shape);
    Ref<BeamTarget> beamTarget() const { return beamTarget_.lock(); }
    void forgetBeamTarget() { beamTarget_.reset(); }

private:
    PickUps pickUps_;
    std::unique_ptr<Troupe> troupe_;
    WeakRef<BeamTarget> beamTarget_;
};
