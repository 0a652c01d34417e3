#include "App/GameState.h"

#include <algorithm>
#include <vector>

#include "App/StatisticsManager.h"

TheaterId GameState::getRandomTheater(RandomSource& random) {
    constexpr TheaterId inOrderMet[] = {TheaterId::European, TheaterId::Oriental, TheaterId::Indian};

    if (numGameTheater_ == 1) {
        const bool isFirstGame = store().getInt("GamePlay_Sessions") == 1;
        const TheaterId start = isFirstGame ? inOrderMet[0] : TheaterId{store().getInt("TheaterNum_Die")};
        if (std::ranges::count(inOrderMet, start)) return gameTheater_ = start;
    }

    const int metCount = std::clamp(store().getInt("TheaterReached_Count"), 1, 3);
    std::vector<TheaterId> others(inOrderMet, inOrderMet + metCount);
    std::erase(others, gameTheater_);
    if (!others.empty()) gameTheater_ = others[random.below(static_cast<int>(others.size()))];
    return gameTheater_;
}
