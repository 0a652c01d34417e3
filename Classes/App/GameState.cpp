/*
 * Picks the coming theatre: a game's first comes from the save, a later one at random from those
 * the player has met, without the current one.
 */
#include "App/GameState.h"

#include <algorithm>
#include <vector>

#include "App/Progress.h"

TheaterId GameState::getRandomTheater(RandomSource& random) {
    constexpr TheaterId inOrderMet[] = {TheaterId::European, TheaterId::Oriental, TheaterId::Indian};

    if (numGameTheater_ == 1) {
        const bool isFirstGame = stored(keys::gamesPlayed) == 1;
        const TheaterId start = isFirstGame ? inOrderMet[0] : TheaterId{stored(keys::lastTheater)};
        if (std::ranges::count(inOrderMet, start)) return gameTheater_ = start;
    }

    const int metCount = std::clamp(stored(keys::mostRounds), 1, 3);
    std::vector<TheaterId> others(inOrderMet, inOrderMet + metCount);
    // With mostRounds at 1 this can empty the list, and then the current theatre stays.
    std::erase(others, gameTheater_);
    if (!others.empty()) gameTheater_ = others[random.below(static_cast<int>(others.size()))];
    return gameTheater_;
}
