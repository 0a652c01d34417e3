/*
 * Tells the player one piece of waiting news per call, in a fixed order: Zonts owed for films,
 * then the first login's reward, then thanks for packs in the order they were kept. Experience
 * from films needs no popup, so it is credited first and doesn't count as news.
 */
#include "Store/News.h"

#include <deque>

#include "Missions/MissionManager.h"
#include "Store/FilmRewards.h"
#include "Store/ParseController.h"
#include "Store/Rewards.h"
#include "Widgets/Popups.h"
#include "base/Shared.h"

struct OwedThanks {
    std::deque<StoreItemId> items;
};

void news::keepThanks(StoreItemId item) { shared<OwedThanks>().items.push_back(item); }

bool news::tell(ScreenId screen) {
    if (const int xp = filmRewards::takeExperience(); xp > 0) missions().updateXp(xp);

    if (const int zonts = filmRewards::owedZonts(); zonts > 0) {
        popups().openReward(RewardKind::WatchedVideo, zonts, screen);
        return true;
    }
    if (isFirstLoginRewardDue() && ParseController::isLoggedIn() == LoginState::LoggedIn) {
        popups().openReward(RewardKind::FirstLogin, firstLoginCoins, screen);
        return true;
    }
    auto& thanks = shared<OwedThanks>().items;
    if (thanks.empty()) return false;
    const StoreItemId item = thanks.front();
    // Taken off the queue before the popup opens, so an entry is told once.
    thanks.pop_front();
    popups().openPurchaseSuccess(item, screen);
    return true;
}
