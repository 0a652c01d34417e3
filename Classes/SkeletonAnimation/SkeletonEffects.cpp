/*
 * Plays animations from the animation cache on a character's parts. Flashes are children of the
 * part and share three slots; bursts are left in a sheet and remove themselves when they end.
 * Glows loop in a sheet until they are removed, and follow the part only when updatePunchVFXPos is
 * called. Face animations run on the part itself.
 */
#include "SkeletonAnimation/SkeletonEffects.h"

#include <algorithm>

#include "App/SoundManager.h"
#include "Effects/FightStage.h"
#include "actions/Actions.h"
#include "graphics/AnimationCache.h"
#include "scene/Stage.h"

// Lets a face animation be stopped without ending other actions of the part, such as a shake.
static constexpr int faceActionTag = 11;

// A flash that has ended was taken off its part by playOnce, which is what frees its slot.
static bool isShown(const Ref<Sprite>& sprite) { return sprite && sprite->parent(); }

// None for an animation that there is nothing to see of.
static Ref<const Animation> findAnimation(std::string_view name) {
    auto animation = animationCache().find(name);
    return animation && !animation->frames.empty() ? animation : nullptr;
}

Ref<Node> SkeletonEffects::findSheet(std::string_view name) const {
    return stage_ ? stage_->getBatchNode(name) : nullptr;
}

// Sheets may hang in moved layers, as the hero's do.
static Point inSheet(const Node& sheet, const SkeletonSpriteElement& part, Point place) {
    // The place is told in the coordinates of the part's parent; for a part in no sheet it comes
    // back unchanged.
    return part.parent() ? part.parent()->toOther(sheet, place) : place;
}

static Ref<Sprite> firstFrame(const Animation& animation, float scale, bool flip) {
    auto sprite = Sprite::fromFrame(animation.frames.front());
    sprite->setScale(scale);
    sprite->setFlip(flip);
    return sprite;
}

static Ref<Action> playOnce(const Ref<const Animation>& animation) {
    return act::sequence(act::animate(animation), act::remove());
}

static std::string_view punchSheet(std::string_view animation) {
    if (animation == "Aura") return "Aura";
    if (animation == "Punch_CoinPup_Idle") return "CommonHQD";
    return animation.starts_with("Punch_2X_Idle") ? "CommonD" : "Punch";
}

SkeletonEffects::~SkeletonEffects() {
    // Glows hang in the sheets and repeat forever, so they don't end by themselves when the
    // character goes.
    removePunchVfxSprite();
    removeMagnetVfxSprite();
}

SkeletonSpriteElement* SkeletonEffects::findActivePart(std::string_view name) const {
    SkeletonSpriteElement* part = findPart(name);
    return part && part->isActive() ? part : nullptr;
}

void SkeletonEffects::playVFX(std::string_view animationName, std::string_view partName, Point offset,
                              float scale, int z, bool flip) {
    SkeletonSpriteElement* part = findActivePart(partName);
    auto place = std::ranges::find_if_not(flashes_, isShown);
    auto animation = findAnimation(animationName);
    // With all three slots showing, the new flash is dropped rather than cutting off a running
    // one.
    if (!part || !animation || place == flashes_.end()) return;
    *place = firstFrame(*animation, scale, flip);
    (*place)->setPosition(Point(part->contentSize().width / 2, part->contentSize().height / 2) + offset);
    // A child is placed in the part's own units: on an 80 by 60 part an offset of (5, 0) gives
    // (45, 30).
    part->addChild(*place, z);
    (*place)->runAction(playOnce(animation));
    // This one dims all flashes now showing, itself and those on other parts included.
    if (animationName != "E3_Ring1VFX_B") return;
    for (const Ref<Sprite>& flash : flashes_) {
        if (isShown(flash)) flash->setOpacity(150);
    }
}

void SkeletonEffects::removeVfxSprite(std::string_view partName) {
    // findPart also gives a broken part, whose flashes can then still be ended. For an unknown
    // name it is null, which matches no shown flash.
    const SkeletonSpriteElement* part = findPart(partName);
    for (const Ref<Sprite>& flash : flashes_) {
        if (isShown(flash) && flash->parent() == part) flash->removeFromParent();
    }
}

bool SkeletonEffects::playBurst(std::string_view sheetName, int z, std::string_view animationName,
                                std::string_view partName, Point offset, float scale, bool flip,
                                Degrees rotation) {
    SkeletonSpriteElement* part = findActivePart(partName);
    auto animation = findAnimation(animationName);
    Ref<Node> sheet = findSheet(sheetName);
    if (!part || !animation || !sheet) return false;
    auto burst = firstFrame(*animation, scale, flip);
    // Uses the part's position, not its middle as the glows do, and adds the offset after the
    // conversion, so in the sheet's units. No member holds the burst, so it doesn't follow the
    // part.
    burst->setPosition(inSheet(*sheet, *part, part->position()) + offset);
    burst->setRotation(rotation.value);
    sheet->addChild(burst, z, playsOnTag);
    burst->runAction(playOnce(animation));
    return true;
}

void SkeletonEffects::playHitVFX(std::string_view animation, std::string_view part, Point offset, float scale,
                                 bool flip, Degrees rotation) {
    playBurst("PupSheet2", 0, animation, part, offset, scale, flip, rotation);
}

void SkeletonEffects::playAuraHitVFX(std::string_view animation, std::string_view part, Point offset,
                                     bool flip, Degrees rotation) {
    // The sound belongs to a burst that really shows: there is none for a broken part or a missing
    // sheet.
    if (playBurst("Aura", 1, animation, part, offset, 1.2f, flip, rotation)) {
        SoundManager::playSoundEffect(Sound::AuraHit);
    }
}

Ref<Sprite> SkeletonEffects::playGlow(std::string_view sheetName, int z, std::string_view animationName,
                                      const SkeletonSpriteElement& part, float scale, bool flip,
                                      Point anchor) {
    auto animation = findAnimation(animationName);
    Ref<Node> sheet = findSheet(sheetName);
    if (!animation || !sheet) return nullptr;
    auto glow = firstFrame(*animation, scale, flip);
    glow->setPosition(inSheet(*sheet, part, part.getCenterPoint()));
    glow->setRotation(part.rotation());
    glow->setAnchor(anchor);
    sheet->addChild(glow, z);
    // Runs until the glow is taken off, so the caller has to keep the returned sprite.
    glow->runAction(act::repeatForever(act::animate(animation)));
    return glow;
}

void SkeletonEffects::playPunchVFX(std::string_view animation, std::string_view partName, float scale, int z,
                                   bool flip, Point anchor) {
    SkeletonSpriteElement* part = findActivePart(partName);
    if (!part) return;
    auto glow = playGlow(punchSheet(animation), z, animation, *part, scale, flip, anchor);
    if (!glow) return;
    punches_.push_back(glow);
    // Done last, so that a glow that could not start leaves the part visible. Calls add up: a
    // second glow joins the first in punches_.
    if (animation != "Aura") part->setOpacity(0);
}

void SkeletonEffects::removePunchVfxSprite() {
    for (const Ref<Sprite>& punch : punches_) punch->removeFromParent();
    punches_.clear();
}

void SkeletonEffects::tintVfxSprite(bool bright) {
    for (const Ref<Sprite>& punch : punches_) punch->setOpacity(bright ? 255 : 100);
}

void SkeletonEffects::playMagnetVFX(std::string_view animation, std::string_view partName, float scale,
                                    bool flip, Point anchor) {
    SkeletonSpriteElement* part = findActivePart(partName);
    if (!part) return;
    // There is one magnet glow at a time. The old one goes even if the new one then can't start.
    removeMagnetVfxSprite();
    magnet_ = playGlow("CommonB", 10, animation, *part, scale, flip, anchor);
}

void SkeletonEffects::removeMagnetVfxSprite() {
    if (magnet_) magnet_->removeFromParent();
    magnet_ = nullptr;
}

void SkeletonEffects::updatePunchVFXPos(std::string_view partName) {
    const SkeletonSpriteElement* part = findPart(partName);
    if (!part) return;
    const Point place = part->getCenterPoint();
    const Point seen = part->parent() ? part->parent()->toWorld(place) : place;
    const Size window = stage().windowSize();
    // Compared in world coordinates with the edges excluded: in a window 480 wide, x = 480 is off
    // stage.
    const bool onStage = seen.x > 0 && seen.x < window.width && seen.y > 0 && seen.y < window.height;
    for (const Ref<Sprite>& punch : punches_) {
        punch->setOpacity(onStage ? 255 : 0);
        punch->setPosition(inSheet(*punch->parent(), *part, place));
        punch->setRotation(part->rotation());
    }
    // The magnet glow keeps the angle it started with. Off stage it isn't hidden, only left at its
    // last place.
    if (magnet_ && onStage) magnet_->setPosition(inSheet(*magnet_->parent(), *part, place));
}

void SkeletonEffects::playFaceAnimation(std::string_view animationName, std::string_view partName) {
    SkeletonSpriteElement* part = findActivePart(partName);
    auto animation = findAnimation(animationName);
    if (!part || !animation) return;
    // Otherwise the old and the new loop would both go on changing the part's picture.
    part->stopAction(faceActionTag);
    part->runAction(act::repeatForever(act::animate(animation)), faceActionTag);
}

void SkeletonEffects::stopFaceAnimation(std::string_view partName) {
    if (SkeletonSpriteElement* part = findPart(partName)) part->stopAction(faceActionTag);
}
