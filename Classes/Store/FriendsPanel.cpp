/*
 * Shows a status line, the login offer or the list of scores in one node that is replaced at each
 * change. The constructor picks the first of them by connection and login state. When online,
 * update then polls the network each tick and shows the list once the data has arrived. A request
 * also starts a timeout, which the arrival of the scores cancels. The Look passed in adapts this
 * one flow to either screen.
 */
#include "Store/FriendsPanel.h"

#include "App/Layout.h"
#include "App/Progress.h"
#include "Effects/ClippingNode.h"
#include "JavaBridge.h"
#include "Store/FaceBookPopUp.h"
#include "Store/Invitations.h"
#include "Store/LeaderBoardNode.h"
#include "Store/Login.h"
#include "Store/ParseController.h"
#include "Store/Rewards.h"
#include "Store/StoreEvents.h"
#include "Widgets/Makers.h"
#include "Widgets/Motions.h"
#include "Widgets/VerticalScrollLayer.h"
#include "scene/Stage.h"

struct Spot {
    Point place;
    float scale = 1;
};

// Places are points of the reference frame.
struct FriendsPanel::Look {
    ScreenId screen;
    int listLook;           // as the list knows it by keys::scoresLook
    const char* loginName;  // for the statistics
    bool sendsBestScore;    // the answer to which brings the friends'; else they are asked for
    bool hasHeadings;
    Spot status;
    Spot cog;
    Spot invitation;
    Spot rewards;
    float rewardSpacing;
    Spot loginButton;
    Spot loginArea;
    // The area's vertical scale; its spot carries the horizontal one.
    float loginAreaHeight;
    Rect window;  // that the rows are seen through
    Spot list;
    // The scale stretches the bar in height alone.
    Spot scrollbar;
    Spot inviteButton;
};

// Designated initializers must follow the order in which Look declares its fields. A spot without
// a second value keeps the scale 1.
const FriendsPanel::Look FriendsPanel::onGameOver{
    .screen = ScreenId::GameOver,
    .listLook = 1,
    .loginName = "GAMEOVER-LOGIN",
    .sendsBestScore = true,
    .hasHeadings = true,
    .status = {{512, 348}},
    .cog = {{512, 250}, 0.6f},
    .invitation = {{512, 355}, 0.8f},
    .rewards = {{510, 280}},
    .rewardSpacing = 150,
    .loginButton = {{512, 160}},
    .loginArea = {{515, 290}, 5},
    .loginAreaHeight = 1.6f,
    .window = {177, 138, 770, 240},
    .list = {{498, 380}, 0.95f},
    .scrollbar = {{745, 260}, 0.9f},
    .inviteButton = {{625, 180}, 0.6f},
};

const FriendsPanel::Look FriendsPanel::inHub{
    .screen = ScreenId::Leaderboard,
    .listLook = 2,
    .loginName = "LEADERBOARD-GOAL",
    .sendsBestScore = false,
    .hasHeadings = false,
    .status = {{512, 445}},
    .cog = {{512, 345}, 0.6f},
    .invitation = {{512, 470}, 0.9f},
    .rewards = {{512, 380}, 1.2f},
    .rewardSpacing = 187,
    .loginButton = {{512, 250}},
    .loginArea = {{515, 360}, 5.5f},
    .loginAreaHeight = 3,
    .window = {127, 226, 700, 272},
    .list = {{512, 520}},
    .scrollbar = {{765, 365}, 1.1f},
    .inviteButton = {{625, 260}, 0.75f},
};

static Point centered(Point place) { return Layout{stage().windowSize()}.centered(place.x, place.y); }

static FaceBookController& network() { return FaceBookController::sharedFaceBookController(); }
static bool isLoggedIn() { return ParseController::isLoggedIn() == LoginState::LoggedIn; }

// The look is held by reference and must outlive the panel, as the two static ones do.
FriendsPanel::FriendsPanel(const Look& look, ScoresArrived arrived)
    : look_(look), arrived_(std::move(arrived)) {
    store().setValue(keys::scoresLook, look_.listLook);
    // Without a connection no update is scheduled, so this panel stays with the message even if
    // the connection returns.
    if (!isOnline()) {
        showStatus("NO INTERNET CONNECTION!", false);
    } else {
        isLoggedIn() ? askForScores() : showLogin();
        scheduleUpdate();
    }
}

void FriendsPanel::update(float /*dt*/) {
    // The exchange stores the new state and yields the old one, so the list is built on the change
    // and not at each tick. When the login or the data goes away, the flag falls back and the next
    // arrival builds the list again.
    const bool hadScores = std::exchange(hasScores_, isLoggedIn() && network().getIsFriendsDataFetched());
    if (hasScores_ && !hadScores) showScores();
}

void FriendsPanel::clear(const char* heading) {
    // Null at the first call. Later, everything put into the node goes with it, including a login
    // cog that still turns, whose wait then ends.
    if (content_) content_->removeFromParent();
    content_ = Node::create();
    addChild(content_);
    if (!look_.hasHeadings) return;
    putText(*content_, makeLabel(heading), centered({512, 420}), 0.65f, {280, 45});
}

void FriendsPanel::showStatus(const char* text, bool isWaiting) {
    clear("FRIENDS' SCORES");
    putText(*content_, makeLabel(text, brownFont, 500), centered(look_.status.place), 1, {440, 60});
    if (isWaiting) put(*content_, makeLoadingCog(), centered(look_.cog.place), look_.cog.scale);
}

void FriendsPanel::showLogin() {
    clear("GET REWARDS");
    putText(*content_, makeLabel("LOGIN TO FACEBOOK AND PLAY WITH FRIENDS", brownFont, 550),
            centered(look_.invitation.place), look_.invitation.scale, {490, 50});
    putLoginRewards(*content_, centered(look_.rewards.place), look_.rewardSpacing, look_.rewards.scale);

    auto menu = Menu::create();
    content_->addChild(menu);
    const auto logIn = [this] { startLogin(); };
    put(*menu, makeLoginButton(logIn), centered(look_.loginButton.place))
        ->runAction(pulse(0.4f, 0.95f, 1, 0.1f));
    // The pictures of the rewards can be pressed, too.
    auto area = put(*menu, makeButton("Bank/clickableboundry.png", logIn), centered(look_.loginArea.place));
    area->setScale(look_.loginArea.scale, look_.loginAreaHeight);
    area->setOpacity(0);
}

void FriendsPanel::startLogin() {
    // The first login covers the screen with an overlay that has its own text, so the offer may
    // stay. For a later one the status must come before logIn: it makes the node that the cog is
    // put into, and a change afterwards would remove the cog with its attempt. The status shows no
    // cog itself, since the login brings one.
    if (!isFirstLoginRewardDue()) showStatus("TRYING TO LOG IN...", false);
    logIn(look_.screen, {*content_, centered(look_.cog.place), look_.cog.scale},
          [this](bool isWon) { endLogin(isWon); });
}

void FriendsPanel::endLogin(bool isLoggedIn) {
    // A loss is reported by the cog of a later login alone; the overlay of the first one calls
    // back just for a win.
    if (!isLoggedIn) {
        constexpr float readingSeconds = 1.5f;
        showStatus("COULD NOT LOGIN TO FACEBOOK", false);
        return scheduleOnce("loginAgain", readingSeconds, [this] { showLogin(); });
    }
    reportLogin(look_.loginName);
    askForScores();
}

void FriendsPanel::askForScores() {
    constexpr float patienceSeconds = 10;
    showStatus("FETCHING SCORES OF YOUR FRIENDS...", true);
    network().fetchUserData();  // who is the player among them
    // The name must match the one that showScores unschedules, or the error would replace a list
    // that has arrived. An answer after the ten seconds is still shown, because update goes on
    // polling.
    scheduleOnce("giveUp", patienceSeconds, [this] { showStatus("ERROR WHILE FETCHING SCORE", false); });
    if (look_.sendsBestScore)
        network().sendScore(stored(keys::bestScore));
    else
        network().fetchFriendInfo();
}

void FriendsPanel::showScores() {
    constexpr int scrollSpeed = 1400;
    constexpr int rowHeight = 50;
    constexpr int placesInView = 4;
    constexpr int fewFriends = 3;
    unschedule("giveUp");
    clear("FRIENDS' SCORES");

    std::vector<Ref<ItemNode>> rows;
    // The order of the entries is taken as the ranking: the first one meets an empty vector and
    // gets place 1.
    for (const LeaderItem& entry : network().getLeaderBoard())
        rows.push_back(LeaderBoardNode::create(entry, static_cast<int>(rows.size()) + 1));
    // Taken before the rows are moved into the list, as the vector's size can't be relied on
    // afterwards.
    const int count = static_cast<int>(rows.size());
    const bool isLonely = count <= fewFriends;
    const int place = network().getUserPlaceInLeaderBoard();
    if (!rows.empty()) {
        const Point corner = centered({look_.window.x, look_.window.y});
        auto clip = ClippingNode::clippingNodeWithRect({0, 0, look_.window.width, look_.window.height});
        put(*content_, clip, corner, 1, 1);
        auto list = VerticalScrollLayer::scrollLayerWithNodes(std::move(rows), ScreenId::Leaderboard);
        // The list is a child of the clip, so its place counts from the clip's corner. In the
        // reference frame, the game-over look gives 498 - 177 = 321 and 380 - 138 = 242.
        put(*clip, list, centered(look_.list.place) - corner, look_.list.scale);
        // Scrolls when the player's row lies beyond the four in view, by one row height for each
        // further place: place 5 gives 94, place 7 gives -6. A place greater than the count has no
        // row to scroll to.
        if (place > placesInView && place <= count)
            list->setScrollLayerPos({0, 144.0f - rowHeight * (place - placesInView)}, scrollSpeed);
        if (!isLonely)
            put(*content_, Sprite::fromFrame("Scrollbar.png"), centered(look_.scrollbar.place))
                ->setScale(1, look_.scrollbar.scale);
    }
    // Up to three rows leave room for the button, and an empty board gets it too.
    if (isLonely) showInvitation();
    arrived_(place, count);
}

void FriendsPanel::showInvitation() {
    // The screen is copied into the callback, which so needs nothing of the panel.
    auto button = makeButton("InviteHeading.png", [screen = look_.screen] { inviteFriends(screen); });
    putText(*button, makeLabel("INVITE YOUR\nFACEBOOK FRIENDS", brownFont), {250, 59}, 1.6f, {288, 70}, 1);
    button->setScale(look_.inviteButton.scale);
    button->setPosition(centered(look_.inviteButton.place));
    content_->addChild(Menu::create({button}), 2);
}
