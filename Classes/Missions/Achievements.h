// Thirty long-term goals, each a lifetime counter that has to reach a target. Whoever sees the counted
// event reports it with `progress`; a done achievement waits until the player claims its Zonts.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "App/GameTypes.h"
#include "App/ProgressKeys.h"

struct Achievement {
    // The numbers that the text of an achievement in progress tells.
    enum class Telling { TargetAndLeft, TargetAndCount, Left, Count };

    int number;  // 1 to 30
    std::string_view title;
    Key counter;
    int target;
    int reward;  // in Zonts
    Telling telling;
    std::string_view progressText;
    std::string_view doneText;

    AchievementState state() const;
    int count() const;       // never above the target
    float fraction() const;  // 0 to 1, for a bar
    std::string description() const;
};

namespace achievements {

std::span<const Achievement> all();

// Adds to a counter and settles all achievements that count it.
void progress(Key counter, int amount = 1);
// For the rank, which grows elsewhere: settles one achievement by its counter as it stands.
void judge(int number);

// False when there is nothing to claim.
bool claim(int number);

int countDone();       // claimed ones too
int countClaimable();  // for the badges

}  // namespace achievements
