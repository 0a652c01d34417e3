// A writable folder of a test's own, and a fresh start of all shared instances before and after it.
#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <string>

#include "App/StatisticsManager.h"
#include "base/Shared.h"
#include "files/Files.h"

class StoreFolder : public testing::Test {
protected:
    StoreFolder() {
        std::string name = testing::TempDir() + "storeXXXXXX";
        folder_ = mkdtemp(name.data());
        restart();
    }
    ~StoreFolder() override {
        sharedInstances::reset();
        std::filesystem::remove_all(folder_);
    }

    // What a new start of the app has: the folder's files and nothing else.
    void restart() {
        sharedInstances::reset();
        files().setWritableFolder(folder_);
    }
    static StatisticsManager& store() { return StatisticsManager::sharedStatisticsManager(); }

    std::filesystem::path folder_;
};
