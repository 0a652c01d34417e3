/*
 * Puts a head gear together from a table, keeps it on the hero's head and takes it off again.
 * putTogether() sends helmet and parts flying in, and the landing of the last welded part calls
 * beReady(), which sets isReady_ and starts the gear. Until then, collisions and movements of the
 * head are passed over. headGearDie() takes the gear off with a puff and cleanupSprites() without
 * one; both end in takeAway().
 */
#include "HeadGear/BuiltGear.h"

#include <algorithm>

#include "App/SoundManager.h"
#include "Effects/ShakeAction.h"
#include "Fight/HeadHit.h"
#include "HeadGear/HelmetSeat.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"

static constexpr float flightSeconds = 0.4f;
static constexpr Point comesFromAbove{0, 800};
// It comes down a little too high and snaps into place when all is on it.
static constexpr Point loose{0, 10};

// Building up.

void BuiltGear::putTogether() {
    const Ref<Node> sheet = fight_.stage.getBatchNode("HeadGear");
    const Point rest = build_.rest;
    helmet_ = put(*sheet, Sprite::fromFrame(build_.helmet), rest + comesFromAbove, 1, build_.z);
    helmet_->runAction(act::sequence(act::moveTo(flightSeconds, rest + loose), act::call([] {
                                         SoundManager::playSoundEffect(Sound::GearEquipHelmet);
                                     })));
    // In the order of the table, because a row may sit on another part, which has to be there
    // first.
    for (const GearPart& row : build_.parts) addPart(row);

    Node& scene = fight_.stage.scene();
    for (const Jolt& jolt : build_.jolts) {
        constexpr float seconds = 0.04f;
        // Back by the same way, so the scene ends where it was, after 0.08 seconds of movement.
        scene.runAction(act::sequence(act::delay(jolt.at), act::moveBy(seconds, jolt.way),
                                      act::moveBy(seconds, -jolt.way)));
    }

    // Counted from the middle of the helmet's picture, where checkCollisionWithGear() puts the
    // shape.
    static constexpr Point outline[] = {{-91, -111}, {92, -110}, {92, 5}, {17, 110}, {-15, 110}, {-90, 5}};
    helmetShape_.createPolygoneShape(outline);
    helmetShape_.setbodyPart_(build_.helmetBody);
    helmetShape_.setdelegate_(ref<BuiltGear>());
    if (!build_.weapon) return;
    const Sprite& weapon = part(*build_.weapon);
    const Size size = weapon.contentSize();
    // With the scale, so that a gun drawn at 1.15 also collides at that size.
    weaponShape_.createPolygoneShapeFrom({size.width * weapon.scaleX(), size.height * weapon.scaleY()});
    weaponShape_.setbodyPart_(build_.weaponBody);
    weaponShape_.setdelegate_(ref<BuiltGear>());
}

void BuiltGear::addPart(const GearPart& row) {
    Node& owner = row.on == GearPart::onHelmet ? *helmet_ : part(row.on);
    auto sprite = put(owner, Sprite::fromFrame(row.frame), row.place + row.comesFrom, row.scale, row.z);
    sprite->setAnchor(row.anchor);
    sprite->setFlip(row.flip);
    sprite->setRotation(row.rotation);
    // Trim waits for beReady(), and parts on demand wait for the gear itself to show them.
    sprite->setVisible(row.kind == PartKind::Welded);
    parts_.push_back(sprite);
    if (row.kind != PartKind::Welded) return;
    // The action keeps a reference to the row, so the table has to outlive the flight.
    sprite->runAction(act::sequence(
        act::delay(row.delay), act::moveTo(flightSeconds, row.place), act::call([this, &row] {
            if (row.weld) spark(*row.weld);
            const auto welded = std::ranges::count(build_.parts, PartKind::Welded, &GearPart::kind);
            // Landings are counted, so the rows need not be sorted by delay. A table without a
            // welded row would not get the gear ready, as this call hangs on a landing.
            if (++arrived_ == welded) beReady();
        })));
}

void BuiltGear::spark(const Weld& weld) {
    flash("Welding/Weld_0.png", "Weld", weld.place, weld.scale, weld.rotation);
    if (weld.isHeard) SoundManager::playSoundEffect(Sound::GearEquipOther);
}

void BuiltGear::flash(std::string_view frame, std::string_view animation, Point place, float scale,
                      float rotation) {
    // Put on this sheet and not on the helmet, so it plays to its end even when the helmet is
    // taken away meanwhile.
    const Ref<Node> sheet = fight_.stage.getBatchNode("CommonD");
    auto sprite = put(*sheet, Sprite::fromFrame(frame), place, scale, 1);
    sprite->setTag(playsOnTag);
    sprite->setRotation(rotation);
    sprite->runAction(act::sequence(act::animate(animation), act::remove()));
}

void BuiltGear::beReady() {
    isReady_ = true;
    duckHero();
    // Takes back the 10 points by which the helmet hung too high.
    helmet_->setPosition(build_.rest);
    for (size_t i = 0; i < parts_.size(); ++i) {
        const GearPart& row = build_.parts[i];
        if (row.kind != PartKind::OnDemand) parts_[i]->setVisible(true);
        if (row.animation.empty()) continue;
        auto loop = act::animate(row.animation);
        if (row.backAndForth) loop = act::sequence(loop, loop->reversed());
        parts_[i]->runAction(act::repeatForever(loop));
    }
    touches_.reset();
    start();
}

// All that is his sinks a little under the weight, the gear with it.
void BuiltGear::duckHero() {
    heroLayer_ = sheet().parent()->ref<Node>();
    // letHeroRise() puts the layer back here, provided that it still exists.
    heroStood_ = sheet().parent()->position();
    sheet().parent()->setPosition({0, 0});
}
void BuiltGear::letHeroRise() {
    if (const auto layer = heroLayer_.lock()) layer->setPosition(heroStood_);
    // Makes a second call do nothing: headGearDie() lets him rise, and takeAway() calls this
    // again.
    heroLayer_.reset();
}

// Worn.

void BuiltGear::updateGearPos(BimzoAnimationType pose, int frame) {
    if (!isReady_) return;
    const auto seat = helmetSeat(pose, frame);
    // A pose without a seat leaves the helmet as it was.
    if (!seat) return;
    helmet_->setRotation(seat->tilt.value);
    // Counted from rest and not from the last place, so offsets do not add up over the frames.
    helmet_->setPosition(build_.rest + seat->offset);
}

Point BuiltGear::inScene(const Node& picture, Point place) const {
    return picture.toOther(fight_.stage.scene(), place);
}

void BuiltGear::checkCollisionWithGear() {
    if (!isReady_) return;
    const auto meet = [this](PhysicsShapeObject& shape, const Sprite& picture, float rotation) {
        const Size size = picture.contentSize();
        // The sign changes because pictures turn clockwise and shapes the other way.
        shape.setPosition(inScene(picture, {size.width / 2, size.height / 2}), -radians(rotation));
        fight_.targets.checkPuppetCollision(shape);
        fight_.weapons.checkCollision(shape);
    };
    meet(helmetShape_, *helmet_, tilt());
    if (!build_.weapon) return;
    const Sprite& weapon = part(*build_.weapon);
    // The weapon's rotation counts from the helmet, so the tilt comes on top.
    meet(weaponShape_, weapon, tilt() + weapon.rotation());
}

void BuiltGear::bodyCollided(BodyPart /*part*/, const std::string& weapon, Point place, Radians heading,
                             bool flip) {
    burstOnHead(effects_, fight_.state, weapon, place - Point(0, 50), heading, flip);
}

void BuiltGear::turnHead(float direction) {
    // Turns the head out of its rest alone; a pose once taken is kept here, however the direction
    // changes.
    if (pose_ != BimzoAnimationType::GearRest) return;
    // 50 and 130 themselves still count as center.
    pose_ = direction < 50    ? BimzoAnimationType::GearAimRight
            : direction > 130 ? BimzoAnimationType::GearAimLeft
                              : BimzoAnimationType::GearAimCenter;
}

// Coming off.

void BuiltGear::headGearDie() {
    if (!helmet_) return;
    // Comes before isReady_ is cleared, since methods that stop() may use ask for it, such as the
    // beam's getHGEmitterPos().
    if (isReady_) stop();
    restHead();
    isReady_ = false;
    letHeroRise();
    puff();
    if (build_.fliesOffSeconds == 0) {
        takeAway();
        return;
    }
    const auto flyTo = [this](Sprite& sprite, Point place) {
        sprite.stopAllActions();
        sprite.runAction(act::moveTo(build_.fliesOffSeconds, place));
    };
    for (size_t i = 0; i < parts_.size(); ++i) {
        const GearPart& row = build_.parts[i];
        // This way is on the helmet, which rises 900 by itself, so the two add up on the stage.
        if (row.kind == PartKind::Welded)
            flyTo(*parts_[i], row.place + row.fliesTo);
        else
            parts_[i]->removeFromParent();
    }
    flyTo(*helmet_, build_.rest + Point(0, 900));
    // Half a second, whatever fliesOffSeconds says, so a longer flight is cut short.
    scheduleOnce("take away", 0.5f, [this] { takeAway(); });
}

void BuiltGear::puff() {
    flash("Puff/Puff_0.png", "PUFF", build_.rest + Point(-10, 30), 2.5f, 0);
    SoundManager::playSoundEffect(Sound::Puff);
    fight_.stage.scene().runAction(ShakeAction::actionWithDuration(0.3f, {12, 16}));
}

void BuiltGear::cleanupSprites() {
    if (isReady_) stop();
    takeAway();
}

void BuiltGear::takeAway() {
    // Drops a take-away that headGearDie() has still pending, so that it does not come later to a
    // gear that is gone.
    unscheduleAll();
    isReady_ = false;
    parts_.clear();
    if (!helmet_) return;
    letHeroRise();
    // The parts hang on the helmet, directly or through one another, and leave the stage with it.
    helmet_->removeFromParent();
    helmet_ = nullptr;
}
