/*
 * Runs the map: it scrolls the ladder, opens what is tapped and plays the climb after a rank-up.
 * Ladder and portraits are both children of climb_, so moving that one node scrolls everything. A
 * timer and each closed popup call refresh(), which compares the present progress with what is
 * shown and remakes the ladder if they differ. Touches only feed motion_; update() carries its
 * position over to climb_ each tick and lets the machinery follow.
 */
#include "Screens/Map/Map.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "App/Layout.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "App/UICommon.h"
#include "Missions/Claims.h"
#include "Missions/MissionManager.h"
#include "Missions/MissionsDoor.h"
#include "Screens/Map/MapButtons.h"
#include "Screens/Map/MapPacks.h"
#include "Screens/Missions/LevelUpLayer.h"
#include "Store/News.h"
#include "Store/RewardedVideo.h"
#include "Widgets/CurrencyBar.h"
#include "Widgets/Makers.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"

static constexpr float jitter = 10;  // a finger that moves less is tapping

static Layout layout() { return {stage().windowSize()}; }
// How many window points one unit of the ladder takes.
static float unit() { return stage().windowSize().width / Layout::frame.width; }

static ScrollMotion::Range scrollRange() { return {765 - ladder::height * unit(), 0}; }

// A rank-up that hasn't been told yet overrides the form asked for, so the climb isn't skipped.
Map::Map(MapForm form)
    : form_(missions().untoldRank() > 0 ? MapForm::AfterRankUp : form),
      motion_(scrollRange(), {.slack = 100 * unit(), .deceleration = 3000}) {}

bool Map::init() {
    if (!UILayer::init()) return false;
    openAs(ScreenId::Map);
    setBackKeyEnabled(true);
    listenToTouches(Menu::touchPriority - 1, false);
    missions().unlockStuff(getPlayerLevel());
    for (const PowerUp& powerUp : buildablePowerUps()) missions().getRepairStatus(powerUp.type);

    const bool isAfterRankUp = form_ == MapForm::AfterRankUp && getPlayerLevel() > 1;
    put(*this, Sprite::fromFrame("MapBG.png"), layout().center(), layout().fullWidthScale(), -5);
    put(*this, climb_, {0, 0}, unit(), 1);
    // The flag subtracts as 0 or 1: at level 5 after a rank-up the portrait starts at 4 and climbs
    // from there. The check for a level above 1 keeps it from starting at 0.
    climbers_ = std::make_shared<Climbers>(getPlayerLevel() - isAfterRankUp);
    // Added beside the ladder and not into it, so that makeLadder() can replace the one without
    // losing the other.
    climb_->addChild(climbers_, 1);
    makeLadder();
    scrollToPlayer();
    addChild(std::make_shared<MapButtons>(
                 [this](float delay, std::function<void()> next) { goOn(delay, std::move(next)); }),
             3);
    addChild(CurrencyBar::create(ScreenId::Map, {.offersVideo = isVideoReady()}), 4);

    achievements::judge(8);  // counts ranks
    // Put off until init() is through and the screen is complete. Telling of a rank-up comes
    // before the climb and the first offers, so that they don't compete for the screen.
    scheduleOnce("opened", 0, [this, isAfterRankUp] {
        if (!tellOfRankUp()) isAfterRankUp ? climb() : openFirstVisits();
    });
    schedule("refresh", 0.5f, [this] { refresh(); });
    scheduleUpdate();
    return true;
}

// Replaces the ladder with one made from the present progress. form_ has to be right before this
// is called, since it decides whether the new rank's theme shows off.
void Map::makeLadder() {
    if (ladder_) ladder_->removeFromParent();
    ladder_ = std::make_shared<Ladder>(LadderState::now(), form_ == MapForm::AfterRankUp,
                                       Ladder::Taps{.node = [this](int rank) { nodeTapped(rank); },
                                                    .sticker =
                                                        [this](const StickerLook& look) {
                                                            SoundManager::playSoundEffect(Sound::Click);
                                                            SoundManager::playSoundEffect(Sound::Click);
                                                            openItem(look.category, look.item);
                                                        },
                                                    .meter =
                                                        [this] {
                                                            SoundManager::playSoundEffect(Sound::Click);
                                                            openMissionsFrom("MapLayer_XPMeter",
                                                                             ScreenId::MapAfterRankUp);
                                                        }});
    climb_->addChild(ladder_);
}

// The game-over screen may have been left, or the app ended, before a rank-up could come or be told there.
bool Map::tellOfRankUp() {
    if (isRankUpDue()) {
        missions().setisRankUpByMissionSetComplete_(true);
        missions().updateXp(0);
    }
    // Asked after the update above, so that a rank-up which has only just come is told in the same
    // call. The result tells callers that a popup has been opened and they should hold back.
    const int rank = missions().untoldRank();
    if (rank > 0) openPopup(LevelUpLayer::create(ScreenId::Map, rank));
    return rank > 0;
}

// A purchase, a repair or a claim changes what the ladder shows, and a rank-up also who stands where.
void Map::refresh() {
    // The order counts: nothing is told while input is frozen or the screen is leaving, and a
    // rank-up waits if there was other news. At most one of the two is told in a call.
    if (!hearsInput() || isLeaving() || news::tell(ScreenId::Map) || tellOfRankUp()) return;
    if (missions().takeRepairNews()) popups().showMissionBanner(missionNumbers::freezeRepair, ScreenId::Map);
    // The portraits keep the rank they last climbed to, so a difference here means that a climb is
    // still owed.
    const bool hasRisen = getPlayerLevel() > climbers_->rank();
    if (hasRisen) form_ = MapForm::AfterRankUp;
    if (hasRisen || ladder_->state() != LadderState::now()) makeLadder();
    if (!hasRisen) return;
    scrollToPlayer();
    climb();
}

void Map::popupClosed(PopupKind /*kind*/) {
    refresh();
    // refresh() may have opened something or started a climb, so input is asked about again. If it
    // is off, the flag isn't touched and the lesson waits for the next popup to close.
    if (hearsInput() && std::exchange(isLessonNext_, false)) PackLesson::openDue();
}

// Leaves the ranks below in view, and on wide windows the next one.
void Map::scrollToPlayer() {
    const int rank = ladder::nodeOf(getPlayerLevel());
    constexpr float highest = 0.78f;
    const float nextRank = highest * stage().windowSize().height - ladder::nodeHeight(rank + 1) * unit();
    constexpr float rankHeight = ladder::rowHeight / 4;  // on average
    // With one point per unit and a window 768 high, rank 5 gives -3 * 182.5 - 80 = -627.5. The
    // limit for rank 6 is 0.78 * 768 - 1070, about -471. The smaller value scrolls further up, so
    // -627.5 is taken.
    const float usual = rank == 1 ? 0 : -static_cast<float>(rank - 2) * rankHeight * unit() - 80;
    const float place = std::min(usual, nextRank);
    // A new motion drops any fling still under way.
    motion_ = ScrollMotion(scrollRange(), {.slack = 100 * unit(), .deceleration = 3000});
    motion_.drag(std::max(place, motion_.range().low), 0);
    motion_.release();
    // Moved at once, so that update() doesn't take the jump for scrolling and set cogs and ropes
    // going.
    climb_->setPosition({0, motion_.position()});
}

// Input is frozen for the 0.2 seconds here and the 1.6 of the portrait's climb. Only the callback
// at the end unfreezes it, so that callback must be reached; it comes before showWon(), which may
// open a popup.
void Map::climb() {
    freeze();
    scheduleOnce("climb", 0.2f, [this] {
        const int rank = getPlayerLevel();
        // The burst is a child of the map, not of climb_, so the node's place has to be turned
        // into window coordinates.
        putBurst(*this, "Upgrade.plist", climb_->toWorld(ladder::node(ladder::nodeOf(rank))), 1, 10);
        SoundManager::playSoundEffect(Sound::KeyMove);
        climbers_->climbTo(rank, [this] {
            unfreeze();
            showWon();
        });
    });
}

void Map::showWon() {
    const auto unlock = unlockOfRank(getPlayerLevel());
    const auto item =
        unlock ? UICommon::sharedUICommon().getDetail(unlock->item, unlock->category) : std::nullopt;
    // Themes have no detail and open nothing. Items already owned are passed over too, except
    // power-ups, which are shown all the same.
    if (!item || (unlock->category != ItemCategory::PowerUps && isOwned(item->state()))) return;
    popups().openItem(unlock->item, unlock->category, ScreenId::Map, {.comesFromRankUp = true});
}

// The first aura and the first blast are offered until they are the player's; then he learns to refill them.
void Map::openFirstVisits() {
    constexpr struct {
        int rank;
        DecorId design;
    } offers[] = {{2, DecorId::FireAura}, {3, DecorId::ClassicBlast}};
    for (const auto& offer : offers) {
        const int item = codeOf(offer.design);
        // Each offer is tied to exactly one rank: at rank 2 the aura, at rank 3 the blast. At
        // other ranks, or once the item is owned, the loop runs out and the lesson opens directly.
        if (getPlayerLevel() != offer.rank) continue;
        if (isOwned(UICommon::sharedUICommon().getDetail(item, ItemCategory::Boosters)->state())) continue;
        // The lesson has to wait for this popup; popupClosed() picks the flag up.
        isLessonNext_ = true;
        return popups().openItem(item, ItemCategory::Boosters, ScreenId::Map, {.comesFromRankUp = true});
    }
    PackLesson::openDue();
}

void Map::nodeTapped(int rank) {
    SoundManager::playSoundEffect(Sound::Click);
    const auto unlock = unlockOfRank(rank);
    switch (tapOnNode(rank, getPlayerLevel())) {
        case NodeTap::Missions:
            return openMissionsFrom("MapLayer_RankUp", ScreenId::MapAfterRankUp);
        case NodeTap::ComingSoon:
            return openItem(ItemCategory::ComingSoon, ladder::topNode);
        case NodeTap::Item:
            SoundManager::playSoundEffect(Sound::Click);
            if (unlock) openItem(unlock->category, unlock->item);
    }
}

void Map::openItem(ItemCategory category, int item) { popups().openItem(item, category, ScreenId::Map); }

// Between all screens, this is where progress is saved.
void Map::goOn(float delaySeconds, std::function<void()> next) {
    leave(delaySeconds, [next = std::move(next)] {
        // Saved after the delay and right before the next screen is made, so that changes made
        // during the delay are kept.
        store().SaveData();
        next();
    });
}

void Map::backKeyPressed() {
    SoundManager::playSoundEffect(Sound::Click);
    goOn(0.2f, MapButtons::goHome);
}

void Map::update(float dt) {
    motion_.step(dt);
    // Measured before climb_ is moved, or it would come out as 0 and the machinery would stand
    // still.
    const float way = motion_.position() - climb_->position().y;
    climb_->setPosition({0, motion_.position()});
    // Called at rest as well, since the ropes stop on a tick without movement.
    ladder_->run(way, dt);
    // Taking the direction out of swing_ leaves 0 behind, so the nodes swing once for a touch and
    // not on each tick of rest.
    if (motion_.isResting() && swing_ != 0) ladder_->swing(std::exchange(swing_, 0));
}

bool Map::touchBegan(Touch& touch) {
    // One finger scrolls at a time. The touch isn't owned here, so one that has gone away no
    // longer blocks the next.
    if (finger_.lock() || MapButtons::isTheirs(touch.position())) return false;
    finger_ = touch.ref<Touch>();
    motion_.stop();
    return true;
}

void Map::touchMoved(Touch& touch) {
    constexpr float flingSpeed = 50;
    const Point way = touch.position() - touch.previousPosition();
    // Steps of up to 10 points move the ladder but leave no speed, so a slow drag stays where it
    // is let go. A step of 20 at one point per unit gives a speed of 1000.
    motion_.drag(way.y, std::abs(way.y) > jitter ? way.y * flingSpeed * unit() : 0);
    const Point whole = touch.position() - touch.startPosition();
    // Measured from where the touch began, so that many small steps add up: 6 across and 8 up make
    // 10, and from there on it is a scroll and no longer a tap.
    if (std::hypot(whole.x, whole.y) >= jitter) takeOverTouch(touch);
}

void Map::touchEnded(Touch& touch) {
    const float way = touch.position().y - touch.startPosition().y;
    // An upward drag swings the nodes to the left, a downward one to the right. A touch that ends
    // at its starting height sets 0, and nothing swings.
    swing_ = way > 0 ? -1 : way < 0 ? 1 : 0;
    finger_.reset();
    motion_.release();
}

void Map::touchCancelled(Touch& /*touch*/) {
    finger_.reset();
    // Stopped before the release, so that a cancelled touch doesn't end in a fling.
    motion_.stop();
    motion_.release();
}
