// Plays whole games through the driver and tells what they cost, beside what they may cost: the fight, the
// way into it, what ten games leave behind, and the screens around it.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>

#include "App/SceneManager.h"
#include "FightPlayer.h"
#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "PlayDriver.h"
#include "Widgets/Popups.h"
#include "base/MainThread.h"
#include "base/WallClock.h"

namespace {

constexpr Point playButton{512, 420};

// How long a player waits: for the work of all threads, and at least as long as the game takes its time.
double secondsUntil(auto arrival) {
    const auto start = wallClock().now();
    const std::clock_t workStart = std::clock();
    arrival();
    // std::clock counts the processor time of the whole process, so three threads busy for 0.4
    // seconds make 1.2 and outweigh the 0.4 that passed. Where the game merely waits, the clock's
    // span is the larger one.
    const double work = static_cast<double>(std::clock() - workStart) / CLOCKS_PER_SEC;
    return std::max(work, std::chrono::duration<double>(wallClock().now() - start).count());
}

// Prints the value beside its limit and compares nothing; a value above the limit does not end the
// run.
void row(const char* name, const char* unit, int decimals, double value, double most) {
    std::printf("%-40s%9.*f %-3s%9g\n", name, decimals, value, unit, most);
}

// Begins at the main menu, so whoever calls it again must first have brought the game back there.
void enterGame(PlayDriver& driver) {
    driver.runUntil("MainMenuLayer", 30);
    driver.tap(playButton);
    driver.runUntil("GameLayer", 10);
    driver.fighter().waitUntil("fight.state", 2, 20);
}

// The hero doesn't tire.
void playRounds(PlayDriver& driver, int from, int to, auto eachMoment) {
    // The round is looked at between moments, not within them, so the last moment of a round can
    // reach into the next.
    while (FightPlayer::value("fight.round") >= from && FightPlayer::value("fight.round") <= to) {
        // 25 glances of 0.2 seconds make the five seconds that one set of stats covers.
        for (int glance = 0; glance < 25; ++glance) {
            // Hearts that have run out stay at 0, so a lost fight is not revived.
            if (FightPlayer::value("fight.hearts") > 0) driver.fighter().setHearts(5);
            driver.fighter().play(0.2);
        }
        eachMoment(driver.stats());
    }
}

// The median and the draw calls are those of the busiest five seconds.
void measureFight(PlayDriver& driver) {
    const double wayIn = secondsUntil([&] {
        driver.tap(playButton);
        driver.runUntil("GameLayer", 10);
        bool entryBegins = false;
        // The way in ends with the first RoundReady, not with the layer's arrival. Steps of a
        // hundredth of a second keep the waiting from adding more than that to the result.
        GameLayer::sharedGameLayer()->game().fight.events.on<RoundReady>(
            [&](const RoundReady&) { entryBegins = true; });
        while (!entryBegins) driver.run(0.01);
    });
    driver.stats();  // loading a game is no tick of the fight
    double slowest = 0, median = 0, textures = 0;
    size_t drawCalls = 0;
    // Used for all five rounds, so the slowest tick and the textures are peaks over the whole
    // fight, while the median and the draw calls come from round 5 alone.
    auto look = [&](const PlayDriver::Stats& stats) {
        slowest = std::max(slowest, stats.slowestTickMilliseconds);
        textures = std::max(textures, stats.textureMegabytes);
    };
    playRounds(driver, 1, 4, look);
    // Goes on where the call above stopped. If the fight does not get to round 5, the median and
    // the draw calls are printed as 0.
    playRounds(driver, 5, 5, [&](const PlayDriver::Stats& stats) {
        look(stats);
        median = std::max(median, stats.tickMilliseconds);
        drawCalls = std::max(drawCalls, stats.drawCalls);
    });
    std::printf("%-40s%9s    %9s\n", "a game", "", "at most");
    row("median tick in round 5", "ms", 3, median, 0.5);
    row("slowest tick in five rounds", "ms", 1, slowest, 16);
    row("draw calls in round 5", "", 0, static_cast<double>(drawCalls), 60);
    row("from PLAY to the entry", "s", 2, wayIn, 2);
    std::printf("%-40s%9.0f MB\n", "textures held", textures);
}

// Plays ten games in one launch and prints the second and the tenth. What is loaded once and kept
// stands in both rows, so growth between them is what the eight games in between left behind.
void measureLeftovers(PlayDriver& driver) {
    std::printf("\n%-12s%8s%10s%8s%8s%10s%14s\n", "after game", "nodes", "textures", "timers", "bodies",
                "heap MB", "resident MB");
    for (int game = 1; game <= 10; ++game) {
        enterGame(driver);
        for (int second = 0; second < 20; ++second) {
            driver.fighter().setHearts(5);
            driver.fighter().play(1);
        }
        // The layer can be gone already if the fight ended by itself; then the wait for the menu
        // is all that is left to do.
        if (GameLayer* layer = GameLayer::sharedGameLayer()) layer->unloadGame(LoadingForm::MainMenu);
        driver.runUntil("MainMenuLayer", 30);
        // Two more seconds at the menu before counting, so that what is still on its way out is
        // not taken for a leftover.
        driver.run(2);
        if (game != 2 && game != 10) continue;
        const auto stats = driver.stats();
        std::printf("%-12d%8zu%10zu%8zu%8zu%10.1f%14.0f\n", game, stats.nodes, stats.textures, stats.timers,
                    stats.bodies, stats.memoryMegabytes, stats.residentMegabytes);
    }
}

void measureScreens(PlayDriver& driver) {
    struct Door {
        const char* name;
        // A plain function pointer, so the lambdas in the table can't capture anything.
        void (*open)();
    };
    // The order matters: an indented name is a popup that opens over the screen listed before it.
    // Moving a row would measure it over another screen.
    static constexpr Door doors[] = {
        {"map", [] { SceneManager::showMap(MapForm::Normal, ScreenId::MainMenu); }},
        {"  bank", [] { popups().openBank(BankTab::ZontPacks, ScreenId::Map); }},
        {"power-ups", [] { SceneManager::showPowerUpLayer(1); }},
        {"  item", [] { popups().openItem(2, ItemCategory::PowerUps, ScreenId::PowerUpShop); }},
        {"boosters", [] { SceneManager::showDecorLayer(1); }},
        {"costumes", [] { SceneManager::showCostumesLayer(1); }},
        {"loadout", SceneManager::showSelection},
        {"goals", [] { SceneManager::showGoals(1); }},
        {"spin box", SceneManager::showBoxLayer},
        {"game over", SceneManager::showGameOverLayer},
        {"main menu", SceneManager::showMainMenu},
        {"  missions", [] { popups().openMissions(ScreenId::MainMenu); }},
    };
    std::printf("\n%-24s%14s%23s\n", "screen or popup", "median tick", "slowest while opening");
    for (const Door& door : doors) {
        // Read and dropped, so that the screen before doesn't count towards this one.
        driver.stats();
        mainThread::post(door.open);  // as a button does: within a tick
        driver.run(1);
        // Opening and resting are kept apart: the slowest tick is that of the first second, the
        // median that of the three seconds after it.
        const double slowest = driver.stats().slowestTickMilliseconds;
        driver.run(3);
        std::printf("%-24s%11.3f ms%20.1f ms\n", door.name, driver.stats().tickMilliseconds, slowest);
    }
    std::printf("%-24s%11.1f ms%20.1f ms\n", "  at most", 0.2, 50.0);
}

}  // namespace

int main() {
    PlayDriver driver;
    const LocalTime noon = std::chrono::local_days(std::chrono::year(2026) / 1 / 1) + std::chrono::hours(12);
    driver.setClock(noon);
    // Set before the first measurement, since secondsUntil reads this clock at both ends and a
    // jump in between would count as waiting.
    wallClock().setManual(noon);
    const double launch = secondsUntil([&] {
        driver.start();
        driver.runUntil("MainMenuLayer", 30);
    });
    driver.store("Tut_Played", 1);
    driver.store("GamePlay_Sessions", 5);
    measureFight(driver);
    // The leftovers are counted from a new launch, so the measured fight doesn't add to them. The
    // screens then follow in that same launch, from the menu where the tenth game ended.
    driver.quit();
    driver.start();
    measureLeftovers(driver);
    measureScreens(driver);
    std::printf("\n");
    // Measured first but printed last, beneath the tables.
    row("from the launch to the menu", "s", 2, launch, 1);
}
