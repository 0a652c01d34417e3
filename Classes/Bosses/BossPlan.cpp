/*
 * Fills in picture names for a theatre and draws how fast a boss fights.
 */
#include "Bosses/BossPlan.h"

#include "App/Theaters.h"

std::string bossName(std::string_view pattern, TheaterId id, int number) {
    const Theater& theater = theaterFor(id);
    std::string name;
    for (const char letter : pattern) {
        if (letter == '*') {
            name += theater.word;
        } else if (letter == '?') {
            name += theater.letter;
        } else if (letter == '#') {
            name += std::to_string(number);
        } else {
            name += letter;
        }
    }
    return name;
}

// Level 10 still counts as new, 11 no longer. With 3 chances in ten, the draws 0, 1 and 2 give
// pairs, and pairs have one pause for all players.
BossPace drawPace(const PaceRow& row, int playerLevel, RandomSource& random) {
    const int player = playerLevel > 10 ? 1 : 0;
    const bool doubles = random.below(10) < row.doubles[player];
    return {doubles, doubles ? row.pairPause : row.singlePause[player]};
}
