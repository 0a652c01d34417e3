// Tells for a moment, with sparks and fanfare, that a purchase or repair is done; nothing closes it earlier.
#pragma once

#include "Widgets/ModalPopup.h"

class SuccessNotice : public ModalPopup {
public:
    explicit SuccessNotice(const char* text)
        : ModalPopup(PopupKind::Message, ScreenId::ItemPopup, 0), text_(text) {}
    bool init() override;

private:
    const char* text_;
};
