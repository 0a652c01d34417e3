/*
 * Runs a puppet that hangs at the left or right edge, sinks and rises, and throws its weapon at
 * the hero. comeDown() and goUp() are the steps of the two ways; each remembers its way, may start
 * an attack and turns at its end. An attack picks one or two throws, which attackOn() releases as
 * the animation reaches their frames. planAttack() has to run before each way, since it rolls the
 * height of the attack and allows a new one. In the lesson a role replaces the chances with fixed
 * steps and cues.
 */
#include "Puppets/SidePuppet.h"

#include "App/SoundManager.h"
#include "Puppets/PuppetLooks.h"
#include "base/Random.h"

Ref<SidePuppet> SidePuppet::create(Fight& fight, RagdollWorld& world, PuppetLook look) {
    auto puppet = std::make_shared<SidePuppet>(fight, world, look);
    // This waits until the object is complete: only then do virtual calls reach this class and
    // does a shared pointer to it exist.
    puppet->join();
    return puppet;
}

SidePuppet::SidePuppet(Fight& fight, RagdollWorld& world, PuppetLook look)
    : Puppet(fight, world, sidePuppetRow(look).puppet, look), side_(sidePuppetRow(look)) {}

void SidePuppet::enterStage(LessonRole role) {
    lessonRole_ = role;
    const auto& edge = isAtLeftEdge() ? side_.left : side_.right;
    const bool needsRoom = fight_.state.worn.headGear == PowerUpType::MissileGear;
    // It starts a hit box's height above the stage, out of sight, and sinks in from there.
    const Point place(needsRoom ? edge.xAtMissileGear : edge.x, StageView::stage.height + row_.hitBox.height);
    planAttack(PuppetState::ComingDown);
    // Lanes 0 and 4 are the outermost ones that PuppetsTroupe::isEdgeFree() has checked for this
    // edge.
    enterPlay(isAtLeftEdge() ? 0 : 4, place, facing());
}

PuppetPace SidePuppet::pace() const {
    const FightState& state = fight_.state;
    return sidePuppetPace(state.round, state.session, state.worn.slays(), side_.shootsFlat);
}
int SidePuppet::lowest() const { return lowestHeight(side_, fight_.state.worn.headGear); }
const Hearts::Places& SidePuppet::heartPlaces() const { return sideHearts(look_); }
Point SidePuppet::gearHold() const { return isAtLeftEdge() ? side_.left.gearHold : side_.right.gearHold; }

// Ways. On each it attacks at most once, on the lower half.

void SidePuppet::planAttack(PuppetState way) {
    // Heights above the lowest point: 90 to 109 for flat shooters, otherwise 20 to 39 on the way
    // down and 50 to 59 on the way up.
    const int rise = side_.shootsFlat                 ? 90 + randomSource().below(20)
                     : way == PuppetState::ComingDown ? 20 + randomSource().below(20)
                                                      : 50 + randomSource().below(10);
    attackRise_ = static_cast<float>(rise);
    hasAttacked_ = false;
}

void SidePuppet::turn(PuppetState way) {
    planAttack(way);
    enter(way);
}

void SidePuppet::attack() {
    // Marked before the state changes, so that the rest of this way brings no second attack.
    hasAttacked_ = true;
    enter(PuppetState::Attack);
}

void SidePuppet::comeDown() {
    way_ = PuppetState::ComingDown;
    if (lessonRole_ != LessonRole::None) return comeDownInLesson();
    keepOrDropShield();
    if (isInShieldZone()) raiseShieldPerhaps();
    gather(height() < gatheringHeight);
    const float rise = riseFromLowest();
    // Below the planned height each tick attacks at three chances in five, and under 20 it is
    // certain. This comes before the turn, so a puppet that still owes an attack makes it before
    // going up.
    if (!hasAttacked_ && !fight_.state.isShow() && rise < attackRise_ &&
        (randomSource().below(5) <= 2 || rise < 20)) {
        attack();
    } else if (isAtLowest() && !ragdoll_->isPuppetUnderPhysicalForces()) {
        turn(PuppetState::GoingUp);
    }
}

void SidePuppet::goUp() {
    way_ = PuppetState::GoingUp;
    if (lessonRole_ == LessonRole::None) {
        keepOrDropShield();
        gather(height() > gatheringHeight);
        const float rise = riseFromLowest();
        // Here the chance is one in five per tick, and certain above 80. Flat shooters plan at
        // least 90, so they attack as soon as they pass their height.
        if (pace_.attacksRising && !hasAttacked_ && !fight_.state.isShow() && rise > attackRise_ &&
            (randomSource().below(5) == 2 || rise > 80)) {
            attack();
            // Going on could reach the turn below, which would replace the attack and plan a new
            // one.
            return;
        }
    } else if (lessonRole_ == LessonRole::Spiked && height() > 490) {
        raiseShieldInLesson();
    }
    if (isAtTop()) turn(PuppetState::ComingDown);
}

// Throws.

void SidePuppet::startAttack() {
    // The roll is 1 to 10: a limit of 5 gives two throws half the time, and 0 rules them out.
    throwsTwice_ = side_.attackAlternate[0].frame > 0 && randomSource().below(10) + 1 <= pace_.alternateLimit;
    skeleton_->playAnimation(throwsTwice_ ? "attack_alternate" : "attack_both", false);
    if (side_.attackSound) playAttackSound(side_.attackSound);
    lastFrame_ = 0;
}

void SidePuppet::attackOn() {
    const int frame = skeleton_->getcurrentframe();
    // An animation frame can last several ticks; remembering it keeps one frame from throwing
    // twice.
    if (frame == lastFrame_ || fight_.state.isShow()) return;
    lastFrame_ = frame;
    if (!throwsTwice_) {
        if (frame == side_.attackBoth.frame) throwObject(side_.attackBoth);
        return;
    }
    for (const PuppetThrow& way : side_.attackAlternate) {
        if (frame == way.frame) throwObject(way);
    }
}

void SidePuppet::throwObject(const PuppetThrow& way) {
    const auto weapon = fight_.weapons.take();
    // Without a weapon to take, this throw is dropped and the attack goes on.
    if (!weapon) return;
    // Mirrors the angle for the left edge: 110 degrees becomes 70. The trail distance changes its
    // sign for the same reason.
    const float angle = isAtLeftEdge() ? 180 - side_.throwAngle.value : side_.throwAngle.value;
    const Parabola parabola{ragdoll_->getWeaponPosition(), way.speed + pace_.throwSpeed,
                            Radians(radians(angle)), way.gravity + pace_.throwGravity};
    const float behind = side_.trailDistance;
    weapon->throwItem(ragdoll_->getWeapon(), parabola,
                      {.trailDistance = isAtLeftEdge() ? -behind : behind, .flip = isAtLeftEdge()});
}

void SidePuppet::executeEvent(const std::string& type, const std::string& info) {
    // What gathers around the weapon before it flies.
    static constexpr struct {
        std::string_view name;
        std::string_view part;
        Point offset;
        float scale = 1;
        int z = 5;
    } effects[] = {
        {"E3_Ring1VFX_B", "upper_body", {10, 120}, 0.8f}, {"I3_Attack_B", "spikeball1", {0, 0}},
        {"I3_TrailBegin_B", "spikeball1", {60, 70}},      {"I4_Attack_B", "gada1", {0, 0}},
        {"O3_Attack_B", "fireball1", {15, 0}, 1, 1},
    };
    if (type == "HideWeapon") {
        skeleton_->hideSkeletonPart(info);
    } else if (type == "ShowWeapon") {
        skeleton_->showSkeletonPart(info);
    } else if (type == "PlaySound") {
        if (info == "O3_Toss") playAttackSound(Sound::OrientalSide1Toss);
        if (info == "O4_Toss") playAttackSound(Sound::OrientalSide2Toss);
    } else if (type == "PlayVFX_B") {
        // This effect also stands for the sound of its attack, as no separate sound event is
        // handled for it.
        if (info == "E3_Ring1VFX_B") playAttackSound(Sound::EuropeanSide1Toss);
        for (const auto& effect : effects) {
            if (effect.name != info) continue;
            const Point offset = effect.offset * facing();
            skeleton_->playVFX(info, effect.part, offset, effect.scale, effect.z, isAtLeftEdge());
        }
    }
}

// The first game's lesson. The first one waits to be punched; then come two, one of them with spikes. When
// one of them is dead the other moves on.

void SidePuppet::raiseShieldInLesson() {
    // Called on each tick, so it acts only on a shield that is down.
    if (shield_.isDown() && !fight_.state.isShow()) shield_.raise(pace_.shieldBlinkSeconds);
}

void SidePuppet::comeDownInLesson() {
    const LessonStage stage = fight_.state.lesson;
    const bool isFirst = lessonRole_ == LessonRole::First;
    const bool isSpiked = lessonRole_ == LessonRole::Spiked;
    // The first puppet waits in any stage, the pair only while the stage is Pair. Once that has
    // passed, the line below releases them.
    const bool waits = isFirst || stage == LessonStage::Pair;
    if (!waits) isFrozen_ = false;
    if (waits && !isFrozen_ && height() < 550) {
        freeze();
        tell(isFirst    ? LessonCue::SidePuppetReady
             : isSpiked ? LessonCue::SpikedPuppetReady
                        : LessonCue::ShieldedPuppetReady);
    }
    // The first one neither attacks nor turns, and the pair does neither while it is still
    // arriving.
    if (isFirst || stage == LessonStage::PairComes) return;
    if (isSpiked && isInShieldZone()) raiseShieldInLesson();
    if (height() < 490 && !shield_.isDown()) shield_.drop();
    // No chance is involved here: the attack comes as soon as the puppet is less than 50 above its
    // lowest point.
    if (!hasAttacked_ && !fight_.state.isShow() && riseFromLowest() < 50) {
        attack();
    } else if (isAtLowest()) {
        turn(PuppetState::GoingUp);
    }
}

std::optional<PuppetState> SidePuppet::afterHurt() {
    // In the lesson it resumes the way it was on, which is why comeDown() and goUp() store it.
    return lessonRole_ != LessonRole::None ? way_ : Puppet::afterHurt();
}

void SidePuppet::tellLesson(Outcome outcome) {
    if (outcome == Outcome::Hurt) return;
    // Both puppets of the pair report their death with the same cue.
    tell(lessonRole_ == LessonRole::First ? LessonCue::SidePuppetDead : LessonCue::ShieldedPuppetDead);
}

std::optional<LessonCue> SidePuppet::shieldLesson() const {
    if (lessonRole_ == LessonRole::None || lessonRole_ == LessonRole::First) return std::nullopt;
    return LessonCue::SideShieldHit;
}
