#include "Missions/Achievements.h"

#include <algorithm>
#include <array>

#include "App/Analytics.h"
#include "App/Localisation.h"
#include "App/StatisticsManager.h"
#include "JavaBridge.h"
#include "Missions/Ranks.h"
#include "text/TextFormat.h"
#include "text/Utf8.h"

namespace {

using enum Achievement::Telling;

constexpr std::string_view totalScore = "Achievement_Total_Score";
// Points that the games service hasn't heard of: it adds up what it is told.
constexpr std::string_view unreportedScore = "Achievement_Unreported_Score";
constexpr int pointsPerStep = 10;

// clang-format off
constexpr std::array<Achievement, 30> rows = {{
    {1, "PUPPETSMASHER", "Achievement_Puppet_Killed", 10'000, 5, TargetAndLeft,
     "DESTROY %d PUPPETS.\n%d MORE TO GO!", "DESTROY %d PUPPETS"},
    {2, "THE COLLECTOR", "Achievement_Coin_Count", 10'000, 5, TargetAndLeft,
     "COLLECT %d COINS.\n%d MORE TO GO!", "COLLECT %d COINS"},
    {3, "ROOKIE", "Achievement_GamePlay_Sessions", 10, 1, TargetAndLeft,
     "FIGHT %d TIMES.\n%d MORE TO GO!", "FIGHT %d TIMES"},
    {4, "THE UNDERTAKER", "Achievement_revive_Count", 10, 5, TargetAndLeft,
     "REVIVE %d TIMES.\n%d MORE TO GO!", "REVIVE %d TIMES"},
    {5, "AURALICIOUS", "Achievement_Aura_Count", 100, 5, TargetAndCount,
     "USE AURA %d TIMES.\n%d USED TILL NOW!", "USE AURA %d TIMES"},
    {6, "BLAST MANIA", "Achievement_Blast_Count", 100, 10, TargetAndCount,
     "USE BLASTS %d TIMES.\n%d USED TILL NOW!", "USE BLASTS %d TIMES"},
    {7, "IN MOOD FOR POWERUPS", "Achievement_PowerUp_Count", 100, 10, TargetAndCount,
     "COLLECT %d POWERUPS.\n%d COLLECTED TILL NOW!", "COLLECT %d POWERUPS"},
    {8, "CLIMB THE RANK LADDER", "Player_Level", 10, 10, TargetAndCount,
     "RANK UP TO %d.\nYOU ARE AT %d!", "RANK UP TO RANK %d"},
    {9, "SHIELD SLAYER", "Achievement_Shield_Break_Number", 100, 5, TargetAndCount,
     "BREAK THE SPIKY SHIELD\n%d TIMES. SLAYED %d TIMES!", "BREAK THE SPIKY SHIELD %d TIMES"},
    {10, "WEAPON SMASHER", "Achievement_Weapon_Hit_Number", 1'000, 20, TargetAndLeft,
     "HIT %d WEAPONS.\n%d LEFT TO HIT!", "HIT %d WEAPONS"},
    {11, "ELECTRIFIED", "Achievement_Died_By_Shield", 100, 30, TargetAndLeft,
     "DIE %d TIMES BY HITTING SPIKY\nSHIELD. %d MORE TO GO!", "DIE %d TIMES BY HITTING\nSPIKY SHIELD"},
    {12, "WHO'S THE BOSS?", "Achievement_Boss_Deafeat", 100, 5, TargetAndLeft,
     "DEFEAT %d BOSSES.\n%d MORE TO GO!", "DEFEAT %d BOSSES"},
    {13, "MEGA SCORER", totalScore, 100'000, 10, TargetAndCount,
     "MAKE %d SCORE OVER THE \nGAMES. SCORED %d TILL NOW!", "MAKE %d SCORE OVER THE\nGAMES"},
    {14, "ONTO MISSIONS", "MissionCompletedCount", 30, 10, TargetAndCount,
     "COMPLETE %d MISSIONS.\n%d COMPLETED TILL NOW!", "COMPLETE %d MISSIONS"},
    {15, "BODY DIES, SPIRIT DOESN'T", "Achievement_Die_Count", 100, 10, TargetAndCount,
     "JUST DIE %d TIMES.\nDEAD %d TIMES TILL NOW!", "JUST DIE %d TIMES"},
    {16, "GEAR GOLD", "Achievement_Coin_Count_ByHg", 10'000, 10, TargetAndCount,
     "COLLECT %d COINS WITH\nHEADGEARS. %d COLLECTED!", "COLLECT %d COINS WITH\nHEADGEARS"},
    {17, "TEMPORARY DEFEAT", "Achievement_Weapon_Hit_Bimzo", 100, 10, TargetAndCount,
     "LET WEAPONS HIT BIMZO %d\nTIMES. %d TIMES HIT TILL NOW!", "LET WEAPON HIT BIMZO %d TIMES"},
    {18, "PUPPET HITS BIMZO", "Achievement_FPuppet_Hits_Bimzo", 100, 10, TargetAndCount,
     "LET PUPPETS HIT BIMZO\n%d TIMES. %d TIMES DONE!", "LET PUPPETS HIT BIMZO %d TIMES"},
    {19, "BECOME THE MASTER", "Achievement_Bought_PowerUp_Count", 10, 5, Count,
     "BUY ALL POWERUPS TILL RANK 35.\n %d BOUGHT TILL NOW!", "BUY ALL POWERUPS TILL RANK 35"},
    {20, "LIVE MULTIPLE TIMES", "Achievement_revive_Count", 50, 5, TargetAndLeft,
     "REVIVE BIMZO FOR %d TIMES.\n%d LEFT", "REVIVE BIMZO FOR %d TIMES"},
    {21, "PLAYBOY", "Achievement_GamePlay_Sessions", 500, 5, TargetAndLeft,
     "FIGHT %d TIMES.\n%d LEFT", "PLAY GAME %d TIMES"},
    {22, "LET THE MASKS HAVE FUN", "Achievement_MPuppet_Hits_Bimzo", 200, 5, TargetAndLeft,
     "LET MASK PUPPET HIT %d TIMES.\n%d LEFT", "LET MASK PUPPET HIT %d TIMES"},
    {23, "KEEP GOING UP", "Player_Level", 25, 10, TargetAndLeft,
     "RANKUP TILL %d RANK.\n%d LEFT", "RANKUP TILL %d RANK"},
    {24, "LOCATION MATTERS", "Player_Level", 15, 5, Left,
     "PLAY WITH NEW THEME.\n%d STEPS AWAY", "PLAY WITH NEW THEME"},
    {25, "CUT SOME SLACK", "Achievement_FPuppet_Hits_Bimzo", 1'000, 30, TargetAndLeft,
     "LET PUPPETS HIT BIMZO %d TIMES. %d LEFT", "LET PUPPETS HIT BIMZO %d TIMES"},
    {26, "THE SHORTCUT", "Achievement_Skip_Count", 5, 10, TargetAndLeft,
     "SKIP ANY %d MISSIONS.\n%d LEFT", "SKIP ANY %d MISSIONS"},
    {27, "SCARE THEM", "Achievement_Shield_Break_Number", 500, 1, TargetAndLeft,
     "BREAK SPIKY-SHEILDS %d TIMES.\n%d LEFT", "BREAK SPIKY-SHEILD %d TIMES"},
    {28, "ROUND AFTER ROUND", "Achievement_Round3_crossed_Count", 50, 5, TargetAndLeft,
     "CROSS ROUND THREE %d TIMES\nAND DIE. %d LEFT", "CROSS ROUND THREE %d TIMES AND DIE"},
    {29, "SLIDE", "Achievement_Slider_OpenClose_count", 1'000, 10, TargetAndLeft,
     "OPEN-CLOSE MAIN MENU SLIDER\n%d TIMES. %d LEFT", "OPEN-CLOSE MAIN MENU SLIDER\n%d TIMES"},
    {30, "FASHIONISTA", "Achievement_Costume_Try_Count", 3, 30, TargetAndLeft,
     "MAKE BIMZO WEAR %d COSTUMES. %d LEFT", "MAKE BIMZO WEAR %d COSTUMES"},
}};
// clang-format on
constexpr int missionsAchievement = 14;

// The games service's view of an achievement.
constexpr int serviceWaits = 1;
constexpr int serviceUnlocked = 2;

std::string stateKey(const Achievement& row) { return fillText("Achievement_%d_State", {row.number}); }
std::string serviceKey(const Achievement& row) { return fillText("GCAchievement_%d_State", {row.number}); }

// Its missions appear as the sets before the current one, whatever was claimed of that.
int missionsOfFinishedSets() {
    const int newest = std::max(
        {store().getInt("MissionSlot_1"), store().getInt("MissionSlot_2"), store().getInt("MissionSlot_3")});
    return std::max(0, newest - 3);
}

void countAndReport(const Achievement& row, std::string_view countKey, const std::string& event,
                    const std::string& suffix) {
    store().addToValue(countKey, 1);
    analytics().logEvent(event, {{"RankAchievement" + suffix, getPlayerLevel()},
                                 {"AchievementNum" + suffix, row.number},
                                 {"AchievementCount" + suffix, store().getInt(countKey)}});
}

void completeIfReached(const Achievement& row) {
    if (row.state() != AchievementState::InProgress || store().getInt(row.counter) < row.target) return;
    store().setValue(stateKey(row), codeOf(AchievementState::Done));
    countAndReport(row, "AchievementCompleteCount", "AchievementComplete", "Complete");
}

int takeServiceSteps(const Achievement& row) {
    if (row.counter == totalScore) {
        const int points = store().getInt(unreportedScore);
        store().setValue(unreportedScore, points % pointsPerStep);
        return points / pointsPerStep;
    }
    const bool countsCoins = row.counter.starts_with("Achievement_Coin_Count");
    return countsCoins ? 5 : 1;
}

// What was done offline is unlocked with the next report that gets through, whichever it is.
template <class IsJudged>
void judgeAll(IsJudged isJudged) {
    for (const Achievement& row : rows)
        if (isJudged(row)) completeIfReached(row);

    for (const Achievement& row : rows) {
        const bool isDone = row.state() != AchievementState::InProgress;
        if ((!isDone && !isJudged(row)) || store().getInt(serviceKey(row)) != serviceWaits) continue;
        if (!isOnline()) return;

        // The Java side knows the service's own identifiers by these names.
        const std::string id = fillText("achievement_%d", {row.number});
        const int steps = isJudged(row) ? takeServiceSteps(row) : 0;
        if (steps > 0) incrementAchievement(id.c_str(), steps);
        if (!isDone) continue;
        unlockAchievement(id.c_str());
        store().setValue(serviceKey(row), serviceUnlocked);
    }
}

int countIn(std::initializer_list<AchievementState> states) {
    return static_cast<int>(std::ranges::count_if(rows, [&](const Achievement& row) {
        return std::ranges::find(states, row.state()) != states.end();
    }));
}

}  // namespace

AchievementState Achievement::state() const {
    return AchievementState{std::clamp(store().getInt(stateKey(*this)), 1, 3)};
}

int Achievement::count() const {
    const int count = number == missionsAchievement ? missionsOfFinishedSets() : store().getInt(counter);
    return std::min(count, target);
}

float Achievement::fraction() const {
    return state() == AchievementState::InProgress ? static_cast<float>(count()) / target : 1;
}

std::string Achievement::description() const {
    if (state() != AchievementState::InProgress)
        return upperCase(fillText(LocalizedString(doneText), {target}));

    const std::string text = LocalizedString(progressText);
    const int left = target - count();
    switch (telling) {
        case TargetAndLeft:
            return upperCase(fillText(text, {target, left}));
        case TargetAndCount:
            return upperCase(fillText(text, {target, count()}));
        case Left:
            return upperCase(fillText(text, {left}));
        case Count:
            break;
    }
    return upperCase(fillText(text, {count()}));
}

namespace achievements {

std::span<const Achievement> all() { return rows; }

void progress(std::string_view counter, int amount) {
    store().addToValue(counter, amount);
    if (counter == totalScore) store().addToValue(unreportedScore, amount);
    judgeAll([&](const Achievement& row) { return row.counter == counter; });
}

void judge(int number) {
    judgeAll([&](const Achievement& row) { return row.number == number; });
}

bool claim(int number) {
    const auto row = std::ranges::find(rows, number, &Achievement::number);
    if (row == rows.end() || row->state() != AchievementState::Done) return false;
    store().setValue(stateKey(*row), codeOf(AchievementState::Claimed));
    store().addToValue("Zont_Count", row->reward);
    countAndReport(*row, "AchievementClaimCount", "AchievementClaim", "Claim");
    return true;
}

int countDone() { return countIn({AchievementState::Done, AchievementState::Claimed}); }
int countClaimable() { return countIn({AchievementState::Done}); }

}  // namespace achievements
