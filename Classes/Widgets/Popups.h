// Opens the popups that screens of all rooms open over themselves:
//     popups().openBank(BankTab::ZontPacks, ScreenId::Map);
// GamePopups implements it above all rooms, so that nobody below has to know who builds them. The opener
// sleeps meanwhile and hears of the end by `popupClosed`.
#pragma once

#include <memory>

#include "App/GameTypes.h"

class Popups {
public:
    virtual ~Popups() = default;

    // The missions, as their opener needs them; over the gameplay scene they are the pause menu.
    virtual void openMissions(ScreenId opener) = 0;
    // Tells of a completed mission, and opens the missions where they can be claimed at once.
    virtual void showMissionBanner(int mission, ScreenId opener) = 0;
    virtual void openAchievements() = 0;
    // For the rank that the player has reached.
    virtual void openRankUp(ScreenId opener, int rank) = 0;
    virtual void openMinimumXp() = 0;
    // No path of the game opens it yet. The prize is the fourth day's: 1 clothes, 2 a glove, 3 spin tokens.
    virtual void openDailyRewards(int prize, int day) = 0;

    // An item of the catalogue. The extra tells its board more: -1 nothing, or what the board knows.
    virtual void openItem(int item, ItemCategory category, ScreenId opener, int extra = -1) = 0;
    virtual void openFreeVideo(ScreenId opener) = 0;

    virtual void openReward(RewardKind kind, int amount, ScreenId opener) = 0;

    virtual void openBank(BankTab tab, ScreenId opener) = 0;
    // The player is short of a price: offers the pack that helps.
    virtual void offerCurrency(int price, CurrencyKind kind, ScreenId opener) = 0;
    virtual void openPurchaseSuccess(StoreItemId item, ScreenId opener) = 0;
    virtual void openLeaderboard() = 0;
};

Popups& popups();
void setPopups(std::unique_ptr<Popups> popups);
