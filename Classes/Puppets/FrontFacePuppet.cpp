/*
 * Supplies what the base puppet leaves open for one that fights from a lane before the hero. A
 * life starts with enterLane; from then on the base's update moves the puppet each tick and calls
 * comeDown, goUp or attackOn, while startAttack runs whenever the attack state is entered. The
 * swing hurts the hero on one frame of its animation, and events of the skeleton add the flashes.
 * A lesson role replaces the dice for shields and ways by fixed steps.
 */
#include "Puppets/FrontFacePuppet.h"

#include <algorithm>

#include "App/SoundManager.h"
#include "Puppets/PuppetLooks.h"
#include "base/Random.h"

// join() hands a reference to the puppet itself to the skeleton, so it has to wait until the
// shared pointer owns the object; the constructor would be too early.
Ref<FrontFacePuppet> FrontFacePuppet::create(Fight& fight, RagdollWorld& world, PuppetLook look) {
    auto puppet = std::make_shared<FrontFacePuppet>(fight, world, look);
    puppet->join();
    return puppet;
}

// The row is looked up separately for the base, because front_ is not bound until the base is
// built.
FrontFacePuppet::FrontFacePuppet(Fight& fight, RagdollWorld& world, PuppetLook look)
    : Puppet(fight, world, frontPuppetRow(look).puppet, look), front_(frontPuppetRow(look)) {
    skeleton_->setFPS(front_.framesPerSecond);
}

void FrontFacePuppet::enterLane(Lane lane, LessonRole role) {
    lessonRole_ = role;
    static constexpr Point punchDirections[] = {{-1, 1}, {1, 2}, {1, 1}};
    lane_ = lane;
    // Not reset when a puppet goes back to the pool, so each life has to clear it here.
    hasPaused_ = false;
    // Towards the hero.
    weaponHand_ = lane == Lane::Left || (lane == Lane::Middle && randomSource().below(2) == 0) ? Side::Left
                                                                                               : Side::Right;
    ragdoll_->setWeaponPos(weaponHand_);

    // Lanes count from 0 in the tables but from 1 for the fight: Middle is index 1, takes place 2
    // and is pushed along {1, 2}.
    const int index = static_cast<int>(lane);
    const auto& x = front_.lanes[index];
    // The head gear picks the column once, on entry; putting gear on later does not move a puppet
    // sideways. lowest() does ask for the gear anew each time, so the depth it comes down to can
    // change in mid-life.
    const PowerUpType gear = fight_.state.worn.headGear;
    const Point place(gear == PowerUpType::NoHeadGear    ? x.x
                      : gear == PowerUpType::MissileGear ? x.xAtMissileGear
                                                         : x.xAtGear,
                      1152 + row_.hitBox.height);
    enterPlay(index + 1, place, punchDirections[index]);
}

PuppetPace FrontFacePuppet::pace() const {
    const FightState& state = fight_.state;
    return frontPuppetPace(state.round, state.session, state.worn.slays());
}
int FrontFacePuppet::lowest() const {
    const FightState& state = fight_.state;
    return lowestHeight(front_, lane_ == Lane::Middle, state.worn.headGear, state.theater());
}
Point FrontFacePuppet::gearHold() const { return front_.gearHold; }

// Away from the hero.
const Hearts::Places& FrontFacePuppet::heartPlaces() const { return frontHearts(weaponHand_ == Side::Left); }

// Ways.

void FrontFacePuppet::comeDown() {
    if (lessonRole_ != LessonRole::None) return comeDownInLesson();
    // Order matters: if the shield is up and may drop, this uses up the decision of the state, so
    // the next line cannot raise one on the same roll.
    keepOrDropShield();
    if (isInShieldZone()) raiseShieldPerhaps();
    // Down here the roll no longer counts: a shield that was kept is dropped too, once the
    // recovery after a hit is over.
    if (height() < 490 && mayDropShield()) shield_.drop();
    gather(height() < gatheringHeight);
    // During a show it waits at its lowest point, and this test is made again each tick.
    if (isAtLowest() && !fight_.state.isShow()) enter(PuppetState::Attack);
}

void FrontFacePuppet::goUp() {
    if (lessonRole_ == LessonRole::None) {
        keepOrDropShield();
        // From the third round on, shields may also rise on the way up.
        if (height() > 490 && fight_.state.round > 2) raiseShieldPerhaps();
        gather(height() > gatheringHeight);
    } else if (height() > 490 && shield_.isDown() && !fight_.state.isShow()) {
        shield_.raise(pace_.shieldBlinkSeconds);
    }
    if (isAtTop()) enter(PuppetState::ComingDown);
}

// Swings.

void FrontFacePuppet::startAttack() {
    // The middle is left empty because that lane picks its animation by the weapon hand instead.
    static constexpr const char* aside[] = {"bottom_left", "", "bottom_right"};
    const bool isMiddle = lane_ == Lane::Middle;
    const char* inMiddle = weaponHand_ == Side::Left ? "centre_left" : "centre_right";
    skeleton_->playAnimation(isMiddle ? inMiddle : aside[static_cast<int>(lane_)], false);
    playAttackSound(isMiddle ? front_.swingInMiddle : front_.swingAside);
    // Forgets the last swing, so that a repeated one can land again.
    lastFrame_ = 0;
}

// A frame can last several ticks, so the swing lands just on the tick in which the hit frame is
// new. With hit frame 7 and the frames 6, 7, 7, 8 that is the second tick. The frame is remembered
// before the other tests, so a swing that comes to it too far from the hero is spent.
void FrontFacePuppet::attackOn() {
    const int frame = skeleton_->getcurrentframe();
    const int hitFrame = lane_ == Lane::Middle ? front_.hitFrameInMiddle : front_.hitFrameAside;
    const bool lands = frame == hitFrame && frame != lastFrame_;
    lastFrame_ = frame;
    if (!lands || !isNearHero() || fight_.state.isShow()) return;
    SoundManager::playSoundEffect(front_.swingHits);
    // With gear on, the blow is heard but not reported to the referee.
    if (!fight_.state.worn.hasGear())
        fight_.referee.bimzoHitByFrontPuppet(static_cast<int>(lane_) + 1, weaponHand_ == Side::Left);
}

// Flashes of its weapon.
void FrontFacePuppet::executeEvent(const std::string& type, const std::string& info) {
    // The order is shared with the tables of trails and hits: index 0 and 1 are the left ways, 2
    // and 3 the right ones.
    static constexpr std::string_view ways[] = {"PlayVFX_B_L", "PlayVFX_C_L", "PlayVFX_B_R", "PlayVFX_C_R"};
    const auto* way = std::ranges::find(ways, type);
    if (way == std::end(ways)) return;
    const auto index = way - ways;
    const bool toRight = index >= 2;
    // Trails are drawn at any height; the flashes of a hit further down need the hero within
    // reach.
    if (info.find("_Trail") != std::string::npos) {
        const Flash& trail = front_.trails[index];
        skeleton_->playVFX(info, trail.part, trail.offset, trail.scale, 5, toRight);
        return;
    }
    if (!isNearHero()) return;
    const Flash& hit = front_.hits[index];
    const bool flip = toRight && front_.flipsHits;
    const Worn& worn = fight_.state.worn;
    if (worn.aura) {
        skeleton_->playAuraHitVFX("AuraHit", hit.part, hit.offset, flip, hit.rotation);
    } else {
        const Point offset = worn.hasGear() ? hit.offsetAtGear.value_or(hit.offset) : hit.offset;
        skeleton_->playHitVFX(info, hit.part, offset, 1, flip, hit.rotation);
    }
}

// The first game's lesson: the first one waits to be punched, the last one shows its shield.

void FrontFacePuppet::comeDownInLesson() {
    // The first one does not get to the attack from here. Freezing stops its way and also keeps
    // the cue from being told twice.
    if (lessonRole_ == LessonRole::First) {
        if (height() < 550 && !isFrozen_) {
            freeze();
            tell(LessonCue::FrontPuppetReady);
        }
        return;
    }
    if (isInShieldZone() && shield_.isDown() && !fight_.state.isShow())
        shield_.raise(pace_.shieldBlinkSeconds);
    if (height() < 490 && !shield_.isDown()) shield_.drop();
    if (height() < 600 && !hasPaused_) {
        // Both flags are needed: isFrozen_ ends after 0.3 seconds, while hasPaused_ lasts, or it
        // would stop again on the next tick below 600.
        hasPaused_ = isFrozen_ = true;
        scheduleOnce("move on", 0.3f, [this] { isFrozen_ = false; });
    }
    if (isAtLowest()) enter(PuppetState::Attack);
}

// Without a next state hurtOn() starts the hurt time over, so a puppet with another lesson role
// stays hurt until a further blow.
std::optional<PuppetState> FrontFacePuppet::afterHurt() {
    if (lessonRole_ == LessonRole::None) return Puppet::afterHurt();
    if (lessonRole_ == LessonRole::Last) return PuppetState::GoingUp;
    return std::nullopt;
}

// Called after the wounds have counted the blow, so one lost heart means the first hurt. Of the
// last puppet just the death is told.
void FrontFacePuppet::tellLesson(Outcome outcome) {
    const bool isLast = lessonRole_ == LessonRole::Last;
    if (outcome == Outcome::Dead) {
        tell(isLast ? LessonCue::LastPuppetDead : LessonCue::FrontPuppetDead);
    } else if (!isLast) {
        tell(wounds_.heartsLost() == 1 ? LessonCue::FrontPuppetHurt : LessonCue::FrontPuppetHurtAgain);
    }
}

std::optional<LessonCue> FrontFacePuppet::shieldLesson() const {
    if (lessonRole_ != LessonRole::Last) return std::nullopt;
    return LessonCue::FrontShieldHit;
}
