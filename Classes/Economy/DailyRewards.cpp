#include "Economy/DailyRewards.h"

#include <algorithm>

#include "App/StatisticsManager.h"
#include "Economy/Wardrobe.h"

namespace {

void add(const char* key, int amount) { store().addToValue(key, amount); }

void dressIn(CostumeId id) {
    const auto item = UICommon::sharedUICommon().getDetail(codeOf(id), ItemCategory::Costumes);
    giveAndEquip(*item, BaseMultiplier::Stays);
}

constexpr DailyReward rewards[dailyRewardCount] = {
    {"CoinReward1.png", "500 COINS", [] { add("Coin_Count", 500); }},
    {"AuraReward1.png", "5 AURA", [] { add("Aura_Count", 5); }},
    {"BlastReward1.png", "7 BLASTS", [] { add("Blast_Count", 7); }},
    {"SpinTokenReward.png", "2 SPIN TOKENS", [] { add("Total_Keys", 2); }},
    {"ZontReward1.png", "2 FREE REVIVE", [] { add("Revive_Count", 2); }},
};
constexpr int rareDay = 4;
constexpr DailyReward rareClothes{"CostumeReward.png", "RARE COSTUME",
                                  [] { dressIn(CostumeId::FiremanClothes); }};
constexpr DailyReward rareGlove{"GloveReward.png", "RARE GLOVE", [] { dressIn(CostumeId::DragonGlove); }};

}  // namespace

const DailyReward& dailyReward(int day, RarePrize prize) {
    if (day == rareDay && prize == RarePrize::Clothes) return rareClothes;
    if (day == rareDay && prize == RarePrize::Glove) return rareGlove;
    return rewards[std::clamp(day, 1, dailyRewardCount) - 1];
}

void payDailyReward(int day, RarePrize prize) {
    if (day < 1 || day > dailyRewardCount) return;
    dailyReward(day, prize).pay();
    store().SaveData();
}
