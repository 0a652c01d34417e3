// The enemies as everybody meets them. A troupe is all enemies of one kind: the puppets, the masks, the boss.
// The gameplay scene holds the troupes and leads hits to the one that is playing.
#pragma once

#include <vector>

#include "Fight/FightEvents.h"
#include "scene/Object.h"

class PhysicsShapeObject;

// Somebody that a head gear's beam rests on.
class BeamTarget {
public:
    virtual ~BeamTarget() = default;

    // Where the beam holds it; (0, 0) for nowhere, as when it is pulled in already.
    virtual Point getRagdollPosForHeadGear() const = 0;
    virtual void resetRagdollPosForHeadGear() = 0;
    virtual bool isDead() const = 0;
    // Whether the beam hurts it.
    virtual void setCanCollide(bool body) = 0;
};

// The answer to a shape that reaches for the enemies.
struct Contact {
    int touched = 0;             // above 0: the fist stops here
    WeakRef<BeamTarget> target;  // of a beam that touched it
};

class Troupe {
public:
    virtual ~Troupe() = default;

    virtual void update(float dt) = 0;
    // Everybody that the shape touches takes the hit.
    virtual Contact checkCollision(const PhysicsShapeObject& shape) = 0;
    virtual void killAll(Death death) = 0;

    // The fight stands still. What runs on the stage's nodes is held with them; who owns more holds it here.
    virtual void pauseAllActions(PauseReason /*reason*/) {}
    virtual void resumeAllActions(PauseReason /*reason*/) {}
    // They alone stand still, for a show.
    virtual void pausePupsWithoutGamePause() {}
    virtual void afterBimRevive() {}

    // A head gear's tint and an element's hold end.
    virtual void resetPupColor() {}
    virtual void resetPupFor2HitPunches() {}

    // Everybody who can be hit now, and where. The last one is whom prompts point at.
    struct Mark {
        Point place;
        bool shielded;
    };
    virtual std::vector<Mark> marks() const = 0;
};

// Whom the hero, his gear and their shots can hit. The gameplay scene implements it.
class Targets {
public:
    virtual ~Targets() = default;
    // The playing troupe and all bags. A beam's target is remembered.
    virtual int checkPuppetCollision(const PhysicsShapeObject& shape) = 0;
    virtual Ref<BeamTarget> beamTarget() const = 0;
    virtual void forgetBeamTarget() = 0;
};
