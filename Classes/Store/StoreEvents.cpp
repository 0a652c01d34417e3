/*
 * Sends the events of the store and the login to the statistics. All but reportBank read the
 * player's level at the moment of the call, and reportFreeReward the coins too, so it matters
 * whether a caller reports before or after it credits something.
 */
#include "Store/StoreEvents.h"

#include "App/Analytics.h"
#include "App/Localisation.h"
#include "App/Progress.h"
#include "Missions/Ranks.h"
#include "Store/FreeRewards.h"
#include "text/Utf8.h"

void reportBank(ScreenId opener) {
    analytics().logEvent("BankLayerOpened", {{"BankLayerOpenedFrom", codeOf(opener)}});
}

void reportPurchase(const BankPack& pack) {
    // The name is sent as translated, so it depends on the game's language.
    analytics().logEvent("InAppPurchaseEvent", {{"InAppPurchase", upperCase(LocalizedString(pack.name))},
                                                {"RankWhenInApp", getPlayerLevel()},
                                                {"Price", pack.cents}});
}

void reportFreeReward(const FreeReward& reward) {
    const int coins = balance(CurrencyKind::Coins);
    // The reward brings the names of its event and parameters, so another free reward needs no
    // change here.
    analytics().logEvent(reward.event,
                         {{reward.coinsParameter, coins}, {reward.rankParameter, getPlayerLevel()}});
}

void reportLogin(const char* screen) {
    analytics().logEvent("FBLogin", {{"RankWhileFbLogin", getPlayerLevel()}, {"FromLayer", screen}});
}
