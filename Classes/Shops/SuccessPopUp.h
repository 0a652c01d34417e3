// Hands the player a reward: he collects it once, and it is saved at once. The first login's has a large
// board with all that it brings.
#pragma once

#include "App/ProgressKeys.h"
#include "Widgets/ModalPopup.h"

class SuccessPopUp : public ModalPopup {
public:
    static Ref<SuccessPopUp> create(ScreenId opener, RewardKind kind, int amount, Key onceKey = {}) {
        return makeScreen<SuccessPopUp>(opener, kind, amount, onceKey);
    }
    SuccessPopUp(ScreenId opener, RewardKind kind, int amount, Key onceKey)
        : ModalPopup(PopupKind::Reward, opener), reward_(kind), amount_(amount), onceKey_(onceKey) {}

    bool init() override;

private:
    void buildSmall();
    void buildLogin();
    void addCollectButton(Sprite& board, Point place, const char* text = "COLLECT");

    RewardKind reward_;
    int amount_;
    Key onceKey_;
};
