/*
 * Keeps a boss's remaining points and shows them as a number over a beating heart. The points only
 * go down, and each loss updates the number and makes the heart pulse on top of its beat.
 */
#include "Bosses/BossHealth.h"

#include <algorithm>

#include "Fight/DisplayPlaces.h"
#include "Fight/Fight.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"

// Rounds 1 to 4 give 30, 60, 90 and 110; a round below 1 counts as the first.
int BossHealth::atStart(int round) { return round <= 2 ? 30 * std::max(round, 1) : 20 * round + 30; }

BossHealth::BossHealth(Fight& fight) : view_(fight.view), left_(atStart(fight.state.round)) {
    constexpr Point offStage{-1200, -1200};
    // Both below the boards that hang there.
    const auto sheet = fight.stage.getBatchNode("CommonD");
    Node& layer = sheet ? *sheet : fight.stage.scene();
    heart_ = put(layer, Sprite::fromFrame("Heart3_Pump/Heart3_Pump_0.png"), offStage);
    heart_->runAction(act::repeatForever(act::animate("HEART3_PUMP")));
    number_ = put(layer, BitmapLabel::create(std::to_string(left_), headingFont), offStage, 0.65f, 1);
}

BossHealth::~BossHealth() {
    number_->removeFromParent();
    heart_->removeFromParent();
}

void BossHealth::lose(int points) {
    constexpr int pulse = 1;
    // Stops at 0, which isGone compares with exactly.
    left_ = std::max(left_ - points, 0);
    number_->setText(std::to_string(left_));
    // Hits in quick succession would otherwise scale the heart against each other. The beat has no
    // such tag and goes on.
    heart_->stopAction(pulse);
    heart_->runAction(act::sequence(act::scaleTo(0.05f, 0.8f), act::scaleTo(0.05f, 1.2f), act::delay(0.1f),
                                    act::scaleTo(0.05f, 1)),
                      pulse);
}

void BossHealth::placeAt(Point place) {
    constexpr float halfHeart = 45;
    // Measured at the heart's upper edge, so that this and not its middle clears the valance.
    place.y -= sinkBelowValance(view_, place.y + halfHeart);
    number_->setPosition(place);
    heart_->setPosition(place + Point(0, 5));
}

void BossHealth::burst() {
    number_->removeFromParent();
    heart_->stopAllActions();
    heart_->setScale(1.5f);
    heart_->runAction(act::sequence(act::animate("HEART3_BURST"), act::remove()));
}
