/*
 * Keeps three sprites on the common sheet, each with a flag that tells whether it still beats.
 * `pump`, `lose`, `restore` and `hide` switch flag, actions and opacity together, so that telling
 * the same loss again does not restart a burst. `placeAt` moves the group with its owner, whatever
 * state the hearts are in.
 */
#include "Fight/Hearts.h"

#include <algorithm>

#include "Fight/DisplayPlaces.h"
#include "Fight/Fight.h"
#include "actions/Actions.h"

static bool isBig(int index) { return index == Hearts::count - 1; }

Hearts::Hearts(Fight& fight, float smallScale, float bigScale) : fight_(fight) {
    const Ref<Node> sheet = fight.stage.getBatchNode("CommonD");
    assert(sheet);
    for (int i = 0; i < count; ++i) {
        Ref<Sprite>& sprite = hearts_[i].sprite;
        sprite =
            Sprite::fromFrame(isBig(i) ? "Heart3_Pump/Heart3_Pump_0.png" : "Heart1_Pump/Heart1_Pump_0.png");
        sprite->setScale(isBig(i) ? bigScale : smallScale);
        sprite->setOpacity(0);
        sheet->addChild(sprite);
    }
}

Hearts::~Hearts() {
    for (const Heart& heart : hearts_) heart.sprite->removeFromParent();
}

void Hearts::pump() {
    for (int i = 0; i < count; ++i) pump(i);
}

void Hearts::pump(int index) {
    Heart& heart = hearts_[index];
    heart.isWhole = true;
    // A burst still running would end by setting the opacity to 0, so it is stopped before the
    // heart is shown again.
    heart.sprite->stopAllActions();
    heart.sprite->setOpacity(255);
    if (isBig(index)) {
        heart.sprite->runAction(act::repeatForever(act::animate("HEART3_PUMP")));
        return;
    }
    // The small ones beat in turn.
    const auto in = act::animate("HEART1_PUMP");
    const auto out = in->reversed();
    heart.sprite->runAction(act::repeatForever(index == 0 ? act::sequence(in, out) : act::sequence(out, in)));
}

void Hearts::lose(int lost) {
    for (int i = 0; i < std::min(lost, count); ++i) {
        Heart& heart = hearts_[i];
        // `lost` is a total: after `lose(1)`, `lose(2)` bursts just the second small heart.
        if (!heart.isWhole) continue;
        heart.isWhole = false;
        heart.sprite->stopAllActions();
        heart.sprite->runAction(act::sequence(act::animate(isBig(i) ? "HEART3_BURST" : "HEART1_BURST"),
                                              act::callWithNode([](Node& sprite) { sprite.setOpacity(0); })));
    }
}

void Hearts::restore() {
    for (int i = 0; i < count; ++i) {
        if (!hearts_[i].isWhole) pump(i);
    }
}

void Hearts::hide() {
    for (Heart& heart : hearts_) {
        heart.isWhole = false;
        heart.sprite->stopAllActions();
        heart.sprite->setOpacity(0);
    }
}

void Hearts::placeAt(Point owner, const Places& places) {
    constexpr float halfHeart = 20;
    float top = 0;
    // Upper edge of the highest heart above the owner, at least 0: offsets of 50, 80 and 60 give
    // 100.
    for (const Place& place : places) top = std::max(top, place.offset.y + halfHeart);
    // All hearts sink by the same amount, so their arrangement stays.
    owner.y -= sinkBelowValance(fight_.view, owner.y + top);
    for (int i = 0; i < count; ++i) {
        hearts_[i].sprite->setPosition(owner + places[i].offset);
        hearts_[i].sprite->setRotation(places[i].rotation.value);
    }
}
