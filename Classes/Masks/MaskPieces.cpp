/*
 * Breaks a mask into four sprites on the given sheet, each with two actions at once: one tumbles
 * it away, the other colours and shrinks it and finally removes it.
 */
#include "Masks/MaskPieces.h"

#include "Effects/TumbleAway.h"
#include "PowerUps/PowerUpPlan.h"
#include "Masks/MaskLooks.h"
#include "actions/Actions.h"
#include "graphics/Sprite.h"

static Ref<Action> shrinking(PowerUpType killedBy) {
    if (killedBy == PowerUpType::NoPunch) {
        return act::sequence(act::fadeIn(0.05f), act::scaleTo(0.04f, 0.7f), act::scaleTo(0.04f, 0.5f),
                             act::scaleTo(0.03f, 0.3f), act::scaleTo(0.02f, 0), act::remove());
    }
    std::vector<Ref<Action>> steps;
    constexpr float flicker[] = {0.05f, 0.05f, 0.05f, 0.02f, 0.01f};
    // The time is picked by the number of steps so far, so at most five tints may come without
    // soot. Five take 0.18 seconds and the shrinking 0.2, well within the second that the tumbling
    // lasts.
    for (const Color color : deathTints(killedBy))
        steps.push_back(act::tintTo(color == soot ? 0.2f : flicker[steps.size()], color));
    steps.insert(steps.end(), {act::scaleTo(0.05f, 0.7f), act::scaleTo(0.05f, 0.3f), act::scaleTo(0.1f, 0),
                               act::remove()});
    return act::sequence(steps);
}

void throwMaskPieces(Node& sheet, const MaskLook& look, Point from, PowerUpType killedBy) {
    constexpr float longest = 1;  // they are gone before
    // All are about 1500 long, so the pieces part equally fast.
    constexpr Point velocities[] = {{513, 1410}, {1500, 0}, {-1500, 0}, {-1299, 750}};
    for (int i = 0; const Point velocity : velocities) {
        auto piece = Sprite::fromFrame(look.piece(i++));
        piece->setPosition(from);
        sheet.addChild(piece);
        piece->runAction(std::make_shared<TumbleAway>(longest, velocity, 500));
        piece->runAction(shrinking(killedBy));
    }
}
