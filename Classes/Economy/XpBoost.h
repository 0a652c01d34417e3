// The experience that a player lacks for his next rank can be bought, once the rank's missions are claimed.
#pragma once

#include "Economy/Deal.h"

int missingXp();
Deal quoteXpBoost();
