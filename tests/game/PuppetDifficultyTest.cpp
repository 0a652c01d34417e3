/*
 * Checks the numbers that set how hard puppets play: their pace by round, session and power, and
 * the lowest height they hang at for a few looks and gears. Several expected values are written as
 * sums, which keeps a base and its bonuses apart.
 */
#include "Puppets/PuppetDifficulty.h"

#include <gtest/gtest.h>

#include "Puppets/PuppetLooks.h"

namespace {

TEST(PuppetDifficulty, GrowsWithRoundSessionAndPower) {
    const PuppetPace first = frontPuppetPace(1, 0, false);
    EXPECT_EQ(first.speed, 6);
    EXPECT_EQ(first.repeatLimit, -1);  // an attack never repeats
    EXPECT_EQ(first.shieldLimit, 4);

    const PuppetPace fourth = frontPuppetPace(4, 2, true);
    EXPECT_FLOAT_EQ(fourth.speed, 6 + 3 + 1.2f);
    EXPECT_EQ(fourth.repeatLimit, 7);
    EXPECT_EQ(fourth.shieldLimit, 10);
    EXPECT_NEAR(fourth.shieldBlinkSeconds, 0, 1e-6);

    const PuppetPace second = sidePuppetPace(2, 1, false, false);
    EXPECT_EQ(second.throwSpeed, 15);
    EXPECT_EQ(second.throwGravity, 50);
    EXPECT_FALSE(sidePuppetPace(3, 2, false, false).attacksRising);
    EXPECT_EQ(sidePuppetPace(5, 2, true, true).throwSpeed, 20 + 40 + 15);

    // However long the game: nobody blinks backwards.
    for (int round = 1; round < 40; ++round) {
        for (const bool power : {false, true}) {
            // A hair below zero is let through for float rounding; a time that is really negative
            // fails.
            EXPECT_GE(frontPuppetPace(round, 2, power).shieldBlinkSeconds, -1e-6f);
            EXPECT_LE(frontPuppetPace(round, 2, power).shieldLimit, 10);
        }
    }
}

TEST(PuppetDifficulty, GearsKeepPuppetsHigher) {
    using enum PuppetLook;
    using enum PowerUpType;
    // The base is 418 and this gear adds 90; the same row starts from 380 in the next line, where
    // flag and theatre differ.
    EXPECT_EQ(lowestHeight(frontPuppetRow(EuroFront1), true, MissileGear, TheaterId::Oriental), 418 + 90);
    EXPECT_EQ(lowestHeight(frontPuppetRow(EuroFront1), false, LaserGear, TheaterId::European), 380 + 40);
    EXPECT_EQ(lowestHeight(sidePuppetRow(IndianSideMirrored1), DnaGear), 410);
    EXPECT_EQ(lowestHeight(sidePuppetRow(OrienSide1), DnaGear), 460);
}

}  // namespace
