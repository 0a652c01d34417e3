// The hub, where the player sees himself among others: friends' scores, his achievements, invitations, and
// the games service.
#pragma once

#include "Screens/Missions/GoalNode.h"
#include "Widgets/Hall.h"

class GoalLayer : public Hall {
public:
    // Boards count from 1.
    static Ref<GoalLayer> create(int board) { return makeScreen<GoalLayer>(board); }
    explicit GoalLayer(int board) : Hall(ScreenId::GoalsHub, board) {}

    bool init() override;
    void popupClosed(PopupKind kind) override;

private:
    std::vector<Ref<HallBoard>> makeBoards() override;
    void openBoard(int board) override;
    void invite();
    // Until he is logged in, which may happen here, and the network knows him. The hero stands in for him.
    void askForPhoto();

    Ref<GoalNode> achievements_;
    Ref<Node> photo_;
    bool hasAskedNetwork_ = false;
};
