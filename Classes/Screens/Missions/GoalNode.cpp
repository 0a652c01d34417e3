/*
 * Builds one board of the hub from a table row chosen by its goal: picture, heading and, for
 * invitations, a tip. The badge node belongs to each board but is filled only by showBadge, which
 * can be called again whenever the count may have changed.
 */
#include "Screens/Missions/GoalNode.h"

#include "Missions/Achievements.h"
#include "Widgets/Makers.h"

// Indexed by the value of Goal, so the rows must keep its order: InviteFriends is 2 and takes the
// third row. A null picture means one loaded from a file of its own, not from a frame.
static constexpr struct {
    const char* heading;
    const char* picture;
    Point place;
    float scale;
} looks[] = {
    {"LEADERBOARD", "LeaderBoard.png", {170, 200}, 0.92f},
    {"ACHIEVEMENTS", "AchievmentBG.png", {167, 170}, 0.94f},
    {"INVITE FRIENDS", "FBLoadingGO.png", {167, 230}, 0.94f},
    {"GOOGLE PLAY", nullptr, {167, 185}, 0.25f},
};

GoalNode::GoalNode(Goal goal) : HallBoard("BoardUI.png", {0.5f, 0.83f}, Perspective::KeepsSize) {
    const auto& look = looks[static_cast<int>(goal)];
    auto picture = look.picture ? Sprite::fromFrame(look.picture) : Sprite::fromFile("games_controller.png");
    put(button(), picture, look.place, look.scale);
    if (goal == Goal::InviteFriends) addTip();

    using enum LanguageCode;
    const float translated = scaleByLanguage(0.85f, {{{English}, 1}, {{Russian}, 0.8f}});
    // The scale comes to 0.63 in English, about 0.5 in Russian and 0.54 elsewhere.
    putText(button(), makeLabel(look.heading), {167, 45}, 0.63f * translated, {250, 50});

    button().addChild(badge_);
    if (goal == Goal::Achievements) showBadge();
}

void GoalNode::addTip() {
    put(button(), Sprite::fromFrame("TipBim.png"), {173, 130})->setScale(0.2f, 0.7f);
    putText(button(), makeLabel("PLAYING IS MORE \nFUN WITH FRIENDS!", brownFont, 400), {167, 135}, 0.7f,
            {180, 45});
}

void GoalNode::showBadge() {
    // Cleared before the count is checked, so a badge vanishes when the last reward is claimed.
    badge_->removeAllChildren();
    const int count = achievements::countClaimable();
    if (count == 0) return;
    put(*badge_, Sprite::fromFrame("Map/InboxNotification.png"), {167, 300}, 1.2f);
    // 9 is written as it is, 10 and more as "9+", which keeps the text within two characters.
    put(*badge_, makeLabel(count < 10 ? std::to_string(count) : "9+", smallFont), {167, 305}, 1.2f);
}
