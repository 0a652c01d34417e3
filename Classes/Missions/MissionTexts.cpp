#include "Missions/MissionTexts.h"

#include <algorithm>

#include "App/Progress.h"
#include "text/TextFormat.h"

int counted(Key key) {
    // A damaged save may hold anything; no honest counter comes near a billion.
    return std::clamp(stored(key), 0, 1'000'000'000);
}

// The four rules that most missions follow.

static MissionCount countLeft(const MissionView& view) {
    return {std::string(view.mission.ending), {view.mission.target - view.count()}};
}

MissionCount countDown(const MissionView& view) {
    return view.done || view.reached() ? MissionCount{} : countLeft(view);
}

// A skipped mission goes on telling what was left.
MissionCount countToTheEnd(const MissionView& view) {
    return view.done && view.reached() ? MissionCount{} : countLeft(view);
}

MissionCount countInGame(const MissionView& view) { return view.game ? countDown(view) : MissionCount{}; }

// The ending with one number of the mission's own.
static MissionCount tell(const MissionView& view, int number) {
    return {std::string(view.mission.ending), {number}};
}

// The others. Each is named after what its mission is about.

// The advice goes as soon as the player has got the knack of it.
static MissionCount boostersInGame(const MissionView& view, Key boughtKey) {
    const int left = view.mission.target - view.count();
    if (view.done || left <= 1) return {};
    const std::string advice(counted(boughtKey) < 1 ? ". BUY IT FIRST IN MAP!" : view.mission.ending);
    return view.game ? MissionCount{". %d LEFT" + advice, {left}} : MissionCount{advice};
}

MissionCount aurasInGame(const MissionView& view) { return boostersInGame(view, keys::auraDesignsBought); }

MissionCount blastsInGame(const MissionView& view) { return boostersInGame(view, keys::blastDesignsBought); }

MissionCount arcadeParts(const MissionView& view) {
    if (!view.done && view.count() == 0) return {". COLLECT SPIN TOKENS IN GAME FOR THIS"};
    return countDown(view);
}

MissionCount laserCoins(const MissionView& view) {
    return view.done || view.count() > view.mission.target ? MissionCount{} : countLeft(view);
}

MissionCount exactCoins(const MissionView& view) {
    return view.game && !view.done && !view.reached() ? tell(view, view.count()) : MissionCount{};
}

MissionCount coinBagsInARow(const MissionView& view) {
    if (!view.game || view.done) return {};
    if (view.count(GameCounter::IfCoinBagMissed)) return {". YOU MISSED! START AGAIN!"};
    return tell(view, view.count());
}

MissionCount firePunchCoins(const MissionView& view) {
    return view.game && !view.done ? tell(view, view.count()) : MissionCount{};
}

MissionCount laserShields(const MissionView& view) {
    return view.count() == 0 ? MissionCount{} : countDown(view);
}

MissionCount highScore(const MissionView& view) {
    return view.done ? MissionCount{} : tell(view, view.count());
}

MissionCount electricShields(const MissionView& view) {
    const int sessions = view.count();
    if (view.done || (view.game && sessions > 9)) return {};
    if (!view.game) return tell(view, sessions);
    return {". %d TIMES DONE. %d SLAYED IN THIS SESSION",
            {sessions, view.count(GameCounter::ElectricShielSlayCount)}};
}

// The target grows with what the player had when the mission came; the bar knows nothing of that.
MissionCount richMan(const MissionView& view) {
    const int target = counted(keys::coinsBefore) + 10'000;
    const int left = target - std::min(counted(keys::coins), target);
    if (view.done && left == 0) return {"", {target}};
    return {std::string(view.mission.ending), {target, left}};
}

int aurasAndBlasts(const MissionView& view) {
    return std::min(view.count(GameCounter::AuraUsedMissionCount), aurasAsked) +
           std::min(view.count(GameCounter::BlastUsedMissionCount), blastsAsked);
}

MissionCount aurasAndBlastsLeft(const MissionView& view) {
    const int auras = aurasAsked - view.count(GameCounter::AuraUsedMissionCount);
    const int blasts = blastsAsked - view.count(GameCounter::BlastUsedMissionCount);
    if (!view.game || view.done || auras <= 0 || blasts <= 0) return {};
    return {std::string(view.mission.ending), {auras, blasts}};
}

int costumePairs(const MissionView&) {
    int pairs = 0;
    for (int pair = 0; pair < pairsOfCostumes; ++pair) pairs += counted(keys::clothesOfPair(pair)) != 0;
    return pairs;
}

MissionCount maskWeapons(const MissionView& view) {
    const int masks = view.count();
    if (view.done || (view.game && view.reached())) return {};
    if (!view.game) return tell(view, masks);
    const int weapons = view.count(GameCounter::MaskWeaponBurstDone);
    if (masks == 0) return {". %d WEAPONS OF %d MASK HIT", {weapons, 1}};
    return {". %d MASKS DONE. %d WEAPONS OF %d MASK HIT", {masks, weapons, masks + 1}};
}

// The text speaks of ten games, and yet the mission is completed after two.
MissionCount twoHeadGears(const MissionView& view) {
    constexpr int gamesTold = 10;
    return view.done && view.count() >= gamesTold ? MissionCount{} : tell(view, gamesTold - view.count());
}

float share(const MissionView& view) {
    if (view.done) return 1;
    if (view.mission.target == 0) return 0;
    return std::min(1.0f, static_cast<float>(view.count()) / static_cast<float>(view.mission.target));
}

// Nothing in between.
float emptyOrFull(const MissionView& view) { return view.done ? 1 : 0; }
float emptyOrReached(const MissionView& view) { return view.done || view.reached() ? 1 : 0; }
float alwaysEmpty(const MissionView&) { return 0; }
