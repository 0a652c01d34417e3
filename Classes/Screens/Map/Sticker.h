// The picture of what a rank unlocks, with a mark on its upper edge that tells how the player stands to it.
#pragma once

#include "Screens/Map/LadderState.h"
#include "Widgets/UIButton.h"

Ref<UIButton> makeSticker(const StickerLook& look);
