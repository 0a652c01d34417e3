// Lies over the screen that buys something for real money until the platform's store has answered, and over
// the fight while a film decides about the hero's next life. It gives up after a while and on the back key;
// what comes later counts all the same.
#pragma once

#include <vector>

#include "Widgets/ModalPopup.h"

class PurchaseWait : public ModalPopup {
public:
    static Ref<PurchaseWait> create(ScreenId opener) { return makeScreen<PurchaseWait>(opener); }
    explicit PurchaseWait(ScreenId opener) : ModalPopup(PopupKind::PurchaseWait, opener, 0.1f) {}

    bool init() override;
    void end() { close(); }
    // A popup that tells what was bought follows, one for each.
    void end(StoreItemId bought);

private:
    void handBack() override;
    std::vector<StoreItemId> bought_;
};
