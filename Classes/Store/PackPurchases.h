// Which packs are being bought for real money. The platform's store may take its time to deliver, over the
// game's end even, so what was started is part of the saved progress. Each delivery credits the pack that was
// bought, once; a delivery that nobody waits for credits nothing.
#pragma once

#include "App/GameTypes.h"
#include "App/Packs.h"

namespace packPurchases {

void start(StoreItemId item);
// An offer is a purchase once it is accepted. Until then it never takes the place of one under way.
void offer(StoreItemId item);
void accept();
void turnDown();
void fail();
// The store's own number counts where such a pack was started, and the latest purchase where not. Answers
// what was credited, or nothing.
const BankPack* deliver(int item);

}  // namespace packPurchases
