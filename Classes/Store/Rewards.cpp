#include "Store/Rewards.h"

#include "App/StatisticsManager.h"

static constexpr const char* loginRewardKey = "isFBCoinRewardstate";

static bool isGiven(const char* onceKey) { return onceKey && store().getInt(onceKey) != 0; }
bool isFirstLoginRewardDue() { return !isGiven(loginRewardKey); }

void payReward(RewardKind kind, int amount, const char* onceKey) {
    if (kind == RewardKind::FirstLogin) onceKey = loginRewardKey;
    if (isGiven(onceKey)) return;
    if (onceKey) store().setValue(onceKey, 1);
    switch (kind) {
        case RewardKind::FirstLogin:
            store().addToValue("Coin_Count", amount);
            store().addToValue("Aura_Count", 2);
            store().addToValue("Blast_Count", 3);
            break;
        case RewardKind::FreeCoins:
            store().addToValue("Coin_Count", amount);
            break;
        case RewardKind::Zonts:
        case RewardKind::WatchedVideo:
            store().addToValue("Zont_Count", amount);
            break;
        case RewardKind::VideoUnavailable:
            return;
    }
    store().SaveData();
}
