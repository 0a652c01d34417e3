#include "Store/Rewards.h"

#include "App/StatisticsManager.h"

static constexpr const char* loginRewardKey = "isFBCoinRewardstate";

static StatisticsManager& store() { return StatisticsManager::sharedStatisticsManager(); }

bool isFirstLoginRewardDue() { return store().getInt(loginRewardKey) == 0; }

void payReward(RewardKind kind, int amount) {
    switch (kind) {
        case RewardKind::FirstLogin:
            if (!isFirstLoginRewardDue()) return;
            store().setValue(loginRewardKey, 1);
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
