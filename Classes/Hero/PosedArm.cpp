/*
 * Shows an arm's pose with one of three skeleton characters, which are made once, kept on the
 * stage and hidden by opacity while idle. play picks the one that the pose names and stop hides it
 * again. figure_ is null while none plays, yet last_ may still be set, for an animation that has
 * no pose for this arm.
 */
#include "Hero/PosedArm.h"

#include <algorithm>

#include "SkeletonAnimation/SkeletonCache.h"

PosedArm::PosedArm(FightStage& stage, Side side) : side_(side) {
    constexpr Point offStage{0, 2000};
    for (Figure& figure : figures_) {
        SkeletonCache::sharedSkeletonCache().cacheSkeleton(std::string(figure.skeleton));
        figure.character = SkeletonCharacter::characterOfType(figure.skeleton, offStage, &stage);
        const bool isLeft = figure.skeleton == "Bimzo_Left";
        // On the left side Bimzo_Left stays as drawn and the other two are mirrored; on the right
        // it is the reverse.
        if (isLeft != (side == Side::Left)) figure.character->setXFlip();
        figure.character->setSkeletonOpacity(0);
    }
}

// A blow that comes twice is felt twice; other poses just last.
bool PosedArm::goesOnWith(const HeroAnimation& animation) const {
    // Animations are told apart by address, so one that was played has to outlive its time in
    // last_.
    if (&animation != last_ || isHurt(animation.type)) return false;
    // A lean goes on only while its figure is still at frame 0; later it starts over.
    return !isLean(animation.type) || (figure_ && figure_->character->getcurrentframe() == 0);
}

void PosedArm::play(const HeroAnimation& animation, const GloveDressing& dressing, const Sprite& glove) {
    if (goesOnWith(animation)) return;
    stop();
    last_ = &animation;
    const ArmPose& pose = animation.arm(side_);
    if (pose.animation.empty()) return;
    // The pose has to name one of the three skeletons, for the result is used at once.
    figure_ = std::ranges::find(figures_, pose.skeleton(), &Figure::skeleton);
    SkeletonCharacter& character = *figure_->character;
    character.setFPS(animation.armFps);
    character.setPosition(pose.place);
    character.playAnimation(pose.animation, animation.armsLoop);
    // The figure is set and moves from here on, but it stays hidden and undressed until setVisible
    // is called.
    if (waitsForRest()) return;
    setVisible(true);
    if (!isDying(animation.type)) dressing.dress(character, figure_->glove, glove);
}

void PosedArm::stop() {
    if (figure_) {
        figure_->character->stopAnimation();
        removePunch();
        removeMagnet();
        setVisible(false);
    }
    // Cleared last, because the calls above look at figure_ and, through waitsForRest, at last_.
    figure_ = nullptr;
    last_ = nullptr;
}

void PosedArm::update(float dt) {
    if (!figure_) return;
    figure_->character->updateAnimation(dt);
    figure_->character->updatePunchVFXPos(figure_->glove);
}

void PosedArm::setVisible(bool visible) {
    if (figure_) figure_->character->setSkeletonOpacity(visible ? 255 : 0);
}

void PosedArm::removePunch() {
    if (!figure_) return;
    figure_->character->removePunchVfxSprite();
    if (!waitsForRest()) figure_->character->setSkeletonPartOpacity(figure_->glove, 255);
}
void PosedArm::removeMagnet() {
    if (figure_) figure_->character->removeMagnetVfxSprite();
}
