// Opens every popup that one room asks another for. It stands above all rooms, as it knows them all.
#pragma once

#include "App/ProgressKeys.h"
#include "Widgets/Popups.h"

class GamePopups : public Popups {
public:
    void openMissions(ScreenId opener) override;
    void showMissionBanner(int mission, ScreenId opener) override;
    void openDailyRewards(int prize, int day) override;
    void openItem(int item, ItemCategory category, ScreenId opener, const ItemVisit& visit) override;
    void openFreeVideo(ScreenId opener) override;
    void openRepairAll(ScreenId opener) override;
    void openSpinBox(ScreenId opener) override;
    void openReward(RewardKind kind, int amount, ScreenId opener, Key onceKey) override;
    void openBank(BankTab tab, ScreenId opener) override;
    void offerCurrency(int price, CurrencyKind kind, ScreenId opener) override;
    void openPurchaseSuccess(StoreItemId item, ScreenId opener) override;
};
