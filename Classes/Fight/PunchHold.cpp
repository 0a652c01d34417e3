/*
 * Shows what a holding punch leaves on an enemy and loops its sound; `sprite_` tells whether a
 * hold is on. `begin` sets it up from the element's data, `moveTo` shifts it, and `end` or `thaw`
 * takes it away. A hold with a melting animation plays its first one once, the others loop theirs.
 */
#include "Fight/PunchHold.h"

#include "App/SoundManager.h"
#include "Effects/FightStage.h"
#include "PowerUps/PowerUpPlan.h"
#include "actions/Actions.h"

void PunchHold::begin(PowerUpType punch, Point place) {
    const Element* element = findElement(punch);
    if (!element || !element->holds()) return;
    const Element::Hold& hold = element->hold;
    // Comes after the check above, so a punch that holds nothing leaves the present hold alone.
    end();
    const Ref<Node> sheet = stage_.getBatchNode("Punch");
    if (!sheet) return;
    sprite_ = Sprite::fromFrame(hold.frame);
    sprite_->setPosition(place);
    sprite_->setScale(1, hold.height);
    sheet->addChild(sprite_, 13);
    sound_ = SoundManager::playSoundEffectLoop(hold.sound);
    if (hold.startSound) SoundManager::playSoundEffect(hold.startSound);

    melting_ = hold.melting;
    const auto animation = act::animate(hold.animation);
    if (!melting_.empty()) {
        sprite_->runAction(animation);
        return;
    }
    sprite_->runAction(act::repeatForever(animation));
    if (hold.grows) {
        // Replaces the scale set above, so a growing hold ends at 1 both ways, whatever its
        // `height`.
        sprite_->setScale(0.2f);
        sprite_->runAction(act::scaleTo(0.08f, 1));
    }
}

void PunchHold::moveTo(Point place) {
    if (sprite_) sprite_->setPosition(place);
}

void PunchHold::end() {
    if (!sprite_) return;
    sprite_->removeFromParent();
    sprite_ = nullptr;
    SoundManager::stopSoundEffect(sound_);
}

void PunchHold::thaw() {
    if (sprite_ && !melting_.empty()) {
        sprite_->stopAllActions();
        sprite_->runAction(act::sequence(act::animate(melting_), act::remove()));
        SoundManager::stopSoundEffect(sound_);
        // The melting sprite removes itself; letting go of it here keeps `moveTo`, `pause` and
        // `end` off it.
        sprite_ = nullptr;
        return;
    }
    end();
}

void PunchHold::pause(PauseReason reason) {
    if (sprite_) sprite_->pause(reason);
}
void PunchHold::resume(PauseReason reason) {
    if (sprite_) sprite_->resume(reason);
}
