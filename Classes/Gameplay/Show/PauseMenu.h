// Resume or quit. Stands where the pause and missions screen is still to be built.
#pragma once

#include <functional>

#include "Widgets/ModalPopup.h"

class PauseMenu : public ModalPopup {
public:
    static Ref<PauseMenu> create(std::function<void()> quit) {
        return makeScreen<PauseMenu>(std::move(quit));
    }
    explicit PauseMenu(std::function<void()> quit)
        : ModalPopup(PopupKind::Missions, ScreenId::Gameplay, 0.1f), quit_(std::move(quit)) {}

    bool init() override;

private:
    std::function<void()> quit_;
};
