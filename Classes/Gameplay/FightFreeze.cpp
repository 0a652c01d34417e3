#include "Gameplay/FightFreeze.h"

#include "Fight/Fight.h"
#include "Gameplay/Arena.h"
#include "Gameplay/GameSheets.h"
#include "Hero/Bimzo.h"
#include "graphics/Sprite.h"

static void hold(Node& node, PauseReason reason, bool hold) {
    if (hold)
        node.pause(reason);
    else
        node.resume(reason);
}

static void holdTree(Node& node, PauseReason reason, bool held) {
    hold(node, reason, held);
    for (const auto& child : node.children()) holdTree(*child, reason, held);
}

// What plays on when the freeze begins must not be held at its end either, so tags are asked only once.
static void freezeSprite(Node& node) {
    if (node.tag() != playsOnTag && dynamic_cast<const Sprite*>(&node))
        holdTree(node, PauseReason::Scene, true);
}

FightFreeze::FightFreeze(Node& screen, Fight& fight, const GameSheets& sheets, Arena& arena, Bimzo& hero)
    : screen_(screen), fight_(fight), sheets_(sheets), arena_(arena), hero_(hero) {
    fight.holds.freeze.watch([this](bool held) { held ? freeze() : thaw(); });
}

FightFreeze::~FightFreeze() { fight_.holds.freeze.watch(nullptr); }

void FightFreeze::inGamePause() { opening_ = fight_.holds.freeze.take(); }

void FightFreeze::freeze() {
    fight_.state.frozen = true;
    for (const auto& child : fight_.stage.scene().children()) freezeSprite(*child);
    for (const auto& group : sheets_.fightingGroups()) {
        for (const auto& child : group->children()) freezeSprite(*child);
    }
    if (!standsStill_) arena_.pauseAllActions();
}

void FightFreeze::thaw() {
    fight_.state.frozen = false;
    holdTree(fight_.stage.scene(), PauseReason::Scene, false);
    if (!standsStill_) arena_.resumeAllActions();
}

void FightFreeze::standStill() {
    if (standsStill_) return;
    standsStill_ = true;
    pause_ = fight_.holds.pause.take();
    holdTree(screen_, PauseReason::Game, true);
    hero_.pauseAllActions();
    if (!fight_.state.frozen) arena_.pauseAllActions();
}

void FightFreeze::moveOn() {
    if (!standsStill_) return;
    standsStill_ = false;
    pause_.reset();
    holdTree(screen_, PauseReason::Game, false);
    hero_.resumeAllActions();
    if (!fight_.state.frozen) arena_.resumeAllActions();
}
