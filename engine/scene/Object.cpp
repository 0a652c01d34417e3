/*
 * Passes an object's timers to the stage's scheduler, and its pauses to both the scheduler and the
 * action runner. The destructor withdraws what still runs for the object.
 */
#include "scene/Object.h"

#include "scene/Stage.h"

Object::~Object() {
    // Entries point to their owner without holding it, so any that remain must go before the
    // object does.
    if (ownedEntries_ == 0 || !sharedExists<Stage>()) return;
    stage().scheduler().cancelAll(*this);
    stage().actions().forget(*this);
}

void Object::addTimer(std::string_view name, float seconds, bool once, TimerCallback callback) {
    stage().scheduler().add(*this, name, seconds, once, std::move(callback));
}

void Object::unschedule(std::string_view name) { stage().scheduler().cancel(*this, name); }
bool Object::isScheduled(std::string_view name) const { return stage().scheduler().isPending(*this, name); }
void Object::unscheduleAll() { stage().scheduler().cancelAll(*this); }
void Object::scheduleUpdate() { stage().scheduler().setUpdating(*this, true); }
void Object::unscheduleUpdate() { stage().scheduler().setUpdating(*this, false); }

void Object::setPaused(PauseReason reason, bool paused) {
    // Timers and actions sit in separate places, so a pause has to reach both.
    stage().scheduler().setPaused(*this, reason, paused);
    stage().actions().setPaused(*this, reason, paused);
}
