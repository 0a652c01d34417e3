// All the fight's short effects by name: those of the table here, and the power-ups' own, which stand in
// their plans.
#pragma once

#include "App/Effect.h"

// None for a name that isn't an effect's.
const Effect* findEffect(std::string_view name);
