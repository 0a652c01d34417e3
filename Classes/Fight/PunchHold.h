// What an element's punch leaves on an enemy while it holds him: bees, ice, a web, current. Others leave
// nothing.
#pragma once

#include <string_view>

#include "App/GameTypes.h"
#include "graphics/Sprite.h"
#include "sound/Audio.h"

class FightStage;

class PunchHold {
public:
    explicit PunchHold(FightStage& stage) : stage_(stage) {}
    ~PunchHold() { end(); }

    void begin(PowerUpType punch, Point place);
    void moveTo(Point place);
    void end();
    // The ice melts away instead of vanishing.
    void thaw();

    void pause(PauseReason reason);
    void resume(PauseReason reason);

private:
    FightStage& stage_;
    Ref<Sprite> sprite_;
    std::string_view melting_;
    SoundHandle sound_{};
};
