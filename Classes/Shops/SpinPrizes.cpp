/*
 * Fills the wheel's eight divisions and picks the one it stops at. drawPrizes() has a PartDraw
 * gather four different parts, then sets them among coins, Zonts and two specials; drawDivision()
 * answers a bare index and relies on exactly that order. What is owned, which parts are missing
 * and the player's rank come from the saved progress.
 */
#include "Shops/SpinPrizes.h"

#include <algorithm>
#include <vector>

#include "App/Progress.h"
#include "Missions/Ranks.h"

namespace {

using enum ItemState;
using PowerUpList = std::vector<const PowerUp*>;
using Parts = std::vector<Prize>;

ItemState stateOf(const PowerUp* powerUp) { return stateOf(powerUp->stateKey); }

// Draws the wheel's four parts, one after another.
class PartDraw {
public:
    // Keeps pointers into the list of power-ups, which therefore has to outlive the draw. The
    // stable sort leaves equal ranks in the list's order.
    explicit PartDraw(RandomSource& random) : random_(random) {
        for (const PowerUp& powerUp : buildablePowerUps()) byRank_.push_back(&powerUp);
        std::ranges::stable_sort(byRank_, {}, &PowerUp::rank);
    }

    // For one call per object, as drawn_ is never cleared. The ways through add up to four: 2 + 2,
    // 1 + 1 + 2, or 1 + 0 + 3 when no owned power-up lacks a part. Where a step finds nothing,
    // fillUp() makes up the rest.
    Parts draw() {
        // Owned power-ups get their turn further down; unlocked ones in state BuyableForZonts come
        // in through fillUp() alone.
        const Parts missing = missingParts(
            unlocked([](ItemState state) { return state != Owned && state != BuyableForZonts; }));
        int partsOfNext = 2;
        if (missing.size() >= 2) {
            // One of the power-ups that came first and one of the later ones.
            const auto middle = missing.begin() + static_cast<ptrdiff_t>(missing.size() / 2);
            addOneOf({missing.begin(), middle});
            addOneOf({middle, middle + (middle - missing.begin())});
        } else {
            if (missing.empty())
                addForetaste();
            else
                addOneOf(missing);
            if (!addOneOf(missingParts(unlocked(isOwned)))) partsOfNext = 3;
        }
        addNextPowerUp(partsOfNext);
        fillUp();
        return drawn_;
    }

private:
    static constexpr size_t partCount = 4;
    // Power-ups beyond it are not to be had.
    static constexpr int lastUnlockRank = 33;

    static bool isOwned(ItemState state) { return state == Owned; }

    template <class Fits>
    PowerUpList unlocked(const Fits& fits) const {
        PowerUpList found;
        for (const PowerUp* powerUp : byRank_)
            if (powerUp->rank <= rank_ && fits(stateOf(powerUp))) found.push_back(powerUp);
        return found;
    }

    Parts missingParts(const PowerUpList& powerUps) const {
        Parts parts;
        for (const PowerUp* powerUp : powerUps)
            for (int part = 1; part <= PowerUp::partCount; ++part) {
                const Prize prize{PrizeKind::Part, powerUp->type, part};
                if (prize.isNewPart() && !isDrawn(prize)) parts.push_back(prize);
            }
        return parts;
    }

    bool isDrawn(const Prize& part) const { return std::ranges::find(drawn_, part) != drawn_.end(); }

    bool addOneOf(const Parts& parts) {
        if (parts.empty()) return false;
        drawn_.push_back(parts[random_.below(static_cast<int>(parts.size()))]);
        return true;
    }

    // Any part, whether the player has it or not.
    void addAnyOf(const PowerUpList& powerUps) {
        // Adds nothing if the part is drawn already, so callers repeat it until their number is
        // reached. That ends because one power-up has five parts and the wheel takes four. The
        // list must not be empty.
        const PowerUp* powerUp = powerUps[random_.below(static_cast<int>(powerUps.size()))];
        const Prize part{PrizeKind::Part, powerUp->type, 1 + random_.below(PowerUp::partCount)};
        if (!isDrawn(part)) drawn_.push_back(part);
    }

    // byRank_ is sorted, so the first hit has the lowest rank that fits. Null if there is none.
    const PowerUp* firstAbove(int rank, bool mayBeOwned) const {
        const auto found = std::ranges::find_if(byRank_, [&](const PowerUp* powerUp) {
            return powerUp->rank > rank && powerUp->rank <= lastUnlockRank &&
                   (mayBeOwned || stateOf(powerUp) != Owned);
        });
        return found == byRank_.end() ? nullptr : *found;
    }

    // Of a power-up that is still some ranks away.
    void addForetaste() {
        // At rank 10 this finds rank 12 or higher; a power-up due at 11 is left to
        // addNextPowerUp().
        if (const PowerUp* later = firstAbove(rank_ + 1, true))
            drawn_.push_back({PrizeKind::Part, later->type, 1});
    }

    void addNextPowerUp(int count) {
        const PowerUp* next = firstAbove(rank_, false);
        if (!next) return;
        const size_t target = drawn_.size() + static_cast<size_t>(count);
        // A part the player lacks is tried first; the rest may be parts he has.
        addOneOf(missingParts({next}));
        while (drawn_.size() < target) addAnyOf({next});
    }

    void fillUp() {
        PowerUpList candidates = unlocked([](ItemState) { return true; });
        // Nothing is unlocked yet, so the whole list serves.
        if (candidates.empty()) candidates = byRank_;
        while (drawn_.size() < partCount) addAnyOf(candidates);
    }

    RandomSource& random_;
    PowerUpList byRank_;
    Parts drawn_;
    int rank_ = getPlayerLevel();
};

}  // namespace

bool Prize::isNewPart() const {
    // The kind is tested first, so that other prizes never look up a power-up.
    return kind == PrizeKind::Part && stored(findPowerUp(powerUp)->partKey(part)) < 1;
}

PrizeSet drawPrizes(RandomSource& random) {
    const Parts parts = PartDraw(random).draw();
    constexpr PrizeKind specials[] = {PrizeKind::Blast, PrizeKind::Aura, PrizeKind::Revive};
    const int first = random.below(3);
    // Adding 1 or 2 before wrapping never gives first again: 2 + 1 + 1 is 4, which wraps to 1.
    const int second = (first + 1 + random.below(2)) % 3;
    return {parts[0], parts[1], {PrizeKind::Coins}, {PrizeKind::Zonts},
            parts[2], parts[3], {specials[first]},  {specials[second]}};
}

int drawDivision(int rank, bool isFirstStop, RandomSource& random) {
    constexpr int coins = 2;
    constexpr int zonts = 3;
    const auto firstParts = [&] { return random.below(2); };
    const auto laterParts = [&] { return 4 + random.below(2); };
    const auto specials = [&] { return 6 + random.below(2); };
    if (isFirstStop) return laterParts();

    const int percent = random.below(100);
    // Up to rank 7 both bounds below drop by 10: specials fall from 27 to 17 percent and parts
    // rise from 50 to 60, while coins stay at 20 and Zonts at 3.
    const int fewerSpecials = rank <= 7 ? 10 : 0;
    if (percent < 3) return zonts;
    if (percent < 30 - fewerSpecials) return specials();
    if (percent < 50 - fewerSpecials) return coins;
    return random.below(2) == 0 ? firstParts() : laterParts();
}
