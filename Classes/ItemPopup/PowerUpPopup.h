// Punches, head gears and specials. Those the player lacks show their five parts and their prices; those he
// owns show their stars, stock and repair, and sell more time and the magnet.
#pragma once

#include "App/PowerUps.h"
#include "ItemPopup/GoodsPopup.h"
#include "Missions/PowerUpStock.h"

class PowerUpPopup : public GoodsPopup {
public:
    // The part is one that was won this moment: it is pointed out. 0 for none.
    PowerUpPopup(const Item& item, const Buyer& buyer, int wonPart);
    bool init() override;
    void update(float dt) override;

protected:
    void build(Board& board) override;
    void pressed(Spot button) override;

private:
    const char* tip() const;
    void addStars(Board& board);
    void addStock(Board& board);
    void addTimeUpgrade(Board& board);
    void addMagnet(Board& board);
    void addParts(Board& board);

    void upgrade(Deal (*purchase)(const PowerUp&));
    void askForRepair();
    void finishRepair(const Deal& deal);
    void showPart(int part);
    void goToSpinBox();

    const PowerUp& powerUp_;
    int wonPart_;
    RepairStatus repair_;
};
