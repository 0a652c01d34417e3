/*
 * Turns each request made through the Popups interface into a concrete popup. Those built here are
 * handed to openPopup, while the mission banner and the currency offer go to classes that take
 * care of showing them. The opener is passed along wherever the request names one.
 */
#include "GamePopups.h"

#include "ItemPopup/ItemPopups.h"
#include "ItemPopup/OfferPopups.h"
#include "Screens/Missions/MissionNotificationLayer.h"
#include "Screens/Missions/PauseAndMissionLayer.h"
#include "Screens/Missions/RewardPopUp.h"
#include "Shops/Box.h"
#include "Shops/SuccessPopUp.h"
#include "Store/IAPHelper.h"
#include "Store/PurchaseSuccess.h"
#include "Store/ShowNotEnoughLayer.h"

void GamePopups::openMissions(ScreenId opener) { openPopup(PauseAndMissionLayer::create(opener)); }
void GamePopups::showMissionBanner(int mission, ScreenId opener) {
    MissionNotificationLayer::show(mission, opener);
}
void GamePopups::openDailyRewards(int prize, int day) {
    // The plain number becomes a RarePrize only here. This is the one request without an opener.
    openPopup(RewardPopUp::create(RarePrize{prize}, day));
}
void GamePopups::openItem(int item, ItemCategory category, ScreenId opener, const ItemVisit& visit) {
    // Which popup suits the item is left to makeItemPopup.
    openPopup(makeItemPopup(item, category, opener, visit));
}
void GamePopups::openFreeVideo(ScreenId opener) { openPopup(makeScreen<FreeVideoPopup>(opener)); }
void GamePopups::openRepairAll(ScreenId opener) { openPopup(makeScreen<RepairAllPopup>(opener)); }
void GamePopups::openSpinBox(ScreenId opener) { openPopup(Box::create(opener)); }
void GamePopups::openReward(RewardKind kind, int amount, ScreenId opener, Key onceKey) {
    // The opener goes first here, unlike in the request.
    openPopup(SuccessPopUp::create(opener, kind, amount, onceKey));
}
void GamePopups::openBank(BankTab tab, ScreenId opener) {
    openPopup(ShowNotEnoughLayer::create(tab, opener));
}
void GamePopups::offerCurrency(int price, CurrencyKind kind, ScreenId opener) {
    // This goes past openPopup, so what appears for a missing amount is settled in IAPHelper.
    IAPHelper::notEnoughCurrencyPopUpwith(price, kind, opener);
}
void GamePopups::openPurchaseSuccess(StoreItemId item, ScreenId opener) {
    openPopup(PurchaseSuccess::create(item, opener));
}
