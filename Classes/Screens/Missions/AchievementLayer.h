// The list of all achievements, over the hub. Rewards are collected here.
#pragma once

#include "Widgets/CurrencyBar.h"
#include "Widgets/ModalPopup.h"

class AchievementNode;

class AchievementLayer : public ModalPopup {
public:
    static Ref<AchievementLayer> create() { return makeScreen<AchievementLayer>(); }
    AchievementLayer() : ModalPopup(PopupKind::Achievements, ScreenId::GoalsHub) {}

    bool init() override;

private:
    void collect(AchievementNode& row);

    Ref<CurrencyBar> currencyBar_;
};
