/*
 * Pays today's reward while the popup is being built, then lays out one tile per day from a fixed
 * table. Earlier days carry a tick, later ones are grey, and today's tile plays a burst and gets
 * its tick at the end of its animation. prize_ goes into the payment and into each tile's reward
 * alike, so the two must stay the same value.
 */
#include "Screens/Missions/RewardPopUp.h"

#include <string>

#include "App/Layout.h"
#include "App/SoundManager.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "scene/Stage.h"

static constexpr Color grey{175, 175, 175};
static constexpr float boardGrowth = 1.2f;

// Day 1 is row 0. The bursts are added to the popup and not to the board, hence the second point:
// whoever moves a tile has to move both.
static constexpr struct {
    const char* caption;
    Point place;       // on the board
    Point burstPlace;  // on the screen
} days[dailyRewardCount] = {
    {"DAY 1", {190, 315}, {285, 445}}, {"DAY 2", {390, 315}, {490, 445}},  {"DAY 3", {590, 315}, {760, 415}},
    {"DAY 4", {290, 130}, {390, 230}}, {"DAY 5+", {490, 130}, {630, 230}},
};

bool RewardPopUp::init() {
    if (!ModalPopup::init()) return false;
    setBackKeyEnabled(false);
    // Paid before anything is drawn, so closing the board in the middle of the animation costs the
    // player nothing.
    payDailyReward(today_, prize_);

    const float scale = usualBoardScale() * boardGrowth;
    auto board = showBoard("PopUpBG.png", {512, 370}, {.from = scale, .to = scale, .seconds = 0});
    addCloseButton(*board);
    putText(*board, makeLabel("DAILY REWARDS"), {385, 455}, 0.6f, {440, 60});
    for (int day = 1; day <= dailyRewardCount; ++day) addDay(*board, day);
    scheduleOnce("stars", 0.5f, [this] {
        putBurst(*this, "BoxFx.plist", Layout{stage().windowSize()}.centered(512, 386), 1, 0, "star.png");
        SoundManager::playSoundEffect(Sound::PartCollected);
    });
    return true;
}

void RewardPopUp::addDay(Node& board, int day) {
    const auto& look = days[day - 1];
    const DailyReward& reward = dailyReward(day, prize_);
    auto tile = put(board, Sprite::fromFile("DailyRewardBG.png"), look.place);
    auto picture = put(board, Sprite::fromFile(reward.picture), look.place);
    auto tick = put(board, Sprite::fromFile("TickReward.png"), look.place);
    putText(board, makeLabel(look.caption, brownFont, 500), look.place + Point(0, 66), 0.9f, {150, 30});
    putText(board, makeLabel(reward.text, brownFont, 500), look.place - Point(0, 65), 0.9f, {150, 30});

    // With today_ at 3, days 1 and 2 are ticked, day 3 is celebrated and days 4 and 5+ are grey.
    // today_ must not exceed dailyRewardCount: a larger one would tick every tile and celebrate
    // none.
    tick->setVisible(day < today_);
    if (day > today_)
        for (const auto& part : {tile, picture}) part->setColor(grey);
    if (day == today_) celebrateDay(day, picture, tick);
}

void RewardPopUp::celebrateDay(int day, const Ref<Node>& picture, const Ref<Node>& tick) {
    const Point place = days[day - 1].burstPlace;
    auto burst = [this, place] {
        putBurst(*this, "Upgrade.plist", Layout{stage().windowSize()}.centered(place.x, place.y), 2.5f, 2);
        SoundManager::playSoundEffect(Sound::Purchase);
    };
    // The turns of -10, 10, 10 and -10 add up to zero, so the tick swings to both sides and is
    // upright again every 1.6 seconds without drifting.
    auto rock = [tick = tick.get()] {
        tick->setVisible(true);
        tick->runAction(act::repeatForever(act::sequence(act::rotateBy(0.4f, -10), act::rotateBy(0.4f, 10),
                                                         act::rotateBy(0.4f, 10), act::rotateBy(0.4f, -10))));
        SoundManager::playSoundEffect(Sound::Tick);
    };
    // The burst goes off after 0.4 seconds, and the tick follows 0.3 seconds later, when the
    // picture is back at scale 1.
    picture->runAction(act::sequence(act::delay(0.4f), act::call(burst), act::scaleTo(0.1f, 0.95f),
                                     act::scaleTo(0.1f, 1.1f), act::scaleTo(0.1f, 1), act::call(rock)));
}
