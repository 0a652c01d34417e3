// Two questions with no board behind them, which any screen may put: a film for free Zonts, and the repair of
// all that is broken.
#pragma once

#include "ItemPopup/PopUpLayer.h"

class FreeVideoPopup : public PopUpLayer {
public:
    using PopUpLayer::PopUpLayer;
    void onEnterStage() override;

protected:
    void askedEnough() override { close(); }
};

class RepairAllPopup : public PopUpLayer {
public:
    using PopUpLayer::PopUpLayer;
    void onEnterStage() override;

protected:
    void askedEnough() override { close(); }

private:
    void askForRepair();
};
