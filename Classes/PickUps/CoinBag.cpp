/*
 * Takes a coin bag from its launch to its catch or miss. launch hangs it on a rope in a lane or
 * throws it across the stage, and step moves it on as course_ says, while magnets can change that
 * course on the way. checkCollision turns a touch into a catch, at once or after a pull into the
 * gear. Catch and miss both end in leave, which takes the sprite down and gives up the two holds
 * from launch, so that the object can be launched again.
 */
#include "PickUps/CoinBag.h"

#include <algorithm>
#include <cmath>

#include "App/SoundManager.h"
#include "Effects/VRope.h"
#include "Fight/Fight.h"
#include "Fight/GearPull.h"
#include "PickUps/PickUpPlaces.h"
#include "actions/Actions.h"
#include "base/Random.h"
#include "graphics/TextureCache.h"

namespace {

constexpr int coinsInABag = 5;
constexpr float downSpeed = 320, upSpeed = 250;  // pixels in a second
constexpr float topHeight = 800, ropeHeight = 900;
constexpr float laneX[] = {170, 450, 550, 870};

struct Throw {
    Point start;
    float speed;
    float degrees;

    Point speedAt(float time) const;
};
// Degrees turn anticlockwise from the right: 350 flies right and slightly down, 135 flies left and
// up.
constexpr Throw throws[] = {{{50, 200}, 550, 45},   {{50, 400}, 450, 10},   {{50, 750}, 450, 350},
                            {{975, 750}, 450, 190}, {{975, 400}, 450, 170}, {{975, 200}, 550, 135}};
constexpr float throwGravity = 150;

// The derivative of the path in fly(), so both must keep the same gravity and angle. At 550 and 45
// degrees it starts with 389 each way; after 2 seconds the upward part is 89.
Point Throw::speedAt(float time) const {
    const float angle = radians(degrees);
    return {speed * std::cos(angle), speed * std::sin(angle) - throwGravity * time};
}
constexpr float flightStep = 0.02f;  // the same in slow motion

float below(int count) { return static_cast<float>(randomSource().below(count)); }

}  // namespace

void CoinBag::launch(int place, Hold taken, Hold rest) {
    const Ref<Node> sheet = fight_.stage.getBatchNode("CommonB");
    // Leaves before the bag has changed; the holds end with the parameters, so nothing stays held
    // for a bag that never came.
    if (!sheet) return;
    place_ = place;
    taken_ = std::move(taken);
    rest_ = std::move(rest);

    sprite_ = Sprite::fromFrame("Coin_Bag_Anim/Coinbag_0.png");
    sheet->addChild(sprite_, 100);
    sprite_->runAction(act::repeatForever(act::animate("CoinBag_Anim")));
    sprite_->runAction(act::repeatForever(act::sequence(act::rotateBy(0.5f, 5), act::rotateBy(0.5f, -5))));
    shape_.createPolygoneShapeFrom(sprite_->contentSize());

    // Chosen anew for each bag: magnetic gloves draw it only from this height downwards.
    attractHeight_ = 710 - below(100);
    flightTime_ = 0;
    if (hangs()) {
        course_ = Course::Down;
        moveTo({laneX[place], topHeight});
        const Ref<Node> ropes = fight_.stage.getBatchNode("rope");
        if (ropes)
            rope_ =
                VRope::createWithPoints(position(), position(), *ropes, textureCache().load("rope-hd.png"));
        return;
    }
    attractLeft_ = 50 + below(100);
    attractRight_ = 975 - below(100);
    course_ = Course::Thrown;
    // The thrown places are numbered after the hanging ones, so the subtraction gives the row. A
    // place beyond the last row would read outside the table.
    const Throw& row = throws[place - Lanes::hanging];
    start_ = row.start + Point(0, below(75));
    wayIn_ = WayIn(fight_.view, start_, row.speedAt(0));
    // A negative time stands for the way in: fly() counts it up, and the arc begins at start_ from
    // 0.
    if (WayIn::isNeeded(row.start)) flightTime_ = -WayIn::seconds;
    sprite_->runAction(act::repeatForever(act::rotateBy(0.5f, 40)));
    moveTo(hasComeIn() ? start_ : wayIn_.before(WayIn::seconds));
}

void CoinBag::step(float dt) {
    if (fight_.state.heroDying || !fight_.state.playing()) return;
    switch (course_) {
        case Course::Down:
            comeDown(dt);
            break;
        case Course::Up:
            goUp(dt);
            break;
        case Course::Thrown:
            fly();
            break;
        case Course::ToGlove:
            followGlove(dt);
            break;
        case Course::ToHead:
            // The action started in flyToHead moves the sprite alone, so the shape has to be
            // brought along here.
            shape_.setPosition(position());
            break;
        case Course::None:
        case Course::IntoGear:
            break;
    }
    if (rope_) {
        rope_->resetWithPoints(position(), {position().x, ropeHeight});
        rope_->updateSprites();
    }
}

// Later rounds and coin specials hurry.
float CoinBag::haste() const {
    if (isCoinSpecial(fight_.state.worn.special)) return 1.2f;
    constexpr float byRound[] = {1, 1.2f, 1.3f};
    return byRound[std::clamp(fight_.state.round, 1, 3) - 1];
}

// In round 2 a middle lane in an interim gives 425 + 50 - 25 = 450.
float CoinBag::stopHeight() const {
    const FightState& state = fight_.state;
    const bool atEdge = place_ == 0 || place_ == 3;
    float height = atEdge ? 400 : 425;
    if (state.round > 1) height += 50;
    if (state.interim) height -= 25;
    // The lesson's hand has to find room below it.
    if (state.lesson == LessonStage::CoinBag && !lessonShown_) height += 100;
    return height;
}

void CoinBag::comeDown(float dt) {
    const Point place = position() - Point(0, downSpeed * haste() * dt);
    moveTo(place);
    // Comes before the turn upwards, because isDrawn may have set a new course that must not be
    // overwritten with Up.
    if (isDrawn()) return;
    if (place.y > stopHeight()) return;
    // A long frame can carry the bag past the height, so it is put back onto it.
    moveTo({place.x, stopHeight()});
    course_ = Course::Up;
}

void CoinBag::goUp(float dt) {
    if (fight_.state.lesson == LessonStage::CoinBag) {
        // The bag hangs still until the lesson moves on, so meanwhile it can neither rise nor be
        // missed.
        if (lessonShown_) return;
        lessonShown_ = true;
        fight_.events.tell(LessonStep{LessonCue::CoinBagReady, position()});
        return;
    }
    moveTo(position() + Point(0, upSpeed * haste() * dt));
    if (position().y >= topHeight) miss();
}

void CoinBag::fly() {
    // dt plays no part here: fifty calls make one second of flight, however long they take.
    flightTime_ += flightStep;
    if (!hasComeIn()) return moveTo(wayIn_.before(-flightTime_));
    const Throw& row = throws[place_ - Lanes::hanging];
    const float angle = radians(row.degrees);
    const Point last = position();
    moveTo(start_ + Point(row.speed * std::cos(angle) * flightTime_,
                          row.speed * std::sin(angle) * flightTime_ -
                              throwGravity * 0.5f * flightTime_ * flightTime_));
    if (isDrawn()) return;
    const Point way = position() - last;
    // The slope needs a sideways movement, which all rows of the table have; a throw straight up
    // would divide by nearly nothing.
    shape_.setTransform(std::atan(way.y / way.x));
    if (position().x > -200 && position().x <= 1100) return;
    // sprite_ has to be empty before miss(), whose takeDown would otherwise remove the sprite that
    // is handed over here.
    flyOut(std::exchange(sprite_, nullptr), row.speedAt(flightTime_), fight_.view);
    miss();
}

// More than a question: on true it has already changed the course and dropped the rope, so callers
// must stop moving the bag. The coin magnet and magnetic gear draw a thrown bag at any height but
// a hanging one only when low. Gloves need it low in both cases, and a thrown one also between the
// two side limits.
bool CoinBag::isDrawn() {
    const Worn& worn = fight_.state.worn;
    const Point place = position();
    const bool isLow = place.y <= attractHeight_;
    if (worn.special == PowerUpType::CoinMagnet || worn.magneticGear) {
        if (hangs() && !isLow) return false;
        flyToHead();
        return true;
    }
    if (!worn.magneticGloves || !isLow) return false;
    if (!hangs() && (place.x < attractLeft_ || place.x > attractRight_)) return false;
    course_ = Course::ToGlove;
    rope_.reset();
    return true;
}

// It waits there until the head or the gear touches it.
void CoinBag::flyToHead() {
    course_ = Course::ToHead;
    rope_.reset();
    sprite_->stopAllActions();
    sprite_->runAction(act::moveTo(0.3f, {512, 230}));
}

void CoinBag::followGlove(float dt) {
    const bool isLeft = hangs() ? place_ < 2 : position().x <= StageView::middle.x;
    // He faces the player.
    const Point way = fight_.hero().glovePosition(isLeft ? Side::Right : Side::Left) - position();
    const float speed = hangs() ? downSpeed * haste() : throws[place_ - Lanes::hanging].speed;
    const float step = 6 * speed * dt;
    const float distance = std::hypot(way.x, way.y);
    // At speed 320 and a dt of 0.05 the step is 96 pixels, so a glove 200 away is approached by
    // 0.48 of the way. Within one step the factor is 1: the bag lands on the glove without passing
    // it, and a distance of 0 is never divided by.
    moveTo(position() + (distance > step ? step / distance : 1) * way);
}

void CoinBag::miss() {
    // Listeners hear of the miss when the bag is already down, just as collect tells of the catch
    // after the burst.
    leave();
    fight_.events.tell(CoinBagMissed{});
}

void CoinBag::checkCollision(const PhysicsShapeObject& shape) {
    // A bag on its way into the gear is left out, or a second touch would start the pull again.
    if (!isOut() || !hasComeIn() || course_ == Course::IntoGear || !shape_.isColliding(shape)) return;
    if (fight_.state.worn.headGear == PowerUpType::AlienGear) {
        pullIntoGear(shape.getbodyPart_());
    } else {
        collect(shape.getbodyPart_());
    }
}

// The part that touched first is kept for collect(), which runs from the callback. That callback
// holds a plain pointer to this object, which must still exist by then.
void CoinBag::pullIntoGear(BodyPart part) {
    course_ = Course::IntoGear;
    rope_.reset();
    sprite_->stopAllActions();
    ::pullIntoGear({sprite_.get()}, {512, 250}, Degrees(90), [this, part] { collect(part); });
}

void CoinBag::collect(BodyPart part) {
    const bool inMagnet = fight_.state.worn.special == PowerUpType::CoinMagnet;
    // Glove stands for whatever the next two lines do not name, a head without the coin magnet
    // included.
    CoinCatch by = CoinCatch::Glove;
    if (part == BodyPart::HeadGearProjectile) by = CoinCatch::HeadGear;
    if (part == BodyPart::Head && inMagnet) by = CoinCatch::Magnet;
    // Taken before burst() removes the sprite, as the lesson still needs it afterwards.
    const Point place = position();
    fight_.referee.setBimAnim(BimzoAnimationType::Coin);
    burst(true);
    fight_.events.tell(CoinBagTaken{by});
    if (fight_.state.lesson == LessonStage::CoinBag)
        fight_.events.tell(LessonStep{LessonCue::CoinBagTaken, place});
}

void CoinBag::burst(bool pays) {
    if (pays) {
        fight_.referee.addCoinCount(coinsInABag);
        fight_.referee.popCoinCount(position());
    }
    SoundManager::playSoundEffect(randomSource().below(2) == 0 ? Sound::CoinBagBurst1 : Sound::CoinBagBurst2);
    // Must come before leave(), because the flash copies place and rotation from the sprite.
    showBurst();
    leave();
    fight_.events.tell(CoinBagBurst{});
}

void CoinBag::showBurst() {
    const Ref<Node> sheet = fight_.stage.getBatchNode("CommonHQD");
    if (!sheet) return;
    auto flash = Sprite::fromFrame("Coin_Bag_Burst/CoinBag_Burst_0.png");
    flash->setPosition(position());
    flash->setRotation(sprite_->rotation());
    flash->setScale(1.2f);
    sheet->addChild(flash, 12, playsOnTag);
    flash->runAction(act::sequence(act::animate("CoinBag_Burst"), act::remove()));
}

void CoinBag::leave() {
    takeDown();
    taken_.reset();
    // No bag shall come at once where one has just left.
    const bool hurries = fight_.state.interim || isCoinSpecial(fight_.state.worn.special);
    // taken_ is given up at once, this one a second later. When it hurries, the local copy ends
    // with the method, and the hold with it.
    const Hold rest = std::exchange(rest_, nullptr);
    if (!hurries) {
        // The call itself does nothing; its capture keeps the hold through the delay. It runs on
        // the scene, since the bag's sprite is already gone.
        fight_.stage.scene().runAction(act::sequence(act::delay(1), act::call([rest] {})));
    }
}

// Can be repeated, or called with no bag out. It leaves taken_ and rest_ alone; giving those up is
// the work of leave().
void CoinBag::takeDown() {
    course_ = Course::None;
    rope_.reset();
    if (sprite_) sprite_->removeFromParent();
    sprite_.reset();
}

void CoinBag::pauseAllActions(PauseReason reason) {
    // Between two bags there is no sprite to pause.
    if (sprite_) sprite_->pause(reason);
}
void CoinBag::resumeAllActions(PauseReason reason) {
    if (sprite_) sprite_->resume(reason);
}

// Keeps the collision shape on the sprite. It needs a sprite, so call it only between launch and
// takeDown.
void CoinBag::moveTo(Point position) {
    sprite_->setPosition(position);
    shape_.setPosition(position);
}
