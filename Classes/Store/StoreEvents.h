// What the store and the social network's screens tell the statistics.
#pragma once

#include "App/Packs.h"

struct FreeReward;

void reportBank(ScreenId opener);
void reportPurchase(const BankPack& pack);
void reportFreeReward(const FreeReward& reward);
void reportLogin(const char* screen);
