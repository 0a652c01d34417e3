/*
 * Shows progress by sliding a bar of fixed length behind a clipping window, so the fill art is
 * never stretched. `show` sets numbers and bar together through `write` and `fillTo`, which a
 * caller who counts up can also use apart.
 */
#include "Widgets/XpMeter.h"

#include <algorithm>

#include "App/Localisation.h"
#include "Effects/ClippingNode.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "text/TextFormat.h"

static constexpr Size window{185, 50};
static constexpr float emptyEdge = 5;  // where the bar's right edge stands
static constexpr float fullWay = 180;

XpMeter::XpMeter(const Skin& skin) {
    put(*this, Sprite::fromFrame(skin.back), {50, 25});
    auto clip = ClippingNode::clippingNodeWithRect({0, 0, window.width, window.height});
    addChild(clip);
    fill_ = put(*clip, Sprite::fromFrame(skin.fill), {emptyEdge, 25});
    // With the anchor at the right edge, the sprite's x is the bar's end: 5 when empty, 185 when
    // full.
    fill_->setAnchor({1, 0.5f});
    frame_ = put(*this, Sprite::fromFrame(skin.frame), {50, 20});
    xpLabel_ = putText(*this, makeLabel("", smallFont), {80, -10}, 1, {180, 30});
    rankLabel_ = putText(*this, makeLabel("", smallFont), {90, 60}, 1, {170, 30});
}

void XpMeter::show(int xp, int required, int rank) {
    write(xp, required, rank);
    // A `required` of zero or less shows an empty bar instead of dividing by it.
    fillTo(required > 0 ? static_cast<float>(xp) / static_cast<float>(required) : 0);
}

void XpMeter::write(int xp, int required, int rank) {
    xpLabel_->setText(fillText("%d/%d", {xp, required}));
    rankLabel_->setText(fillText(LocalizedString("RANK %d"), {rank}));
}

void XpMeter::fillTo(float fraction, float seconds) {
    // Half the way gives 5 + 180 * 0.5 = 95; the clamp holds surplus experience at 185.
    const Point goal{emptyEdge + fullWay * std::clamp(fraction, 0.0f, 1.0f), fill_->position().y};
    // A slide still under way would pull the bar off the new goal.
    fill_->stopAllActions();
    if (seconds > 0)
        fill_->runAction(act::moveTo(seconds, goal));
    else
        fill_->setPosition(goal);
}

void XpMeter::bump() {
    frame_->runAction(act::sequence(act::scaleTo(0.05f, 1.1f), act::delay(0.05f), act::scaleTo(0.05f, 1)));
}
