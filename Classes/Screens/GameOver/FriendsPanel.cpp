/*
 * Shows one card at a time on a fixed board: a status line, the invitation to log in, or the
 * friends' scores. Each card begins with clear, which throws away content_ and makes a new one, so
 * nothing of a card may be kept beyond the next. A log-in leads through startLogin and endLogin to
 * askForScores, which only sends the player's best score. The answer isn't awaited there: update
 * polls for it each frame and calls showScores when the data turn up.
 */
#include "Screens/GameOver/FriendsPanel.h"

#include "App/Analytics.h"
#include "App/Layout.h"
#include "App/StatisticsManager.h"
#include "Effects/ClippingNode.h"
#include "Missions/MissionManager.h"
#include "Store/FaceBookPopUp.h"
#include "Store/Invitations.h"
#include "Store/LeaderBoardNode.h"
#include "Store/Login.h"
#include "Store/ParseController.h"
#include "Store/Rewards.h"
#include "Widgets/Makers.h"
#include "Widgets/Motions.h"
#include "Widgets/VerticalScrollLayer.h"
#include "scene/Stage.h"

static constexpr Point cogPlace{512, 250};

static Point centered(Point place) { return Layout{stage().windowSize()}.centered(place.x, place.y); }

static bool isLoggedIn() { return ParseController::isLoggedIn() == LoginState::LoggedIn; }

// Covers a picture and the texts around it.
static Ref<MenuItem> makeTapArea(std::function<void()> tapped, float scaleX, float scaleY) {
    auto area = makeButton("Bank/clickableboundry.png", std::move(tapped));
    area->setScale(scaleX, scaleY);
    area->setOpacity(0);
    return area;
}

FriendsPanel::FriendsPanel(ScoresArrived arrived) : arrived_(std::move(arrived)) {
    put(*this, Sprite::fromFrame("PopUpBG.png"), centered({512, 280}), 0.7f);
    if (!MissionManager::sharedMissionManager().hasInternetConnectivity()) {
        // update isn't scheduled in this case, so the message stays for the life of the panel.
        showStatus("NO INTERNET CONNECTION!", false);
    } else {
        isLoggedIn() ? askForScores() : showLogin();
        scheduleUpdate();
    }
}

void FriendsPanel::update(float /*dt*/) {
    // Finds the moment of change: exchange stores the new state and returns the old one, so that
    // showScores runs once per arrival and not in every frame. hasScores_ starts out false, so
    // data fetched earlier are shown at the first update. After a log-out it falls back to false,
    // and the next arrival counts anew.
    const bool hadScores = std::exchange(
        hasScores_, isLoggedIn() && FaceBookController::sharedFaceBookController().getIsFriendsDataFetched());
    if (hasScores_ && !hadScores) showScores();
}

void FriendsPanel::clear(const char* heading) {
    if (content_) content_->removeFromParent();
    content_ = Node::create();
    addChild(content_);
    using enum LanguageCode;
    const float scale =
        scaleByLanguage(0.6f, {{{English}, 0.65f}, {{Portuguese, German, French, Russian}, 0.4f}});
    put(*content_, makeLabel(heading, headingFont, 800), centered({512, 420}), scale);
}

void FriendsPanel::showStatus(const char* text, bool isWaiting) {
    clear("FRIENDS' SCORES");
    put(*content_, makeLabel(text, brownFont, 500), centered({512, 348}));
    if (isWaiting) put(*content_, makeLoadingCog(), centered(cogPlace), 0.6f);
}

void FriendsPanel::showLogin() {
    clear("GET REWARDS");
    put(*content_, makeLabel("LOGIN TO FACEBOOK AND PLAY WITH FRIENDS", brownFont, 550), centered({512, 355}),
        0.8f);
    putLoginRewards(*content_, centered({510, 280}), 150, 1);

    auto menu = Menu::create();
    content_->addChild(menu);
    put(*menu, makeButton("LoginHeading.png", [this] { startLogin(); }), centered({512, 160}))
        ->runAction(pulse(0.4f, 0.95f, 1, 0.1f));
    auto area = makeTapArea([this] { startLogin(); }, 5, 1.6f);
    area->setPosition(centered({515, 290}));
    menu->addChild(area);
}

void FriendsPanel::startLogin() {
    if (!isFirstLoginRewardDue()) showStatus("TRYING TO LOG IN...", false);
    // content_ is read only after showStatus may have replaced it; taken earlier, the node could
    // be one that is no longer shown.
    logIn(ScreenId::GameOver, {*content_, centered(cogPlace), 0.6f}, [this](bool isWon) { endLogin(isWon); });
}

void FriendsPanel::endLogin(bool isLoggedIn) {
    if (!isLoggedIn) {
        constexpr float readingSeconds = 1.5f;
        showStatus("COULD NOT LOGIN TO FACEBOOK", false);
        return scheduleOnce("loginAgain", readingSeconds, [this] { showLogin(); });
    }
    analytics().logEvent("FBLogin",
                         {{"RankWhileFbLogin", getPlayerLevel()}, {"FromLayer", "GAMEOVER-LOGIN"}});
    askForScores();
}

// The best score is sent first: the answer to it brings the friends'.
void FriendsPanel::askForScores() {
    showStatus("FETCHING SCORES OF YOUR FRIENDS...", true);
    const int best = StatisticsManager::sharedStatisticsManager().getInt("BestScoreTillNow");
    FaceBookController::sharedFaceBookController().sendScore(best);
}

void FriendsPanel::showScores() {
    constexpr int scrollSpeed = 1400;
    constexpr int rowHeight = 50;
    constexpr int placesInView = 5;
    constexpr size_t fewFriends = 3;
    auto& network = FaceBookController::sharedFaceBookController();
    clear("FRIENDS' SCORES");

    std::vector<Ref<ItemNode>> rows;
    // The size before the push gives the places: the first entry gets 1.
    for (const LeaderItem& entry : network.getLeaderBoard())
        rows.push_back(LeaderBoardNode::create(entry, static_cast<int>(rows.size()) + 1));
    // Taken now, because rows is moved into the list below and can't be counted afterwards.
    const bool isLonely = rows.size() <= fewFriends;
    const int place = network.getUserPlaceInLeaderBoard();
    if (!rows.empty()) {
        const Point corner = centered({177, 138});
        auto clip = ClippingNode::clippingNodeWithRect({0, 0, 770, 240});
        put(*content_, clip, corner, 1, 1);
        auto list = VerticalScrollLayer::scrollLayerWithNodes(std::move(rows), ScreenId::Leaderboard);
        // The list is a child of the clip, so the corner is taken off to turn a place in the
        // window into one within the clip.
        put(*clip, list, centered({485, 380}) - corner, 0.95f);
        // Scrolls one row further for each place below the fifth: place 7 gives 144 - 50 * 2 = 44.
        // The first five need no scrolling.
        if (place > placesInView)
            list->setScrollLayerPos({0, 144.0f - rowHeight * (place - placesInView)}, scrollSpeed);
        if (!isLonely)
            put(*content_, Sprite::fromFrame("Scrollbar.png"), centered({745, 260}))->setScale(1, 0.9f);
    }
    if (isLonely) showInvitation();
    // Told even when the list is empty.
    arrived_(place);
}

void FriendsPanel::showInvitation() {
    constexpr float widestCaption = 350;
    auto button = makeButton("InviteHeading.png", [] { inviteFriends(ScreenId::GameOver); });
    auto caption = makeLabel("INVITE YOUR\nFACEBOOK FRIENDS", brownFont);
    // As a child of the button the caption shares its scale of 0.6, so its limit of 350 comes out
    // as 210 on the panel.
    put(*button, caption, {285, 65}, fitted(*caption, 1.6f, widestCaption), 1);
    button->setScale(0.6f);
    button->setPosition(centered({625, 180}));
    content_->addChild(Menu::create({button}), 2);
}
