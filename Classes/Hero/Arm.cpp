/*
 * Turns taps into punches and switches between two pictures of the same arm. A tap is moved into
 * the arm's own frame and aimed by punch_; each update hands the arm itself to punch_, which can
 * ask the contact methods what the glove or wrist meets, and draw then sets the sprites on the
 * joints that result. While a skeletal pose plays, the punching pieces are made transparent but
 * stay in place. The contact methods share two collision shapes, so each one places a shape right
 * before checking it.
 */
#include "Hero/Arm.h"

#include <algorithm>
#include <array>
#include <glm/geometric.hpp>

#include "App/Designs.h"
#include "App/GameSettings.h"
#include "App/SoundManager.h"
#include "base/Random.h"
#include "graphics/TextureCache.h"

static constexpr float upperLength = 108;
static constexpr float lowerLength = 77;
// Both places are in the arm's own frame, with x outward: the rest place lies at 541 + 158 = 699
// in the layer for the left arm and at 483 - 158 = 325 for the right.
static constexpr Point restPlace{158, 100};  // from the shoulder
static constexpr Point placeUnderGear{241, -100};
static constexpr float touchOnly = -100;  // forces: a fist that strikes has more than 0
static constexpr float blow = 500;

static Ref<Sprite> makePiece(FightStage& stage, std::string_view frame, std::string_view sheetName,
                             Point anchor, bool flip) {
    auto piece = Sprite::fromFrame(frame);
    // Flipping mirrors the picture, so the anchor is mirrored too and the joint stays on the same
    // spot of the drawing: 0.277 becomes 0.723.
    piece->setAnchor({flip ? 1 - anchor.x : anchor.x, anchor.y});
    piece->setFlip(flip);
    if (const auto sheet = stage.getBatchNode(sheetName)) sheet->addChild(piece, -1);
    return piece;
}

Ref<Arm> Arm::create(Fight& fight, Side side) {
    // The shapes take a shared reference to the arm as their delegate, and none exists yet inside
    // the constructor.
    auto arm = std::make_shared<Arm>(fight, armSides[static_cast<int>(side)]);
    arm->alterShapeGloveSize();
    for (auto [shape, part] :
         {std::pair{&arm->gloveShape_, arm->side_.glove}, {&arm->wristShape_, arm->side_.wrist}}) {
        shape->setbodyPart_(part);
        shape->setdelegate_(arm);
    }
    return arm;
}

// Members are built in the order of their declaration. punch_ reads the glove's width, so glove_
// has to stay declared before it.
Arm::Arm(Fight& fight, const ArmSide& side)
    : fight_(fight),
      side_(side),
      shoulder_(side.shoulder),
      lower_(makePiece(fight.stage, "Hand/Bimzo_Lowerhand.png", "BimzoBody", {0.165824f, 0.52632f},
                       side.side == Side::Right)),
      upper_(makePiece(fight.stage, "Hand/Bimzo_UpperHand.png", "BimzoBody", {0.277f, 0.58219f},
                       side.side == Side::Right)),
      glove_(makePiece(fight.stage, "Hand/Bimzo_Glove_L.png", "BimzoGlove", wornGlove().fit.fist,
                       side.side == Side::Right)),
      punch_({upperLength, lowerLength, glove_->contentSize().width}, restPlace),
      dressing_(fight.stage, side.side),
      pose_(fight.stage, side.side) {
    const auto texture = textureCache().load(std::string(side.wristPicture));
    if (const auto sheet = fight.stage.getBatchNode(side.wristSheet)) {
        wrist_ = VRope::createWithPoints({0, 100}, {600, 100}, *sheet, texture);
    }
    wristHalfHeight_ = texture ? texture->size().height / 32 : 1;
    draw();
}

Arm::~Arm() {
    for (const auto& piece : {upper_, lower_, glove_}) piece->removeFromParent();
}

// The outline of a plain fist, or of a larger one.
void Arm::alterShapeGloveSize() {
    std::array<Point, 6> corners{
        {{28.5f, -34}, {40.5f, 11}, {25.5f, 28}, {-4.5f, 31}, {-37.5f, 12}, {-38.5f, -13}}};
    if (const GloveLook* look = dressing_.look()) {
        const float growth = side_.side == Side::Left ? look->leftGrowth : look->rightGrowth;
        for (Point& corner : corners) corner *= growth;
    }
    gloveShape_.createPolygoneShape(corners);
}

void Arm::addTouch(Point place) {
    // The tap is limited in scene coordinates, then counted from the shoulder. With the layer at
    // the origin, a tap at (1000, 600) for the left arm becomes (954, 500) and an aim of (413,
    // 464); one at (100, 300) for the right arm gives (-383, 264), mirrored to (383, 264).
    const Point target(std::clamp(place.x, 70.0f, 954.0f), std::min(place.y, 500.0f));
    punch_.aim(side_.outwardPoint(target - layerPlace() - shoulder_));
}

void Arm::update(float dt) {
    // A held arm freezes its punch while dressing and pose go on. The dressing follows after draw,
    // or it would trail the glove by a tick.
    if (!isHeld_) {
        punch_.update(*this);
        draw();
    }
    dressing_.follow(*glove_);
    pose_.update(dt);
}

std::optional<int> Arm::bimzoFrameForPunch() const {
    if (!punch_.isAway()) return std::nullopt;
    // An angle above 100 leaves step at the end, index 3, which is why leans has one entry more
    // than this list. At 55 degrees the index is 1: frame 5 for the left arm, frame 1 for the
    // right.
    constexpr float upTo[] = {40, 60, 100};  // degrees
    const auto* step =
        std::ranges::find_if(upTo, [&](float most) { return degrees(punch_.aimAngle()) <= most; });
    return side_.leans[static_cast<size_t>(step - upTo)];
}

void Arm::restUnderGear(bool underGear) {
    if (underGear) stopSkeletalAnimation();
    punch_.setRest(underGear ? placeUnderGear : restPlace);
}

void Arm::draw() {
    const ArmLine arm = punch_.line();
    // Arm angles run upward from the outward axis and sprites turn the other way: 30 degrees
    // become -30 on the left arm and 30 on the mirrored right one.
    const auto turned = [&](float angle) { return -side_.outward * degrees(angle); };
    upper_->setPosition(shoulder_);
    upper_->setRotation(turned(arm.upperAngle));
    lower_->setPosition(inLayer(arm.elbow));
    lower_->setRotation(turned(arm.lowerAngle));
    glove_->setPosition(inLayer(arm.tip));
    glove_->setRotation(turned(arm.lowerAngle));
    if (!wrist_) return;
    // Measured along the forearm, so a glove pushed back past the wrist gives a negative stretch
    // and the rope's points are left alone. At a stretch of 100 the rope reaches 0.1 * 100 + 3 =
    // 13 behind the wrist.
    const Point gap = arm.gloveBack - arm.wrist;
    const Point along = direction(arm.lowerAngle);
    const float stretch = glm::dot(gap, along);
    if (stretch <= 0.5f || !isPunchShown_) {
        wrist_->updateSpritesThread();
        return;
    }
    // It starts inside the forearm.
    wrist_->resetWithPoints(inLayer(arm.gloveBack), inLayer(arm.wrist - (0.1f * stretch + 3) * along));
    wrist_->updateSprites();
}

void Arm::showPunching(bool punching) {
    // Kept for later: draw stretches the wrist only while this is set, and a change of gloves
    // applies it again. Under a power-up look the plain glove stays invisible.
    isPunchShown_ = punching;
    const uint8_t opacity = punching ? 255 : 0;
    upper_->setOpacity(opacity);
    lower_->setOpacity(opacity);
    glove_->setOpacity(dressing_.look() ? 0 : opacity);
    dressing_.setVisible(punching);
}

void Arm::playSkeletalAnimation(const HeroAnimation& animation) {
    pose_.play(animation, dressing_, *glove_);
    // For a pose that waits for rest, setSkeletalInDie decides what is visible.
    if (!pose_.waitsForRest()) showPunching(!pose_.isPlaying());
}

void Arm::stopSkeletalAnimation() {
    pose_.stop();
    showPunching(true);
}

void Arm::setSkeletalInDie(bool isFree) {
    if (!pose_.waitsForRest()) return;
    const bool isBack = isFree && isAtRest();
    pose_.setVisible(isBack);
    showPunching(!isBack);
}

void Arm::setCurrentPunchPowerUp(const GloveLook* look) {
    if (!look) pose_.removePunch();
    // Worn first, because the outline and the plain glove's opacity both depend on the look. Null
    // brings back the plain fist.
    dressing_.wear(look);
    alterShapeGloveSize();
    showPunching(isPunchShown_);
}
void Arm::createPunchAura() { dressing_.addAura(); }
void Arm::removeAuraPunch() {
    dressing_.removeAura();
    pose_.removePunch();
}
void Arm::createPunchMagnatize() { dressing_.addMagnet(); }
void Arm::removeMagnetEffect() {
    dressing_.removeMagnet();
    pose_.removeMagnet();
}

// The hero's layer may lie moved in the scene, where everybody else stands.
Point Arm::layerPlace() const { return glove_->parent()->toOther(fight_.stage.scene(), {0, 0}); }

void Arm::placeGlove(const ArmLine& arm, float force) {
    gloveShape_.setPosition(inScene((arm.tip + arm.gloveBack) / 2.0f), side_.outward * arm.lowerAngle);
    gloveShape_.setforce_(force);
}

void Arm::placeWrist(Point from, Point to) {
    wristShape_.createPolygoneShapeWithWidth(std::max(glm::distance(from, to), 2.0f) / 2, wristHalfHeight_);
    wristShape_.setPosition(inScene((from + to) / 2.0f), side_.outward * angleOf(to - from));
}

bool Arm::wristTouches(const ArmLine& arm) {
    placeWrist(arm.wrist, arm.gloveBack);
    return fight_.targets.checkPuppetCollision(wristShape_) > 0;
}

bool Arm::gloveTouches(const ArmLine& arm) {
    placeGlove(arm, touchOnly);
    return fight_.targets.checkPuppetCollision(gloveShape_) > 0;
}

bool Arm::isBlocked(Point from, Point to) {
    placeWrist(from, to);
    return fight_.hero().isHeadTouchedBy(wristShape_) || fight_.targets.checkPuppetCollision(wristShape_) > 0;
}

void Arm::punchWeapons(const ArmLine& arm, bool withWrist) {
    placeGlove(arm, touchOnly);
    fight_.weapons.checkCollision(gloveShape_);
    if (!withWrist) return;
    placeWrist(arm.wrist, arm.gloveBack);
    fight_.weapons.checkCollision(wristShape_);
}

bool Arm::strike(const ArmLine& arm) {
    draw();  // what the blow sets off looks for the glove where it lands
    placeGlove(arm, blow);
    // Any answer but 0 counts as landed here, while the probes need more than 0.
    return fight_.targets.checkPuppetCollision(gloveShape_) != 0;
}

void Arm::bodyCollided(BodyPart part, const std::string& weapon, Point place, Radians heading, bool flip) {
    // A weapon that is not in the table still makes the hit sound and is told as destroyed, with
    // an empty frame name, but brings no burst and no points.
    const WeaponRow* row = findWeapon(weapon);
    fight_.events.tell(WeaponDestroyed{row ? row->frame : "", part});
    SoundManager::playSoundEffect(Sound::PunchHit1 + randomSource().below(2));
    if (row) burst(*row, place, heading, flip);
    const GloveLook* look = dressing_.look();
    if (!look || look->weaponHit.empty()) return;
    effects_.playVFX(look->weaponHit, place, heading);
    if (look->weaponHitSound) SoundManager::playSoundEffect(*look->weaponHitSound);
}

void Arm::burst(const WeaponRow& weapon, Point place, Radians heading, bool flip) {
    effects_.playVFX(weapon.burst, place, weapon.burstRotation(heading), weapon.burstFlip(flip));
    if (weapon.thuds) SoundManager::playSoundEffect(Sound::PunchHit2);
    const bool isBossFight = fight_.state.play == GamePlayState::Boss;
    if (weapon.family == WeaponFamily::Mask && isBossFight) {
        SoundManager::playMonSoundEffect(weapon.punchedSound);
    } else {
        SoundManager::playSoundEffect(weapon.punchedSound);
    }
    const GameSettings& scores = GameSettings::sharedGameSettings();
    const int points = weapon.family == WeaponFamily::Side ? scores.getscoreForSideWeapon_()
                                                           : scores.getscoreForMaskThrowable_();
    fight_.referee.addScore(points);
    fight_.referee.showScorePop(points, place);
}
