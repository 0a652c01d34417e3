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

void FightFreeze::inGamePause() {
    if (fight_.state.frozen) return;
    fight_.state.frozen = true;
    for (const auto& child : fight_.stage.scene().children()) freezeSprite(*child);
    for (const auto& group : sheets_.fightingGroups()) {
        for (const auto& child : group->children()) freezeSprite(*child);
    }
    if (!standsStill_) arena_.pauseAllActions();
}

void FightFreeze::inGameResume() {
    fight_.state.inGame = InGameState::Playing;
    if (!fight_.state.frozen) return;
    fight_.state.frozen = false;
    holdTree(fight_.stage.scene(), PauseReason::Scene, false);
    if (!standsStill_) arena_.resumeAllActions();
}

void FightFreeze::standStill() {
    if (standsStill_) return;
    standsStill_ = true;
    holdTree(screen_, PauseReason::Game, true);
    hero_.pauseAllActions();
    if (!fight_.state.frozen) arena_.pauseAllActions();
}

void FightFreeze::moveOn() {
    if (!standsStill_) return;
    standsStill_ = false;
    holdTree(screen_, PauseReason::Game, false);
    hero_.resumeAllActions();
    if (!fight_.state.frozen) arena_.resumeAllActions();
}
