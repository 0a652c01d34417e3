/*
 * Flies pictures into a gear: `pull` turns one and moves it there, and the two entry points sound
 * the swoop and set how long the flight takes.
 */
#include "Fight/GearPull.h"

#include <cmath>

#include "App/SoundManager.h"
#include "actions/Actions.h"

static void pull(Node& picture, Point gear, Degrees drawn, float seconds, std::function<void()> arrived) {
    const Point way = picture.position() - gear;
    // The turn is measured from gear to picture: from the right atan2 gives 0 and leaves `drawn`,
    // from straight above it gives 90 and leaves `drawn` minus 90.
    picture.setRotation(drawn.value - degrees(std::atan2(way.y, way.x)));
    picture.runAction(act::sequence(act::moveTo(seconds, gear), act::call(std::move(arrived))));
}

void pullIntoGear(std::initializer_list<Node*> pictures, Point gear, Degrees drawn,
                  std::function<void()> arrived) {
    SoundManager::playSoundEffect(Sound::AlienSwoop);
    for (Node* picture : pictures) {
        // The last picture carries `arrived`; with an empty list it is not called.
        const bool isLast = picture == *(pictures.end() - 1);
        pull(
            *picture, gear, drawn, 0.2f, isLast ? std::move(arrived) : [] {});
    }
}

void pullEnemyIntoGear(Node& picture, Point gear, Degrees drawn, std::function<void()> arrived) {
    constexpr float seconds = 0.3f;
    SoundManager::playSoundEffect(Sound::AlienSwoop);
    picture.runAction(act::scaleTo(seconds, 0.2f));
    pull(picture, gear, drawn, seconds, std::move(arrived));
}
