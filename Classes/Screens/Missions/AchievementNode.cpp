/*
 * Draws one achievement as a row whose look depends on its state: a progress bar, a collect
 * button, or a tick once the reward is claimed. show empties the panel and draws it from the state
 * asked at that moment, so it has to be called again after a change. The collect button only calls
 * back to the owner, which claims the reward and then calls show.
 */
#include "Screens/Missions/AchievementNode.h"

#include "Missions/Achievements.h"
#include "Widgets/Makers.h"
#include "Widgets/Motions.h"
#include "Widgets/UIButton.h"

static constexpr Point tick{570, 43};
static constexpr Color darkBrown{51, 28, 4};
// From a row's place in its list, whose own place is below the window, to its panel's lower left corner.
static constexpr Point panelCorner{-325.5f, 718};

// No default case, so a compiler can warn when a state is added and forgotten. Claimed leaves the
// switch for the last return.
static const char* panelFrame(AchievementState state) {
    switch (state) {
        case AchievementState::InProgress:
            return "Achievment/Panel.png";
        case AchievementState::Done:
            return "Achievment/Panel_1.png";
        case AchievementState::Claimed:
            break;
    }
    return "Achievment/Panel_2.png";
}

AchievementNode::AchievementNode(const Achievement& achievement,
                                 std::function<void(AchievementNode&)> collect)
    : achievement_(achievement),
      collect_(std::move(collect)),
      panel_(put(*this, Node::create(), panelCorner)) {
    show();
}

void AchievementNode::show() {
    const AchievementState state = achievement_.state();
    const bool isInProgress = state == AchievementState::InProgress;
    // The panel is emptied, not replaced, so its place stays and tickPlace can go on using it.
    panel_->removeAllChildren();
    put(*panel_, Sprite::fromFrame(panelFrame(state)), {325.5f, 42})->setScale(1, 1.15f);
    put(*panel_,
        Sprite::fromFrame(isInProgress ? "Achievment/AchievmentNotDone.png"
                                       : "Achievment/AchievmentDone.png"),
        {40, 40});

    // In progress, the text may run from 80 to 430, short of the bar's fill at 452. Otherwise it
    // ends at 370, which leaves room for the collect button centred at 450.
    auto text = putText(*panel_, makeLabel(achievement_.description(), smallFont, 360, TextAlign::Left),
                        {80, 45}, 1, {isInProgress ? 350.0f : 290.0f, 66});
    text->setAnchor({0, 0.5f});
    text->setColor(darkBrown);

    // A claimed row ends with its tick, without reward, bar or button.
    if (state == AchievementState::Claimed) {
        put(*panel_, Sprite::fromFrame("Achievment/TickMission.png"), tick);
        return;
    }
    addReward();
    isInProgress ? addBar() : addCollectButton();
}

void AchievementNode::addReward() {
    put(*panel_, Sprite::fromFrame("Achievment/ZontReward.png"), {580, 30});
    auto amount = put(*panel_, makeLabel(std::to_string(achievement_.reward), smallFont), {556, 32});
    // Anchored at its right edge, so a longer number grows to the left, away from the picture at
    // 580.
    amount->setAnchor({1, 0.5f});
    amount->setColor(darkBrown);
}

void AchievementNode::addBar() {
    put(*panel_, Sprite::fromFrame("Achievment/MissionBarBg.png"), {540, 65});
    auto fill = put(*panel_, Sprite::fromFrame("Achievment/MissionBarFill.png"), {452, 66});
    // With the anchor at the left edge the scale fills from there: a fraction of 0.5 covers the
    // left half.
    fill->setAnchor({0, 0.5f});
    fill->setScale(achievement_.fraction(), 1);
    put(*panel_, Sprite::fromFrame("Achievment/MissionBar.png"), {540, 65});
}

void AchievementNode::addCollectButton() {
    using enum LanguageCode;
    auto button = put(*panel_, UIButton::fromFrame("Achievment/ClaimButton.png"), {450, 40});
    button->setOnReleaseWithSelector([this](UIButton&) { collect_(*this); });
    putText(*button, makeLabel("COLLECT", smallFont, 300), {70, 32}, 0.9f, {120, 45});
    const float size = scaleByLanguage(1, {{{Italian, German, French, Russian}, 1.1f}});
    // The button swings by 0.02 around its size: between 1.12 and 1.08 in the four languages
    // above, between 1.02 and 0.98 in the others.
    button->runAction(pulse(0.5f, size + 0.02f, size - 0.02f));
}

Point AchievementNode::tickPlace() const { return panel_->toWorld(tick); }
