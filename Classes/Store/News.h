// What answers from outside have brought while nobody could tell the player. An answer changes the saved
// progress at once, wherever he is; he hears of it where nothing is at stake: the main menu and the map,
// which ask for news whenever they hear input.
#pragma once

#include "App/GameTypes.h"

namespace news {

// A pack that was delivered after its asker had gone.
void keepThanks(StoreItemId item);

// Opens the next popup over the screen, if there is anything to tell. Answers whether there was.
bool tell(ScreenId screen);

}  // namespace news
