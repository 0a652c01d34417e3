/*
 * Uses up power-ups until they break, lets them be repaired by the clock, and counts daily rewards
 * from a stored first day. What happened is kept as integers in the store, and the time comes from
 * setClock, so a test sets the clock before the call that reads it. Emptying a stock writes its
 * time stamp; asking for the repair status compares that stamp with the clock and refills what is
 * due. In the same way setDay1Time writes the date that calculateTheRewardDay counts from.
 */
#include "Missions/PowerUpStock.h"
#include "Missions/RewardDays.h"
#include "ProgressTest.h"

namespace {

using namespace std::chrono;
using namespace std::chrono_literals;
using enum PowerUpType;

// A leap day, so that stamps and date arithmetic have to cope with 29 February.
constexpr auto today = 2024y / 2 / 29;

class Stock : public ProgressTest {
protected:
    // With false the number is added to the stock; with true, as in IsRefilled, the stock becomes
    // full.
    void use(PowerUpType type) { changePowerupCount(type, -1, false); }
};

TEST_F(Stock, RunsOutAndNotesWhen) {
    // A stock starts at 2. FirePunch and ArcadeGear go 2, 1, 2: their last use fills them again,
    // while the others stay at 0. Their stamp is written all the same.
    const struct {
        PowerUpType type;
        std::string stock, stamp;
        int left;
    } cases[] = {
        {FirePunch, "Fire_Count", "fireTimeOut", 2},
        {BeePunch, "Bee_Count", "beeTimeOut", 0},
        {FreezePunch, "Freeze_Count", "freezeTimeOut", 0},
        {SpiderPunch, "Spider_Count", "spiderTimeOut", 0},
        {PoisonPunch, "Poison_Count", "poisonTimeOut", 0},
        {ElectricPunch, "Electric_Count", "electricTimeOut", 0},
        {LaserGear, "Laser_Count", "laserTimeOut", 0},
        {MissileGear, "Missile_Count", "missileTimeOut", 0},
        {DnaGear, "DNA_Count", "dnaTimeOut", 0},
        {ArcadeGear, "Arcade_Count", "arcadeTimeOut", 2},
        {AngryBombGear, "Angry_Count", "alienTimeOut", 0},
        {AlienGear, "Alien_Count", "angryTimeOut", 0},
    };
    setClock(today, 13h + 45min + 7s);
    for (const auto& test : cases) {
        SCOPED_TRACE(test.stock);
        use(test.type);
        EXPECT_EQ(store_.getInt(test.stock), 1);
        // The first use leaves 1, and a stamp comes with the last one.
        EXPECT_EQ(store_.getInt(test.stamp + "Year"), 0);
        use(test.type);
        EXPECT_EQ(store_.getInt(test.stock), test.left);
        EXPECT_EQ(ifPowerupRepaired(test.type), test.left > 0);
        // PoisonPunch has its month and minute under a differently spelled key than its other four
        // parts.
        const std::string odd = test.type == PoisonPunch ? "posionTimeOut" : test.stamp;
        const std::pair<std::string, int> stamp[] = {
            {test.stamp + "Year", 2024}, {odd + "Month", 2},   {test.stamp + "Day", 29},
            {test.stamp + "Hour", 13},   {odd + "Minute", 45}, {test.stamp + "Seconds", 7}};
        for (const auto& [key, value] : stamp) EXPECT_EQ(store_.getInt(key), value) << key;
    }
    // One more use of an empty stock must not take it below 0.
    use(BeePunch);
    EXPECT_EQ(store_.getInt("Bee_Count"), 0);
}

TEST_F(Stock, IsRefilled) {
    use(DnaGear);
    use(DnaGear);
    EXPECT_FALSE(ifAllPowerupsRepaired());
    changePowerupCount(DnaGear, 0, true);
    EXPECT_TRUE(ifAllPowerupsRepaired());
    EXPECT_EQ(store_.getInt("DNA_Count"), 2);

    const auto before = store_.getGameDataDictionary();
    // These have no stock. The comparison with the dictionary from before also shows that asking
    // for them creates no keys.
    for (PowerUpType stranger : {NoPunch, DoubleScore, PowerUpType(99)}) {
        use(stranger);
        changePowerupCount(stranger, 0, true);
        EXPECT_FALSE(ifPowerupRepaired(stranger));
        EXPECT_EQ(getRepairStatus(stranger).text(), "");
    }
    EXPECT_EQ(store_.getGameDataDictionary(), before);
}

// Broken at 12:30:40, the seconds of which never count.
TEST_F(Stock, TellsTheTimeAndPriceOfARepair) {
    // The break counts from 12:30:00. With 36 minutes the repair ends at 13:06:00, so 12:30:50
    // leaves 35m 10s, and whole minutes are shown without seconds. The price falls with the time
    // left: 15 for 35 minutes, 10 for 29, 5 for 19, 2 for 9 and 1 below 5. With 0 minutes and a
    // clock ten minutes before the break, those ten minutes are what is left.
    const struct {
        int repairMinutes;
        year_month_day date;
        seconds time;
        const char* text;
        int price;
    } cases[] = {
        {0, today, 12h + 30min + 40s, "0/2\n AVAILABLE", 0},
        {80, today, 12h + 30min, "1h 20m", 20},
        {80, today, 12h + 30min + 1s, "1h 19m", 20},
        {60, today, 12h + 30min + 40s, "0h 59m", 20},
        {36, today, 12h + 30min + 50s, "35m 10s", 15},
        {36, today, 12h + 37min, "29m", 10},
        {36, today, 12h + 47min, "19m", 5},
        {36, today, 12h + 56min + 30s, "9m 30s", 2},
        {36, today, 13h + 1min + 59s, "4m 1s", 1},
        {36, today, 13h + 5min, "1m", 1},
        {36, today, 13h + 5min + 1s, "59s", 1},
        {36, today, 13h + 6min, "0/2\n AVAILABLE", 0},
        {36, 2024y / 3 / 1, 12h, "0/2\n AVAILABLE", 0},
        {36, 2025y / 1 / 1, 12h, "0/2\n AVAILABLE", 0},
        // With a clock set back.
        {0, today, 12h + 20min, "10m", 5},
        {0, 2024y / 1 / 28, 12h + 20min, "10m", 5},
        {0, 2024y / 1 / 30, 12h + 20min, "0/2\n AVAILABLE", 0},
        {0, 2023y / 12 / 31, 12h + 20min, "0/2\n AVAILABLE", 0},
    };
    // A copy, so that the repair time can change from case to case without touching the power-up's
    // own entry.
    PowerUp bee = *findPowerUp(BeePunch);
    EXPECT_EQ(getRepairStatus(bee).text(), "") << "not bought yet";
    store_.setValue(bee.stateKey, codeOf(ItemState::Owned));
    EXPECT_EQ(getRepairStatus(bee).text(), "2/2\n AVAILABLE");
    for (const auto& test : cases) {
        setClock(today, 12h + 30min + 40s);
        // Whether the case before left 2 or 0, the stock is now 0 with the same stamp; then the
        // clock moves to the moment of asking.
        changePowerupCount(BeePunch, -2, false);
        bee.repairMinutes = test.repairMinutes;
        setClock(test.date, test.time);
        const RepairStatus status = getRepairStatus(bee);
        const std::string text = status.text();
        EXPECT_EQ(text, test.text);
        EXPECT_EQ(status.price(), test.price) << text;
        EXPECT_EQ(store_.getInt(bee.stockKey), text.ends_with("AVAILABLE") ? 2 : 0) << text;
    }
}

TEST_F(Stock, RewardDaysStartTodayOrTomorrow) {
    // Tomorrow may be in another month or year. 1900 was no leap year, so 28 February is followed
    // by 1 March.
    const struct {
        year_month_day date;
        bool today;
        int year, month, day;
    } cases[] = {
        {2024y / 12 / 31, false, 2025, 1, 1},  {2023y / 2 / 28, false, 2023, 3, 1},
        {2024y / 2 / 28, false, 2024, 2, 29},  {1900y / 2 / 28, false, 1900, 3, 1},
        {2024y / 12 / 31, true, 2024, 12, 31},
    };
    for (const auto& test : cases) {
        setClock(test.date, 10h + 15min);
        setDay1Time(test.today);
        const std::pair<const char*, int> expected[] = {{"YearD1", test.year},
                                                        {"MonthD1", test.month},
                                                        {"DayD1", test.day},
                                                        {"HourD1", 10},
                                                        {"MinD1", 15}};
        for (const auto& [key, value] : expected) EXPECT_EQ(store_.getInt(key), value) << key;
    }
}

TEST_F(Stock, RewardDaysComeUpAtTheFirstOnesHour) {
    // The first day is 30 December at 10:15, and a day lasts until that hour. After reward 1, 31
    // December 10:00 is still day 1, while 11:00 makes 2 due. That holds up to exactly 48 hours
    // after the start; a minute later the row is broken.
    const struct {
        int lastGiven;
        year_month_day date;
        seconds time;
        int due;
    } cases[] = {
        {0, 2024y / 12 / 30, 10h, 0},
        {0, 2024y / 12 / 30, 10h + 15min, 1},
        {1, 2024y / 12 / 30, 11h, 1},
        {1, 2024y / 12 / 31, 10h, 1},
        {1, 2024y / 12 / 31, 11h, 2},
        {1, 2025y / 1 / 1, 10h + 15min, 2},
        {1, 2025y / 1 / 1, 10h + 16min, noRewardDay},
        {1, 2025y / 1 / 2, 9h, noRewardDay},
        {0, 2024y / 12 / 29, 9h, 0},
        {3, 2024y / 12 / 28, 9h, noRewardDay},
        {-1, 2025y / 1 / 9, 9h, 0},
    };
    EXPECT_EQ(calculateTheRewardDay(), noRewardDay) << "no first day";
    setClock(2024y / 12 / 30, 10h + 15min);
    setDay1Time(true);
    for (const auto& test : cases) {
        store_.setValue("DayOfDailyReward", test.lastGiven);
        setClock(test.date, test.time);
        EXPECT_EQ(calculateTheRewardDay(), test.due) << test.lastGiven << " by " << unsigned(test.date.day());
    }
    // A month of 77 makes no date; the answer is then 0, not noRewardDay as without a first day.
    store_.setValue("MonthD1", 77);
    EXPECT_EQ(calculateTheRewardDay(), 0);
}

}  // namespace
