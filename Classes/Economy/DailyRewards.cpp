/*
 * Each reward is a row with a picture, a text and a function that pays it, so that the board and
 * the payment read the same table. The fourth day has two rare prizes kept outside the table,
 * which take the place of its row if the player drew one of them. Payment goes through the same
 * lookup and saves afterwards.
 */
#include "Economy/DailyRewards.h"

#include <algorithm>

#include "App/Progress.h"
#include "Economy/Wardrobe.h"

namespace {

void add(Key key, int amount) { store().addToValue(key, amount); }

void dressIn(CostumeId id) {
    const auto item = UICommon::sharedUICommon().getDetail(codeOf(id), ItemCategory::Costumes);
    giveAndEquip(*item, BaseMultiplier::Stays);
}

constexpr DailyReward rewards[dailyRewardCount] = {
    {"CoinReward1.png", "500 COINS", [] { add(keys::coins, 500); }},
    {"AuraReward1.png", "5 AURA", [] { add(keys::auras, 5); }},
    {"BlastReward1.png", "7 BLASTS", [] { add(keys::blasts, 7); }},
    {"SpinTokenReward.png", "2 SPIN TOKENS", [] { add(keys::spinTokens, 2); }},
    {"ZontReward1.png", "2 FREE REVIVE", [] { add(keys::revives, 2); }},
};
constexpr int rareDay = 4;
constexpr DailyReward rareClothes{"CostumeReward.png", "RARE COSTUME",
                                  [] { dressIn(CostumeId::FiremanClothes); }};
constexpr DailyReward rareGlove{"GloveReward.png", "RARE GLOVE", [] { dressIn(CostumeId::DragonGlove); }};

}  // namespace

const DailyReward& dailyReward(int day, RarePrize prize) {
    if (day == rareDay && prize == RarePrize::Clothes) return rareClothes;
    if (day == rareDay && prize == RarePrize::Glove) return rareGlove;
    // Spin tokens on day 4 come from the table too, at index 3. Days outside the range are
    // clamped: 0 shows the first reward and 9 the fifth.
    return rewards[std::clamp(day, 1, dailyRewardCount) - 1];
}

void payDailyReward(int day, RarePrize prize) {
    // Needed because the lookup clamps: without it, day 6 would pay the fifth reward again.
    if (day < 1 || day > dailyRewardCount) return;
    dailyReward(day, prize).pay();
    store().SaveData();
}
