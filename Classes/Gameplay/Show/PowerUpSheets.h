// The sheets of the punch or head gear that was taken. The large ones come in the background; a gear also
// needs the hero's poses under it.
#pragma once

#include "App/TextureSteps.h"
#include "Fight/FightState.h"

class GameSheets;

class PowerUpSheets {
public:
    PowerUpSheets(GameSheets& sheets, const FightState& state) : sheets_(sheets), state_(state) {}

    void load(PowerUpType type);
    // Once a tick. True in the tick in which all is there.
    bool advance();
    // A gear's, when nobody draws from them any more. A punch's stay until the next punch comes.
    void unload(PowerUpType gear);

private:
    GameSheets& sheets_;
    const FightState& state_;
    PowerUpType type_{};
    Ref<TextureSteps> textures_;
};
