// The three head gears that send a beam, as data.
#pragma once

#include "HeadGear/GearBuild.h"

// The parts that each of them has, in this order. What comes after them on demand is seen while the beam
// holds somebody.
enum BeamPart { Gun, RestGlow, Beam, FreeEnd, HeldEnd, ownBeamParts };

struct BeamLook {
    GearBuild build;
    BodyPart beamBody;
    // Of gun and beam in their pictures: 0 to the right, 90 up.
    float drawnDirection;
    float muzzle;  // from the gun's pivot
    float halfWidth;
    bool followsTarget;  // else a moving finger leads it
    float gunReturnSeconds = 0;
    uint8_t heldOpacity = 255;

    int freeSound;
    int heldSound;
};

extern const BeamLook laserBeam;
extern const BeamLook dnaBeam;
extern const BeamLook alienBeam;
