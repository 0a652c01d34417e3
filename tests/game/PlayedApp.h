// The whole application over one save folder, with games in which nothing happens by itself.
#pragma once

#include <gtest/gtest.h>

#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "PlayDriver.h"
#include "TestFolder.h"

class PlayedApp : public testing::Test {
protected:
    void SetUp() override {
        driver_.setSaveFolder(folder_.path());
        driver_.start();
        driver_.runUntil("MainMenuLayer", 10);
    }
    // Nothing that a start shows after a kill is missing.
    ~PlayedApp() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    void set(std::initializer_list<std::pair<const char*, int>> values) {
        for (const auto& [key, value] : values) driver_.store(key, value);
    }
    // A game in which nothing happens by itself.
    Game& play() {
        driver_.tap({512, 420});
        driver_.runUntil("GameLayer", 10);
        driver_.fighter().waitUntil("fight.state", codeOf(InGameState::Playing), 20);
        Game& game = GameLayer::sharedGameLayer()->game();
        alone_ = game.fight.holds.spawning.take();
        return game;
    }
    void die(Game& game) {
        while (game.hero->getbimzoHealth_() > 0) game.fight.referee.bimShowHurt(BimzoAnimationType::HurtLeft);
        driver_.run(4);
    }
    static int saved(const char* key) {
        StatisticsManager file;
        file.LoadData();
        return file.getInt(key);
    }
    // The screen that the app shows first.
    void killAndStart(const char* screen) {
        alone_.reset();
        driver_.kill();
        driver_.start();
        driver_.runUntil(screen, 10);
    }

    LogLines log_;
    TestFolder folder_;
    PlayDriver driver_;
    Hold alone_;
};
