// Tells that the rank's experience is complete and only its missions are missing.
#pragma once

#include "Widgets/ModalPopup.h"

class MinimumXpReachedCompleteMission : public ModalPopup {
public:
    static Ref<MinimumXpReachedCompleteMission> create() {
        return makeScreen<MinimumXpReachedCompleteMission>();
    }
    MinimumXpReachedCompleteMission() : ModalPopup(PopupKind::MinimumXp, ScreenId::GameOver) {}

    bool init() override;
};
