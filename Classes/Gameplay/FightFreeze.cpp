/*
 * Keeps two kinds of pause apart by giving each its own reason: Scene for a freeze, Game for a
 * standstill. A freeze starts and ends through the watcher set in the constructor, while
 * standStill and moveOn are called directly. The tempo is kept in tempo_, so it outlasts a
 * standstill.
 */
#include "Gameplay/FightFreeze.h"

#include "Fight/Fight.h"
#include "Gameplay/Arena.h"
#include "Gameplay/GameSheets.h"
#include "Hero/Bimzo.h"
#include "graphics/Sprite.h"
#include "scene/Stage.h"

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
    // Children of the scene or of a group that are no sprites are passed over, with all below
    // them.
    if (node.tag() != playsOnTag && dynamic_cast<const Sprite*>(&node))
        holdTree(node, PauseReason::Scene, true);
}

static void play(Tempo tempo) {
    stage().setFrameInterval(tempo.frameInterval);
    stage().setTimeScale(tempo.timeScale);
}

FightFreeze::FightFreeze(Node& screen, Fight& fight, const GameSheets& sheets, Arena& arena, Bimzo& hero)
    : screen_(screen), fight_(fight), sheets_(sheets), arena_(arena), hero_(hero) {
    // The watcher holds this object, so the destructor has to take it away.
    fight.holds.watchFreeze([this](bool held) { held ? freeze() : thaw(); });
}

FightFreeze::~FightFreeze() {
    fight_.holds.watchFreeze(nullptr);
    // The stage is shared, so slow motion must not outlast the fight.
    play({});
}

void FightFreeze::inGamePause() { opening_ = fight_.holds.freeze.take(); }

void FightFreeze::freeze() {
    for (const auto& child : fight_.stage.scene().children()) freezeSprite(*child);
    // Groups are walked child by child, as each sprite's own tag decides.
    for (const auto& group : sheets_.fightingGroups()) {
        for (const auto& child : group->children()) freezeSprite(*child);
    }
    arena_.pauseAllActions(PauseReason::Scene);
}

void FightFreeze::thaw() {
    holdTree(fight_.stage.scene(), PauseReason::Scene, false);
    arena_.resumeAllActions(PauseReason::Scene);
}

void FightFreeze::standStill() {
    if (standstill_) return;
    standstill_ = fight_.holds.pause.take();
    holdTree(screen_, PauseReason::Game, true);
    hero_.pauseAllActions();
    arena_.pauseAllActions(PauseReason::Game);
    // Normal pace for the menus; tempo_ itself is not touched.
    play({});
}

void FightFreeze::moveOn() {
    if (!standstill_) return;
    standstill_.reset();
    holdTree(screen_, PauseReason::Game, false);
    hero_.resumeAllActions();
    arena_.resumeAllActions(PauseReason::Game);
    play(tempo_);
}

void FightFreeze::setTempo(Tempo tempo) {
    tempo_ = tempo;
    // During a standstill the tempo is just remembered, and moveOn plays it.
    if (!standstill_) play(tempo);
}
