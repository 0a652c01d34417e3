// Tells the player which pack he has bought. By then it is credited and saved.
#pragma once

#include "App/Packs.h"
#include "Widgets/ModalPopup.h"

class PurchaseSuccess : public ModalPopup {
public:
    static Ref<PurchaseSuccess> create(StoreItemId item, ScreenId opener) {
        return makeScreen<PurchaseSuccess>(*findBankPack(item), opener);
    }
    PurchaseSuccess(const BankPack& pack, ScreenId opener)
        : ModalPopup(PopupKind::PurchaseSuccess, opener, 0.5f), pack_(pack) {}

    bool init() override;

private:
    void build(Sprite& board);
    void handBack() override;

    const BankPack& pack_;
};
