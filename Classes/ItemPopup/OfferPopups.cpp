/*
 * Puts its question as soon as the popup enters the stage, with no item board behind it. The
 * answers go through PopUpLayer's ask, so they act when the question has gone; an answer without
 * an action ends in askedEnough, which here closes the popup.
 */
#include "ItemPopup/OfferPopups.h"

#include "Economy/Repairs.h"
#include "Store/RewardedVideo.h"
#include "Widgets/Popups.h"

void FreeVideoPopup::onEnterStage() {
    PopUpLayer::onEnterStage();
    if (!isVideoReady()) {
        ask("OOPS! VIDEO NOT AVAILABLE!");
        return;
    }
    const auto reward = [this] {
        // The opener is copied, so the step that runs at hand-back needs nothing from this popup.
        closeFor([opener = opener()] {
            popups().openReward(RewardKind::WatchedVideo, filmRewards::owedZonts(), opener);
        });
    };
    ask("WATCH VIDEO AND GET FREE ZONTS?",
        {{"NO"}, {"YES", [this, reward] {
                      watchVideo({FilmReward::Kind::Zonts, 1}, reward, [this] { close(); });
                  }}});
}

void RepairAllPopup::onEnterStage() {
    PopUpLayer::onEnterStage();
    askForRepair();
}

void RepairAllPopup::askForRepair() {
    const Deal deal = quoteRepairOfAll();
    if (deal.obstacle == Obstacle::NothingLeft) {
        ask("ALL POWERUPS REPAIRED");
        return;
    }
    const auto pay = [this] {
        const Deal deal = repairAllPowerUps();
        // The payment makes a deal of its own, apart from the quote shown. Once the bank's offer
        // has closed, askForRepair quotes the price again.
        if (!deal.isPossible()) return tellWhatIsMissing(deal, [this] { askForRepair(); });
        celebrateSuccess("SUCCESSFULLY REPAIRED!", Afterwards::Close);
        announceMissions(deal.missions);
    };
    ask("REPAIR ALL POWERUPS INSTANTLY?", {{std::to_string(deal.price), pay, "Zont.png"}});
}
