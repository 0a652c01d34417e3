/*
 * Draws five hearts over engraved places and follows the fight's events to empty and refill them.
 * A lost heart is made transparent and not removed, so a gain just has to show it again.
 */
#include "Gameplay/Show/HeartRow.h"

#include <algorithm>

#include "Fight/DisplayPlaces.h"
#include "Fight/Fight.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "graphics/ParticleSystem.h"

static constexpr int heartZ = 16;

HeartRow::HeartRow(Fight& fight, const DisplayPlaces& places) : fight_(fight) {
    const Ref<Node> sheet = fight.stage.getBatchNode("CommonA");
    for (const Point place : places.hearts)
        put(*sheet, Sprite::fromFrame("Heart_Engrave.png"), place, 1, heartZ);
    for (size_t i = 0; i < hearts_.size(); ++i)
        hearts_[i] = put(*sheet, Sprite::fromFrame("heart.png"), places.hearts[i], 1, heartZ);

    fight.events.on<HeartsLost>([this](const HeartsLost& lost) {
        // Works from the last full heart down: with 3 before and 2 lost, indexes 2 and 1 burst.
        // Losing more than there are stops at index 0.
        for (int heart = lost.before; heart > std::max(lost.before - lost.hearts, 0); --heart)
            burst(heart - 1);
    });
    fight.events.on<HeartsGained>([this](const HeartsGained& gained) {
        // Shows all hearts below the new total again, so the total may not exceed the five in the
        // array.
        for (int i = 0; i < gained.now; ++i) hearts_[i]->setOpacity(255);
    });
}

void HeartRow::burst(size_t heart) {
    hearts_[heart]->setOpacity(0);
    const Point place = hearts_[heart]->position();
    put(fight_.stage.scene(), ParticleSystem::create("BurstH-hd.plist"), place, 1, heartZ);
    auto splinters =
        put(*hearts_[heart]->parent(), Sprite::fromFrame("Burst/HeartBurst_0.png"), place, 1, heartZ);
    splinters->runAction(act::sequence(act::animate("BimHeart_Burst"), act::remove()));
}

void HeartRow::setLook(std::string_view frame) {
    for (const auto& heart : hearts_) heart->setFrame(frame);
}
