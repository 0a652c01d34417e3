/*
 * Holds the fixed table of goals and settles them against the progress store, where all that
 * changes is kept: the counters, a state per goal and what the games service has been told. Both
 * `progress` and `judge` pick rows for `judgeAll`, which first marks those that reached their
 * target as done and then reports to the service. `claim` turns a done row into a claimed one and
 * pays its reward. The local state and the service's state are stored apart, so a goal can be done
 * and claimed here while its unlocking still waits for a connection.
 */
#include "Missions/Achievements.h"

#include <algorithm>
#include <array>

#include "App/Analytics.h"
#include "App/Localisation.h"
#include "App/Progress.h"
#include "JavaBridge.h"
#include "Missions/Ranks.h"
#include "text/TextFormat.h"
#include "text/Utf8.h"

namespace {

using enum Achievement::Telling;

// Points that the games service hasn't heard of: it adds up what it is told.
constexpr Key unreportedScore("Achievement_Unreported_Score");
constexpr int pointsPerStep = 10;

// clang-format off
constexpr std::array<Achievement, 30> rows = {{
    {1, "PUPPETSMASHER", keys::lifetime::kills, 10'000, 5, TargetAndLeft,
     "DESTROY %d PUPPETS.\n%d MORE TO GO!", "DESTROY %d PUPPETS"},
    {2, "THE COLLECTOR", keys::lifetime::coins, 10'000, 5, TargetAndLeft,
     "COLLECT %d COINS.\n%d MORE TO GO!", "COLLECT %d COINS"},
    {3, "ROOKIE", keys::lifetime::games, 10, 1, TargetAndLeft,
     "FIGHT %d TIMES.\n%d MORE TO GO!", "FIGHT %d TIMES"},
    {4, "THE UNDERTAKER", keys::lifetime::revivals, 10, 5, TargetAndLeft,
     "REVIVE %d TIMES.\n%d MORE TO GO!", "REVIVE %d TIMES"},
    {5, "AURALICIOUS", keys::lifetime::aurasUsed, 100, 5, TargetAndCount,
     "USE AURA %d TIMES.\n%d USED TILL NOW!", "USE AURA %d TIMES"},
    {6, "BLAST MANIA", keys::lifetime::blastsUsed, 100, 10, TargetAndCount,
     "USE BLASTS %d TIMES.\n%d USED TILL NOW!", "USE BLASTS %d TIMES"},
    {7, "IN MOOD FOR POWERUPS", keys::lifetime::powerUpsTaken, 100, 10, TargetAndCount,
     "COLLECT %d POWERUPS.\n%d COLLECTED TILL NOW!", "COLLECT %d POWERUPS"},
    {8, "CLIMB THE RANK LADDER", keys::rank, 10, 10, TargetAndCount,
     "RANK UP TO %d.\nYOU ARE AT %d!", "RANK UP TO RANK %d"},
    {9, "SHIELD SLAYER", keys::lifetime::shieldsBroken, 100, 5, TargetAndCount,
     "BREAK THE SPIKY SHIELD\n%d TIMES. SLAYED %d TIMES!", "BREAK THE SPIKY SHIELD %d TIMES"},
    {10, "WEAPON SMASHER", keys::lifetime::weaponsDestroyed, 1'000, 20, TargetAndLeft,
     "HIT %d WEAPONS.\n%d LEFT TO HIT!", "HIT %d WEAPONS"},
    {11, "ELECTRIFIED", keys::lifetime::deathsByShield, 100, 30, TargetAndLeft,
     "DIE %d TIMES BY HITTING SPIKY\nSHIELD. %d MORE TO GO!", "DIE %d TIMES BY HITTING\nSPIKY SHIELD"},
    {12, "WHO'S THE BOSS?", keys::lifetime::bossKills, 100, 5, TargetAndLeft,
     "DEFEAT %d BOSSES.\n%d MORE TO GO!", "DEFEAT %d BOSSES"},
    {13, "MEGA SCORER", keys::lifetime::score, 100'000, 10, TargetAndCount,
     "MAKE %d SCORE OVER THE \nGAMES. SCORED %d TILL NOW!", "MAKE %d SCORE OVER THE\nGAMES"},
    {14, "ONTO MISSIONS", keys::lifetime::missionsClaimed, 30, 10, TargetAndCount,
     "COMPLETE %d MISSIONS.\n%d COMPLETED TILL NOW!", "COMPLETE %d MISSIONS"},
    {15, "BODY DIES, SPIRIT DOESN'T", keys::lifetime::deaths, 100, 10, TargetAndCount,
     "JUST DIE %d TIMES.\nDEAD %d TIMES TILL NOW!", "JUST DIE %d TIMES"},
    {16, "GEAR GOLD", keys::lifetime::coinsWithGear, 10'000, 10, TargetAndCount,
     "COLLECT %d COINS WITH\nHEADGEARS. %d COLLECTED!", "COLLECT %d COINS WITH\nHEADGEARS"},
    {17, "TEMPORARY DEFEAT", keys::lifetime::hitsByWeapons, 100, 10, TargetAndCount,
     "LET WEAPONS HIT BIMZO %d\nTIMES. %d TIMES HIT TILL NOW!", "LET WEAPON HIT BIMZO %d TIMES"},
    {18, "PUPPET HITS BIMZO", keys::lifetime::hitsByPuppets, 100, 10, TargetAndCount,
     "LET PUPPETS HIT BIMZO\n%d TIMES. %d TIMES DONE!", "LET PUPPETS HIT BIMZO %d TIMES"},
    {19, "BECOME THE MASTER", keys::lifetime::powerUpsBought, 10, 5, Count,
     "BUY ALL POWERUPS TILL RANK 35.\n %d BOUGHT TILL NOW!", "BUY ALL POWERUPS TILL RANK 35"},
    {20, "LIVE MULTIPLE TIMES", keys::lifetime::revivals, 50, 5, TargetAndLeft,
     "REVIVE BIMZO FOR %d TIMES.\n%d LEFT", "REVIVE BIMZO FOR %d TIMES"},
    {21, "PLAYBOY", keys::lifetime::games, 500, 5, TargetAndLeft,
     "FIGHT %d TIMES.\n%d LEFT", "PLAY GAME %d TIMES"},
    {22, "LET THE MASKS HAVE FUN", keys::lifetime::hitsByMasks, 200, 5, TargetAndLeft,
     "LET MASK PUPPET HIT %d TIMES.\n%d LEFT", "LET MASK PUPPET HIT %d TIMES"},
    {23, "KEEP GOING UP", keys::rank, 25, 10, TargetAndLeft,
     "RANKUP TILL %d RANK.\n%d LEFT", "RANKUP TILL %d RANK"},
    {24, "LOCATION MATTERS", keys::rank, 15, 5, Left,
     "PLAY WITH NEW THEME.\n%d STEPS AWAY", "PLAY WITH NEW THEME"},
    {25, "CUT SOME SLACK", keys::lifetime::hitsByPuppets, 1'000, 30, TargetAndLeft,
     "LET PUPPETS HIT BIMZO %d TIMES. %d LEFT", "LET PUPPETS HIT BIMZO %d TIMES"},
    {26, "THE SHORTCUT", keys::lifetime::missionsSkipped, 5, 10, TargetAndLeft,
     "SKIP ANY %d MISSIONS.\n%d LEFT", "SKIP ANY %d MISSIONS"},
    {27, "SCARE THEM", keys::lifetime::shieldsBroken, 500, 1, TargetAndLeft,
     "BREAK SPIKY-SHEILDS %d TIMES.\n%d LEFT", "BREAK SPIKY-SHEILD %d TIMES"},
    {28, "ROUND AFTER ROUND", keys::lifetime::deathsAfterRound3, 50, 5, TargetAndLeft,
     "CROSS ROUND THREE %d TIMES\nAND DIE. %d LEFT", "CROSS ROUND THREE %d TIMES AND DIE"},
    {29, "SLIDE", keys::lifetime::menuSlides, 1'000, 10, TargetAndLeft,
     "OPEN-CLOSE MAIN MENU SLIDER\n%d TIMES. %d LEFT", "OPEN-CLOSE MAIN MENU SLIDER\n%d TIMES"},
    {30, "FASHIONISTA", keys::lifetime::costumesTried, 3, 30, TargetAndLeft,
     "MAKE BIMZO WEAR %d COSTUMES. %d LEFT", "MAKE BIMZO WEAR %d COSTUMES"},
}};
// clang-format on
constexpr int missionsAchievement = 14;

// The games service's view of an achievement.
constexpr int serviceWaits = 1;
// Rows whose stored value is anything but `serviceWaits` are passed over when reporting, so this
// value ends all reports for a row.
constexpr int serviceUnlocked = 2;

std::string stateKey(const Achievement& row) { return keys::achievementState(row.number); }
std::string serviceKey(const Achievement& row) { return keys::serviceState(row.number); }

// Its missions appear as the sets before the current one, whatever was claimed of that.
int missionsOfFinishedSets() {
    // Missions are numbered on through the sets, three in each. With 7, 8 and 9 in the slots the
    // newest is 9, so 6 lie in finished sets; with 1, 2 and 3 it is 0. The lower bound covers
    // slots that hold smaller numbers.
    const int newest = std::max(
        {stored(keys::missionInSlot(1)), stored(keys::missionInSlot(2)), stored(keys::missionInSlot(3))});
    return std::max(0, newest - 3);
}

void countAndReport(const Achievement& row, Key countKey, const std::string& event,
                    const std::string& suffix) {
    // Raised before the event is built, so that the event carries the count with this one
    // included.
    store().addToValue(countKey, 1);
    analytics().logEvent(event, {{"RankAchievement" + suffix, getPlayerLevel()},
                                 {"AchievementNum" + suffix, row.number},
                                 {"AchievementCount" + suffix, stored(countKey)}});
}

void completeIfReached(const Achievement& row) {
    // Only a row in progress can pass, so a done or claimed one is neither set back nor counted a
    // second time. The counter is compared as stored, not through `count()`, which goes by
    // finished sets for the missions achievement.
    if (row.state() != AchievementState::InProgress || stored(row.counter) < row.target) return;
    store().setValue(stateKey(row), codeOf(AchievementState::Done));
    countAndReport(row, Key("AchievementCompleteCount"), "AchievementComplete", "Complete");
}

// For the score this uses up the points it turns into steps, so call it only when the steps are
// really going to be sent. Just one row counts the score; a second one would find the points
// already taken.
int takeServiceSteps(const Achievement& row) {
    if (row.counter == keys::lifetime::score) {
        const int points = stored(unreportedScore);
        // The rest stays for the next report: 37 points give 3 steps and leave 7.
        store().setValue(unreportedScore, points % pointsPerStep);
        return points / pointsPerStep;
    }
    const bool countsCoins =
        row.counter == keys::lifetime::coins || row.counter == keys::lifetime::coinsWithGear;
    return countsCoins ? 5 : 1;
}

// What was done offline is unlocked with the next report that gets through, whichever it is.
template <class IsJudged>
void judgeAll(IsJudged isJudged) {
    // Local completion comes first and for all judged rows, so it doesn't depend on the
    // connection, and the loop below already sees the new states.
    for (const Achievement& row : rows)
        if (isJudged(row)) completeIfReached(row);

    for (const Achievement& row : rows) {
        const bool isDone = row.state() != AchievementState::InProgress;
        // Two kinds of rows get through while the service still waits for them: judged ones, which
        // send steps, and done ones, judged or not, which are to be unlocked. A row that was
        // completed just above is both and does one after the other.
        if ((!isDone && !isJudged(row)) || stored(serviceKey(row)) != serviceWaits) continue;
        // Leaving here changes nothing in the store: the row still waits, and points of the score
        // are not yet taken.
        if (!isOnline()) return;

        // The Java side knows the service's own identifiers by these names.
        const std::string id = fillText("achievement_%d", {row.number});
        // A row that is here only to be unlocked sends no steps, as its counter wasn't what
        // changed.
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
    // The stored number is brought into the range before the cast: 0 reads as 1, and 7 as 3.
    return AchievementState{std::clamp(stored(stateKey(*this)), 1, 3)};
}

int Achievement::count() const {
    const int count = number == missionsAchievement ? missionsOfFinishedSets() : stored(counter);
    // The cap keeps the number left in the description from falling below 0 when the counter has
    // run past the target.
    return std::min(count, target);
}

float Achievement::fraction() const {
    // Without the cast, whole-number division would keep the bar at 0 until the target is reached;
    // 25 of 100 gives 0.25. Done and claimed rows are full whatever their counter says.
    return state() == AchievementState::InProgress ? static_cast<float>(count()) / target : 1;
}

std::string Achievement::description() const {
    // The target is passed even to texts without a `%d`, such as "PLAY WITH NEW THEME".
    if (state() != AchievementState::InProgress)
        return upperCase(fillText(LocalizedString(doneText), {target}));

    const std::string text = LocalizedString(progressText);
    const int left = target - count();
    // The numbers go in by position, so their order here has to match the text. For ROOKIE with 4
    // fights, the target 10 and the 6 left give "FIGHT 10 TIMES." and "6 MORE TO GO!". A row whose
    // `telling` doesn't fit its text would show the wrong numbers.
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

// The additions come before the judging, which reads both counters back from the store. One
// counter may settle several rows: a fight counts for ROOKIE and for PLAYBOY.
void progress(Key counter, int amount) {
    store().addToValue(counter, amount);
    if (counter == keys::lifetime::score) store().addToValue(unreportedScore, amount);
    judgeAll([&](const Achievement& row) { return row.counter == counter; });
}

// Adds nothing to the counter, but a row that the service waits for still sends its steps, so
// every call counts there, even if the counter stood still.
void judge(int number) {
    judgeAll([&](const Achievement& row) { return row.number == number; });
}

bool claim(int number) {
    const auto row = std::ranges::find(rows, number, &Achievement::number);
    // An unknown number ends here too, as does a row that is still in progress or was claimed
    // before.
    if (row == rows.end() || row->state() != AchievementState::Done) return false;
    // The state changes before the reward is paid, so a repeated call finds nothing to claim.
    store().setValue(stateKey(*row), codeOf(AchievementState::Claimed));
    store().addToValue(keys::zonts, row->reward);
    countAndReport(*row, Key("AchievementClaimCount"), "AchievementClaim", "Claim");
    return true;
}

int countDone() { return countIn({AchievementState::Done, AchievementState::Claimed}); }
int countClaimable() { return countIn({AchievementState::Done}); }

}  // namespace achievements
