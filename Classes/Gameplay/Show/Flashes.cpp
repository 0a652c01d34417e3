/*
 * Puts brief effects into the fight's scene: a shake, a flash that brings the shake with it, and a
 * title handed to floatSign().
 */
#include "Gameplay/Show/Flashes.h"

#include "Effects/ShakeAction.h"
#include "Fight/Fight.h"
#include "Gameplay/FloatingSigns.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"

void shakeScene(Fight& fight) {
    fight.stage.scene().runAction(ShakeAction::actionWithDuration(0.5f, {12, 16}));
}

void playZoom(Fight& fight) {
    auto flash =
        put(*fight.stage.getBatchNode("CommonD"), Sprite::fromFrame("Zoom.png"), {512, 200}, 0.05f, 14);
    flash->setTag(playsOnTag);
    flash->setOpacity(180);
    // The flash grows from 0.05 to 4.3 within 0.26 seconds and removes itself, while the shake
    // goes on until 0.5.
    flash->runAction(act::sequence(act::scaleTo(0.26f, 4.3f), act::remove()));
    shakeScene(fight);
}

void showTitle(Fight& fight, std::string_view text, const Title& title) {
    auto label = putText(fight.stage.scene(), makeLabel(text, headingFont, title.wrapWidth), title.place, 1,
                         {900, 170}, title.z);
    floatSign(*label, {.stay = title.seconds, .fadeIn = 0.05f});
}
