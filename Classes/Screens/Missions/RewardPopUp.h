// The board of the daily rewards: ticks for the days that were, and today's reward, which is the player's as
// soon as the board opens. Only its button closes it.
#pragma once

#include "Economy/DailyRewards.h"
#include "Widgets/ModalPopup.h"

class RewardPopUp : public ModalPopup {
public:
    static Ref<RewardPopUp> create(RarePrize prize, int day) { return makeScreen<RewardPopUp>(prize, day); }
    RewardPopUp(RarePrize prize, int day)
        : ModalPopup(PopupKind::DailyRewards, ScreenId::MainMenu), prize_(prize), today_(day) {}

    bool init() override;

private:
    void addDay(Node& board, int day);
    void celebrateDay(int day, const Ref<Node>& picture, const Ref<Node>& tick);

    RarePrize prize_;
    int today_;
};
