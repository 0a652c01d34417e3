// What tests of the player's progress share: a new player's store, a settable clock, and the events sent.
#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "App/Analytics.h"
#include "App/FirstRunDefaults.h"
#include "App/StatisticsManager.h"
#include "JavaSide.h"
#include "TestFolder.h"
#include "base/WallClock.h"
#include "files/Files.h"

class ProgressTest : public testing::Test {
protected:
    ProgressTest() {
        files().setWritableFolder(folder_.path());
        writeFirstRunDefaults(store_);
        analytics().setListener([this](const std::string& event, const Analytics::Parameters& parameters) {
            events_.push_back({event, parameters});
        });
    }
    ~ProgressTest() override {
        javaSide::leave();
        sharedInstances::reset();
    }

    static void setClock(std::chrono::year_month_day date, std::chrono::seconds timeOfDay) {
        wallClock().setManual(std::chrono::local_days(date) + timeOfDay);
    }

    struct Event {
        std::string name;
        Analytics::Parameters parameters;
        bool operator==(const Event&) const = default;
    };
    // What a new start of the app would find.
    static StatisticsManager::Dictionary saved() {
        StatisticsManager file;
        file.LoadData();
        return file.getGameDataDictionary();
    }

    TestFolder folder_;
    StatisticsManager& store_ = StatisticsManager::sharedStatisticsManager();
    std::vector<Event> events_;
};
