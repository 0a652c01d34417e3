// Makes the popup that fits an item.
#pragma once

#include "ItemPopup/PopUpLayer.h"
#include "Widgets/Popups.h"

// None where there is no such item.
Ref<PopUpLayer> makeItemPopup(int item, ItemCategory category, ScreenId opener, const ItemVisit& visit);
