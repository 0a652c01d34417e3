// The bank: packs of coins and of Zonts for real money, and what there is for free. Any screen opens it over
// itself, on the tab of the currency that it is short of.
#pragma once

#include <array>

#include "Store/BankNode.h"
#include "Widgets/ModalPopup.h"
#include "Widgets/PagedScrollLayer.h"

class ShowNotEnoughLayer : public ModalPopup {
public:
    static Ref<ShowNotEnoughLayer> create(BankTab tab, ScreenId opener) {
        return makeScreen<ShowNotEnoughLayer>(tab, opener);
    }
    ShowNotEnoughLayer(BankTab tab, ScreenId opener) : ModalPopup(PopupKind::Bank, opener), tab_(tab) {}

    bool init() override;
    void backKeyPressed() override;
    void popupClosed(PopupKind kind) override;

private:
    struct Tab {
        Ref<MenuItem> button;
        Ref<PagedScrollLayer> list;
    };
    Tab& at(BankTab tab) { return tabs_[codeOf(tab) - 1]; }

    void buildFrame();
    std::vector<Ref<ItemNode>> makePacks(CurrencyKind kind);
    std::vector<Ref<ItemNode>> makeFreeRows();
    void fill(BankTab tab);
    void show(BankTab tab);
    void watchVideo();
    void claim(const FreeReward& reward);
    void handBack() override;

    BankTab tab_;
    std::array<Tab, 3> tabs_;
    std::vector<const FreeReward*> freeRewards_;  // on show
};
