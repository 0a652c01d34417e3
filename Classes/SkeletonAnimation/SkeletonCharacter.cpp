/*
 * Builds one sprite with its own hit shape for each part of a skeleton, hangs them in the sheets
 * of the fight and applies poses, looks and hits to them. Frames reach the parts through
 * showFrame, which places them relative to base_. parts_ is filled once, in the constructor and in
 * the order of the skeleton's parts, and showFrame relies on that order. Breaking a part only
 * makes it inactive, so resetSkeleton can bring it back.
 */
#include "SkeletonAnimation/SkeletonCharacter.h"

#include <algorithm>

#include "App/Designs.h"
#include "App/GameState.h"
#include "Effects/FightStage.h"
#include "Effects/ShakeAction.h"
#include "SkeletonAnimation/ComplexPhysicsBodyFixtures.h"
#include "SkeletonAnimation/HsvColor.h"
#include "SkeletonAnimation/SkeletonCache.h"
#include "actions/Actions.h"
#include "base/Log.h"

static constexpr std::string_view leftGlove = "glove_L";
static bool isGlovePart(std::string_view name) { return name == leftGlove || name == "glove_R"; }

Ref<SkeletonCharacter> SkeletonCharacter::characterOfType(std::string_view name, Point position,
                                                          FightStage* stage) {
    auto data = SkeletonCache::sharedSkeletonCache().getCharacterData(name);
    if (!expect(data, "a character's skeleton has to be cached first")) {
        // An empty skeleton stands in, so the caller still gets a character, one without parts.
        data = std::make_shared<SkeletonData>();
    }
    return std::make_shared<SkeletonCharacter>(name, std::move(data), position, stage);
}

SkeletonCharacter::SkeletonCharacter(std::string_view name, Ref<const SkeletonData> data, Point position,
                                     FightStage* stage)
    : SkeletonPlayer(std::move(data)),
      SkeletonEffects(stage),
      kind_(findSkeletonKind(name)),
      base_(position) {
    // The parameter was moved into the base and hides the method of that name, hence this->data().
    // kind_ and base_ are set by now, and addPart needs both.
    for (const SkeletonSpriteInfo& info : this->data().parts) addPart(info, name);
}

SkeletonCharacter::~SkeletonCharacter() {
    // The sheets hold the parts too, so they would stay on show after the character is gone.
    for (const auto& part : parts_) part->removeFromParent();
}

void SkeletonCharacter::addPart(const SkeletonSpriteInfo& info, std::string_view skeletonName) {
    auto part = std::make_shared<SkeletonSpriteElement>(info);
    parts_.push_back(part);
    part->setAnchor(anchorOf(*part));

    const Size size = part->contentSize();
    // A boxSize of 0.5 turns a 100 by 40 picture into a 50 by 20 box; 0 gives one that can't be
    // hit.
    part->shape().createPolygoneShapeFrom({size.width * kind_.boxSize, size.height * kind_.boxSize});
    if (info.isComplexShape) {
        ComplexPhysicsBodyFixtures::createShape(part->shape(), std::string(skeletonName) + "_" + info.name);
    }
    part->setCurrentPosition(base_);

    const bool isHero = kind_.group == "Bimzo";
    const bool isGlove = isHero && isGlovePart(info.name);
    const Ref<Node> sheet = findSheet(isGlove ? "BimzoGlove" : kind_.sheet);
    // The hero's gloves go in their own sheet at 0 and his other parts at -1, whatever the file
    // says; other characters keep the file's zOrder. Without a sheet the part has no parent but
    // can still be hit.
    if (sheet) sheet->addChild(part, isGlove ? 0 : isHero ? -1 : info.zOrder);
}

// Nearly all parts hang from their top left corner. The pictures of a few don't fit the skeleton's own.
Point SkeletonCharacter::anchorOf(const SkeletonSpriteElement& part) const {
    Point anchor{0, 1};
    if (kind_.group == "Hydra" && part.name() == "head") {
        if (GameState::sharedGameState().getgameTheater_() == TheaterId::Oriental) anchor.x = 0.24f;
    } else if (kind_.group == "Bimzo" && isGlovePart(part.name())) {
        anchor = wornGlove().fit.posedGlove;
        // A left one hangs by its very edge, unless the character is mirrored.
        if (part.name() == leftGlove) anchor.x = part.flipX() ? std::max(anchor.x, 0.0f) : 0;
    }
    return {part.flipX() ? 1 - anchor.x : anchor.x, anchor.y};
}

SkeletonSpriteElement* SkeletonCharacter::findPart(std::string_view name) const {
    auto found = std::ranges::find(parts_, name, &SkeletonSpriteElement::name);
    return found == parts_.end() ? nullptr : found->get();
}

void SkeletonCharacter::showFrame(const SkeletonAnimation& animation, int frame) {
    for (size_t i = 0; i < parts_.size(); ++i) parts_[i]->playFrame(animation.frames[i], frame, base_);
}

void SkeletonCharacter::setPosition(Point position) {
    // A destroyed character ignores the move, so after resetSkeleton it still stands at its old
    // place.
    if (destroyed_) return;
    base_ = position;
    if (isPlayingAniamtion()) return;
    for (const auto& part : parts_) part->setCurrentPosition(base_);
}

void SkeletonCharacter::moveSkeleton(Point offset) {
    const float seconds = stage_ && stage_->getMonsterType() == MonsterType::Hydra ? 0.3f : 1;
    // base_ stays as it is, which is why the next pose undoes the move. stopAllActions also ends
    // shakes and face animations that run on the part.
    for (const auto& part : parts_) {
        part->stopAllActions();
        part->runAction(act::moveBy(seconds, offset));
    }
}

void SkeletonCharacter::setXFlip() {
    for (const auto& part : parts_) {
        part->setFlip(true);
        // anchorOf reads the flip, so that has to be set first.
        part->setAnchor(anchorOf(*part));
    }
}

void SkeletonCharacter::showDefaultPose() {
    if (const SkeletonAnimation* pose = data().findAnimation("default")) showFrame(*pose, 0);
}

void SkeletonCharacter::setDefaultFrame() {
    showDefaultPose();
    auto head = std::ranges::find_if(parts_, &SkeletonSpriteElement::isHead);
    // With the character at (100, 50) and the head's middle at (90, 130) this is (10, -80).
    // Without a head the earlier value stays.
    if (head != parts_.end()) ragdollPoint_ = base_ - (*head)->getCenterPoint();
}

Point SkeletonCharacter::getPositionSkeletonPart(std::string_view name) const {
    const SkeletonSpriteElement* part = findPart(name);
    return part ? part->getCenterPoint() : Point{0, 0};
}

void SkeletonCharacter::setSkeletonOpacity(uint8_t opacity) {
    for (const auto& part : parts_) part->setOpacity(opacity);
}

void SkeletonCharacter::setSkeletonPartOpacity(std::string_view name, uint8_t opacity) {
    if (SkeletonSpriteElement* part = findPart(name)) part->setOpacity(opacity);
}

void SkeletonCharacter::setSkeletonColor(SkeletonColor color) {
    for (const auto& part : parts_) part->setGrey(color == SkeletonColor::Grey);
}

void SkeletonCharacter::changeHue(float hue, float saturation, float value) {
    for (const auto& part : parts_) part->setHue(hsvColor(hue, saturation, value));
}

void SkeletonCharacter::changeWeaponSprite(const std::string& imageFile) {
    auto picture = Sprite::fromFile(imageFile)->frame();
    if (!picture) return;
    for (const auto& part : parts_) {
        if (part->isWeapon()) part->setFrame(picture);
    }
}

void SkeletonCharacter::shake(float seconds, Point strength) {
    for (const auto& part : parts_) {
        if (part->isActive()) part->runAction(ShakeAction::actionWithDuration(seconds, strength));
    }
}

void SkeletonCharacter::pauseSkeletalAnimation(PauseReason reason) {
    for (const auto& part : parts_) {
        part->pause(reason);
        // Flashes from playVFX are children of the part; bursts and glows hang in the sheets and
        // are not reached here.
        for (const Ref<Node>& effect : part->children()) effect->pause(reason);
    }
}

void SkeletonCharacter::resumeSkeletalAnimation(PauseReason reason) {
    for (const auto& part : parts_) {
        part->resume(reason);
        for (const Ref<Node>& effect : part->children()) effect->resume(reason);
    }
}

void SkeletonCharacter::breakPart(std::string_view name) {
    if (SkeletonSpriteElement* part = findPart(name)) part->setActive(false);
}

void SkeletonCharacter::destroy() {
    destroyed_ = true;
    stopAnimation();
    for (const auto& part : parts_) part->setActive(false);
}

void SkeletonCharacter::resetSkeleton() {
    destroyed_ = false;
    for (const auto& part : parts_) part->setActive(true);
    setSkeletonColor(SkeletonColor::Normal);
    if (!isPlayingAniamtion()) showDefaultPose();
}

int SkeletonCharacter::checkCollision(const PhysicsShapeObject& shape) const {
    const bool strikes = isFist(shape.getbodyPart_()) && shape.getforce_() > 0;
    int hits = 0;
    for (const auto& part : parts_) {
        // A delegate may break parts while this runs: parts_ itself doesn't change, and a part
        // broken by an earlier call is no longer counted.
        if (!part->isActive() || !part->shape().isColliding(shape)) continue;
        ++hits;
        // Overlaps count for any shape, but only a fist with force is reported. The locked
        // reference keeps the delegate alive during the call.
        auto delegate = strikes ? part->shape().getdelegate_() : nullptr;
        if (delegate) delegate->bodyCollided(shape.getbodyPart_(), part->name());
    }
    return hits;
}

void SkeletonCharacter::setPhysicsShapesDelegate(const WeakRef<PhysicsCollision_Delegate>& delegate) {
    for (const auto& part : parts_) part->shape().setdelegate_(delegate);
}

void SkeletonCharacter::deletePhysicsShapesDelegate(std::string_view name) {
    for (const auto& part : parts_) {
        // Every part of that name goes, where findPart would give only the first.
        if (name != "All" && name != part->name()) continue;
        part->setActive(false);
        part->shape().setdelegate_({});
    }
}
