/*
 * Flies a fixed pool of weapons along parabolas and settles what each one meets. A thrower calls
 * take and then throwItem, which puts a picture on the sheet; having that picture is what marks a
 * weapon as in use. From then on update moves it, and checkCollision lets it land and tell the
 * owner of the shape it hit, burst in the air or be pulled into the alien gear. Each of these ends
 * in land, which gives the weapon back to the pool.
 */
#include "Fight/ThrownWeapons.h"

#include <algorithm>
#include <cmath>

#include "App/GameSettings.h"
#include "App/SoundManager.h"
#include "Fight/Fight.h"
#include "Fight/GearPull.h"
#include "Fight/HeadHit.h"
#include "actions/Actions.h"

// Flights keep their own time, so that they look the same in slow motion.
static constexpr float stepSeconds = 0.02f;
// A thousand steps. It ends flights that never come down to the floor, such as those without
// gravity.
static constexpr float longestFlight = 20;

ThrownWeapon::ThrownWeapon(Fight& fight) : fight_(fight), effects_(fight.stage) {}

void ThrownWeapon::throwItem(WeaponId weapon, const Parabola& way, const ThrowLook& look) {
    const WeaponRow& row = weaponRow(weapon);
    const Ref<Node> sheet = fight_.stage.getBatchNode(row.sheet());
    // Without the sheet nothing has changed yet, and a free weapon stays free.
    if (!sheet) return;
    row_ = &row;
    way_ = way;
    trailDistance_ = look.trailDistance;
    const float angle = way.angle.value;
    wayIn_ = WayIn(fight_.view, way.start, way.speed * Point(std::cos(angle), std::sin(angle)));
    // On the way in the time starts at -0.5, so about 25 steps pass before the weapon can be hit.
    time_ = way.comesIn ? -WayIn::seconds : 0;
    last_ = placeAt(time_);
    heading_ = Radians(0);
    // A weapon cleared away in the middle of a pull may still have this set, and would then hang
    // still.
    isPulledIn_ = false;
    // A barrage has to set its place after the throw, because the old one is forgotten here.
    barragePlace_.reset();

    show(row.frame, *sheet, 1, look.box.value_or(row.box));
    // A fixed square replaces the box from show, whatever factor the row or the thrower gave.
    if (weapon == WeaponId::Dagger) {
        shape_.createPolygoneShapeFrom({110, 110});
    }
    sprite_->setScale(look.scale.value_or(row.scale));
    // Even unseen, the picture carries the position and marks the weapon as flying.
    sprite_->setOpacity(row.seenAsTrail ? 0 : 255);
    moveTo(last_);
    // For a thrower that sets its own scale the trail runs over and over, even if the row says
    // once.
    trail(row.trailFrame, row.trailAnimation, *sheet, look.trailZ, look.flip,
          look.scale.value_or(row.trailScale), row.trailRunsOnce && !look.scale);
}

Point ThrownWeapon::placeAt(float time) const {
    // A time of -0.1 asks for the place 0.1 seconds before the flight begins at the start.
    if (time < 0) return wayIn_.before(-time);
    const float angle = way_.angle.value;
    return way_.start + Point(way_.speed * std::cos(angle) * time,
                              way_.speed * std::sin(angle) * time - way_.gravity * 0.5f * time * time);
}

void ThrownWeapon::step() {
    if (isPulledIn_ || fight_.state.heroDying || !fight_.state.playing()) return;
    time_ += stepSeconds;
    const Point place = placeAt(time_);
    if (time_ >= longestFlight || place.y <= 20) {
        land();
        return;
    }
    moveTo(place);
    // atan keeps the heading between -90 and 90 degrees: a step of 3 to the left and 3 up gives
    // -45, not 135. Equal places are left out, as 0 / 0 has no angle.
    if (way_.turnsAlongPath && place != last_) {
        // The pictures are mirrored instead of turned upside down.
        heading_ = Radians(std::atan((place.y - last_.y) / (place.x - last_.x)));
        turnTo(heading_);
    }
    // The heading points to the right even on a flight to the left. A positive distance therefore
    // puts the trail behind a weapon that flies left, and ahead of one that flies right.
    trail_->setPosition(place + trailDistance_ * Point(std::cos(heading_.value), std::sin(heading_.value)));
    last_ = place;
}

void ThrownWeapon::checkCollision(const PhysicsShapeObject& shape) {
    if (isPulledIn_ || !hasComeIn() || fight_.state.isShow() || !shape_.isColliding(shape)) return;
    const BodyPart part = shape.getbodyPart_();
    const bool isAlienGear = part == BodyPart::AlienHelmet || part == BodyPart::AlienGun;
    // While the alien gear is worn, it draws the weapon in whatever part was touched. Only its own
    // helmet and gun are hit in the common way below.
    if (fight_.state.worn.headGear == PowerUpType::AlienGear && !isAlienGear) {
        pullIn(shape);
        return;
    }
    if (part == BodyPart::HeadGearProjectile) {
        fight_.events.tell(WeaponDestroyed{row_->frame, part});
        killAll(true);
        return;
    }
    // All this is read before landing, which drops both pictures and makes position() give the
    // place off stage. The owner is told last, when the weapon is already free again.
    const Point place = position();
    const bool flip = trail_->flipX();
    const std::string frame(row_->frame);
    land();
    if (auto owner = shape.getdelegate_()) owner->bodyCollided(part, frame, place, heading_, flip);
}

// Into the gear's emitter, whose owner then shows what becomes of it.
void ThrownWeapon::pullIn(const PhysicsShapeObject& shape) {
    isPulledIn_ = true;
    // The owner is held weakly, as it may be gone when the pull ends; the weapon then just lands.
    pullIntoGear({sprite_.get(), trail_.get()}, fight_.hero().gearEmitter(), Degrees(180),
                 [this, part = shape.getbodyPart_(),
                  owner = WeakRef<PhysicsCollision_Delegate>(shape.getdelegate_())] {
                     isPulledIn_ = false;
                     if (part == BodyPart::HeadGearProjectile) {
                         killAll(true);
                         return;
                     }
                     const Point place = trail_->position();
                     const bool flip = trail_->flipX();
                     land();
                     if (auto gear = owner.lock())
                         gear->bodyCollided(part, "Alien_Die", place, Radians(0), flip);
                 });
}

void ThrownWeapon::killAll(bool award) {
    const Point place = position();
    if (award) {
        // The award is that of a side weapon, whatever family the row belongs to.
        const int points = GameSettings::sharedGameSettings().getscoreForSideWeapon_();
        fight_.referee.addScore(points);
        fight_.referee.showScorePop(points, place);
    }
    burstInAir(effects_, *row_, place, heading_, trail_->flipX());
    land();
}

ThrownWeapons::ThrownWeapons(Fight& fight) {
    for (auto& weapon : weapons_) weapon = std::make_shared<ThrownWeapon>(fight);
}

// This reserves nothing: until the weapon is thrown, a second call gives the same one.
Ref<ThrownWeapon> ThrownWeapons::take() const {
    const auto free = std::ranges::find(weapons_, false, &ThrownWeapon::isFlying);
    return free == weapons_.end() ? nullptr : *free;
}

template <class F>
static void forEachFlying(const std::array<Ref<ThrownWeapon>, 8>& weapons, F act) {
    for (const auto& weapon : weapons) {
        if (weapon->isFlying()) act(*weapon);
    }
}

void ThrownWeapons::update() {
    forEachFlying(weapons_, [](ThrownWeapon& weapon) { weapon.step(); });
}
void ThrownWeapons::checkCollision(const PhysicsShapeObject& shape) {
    forEachFlying(weapons_, [&](ThrownWeapon& weapon) { weapon.checkCollision(shape); });
}
void ThrownWeapons::killAll(bool award) {
    forEachFlying(weapons_, [&](ThrownWeapon& weapon) { weapon.killAll(award); });
}
void ThrownWeapons::clear() {
    forEachFlying(weapons_, [](ThrownWeapon& weapon) { weapon.land(); });
}

bool ThrownWeapons::isPlaceTaken(int barragePlace) const {
    // An empty place equals no number, so landed weapons and those outside a barrage don't count.
    return std::ranges::any_of(weapons_,
                               [&](const auto& weapon) { return weapon->barragePlace() == barragePlace; });
}
int ThrownWeapons::inBarrage() const {
    return static_cast<int>(std::ranges::count_if(
        weapons_, [](const auto& weapon) { return weapon->barragePlace().has_value(); }));
}
std::vector<Point> ThrownWeapons::places() const {
    std::vector<Point> places;
    forEachFlying(weapons_, [&](const ThrownWeapon& weapon) {
        if (weapon.hasComeIn()) places.push_back(weapon.position());
    });
    return places;
}
