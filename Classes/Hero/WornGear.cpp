/*
 * Carries head gear from putting on to the end of its farewell. The fight's state says whether it
 * is worn, while gear_ says whether it still exists; after takeOff the two differ until update has
 * counted 1.5 seconds. drop skips that time.
 */
#include "Hero/WornGear.h"

void WornGear::putOn(PowerUpType type, Ref<HeadGear> gear) {
    drop();
    gear_ = std::move(gear);
    type_ = type;
    fight_.state.worn.headGear = type;
}

void WornGear::takeOff() {
    if (!worn()) return;
    touch_ = nullptr;
    gear_->headGearDie();
    secondsOff_ = 0;
    fight_.state.worn.headGear = PowerUpType::NoHeadGear;
}

void WornGear::drop() {
    if (gear_) gear_->cleanupSprites();
    gear_ = nullptr;
    touch_ = nullptr;
    fight_.state.worn.headGear = PowerUpType::NoHeadGear;
}

bool WornGear::update(BimzoAnimationType pose, int frame, float dt) {
    if (!gear_) return false;
    const Ref<HeadGear> gear = gear_;  // its end may come meanwhile
    gear->update(dt);
    // Asked only after the gear's own update, which may have ended the wearing.
    if (!worn()) {
        constexpr float showSeconds = 1.5f;
        secondsOff_ += dt;
        if (secondsOff_ < showSeconds) return false;
        gear_ = nullptr;
        // type_ still names the gear, since takeOff resets only the fight's state.
        fight_.events.tell(GearGone{type_});
        return true;
    }
    gear->updateGearPos(pose, frame);
    if (!touch_) return false;
    if (touch_->isDown()) {
        gear->updateTouch(fight_.stage.scene().toLocal(touch_->position()), dt);
    } else {
        endTouch();
    }
    return false;
}

void WornGear::endTouch() {
    touch_ = nullptr;
    if (gear_) gear_->endTouch();
}
