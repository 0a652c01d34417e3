/*
 * Fills the hub with its four boards, sends a press to the popup or service behind each, and
 * replaces the default photo with the player's portrait. The portrait is polled for: askForPhoto
 * runs twice a second and unschedules itself as soon as the user data is there. Closing a popup
 * refreshes the badge on the achievements board.
 */
#include "Screens/Missions/GoalLayer.h"

#include <utility>

#include "App/Layout.h"
#include "App/Progress.h"
#include "JavaBridge.h"
#include "Screens/Missions/AchievementLayer.h"
#include "Store/FaceBookController.h"
#include "Store/Invitations.h"
#include "Store/LeaderBoardLayer.h"
#include "Store/LoginOverlay.h"
#include "Store/ParseController.h"
#include "Store/Portraits.h"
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
    put(*photo_, Sprite::fromFrame("Map/FBPhotoDef.png"), {0, 0}, 0.9f);
    put(curtain(), Sprite::fromFrame("Map/FBFrame.png"), layout.centered(570, 613), 0.95f);
    schedule("photo", 0.5f, [this] { askForPhoto(); });
    return true;
}

std::vector<Ref<HallBoard>> GoalLayer::makeBoards() {
    // Kept apart from the list because popupClosed needs this board again. The boards stand in the
    // order of Goal's enumerators.
    achievements_ = std::make_shared<GoalNode>(Goal::Achievements);
    return {std::make_shared<GoalNode>(Goal::Leaderboard), achievements_,
            std::make_shared<GoalNode>(Goal::InviteFriends), std::make_shared<GoalNode>(Goal::GamesService)};
}

void GoalLayer::askForPhoto() {
    if (!isOnline() || !isLoggedIn()) return;
    auto& network = FaceBookController::sharedFaceBookController();
    // exchange returns the old flag and sets it, so the data is requested on the first tick that
    // finds the player online and logged in; later ticks only look whether it has come.
    if (!std::exchange(hasAskedNetwork_, true)) network.fetchUserData();
    if (!network.getIsUserDataFetched()) return;
    // Stopped before the fetch, so later ticks don't ask for the portrait again. The default
    // picture stays until the callback replaces it.
    unschedule("photo");
    fetchPortrait(network.getUserFbId(), ref(), [this](const Ref<Texture>& portrait) {
        constexpr float side = 72;
        photo_->removeAllChildren();
        putPortrait(*photo_, portrait, {0, 0}, side);
    });
}

void GoalLayer::openBoard(int board) {
    const Goal goal{board};
    // Opened before the online check: the achievements can be read offline, the other three goals
    // can't.
    if (goal == Goal::Achievements) return openPopup(AchievementLayer::create());
    if (!isOnlineFor(self)) return;
    if (goal == Goal::Leaderboard) return openPopup(LeaderBoardLayer::create());
    if (goal == Goal::GamesService) return showAchievements();
    invite();
}

void GoalLayer::invite() {
    if (isLoggedIn()) return inviteFriends(self);
    // Without a login the overlay comes first, and its callback goes on to the invitations whether
    // or not there was a reward.
    openPopup(LoginOverlay::create(self, [](bool /*isRewarded*/) { inviteFriends(self); }));
}

// Refreshed whichever popup closed. makeBoards must have run, since achievements_ is null until
// then.
void GoalLayer::popupClosed(PopupKind /*kind*/) { achievements_->showBadge(); }
