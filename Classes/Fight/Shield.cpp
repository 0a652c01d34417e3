/*
 * Raises, moves, breaks and removes an enemy's shield, a sprite together with a collision shape.
 * It goes from down to `Rising`, then `Up`, and back through `drop`; breaking adds splinters that
 * outlast the shield itself. Two holds tell the rest of the fight: one counts it among the shields
 * while it is out, the other keeps spawning back while it breaks. `raise` does not check
 * `mayRise`, so callers must ask first.
 */
#include "Fight/Shield.h"

#include "App/SoundManager.h"
#include "Fight/Fight.h"
#include "actions/Actions.h"

static constexpr Point offStage{-2000, -2000};

Shield::Shield(Fight& fight, float scale, float brokenHangsSeconds)
    : Shield(fight, {.frame = "ShieldSheet/OShield0.png",
                     .animation = "OSHIELD",
                     .riseSound = Sound::ShieldAppear,
                     .outline = {},
                     .radius = 190 * scale,
                     .scale = scale,
                     .splinterPlace = {0, 0},
                     .splinterScale = {scale, scale},
                     .brokenHangsSeconds = brokenHangsSeconds}) {}

Shield::Shield(Fight& fight, const ShieldLook& look) : fight_(fight), look_(look) {
    const Ref<Node> sheet = fight.stage.getBatchNode("Shield1");
    assert(sheet);
    sprite_ = Sprite::fromFrame(look.frame);
    sprite_->setScale(look.scale);
    sprite_->setOpacity(0);
    sheet->addChild(sprite_);
    if (look.outline.empty()) {
        shape_.createCircleShape(look.radius);
    } else {
        shape_.createPolygoneShape(look.outline);
    }
}

Shield::~Shield() {
    // Running actions capture `this`, so they must be ended before the members go.
    reset();
    sprite_->removeFromParent();
}

// With `maxShields` at 1, one shield that is out makes the count 1 and refuses the next.
bool Shield::mayRise() const {
    return isDown() && !isBreaking() && fight_.state.pace.shieldsAllowed &&
           fight_.holds.shields.count() < fight_.state.pace.maxShields && !fight_.state.isShow();
}

void Shield::raise(float blinkSeconds) {
    state_ = State::Rising;
    shown_ = fight_.holds.shields.take();
    sprite_->stopAllActions();
    sprite_->setOpacity(255);
    if (look_.riseSound != 0) SoundManager::playSoundEffect(look_.riseSound);
    // `drop` stops this sequence, so a shield dropped while it blinks does not become `Up`
    // afterwards.
    sprite_->runAction(act::sequence(act::blink(blinkSeconds, 10), act::call([this] {
                                         state_ = State::Up;
                                         sprite_->runAction(
                                             act::repeatForever(act::animate(look_.animation)));
                                     })));
    fight_.events.tell(ShieldRaised{});
}

void Shield::drop() {
    state_ = State::Down;
    shown_.reset();
    sprite_->stopAllActions();
    sprite_->setOpacity(0);
    park();
}

// While an earlier break still runs, it answers false and `blow` is not called.
bool Shield::breakUnder(BodyPart striker, std::function<void()> blow) {
    if (isBreaking()) return false;
    striker_ = striker;
    spawning_ = fight_.holds.spawning.take();
    splinters_ = Sprite::fromFrame("ShieldSheet/ShieldBreak/ShieldBreak0.png");
    // Placed now, since `drop` sends the sprite off stage 0.05 s later.
    splinters_->setPosition(sprite_->position() + look_.splinterPlace);
    splinters_->setScale(look_.splinterScale.x, look_.splinterScale.y);
    splinters_->setOpacity(0);
    sprite_->parent()->addChild(splinters_, 0, playsOnTag);
    SoundManager::playSoundEffect(Sound::ShieldSlay);
    splinters_->runAction(act::sequence(act::delay(0.05f), act::call([this, blow = std::move(blow)] {
                                            splinters_->setOpacity(255);
                                            // Comes before the blow, so that `blow` already finds
                                            // the shield down.
                                            drop();
                                            blow();
                                        }),
                                        act::animate("ShieldBreak"), act::delay(look_.brokenHangsSeconds),
                                        act::call([this] { endBreak(); })));
    // Told at once, before `blow` has run.
    fight_.events.tell(ShieldBroken{});
    return true;
}

void Shield::endBreak() {
    if (splinters_) splinters_->removeFromParent();
    splinters_ = nullptr;
    spawning_.reset();
}

void Shield::placeAt(Point center) {
    // A shield that is down stays parked; following its owner would bring the unseen shape back on
    // stage.
    if (isDown()) return;
    sprite_->setPosition(center);
    shape_.setPosition(center);
}

void Shield::park() {
    sprite_->setPosition(offStage);
    shape_.park();
}

void Shield::reset() {
    drop();
    endBreak();
}
