// Fades the music step by step, as a timer of the scene. A new fade takes an older one's place.
#pragma once

#include "App/SoundManager.h"
#include "scene/Node.h"

inline void fadeMusic(Node& scene, MusicFade fade, float interval) {
    scene.schedule("musicFade", interval, [&scene, fade] {
        if (SoundManager::changeBGMusicVolume(fade)) scene.unschedule("musicFade");
    });
}
