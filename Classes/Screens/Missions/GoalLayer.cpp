#include "Screens/Missions/GoalLayer.h"

#include "App/Layout.h"
#include "App/Progress.h"
#include "JavaBridge.h"
#include "Screens/Missions/AchievementLayer.h"
#include "Store/Invitations.h"
#include "Store/LeaderBoardLayer.h"
#include "Store/LoginOverlay.h"
#include "Store/ParseController.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"
#include "scene/Stage.h"

static constexpr ScreenId self = ScreenId::GoalsHub;

static bool isLoggedIn() { return ParseController::isLoggedIn() == LoginState::LoggedIn; }

bool GoalLayer::init() {
    if (!Hall::init()) return false;
    store().setValue(keys::goalsVisited, 1);
    const Layout layout{stage().windowSize()};
    putText(curtain(), makeLabel("ME", headingFont, 300), layout.centered(480, 660), 1.2f, {92, 70});
    photo_ = put(curtain(), Node::create(), layout.centered(570, 600));
    put(curtain(), Sprite::fromFrame("Map/FBFrame.png"), layout.centered(570, 613), 0.95f);
    showPhoto();
    return true;
}

std::vector<Ref<HallBoard>> GoalLayer::makeBoards() {
    achievements_ = std::make_shared<GoalNode>(Goal::Achievements);
    return {std::make_shared<GoalNode>(Goal::Leaderboard), achievements_,
            std::make_shared<GoalNode>(Goal::InviteFriends), std::make_shared<GoalNode>(Goal::GamesService)};
}

void GoalLayer::showPhoto() {
    photo_->removeAllChildren();
    if (isOnline() && isLoggedIn())
        put(*photo_, makeLoadingCog(), {0, 0}, 0.2f);
    else
        put(*photo_, Sprite::fromFrame("Map/FBPhotoDef.png"), {0, 0}, 0.9f);
}

void GoalLayer::openBoard(int board) {
    const Goal goal{board};
    if (goal == Goal::Achievements) return openPopup(AchievementLayer::create());
    if (!isOnlineFor(self)) return;
    if (goal == Goal::Leaderboard) return openPopup(LeaderBoardLayer::create());
    if (goal == Goal::GamesService) return showAchievements();
    invite();
}

void GoalLayer::invite() {
    if (isLoggedIn()) return inviteFriends(self);
    openPopup(LoginOverlay::create(self, [](bool /*isRewarded*/) { inviteFriends(self); }));
}

// A login may have taken place in any of them.
void GoalLayer::popupClosed(PopupKind /*kind*/) {
    achievements_->showBadge();
    showPhoto();
}
