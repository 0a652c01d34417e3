/*
 * Prices repairs from the status that the mission manager keeps for each power-up, and ends them
 * early by refilling its count. Paid repairs quote, pay, refill, report and save; a repair for a
 * video skips the price. Repairing all adds up the single prices and lowers the sum if more than
 * one is broken.
 */
#include "Economy/Repairs.h"

#include "App/Analytics.h"
#include "App/Progress.h"
#include "Missions/MissionManager.h"

namespace {

// A true answer from the manager is passed on as a completed freezeRepair mission, so that the
// caller can show its banner.
void refill(PowerUpType type, Deal& deal) {
    if (missions().changePowerupCount(type, 0, true)) deal.missions.push_back(missionNumbers::freezeRepair);
}

Deal offerRepair(int price) {
    // Without this test, a price of 0 would pass offerFor as a possible deal, and the player could
    // "repair" what is whole.
    return price > 0 ? offerFor(CurrencyKind::Zonts, price) : Deal{Obstacle::NothingLeft};
}

}  // namespace

Deal quoteRepair(const PowerUp& powerUp) {
    return offerRepair(missions().getRepairStatus(powerUp.type).price());
}

Deal repairPowerUp(const PowerUp& powerUp, ScreenId screen) {
    // Read before the refill, which ends the repair. Whole minutes only: 150 seconds give 2.
    const int minutes = missions().getRepairStatus(powerUp.type).secondsLeft / 60;
    Deal deal = quoteRepair(powerUp);
    if (!deal.isPossible()) return deal;
    pay(deal);
    refill(powerUp.type, deal);
    analytics().logEvent("RepairItemEvent", {{"ItemRepaired", std::string(powerUp.name)},
                                             {"RankWhenRepair", getPlayerLevel()},
                                             {"FromLayerRepaired", codeOf(screen)},
                                             {"TimeNeededToRepair", minutes},
                                             {"ZontSpentRepairAll", deal.price}});
    store().SaveData();
    return deal;
}

void repairForVideo(const PowerUp& powerUp) {
    // There is no deal here to carry the mission to a banner, so the manager keeps the news.
    if (missions().changePowerupCount(powerUp.type, 0, true)) missions().keepRepairNews();
    store().SaveData();
}

Deal quoteRepairOfAll() {
    int price = 0;
    int broken = 0;
    for (const PowerUp& powerUp : buildablePowerUps()) {
        const int itsPrice = missions().getRepairStatus(powerUp.type).price();
        price += itsPrice;
        broken += itsPrice > 0;
    }
    // Two repairs at 10 and 15 cost 25 * 4 / 5 = 20 together. The division rounds down, so 7
    // becomes 5. A single broken one keeps its full price.
    return offerRepair(broken > 1 ? price * 4 / 5 : price);
}

Deal repairAllPowerUps() {
    Deal deal = quoteRepairOfAll();
    if (!deal.isPossible()) return deal;
    pay(deal);
    for (const PowerUp& powerUp : buildablePowerUps())
        if (missions().getRepairStatus(powerUp.type).isRepairing()) refill(powerUp.type, deal);
    analytics().logEvent("RepairAllEvent",
                         {{"ZontSpentRepairAll", deal.price}, {"RankWhenRepairAll", getPlayerLevel()}});
    store().SaveData();
    return deal;
}
