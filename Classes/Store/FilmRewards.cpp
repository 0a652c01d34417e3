/*
 * Keeps in the saved progress one open film reward and the amounts that are earned but not handed
 * over. A film's start overwrites the open record, its end moves that record into the owed
 * amounts, and the two payout functions bring those down without saving, which is left to their
 * caller.
 */
#include "Store/FilmRewards.h"

#include <algorithm>
#include <utility>

#include "App/Progress.h"
#include "Economy/Repairs.h"

namespace {

constexpr Key openKindKey("Open_Film");
constexpr Key openAmountKey("Open_Film_Amount");
constexpr Key owedZontsKey("Owed_Film_Zonts");
constexpr Key owedExperienceKey("Owed_Film_XP");

void write(const FilmReward& open) {
    store().setValue(openKindKey, codeOf(open.kind));
    store().setValue(openAmountKey, open.amount);
}

void keep(const FilmReward& reward) {
    switch (reward.kind) {
        case FilmReward::Kind::None:
            break;
        case FilmReward::Kind::Zonts:
            store().addToValue(owedZontsKey, reward.amount);
            break;
        case FilmReward::Kind::Experience:
            store().addToValue(owedExperienceKey, reward.amount);
            break;
        case FilmReward::Kind::Repair:
            // The amount is an identifier here, and a number that findPowerUp doesn't know repairs
            // nothing.
            if (const PowerUp* powerUp = findPowerUp(PowerUpType{reward.amount})) repairForVideo(*powerUp);
    }
}

}  // namespace

void filmRewards::open(const FilmReward& reward) {
    write(reward);
    store().SaveData();
}

void filmRewards::earn() {
    keep({FilmReward::Kind{stored(openKindKey)}, stored(openAmountKey)});
    // Emptied in the same save as the credit, so a second call finds None and adds nothing.
    write({});
    store().SaveData();
}

int filmRewards::owedZonts() { return std::max(stored(owedZontsKey), 0); }

void filmRewards::settleZonts(int zonts) { store().setValue(owedZontsKey, std::max(owedZonts() - zonts, 0)); }

int filmRewards::takeExperience() {
    const int xp = std::max(stored(owedExperienceKey), 0);
    if (xp > 0) store().setValue(owedExperienceKey, 0);
    return xp;
}
