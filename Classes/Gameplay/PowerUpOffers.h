// Which power-ups a game offers, and in which sessions: two a round. The player's own punches and gears come
// in turn, and between them the specials that nobody has to buy. A barrage gets a coin magnet or a coin
// shower, since there is nobody to punch.
#pragma once

#include <array>
#include <vector>

#include "Gameplay/RoundPlan.h"

class PowerUpOffers {
public:
    // Reads what the player owns and has in stock. Before a game's first round.
    void loadPowerUpPurchased(RandomSource& random);
    void decidePowerupSequence(const RoundPlan& plan, int round, int gamesPlayed, RandomSource& random);

    bool isPlannedIn(int session) const { return sessions_[0] == session || sessions_[1] == session; }
    // The next one of this round, or NoPunch when both were launched.
    PowerUpType next() const { return waiting_.empty() ? PowerUpType::NoPunch : waiting_.front(); }
    void launched() { waiting_.erase(waiting_.begin()); }

private:
    // Read over and over.
    struct Cycle {
        std::vector<PowerUpType> types;
        size_t next = 0;

        PowerUpType take() { return types[next++ % types.size()]; }
    };

    Cycle owned_;
    Cycle punchSpecials_{{PowerUpType::DoubleScore, PowerUpType::GoldenPunch}};
    Cycle coinSpecials_{{PowerUpType::CoinMagnet, PowerUpType::CoinShower}};
    std::array<int, 2> sessions_{-1, -1};
    std::vector<PowerUpType> waiting_;
};
