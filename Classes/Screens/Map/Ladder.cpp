/*
 * Builds the whole ladder from one LadderState in the constructor: ropes, then a node with its cog
 * for each rank, then the stickers. Nothing here changes that state later, so progress is shown by
 * making a new ladder. Afterwards the owner calls run() each tick, which turns the cogs and ropes
 * by the way scrolled, and swing() when scrolling has ended. Taps go straight to the owner's
 * callbacks.
 */
#include "Screens/Map/Ladder.h"

#include "Missions/Ranks.h"
#include "Screens/Map/Sticker.h"
#include "Widgets/Makers.h"
#include "Widgets/Motions.h"
#include "Widgets/XpMeter.h"
#include "graphics/AnimationCache.h"

static constexpr const char* ropeAnimation = "ROPE_ANIMATION";

// From back to front. Higher nodes lie behind lower ones.
enum Depth { Poles = 1, MeterDepth = 2, Clips = 3, Nodes = 40, Stickers = 80, Cogs = 90, Labels = 100 };

Ladder::Ladder(LadderState state, bool isAfterRankUp, Taps taps)
    : state_(std::move(state)), taps_(std::move(taps)) {
    listenToTouches(0, true);
    // run() plays the animation by this name, so it has to be in the cache before the first
    // scroll.
    animationCache().add(ropeAnimation, "Map/Rope_%d.png", 1, 5, 0.07f);
    addRopes();
    for (int rank = 1; rank <= ladder::topNode; ++rank) addNode(rank);
    for (const StickerLook& look : state_.stickers) addSticker(look, isAfterRankUp);
}

void Ladder::addRopes() {
    // One stands on the other, from the foot on; the last one ends above the top node, wherever that is.
    constexpr float lowest = 545;
    constexpr float highest = ladder::nodeHeight(ladder::topNode) + 15;
    const auto addPole = [&](float y) { put(*this, Sprite::fromFrame("Map/stick.png"), {515, y}, 1, Poles); };
    // Poles stand one row apart, at 545, 1275 and so on; the one at the highest place overlaps the
    // last of them.
    for (float y = lowest; y < highest; y += ladder::rowHeight) addPole(y);
    addPole(highest);
    put(*this, Sprite::fromFrame("Map/start1.png"), {492, -35}, 1, Poles);
    put(*this, Sprite::fromFrame("Map/end1.png"), {530, ladder::nodeHeight(ladder::topNode) + 215}, 1, Poles);

    // One rope for each gap between two nodes, hence one fewer than there are nodes. Rank 6 is in
    // row 1, column 1: its rope is at 730 + 185 + 267 = 1182, between node 6 at 1070 and node 7 at
    // 1260.
    for (int rank = 1; rank < ladder::topNode; ++rank) {
        const float x = !ladder::isOdd(rank) ? 520 : ladder::column(rank) == 0 ? 509 : 512;
        const float y = ladder::rowHeight * ladder::row(rank) + 185.0f * ladder::column(rank) + 267;
        auto rope = put(*this, Sprite::fromFrame("Map/Rope_1.png"), {x, y}, 1, Poles);
        rope->setFlip(!ladder::isOdd(rank));
        ropes_.push_back(rope);
    }
}

void Ladder::addNode(int rank) {
    // Three looks: reached ranks, the next one, which is marked, and those beyond, which are grey.
    const bool isNext = rank == state_.rank + 1;
    const Point place = ladder::node(rank);
    const char* frame = isNext                ? "Map/MapNodeSel.png"
                        : rank <= state_.rank ? "Map/MapNode.png"
                                              : "Map/Disable_MapNode.png";
    auto node = put(*this, UIButton::fromFrame(frame, [this, rank](UIButton&) { taps_.node(rank); }), place,
                    1, Nodes - rank);
    node->setIsEnabled(isNodeOpen(rank, state_.rank));
    nodes_.push_back(node);
    addMachinery(rank);
    // The next rank gets glow, arrow and meter in place of a number.
    if (isNext) return addNextRankSigns(place);
    auto label = makeLabel(rank == ladder::topNode ? "?" : std::to_string(rank), headingFont, 200);
    put(*this, label, place - Point(2, 3), 0.8f, Labels);
}

void Ladder::addMachinery(int rank) {
    const bool isOdd = ladder::isOdd(rank);
    const float y = ladder::nodeHeight(rank);
    const char* cogFrame = rank <= state_.rank + 1 ? "Map/MapCog.png" : "Map/Disable_MapCog.png";
    const Point cogPlace{isOdd ? 410 : 615, y + 35};
    // Cogs are added from the foot up, and run() relies on that order to turn neighbours in
    // opposite directions.
    cogs_.push_back(put(*this, Sprite::fromFrame(cogFrame), cogPlace, isOdd ? 0.85f : 0.9f, Cogs));
}

void Ladder::addNextRankSigns(Point place) {
    put(*this, Sprite::fromFrame("Map/Map_Glow.png"), place, 1, Poles)->runAction(pulse(0.5f, 1.7f, 1.2f));
    put(*this, Sprite::fromFrame("Map/UpArrow.png"), place, 1, Nodes + 1)->runAction(pulse(0.5f, 1.3f, 1));

    // On the side of the node that has room.
    const bool isRight = ladder::isOdd(state_.rank);
    auto meter = XpMeter::create(XpMeter::map);
    put(*this, meter, {isRight ? 740 : 215, place.y - 10}, 0.7f, MeterDepth);
    // Experience is measured against what the present rank needs, though the meter hangs beside
    // the next node.
    meter->show(state_.xp, getProjectedXpOfLevel(state_.rank), state_.rank);
    // An invisible button, stretched sideways over the meter, takes its taps.
    auto area = UIButton::fromFrame("Map/clickableboundry.png", [this](UIButton&) { taps_.meter(); });
    put(*this, area, {isRight ? 775 : 250, place.y}, 1, MeterDepth)->setScale(2.15f, 1);
    area->setOpacity(0);
}

// What a sticker hangs from.
void Ladder::addClip(int rank) {
    constexpr float width = 1.1f;
    const bool isOdd = ladder::isOdd(rank);
    const float breath = isOdd ? -0.04f : 0.04f;
    const char* frame = rank <= state_.rank ? "Map/MapClip.png" : "Map/Disable_MapClip.png";
    auto clip = put(*this, Sprite::fromFrame(frame), {isOdd ? 600 : 435, ladder::nodeHeight(rank)}, 1, Clips);
    // The anchor is the end next to the rope, so the clip grows and shrinks at its outer end and
    // stays attached.
    clip->setAnchor({isOdd ? 0 : 1, 0.5f});
    clip->setScale(width, 1);
    // The width goes between 1.06 and 1.14. Odd ranks start with the narrow end and even ones with
    // the wide, so that neighbours breathe against each other.
    clip->runAction(act::repeatForever(act::sequence(act::delay(0.2f), act::scaleTo(2, width + breath, 1),
                                                     act::delay(0.2f), act::scaleTo(2, width - breath, 1))));
}

void Ladder::addSticker(const StickerLook& look, bool isAfterRankUp) {
    addClip(look.rank);
    const bool isTheme = look.category == ItemCategory::MapThemes;
    const bool isOdd = ladder::isOdd(look.rank);
    // Themes hang further out than other items, on either side.
    const float x = isTheme ? (isOdd ? 779 : 245) : (isOdd ? 720 : 320);
    auto sticker = put(*this, makeSticker(look), {x, ladder::nodeHeight(look.rank)}, 1, Stickers);
    sticker->setIsEnabled(!look.isFarAway);
    sticker->setOnReleaseWithSelector([this, look](UIButton&) { taps_.sticker(look); });

    // What the player can act on now pulses. After a rank-up that includes the theme of the rank
    // just reached; the others merely drift.
    if (look.isDue || (isTheme && isAfterRankUp && look.rank == state_.rank)) {
        sticker->runAction(pulse(0.5f, 1.05f, 0.95f, 0.3f));
    } else {
        const Point place = sticker->position();
        sticker->runAction(
            act::repeatForever(act::sequence(act::delay(0.2f), act::moveTo(2, place - Point(3, 0)),
                                             act::delay(0.2f), act::moveTo(2, place + Point(3, 0)))));
    }
}

void Ladder::run(float way, float dt) {
    // Neighbours turn against each other, as cogs do.
    constexpr float degreesPerUnit = 0.5f;
    // A way of 10 turns the first cog by 5 degrees, the second by -5, the third by 5 again. At
    // rest the loop ends at once.
    float turn = way * degreesPerUnit;
    for (const Ref<Sprite>& cog : cogs_) {
        if (way == 0) break;
        cog->setRotation(cog->rotation() + turn);
        turn = -turn;
    }

    constexpr float shortestRun = 0.6f;
    ropeSeconds_ += dt;
    if (way != 0 && !areRopesRunning_) {
        for (const Ref<Sprite>& rope : ropes_)
            rope->runAction(act::repeatForever(act::animate(ropeAnimation)));
        areRopesRunning_ = true;
        // Time is counted from the start of the run. Ropes therefore move for more than 0.6
        // seconds even after a tiny scroll, and don't flicker when single ticks bring no movement.
        ropeSeconds_ = 0;
    } else if (way == 0 && areRopesRunning_ && ropeSeconds_ > shortestRun) {
        for (const Ref<Sprite>& rope : ropes_) {
            rope->stopAllActions();
            // Stopping leaves whichever frame was showing, so the first one is put back.
            rope->setFrame("Map/Rope_1.png");
        }
        areRopesRunning_ = false;
    }
}

void Ladder::swing(int direction) {
    for (const Ref<Sprite>& node : nodes_) {
        // A swing still under way is dropped, or both would turn the node at once. The new one
        // ends at 0 from any angle.
        node->stopAllActions();
        node->runAction(act::sequence(act::rotateTo(0.3f, direction), act::rotateTo(0.3f, 0)));
    }
}
