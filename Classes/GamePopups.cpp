#include "GamePopups.h"

#include "ItemPopup/ItemPopups.h"
#include "ItemPopup/OfferPopups.h"
#include "Missions/AchievementLayer.h"
#include "Missions/LevelUpLayer.h"
#include "Missions/MinimumXpReachedCompleteMission.h"
#include "Missions/MissionNotificationLayer.h"
#include "Missions/PauseAndMissionLayer.h"
#include "Missions/RewardPopUp.h"
#include "Shops/Box.h"
#include "Shops/SuccessPopUp.h"
#include "Widgets/MessagePopup.h"

// A name on a board, where a popup is still to be built.
static void openPlaceholder(ScreenId opener, const char* name) {
    openPopup(MessagePopup::create(opener, name));
}

void GamePopups::openMissions(ScreenId opener) { openPopup(PauseAndMissionLayer::create(opener)); }
void GamePopups::showMissionBanner(int mission, ScreenId opener) {
    MissionNotificationLayer::show(mission, opener);
}
void GamePopups::openAchievements() { openPopup(AchievementLayer::create()); }
void GamePopups::openRankUp(ScreenId opener, int rank) { openPopup(LevelUpLayer::create(opener, rank)); }
void GamePopups::openMinimumXp() { openPopup(MinimumXpReachedCompleteMission::create()); }
void GamePopups::openDailyRewards(int prize, int day) {
    openPopup(RewardPopUp::create(RarePrize{prize}, day));
}
void GamePopups::openItem(int item, ItemCategory category, ScreenId opener, const ItemVisit& visit) {
    openPopup(makeItemPopup(item, category, opener, visit));
}
void GamePopups::openFreeVideo(ScreenId opener) { openPopup(makeScreen<FreeVideoPopup>(opener)); }
void GamePopups::openRepairAll(ScreenId opener) { openPopup(makeScreen<RepairAllPopup>(opener)); }
void GamePopups::openSpinBox(ScreenId opener) { openPopup(Box::create(opener)); }
void GamePopups::openReward(RewardKind kind, int amount, ScreenId opener) {
    openPopup(SuccessPopUp::create(opener, kind, amount));
}
void GamePopups::openBank(BankTab, ScreenId opener) { openPlaceholder(opener, "BANK"); }
void GamePopups::offerCurrency(int, CurrencyKind, ScreenId opener) { openPlaceholder(opener, "BANK"); }
void GamePopups::openPurchaseSuccess(StoreItemId, ScreenId opener) { openPlaceholder(opener, "YOU BOUGHT"); }
void GamePopups::openLeaderboard() { openPlaceholder(ScreenId::GoalsHub, "LEADERBOARD"); }
