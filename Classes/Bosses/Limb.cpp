/*
 * Drives one head or arm, made of a visible skin and, for some kinds, a second skeleton inside it.
 * Acts, ticks, places and shakes go to both alike, so that they stay in step. Breaking parts,
 * trails and events concern the skin alone. Its events come back to the limb, which passes them on
 * to the listener during a strike.
 */
#include "Bosses/Limb.h"

static Ref<SkeletonCharacter> makeSkeleton(std::string_view name, bool mirrored, FightStage& stage) {
    // A kind without inner bones has an empty name here and gets no second skeleton.
    if (name.empty()) return nullptr;
    constexpr Point offStage{-2000, -2000};
    auto skeleton = SkeletonCharacter::characterOfType(name, offStage, &stage);
    if (mirrored) skeleton->setXFlip();
    return skeleton;
}

// The skin needs a shared pointer to the limb as its delegate, which doesn't exist yet inside the
// constructor; hence the limb has to be made here.
Ref<Limb> Limb::create(const LimbPlan& plan, FightStage& stage, Listener listener) {
    auto limb = std::make_shared<Limb>(plan, stage);
    limb->listener_ = std::move(listener);
    limb->skin_->setdelegate_(limb);
    return limb;
}

Limb::Limb(const LimbPlan& plan, FightStage& stage)
    : plan(plan),
      bones_(makeSkeleton(plan.kind.bones, plan.mirrored, stage)),
      skin_(makeSkeleton(plan.kind.skeleton, plan.mirrored, stage)) {}

// The bones may be missing, the skin may not.
template <class F>
static void both(const Ref<SkeletonCharacter>& bones, const Ref<SkeletonCharacter>& skin, F act) {
    if (bones) act(*bones);
    act(*skin);
}

void Limb::play(Act act, float framesPerSecond) {
    const LimbKind& kind = plan.kind;
    const std::string_view animation = act == Act::Rest     ? kind.rest
                                       : act == Act::Strike ? kind.strike
                                       : act == Act::Toss   ? kind.toss
                                                            : kind.thrownBack;
    act_ = act;
    // Each act starts with a fresh blow, so a strike that has landed doesn't count against the
    // next one.
    hasStruck = false;
    // Being thrown back resets any throw, even one whose weapon is already Thrown.
    if (act == Act::ThrownBack) throwing = Throw::Ready;
    both(bones_, skin_, [&](SkeletonCharacter& skeleton) {
        skeleton.setFPS(framesPerSecond);
        skeleton.playAnimation(animation, act == Act::Rest);
    });
}

void Limb::recoil() {
    both(bones_, skin_, [](SkeletonCharacter& skeleton) { skeleton.enableRetractAnimation(); });
    SoundManager::stopSoundEffect(sound);
    skin_->removeVfxSprite(plan.kind.tip);
    // Breaks off a throw that is still being prepared; a weapon that is already Thrown keeps its
    // state.
    if (throwing != Throw::Thrown) throwing = Throw::Ready;
}

void Limb::update(float dt) {
    both(bones_, skin_, [dt](SkeletonCharacter& skeleton) { skeleton.updateAnimation(dt); });
}

void Limb::placeAt(Point body, bool tucked) {
    const Point place = body + (tucked ? plan.tucked : plan.place);
    both(bones_, skin_, [place](SkeletonCharacter& skeleton) { skeleton.setPosition(place); });
}

void Limb::shake(float seconds, Point strength) {
    both(bones_, skin_, [&](SkeletonCharacter& skeleton) { skeleton.shake(seconds, strength); });
}

// Gives the place of the broken part, read from the skin after the break.
Point Limb::breakOff(std::string_view part) {
    skin_->breakPart(part);
    return skin_->getPositionSkeletonPart(part);
}

void Limb::tearOff(Point way) {
    both(bones_, skin_, [way](SkeletonCharacter& skeleton) { skeleton.moveSkeleton(way); });
}

void Limb::destroy() {
    both(bones_, skin_, [](SkeletonCharacter& skeleton) { skeleton.destroy(); });
}

void Limb::executeEvent(const std::string& type, const std::string& /*info*/) {
    // Events of other acts, such as a toss, and those of a hurt limb go no further.
    if (is(Act::Strike) && !isHurt) listener_(*this, type);
}
