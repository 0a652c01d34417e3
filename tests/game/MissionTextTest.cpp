// What a mission shows: its text with what is left to do, and its bar.
#include <map>

#include "App/Localisation.h"
#include "App/PowerUps.h"
#include "DesktopFolders.h"
#include "Missions/MissionManager.h"
#include "PowerUps/PowerUpPlan.h"
#include "ProgressTest.h"
#include "files/Files.h"

namespace {

using enum GameCounter;
using enum MissionState;

// Checks the sentence and the bar that the mission manager gives for a mission on a given screen.
// Progress comes from two places: numbers kept in the store, and counters of the running game,
// which is played here by a map that answers 0 for whatever is not in it. The tests fill both, put
// the mission into its set with a chosen state, and then ask the manager. A table pins exact
// English texts, and sweeps over all missions cover the bar's growth and the translations.
struct StagedGame : RunningGame {
    std::map<GameCounter, int> counters;
    int missionCounter(GameCounter counter) const override {
        const auto found = counters.find(counter);
        return found == counters.end() ? 0 : found->second;
    }
};

// On this screen the counters of the running game are told; on the map they are not. With 40 coins
// collected, mission 1 shows 60 left and a bar of 0.4 here, but only the plain sentence and an
// empty bar outside.
constexpr ScreenId inGame = ScreenId::PauseAndMissions;
constexpr ScreenId outside = ScreenId::Map;

class MissionText : public ProgressTest {
protected:
    // With the players' texts: some say other things than their keys.
    MissionText() {
        const auto kit = findAssetKit();
        EXPECT_TRUE(kit) << "the asset kit is missing";
        // Without the kit the check above has already failed the test, and the texts are read with
        // no asset folder set.
        if (kit) files().setAssetRoots({*kit});
        setCurrentLanguage(LanguageCode::English);
        // The manager does not keep the game alive: the game lasts only as long as the fixture
        // holds it.
        manager_.setRunningGame(game_);
    }

    // Puts a mission in place without playing up to it. Mission 59 gives set 61 / 3 = 20 and slot
    // 61 % 3 + 1 = 2. Only that slot's state is written, and nothing looks back at earlier
    // progress, so the values a test has stored stay as they are.
    void bring(int mission, MissionState state) {
        store_.setValue("Current_Mission_Set", (mission + 2) / 3);
        store_.setValue("Completed_Mission" + std::to_string((mission + 2) % 3 + 1), codeOf(state));
    }

    std::shared_ptr<StagedGame> game_ = std::make_shared<StagedGame>();
    MissionManager& manager_ = MissionManager::sharedMissionManager();
};

TEST_F(MissionText, TellsWhatIsLeftToDo) {
    const struct {
        int mission;
        ScreenId screen;
        // The state can outweigh the count. Mission 3 with 12 of 40 puppets shows a full bar and
        // no remainder once it is claimed, while mission 39, completed with 30 of 250, fills its
        // bar but still tells 220 left.
        MissionState state;
        // Progress that outlasts a game, under the store's own keys. It shows on both screens: 12
        // of 40 puppets give 28 left and 0.3 even on the map.
        std::map<std::string, int> stored;
        // Progress of the running game alone. Mission 73 uses both kinds: 2 of 8 sessions from the
        // store fill the bar to 0.25, and the 4 shields of the present session are added to the
        // text only in the game.
        std::map<GameCounter, int> counters;
        // The remainder usually goes once the target is reached, but mission 19 keeps its "0
        // LEFT". Mission 100 names the mask being worked on, one more than those done: after 3
        // masks, the 5 weapons belong to mask 4.
        const char* text;
        // The filled share of the bar, from 0 to 1, and never more: 45 puppets of 40 still give 1.
        // Missions that want an exact number keep an empty bar, even at 105 of 105. Mission 89
        // adds two counts, each cut at its own target: 20 auras count as 8, and with 1 blast that
        // is 9 of 18, or 0.5.
        float filled;
    } cases[] = {
        {1, inGame, Active, {}, {{CoinCount, 40}}, "COLLECT 100 COINS IN ONE GAME. 60 LEFT TO COLLECT", 0.4f},
        {1, inGame, Active, {}, {{CoinCount, 100}}, "COLLECT 100 COINS IN ONE GAME", 1},
        {1, outside, Active, {}, {{CoinCount, 40}}, "COLLECT 100 COINS IN ONE GAME", 0},
        {2, outside, Completed, {}, {}, "SEE THOSE SHINY POWERUPS? COLLECT ONE", 1},
        {3, outside, Active, {{"Pups_Killed", 12}}, {}, "DESTROY 40 PUPPETS OVERALL. 28 LEFT", 0.3f},
        {3, outside, Active, {{"Pups_Killed", 45}}, {}, "DESTROY 40 PUPPETS OVERALL", 1},
        {3, inGame, Claimed, {{"Pups_Killed", 12}}, {}, "DESTROY 40 PUPPETS OVERALL", 1},
        {5, inGame, Active, {}, {{GameScore, 1500}}, "MAKE A SCORE OF 3000 IN ONE GAME", 0.5f},

        {4, outside, Active, {}, {}, "USE AURA 2 TIMES IN ONE GAME. BUY IT FIRST IN MAP!", 0},
        {4,
         outside,
         Active,
         {{"Total_AuraDesign_Bought_Count", 1}},
         {},
         "USE AURA 2 TIMES IN ONE GAME. CLICK ON BOTTOM LEFT ICON IN THE GAME",
         0},
        {4,
         inGame,
         Active,
         {{"Total_AuraDesign_Bought_Count", 1}},
         {},
         "USE AURA 2 TIMES IN ONE GAME. 2 LEFT. CLICK ON BOTTOM LEFT ICON IN THE GAME",
         0},
        {4, inGame, Active, {}, {{AuraCount, 1}}, "USE AURA 2 TIMES IN ONE GAME", 0.5f},
        {7,
         inGame,
         Active,
         {{"Total_BlasterType_Bought_Count", 0}},
         {{BlastCount, 1}},
         "USE BLASTS 3 TIMES IN A GAME. 2 LEFT. BUY IT FIRST IN MAP!",
         1 / 3.0f},
        {7, inGame, Active, {}, {{BlastCount, 2}}, "USE BLASTS 3 TIMES IN A GAME", 2 / 3.0f},
        {8,
         outside,
         Active,
         {},
         {},
         "COLLECT 2 PARTS OF BULLET BAMM. COLLECT SPIN TOKENS IN GAME FOR THIS",
         0},
        {8,
         outside,
         Active,
         {{"NO_OF_PARTS_MISSION_ARCADE_GEAR", 1}},
         {},
         "COLLECT 2 PARTS OF BULLET BAMM. 1 LEFT",
         0.5f},

        {19, outside, Active, {{"COIN_PW_8", 200}}, {}, "COLLECT 200 COINS USING LASER LOOPER. 0 LEFT", 1},
        {26, inGame, Active, {}, {{CoinCount, 104}}, "COLLECT EXACTLY 105 COINS IN A GAME. 104 COLLECTED", 0},
        {26, inGame, Active, {}, {{CoinCount, 105}}, "COLLECT EXACTLY 105 COINS IN A GAME", 0},
        {33,
         inGame,
         Active,
         {},
         {{HurtByMonShieldCount, 1}},
         "BOSSES HAVE SPIKY SHIELDS. HIT THEM 2 TIMES IN ONE GAME. 1 LEFT",
         0},
        {36,
         inGame,
         Active,
         {},
         {{CoinBagCount, 35}},
         "COLLECT 175 COIN BAGS IN ONE GAME WITHOUT MISSING ANY BAGS. 35 COLLECTED",
         0.2f},
        {36,
         inGame,
         Active,
         {},
         {{IfCoinBagMissed, 1}},
         "COLLECT 175 COIN BAGS IN ONE GAME WITHOUT MISSING ANY BAGS. YOU MISSED! START AGAIN!",
         0},
        {39,
         outside,
         Completed,
         {{"TOTAL_WEAPON_HIT", 30}},
         {},
         "HIT 250 FLYING WEAPONS THAT ARE THROWN BY PUPPETS. 220 LEFT",
         1},
        {42,
         inGame,
         Active,
         {{"COIN_PW_2", 15}},
         {},
         "COLLECT EXACTLY 40 COINS IN ONE FIRE PUNCH SESSION UNTIL IT GOES. 15 COLLECTED",
         0},
        {43, outside, Active, {}, {}, "SLAY THE ELECTRO-SHIELD OF PUPPETS WITH LASER HELMET 50 TIMES", 0},
        {46,
         inGame,
         Active,
         {},
         {{NoHurtInMagnetCount, 1}},
         "DONT GET HURT IN 2 COIN MAGNET SESSIONS IN ONE GAME. 1 LEFT",
         0.5f},
        {48,
         inGame,
         Active,
         {},
         {{BlastCountWhileBoss, 3}},
         "USE 2 BLASTS DURING SAME BOSS FIGHT WITHOUT LOSING ANY HEALTH",
         1},
        {50,
         outside,
         Active,
         {{"AllCoins_CoinShower", 1}},
         {},
         "COLLECT ALL COINS IN 5 COIN SHOWER SESSIONS! 4 LEFT",
         0.2f},

        {53,
         outside,
         Active,
         {{"BestScoreTillNow", 700}},
         {},
         "BEAT YOUR OWN HIGH SCORE. (700 IS THE PRESENT HIGH SCORE)",
         0},
        {59, outside, Completed, {{"InvitedFriendsCount", 4}}, {}, "INVITE 10 FACEBOOK FRIENDS. 6 LEFT", 0},
        {60,
         outside,
         Active,
         {{"Simultanously_Killed_Puppet", 70}},
         {},
         "DESTROY 2 PUPPETS AT ONCE 150 TIMES. 80 LEFT",
         70 / 150.0f},
        {69,
         inGame,
         Active,
         {{"useBlasterMissionCount", 3}},
         {},
         "USE BLAST 9 TIMES IN A GAME. 6 LEFT",
         1 / 3.0f},
        {69, outside, Active, {{"useBlasterMissionCount", 3}}, {}, "USE BLAST 9 TIMES IN A GAME", 1 / 3.0f},
        {73,
         outside,
         Active,
         {{"ElectricShieldSlayCount", 2}},
         {{ElectricShielSlayCount, 4}},
         "SLAY SHIELD 10 TIMES IN EACH OF 8 ELECTRIC PUNCH SESSIONS. 2 TIMES DONE",
         0.25f},
        {73,
         inGame,
         Active,
         {{"ElectricShieldSlayCount", 2}},
         {{ElectricShielSlayCount, 4}},
         "SLAY SHIELD 10 TIMES IN EACH OF 8 ELECTRIC PUNCH SESSIONS. 2 TIMES DONE. 4 SLAYED IN THIS SESSION",
         0.25f},
        {77,
         inGame,
         Active,
         {},
         {{CollectCoinByPoison, 20}},
         "COLLECT EXACTLY 50 COINS WITH POISON PUNCH IN ONE SESSION. 30 LEFT",
         0},
        {84,
         outside,
         Active,
         {{"Mission_Coin_Count", 5000}, {"Coin_Count", 12000}},
         {},
         "HAVE 15000 COINS AND PLAY ONCE LIKE A RICH MAN. 3000 COINS LEFT TO COLLECT",
         0.6f},
        {84,
         outside,
         Completed,
         {{"Mission_Coin_Count", 5000}, {"Coin_Count", 15000}},
         {},
         "HAVE 15000 COINS AND PLAY ONCE LIKE A RICH MAN",
         1},
        {86,
         outside,
         Active,
         {{"ScoreWhileAlien", 30000}},
         {},
         "SCORE 120000 WITH ALIEN ABDUCTOR ON!\n90000 LEFT To SCORE",
         0.25f},
        {89,
         inGame,
         Active,
         {},
         {{AuraUsedMissionCount, 7}, {BlastUsedMissionCount, 2}},
         "USE 8 AURA AND 10 BLASTS IN A GAME. 1 AURA LEFT 8 BLASTS LEFT",
         0.5f},
        {89,
         inGame,
         Active,
         {},
         {{AuraUsedMissionCount, 20}, {BlastUsedMissionCount, 1}},
         "USE 8 AURA AND 10 BLASTS IN A GAME",
         0.5f},
        {91,
         outside,
         Active,
         {{"costume0", 11}, {"costume1", 13}},
         {},
         "TRY FIVE UNIQUE COSTUME-GLOVE PAIRS AND PLAY AT LEAST ONCE WITH EACH. 3 PAIRS LEFT",
         0.4f},
        {99,
         outside,
         Active,
         {{"BestScoreTillNow", 700}},
         {},
         "BEAT YOUR OWN HIGH SCORE AGAIN! (700 IS THE PRESENT HIGH SCORE)",
         0},
        {100,
         outside,
         Active,
         {{"WeaponBurst8MaskNum", 3}},
         {},
         "BURST 8 WEAPONS EACH OF 12 DIFFERENT MASK PUPPETS. 3 MASKS DONE",
         0.25f},
        {100,
         inGame,
         Active,
         {{"WeaponBurst8MaskNum", 3}},
         {{MaskWeaponBurstDone, 5}},
         "BURST 8 WEAPONS EACH OF 12 DIFFERENT MASK PUPPETS. 3 MASKS DONE. 5 WEAPONS OF 4 MASK HIT",
         0.25f},
        {100,
         inGame,
         Active,
         {},
         {{MaskWeaponBurstDone, 5}},
         "BURST 8 WEAPONS EACH OF 12 DIFFERENT MASK PUPPETS. 5 WEAPONS OF 1 MASK HIT",
         0},
        {105,
         outside,
         Completed,
         {{"AngryDnaInOneGameCount", 2}},
         {},
         "PLAY WITH DNA AND ANGRYBOMB HEADGEARS IN ONE GAME FOR 10 DIFFERENT GAMES. 8 LEFT",
         1},
        {106, outside, Active, {}, {}, "MISSIONS ARE OVER! GREAT JOB", 0},
    };
    // Values stored for one case must not reach the next, so each case starts from this copy.
    const StatisticsManager fresh = store_;
    for (const auto& test : cases) {
        store_ = fresh;
        for (const auto& [key, value] : test.stored) store_.setValue(key, value);
        // Replaces the whole map, so counters that a case does not name are back at 0.
        game_->counters = test.counters;
        bring(test.mission, test.state);
        EXPECT_EQ(manager_.getMissionInfo(test.mission, test.screen), test.text);
        // Compared with a float's tolerance, because shares such as 70 / 150 have no exact value.
        EXPECT_FLOAT_EQ(manager_.getMisssionCompletionPerc(test.mission, test.screen), test.filled)
            << test.text;
    }
}

TEST_F(MissionText, TellsNothingOfAGameThatIsGone) {
    game_->counters = {{CoinCount, 40}};
    // The fixture held the only owner, so the game ends here. The manager must notice and give the
    // plain sentence and an empty bar, not the 40 coins it could have read before.
    game_.reset();
    EXPECT_EQ(manager_.getMissionInfo(1, inGame), "COLLECT 100 COINS IN ONE GAME");
    EXPECT_EQ(manager_.getMisssionCompletionPerc(1, inGame), 0);
}

// Every mission from its first step to its last: the bar fills, and the text names each count left.
TEST_F(MissionText, FollowsEachCounterToItsTarget) {
    int counted = 0;
    for (int number = 1; number <= 105; ++number) {
        const Mission& mission = findMission(number);
        // Writes the progress to wherever this mission keeps it, in the store or in the running
        // game. For the game it also drops the counter of the mission before.
        const auto count = [&](int value) {
            if (const auto* key = std::get_if<Key>(&mission.counter)) {
                store_.setValue(*key, value);
            } else {
                game_->counters = {{std::get<GameCounter>(mission.counter), value}};
            }
        };
        const bool isCounted = std::holds_alternative<Key>(mission.counter) ||
                               std::holds_alternative<GameCounter>(mission.counter);
        // Leaves out missions with no single counter and those with a bar of their own, as their
        // bars need not follow counter over target.
        if (!isCounted || mission.bar) continue;
        SCOPED_TRACE(mission.text);
        ++counted;
        bring(number, Active);
        // Below any share, so that the empty bar at the start passes the comparison too.
        float before = -1;
        // The bar must grow at each step: a target of 40 is tried at 0, 20 and 40 for 0, 0.5 and
        // 1. This needs a target of at least 2, since half of 1 is 0 again and the bar would stand
        // still.
        for (const int value : {0, mission.target / 2, mission.target}) {
            count(value);
            const float filled = manager_.getMisssionCompletionPerc(number, inGame);
            EXPECT_GT(filled, before);
            before = filled;
        }
        EXPECT_EQ(before, 1);
        // Only missions whose ending is this very phrase can be held to it. One step before the
        // target they must say that 1 is left.
        if (mission.ending == ". %d LEFT" && mission.tells && number != 105) {
            count(mission.target - 1);
            EXPECT_TRUE(manager_.getMissionInfo(number, inGame).ends_with(". 1 LEFT"));
        }
    }
    // Keeps the test from passing without having tried much, should the filter above come to skip
    // most missions.
    EXPECT_GT(counted, 50);
}

TEST_F(MissionText, IsTranslatedWhateverItTells) {
    // Collects the texts in the language set at the time, two for each of 106 numbers. The order
    // is fixed, so the same index means the same mission and screen in each language. Number 106
    // brings in the text shown when the missions are over.
    const auto everyText = [&] {
        std::vector<std::string> texts;
        for (int number = 1; number <= 106; ++number) {
            bring(number, Active);
            for (const ScreenId screen : {inGame, outside})
                texts.push_back(manager_.getMissionInfo(number, screen));
        }
        return texts;
    };
    // Texts differ between no progress and some, so both are tried: hints to buy something first,
    // for instance, give way to others once it is bought.
    for (const int progress : {0, 1}) {
        for (int number = 1; number <= 105; ++number) {
            const Mission& mission = findMission(number);
            // All counters are set before any text is read, because some texts draw on more than
            // their own mission's counter.
            if (const auto* key = std::get_if<Key>(&mission.counter)) store_.setValue(*key, progress);
            if (const auto* counter = std::get_if<GameCounter>(&mission.counter))
                game_->counters[*counter] = progress;
        }
        // These three are set by hand because texts depend on them beside the mission's counter: a
        // missed bag changes the ending of mission 36, and the two purchases change the hints of
        // missions 4 and 7.
        game_->counters[IfCoinBagMissed] = progress;
        store_.setValue("Total_AuraDesign_Bought_Count", progress);
        store_.setValue("Total_BlasterType_Bought_Count", progress);

        // The inner loop leaves another language behind, so English has to be set again for the
        // second round.
        setCurrentLanguage(LanguageCode::English);
        const auto english = everyText();
        for (int code = codeOf(LanguageCode::Chinese); code <= codeOf(LanguageCode::Russian); ++code) {
            setCurrentLanguage(LanguageCode{code});
            const auto translated = everyText();
            for (size_t i = 0; i < english.size(); ++i) {
                // A text equal to the English one means that a translation was not found or not
                // used.
                EXPECT_NE(translated[i], english[i]) << "language " << code;
                // A percent sign left over would be a placeholder that never got its number.
                EXPECT_EQ(translated[i].find('%'), std::string::npos) << translated[i];
            }
        }
    }
}

// The fight's boards have names of their own only in English.
TEST_F(MissionText, CallsAPowerUpTheSameInShopsAndFights) {
    // Starts after English, and walks the codes as one unbroken range, so a language added between
    // the two ends is tried as well.
    for (int code = codeOf(LanguageCode::Chinese); code <= codeOf(LanguageCode::Russian); ++code) {
        setCurrentLanguage(LanguageCode{code});
        for (const PowerUp& powerUp : powerUps()) {
            const std::string board = LocalizedString(findPlan(powerUp.type)->board.title);
            // The title may say more than the name, so the name only has to occur in it.
            EXPECT_TRUE(board.find(LocalizedString(powerUp.name)) != board.npos) << board;
        }
    }
}

}  // namespace
