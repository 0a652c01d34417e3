/*
 * Turns an effect's name into a sprite that plays its animation and removes itself. findEffect
 * gives the plan, the stage gives the parent node, and hasPlaceFor decides from playing_ whether
 * one more may show. An unknown name, a missing animation or sheet, or a lack of places ends the
 * call without a sprite.
 */
#include "Effects/VisualEffects.h"

#include <algorithm>

#include "App/SoundManager.h"
#include "Effects/EffectTable.h"
#include "Effects/FightStage.h"
#include "actions/Actions.h"
#include "graphics/AnimationCache.h"
#include "graphics/Sprite.h"

static void sound(const Effect::Sounds& sounds, Effect::Cue cue) {
    if (sounds.cue != cue) return;
    SoundManager::playSoundEffect(sounds.first);
    if (sounds.second) SoundManager::playSoundEffect(*sounds.second);
}

// XOrElseY mirrors on one axis in either case: x with flip, y without. XUpsideDown keeps y flipped
// and lets flip decide x alone.
static void flipSprite(Sprite& sprite, Effect::Flip kind, bool flip) {
    using enum Effect::Flip;
    const bool x = flip && kind != None && kind != Y;
    const bool y = kind == XUpsideDown || (kind == Y && flip) || (kind == XOrElseY && !flip);
    sprite.setFlip(x, y);
}

void VisualEffects::playVFX(std::string_view name, Point point, Degrees rotation, bool flip) {
    const Effect* effect = findEffect(name);
    if (!effect) return;
    const Effect::Sheet& sheet = effect->sheet;
    const Effect::Style& style = effect->style;
    auto animation = animationCache().find(style.animation.empty() ? name : style.animation);
    if (!animation || animation->frames.empty()) return;
    // Comes before the checks below, so this cue sounds even when the effect is dropped for want
    // of a sheet or a place.
    sound(style.sounds, Effect::Cue::EveryCall);

    Ref<Node> parent = sheet.name.empty() ? stage_.scene().ref<Node>() : stage_.getBatchNode(sheet.name);
    if (!parent || !hasPlaceFor(*effect)) return;

    Effect::Place place{style.offset, style.turns ? rotation : Degrees(0)};
    if (flip && style.flippedPlace) place = *style.flippedPlace;

    auto sprite = Sprite::fromFrame(animation->frames.front());
    if (!style.firstFrame.empty()) sprite->setFrame(style.firstFrame);
    sprite->setPosition(point + place.offset);
    sprite->setRotation(place.rotation.value);
    sprite->setScale(style.scale, style.scale * style.squash);
    sprite->setAnchor(style.anchor);
    flipSprite(*sprite, style.flip, flip);
    sprite->setVisible(!style.hiddenAtFirst);
    parent->addChild(sprite, sheet.z, sheet.tag);
    playing_.push_back({effect, sprite});

    // Without the golden punch, an effect that needs it skips its delay and runs unseen, still
    // sounding its cues and holding a place until it ends.
    const bool appears = !style.needsGoldenPunch || stage_.getActiveSpecialPW() == PowerUpType::GoldenPunch;
    sound(style.sounds, Effect::Cue::WhenShown);
    sprite->runAction(
        act::sequence(act::delay(appears ? style.delay : 0), appears ? act::show() : act::hide(),
                      act::call([effect] { sound(effect->style.sounds, Effect::Cue::AfterDelay); }),
                      act::animate(animation), act::remove()));
}

bool VisualEffects::hasPlaceFor(const Effect& effect) {
    // An effect is over when its sprite has left the stage, be it with its whole sheet.
    std::erase_if(playing_, [](const Playing& playing) {
        auto sprite = playing.sprite.lock();
        return !sprite || !sprite->isOnStage();
    });
    // With 2 places, a third effect is refused while two that share with it are on stage.
    auto taken = std::ranges::count_if(
        playing_, [&](const Playing& playing) { return playing.effect->sharesPlacesWith(effect); });
    return taken < effect.places;
}
