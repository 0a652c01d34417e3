// The friends' leaderboard over the goals hub.
#pragma once

#include "Widgets/ModalPopup.h"

class LeaderBoardLayer : public ModalPopup {
public:
    static Ref<LeaderBoardLayer> create() { return makeScreen<LeaderBoardLayer>(); }
    LeaderBoardLayer() : ModalPopup(PopupKind::Leaderboard, ScreenId::GoalsHub) {}

    bool init() override;
};
