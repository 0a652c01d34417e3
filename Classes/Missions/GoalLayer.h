// The hub of missions, achievements and the leaderboard.
#pragma once

#include "Widgets/PlaceholderLayer.h"

class GoalLayer : public PlaceholderLayer {
public:
    static Ref<GoalLayer> create() { return makeScreen<GoalLayer>(); }
    GoalLayer() : PlaceholderLayer("GOALS") {}
};
