/*
 * Points a beam, lets it catch somebody and draws it, in that order on each aim(). pointAt() sets
 * direction_ and length_ and lays the collision shape along them, touchEnemies() finds with that
 * shape whom to hold, and showBeam() draws the result. held_ is a weak reference, so the one held
 * may vanish between two calls; grip() is therefore asked anew wherever it matters. release()
 * undoes all this, both when the finger lifts and when a heavy hit interrupts.
 */
#include "HeadGear/BeamGear.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "App/GameSettings.h"
#include "App/SoundManager.h"
#include "Fight/HeadHit.h"
#include "HeadGear/GearAim.h"
#include "actions/Actions.h"

static constexpr int returnTag = 1;

void BeamGear::start() {
    beamShape_.setbodyPart_(look_.beamBody);
    beamShape_.setdelegate_(ref<BeamGear>());
}

void BeamGear::aim(Point finger, float dt) {
    if (secondsInterrupted_ > 0) {
        // Counted down here alone, so the pause passes in time spent aiming.
        secondsInterrupted_ -= dt;
        return;
    }
    part(Gun).stopAction(returnTag);
    part(RestGlow).setVisible(false);
    finger = withinReach(finger);
    const bool fingerRests = finger == std::exchange(lastFinger_, finger);

    pointAt(fingerRests ? grip().value_or(finger) : finger);
    turnHead(direction_);
    touchEnemies(fingerRests);
    // Asked again, because touchEnemies() may have caught or lost somebody since the beam was
    // pointed.
    if (const auto held = grip(); held && look_.followsTarget) pointAt(*held);
    showBeam();
}

void BeamGear::pointAt(Point target) {
    constexpr float lowest = 10;
    target.x = std::clamp(target.x, 70.0f, 954.0f);
    const Point gun = pivotOf(Gun);
    const float wanted = directionTo(gun, target);
    // A target 300 to the right at the gun's height is wanted at 0 but gets 10. The length then
    // becomes 300 / cos 10, about 305, so the beam ends some 53 above the target.
    direction_ = std::clamp(wanted, lowest, 180 - lowest);
    // Too low to aim at, it ends straight above.
    const float distance =
        direction_ == wanted ? glm::distance(gun, target) : (target.x - gun.x) / toward(direction_).x;
    length_ = std::max(distance - look_.muzzle, 0.0f);
    // Has to come before the shape is placed, as getHGEmitterPos() reads this rotation. Without
    // tilt, aiming straight up gives 0 for a gun drawn at 90 and -90 for one drawn at 0.
    part(Gun).setRotation(look_.drawnDirection - direction_ - tilt());

    beamShape_.createPolygoneShapeWithWidth(length_ / 2, look_.halfWidth);
    beamShape_.setPosition(getHGEmitterPos() + length_ / 2 * toward(direction_), radians(direction_));
}

Point BeamGear::getHGEmitterPos() const {
    if (!isReady()) return {0, 0};
    // Goes by the gun's rotation and not by direction_, so the muzzle stays right while release()
    // turns the gun back.
    return pivotOf(Gun) + look_.muzzle * toward(look_.drawnDirection - part(Gun).rotation() - tilt());
}

void BeamGear::touchEnemies(bool fingerRests) {
    fight_.targets.forgetBeamTarget();
    fight_.targets.checkPuppetCollision(beamShape_);
    fight_.weapons.checkCollision(beamShape_);
    auto target = fight_.targets.beamTarget();
    // It may swing out of the beam for a moment.
    if (!target && fingerRests) target = held_.lock();
    hold(target);
    // Who is dead or has no place to be held at is let go within the same call.
    if (!grip()) hold(nullptr);
}

void BeamGear::hold(const Ref<BeamTarget>& target) {
    // Locked before held_ changes, so that the one who is let go can still be told.
    const auto last = held_.lock();
    held_ = target;
    if (target) target->setCanCollide(true);
    if (!last || last == target) return;
    last->setCanCollide(false);
    // Who is pulled in dies on his way, as one who is held.
    if (look_.beamBody != BodyPart::AlienBeam) last->resetRagdollPosForHeadGear();
}

std::optional<Point> BeamGear::grip() const {
    const auto target = held_.lock();
    if (!target || target->isDead()) return std::nullopt;
    const Point place = target->getRagdollPosForHeadGear();
    // (0, 0) counts as no place, so callers get the same empty answer for nobody, for the dead and
    // for those who cannot be held.
    return place == Point(0, 0) ? std::nullopt : std::optional(place);
}

void BeamGear::showBeam() {
    const bool holds = grip().has_value();
    const Point muzzle = getHGEmitterPos();
    const float rotation = look_.drawnDirection - direction_ - tilt();

    Sprite& beam = part(Beam);
    beam.setPosition(onHelmet(muzzle));
    beam.setRotation(rotation);
    beam.setOpacity(holds ? look_.heldOpacity : 255);
    beam.setVisible(true);
    const Size picture = beam.contentSize();
    // Stretched along the beam's own side of the picture: a length of 300 with a picture 150 wide
    // gives 2. A drawn direction other than 0 is taken as upright.
    if (look_.drawnDirection == 0)
        beam.setScale(length_ / picture.width, 1);
    else
        beam.setScale(1, length_ / picture.height);

    for (const BeamPart end : {FreeEnd, HeldEnd}) {
        part(end).setPosition(onHelmet(muzzle + length_ * toward(direction_)));
        part(end).setRotation(rotation);
        part(end).setVisible((end == HeldEnd) == holds);
    }
    for (int i = ownBeamParts; i < static_cast<int>(build_.parts.size()); ++i) {
        if (build_.parts[i].kind == PartKind::OnDemand) part(i).setVisible(holds);
    }
    playLoop(holds ? look_.heldSound : look_.freeSound);
}

void BeamGear::playLoop(std::optional<int> sound) {
    // showBeam() asks on each aim, and without this the loop would start over each time. An empty
    // sound means silence.
    if (sound == sound_) return;
    sound_ = sound;
    SoundManager::stopSoundEffect(loop_);
    loop_ = sound ? SoundManager::playSoundEffectLoop(*sound) : SoundHandle{};
}

void BeamGear::release() {
    hold(nullptr);
    fight_.targets.forgetBeamTarget();
    beamShape_.park();
    playLoop({});
    for (size_t i = 0; i < build_.parts.size(); ++i) {
        if (build_.parts[i].kind == PartKind::OnDemand) part(i).setVisible(false);
    }
    // Straight up on the helmet: 0 for a gun drawn at 90, -90 for one drawn at 0. The glow waits
    // until the turn is done.
    const float atRest = look_.drawnDirection - 90;
    part(Gun).stopAction(returnTag);
    part(Gun).runAction(act::sequence(act::rotateTo(look_.gunReturnSeconds, atRest),
                                      act::call([this] { part(RestGlow).setVisible(true); })),
                        returnTag);
}

void BeamGear::gearHurt(bool heavy) {
    BuiltGear::gearHurt(heavy);
    if (!heavy || !isReady()) return;
    // Keeps a finger that is still down from bringing the beam straight back.
    secondsInterrupted_ = 0.29f;
    release();
}

void BeamGear::bodyCollided(BodyPart part, const std::string& weapon, Point place, Radians heading,
                            bool flip) {
    if (part != look_.beamBody) return BuiltGear::bodyCollided(part, weapon, place, heading, flip);
    const GameSettings& settings = GameSettings::sharedGameSettings();
    int points = settings.getscoreForMaskThrowable_();
    if (weapon == "Alien_Die") {
        SoundManager::playSoundEffect(Sound::AlienWeaponPulled);
        effects_.playVFX(weapon, place);
    } else {
        const WeaponRow* row = findWeapon(weapon);
        // A weapon that is unknown or does not burst brings no points.
        if (!row || !burstInAir(effects_, *row, place, heading, flip)) return;
        if (row->family == WeaponFamily::Side) points = settings.getscoreForSideWeapon_();
    }
    fight_.referee.addScore(points);
    fight_.referee.showScorePop(points, place);
}
