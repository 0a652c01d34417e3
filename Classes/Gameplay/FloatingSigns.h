// Texts that float over the stage for a moment, such as what was just won.
#pragma once

#include "Fight/Referee.h"
#include "text/BitmapLabel.h"

class Fight;

// The sign already stands on the stage. It fades in, stays, and is gone.
void floatSign(BitmapLabel& sign, PopTimes times);

// Signs that come later find their places beside it, as beside each other.
void keepFree(Node& node);

// Moves a sign that would cover others that float there, or hide behind the theatre's frame, to the nearest
// free place. It isn't floating yet.
void moveToFreePlace(const Fight& fight, BitmapLabel& sign);
