// Every frame animation of the fight but the hero's poses: one table tells their names, frames and pace. They
// are loaded in groups, after the sheets that hold their frames, and then played by name by anybody.
#pragma once

#include "App/GameTypes.h"

// The numbers below 200 are the power-ups' and the auras' own.
enum class AnimationGroup {
    firstAura = 100,
    Common = 200,  // hits, hearts, shields, bags: all through the game
    Entry,         // of the hero
    Revive,
    Puppets,
    Masks,
    MaskWeapons,  // and bites: the octopus has them too
    Octopus,
    Hydra,
};
constexpr AnimationGroup animationsOf(PowerUpType type) { return AnimationGroup(codeOf(type)); }
constexpr AnimationGroup animationsOf(DecorId aura) {
    return AnimationGroup(codeOf(AnimationGroup::firstAura) + codeOf(aura));
}

// The theatre matters to the enemies' groups alone.
void loadAnimations(AnimationGroup group, TheaterId theater);
// What a power-up did to enemies goes on after it: those animations stay until the game ends.
void unloadAnimations(AnimationGroup group, TheaterId theater);
// The end of the game.
void unloadFightAnimations();
