#include "Gameplay/Show/Multiplier.h"

#include <algorithm>

#include "App/Localisation.h"
#include "App/StatisticsManager.h"
#include "Fight/Fight.h"
#include "Gameplay/Show/DisplayPlaces.h"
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
    show();
}

void Multiplier::show() { label_->setText(fillText(LocalizedString("x%d"), {fight_.state.multiplier})); }

void Multiplier::raise(int bonus) {
    fight_.state.multiplier += bonus;
    show();
}

void Multiplier::raise(int bonus, Sparkle sparkle) {
    fallBack();
    raise(bonus);
    label_->runAction(act::repeatForever(
        act::sequence(act::scaleTo(0.5f, 1.1f), act::scaleTo(0.2f, 1), act::scaleTo(0.5f, 1.1f))));
    sparkle_ =
        put(fight_.stage.scene(), ParticleSystem::create("score.plist"), sparklePlace_, 0.8f, sparkleZ);
    if (sparkle == Sparkle::Always) sparkle_->setDuration(ParticleSystem::forever);
}

void Multiplier::fallBack() {
    const int base = store().getInt("Current_Multiplier");
    fight_.state.multiplier = std::min(fight_.state.multiplier, base);
    show();
    label_->stopAllActions();
    label_->setScale(1);
    if (sparkle_) sparkle_->stop();
    sparkle_ = nullptr;
}
