/*
 * Builds one row of the scores on a panel sprite. The score is laid out before the name, which
 * gets the width that is left, and a cog turns until the portrait arrives and takes its place.
 */
#include "Store/LeaderBoardNode.h"

#include "App/Progress.h"
#include "Store/Portraits.h"
#include "Widgets/Makers.h"
#include "text/SystemLabel.h"

static constexpr Point portraitPlace{75, 25};
static constexpr float portraitSide = 38;

Ref<LeaderBoardNode> LeaderBoardNode::create(const LeaderItem& entry, int place) {
    auto row = std::make_shared<LeaderBoardNode>();
    row->addChild(row->panel_);
    row->panel_->setScale(0.75f, 0.8f);

    const bool isOwn = entry.id == FaceBookController::sharedFaceBookController().getUserFbId();
    const int best = stored(keys::bestScore);
    constexpr Point namePlace{115, 28};
    constexpr Point scorePlace{600, 28};
    constexpr float gap = 20;
    constexpr float left = 11;
    constexpr float right = 47;  // where the portrait begins
    keepBetween(*row->addText(std::to_string(place) + ".", {20, 28}, 0.5f, 1, right - left), left, right);
    // The player's own row shows the saved best score, whatever the entry says.
    const auto score = row->addText(isOwn ? std::to_string(best) : entry.score, scorePlace, 1, 1.5f, 250);
    // The score is anchored at its right end, so its left edge depends on its drawn width. A width
    // of 80 at scale 1.5 begins at 600 - 120 = 480, which leaves the name 480 - 20 - 115 = 345.
    const float scoreStart = scorePlace.x - score->contentSize().width * score->scaleX();
    row->addText(entry.name, namePlace, 0, 1.5f, scoreStart - gap - namePlace.x);

    put(*row->panel_, Sprite::fromFrame("MIconBg.png"), portraitPlace, 0.82f, 1);
    row->cog_ = put(*row->panel_, makeLoadingCog(), portraitPlace, 0.15f, 1);
    fetchPortrait(entry.id, row,
                  [row = row.get()](const Ref<Texture>& portrait) { row->showPortrait(portrait); });
    return row;
}

Ref<Node> LeaderBoardNode::addText(const std::string& text, Point place, float anchorX, float scale,
                                   float widest) {
    constexpr float fontSize = 24;
    // The limit is meant for the scaled text, so it is divided first: 250 at scale 1.5 allows
    // about 167 unscaled.
    auto label = put(*panel_, SystemLabel::create(text, fontSize, widest / scale), place, scale, 1);
    label->setAnchor({anchorX, 0.5f});
    label->setColor({94, 23, 0});
    return label;
}

void LeaderBoardNode::showPortrait(const Ref<Texture>& portrait) {
    cog_->removeFromParent();
    putPortrait(*panel_, portrait, portraitPlace, portraitSide);
}
