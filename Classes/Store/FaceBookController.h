// The social network's player and friends. The title screen brings it to life.
#pragma once

#include "base/Shared.h"

class FaceBookController {
public:
    static FaceBookController& sharedFaceBookController() { return shared<FaceBookController>(); }
};
