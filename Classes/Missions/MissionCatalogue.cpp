/*
 * Holds the table of missions and works out what the player is shown of one. A row carries its
 * text, prices and icon, the rule that fulfils it and the place of its count; findMission looks up
 * a single row, while allMissions hands out the table for rules to be attached to a fight or asked
 * at its end. A MissionView joins a row with the running game, if there is one, and calls the
 * row's own functions, which may ask the view for counts in turn. The table is constant, so
 * progress lives in the store or in the game.
 */
#include "Missions/MissionCatalogue.h"

#include <algorithm>

#include "App/Localisation.h"
#include "App/MissionSets.h"
#include "Missions/MissionConditions.h"
#include "Missions/MissionTexts.h"
#include "text/TextFormat.h"

namespace {

using enum GameCounter;
using enum PowerUpType;

// For missions that are fulfilled outside a game: look where their name is used.
constexpr std::monostate elsewhere;

// What findMission answers for a number it does not serve, so that callers always have a row to
// show. Its number 0 belongs to no row of the table, and with elsewhere for a rule neither a fight
// nor the end of a game can complete it.
constexpr Mission noMission = {0, "MISSIONS ARE OVER! GREAT JOB", 5, 5, "CoinI.png", elsewhere};

// Makes a row that has a rule and a count but borrows what is shown from noMission. Counter and
// target may be left out where nothing is counted up, as in 131; 162 gives both, a stored key and
// 20. As the rule is a FightRule, FightMissions makes a listener for each of these rows too.
constexpr Mission unserved(int number, FightRule when, Mission::Counter counter = {}, int target = 0) {
    return {number,         noMission.text, noMission.coins, noMission.skipZonts,
            noMission.icon, when,           counter,         target};
}

// Rows are filled by position, so a member near the end could only be given along with all those
// before it. This sets it on a copy instead, and the copy goes into the table while it is being
// compiled. The note has to be a plain function: it has no row or view to work with and takes no
// arguments.
constexpr Mission lookingBack(void (*note)(), Mission mission) {
    mission.note = note;
    return mission;
}

// The mission is completed and recorded like others, but its listener does not tell the fight of
// it with MissionCompleted. Only the listener looks at this flag: judgeGameOverMissions answers a
// completed mission whatever stands here, so wrapping a row with an EndRule would not keep it out
// of that list.
constexpr Mission withoutBanner(Mission mission) {
    mission.hasBanner = false;
    return mission;
}

// After the number and the text come the coins, the price of skipping, the icon, the rule, the
// counter, its target, the function that works out the numbers for the text, the ending of the
// text, and the bar; rows stop where they need no more. Where one event is both judged and used to
// restart a count, as PowerUpEnded is in 42 and 77, keep the judging rule before the restart:
// heard the other way round, the count would be 0 before it is compared with 40 or 50. A new
// mission goes in after 105, before the unserved rows.
constexpr Mission missions[] = {
    {1, "COLLECT 100 COINS IN ONE GAME", 500, 6, "CoinI.png", reaches<CoinsGained>, CoinCount, 100,
     countInGame, ". %d LEFT TO COLLECT"},
    {2, "SEE THOSE SHINY POWERUPS? COLLECT ONE", 500, 6, "PowerUpI.png", happens<PowerUpTaken>},
    {3, "DESTROY 40 PUPPETS OVERALL", 500, 6, "DestroyPupI.png", counts<EnemyKilled>, Key("Pups_Killed"), 40,
     countDown},
    {4, "USE AURA 2 TIMES IN ONE GAME", 500, 12, "MisAuraI.png", counts<AuraUsed>, AuraCount, 2, aurasInGame,
     ". CLICK ON BOTTOM LEFT ICON IN THE GAME"},
    {5, "MAKE A SCORE OF 3000 IN ONE GAME", 500, 7, "ScoreI.png", reaches<ScoreGained>, GameScore, 3000},
    {6, "REVIVE BIMZO ONCE AFTER HE DIES", 500, 7, "ReviveI.png", happens<HeroRevived>},
    {7, "USE BLASTS 3 TIMES IN A GAME", 500, 18, "BlastI.png", counts<BlastUsed>, BlastCount, 3, blastsInGame,
     ". CLICK ON BOTTOM RIGHT ICON IN THE GAME"},
    {missionNumbers::arcadeParts, "COLLECT 2 PARTS OF BULLET BAMM", 500, 18, "ArcadeI.png", elsewhere,
     keys::arcadePartsFound, 2, arcadeParts},
    {9, "PLAY WITH GOLDEN PUNCH EQUIPPED", 500, 8, "GoldenPunchI.png",
     happens<PowerUpTaken, taken<GoldenPunch>>},
    {10, "COLLECT BULLET BAMM GEAR 3 TIMES", 500, 20, "ArcadeI.png", counts<PowerUpTaken, taken<ArcadeGear>>,
     Key("Arcade_Collected_Count"), 3, countDown},
    {11, "USE BLAST WHILE FIGHTING OCTO BOSS", 500, 14, "OctoI.png", happens<BlastUsed, isOctopusFight>},
    {12, "SLAY THE ELECTRO-SHIELD OF PUPPETS 10 TIMES", 500, 14, "ShieldI.png", counts<ShieldBroken>,
     Key("TOTAL_SHIELD_SLAY"), 10, countDown},
    {13, "COLLECT FIRE PUNCH AND BURN 20 PUPPETS", 500, 14, "FirePunchI.png",
     counts<EnemyKilled, killsUnder<FirePunch>>, Key("PUPDIE_COUNT_BY_2"), 20, countDown},
    {missionNumbers::auraPacks, "BUY 3 AURA", 500, 20, "MisAuraI.png", elsewhere, keys::auraPacksBought, 3,
     countDown},
    {missionNumbers::beeParts, "COLLECT ALL BEE PUNCH POWERUP PARTS", 1000, 20, "BeePunchI.png", elsewhere,
     keys::beePartsFound, 5, countDown},
    {16, "DESTROY 30 PUPPETS IN ONE GAME WITHOUT LOSING ANY HEALTH", 1000, 16, "DontLoseLifeI.png",
     all<restarts<HeartsLost>, counts<EnemyKilled, unhurtSince<Span::Kill>>>, PupDead, 30, countInGame,
     ".%d LEFT"},
    {missionNumbers::timeUpgrade, "DO 1 TIME UPGRADE OF ANY 1 POWERUP", 500, 11, "TimeI.png", elsewhere},
    {18, "COMPLETE ROUND 1 WITHOUT COLLECTING ANY COINS", 500, 11, "DontCoinI.png",
     happens<RoundWon, isFirstWithoutCoins>},
    {19, "COLLECT 200 COINS USING LASER LOOPER", 1000, 22, "LaserI.png",
     counts<CoinBagTaken, coinsUnder<LaserGear>>, Key("COIN_PW_8"), 200, laserCoins},
    {missionNumbers::magnet, "ACTIVATE MAGNET OF ANY POWERUP FROM POWERUP SCREEN", 500, 17, "MagentI.png",
     elsewhere},
    {21, "DIE BY HITTING THOSE SPIKY SHIELD 7 TIMES", 500, 12, "ShieldI.png", counts<HeroDying, isByShield>,
     Key("DIE_BY_SHIELD"), 7, countDown},
    {22, "ACTIVATE DISCO AURA DURING FIGHT WITH OCTO BOSS", 500, 18, "OctoI.png",
     happens<AuraUsed, isOctopusInDisco>},
    {23, "LAUNCH 8 MISSILES IN A ROW WITHOUT HITTING ANY PUPPET", 1000, 54, "MissileI.png",
     all<restarts<PowerUpTaken>, restarts<ShotEnded, isMissileHit>, counts<ShotEnded, isMissileMissed>>,
     BombThrownCount, 8, countInGame},
    {24, "REACH FOURTH ROUND. DID YOU KNOW THE GAME IS ENDLESS?", 1000, 18, "ScoreI.png",
     happens<RoundReady, isRound<4>>},
    {25, "WEAR 'AGENT BIM' COSTUME & USE BIMZO'S LEFT HAND TO DESTROY 100 PUPPETS", 1500, 24, "SuitI.png",
     counts<EnemyKilled, isByAgentsLeftHand>, Key("KILL_BY_LEFT"), 100, countDown},
    {26, "COLLECT EXACTLY 105 COINS IN A GAME", 1500, 24, "CoinI.png", isNearestTo105, CoinCount, 105,
     exactCoins, ". %d COLLECTED", emptyOrFull},
    {27, "DESTROY ONE BOSS WITHOUT LOSING ANY HEALTH", 1000, 19, "DontLoseLifeI.png",
     happens<BossKilled, unhurtSince<Span::BossFight>>},
    {missionNumbers::newGlove, "BUY ANY ONE GLOVE DESIGN AND TRY IT ON BIMZO", 1000, 20, "CostumeI.png",
     elsewhere},
    {29, "MAKE A SCORE THAT IS DIVISIBLE BY 7", 500, 15, "ScoreI.png", isMultipleOf<7>},
    {30, "CROSS 2 ROUNDS WITHOUT LOSING HEALTH. READY FOR THE CHALLENGE?", 1500, 25, "DontLoseLifeI.png",
     happens<RoundWon, leadsUnhurtTo<3>>},
    {missionNumbers::freezeRepair, "REPAIR FREEZE PUNCH AFTER USING IT IN THE GAME", 500, 21,
     "FreezeRechargeI.png", elsewhere},
    {32, "COLLECT 1000 COINS IN ONE GAME", 1000, 21, "CoinI.png", reaches<CoinsGained>, CoinCount, 1000,
     countInGame},
    {33, "BOSSES HAVE SPIKY SHIELDS. HIT THEM 2 TIMES IN ONE GAME", 500, 16, "ShieldI.png",
     counts<HeartsLost, isBossShield>, HurtByMonShieldCount, 2, countInGame, ". %d LEFT", emptyOrReached},
    {34, "MAKE A SCORE OF 80000 IN ONE GAME", 2000, 27, "ScoreI.png", reaches<ScoreGained>, GameScore,
     80'000},
    {missionNumbers::newClothes, "TRY ANY NEW COSTUME ON BIMZO. GO GRAB!", 1000, 22, "CostumeI.png",
     elsewhere},
    {36, "COLLECT 175 COIN BAGS IN ONE GAME WITHOUT MISSING ANY BAGS", 1000, 22, "CoinI.png",
     all<restarts<CoinBagMissed>, counts<CoinsGained, noBagMissed>>, CoinBagCount, 175, coinBagsInARow,
     ". %d COLLECTED"},
    {37, "DESTROY 10 PUPPETS WITH MISSILE GEAR WITHOUT COLLECTING ANY COINS", 1000, 28, "MissileI.png",
     all<restarts<PowerUpTaken>, restarts<CoinBagTaken, isShot>,
         counts<EnemyKilled, killsUnderWithoutCoins<MissileGear>>>,
     PupDeadByMissile, 10, countInGame},
    {38, "REACH ROUND 6. STACK UP YOUR AURAS AND BLASTS!", 2000, 28, "ScoreI.png",
     happens<RoundReady, isRound<6>>},
    {39, "HIT 250 FLYING WEAPONS THAT ARE THROWN BY PUPPETS", 2000, 28, "HitWeaponI.png",
     counts<WeaponDestroyed, isPunchedOrShot>, Key("TOTAL_WEAPON_HIT"), 250, countToTheEnd},
    {40, "CROSS 3 ROUNDS WITHOUT COLLECTING ANY POWERUP AND WITHOUT REVIVING EVEN ONCE", 1000, 24,
     "NoPowerUpI.png", happens<RoundWon, isThirdWithoutHelp>},
    lookingBack(noteAchievements, {41, "COMPLETE 2 NEW ACHIEVEMENTS. GO TO 'ME' LAYER TO HAVE A LOOK", 2000,
                                   29, "AchievmentDone.png", hasTwoNewAchievements}),
    {42, "COLLECT EXACTLY 40 COINS IN ONE FIRE PUNCH SESSION UNTIL IT GOES", 2000, 29, "FirePunchI.png",
     all<restarts<GameBegins>, restarts<PowerUpTaken, taken<FirePunch>>,
         adds<CoinBagTaken, coinsUnder<FirePunch>>, hitsExactly<PowerUpEnded, ended<FirePunch>>,
         restarts<PowerUpEnded, ended<FirePunch>>>,
     Key("COIN_PW_2"), 40, firePunchCoins, ". %d COLLECTED", emptyOrFull},
    {43, "SLAY THE ELECTRO-SHIELD OF PUPPETS WITH LASER HELMET 50 TIMES", 2500, 30, "LaserI.png",
     counts<ShieldBroken, under<LaserGear>>, Key("LASER_SHIELD_SLAY"), 50, laserShields},
    {missionNumbers::arcadeUpgrades, "UPGRADE BULLET BAMM FULLY AND FEEL THE DELIGHT!", 1500, 30,
     "ArcadeI.png", elsewhere},
    {45, "BURST 30 FIRE BALLS OF HYDRA IN ONE GAME", 1500, 25, "HydraI.png",
     counts<WeaponDestroyed, isPunched<WeaponId::HydraFire>>, BimzoHitHydraBallsCount, 30, countInGame},
    {46, "DONT GET HURT IN 2 COIN MAGNET SESSIONS IN ONE GAME!", 1000, 47, "MagentI.png",
     counts<PowerUpEnded, unhurtInMagnet>, NoHurtInMagnetCount, 2, countInGame},
    {47, "DESTROY 25 PUPPETS IN ONE BEE PUNCH SESSION", 500, 26, "BeePunchI.png",
     all<restarts<PowerUpTaken>, counts<EnemyKilled, killsUnder<BeePunch>>>, PupDeadByBeePunch, 25,
     countInGame},
    {48, "USE 2 BLASTS DURING SAME BOSS FIGHT WITHOUT LOSING ANY HEALTH", 500, 21, "BlastI.png",
     all<restarts<HeartsLost, isBossFight>, restarts<BossKilled>, counts<BlastUsed, isBossFight>>,
     BlastCountWhileBoss, 2, countInGame},
    {49, "DESTROY 8 PUPPETS WITH ELECTRIC PUNCH WITHOUT COLLECTING ANY COINS", 500, 27, "ElectricI.png",
     all<restarts<PowerUpTaken>, restarts<CoinBagTaken, under<ElectricPunch>>,
         counts<EnemyKilled, killsUnderWithoutCoins<ElectricPunch>>>,
     PupDeadByElectric, 8, countInGame},
    {50, "COLLECT ALL COINS IN 5 COIN SHOWER SESSIONS!", 500, 22, "CoinShowerI.png",
     counts<PowerUpEnded, caughtAllUnder<CoinShower>>, Key("AllCoins_CoinShower"), 5, countDown, " %d LEFT"},
    {51, "COLLECT 3 COIN BAGS AT A TIME USING BLAST! DO IT 5 TIMES!", 1500, 27, "BlastI.png",
     counts<CoinBagsBlasted, isThreeAtOnce>, Key("times_Blast3"), 5, countDown, " %d LEFT"},
    {52, "PLAY 10 COIN MAGNET SESSIONS WITHOUT GETTING HURT AT ALL!", 1000, 23, "MagentI.png",
     counts<PowerUpEnded, unhurtInMagnet>, Key("noHurt_Coin"), 10, countDown, " %d LEFT"},
    {53, "BEAT YOUR OWN HIGH SCORE", 3000, 33, "ScoreI.png", isBestScore, keys::bestScore, 0, highScore,
     ". (%d IS THE PRESENT HIGH SCORE)", emptyOrFull},
    lookingBack(noteClothes, {54, "PLAY WITH TWO DIFFERENT COSTUMES", 1000, 23, "CostumeI.png",
                              counts<GameBegins, hasOtherClothes>, Key("Old_CostumeNum"), 2, countToTheEnd}),
    {55, "END A GAME BY EXACTLY COLLECTING 190 COINS AND MAKING A SCORE OF 4500", 1000, 24, "ScoreI.png",
     is190CoinsAnd4500Points},
    {56, "DESTROY 200 PUPPETS WITH DNA MUTATOR", 1500, 34, "DNAI.png",
     counts<EnemyKilled, killsUnder<DnaGear>>, Key("PUPDIE_COUNT_BY_10"), 200, countToTheEnd},
    {57, "COLLECT ALL COINS WITH HANDS BEFORE IT REACHES THE HEAD IN 3 COIN MAGNET SESSIONS", 1000, 24,
     "MagentI.png", counts<PowerUpEnded, byHandInMagnet>, Key("coinByHandCoinSession"), 3, countToTheEnd},
    {58, "DESTROY 150 PUPPETS WITH ONLY LEFT HAND WHILE NEBULA AURA", 1500, 35, "NebulaI.png",
     counts<EnemyKilled, isByLeftHandInNebula>, Key("HitByLeftHandWhileNebula"), 150, countToTheEnd},
    {missionNumbers::friendsToInvite, "INVITE 10 FACEBOOK FRIENDS", 3000, 35, "CoinI.png", elsewhere,
     keys::friendsInvited, 10, countToTheEnd, ". %d LEFT", alwaysEmpty},
    {60, "DESTROY 2 PUPPETS AT ONCE 150 TIMES", 1500, 30, "DestroyPupI.png",
     counts<EnemyKilled, isSecondOfPair>, Key("Simultanously_Killed_Puppet"), 150, countToTheEnd},
    {61, "COLLECT 50 SPIN TOKENS", 3000, 36, "KeyI.png", counts<KeyTaken>, Key("Key_Count_Mission"), 50,
     countToTheEnd},
    {62, "DESTROY 57 PUPPETS WITH ANY BLAST", 1500, 36, "BlastI.png", counts<EnemyKilled, isByBlast>,
     Key("Puppet_Killed_ByBlast"), 57, countToTheEnd},
    {63, "COLLECT ALL COINS IN 11 DNA MUTATOR SESSIONS", 3000, 36, "DNAI.png",
     counts<PowerUpEnded, caughtAllUnder<DnaGear>>, Key("AllCoinWhileDNACount"), 11, countToTheEnd},
    {64, "COLLECT 10 SPIN TOKENS WITH SPIDER PUNCH", 2000, 37, "KeyI.png",
     counts<KeyTaken, under<SpiderPunch>>, Key("Key_Collected_By_Spider"), 10, countToTheEnd},
    {65, "MAKE A SCORE THAT IS AN EVEN MULTIPLE OF 1430", 3500, 37, "ScoreI.png", isMultipleOf<2860>},
    {66, "USE 3 FREE REVIVES", 2000, 32, "ReviveI.png", counts<FreeReviveUsed>, Key("freeReviveCount"), 3,
     countToTheEnd},
    {67, "DESTROY 100 WEAPONS BY HEAD WHILE ELECTRO AURA", 2000, 38, "ElectroAuraI.png",
     counts<WeaponDestroyed, isBurntByElectroAura>, Key("WeaponDestroiedCount"), 100, countToTheEnd},
    {68, "COLLECT SPIN TOKENS EQUAL TO MULTIPLE OF 3 IN A GAME", 1000, 28, "KeyI.png",
     happens<GameOver, keysAreInThrees>},
    {69, "USE BLAST 9 TIMES IN A GAME", 1000, 33, "BlastI.png",
     all<restarts<GameBegins>, counts<BlastUsed>, restarts<GameEnds>>, Key("useBlasterMissionCount"), 9,
     countInGame},
    {70, "REACH ROUND 2 WITHOUT LOSING ANY HEALTH AND WITHOUT COLLECTING ANY COINS", 1000, 29,
     "NoHealNoCoinI.png", happens<RoundWon, isFirstWithoutCoinsAndWhole>},
    {71, "USE AURA 30 TIMES", 1000, 34, "MisAuraI.png", counts<AuraUsed>, Key("useAuraMissionCount"), 30,
     countToTheEnd},
    {72, "REACH TILL ROUND 5 AND DIE WHILE FIGHTING BOSS", 3500, 39, "OctoI.png",
     happens<HeroDying, isBossOfRound<5>>},
    {73, "SLAY SHIELD 10 TIMES IN EACH OF 8 ELECTRIC PUNCH SESSIONS", 1000, 42, "ShieldI.png",
     counts<ShieldBroken, isTenthElectricShield>, Key("ElectricShieldSlayCount"), 8, electricShields,
     ". %d TIMES DONE"},
    withoutBanner({74, "COLLECT 12 POWERUPS IN A GAME", 2000, 42, "PowerUpI.png", reaches<PowerUpTaken>,
                   PowerUpCollectedCountMission, 12, countInGame}),
    {75, "REACH TILL ROUND 5 WITHOUT REVIVING BIMZO EVEN ONCE!", 4000, 48, "Round5I.png",
     happens<RoundReady, isRoundWithoutRevival<5>>},
    {76, "HAVE ATLEAST 3 POWERUPS AS BROKEN ITEMS AT THE SAME TIME", 2000, 43, "ExhaustPowerUpI.png",
     hasThreeBrokenPowerUps},
    {77, "COLLECT EXACTLY 50 COINS WITH POISON PUNCH IN ONE SESSION", 2500, 58, "PoisonI.png",
     all<restarts<PowerUpTaken>, adds<CoinsGained, coinsInPoison>, reaches<PowerUpEnded, ended<PoisonPunch>>,
         restarts<PowerUpEnded, ended<PoisonPunch>>, reaches<HeroDying>, restarts<HeroDying>>,
     CollectCoinByPoison, 50, countInGame, ". %d LEFT", emptyOrFull},
    {missionNumbers::friendsToBeat, "BEAT 3 OF YOUR FACEBOOK FRIEND'S SCORE", 2000, 43, "ScoreI.png",
     elsewhere},
    {79, "PLAY ONE GAME WITH BASE MULTIPLIER AS 5X. COSTUMES INCREASE YOUR BASE MULTIPLIER", 1000, 38,
     "XPI.png", happens<GameBegins, hasFiveTimesMultiplier>},
    {80, "COLLECT ALIEN ABDUCTOR 2 TIMES IN A GAME", 2000, 50, "AlienI.png",
     counts<PowerUpTaken, taken<AlienGear>>, CollectAlienCountMission, 2, countInGame},
    {81, "REVIVE 3 TIMES IN A ROW", 2000, 44, "ReviveI.png", reaches<HeroRevived>, BimzoReviveCount, 3,
     countInGame},
    {82, "USE AURA WHILE SHINY POWERUP BUBBLE IS ON SCREEN 20 TIMES", 1000, 40, "MisAuraI.png",
     counts<PowerUpBagBurstByAura>, Key("auraWhilePow"), 20, countToTheEnd},
    {83, "REACH ROUND 4 WITHOUT COLLECTING ANY POWERUP", 1000, 40, "NoPowerUpI.png",
     happens<RoundReady, isRoundWithoutPowerUps<4>>},
    lookingBack(noteCoins, {84, "HAVE %d COINS AND PLAY ONCE LIKE A RICH MAN", 1000, 40, "CoinI.png",
                            isTenThousandRicher, keys::coins, 20'000, richMan, ". %d COINS LEFT TO COLLECT"}),
    {missionNumbers::spinBoxCoins, "COLLECT THE COIN REWARD FROM MAGIC SPIN 20 TIMES", 2500, 47, "BoxI.png",
     elsewhere, keys::coinPrizesWon, 20, countToTheEnd},
    {86, "SCORE 120000 WITH ALIEN ABDUCTOR ON!", 1000, 47, "AlienI.png", counts<ScoreGained, pointsWithAlien>,
     Key("ScoreWhileAlien"), 120'000, countToTheEnd, "\n%d LEFT To SCORE"},
    lookingBack(noteGlove, {87, "PUT ON A NEW GLOVE DESIGN AND GO TILL ROUND 3", 1000, 41, "CostumeI.png",
                            happens<RoundReady, isThirdRoundInNewGlove>}),
    {missionNumbers::fullUpgrades, "FULLY UPGRADE 4 POWERUPS", 4500, 54, "UpgradeFullI.png", elsewhere,
     keys::fullUpgrades, 4, countToTheEnd},
    withoutBanner({89, "USE 8 AURA AND 10 BLASTS IN A GAME", 5000, 59, "AuraBlastI.png",
                   all<reaches<AuraUsed>, reaches<BlastUsed>>, aurasAndBlasts, aurasAsked + blastsAsked,
                   aurasAndBlastsLeft, ". %d AURA LEFT %d BLASTS LEFT"}),
    {90, "REACH ROUND 5 WITHOUT LOSING ANY HEALTH", 5000, 59, "DontLoseLifeI.png",
     happens<RoundWon, leadsUnhurtTo<5>>},
    lookingBack(noteFirstPair, {91, "TRY FIVE UNIQUE COSTUME-GLOVE PAIRS AND PLAY AT LEAST ONCE WITH EACH",
                                2500, 49, "CostumeI.png", reaches<GameBegins, noteCostumePair>, costumePairs,
                                pairsOfCostumes, countToTheEnd, ". %d PAIRS DONE"}),
    {92, "THROW 500 MISSILES IN AIR WITHOUT LETTING THEM HIT ANYTHING", 4500, 55, "MissileI.png",
     counts<ShotEnded, isMissed>, Key("MissileMissionCount"), 500, countToTheEnd},
    {93, "DESTROY 35 BOSSES WITH BIMZO'S LEFT HAND. LAST HIT SHOULD BE WITH LEFT", 2500, 49, "OctoI.png",
     counts<BossDying, isLeftHanded>, Key("TOTAL_MON_LEFTHAND"), 35, countToTheEnd},
    {94, "DESTROY 2 PUPPETS SIMULTANOUSLY WITH POISON PUNCH FOR 75 TIMES", 1000, 50, "PoisonI.png",
     counts<EnemyKilled, isPoisonedPair>, Key("Simultanously_Poison_Puppet"), 75, countToTheEnd},
    {95, "REACH TILL ROUND 7 AND DIE WHILE FIGHTING BOSS", 5000, 56, "DontLoseLifeI.png",
     happens<HeroDying, isBossOfRound<7>>},
    {96, "COLLECT 1000 COINS WHILE DISCO AURA ON", 2500, 56, "DiscoAuraI.png",
     counts<CoinsGained, coinsInDisco>, Key("CoinCollectedByDisco"), 1000, countToTheEnd},
    {97, "COLLECT 2X POWERUP 3 TIME IN A GAME", 2000, 43, "2XI.png", counts<PowerUpTaken, taken<DoubleScore>>,
     Collect2XCountMission, 3, countInGame},
    {98, "DESTROY 80 PUPPETS USING CANDY BLAST", 1000, 52, "CandyBlastI.png",
     counts<EnemyKilled, isByCandyBlast>, Key("Puppet_Killed_ByCandyBlast"), 80, countToTheEnd},
    {99, "BEAT YOUR OWN HIGH SCORE AGAIN!", 5000, 58, "ScoreI.png", isBestScore, keys::bestScore, 0,
     highScore, " (%d IS THE PRESENT HIGH SCORE)", emptyOrFull},
    {100, "BURST 8 WEAPONS EACH OF 12 DIFFERENT MASK PUPPETS", 1500, 26, "MaskWeaponI.png",
     counts<WeaponDestroyed, isLastWeaponOfMask>, Key("WeaponBurst8MaskNum"), 12, maskWeapons,
     ". %d MASKS DONE"},
    {101, "COLLECT SPIDER PUNCH 2 TIMES IN A GAME", 2500, 54, "SpiderI.png",
     counts<PowerUpTaken, taken<SpiderPunch>>, CollectSpiderCountMission, 2, countInGame},
    {102, "PLAY WITH SPIDER PUNCH AND ALIEN ABDUCTOR IN THE SAME GAME FOR 3 DIFFERENT GAMES", 2500, 48,
     "PowerUpI.png", counts<PowerUpTaken, completesPair<SpiderPunch, AlienGear>>, Key("alieanSpider_Count"),
     3, countToTheEnd},
    {103, "SHOOT 1000 BOMBS FROM ANGRY BOMB HEADGEAR", 5000, 60, "AngryBombI.png", counts<ShotFired, isBomb>,
     Key("AngryBombCount"), 1000, countToTheEnd},
    {104, "COLLECT SAME POWERUP TWO TIMES IN A SINGLE GAME", 1000, 18, "PowerUpI.png",
     happens<PowerUpTaken, isSecondOfItsKind>},
    {105, "PLAY WITH DNA AND ANGRYBOMB HEADGEARS IN ONE GAME FOR 10 DIFFERENT GAMES", 2500, 60,
     "PowerUpI.png", counts<PowerUpTaken, completesPair<DnaGear, AngryBombGear>>,
     Key("AngryDnaInOneGameCount"), 2, twoHeadGears},

    // No set serves these, but they are counted.
    unserved(131, happens<ScoreGained, is1500UnhitByWeapons>),
    unserved(133, all<restarts<CoinBagTaken, isShot>, counts<EnemyKilled, killsUnderGearWithoutCoins>>,
             Key("PUP_DEAD_BY_HG"), 30),
    unserved(162, counts<EnemyKilled, killsUnder<MissileGear>>, Key("PUPDIE_COUNT_BY_9"), 20),
    unserved(163, counts<PowerUpTaken, taken<PoisonPunch>>, Key("PW_COUNT_6"), 5),
    unserved(164, counts<PowerUpTaken, taken<MissileGear>>, Key("PW_COUNT_9"), 5),
    unserved(170, counts<CoinBagTaken, coinsUnder<MissileGear>>, Key("COIN_PW_9"), 200),
    unserved(172, counts<WeaponDestroyed, isPunched<WeaponId::Dagger>>, SwordHitCount, 30),
    unserved(173, counts<EnemyHurt, isElectricSecondHurt>, ElectricHurtTwiceCount, 3),
};

// Numbers run on from 1 as far as the ranks have sets for them: more missions need more ranks.
constexpr int lastServed = lastMissionOf(lastSetToFulfil);
// Searches for the first row whose number is not its index plus 1, and wants it to be the one
// right behind the last served. Today that is 131, which stands at index 105 where 106 would fit.
// A gap, a swap or a changed constant in missionNumbers stops the search earlier, and a served
// mission added without a rank for it stops it later; either way the build fails.
static_assert(std::ranges::find_if_not(missions, [](const Mission& mission) {
                  // The row must come in by reference: its index is worked out from its address,
                  // and a copy would have another one.
                  return mission.number == &mission - missions + 1;
              }) == missions + lastServed);

}  // namespace

// The assertion above is what allows the number to serve as an index: 1 reads missions[0] and 105
// reads missions[104]. 0, negative numbers and anything past the last served give noMission, even
// 131, which does have a row. The reference is to a constant and stays good while the program
// runs.
const Mission& findMission(int number) {
    return number >= 1 && number <= lastServed ? missions[number - 1] : noMission;
}

// Nothing is copied, and the unserved rows are included. Whether a mission is active for the
// player is not decided here: the listeners and the judging at the end of a game ask missions()
// about it.
std::span<const Mission> allMissions() { return missions; }

// The row's tells answers the numbers and an ending; a row without it keeps its text alone. The
// ending is joined on before LocalizedString is asked and the numbers are filled in afterwards, so
// what is looked up is the whole sentence with its %d still in it. A change to a row's text or
// ending therefore changes what is looked up as well.
std::string MissionView::text() const {
    const MissionCount count = mission.tells ? mission.tells(*this) : MissionCount{};
    // A copy, since the last character may be cut off and the row is constant. An ending that
    // opens with a space, like the " %d LEFT" of row 50, leaves the '!' where it is.
    std::string text(mission.text);
    // "... IN ONE GAME!" goes on as "... IN ONE GAME. 2 LEFT".
    if (count.ending.starts_with('.') && text.ends_with('!')) text.pop_back();
    // All three numbers are handed on, however many the text has room for: the ending of row 89
    // takes two, that of row 1 takes one.
    const auto [first, second, third] = count.numbers;
    return fillText(LocalizedString(text + count.ending), {first, second, third});
}

// A row brings its own bar where a plain share of the target would mislead: 105 coins have to be
// met exactly in 26, so it takes emptyOrFull. The others fall back on share, which is thus also
// asked about rows such as 2, with no counter and a target of 0.
float MissionView::filled() const { return mission.bar ? mission.bar(*this) : share(*this); }

// The counter holds one kind at a time, so at most one of these tests succeeds. A listener's count
// comes through here as well, which means that restart takes off the very number that the player
// would be shown.
int MissionView::count() const {
    // Such a count outlasts the game and needs none to be running. The key's spelling is part of
    // the player's save: putting right a name like alieanSpider_Count would start that mission
    // from nothing.
    if (const auto* key = std::get_if<Key>(&mission.counter)) return counted(*key);
    // For some of these, CoinCount among them, missionCounter answers from the facts or the state
    // of the fight and not from the slots that add fills. A row with such a counter needs a rule
    // that only looks at the number, as reaches does in row 1; adding to it or restarting it would
    // not move what is read here.
    if (const auto* counter = std::get_if<GameCounter>(&mission.counter)) return count(*counter);
    // The function gets the whole view and may ask it for any GameCounter by name. It must not
    // call count() without an argument, which would lead straight back here and never end.
    if (const auto* workOut = std::get_if<int (*)(const MissionView&)>(&mission.counter)) {
        return (*workOut)(*this);
    }
    // Missions done at a stroke, such as 2, name no counter and end here. A restart then finds 0
    // and adds nothing.
    return 0;
}

// Without a running game, counts that end with a game read as 0, so a mission can be shown outside
// a fight too.
int MissionView::count(GameCounter counter) const { return game ? game->missionCounter(counter) : 0; }
