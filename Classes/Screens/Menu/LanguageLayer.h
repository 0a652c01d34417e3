// Ten flags to choose a language by. The choice is stored at once; when the popup closes, every screen below
// it writes its texts anew.
#pragma once

#include <vector>

#include "Widgets/ModalPopup.h"
#include "input/Menu.h"

class LanguageLayer : public ModalPopup {
public:
    static Ref<LanguageLayer> create() { return makeScreen<LanguageLayer>(); }
    LanguageLayer() : ModalPopup(PopupKind::Language, ScreenId::Settings) {}

    bool init() override;
    void close() override;

private:
    void choose(LanguageCode language);
    void markCurrent();

    std::vector<Ref<MenuItem>> flags_;
    Ref<Sprite> tick_ = Sprite::fromFrame("Achievment/TickMission.png");
};
