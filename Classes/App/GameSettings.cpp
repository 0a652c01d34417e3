#include "App/GameSettings.h"

#include "App/AspectBand.h"
#include "scene/Stage.h"

Point GameSettings::pauseButtonPlace(Size window) {
    constexpr Point distances[] = {{56, 62}, {52, 65}, {71, 65}};
    const auto band = AspectBand::of(window);
    return band ? band->fromTopRight(distances[band->index()]) : Point(0);
}

Point GameSettings::getpasuseMenuPostion_() const { return pauseButtonPlace(stage().windowSize()); }
