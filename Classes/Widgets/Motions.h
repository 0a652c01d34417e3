// Small movements that never end: what can be pressed breathes, what hangs on a rope sways.
#pragma once

#include "actions/Actions.h"

// To the big scale, back to the small one, and a rest.
inline Ref<Action> pulse(float seconds, float big, float small, float restSeconds = 0) {
    return act::repeatForever(
        act::sequence(act::scaleTo(seconds, big), act::scaleTo(seconds, small), act::delay(restSeconds)));
}

inline Ref<Action> wobble(float degrees) {
    return act::repeatForever(
        act::sequence(act::rotateBy(1, -degrees), act::delay(0.4f), act::rotateBy(1, degrees)));
}
