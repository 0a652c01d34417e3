/*
 * Keeps the score's multiplier and its label in step while several raises may overlap. raise()
 * adds a bonus and answers with a hold that takes the same bonus away when it is let go. A second
 * set of holds, pulses_, tells when the last pulsing raise is over, and the label then comes to
 * rest.
 */
#include "Gameplay/Show/Multiplier.h"

#include <algorithm>

#include "App/Localisation.h"
#include "App/Progress.h"
#include "Fight/DisplayPlaces.h"
#include "Fight/Fight.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "graphics/ParticleSystem.h"
#include "text/TextFormat.h"

static constexpr int labelZ = 16;
static constexpr int sparkleZ = 15;  // behind the number

Multiplier::Multiplier(Fight& fight, const DisplayPlaces& places)
    : fight_(fight),
      sparklePlace_(places.sparkle),
      label_(put(fight.stage.scene(), makeLabel("", smallFont), places.multiplier, 1, labelZ)) {
    label_->setColor({255, 215, 0});
    pulses_.watch([this](bool held) {
        if (!held) rest();
    });
    change(0);
}

// Clothes that were changed before this game count from its first raise on, unless they give more.
void Multiplier::change(int bonus) {
    int& multiplier = fight_.state.multiplier;
    // What the multiplier is without the raises: at 5 with 2 raised the base is 3, and change(-2)
    // leads back to 3.
    int base = multiplier - raised_;
    if (bonus > 0) base = std::min(base, stored(keys::baseMultiplier));
    raised_ += bonus;
    multiplier = base + raised_;
    label_->setText(fillText(LocalizedString("x%d"), {multiplier}));
}

Hold Multiplier::raise(int bonus, Sparkle sparkle) {
    change(bonus);
    Hold pulse;
    if (sparkle != Sparkle::None) {
        pulse = pulses_.take();
        this->pulse(sparkle);
    }
    // The release function carries a copy of pulse, so the label pulses as long as the raise
    // lasts. It also uses this object, which has to outlive the hold.
    return {this, [this, bonus, pulse](const void*) { change(-bonus); }};
}

void Multiplier::pulse(Sparkle sparkle) {
    // A second raise starts afresh, or two endless scalings would pull at one label and the former
    // stars would go on unowned.
    rest();
    label_->runAction(act::repeatForever(
        act::sequence(act::scaleTo(0.5f, 1.1f), act::scaleTo(0.2f, 1), act::scaleTo(0.5f, 1.1f))));
    sparkle_ =
        put(fight_.stage.scene(), ParticleSystem::create("score.plist"), sparklePlace_, 0.8f, sparkleZ);
    if (sparkle == Sparkle::Always) sparkle_->setDuration(ParticleSystem::forever);
}

void Multiplier::rest() {
    label_->stopAllActions();
    label_->setScale(1);
    if (sparkle_) sparkle_->stop();
    sparkle_ = nullptr;
}
