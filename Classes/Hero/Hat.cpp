/*
 * Flies the costume's hat down onto the head and back up, and lets it ride there in between. The
 * flag isOn_ decides who moves it: place works only after enter's flight has ended, and exit
 * clears the flag before its own begins. Without the hat's layer there is no sprite and the calls
 * do nothing.
 */
#include "Hero/Hat.h"

#include "App/Designs.h"
#include "App/SoundManager.h"
#include "actions/Actions.h"

static constexpr Point onHead{513, 175};
static constexpr Point aboveStage{513, 900};

Hat::Hat(Fight& fight) : fight_(fight) {
    const auto layer = fight.stage.getBatchNode("BimzoHat");
    if (!layer) return;
    sprite_ = Sprite::fromFile(std::string(wornClothes().fit.hat));
    sprite_->setAnchor({0.5f, 0.116f});
    sprite_->setPosition(aboveStage);
    layer->addChild(sprite_);
}

Hat::~Hat() {
    if (sprite_) sprite_->removeFromParent();
}

void Hat::enter() { fly(0, 0.5f, onHead, true); }

void Hat::exit(bool fast) {
    if (!sprite_) return;
    isOn_ = false;
    sprite_->setRotation(0);
    sprite_->setPosition(onHead);
    fly(0.08f, fast ? 0.1f : 0.5f, aboveStage, false);
}

void Hat::fly(float wait, float seconds, Point place, bool arrivesOn) {
    if (!sprite_) return;
    SoundManager::playSoundEffect(Sound::BoardEnter);
    // An entry still under way would otherwise set isOn_ after an exit has begun.
    sprite_->stopAllActions();
    sprite_->runAction(act::sequence(act::delay(wait), act::moveTo(seconds, place),
                                     act::call([this, arrivesOn] { isOn_ = arrivesOn; })));
}

void Hat::place(Point place, float rotation) {
    if (!isOn_) return;
    sprite_->setPosition(place);
    sprite_->setRotation(rotation);
}
