/*
 * Checks with invented times how a clock turns passing seconds into ticks of a fixed length.
 * Nothing here really waits: each test moves its own time forward and asks how many ticks are due.
 */
#include "window/TickClock.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

constexpr double interval = 1.0 / 60;

TEST(TickClock, KeepsPaceAndDropsWhatIsTooLate) {
    double now = 100;
    TickClock jittery(now);
    for (int i = 0; i < 600; ++i) {
        // Steps of 1.2 and 0.8 intervals in turn bring every second call right onto a tick's due
        // time, where rounding must not make it miss.
        now += interval * (i % 2 ? 0.8 : 1.2);
        EXPECT_EQ(jittery.ticksAt(now, interval), 1) << i;
    }
    TickClock late(now);
    // Ten seconds hold 600 ticks, of which 5 are handed out. The rest are dropped rather than
    // kept, as the next interval brings just one.
    EXPECT_EQ(late.ticksAt(now + 10, interval), 5);
    EXPECT_EQ(late.ticksAt(now + 10 + interval, interval), 1);
}

// A loop as the game's: it sleeps until the next tick, draws, and waits for the screen's next refresh.
TEST(TickClock, ShowsEachTickWhateverTheScreenAndTheWork) {
    constexpr int seconds = 10;
    for (int refreshes : {0, 60, 75, 144}) {  // 0 doesn't wait for the screen
        for (double work : {0.001, 0.009}) {
            double now = 0;
            TickClock clock(now);
            int frames = 0;
            for (; now < seconds; ++frames) {
                int ticks = 0;
                while (ticks == 0) {
                    // Sleeps in whole milliseconds, rounded up, so it wakes at the due time or
                    // slightly after.
                    now += std::ceil(clock.secondsToNext(now, interval) * 1000) / 1000;
                    ticks = clock.ticksAt(now, interval);
                }
                EXPECT_EQ(ticks, 1) << refreshes << " Hz at " << now;
                now += work;
                // The first refresh after now: at 60 Hz, 0.020 s gives floor(2.2) / 60 = 0.033 s.
                // Work that ends exactly on a refresh waits for the next.
                if (refreshes > 0) now = std::floor(now * refreshes + 1) / refreshes;
            }
            EXPECT_NEAR(frames, 60 * seconds, 2) << refreshes << " Hz, " << work << " s";
        }
    }
}

}  // namespace
