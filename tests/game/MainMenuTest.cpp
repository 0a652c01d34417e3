// The main menu with its options, as a player uses them.
#include <gtest/gtest.h>

#include <set>

#include "App/Localisation.h"
#include "App/WebPages.h"
#include "JavaBridge.h"
#include "PlayDriver.h"
#include "base/Shared.h"
#include "scene/Stage.h"
#include "text/BitmapLabel.h"

namespace {

class MainMenu : public testing::Test {
protected:
    void SetUp() override {
        // Stored before the start, so the game finds it as it comes up.
        driver_.store("GamePlay_Sessions", 3);
        driver_.start();
        driver_.runUntil("MainMenuLayer");
        driver_.run(0.2);
    }
    // Expects the slider closed, since a tap on an open one closes it. The waits let the slider
    // and then the options arrive before the next step.
    void openOptions() {
        driver_.tap(slider);
        driver_.run(0.5);
        driver_.tap({650, 71});
        driver_.run(0.5);
    }
    // Visits the whole tree below node without asking for visibility, so a hidden label counts
    // too.
    static void collectTexts(const Node& node, std::set<std::string>& texts) {
        if (auto* label = dynamic_cast<const BitmapLabel*>(&node)) texts.insert(label->text());
        for (const Ref<Node>& child : node.children()) collectTexts(*child, texts);
    }
    // Compares whole labels with the translation in the language now current, so the same key
    // still works after a switch.
    static bool shows(const char* text) {
        std::set<std::string> texts;
        collectTexts(*stage().runningScene(), texts);
        return texts.contains(LocalizedString(text));
    }

    static constexpr Point slider{175, 71};
    static constexpr Point playBand{300, 300};
    PlayDriver driver_;
};

TEST_F(MainMenu, ATapBesideTheOpenSliderClosesItAndPlaysNothing) {
    driver_.tap(slider);
    driver_.run(0.5);
    // The counter rises when the slider closes, not when it opens.
    EXPECT_EQ(driver_.stored("Achievement_Slider_OpenClose_count"), 0);
    driver_.tap(playBand);
    driver_.run(0.5);
    EXPECT_EQ(driver_.stored("Achievement_Slider_OpenClose_count"), 1);
    EXPECT_EQ(driver_.screen(), "MainMenuLayer");
    driver_.tap({300, 650});
    driver_.run(0.2);
    EXPECT_EQ(driver_.screen(), "MainMenuLayer") << "above the band";
    // The same spot that merely closed the slider before now starts the game.
    driver_.tap(playBand);
    driver_.run(0.1);
    EXPECT_EQ(driver_.screen(), "LoadingLayer");
}

TEST_F(MainMenu, BrokenPowerUpsLeadThroughTheLoadout) {
    driver_.store("Player_Level", 4);
    // Owned with a count of 0 is a broken power-up.
    driver_.store("Punch_Bee_State", codeOf(ItemState::Owned));
    driver_.store("Bee_Count", 0);
    // It broke an hour from now: the clock was set back.
    for (const auto& [key, value] : {std::pair{"beeTimeOutYear", 2026},
                                     {"beeTimeOutMonth", 1},
                                     {"beeTimeOutDay", 1},
                                     {"beeTimeOutHour", 13}})
        driver_.store(key, value);
    driver_.tap(playBand);
    driver_.run(0.1);
    EXPECT_EQ(driver_.screen(), "SelectionLayer");
}

TEST_F(MainMenu, AChosenLanguageIsSeenOnEveryOpenScreen) {
    openOptions();
    EXPECT_TRUE(shows("Credits"));
    driver_.tap({740, 260});
    driver_.run(0.3);
    driver_.tap({375, 252});
    EXPECT_EQ(getCurrentLanguage(), LanguageCode::German);
    EXPECT_EQ(driver_.stored("Previous_Language"), codeOf(LanguageCode::English));
    driver_.pressBackKey();
    driver_.run(0.5);
    for (const char* text : {"TAP TO PLAY", "MAP", "OPTIONS", "Credits", "Rate App"}) {
        // LocalizedString gives back an unknown key unchanged, so without this check a missing
        // translation would pass the next one.
        EXPECT_NE(LocalizedString(text), text);
        EXPECT_TRUE(shows(text)) << text;
    }
}

TEST_F(MainMenu, TheBackKeyEndsTheGameOnTheDesktop) {
    // Static, so that a lambda without captures can reach it.
    static int farewells = 0;
    setDesktopFarewell([] { ++farewells; });
    openOptions();
    driver_.pressBackKey();
    EXPECT_EQ(farewells, 0) << "it closes the options";
    driver_.run(0.5);
    driver_.pressBackKey();
    EXPECT_EQ(farewells, 1);
    setDesktopFarewell(nullptr);
}

TEST_F(MainMenu, SwitchesAreStoredAndStay) {
    // Music goes from 1 to 2 with its tap; the sound effects have no value set here and must end
    // at 1.
    driver_.store("Music_State", 1);
    openOptions();
    driver_.tap({290, 460});
    driver_.tap({440, 460});
    driver_.run(0.2);
    EXPECT_EQ(driver_.stored("Music_State"), 2);
    EXPECT_EQ(driver_.stored("SFX_State"), 1);
    driver_.tap({926, 300});  // beside the board
    driver_.run(0.5);
    openOptions();  // closes the slider first
    EXPECT_EQ(driver_.screen(), "MainMenuLayer");
}

TEST(WebPages, OnlyPagesOpen) {
    static std::vector<std::string> opened;
    // Keeps a copy of the address, so the pointer has to hold only during the call.
    setDesktopBrowser([](const char* address) { opened.emplace_back(address); });
    for (const std::string address : {"https://example.org/a?b=c", "http://example.org", storePage.c_str()})
        EXPECT_TRUE(openWebPage(address)) << address;
    // A good start is not enough: a line break further on refuses the address, and so does a
    // market address other than storePage.
    for (const std::string address : {"", "file:///etc/passwd", "market://details?id=other", "javascript:x",
                                      "https://example.org/\nx", "--help"})
        EXPECT_FALSE(openWebPage(address)) << address;
    // Three from the first list; none of the refused ones may have reached the browser.
    EXPECT_EQ(opened.size(), 3u);
    setDesktopBrowser(nullptr);
    // There is no fixture here to clear the shared instances.
    sharedInstances::reset();
}

}  // namespace
