// The names under which the player's progress is stored, so that a mistyped one doesn't compile. Each text
// stands once, as every saved game has it, misspellings included. The keys of items stand in the items'
// tables, and what a single file keeps for itself stands there.
#pragma once

#include <string>
#include <string_view>
#include <type_traits>

// A bare text in quotes is no key; one that was put together from an item's or a mission's number is.
struct Key : std::string_view {
    constexpr Key() = default;
    constexpr explicit Key(const char* text) : std::string_view(text) {}
    Key(const std::string& text) : std::string_view(text) {}  // which has to outlive the key
};
static_assert(!std::is_convertible_v<const char*, Key>);

namespace keys {

// What the player holds.
inline constexpr Key coins("Coin_Count");
inline constexpr Key zonts("Zont_Count");
inline constexpr Key auras("Aura_Count");
inline constexpr Key blasts("Blast_Count");
inline constexpr Key revives("Revive_Count");
inline constexpr Key spinTokens("Total_Keys");

// How far he has come.
inline constexpr Key rank("Player_Level");  // getPlayerLevel() asks it
inline constexpr Key xp("Player_XP");       // within the rank
inline constexpr Key bestScore("BestScoreTillNow");
inline constexpr Key gamesPlayed("GamePlay_Sessions");  // the running one included
inline constexpr Key mostRounds("TheaterReached_Count");
inline constexpr Key lastTheater("TheaterNum_Die");
inline constexpr Key baseMultiplier("Current_Multiplier");
inline constexpr Key stars("Star_Collected");  // towards the next base multiplier
inline constexpr Key roundsInRank("RoundsTillRankUp");
inline constexpr Key doubleCoinGames("Double_Coin");  // left
inline constexpr Key scorePrize("Score_Multiplier");
inline constexpr Key lastRewardDay("DayOfDailyReward");

// What he wears: the design's number.
inline constexpr Key wornGlove("Costume_Punch");
inline constexpr Key wornClothes("Costume_Cloth");
inline constexpr Key wornAura("Aura_Equipped");
inline constexpr Key wornBlast("Blast_Equipped");

// How many he has bought.
inline constexpr Key glovesBought("Total_Bought_Costume_Glove_Count");
inline constexpr Key clothesBought("Total_Bought_Costume_Jacket_Count");
inline constexpr Key auraDesignsBought("Total_AuraDesign_Bought_Count");
inline constexpr Key blastDesignsBought("Total_BlasterType_Bought_Count");
inline constexpr Key punchesBought("PowerUp_Punch_Count");
inline constexpr Key gearsBought("PowerUp_HeadGear_Count");

// Power-ups that a game offers before others, by their numbers.
inline constexpr Key chosenPowerUp("Priority_PowerUp");
inline constexpr Key newestPowerUp("Powerup_Priority");  // bought since the last game
inline constexpr Key onlyPunch("Magic_Punch");           // comes in place of every other one
inline constexpr Key onlyGear("Magic_HeadGear");
inline constexpr Key auraTime("Time_Aura");  // clock ticks

// Settings.
inline constexpr Key music("Music_State");  // 1 on, 2 off
inline constexpr Key effects("SFX_State");  // 0 on, 1 off
inline constexpr Key language("Current_Language");
inline constexpr Key previousLanguage("Previous_Language");

// What he has been shown. Lessons on specials: 1 due, 2 given.
inline constexpr Key firstLesson("Tut_Played");
inline constexpr Key auraLesson("ifAuraTut");
inline constexpr Key blastLesson("ifBlastTut");
inline constexpr Key powerUpShopVisited("PowerUp_GameOnBoard");
inline constexpr Key costumesShopVisited("Costume_GameOnBoard");
inline constexpr Key boostersShopVisited("Decore_GameOnBoard");
inline constexpr Key goalsVisited("Me_GameOnBoard");
inline constexpr Key introFilms("Video_Called");
inline constexpr Key askedAtRank2("SecondLevelRate");

// What one screen leaves for another.
inline constexpr Key isNotFromGame("NotFromGame");
inline constexpr Key showsGameCentre("IfShowGameCentre");
inline constexpr Key loadingForm("UILoad");
inline constexpr Key scoresLook("Get_Score");
inline constexpr Key openedByNotification("Open_From_Facebook_Notification");
inline constexpr Key friendsMessages("NewFbMessages");

// Missions.
inline constexpr Key missionSet("Current_Mission_Set");
inline constexpr Key missionsCompleted("CompletedMissionCount");
inline constexpr Key missionsSkippedInRank("MissionSkippedInRank");
inline constexpr Key arcadePartsFound("NO_OF_PARTS_MISSION_ARCADE_GEAR");
inline constexpr Key beePartsFound("NO_OF_PARTS_MISSION_PUNCH_BEE");
inline constexpr Key auraPacksBought("Total_AuraBought");
inline constexpr Key coinPrizesWon("CoinReward_Num");
inline constexpr Key fullUpgrades("FullUpgradeCount");
inline constexpr Key friendsInvited("InvitedFriendsCount");
inline std::string missionInSlot(int slot) { return "MissionSlot_" + std::to_string(slot); }
inline std::string missionState(int slot) { return "Completed_Mission" + std::to_string(slot); }

// How things stood when a mission came that looks back at them.
inline constexpr Key clothesBefore("Old_Costume");
inline constexpr Key coinsBefore("Mission_Coin_Count");
inline constexpr Key gloveBefore("costumeWhileMission");
inline constexpr Key pairClothesBefore("previousCotumeCloth");
inline constexpr Key pairGloveBefore("previousCotumeGlove");
inline constexpr Key achievementsBefore("Achievement_completed_Count");
inline std::string clothesOfPair(int pair) { return "costume" + std::to_string(pair); }
inline std::string gloveOfPair(int pair) { return "glove" + std::to_string(pair); }

inline std::string achievementState(int number) { return "Achievement_" + std::to_string(number) + "_State"; }
// Of the games service.
inline std::string serviceState(int number) { return "GCAchievement_" + std::to_string(number) + "_State"; }

// What achievements count, for a lifetime.
namespace lifetime {
inline constexpr Key games("Achievement_GamePlay_Sessions");
inline constexpr Key score("Achievement_Total_Score");
inline constexpr Key coins("Achievement_Coin_Count");
inline constexpr Key coinsWithGear("Achievement_Coin_Count_ByHg");
inline constexpr Key kills("Achievement_Puppet_Killed");
inline constexpr Key bossKills("Achievement_Boss_Deafeat");
inline constexpr Key shieldsBroken("Achievement_Shield_Break_Number");
inline constexpr Key weaponsDestroyed("Achievement_Weapon_Hit_Number");
inline constexpr Key hitsByWeapons("Achievement_Weapon_Hit_Bimzo");
inline constexpr Key hitsByPuppets("Achievement_FPuppet_Hits_Bimzo");
inline constexpr Key hitsByMasks("Achievement_MPuppet_Hits_Bimzo");
inline constexpr Key deaths("Achievement_Die_Count");
inline constexpr Key deathsByShield("Achievement_Died_By_Shield");
inline constexpr Key deathsAfterRound3("Achievement_Round3_crossed_Count");
inline constexpr Key revivals("Achievement_revive_Count");
inline constexpr Key powerUpsTaken("Achievement_PowerUp_Count");
inline constexpr Key aurasUsed("Achievement_Aura_Count");
inline constexpr Key blastsUsed("Achievement_Blast_Count");
inline constexpr Key powerUpsBought("Achievement_Bought_PowerUp_Count");
inline constexpr Key costumesTried("Achievement_Costume_Try_Count");
inline constexpr Key missionsClaimed("MissionCompletedCount");
inline constexpr Key missionsSkipped("Achievement_Skip_Count");
inline constexpr Key menuSlides("Achievement_Slider_OpenClose_count");
}  // namespace lifetime

}  // namespace keys
