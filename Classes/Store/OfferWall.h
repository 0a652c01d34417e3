// The offer wall: other people's apps, which pay those who play them. It belongs to the app's Java side.
#pragma once

#include "App/GameTypes.h"
#include "input/Menu.h"

// For a menu.
Ref<MenuItem> makeOfferWallButton(ScreenId screen);
// A reward that waits to be claimed, as a board to press; none when there is none.
Ref<Node> makeOfferWallReward();
