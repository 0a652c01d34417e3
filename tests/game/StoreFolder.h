// A writable folder of a test's own, and a fresh start of all shared instances before and after it.
#pragma once

#include <gtest/gtest.h>

#include "App/StatisticsManager.h"
#include "TestFolder.h"
#include "base/Shared.h"
#include "files/Files.h"

class StoreFolder : public testing::Test {
protected:
    StoreFolder() { restart(); }
    ~StoreFolder() override { sharedInstances::reset(); }

    // What a new start of the app has: the folder's files and nothing else.
    void restart() {
        sharedInstances::reset();
        files().setWritableFolder(folder_.path());
    }
    static StatisticsManager& store() { return StatisticsManager::sharedStatisticsManager(); }

    TestFolder folder_;
};
