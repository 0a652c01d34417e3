/*
 * Shows the repair of one power-up and asks MissionManager for its status again in every update,
 * so the sticker changes by itself when the repair ends. It keeps the type and not the status.
 */
#include "Shops/RepairSticker.h"

#include "Missions/MissionManager.h"
#include "Widgets/Makers.h"

RepairSticker::RepairSticker(const PowerUp& powerUp, std::function<void()> tapped) : type_(powerUp.type) {
    const std::string picture = "PowerUp_Sticker_" + std::to_string(codeOf(type_)) + ".png";
    auto menu = Menu::create();
    addChild(menu);
    put(*menu, makeButton(picture, std::move(tapped)), {0, 20}, 0.8f);

    // Under one parent, clock, price and alert vanish together; the tick then stands where the
    // alert was.
    addChild(repairMarks_);
    put(*repairMarks_, makeRepairClock(), {-50, -55});
    put(*repairMarks_, Sprite::fromFrame("PriceTag.png"), {50, 30});
    put(*repairMarks_, Sprite::fromFrame("CommonZont.png"), {75, 32}, 0.55f);
    put(*repairMarks_, Sprite::fromFrame("AlertSign.png"), {0, 75});
    price_ = putText(*repairMarks_, makeLabel("", smallFont), {51, 35}, 0.75f, {30, 30});
    tick_ = put(*this, Sprite::fromFrame("Map/TickSymbolPopUp.png"), {0, 75});
    status_ = putText(*this, makeLabel("", smallFont, 500), {0, -55}, 0.75f, {145, 45});

    // Fills the empty labels before the first frame, which would otherwise show tick and alert
    // together.
    update(0);
    scheduleUpdate();
}

// Asking is also what ends a repair that is due.
void RepairSticker::update(float /*dt*/) {
    const RepairStatus status = missions().getRepairStatus(type_);
    repairMarks_->setVisible(status.isRepairing());
    tick_->setVisible(!status.isRepairing());
    status_->setText(status.text());
    price_->setText(std::to_string(status.price()));
}
