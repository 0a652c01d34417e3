/*
 * Runs whole play scripts through playScript, giving them as text and reading back what they
 * print, and checks their errors and repeatability. One long script goes through start, play, quit
 * and a second start, and an expect line in it that does not hold would throw. The last test
 * drives PlayDriver directly and compares two runs by screen name and pixels.
 */
#include "Script.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <sstream>

#include "PlayDriver.h"
#include "TestFolder.h"

namespace {

std::string play(const std::string& text) {
    std::istringstream script(text);
    std::ostringstream output;
    playScript(script, output);
    return output.str();
}

TEST(Script, PlaysEveryInstruction) {
    TestFolder folder;
    std::filesystem::path picture = folder / "shot.png";
    std::string output = play(R"(
# A returning player on a wide screen.
window 1280 720
seed 7
clock 2026-01-31T23:59:30
online no
store Coin_Count 500
store GamePlay_Sessions 2
expect Coin_Count 500      # the saved file's
start
until MainMenuLayer 10
shot )" + picture.string() + R"(
expect Coin_Count 500
store Coin_Count 600
background
run 1
foreground
tap 512 420
until GameLayer
screen
press 100 100
press 300 100 1
move 200 200
release 1
release
drag 100 100 500 500 0.2
run 2
back
run 0.5
tap 358 47
until MainMenuLayer
monkey 2
quit
show Coin_Count Zont_Count
start
until MainMenuLayer
expect Coin_Count 600
stats
)");
    // The screen and show lines print here while the expect lines stay silent, so the text before
    // the timings must match exactly. Coin_Count is 600 because the value stored during play
    // outlives quit and the second start.
    EXPECT_EQ(output.substr(0, output.find("tick_ms=")), "screen=GameLayer\nCoin_Count=600\nZont_Count=0\n");
    for (const char* name : {"tick_ms=", "draw_ms=", "nodes=", "textures=", "timers=", "actions="}) {
        EXPECT_NE(output.find(name), std::string::npos) << name;
    }
    EXPECT_TRUE(std::filesystem::exists(picture));
}

TEST(Script, NamesTheLineOfAMistake) {
    const std::pair<const char*, const char*> cases[] = {
        {"seed 7\n\ndance 3\n", "line 3: there is no instruction 'dance'"},
        {"tap 1 2", "line 1: the application has not been started"},
        {"seed seven", "line 1: 'seven' is no number"},
        {"run", "line 1: 'run' takes another number of words"},
        {"run -1", "line 1: '-1' is no length of time"},
        {"clock 2026-02-30T10:00:00", "line 1: '2026-02-30T10:00:00' is no time such as 2026-01-31T10:00:00"},
        {"expect Coin_Count 5", "line 1: Coin_Count is 0, not 5"},
        {"start\nuntil Map 0.1", "line 2: Map did not come; AppTitleLayer is on stage"},
        {"start\nopen fight\nplay 60", "line 3: no game is on stage"},
        {"start\nseed 3", "line 2: this can be set only before start"},
    };
    for (auto [script, message] : cases) {
        try {
            play(script);
            // Reached when the script throws nothing; the failure is recorded and the loop goes on
            // to the next script.
            ADD_FAILURE() << script << " should fail";
        } catch (const PlayError& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
}

// Two runs with one seed are the same game to the last pixel.
TEST(Script, ReplaysAGame) {
    // The driver lives inside the lambda, so the first game is gone before the second one starts
    // from the same seed.
    auto shotOfRun = [] {
        PlayDriver driver;
        driver.setSeed(5);
        driver.start();
        driver.runUntil("MainMenuLayer");
        driver.monkey().play(20);
        driver.run(0.1);
        return std::pair(driver.screen(), driver.screenshot().pixels);
    };
    EXPECT_EQ(shotOfRun(), shotOfRun());
}

}  // namespace
