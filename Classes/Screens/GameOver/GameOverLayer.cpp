/*
 * Leads from the counted score to a screen the player can use, with stage_ as the state. The
 * screen is built frozen in init; the end of the count calls showMissions, and from then on update
 * drives it, doing one thing per frame while nothing covers the screen. Waiting popups go first,
 * then the award for the score, then those booked later. award books experience and queues the
 * result, showAward plays it, and endAward queues what follows and brings in the buttons.
 * becomeReady then unfreezes the screen, until the next award starts the round again.
 */
#include "Screens/GameOver/GameOverLayer.h"

#include <algorithm>
#include <utility>

#include "App/Analytics.h"
#include "App/Layout.h"
#include "App/Progress.h"
#include "App/SceneManager.h"
#include "App/SoundManager.h"
#include "Gameplay/Ranges.h"
#include "JavaBridge.h"
#include "Missions/Claims.h"
#include "Missions/GameOverMissions.h"
#include "Missions/MissionManager.h"
#include "Missions/MissionsDoor.h"
#include "Screens/GameOver/ScoreCounter.h"
#include "Screens/Map/MapPacks.h"
#include "Screens/Missions/LevelUpLayer.h"
#include "Screens/Missions/MinimumXpReachedCompleteMission.h"
#include "Store/FriendsPanel.h"
#include "Store/OfferWall.h"
#include "Store/RewardedVideo.h"
#include "Widgets/CurrencyBar.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"
#include "Widgets/Motions.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"
#include "text/TextFormat.h"

static constexpr Point scorePlace{512, 585};

static Layout layout() { return {stage().windowSize()}; }

// game_ is a copy, and rankBefore_ takes the rank at the same time, before any award; the meter
// and goOn depend on that.
GameOverLayer::GameOverLayer() : game_(lastGame()) {}

bool GameOverLayer::init() {
    if (!UILayer::init()) return false;
    openAs(ScreenId::GameOver);
    freeze();
    setBackKeyEnabled(true);

    put(*this, Sprite::fromFrame("MapBG.png"), layout().center(), layout().fullWidthScale(), -1);
    // Before the friends hear of it. All of it is judged at once: a save in between would lose the rest.
    tellOfMissions(judgeGameOverMissions(game_, recordBestScore()));
    addScoreBoard();
    addMeter();
    addButtons();  // they wait behind the friends
    put(*this, Sprite::fromFrame("PopUpBG.png"), layout().centered(512, 280), 0.7f);
    addChild(std::make_shared<FriendsPanel>(FriendsPanel::onGameOver, [this](int place, int players) {
        tellOfMissions(judgeFriendsMission(place, players));
    }));
    if (auto reward = makeOfferWallReward(); reward && isOnline())
        put(*this, reward, layout().centered(512, 80));
    addChild(CurrencyBar::create(ScreenId::GameOver, {.offersVideo = isVideoReady()}), 2);
    scheduleUpdate();
    return true;
}

// Only a higher score counts: 500 against a stored 500 returns false and submits nothing.
bool GameOverLayer::recordBestScore() const {
    if (game_.score <= stored(keys::bestScore)) return false;
    store().setValue(keys::bestScore, game_.score);
    submitScore(bestScoreBoard, game_.score);
    return true;
}

void GameOverLayer::addScoreBoard() {
    put(*this, Sprite::fromFrame("ScoreBoardBG.png"), layout().centered(scorePlace.x, scorePlace.y));
    putText(*this, makeLabel("SCORE", headingFont, 500), layout().centered(512, 647),
            scaleByLanguage(1, {{{LanguageCode::Spanish}, 0.9f}}), {300, 60});
    auto counted = [this] { scheduleOnce("missionsNext", 0.1f, [this] { showMissions(); }); };
    put(*this, std::make_shared<ScoreCounter>(game_.score, counted), layout().centered(515, 553));
    put(*this, Sprite::fromFrame("CommonCoin.png"), layout().centered(460, 503), 0.7f);
    auto coins =
        putText(*this, makeLabel(std::to_string(game_.coins)), layout().centered(515, 503), 0.7f, {170, 40});
    keepBetween(*coins, layout().centered(485, 0).x, layout().centered(655, 0).x);
}

void GameOverLayer::addMeter() {
    auto meter = XpMeter::create(XpMeter::general);
    put(*this, meter, layout().fromLeft(XpMeter::usualPlace.x, XpMeter::usualPlace.y));
    meter->show(getPlayerXp(), getProjectedXpOfLevel(rankBefore_), rankBefore_);
    climb_ = std::make_shared<XpClimb>(meter);
    addChild(climb_, 6);

    auto area =
        makeButton("clickableboundry.png", [this] { openMissionsFrom("GameOverLayer", ScreenId::GameOver); });
    area->setScale(3, 1.4f);
    area->setOpacity(0);
    area->setPosition(layout().fromLeft(160, 690));
    addChild(Menu::create({area}), 5);
}

void GameOverLayer::addButtons() {
    auto menu = Menu::create();
    addChild(menu);
    put(*menu, makeOfferWallButton(ScreenId::GameOver), layout().fromLeft(120, 500), 1.2f);

    // Puts a button at its start and notes its goal; bringButtonsIn moves it there after the first
    // award.
    const auto add = [&](const char* frame, void (GameOverLayer::*pressed)(), Point start, Point goal,
                         float wobbleDegrees) {
        auto item = put(*menu, makeButton(frame, [this, pressed] { (this->*pressed)(); }), start);
        buttons_.push_back({item, goal, wobbleDegrees});
    };
    const Point behindPanel = layout().centered(512, 305);
    add("BimShare.png", &GameOverLayer::share, behindPanel, layout().centered(145, 305), 1);
    add("Bim_Tweet.png", &GameOverLayer::tweet, behindPanel, layout().centered(897, 305), 1);
    add("ArrowRight.png", &GameOverLayer::goOn, layout().fromRight(900, -100), layout().fromRight(900, 100),
        2);

    offers_ = std::make_shared<XpOffers>(game_.score, [this](int xp) { award(xp); });
    addChild(offers_, 3);
}

// The award waits until the missions of this game are claimed: that may make it a rank-up.
void GameOverLayer::showMissions() {
    // update may now go on. It opens the popup queued here before it looks at the stage, and waits
    // while the popup covers the screen, so claims are made before the score is turned into
    // experience.
    stage_ = Stage::Missions;
    if (hasClaimableMission()) waitingPopups_.push_back([] { popups().openMissions(ScreenId::GameOver); });
}

// What is claimed later can still raise the rank, or bring it within reach of a boost.
void GameOverLayer::popupClosed(PopupKind kind) {
    // Before Ready nothing is needed, since an award still to end refreshes the offers itself. An
    // award of 0 brings no experience and serves to book the rank-up that is due.
    if (kind != PopupKind::Missions || stage_ != Stage::Ready) return;
    isRankUpDue() ? award(0) : offers_->refresh();
}

void GameOverLayer::award(int xp) { awards_.push_back(missions().updateXp(xp)); }

void GameOverLayer::showAward() {
    // Each freeze is undone by one becomeReady: the first award finds the screen frozen since
    // init, so only one that starts from Ready freezes it again.
    if (std::exchange(stage_, Stage::Award) == Stage::Ready) freeze();
    const XpAward award = awards_.front();
    awards_.pop_front();
    climb_->run(award, layout().centered(scorePlace.x, scorePlace.y), [this, award] { endAward(award); });
}

void GameOverLayer::endAward(const XpAward& award) {
    // Both popups can be due; they open in the order queued here, the new rank first. Neither
    // opens at once, as update takes them from the queue.
    if (award.isRankUp()) {
        waitingPopups_.push_back(
            [rank = award.newRank] { openPopup(LevelUpLayer::create(ScreenId::GameOver, rank)); });
    } else {
        reportEnd();
    }
    if (award.gained > 0 && isWaitingForMissions())
        waitingPopups_.push_back([] { openPopup(MinimumXpReachedCompleteMission::create()); });
    store().SaveData();
    bringButtonsIn();
}

void GameOverLayer::bringButtonsIn() {
    constexpr float slideSeconds = 0.3f;
    // Only the first award finds buttons here, as the exchange below empties the list; after later
    // ones the screen is ready at once. With buttons it takes 0.3 s of delay and 0.3 s of slide,
    // 0.6 s in all.
    if (buttons_.empty()) return becomeReady();
    for (const SlidingButton& button : std::exchange(buttons_, {})) {
        button.item->runAction(act::sequence(
            act::delay(0.3f), act::call([] { SoundManager::playSoundEffect(Sound::BoardEnter); }),
            act::moveTo(slideSeconds, button.goal),
            act::callWithNode(
                [degrees = button.wobbleDegrees](Node& item) { item.runAction(wobble(degrees)); })));
    }
    scheduleOnce("ready", 0.3f + slideSeconds, [this] { becomeReady(); });
}

void GameOverLayer::becomeReady() {
    stage_ = Stage::Ready;
    offers_->refresh();
    unfreeze();
}

// Marks the ranks at which the player may be asked what he thinks of the game.
void GameOverLayer::reportEnd() const {
    // Runs after an award without a rank-up. Rank 2 sets its flag once and afterwards logs the
    // event; rank 12 sets 12LevelRate each time; rank 7 only logs.
    const int rank = getPlayerLevel();
    if (rank == 2 && stored(keys::askedAtRank2) == 0) {
        store().setValue(keys::askedAtRank2, 1);
    } else if (rank % 6 == 0) {
        store().setValue(fillText("%dLevelRate", {rank}), 1);
    } else {
        analytics().logEvent("ActionCompleteOnGameOver");
    }
}

void GameOverLayer::tellOfMissions(const std::vector<int>& missions) {
    for (const int mission : missions) popups().showMissionBanner(mission, ScreenId::GameOver);
}

void GameOverLayer::update(float /*dt*/) {
    if (isCovered() || isLeaving()) return;
    if (!waitingPopups_.empty()) {
        // Taken out of the queue before it runs, so the call may queue further popups. The return
        // leaves the rest for later frames, when isCovered holds them back while this one is open.
        const auto open = std::move(waitingPopups_.front());
        waitingPopups_.pop_front();
        return open();
    }
    if (stage_ == Stage::Missions) {
        settleGame();  // saved with the award
        // A score of 250 brings 100 XP. award must come before showAward, which takes the front of
        // the queue unchecked; showAward also leaves the Missions stage, so the game is settled
        // only once.
        award(percentOf(game_.score, 40));
        showAward();
    } else if (stage_ == Stage::Ready && !awards_.empty()) {
        showAward();
    }
}

void GameOverLayer::share() {
    if (!isOnlineFor(ScreenId::GameOver)) return;
    fbSharejni(game_.score);
    analytics().logEvent("FBShare", {{"ScoreWhileFBShare", sharedScoreRange(game_.score)},
                                     {"RankWhileFBShare", getPlayerLevel()}});
}

void GameOverLayer::tweet() {
    if (isOnlineFor(ScreenId::GameOver)) startTwitterJniCall(game_.score);
}

void GameOverLayer::goOn() {
    leave(0.5f, [this] {
        // Compared with the rank at the start of the screen, so a rise through a claim, a video or
        // a boost counts as well.
        const bool hasRisen = getPlayerLevel() > rankBefore_;
        const bool isLessonDue = std::ranges::any_of(mapPacks(), &MapPack::isLessonDue);
        if (!hasRisen && !isLessonDue) showStaticFuseAd();
        SceneManager::showMap(hasRisen ? MapForm::AfterRankUp : MapForm::Normal, ScreenId::GameOver);
    });
}

void GameOverLayer::backKeyPressed() { Bee7DidHide(); }
