// What the player earns with a film that he watches to its end. The answer may come when whoever asked for
// the film is gone, or the game is hidden or was started anew. So the saved progress knows what a film that
// still runs is for, and what one has earned that the player hasn't received yet.
#pragma once

struct FilmReward {
    enum class Kind { None, Zonts, Experience, Repair };
    Kind kind = Kind::None;
    int amount = 0;  // for a repair, the power-up's number
};

namespace filmRewards {

// A film starts; only the latest one earns.
void open(const FilmReward& reward);
// It was watched to its end, and earns once.
void earn();

// Waiting for the popup that hands them out, and then handed out.
int owedZonts();
void settleZonts(int zonts);
// To be awarded at once: the award saves both.
int takeExperience();

}  // namespace filmRewards
