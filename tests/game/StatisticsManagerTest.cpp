/*
 * Keeps integers by key and checks that they outlive a save and a new load, a foreign or damaged
 * file and sums beyond the range of int. ProgressStore writes bimn.plist by hand or lets SaveData
 * do it, then launches, which drops the shared instances and loads from the folder. References
 * from store() end with such a launch, so the tests ask for the store anew.
 */
#include "App/StatisticsManager.h"

#include <climits>
#include <fstream>
#include <iterator>

#include "StoreFolder.h"

namespace {

class ProgressStore : public StoreFolder {
protected:
    void launch() {
        restart();
        store().LoadData();
    }
    void write(const std::string& content) { std::ofstream(folder_ / "bimn.plist") << content; }
    // The file itself doesn't count: the content has to lie under another name, whichever that is.
    bool isKeptAside(const std::string& content) {
        for (const auto& file : std::filesystem::directory_iterator(folder_.path())) {
            std::ifstream stream(file.path());
            const std::string found(std::istreambuf_iterator<char>(stream), {});
            if (found == content && file.path().filename() != "bimn.plist") return true;
        }
        return false;
    }
};

TEST_F(ProgressStore, IsTheSameAfterARestart) {
    launch();
    store().setValue("Coin_Count", 1000);
    store().setValue("Priority_PowerUp", -1);
    store().setValue("Zero <&> \"quoted\"", 0);
    store().setValue("Most", INT_MAX);
    store().setValue("Least", INT_MIN);
    store().setValue("", 7);
    const auto saved = store().getGameDataDictionary();
    // Six values were set; the one under the empty key is not kept.
    EXPECT_EQ(saved.size(), 5u);
    EXPECT_TRUE(store().SaveData());
    store().setValue("Coin_Count", 5);  // lost: never saved

    launch();
    EXPECT_EQ(store().getGameDataDictionary(), saved);
    EXPECT_EQ(store().getInt("coin_count"), 0);
}

TEST_F(ProgressStore, ReadsTheLeadingNumberOfForeignTexts) {
    const std::pair<const char*, int> cases[] = {
        {"12abc", 12},
        {" \t-7", -7},
        {"+5", 5},
        {"", 0},
        {"abc", 0},
        {"99999999999", INT_MAX},
        {"-99999999999", INT_MIN},
    };
    for (const auto& [text, number] : cases) {
        store().setValue("Restored", std::string(text));
        EXPECT_EQ(store().getInt("Restored"), number) << text;
    }
    store().setValue("", std::string("3"));
    EXPECT_EQ(store().getInt(""), 0);
}

TEST_F(ProgressStore, AcceptsAnyPropertyList) {
    write(
        "<plist><dict><key>a</key><integer>4</integer><key>b</key><true/><key></key><string>1</string>"
        "<key>c</key><dict><key>d</key><string>9</string></dict></dict></plist>");
    launch();
    // True counts as 1 and a nested dictionary as 0, without its inner "d" coming up; the empty
    // key is dropped.
    EXPECT_EQ(store().getGameDataDictionary(), (StatisticsManager::Dictionary{{"a", 4}, {"b", 1}, {"c", 0}}));
}

TEST_F(ProgressStore, StopsAtTheEndsOfTheRange) {
    store().setValue("Coin_Count", INT_MAX - 1);
    store().addToValue("Coin_Count", 5);
    EXPECT_EQ(store().getInt("Coin_Count"), INT_MAX);
    store().addToValue("Debt", -3);
    // The unknown key began at 0 and holds -3, so a plain sum would overflow below INT_MIN.
    store().addToValue("Debt", INT_MIN);
    EXPECT_EQ(store().getInt("Debt"), INT_MIN);
}

TEST_F(ProgressStore, NeverOverwritesAFileItDidNotRead) {
    const std::string damaged = "<plist><dict><key>Coin_Count</key><stri";
    write(damaged);
    launch();
    EXPECT_TRUE(store().getGameDataDictionary().empty());
    store().SaveData();
    EXPECT_TRUE(isKeptAside(damaged));
}

}  // namespace
