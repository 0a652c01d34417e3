// The sheets that the store's popups show. A game has the interface's sheets away, so a popup over it brings
// them along and takes them with it again.
#pragma once

#include "App/GameTypes.h"

void bringStoreSheets(ScreenId opener);
void dropStoreSheets(ScreenId opener);
