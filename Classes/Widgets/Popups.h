// Opens the popups that screens of all rooms open over themselves:
//     popups().openBank(BankTab::ZontPacks, ScreenId::Map);
// GamePopups implements it above all rooms, so that nobody below has to know who builds them. The opener
// sleeps meanwhile and hears of the end by `popupClosed`.
#pragma once

#include <memory>

#include "App/GameTypes.h"
#include "App/ProgressKeys.h"

// What else the item popup may know of its item.
struct ItemVisit {
    bool comesFromRankUp = false;  // which has just unlocked it
    int wonPart = 0;               // 1 to 5: was awarded this moment, and is pointed out
};

class Popups {
public:
    virtual ~Popups() = default;

    // The missions, as their opener needs them; over the gameplay scene they are the pause menu.
    virtual void openMissions(ScreenId opener) = 0;
    // Tells of a completed mission, and opens the missions where they can be claimed at once.
    virtual void showMissionBanner(int mission, ScreenId opener) = 0;
    // No path of the game opens it yet. The prize is the fourth day's: 1 clothes, 2 a glove, 3 spin tokens.
    virtual void openDailyRewards(int prize, int day) = 0;

    // An item of the catalogue, a map theme by its rank, or the map's end.
    virtual void openItem(int item, ItemCategory category, ScreenId opener, const ItemVisit& visit = {}) = 0;
    // A film for a free Zont.
    virtual void openFreeVideo(ScreenId opener) = 0;
    virtual void openRepairAll(ScreenId opener) = 0;
    virtual void openSpinBox(ScreenId opener) = 0;

    // One that can be had once is marked under its key when it is collected.
    virtual void openReward(RewardKind kind, int amount, ScreenId opener, Key onceKey = {}) = 0;

    virtual void openBank(BankTab tab, ScreenId opener) = 0;
    // The player is short of a price: offers the pack that helps.
    virtual void offerCurrency(int price, CurrencyKind kind, ScreenId opener) = 0;
    virtual void openPurchaseSuccess(StoreItemId item, ScreenId opener) = 0;
};

Popups& popups();
void setPopups(std::unique_ptr<Popups> popups);
