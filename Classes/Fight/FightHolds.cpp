/*
 * Turns the holds that shows take into plain values of the fight's state, through watchers set in
 * the constructor. Flags copy their hold directly; the in-game state is worked out anew by settle.
 */
#include "Fight/FightHolds.h"

FightHolds::FightHolds(FightState& state) : state_(state) {
    mercy.watch([&state](bool held) { state.heroDying = held; });
    presentation.watch([&state](bool held) { state.inPowerUpScene = held; });
    freeze.watch([this](bool held) {
        state_.frozen = held;
        if (freezeWatcher_) freezeWatcher_(held);
    });
    beforePlay.watch([this](bool) { settle(); });
    pause.watch([this](bool) { settle(); });
    for (const Reason reason : {Reason::PowerUp, Reason::HeroDying}) {
        enemies_[static_cast<int>(reason)].watch([this, reason](bool held) {
            // Settled first, so that the watcher already reads the new state.
            settle();
            if (enemyWatcher_) enemyWatcher_(reason, held);
        });
    }
}

void FightHolds::watchEnemies(std::function<void(Reason reason, bool held)> watcher) {
    enemyWatcher_ = std::move(watcher);
}

void FightHolds::settle() {
    // The first match wins: a pause during a power-up scene reads Paused, and PowerUpScene again
    // once dropped.
    state_.inGame = pause.any()                                         ? InGameState::Paused
                    : enemies_[static_cast<int>(Reason::PowerUp)].any() ? InGameState::PowerUpScene
                    : beforePlay.any()                                  ? InGameState::BeforePlay
                                                                        : InGameState::Playing;
}
