#include "Missions/MissionCatalogue.h"

#include <algorithm>
#include <array>

#include "App/Localisation.h"
#include "App/StatisticsManager.h"
#include "text/TextFormat.h"

// What follows a mission's text, and the numbers to fill in.
struct MissionCount {
    std::string ending;
    std::array<int, 3> numbers{};
};

namespace {

int counted(std::string_view key) {
    // A damaged save may hold anything; no honest counter comes near a billion.
    return std::clamp(store().getInt(key), 0, 1'000'000'000);
}

// The four rules that most missions follow.

MissionCount countLeft(const MissionView& view) {
    return {std::string(view.mission.ending), {view.mission.target - view.count()}};
}

MissionCount countDown(const MissionView& view) {
    return view.done || view.reached() ? MissionCount{} : countLeft(view);
}

// A skipped mission goes on telling what was left.
MissionCount countToTheEnd(const MissionView& view) {
    return view.done && view.reached() ? MissionCount{} : countLeft(view);
}

MissionCount countInGame(const MissionView& view) { return view.game ? countDown(view) : MissionCount{}; }

// The ending with one number of the mission's own.
MissionCount tell(const MissionView& view, int number) {
    return {std::string(view.mission.ending), {number}};
}

// The others. Each is named after what its mission is about.

// The advice goes as soon as the player has got the knack of it.
MissionCount boostersInGame(const MissionView& view, std::string_view boughtKey) {
    const int left = view.mission.target - view.count();
    if (view.done || left <= 1) return {};
    const std::string advice(counted(boughtKey) < 1 ? ". BUY IT FIRST IN MAP!" : view.mission.ending);
    return view.game ? MissionCount{". %d LEFT" + advice, {left}} : MissionCount{advice};
}

MissionCount aurasInGame(const MissionView& view) {
    return boostersInGame(view, "Total_AuraDesign_Bought_Count");
}

MissionCount blastsInGame(const MissionView& view) {
    return boostersInGame(view, "Total_BlasterType_Bought_Count");
}

MissionCount arcadeParts(const MissionView& view) {
    if (!view.done && view.count() == 0) return {". COLLECT SPIN TOKENS IN GAME FOR THIS"};
    return countDown(view);
}

MissionCount laserCoins(const MissionView& view) {
    return view.done || view.count() > view.mission.target ? MissionCount{} : countLeft(view);
}

MissionCount exactCoins(const MissionView& view) {
    return view.game && !view.done && !view.reached() ? tell(view, view.count()) : MissionCount{};
}

MissionCount coinBagsInARow(const MissionView& view) {
    if (!view.game || view.done) return {};
    if (view.count(GameCounter::IfCoinBagMissed)) return {". YOU MISSED! START AGAIN!"};
    return tell(view, view.count());
}

MissionCount firePunchCoins(const MissionView& view) {
    return view.game && !view.done ? tell(view, view.count()) : MissionCount{};
}

MissionCount laserShields(const MissionView& view) {
    return view.count() == 0 ? MissionCount{} : countDown(view);
}

MissionCount highScore(const MissionView& view) {
    return view.done ? MissionCount{} : tell(view, view.count());
}

MissionCount electricShields(const MissionView& view) {
    const int sessions = view.count();
    if (view.done || (view.game && sessions > 9)) return {};
    if (!view.game) return tell(view, sessions);
    return {". %d TIMES DONE. %d SLAYED IN THIS SESSION",
            {sessions, view.count(GameCounter::ElectricShielSlayCount)}};
}

// The target grows with what the player had when the mission came; the bar knows nothing of that.
MissionCount richMan(const MissionView& view) {
    const int target = counted("Mission_Coin_Count") + 10'000;
    const int left = target - std::min(counted("Coin_Count"), target);
    if (view.done && left == 0) return {"", {target}};
    return {std::string(view.mission.ending), {target, left}};
}

constexpr int aurasAsked = 8;
constexpr int blastsAsked = 10;

int aurasAndBlasts(const MissionView& view) {
    return std::min(view.count(GameCounter::AuraUsedMissionCount), aurasAsked) +
           std::min(view.count(GameCounter::BlastUsedMissionCount), blastsAsked);
}

MissionCount aurasAndBlastsLeft(const MissionView& view) {
    const int auras = aurasAsked - view.count(GameCounter::AuraUsedMissionCount);
    const int blasts = blastsAsked - view.count(GameCounter::BlastUsedMissionCount);
    if (!view.game || view.done || auras <= 0 || blasts <= 0) return {};
    return {std::string(view.mission.ending), {auras, blasts}};
}

int costumePairs(const MissionView&) {
    int pairs = 0;
    for (int pair = 0; pair < 5; ++pair) pairs += counted(fillText("costume%d", {pair})) != 0;
    return pairs;
}

MissionCount maskWeapons(const MissionView& view) {
    const int masks = view.count();
    if (view.done || (view.game && view.reached())) return {};
    if (!view.game) return tell(view, masks);
    const int weapons = view.count(GameCounter::MaskWeaponBurstDone);
    if (masks == 0) return {". %d WEAPONS OF %d MASK HIT", {weapons, 1}};
    return {". %d MASKS DONE. %d WEAPONS OF %d MASK HIT", {masks, weapons, masks + 1}};
}

// The text speaks of ten games, and yet the mission is completed after two.
MissionCount twoHeadGears(const MissionView& view) {
    constexpr int gamesTold = 10;
    return view.done && view.count() >= gamesTold ? MissionCount{} : tell(view, gamesTold - view.count());
}

float share(const MissionView& view) {
    if (view.done) return 1;
    if (view.mission.target == 0) return 0;
    return std::min(1.0f, static_cast<float>(view.count()) / static_cast<float>(view.mission.target));
}

// Nothing in between.
float emptyOrFull(const MissionView& view) { return view.done ? 1 : 0; }
float emptyOrReached(const MissionView& view) { return view.done || view.reached() ? 1 : 0; }
float alwaysEmpty(const MissionView&) { return 0; }

using enum GameCounter;

constexpr Mission missions[] = {
    {1, "COLLECT 100 COINS IN ONE GAME", 500, 6, "CoinI.png", CoinCount, 100, countInGame,
     ". %d LEFT TO COLLECT"},
    {2, "SEE THOSE SHINY POWERUPS? COLLECT ONE", 500, 6, "PowerUpI.png"},
    {3, "DESTROY 40 PUPPETS OVERALL", 500, 6, "DestroyPupI.png", "Pups_Killed", 40, countDown},
    {4, "USE AURA 2 TIMES IN ONE GAME", 500, 12, "MisAuraI.png", AuraCount, 2, aurasInGame,
     ". CLICK ON BOTTOM LEFT ICON IN THE GAME"},
    {5, "MAKE A SCORE OF 3000 IN ONE GAME", 500, 7, "ScoreI.png", GameScore, 3000},
    {6, "REVIVE BIMZO ONCE AFTER HE DIES", 500, 7, "ReviveI.png"},
    {7, "USE BLASTS 3 TIMES IN A GAME", 500, 18, "BlastI.png", BlastCount, 3, blastsInGame,
     ". CLICK ON BOTTOM RIGHT ICON IN THE GAME"},
    {8, "COLLECT 2 PARTS OF BULLET BAMM", 500, 18, "ArcadeI.png", "NO_OF_PARTS_MISSION_ARCADE_GEAR", 2,
     arcadeParts},
    {9, "PLAY WITH GOLDEN PUNCH EQUIPPED", 500, 8, "GoldenPunchI.png"},
    {10, "COLLECT BULLET BAMM GEAR 3 TIMES", 500, 20, "ArcadeI.png", "Arcade_Collected_Count", 3, countDown},
    {11, "USE BLAST WHILE FIGHTING OCTO BOSS", 500, 14, "OctoI.png"},
    {12, "SLAY THE ELECTRO-SHIELD OF PUPPETS 10 TIMES", 500, 14, "ShieldI.png", "TOTAL_SHIELD_SLAY", 10,
     countDown},
    {13, "COLLECT FIRE PUNCH AND BURN 20 PUPPETS", 500, 14, "FirePunchI.png", "PUPDIE_COUNT_BY_2", 20,
     countDown},
    {14, "BUY 3 AURA", 500, 20, "MisAuraI.png", "Total_AuraBought", 3, countDown},
    {15, "COLLECT ALL BEE PUNCH POWERUP PARTS", 1000, 20, "BeePunchI.png", "NO_OF_PARTS_MISSION_PUNCH_BEE", 5,
     countDown},
    {16, "DESTROY 30 PUPPETS IN ONE GAME WITHOUT LOSING ANY HEALTH", 1000, 16, "DontLoseLifeI.png", PupDead,
     30, countInGame, ".%d LEFT"},
    {17, "DO 1 TIME UPGRADE OF ANY 1 POWERUP", 500, 11, "TimeI.png"},
    {18, "COMPLETE ROUND 1 WITHOUT COLLECTING ANY COINS", 500, 11, "DontCoinI.png"},
    {19, "COLLECT 200 COINS USING LASER LOOPER", 1000, 22, "LaserI.png", "COIN_PW_8", 200, laserCoins},
    {20, "ACTIVATE MAGNET OF ANY POWERUP FROM POWERUP SCREEN", 500, 17, "MagentI.png"},
    {21, "DIE BY HITTING THOSE SPIKY SHIELD 7 TIMES", 500, 12, "ShieldI.png", "DIE_BY_SHIELD", 7, countDown},
    {22, "ACTIVATE DISCO AURA DURING FIGHT WITH OCTO BOSS", 500, 18, "OctoI.png"},
    {23, "LAUNCH 8 MISSILES IN A ROW WITHOUT HITTING ANY PUPPET", 1000, 54, "MissileI.png", BombThrownCount,
     8, countInGame},
    {24, "REACH FOURTH ROUND. DID YOU KNOW THE GAME IS ENDLESS?", 1000, 18, "ScoreI.png"},
    {25, "WEAR 'AGENT BIM' COSTUME & USE BIMZO'S LEFT HAND TO DESTROY 100 PUPPETS", 1500, 24, "SuitI.png",
     "KILL_BY_LEFT", 100, countDown},
    {26, "COLLECT EXACTLY 105 COINS IN A GAME", 1500, 24, "CoinI.png", CoinCount, 105, exactCoins,
     ". %d COLLECTED", emptyOrFull},
    {27, "DESTROY ONE BOSS WITHOUT LOSING ANY HEALTH", 1000, 19, "DontLoseLifeI.png"},
    {28, "BUY ANY ONE GLOVE DESIGN AND TRY IT ON BIMZO", 1000, 20, "CostumeI.png"},
    {29, "MAKE A SCORE THAT IS DIVISIBLE BY 7", 500, 15, "ScoreI.png"},
    {30, "CROSS 2 ROUNDS WITHOUT LOSING HEALTH. READY FOR THE CHALLENGE?", 1500, 25, "DontLoseLifeI.png"},
    {31, "REPAIR FREEZE PUNCH AFTER USING IT IN THE GAME", 500, 21, "FreezeRechargeI.png"},
    {32, "COLLECT 1000 COINS IN ONE GAME", 1000, 21, "CoinI.png", CoinCount, 1000, countInGame},
    {33, "BOSSES HAVE SPIKY SHIELDS. HIT THEM 2 TIMES IN ONE GAME", 500, 16, "ShieldI.png",
     HurtByMonShieldCount, 2, countInGame, ". %d LEFT", emptyOrReached},
    {34, "MAKE A SCORE OF 80000 IN ONE GAME", 2000, 27, "ScoreI.png", GameScore, 80'000},
    {35, "TRY ANY NEW COSTUME ON BIMZO. GO GRAB!", 1000, 22, "CostumeI.png"},
    {36, "COLLECT 175 COIN BAGS IN ONE GAME WITHOUT MISSING ANY BAGS", 1000, 22, "CoinI.png", CoinBagCount,
     175, coinBagsInARow, ". %d COLLECTED"},
    {37, "DESTROY 10 PUPPETS WITH MISSILE GEAR WITHOUT COLLECTING ANY COINS", 1000, 28, "MissileI.png",
     PupDeadByMissile, 10, countInGame},
    {38, "REACH ROUND 6. STACK UP YOUR AURAS AND BLASTS!", 2000, 28, "ScoreI.png"},
    {39, "HIT 250 FLYING WEAPONS THAT ARE THROWN BY PUPPETS", 2000, 28, "HitWeaponI.png", "TOTAL_WEAPON_HIT",
     250, countToTheEnd},
    {40, "CROSS 3 ROUNDS WITHOUT COLLECTING ANY POWERUP AND WITHOUT REVIVING EVEN ONCE", 1000, 24,
     "NoPowerUpI.png"},
    {41, "COMPLETE 2 NEW ACHIEVEMENTS. GO TO 'ME' LAYER TO HAVE A LOOK", 2000, 29, "AchievmentDone.png"},
    {42, "COLLECT EXACTLY 40 COINS IN ONE FIRE PUNCH SESSION UNTIL IT GOES", 2000, 29, "FirePunchI.png",
     "COIN_PW_2", 40, firePunchCoins, ". %d COLLECTED", emptyOrFull},
    {43, "SLAY THE ELECTRO-SHIELD OF PUPPETS WITH LASER HELMET 50 TIMES", 2500, 30, "LaserI.png",
     "LASER_SHIELD_SLAY", 50, laserShields},
    {44, "UPGRADE BULLET BAMM FULLY AND FEEL THE DELIGHT!", 1500, 30, "ArcadeI.png"},
    {45, "BURST 30 FIRE BALLS OF HYDRA IN ONE GAME", 1500, 25, "HydraI.png", BimzoHitHydraBallsCount, 30,
     countInGame},
    {46, "DONT GET HURT IN 2 COIN MAGNET SESSIONS IN ONE GAME!", 1000, 47, "MagentI.png", NoHurtInMagnetCount,
     2, countInGame},
    {47, "DESTROY 25 PUPPETS IN ONE BEE PUNCH SESSION", 500, 26, "BeePunchI.png", PupDeadByBeePunch, 25,
     countInGame},
    {48, "USE 2 BLASTS DURING SAME BOSS FIGHT WITHOUT LOSING ANY HEALTH", 500, 21, "BlastI.png",
     BlastCountWhileBoss, 2, countInGame},
    {49, "DESTROY 8 PUPPETS WITH ELECTRIC PUNCH WITHOUT COLLECTING ANY COINS", 500, 27, "ElectricI.png",
     PupDeadByElectric, 8, countInGame},
    {50, "COLLECT ALL COINS IN 5 COIN SHOWER SESSIONS!", 500, 22, "CoinShowerI.png", "AllCoins_CoinShower", 5,
     countDown, " %d LEFT"},
    {51, "COLLECT 3 COIN BAGS AT A TIME USING BLAST! DO IT 5 TIMES!", 1500, 27, "BlastI.png", "times_Blast3",
     5, countDown, " %d LEFT"},
    {52, "PLAY 10 COIN MAGNET SESSIONS WITHOUT GETTING HURT AT ALL!", 1000, 23, "MagentI.png", "noHurt_Coin",
     10, countDown, " %d LEFT"},
    {53, "BEAT YOUR OWN HIGH SCORE", 3000, 33, "ScoreI.png", "BestScoreTillNow", 0, highScore,
     ". (%d IS THE PRESENT HIGH SCORE)", emptyOrFull},
    {54, "PLAY WITH TWO DIFFERENT COSTUMES", 1000, 23, "CostumeI.png", "Old_CostumeNum", 2, countToTheEnd},
    {55, "END A GAME BY EXACTLY COLLECTING 190 COINS AND MAKING A SCORE OF 4500", 1000, 24, "ScoreI.png"},
    {56, "DESTROY 200 PUPPETS WITH DNA MUTATOR", 1500, 34, "DNAI.png", "PUPDIE_COUNT_BY_10", 200,
     countToTheEnd},
    {57, "COLLECT ALL COINS WITH HANDS BEFORE IT REACHES THE HEAD IN 3 COIN MAGNET SESSIONS", 1000, 24,
     "MagentI.png", "coinByHandCoinSession", 3, countToTheEnd},
    {58, "DESTROY 150 PUPPETS WITH ONLY LEFT HAND WHILE NEBULA AURA", 1500, 35, "NebulaI.png",
     "HitByLeftHandWhileNebula", 150, countToTheEnd},
    {59, "INVITE 10 FACEBOOK FRIENDS", 3000, 35, "CoinI.png", "InvitedFriendsCount", 10, countToTheEnd,
     ". %d LEFT", alwaysEmpty},
    {60, "DESTROY 2 PUPPETS AT ONCE 150 TIMES", 1500, 30, "DestroyPupI.png", "Simultanously_Killed_Puppet",
     150, countToTheEnd},
    {61, "COLLECT 50 SPIN TOKENS", 3000, 36, "KeyI.png", "Key_Count_Mission", 50, countToTheEnd},
    {62, "DESTROY 57 PUPPETS WITH ANY BLAST", 1500, 36, "BlastI.png", "Puppet_Killed_ByBlast", 57,
     countToTheEnd},
    {63, "COLLECT ALL COINS IN 11 DNA MUTATOR SESSIONS", 3000, 36, "DNAI.png", "AllCoinWhileDNACount", 11,
     countToTheEnd},
    {64, "COLLECT 10 SPIN TOKENS WITH SPIDER PUNCH", 2000, 37, "KeyI.png", "Key_Collected_By_Spider", 10,
     countToTheEnd},
    {65, "MAKE A SCORE THAT IS AN EVEN MULTIPLE OF 1430", 3500, 37, "ScoreI.png"},
    {66, "USE 3 FREE REVIVES", 2000, 32, "ReviveI.png", "freeReviveCount", 3, countToTheEnd},
    {67, "DESTROY 100 WEAPONS BY HEAD WHILE ELECTRO AURA", 2000, 38, "ElectroAuraI.png",
     "WeaponDestroiedCount", 100, countToTheEnd},
    {68, "COLLECT SPIN TOKENS EQUAL TO MULTIPLE OF 3 IN A GAME", 1000, 28, "KeyI.png"},
    {69, "USE BLAST 9 TIMES IN A GAME", 1000, 33, "BlastI.png", "useBlasterMissionCount", 9, countInGame},
    {70, "REACH ROUND 2 WITHOUT LOSING ANY HEALTH AND WITHOUT COLLECTING ANY COINS", 1000, 29,
     "NoHealNoCoinI.png"},
    {71, "USE AURA 30 TIMES", 1000, 34, "MisAuraI.png", "useAuraMissionCount", 30, countToTheEnd},
    {72, "REACH TILL ROUND 5 AND DIE WHILE FIGHTING BOSS", 3500, 39, "OctoI.png"},
    {73, "SLAY SHIELD 10 TIMES IN EACH OF 8 ELECTRIC PUNCH SESSIONS", 1000, 42, "ShieldI.png",
     "ElectricShieldSlayCount", 8, electricShields, ". %d TIMES DONE"},
    {74, "COLLECT 12 POWERUPS IN A GAME", 2000, 42, "PowerUpI.png", PowerUpCollectedCountMission, 12,
     countInGame},
    {75, "REACH TILL ROUND 5 WITHOUT REVIVING BIMZO EVEN ONCE!", 4000, 48, "Round5I.png"},
    {76, "HAVE ATLEAST 3 POWERUPS AS BROKEN ITEMS AT THE SAME TIME", 2000, 43, "ExhaustPowerUpI.png"},
    {77, "COLLECT EXACTLY 50 COINS WITH POISON PUNCH IN ONE SESSION", 2500, 58, "PoisonI.png",
     CollectCoinByPoison, 50, countInGame, ". %d LEFT", emptyOrFull},
    {78, "BEAT 3 OF YOUR FACEBOOK FRIEND'S SCORE", 2000, 43, "ScoreI.png"},
    {79, "PLAY ONE GAME WITH BASE MULTIPLIER AS 5X. COSTUMES INCREASE YOUR BASE MULTIPLIER", 1000, 38,
     "XPI.png"},
    {80, "COLLECT ALIEN ABDUCTOR 2 TIMES IN A GAME", 2000, 50, "AlienI.png", CollectAlienCountMission, 2,
     countInGame},
    {81, "REVIVE 3 TIMES IN A ROW", 2000, 44, "ReviveI.png", BimzoReviveCount, 3, countInGame},
    {82, "USE AURA WHILE SHINY POWERUP BUBBLE IS ON SCREEN 20 TIMES", 1000, 40, "MisAuraI.png",
     "auraWhilePow", 20, countToTheEnd},
    {83, "REACH ROUND 4 WITHOUT COLLECTING ANY POWERUP", 1000, 40, "NoPowerUpI.png"},
    {84, "HAVE %d COINS AND PLAY ONCE LIKE A RICH MAN", 1000, 40, "CoinI.png", "Coin_Count", 20'000, richMan,
     ". %d COINS LEFT TO COLLECT"},
    {85, "COLLECT THE COIN REWARD FROM MAGIC SPIN 20 TIMES", 2500, 47, "BoxI.png", "CoinReward_Num", 20,
     countToTheEnd},
    {86, "SCORE 120000 WITH ALIEN ABDUCTOR ON!", 1000, 47, "AlienI.png", "ScoreWhileAlien", 120'000,
     countToTheEnd, "\n%d LEFT To SCORE"},
    {87, "PUT ON A NEW GLOVE DESIGN AND GO TILL ROUND 3", 1000, 41, "CostumeI.png"},
    {88, "FULLY UPGRADE 4 POWERUPS", 4500, 54, "UpgradeFullI.png", "FullUpgradeCount", 4, countToTheEnd},
    {89, "USE 8 AURA AND 10 BLASTS IN A GAME", 5000, 59, "AuraBlastI.png", aurasAndBlasts, 18,
     aurasAndBlastsLeft, ". %d AURA LEFT %d BLASTS LEFT"},
    {90, "REACH ROUND 5 WITHOUT LOSING ANY HEALTH", 5000, 59, "DontLoseLifeI.png"},
    {91, "TRY FIVE UNIQUE COSTUME-GLOVE PAIRS AND PLAY AT LEAST ONCE WITH EACH", 2500, 49, "CostumeI.png",
     costumePairs, 5, countToTheEnd, ". %d PAIRS DONE"},
    {92, "THROW 500 MISSILES IN AIR WITHOUT LETTING THEM HIT ANYTHING", 4500, 55, "MissileI.png",
     "MissileMissionCount", 500, countToTheEnd},
    {93, "DESTROY 35 BOSSES WITH BIMZO'S LEFT HAND. LAST HIT SHOULD BE WITH LEFT", 2500, 49, "OctoI.png",
     "TOTAL_MON_LEFTHAND", 35, countToTheEnd},
    {94, "DESTROY 2 PUPPETS SIMULTANOUSLY WITH POISON PUNCH FOR 75 TIMES", 1000, 50, "PoisonI.png",
     "Simultanously_Poison_Puppet", 75, countToTheEnd},
    {95, "REACH TILL ROUND 7 AND DIE WHILE FIGHTING BOSS", 5000, 56, "DontLoseLifeI.png"},
    {96, "COLLECT 1000 COINS WHILE DISCO AURA ON", 2500, 56, "DiscoAuraI.png", "CoinCollectedByDisco", 1000,
     countToTheEnd},
    {97, "COLLECT 2X POWERUP 3 TIME IN A GAME", 2000, 43, "2XI.png", Collect2XCountMission, 3, countInGame},
    {98, "DESTROY 80 PUPPETS USING CANDY BLAST", 1000, 52, "CandyBlastI.png", "Puppet_Killed_ByCandyBlast",
     80, countToTheEnd},
    {99, "BEAT YOUR OWN HIGH SCORE AGAIN!", 5000, 58, "ScoreI.png", "BestScoreTillNow", 0, highScore,
     " (%d IS THE PRESENT HIGH SCORE)", emptyOrFull},
    {100, "BURST 8 WEAPONS EACH OF 12 DIFFERENT MASK PUPPETS", 1500, 26, "MaskWeaponI.png",
     "WeaponBurst8MaskNum", 12, maskWeapons, ". %d MASKS DONE"},
    {101, "COLLECT SPIDER PUNCH 2 TIMES IN A GAME", 2500, 54, "SpiderI.png", CollectSpiderCountMission, 2,
     countInGame},
    {102, "PLAY WITH SPIDER PUNCH AND ALIEN ABDUCTOR IN THE SAME GAME FOR 3 DIFFERENT GAMES", 2500, 48,
     "PowerUpI.png", "alieanSpider_Count", 3, countToTheEnd},
    {103, "SHOOT 1000 BOMBS FROM ANGRY BOMB HEADGEAR", 5000, 60, "AngryBombI.png", "AngryBombCount", 1000,
     countToTheEnd},
    {104, "COLLECT SAME POWERUP TWO TIMES IN A SINGLE GAME", 1000, 18, "PowerUpI.png"},
    {105, "PLAY WITH DNA AND ANGRYBOMB HEADGEARS IN ONE GAME FOR 10 DIFFERENT GAMES", 2500, 60,
     "PowerUpI.png", "AngryDnaInOneGameCount", 2, twoHeadGears},
};

constexpr Mission noMission = {0, "MISSIONS ARE OVER! GREAT JOB", 5, 5, "CoinI.png"};

static_assert(std::ranges::all_of(missions, [](const Mission& mission) {
    return mission.number == &mission - missions + 1;
}));

}  // namespace

const Mission& findMission(int number) {
    return number >= 1 && number <= std::ssize(missions) ? missions[number - 1] : noMission;
}

std::string MissionView::text() const {
    const MissionCount count = mission.rule ? mission.rule(*this) : MissionCount{};
    std::string text(mission.text);
    // "... IN ONE GAME!" goes on as "... IN ONE GAME. 2 LEFT".
    if (count.ending.starts_with('.') && text.ends_with('!')) text.pop_back();
    const auto [first, second, third] = count.numbers;
    return fillText(LocalizedString(text + count.ending), {first, second, third});
}

float MissionView::filled() const { return mission.bar ? mission.bar(*this) : share(*this); }

int MissionView::count() const {
    if (const auto* key = std::get_if<std::string_view>(&mission.counter)) return counted(*key);
    if (const auto* counter = std::get_if<GameCounter>(&mission.counter)) return count(*counter);
    if (const auto* workOut = std::get_if<int (*)(const MissionView&)>(&mission.counter)) {
        return (*workOut)(*this);
    }
    return 0;
}

int MissionView::count(GameCounter counter) const { return game ? game->missionCounter(counter) : 0; }
