/*
 * Plays the animations, flashes and sounds of a mask on a sprite that belongs to someone else.
 * Face animations share one tag, so a new one replaces the last. The teeth lie on a sheet of the
 * stage instead of on the mask, and whoever moves the mask must call placeTeeth to bring them
 * along.
 */
#include "Masks/MaskFace.h"

#include "App/SoundManager.h"
#include "Effects/FightStage.h"
#include "Masks/MaskLooks.h"
#include "actions/Actions.h"
#include "base/Random.h"
#include "graphics/AnimationCache.h"

static constexpr int faceTag = 1;

// To and fro, over and over.
void MaskFace::play(std::string_view animation) {
    mask_.stopAction(faceTag);
    const auto open = act::animate(look_.animation(animation));
    mask_.runAction(act::repeatForever(act::sequence(open, open->reversed())), faceTag);
}

void MaskFace::growl() {
    // The handle is kept so that hush can cut the growl short. Masks that aren't female take two
    // growls in turn: the count 0 gives the first, 1 the second, 2 the first again.
    voice_ = SoundManager::playSoundEffect(look_.isFemale ? Sound::MaskFemaleGrowl
                                                          : Sound::MaskGrowl1 + growls_++ % 2);
    mask_.stopAction(faceTag);
    mask_.runAction(act::sequence(act::animate(look_.animation("Attack")), act::call([this] { idle(); })),
                    faceTag);
}

void MaskFace::gape() {
    SoundManager::playSoundEffect(Sound::MaskThrow1 + randomSource().below(3));
    play("Throw");
    playAtMouth("MOUTH GLOW");
}

void MaskFace::playAtMouth(std::string_view effect) {
    const auto animation = animationCache().find(look_.effect(effect));
    // The sprite starts from the first frame, so an effect without frames is left out.
    if (!animation || animation->frames.empty()) return;
    const Size size = mask_.contentSize();
    auto sprite = Sprite::fromFrame(animation->frames.front());
    sprite->setPosition({size.width / 2, size.height / 2 - look_.glowDepth});
    sprite->runAction(act::sequence(act::animate(animation), act::remove()));
    mask_.addChild(sprite, 1);
}

void MaskFace::bite() {
    SoundManager::playSoundEffect(Sound::MaskBite1 + bites_++ % 2);
    const Ref<Node> sheet = stage_.getBatchNode("PupSheet2");
    if (!sheet) return;
    auto teeth = Sprite::fromFrame("Mask_Bite/Mask_Bite_0.png");
    teeth->setScale(1.3f);
    teeth->runAction(act::sequence(act::animate("MASKBITE_FX"), act::remove()));
    sheet->addChild(teeth, 1, playsOnTag);
    // Held weakly, because the teeth remove themselves when their animation ends; placeTeeth and
    // hush then find nothing and do nothing.
    teeth_ = teeth;
    placeTeeth();
}

void MaskFace::placeTeeth() {
    if (auto teeth = teeth_.lock()) teeth->setPosition(mask_.position() - Point(0, 60));
}

void MaskFace::hush() {
    SoundManager::stopSoundEffect(voice_);
    if (auto teeth = teeth_.lock()) teeth->removeFromParent();
}
