/*
 * Credits a reward by its kind and uses a mark in the progress to refuse a second payment. The
 * mark is set before the amounts are added, and one SaveData follows both.
 */
#include "Store/Rewards.h"

#include "App/Progress.h"
#include "Store/FilmRewards.h"

constexpr Key loginRewardKey("isFBCoinRewardstate");

bool isFirstLoginRewardDue() { return stored(loginRewardKey) == 0; }

void payReward(RewardKind kind, int amount, Key onceKey) {
    // The first login brings its own key, whatever the caller passed; isFirstLoginRewardDue reads
    // the same one.
    if (kind == RewardKind::FirstLogin) onceKey = loginRewardKey;
    // What a login's board shows is paid, even if a cloud save says meanwhile that the player has had it.
    if (kind != RewardKind::FirstLogin && stored(onceKey) != 0) return;
    store().setValue(onceKey, 1);
    switch (kind) {
        case RewardKind::FirstLogin:
            store().addToValue(keys::coins, amount);
            store().addToValue(keys::auras, 2);
            store().addToValue(keys::blasts, 3);
            break;
        case RewardKind::FreeCoins:
            store().addToValue(keys::coins, amount);
            break;
        case RewardKind::WatchedVideo:
            // Settled with the same amount that the next case adds to the balance.
            filmRewards::settleZonts(amount);
            [[fallthrough]];
        case RewardKind::Zonts:
            store().addToValue(keys::zonts, amount);
            break;
        case RewardKind::VideoUnavailable:
            return;
    }
    store().SaveData();
}
