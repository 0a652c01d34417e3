// The numbers that every sound effect of the game is known by: Sound::Click and so on. They are plain
// numbers, so that rules can reckon with them: PuppetDie1 + random.below(3).
#pragma once

namespace Sound {

enum : int {
#define SOUND(number, name, ...) name = number,
#include "App/SoundTable.inc"
#undef SOUND
};

}  // namespace Sound
