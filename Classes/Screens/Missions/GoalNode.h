// One board of the hub.
#pragma once

#include "Widgets/HallBoard.h"

enum class Goal { Leaderboard, Achievements, InviteFriends, GamesService };

class GoalNode : public HallBoard {
public:
    explicit GoalNode(Goal goal);

    // How many achievements wait to be claimed, for their board.
    void showBadge();

private:
    void addTip();

    Ref<Node> badge_ = Node::create();
};
