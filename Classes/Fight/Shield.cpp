#include "Fight/Shield.h"

#include "App/SoundManager.h"
#include "Fight/Fight.h"
#include "actions/Actions.h"

static constexpr Point offStage{-2000, -2000};

Shield::Shield(Fight& fight, float scale, float brokenHangsSeconds)
    : fight_(fight), brokenHangsSeconds_(brokenHangsSeconds) {
    const Ref<Node> sheet = fight.stage.getBatchNode("Shield1");
    assert(sheet);
    sprite_ = Sprite::fromFrame("ShieldSheet/OShield0.png");
    sprite_->setScale(scale);
    sprite_->setOpacity(0);
    sheet->addChild(sprite_);
    shape_.createCircleShape(190 * scale);
}

Shield::~Shield() {
    reset();
    sprite_->removeFromParent();
}

bool Shield::mayRise() const {
    return isDown() && !isBreaking() && fight_.state.pace.shieldsAllowed &&
           fight_.shields.count() < fight_.state.pace.maxShields && !fight_.state.isShow();
}

void Shield::raise(float blinkSeconds) {
    state_ = State::Rising;
    shown_ = fight_.shields.take();
    sprite_->stopAllActions();
    sprite_->setOpacity(255);
    SoundManager::playSoundEffect(Sound::ShieldAppear);
    sprite_->runAction(act::sequence(act::blink(blinkSeconds, 10), act::call([this] {
                                         state_ = State::Up;
                                         sprite_->runAction(act::repeatForever(act::animate("OSHIELD")));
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

bool Shield::breakUnder(BodyPart striker, std::function<void()> blow) {
    if (isBreaking()) return false;
    striker_ = striker;
    spawning_ = fight_.spawnHolds.take();
    splinters_ = Sprite::fromFrame("ShieldSheet/ShieldBreak/ShieldBreak0.png");
    splinters_->setPosition(sprite_->position());
    splinters_->setScale(sprite_->scaleX());
    splinters_->setOpacity(0);
    sprite_->parent()->addChild(splinters_, 0, playsOnTag);
    SoundManager::playSoundEffect(Sound::ShieldSlay);
    splinters_->runAction(act::sequence(act::delay(0.05f), act::call([this, blow = std::move(blow)] {
                                            splinters_->setOpacity(255);
                                            drop();
                                            blow();
                                        }),
                                        act::animate("ShieldBreak"), act::delay(brokenHangsSeconds_),
                                        act::call([this] { endBreak(); })));
    fight_.events.tell(ShieldBroken{});
    return true;
}

void Shield::endBreak() {
    if (splinters_) splinters_->removeFromParent();
    splinters_ = nullptr;
    spawning_.reset();
}

void Shield::placeAt(Point center) {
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
