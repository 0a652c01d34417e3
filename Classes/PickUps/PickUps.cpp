/*
 * Keeps a fixed pool of six coin bags and a single bag for power-ups and keys, and passes each
 * frame's step, collisions and pauses on to them. To add something, it checks that nothing is
 * spawning and that there is room in the pool, asks PickUpPlaces for a place, and launches a bag
 * with a hold on that place. The hold travels with the bag, so a place frees itself when the bag
 * lets go.
 */
#include "PickUps/PickUps.h"

#include <algorithm>

#include "Fight/Fight.h"

PickUps::PickUps(Fight& fight) : fight_(fight), bag_(fight) {
    for (auto& bag : coins_) bag = std::make_shared<CoinBag>(fight);
}

PickUpPlaces PickUps::places() const {
    return {fight_.state, fight_.lanes, fight_.weapons, resting_, randomSource()};
}

// An interim goes first: even under a coin shower it allows 4, not 5.
size_t PickUps::mostCoins() const {
    const PowerUpType special = fight_.state.worn.special;
    if (fight_.state.interim || special == PowerUpType::CoinMagnet) return 4;
    return special == PowerUpType::CoinShower ? 5 : 2;
}

bool PickUps::addCoins() {
    const auto isOut = [](const Ref<CoinBag>& bag) { return bag->isOut(); };
    const auto out = static_cast<size_t>(std::ranges::count_if(coins_, isOut));
    if (fight_.holds.spawning.any() || out >= mostCoins()) return false;
    const std::optional<int> place = places().forCoins();
    // The more are out, the rarer comes another one.
    CoinBag& bag = *coins_[randomSource().below(static_cast<int>(coins_.size()))];
    // The draw is among all six, so with two out a call fails here two times in six, and the
    // caller asks again later.
    if (!place || bag.isOut()) return false;
    // The same place is taken in two books: one for the bag being there, one for the rest after
    // it.
    bag.launch(*place, fight_.lanes.coins.take(*place), resting_.take(*place));
    return true;
}

std::optional<int> PickUps::laneForBag() const {
    if (fight_.holds.spawning.any() || bag_.isOut()) return {};
    return places().forBag();
}

bool PickUps::addPowerUp(PowerUpType offered) {
    const auto lane = laneForBag();
    if (lane) bag_.launchPowerUp(offered, *lane, fight_.lanes.bags.take(*lane));
    return lane.has_value();
}

bool PickUps::addKey() {
    const auto lane = laneForBag();
    if (lane) bag_.launchKey(*lane, fight_.lanes.bags.take(*lane));
    return lane.has_value();
}

void PickUps::update(float dt) {
    for (const auto& bag : coins_) bag->step(dt);
    bag_.step(dt);
}

void PickUps::checkCollision(const PhysicsShapeObject& shape) {
    for (const auto& bag : coins_) bag->checkCollision(shape);
    bag_.checkCollision(shape);
}

void PickUps::burstAllCoins(bool byBlast) {
    int count = 0;
    for (const auto& bag : coins_) {
        if (!bag->isOut()) continue;
        bag->burst(byBlast);
        ++count;
    }
    // Told even when the count is 0.
    if (byBlast) fight_.events.tell(CoinBagsBlasted{count});
}

void PickUps::pauseAllActions(PauseReason reason) {
    for (const auto& bag : coins_) bag->pauseAllActions(reason);
    bag_.pauseAllActions(reason);
}
void PickUps::resumeAllActions(PauseReason reason) {
    for (const auto& bag : coins_) bag->resumeAllActions(reason);
    bag_.resumeAllActions(reason);
}

std::vector<Point> PickUps::marks() const {
    std::vector<Point> marks;
    if (bag_.isOut()) marks.push_back(bag_.position());
    for (const auto& bag : coins_) {
        // isOut() has to be asked first, since position() reads a sprite that is there only while
        // the bag is out.
        if (bag->isOut() && bag->hasComeIn()) marks.push_back(bag->position());
    }
    return marks;
}
