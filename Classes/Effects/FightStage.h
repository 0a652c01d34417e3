// What effects and skeletons need to know of the running fight: its sheets, where their sprites go, and
// a little of its state. Their owners hand it to them; it outlives them all. The gameplay scene implements
// it.
#pragma once

#include <string_view>

#include "App/Effect.h"
#include "App/GameTypes.h"
#include "scene/Node.h"

class FightStage {
public:
    virtual ~FightStage() = default;

    // The node that groups a sheet's sprites, by the sheet's name in the fight ("PupSheet1", "CommonD").
    // None for a sheet that is not loaded.
    virtual Ref<Node> getBatchNode(std::string_view sheet) = 0;
    // The stage itself, for what lies above all sheets. Whatever plays speaks its units.
    virtual Node& scene() = 0;

    virtual MonsterType getMonsterType() const = 0;
    virtual PowerUpType getActiveSpecialPW() const = 0;
};
