/*
 * Brings in the pictures and animations of a taken power-up over several ticks. load() starts the
 * texture work, and advance() adds the sheets and animations once that is done.
 */
#include "Gameplay/Show/PowerUpSheets.h"

#include "App/PowerUps.h"
#include "App/SoundManager.h"
#include "Fight/FightAnimations.h"
#include "Gameplay/GameSheets.h"

void PowerUpSheets::load(PowerUpType type) {
    type_ = type;
    std::vector<TextureFile> textures;
    if (!isSpecial(type)) textures.push_back({std::string(findPowerUp(type)->sheet) + ".png"});
    if (isHeadGear(type)) textures.push_back({"BimHG-hd.png"});
    textures_ = std::make_shared<TextureSteps>(std::move(textures));
}

bool PowerUpSheets::advance() {
    if (!textures_ || !textures_->advance()) return false;
    // Forgotten at once, so that later ticks return false and each load() reports its end just
    // once.
    textures_ = nullptr;
    // For a special the texture list was empty and no sheet follows.
    if (isSpecial(type_)) return true;
    sheets_.load(isHeadGear(type_) ? "HeadGear" : "Punch", std::string(findPowerUp(type_)->sheet));
    if (isHeadGear(type_)) sheets_.load("BimzoHeadHG", "BimHG-hd");
    loadAnimations(animationsOf(type_), state_.theater());
    return true;
}

void PowerUpSheets::unload(PowerUpType gear) {
    unloadAnimations(animationsOf(gear), state_.theater());
    sheets_.drop("HeadGear");
    sheets_.drop("BimzoHeadHG");
    SoundManager::unloadPowerUpSounds(gear);
}
