/*
 * Puts the pause button at a hand-set distance from the window's top right corner.
 */
#include "App/GameSettings.h"

#include "App/AspectBand.h"
#include "scene/Stage.h"

Point GameSettings::pauseButtonPlace(Size window) {
    // One row for each AspectBand index: a window of 1136 by 640 takes row 2 and gives (1065,
    // 575).
    constexpr Point distances[] = {{56, 62}, {52, 65}, {71, 65}};
    const AspectBand band = AspectBand::of(window);
    return band.fromTopRight(distances[band.index()]);
}

Point GameSettings::getpasuseMenuPostion_() const { return pauseButtonPlace(stage().windowSize()); }
