// Plays whole games through the driver and tells what they cost: ticks, draw calls, textures, the way into a
// game, and what ten games leave behind.
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <fstream>

#include "FightPlayer.h"
#include "Gameplay/GameLayer.h"
#include "PlayDriver.h"

namespace {

double secondsOf(auto work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

double memoryMegabytes() {
    size_t total = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> total >> resident;
    return static_cast<double>(resident) * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

void enterGame(PlayDriver& driver) {
    driver.runUntil("MainMenuLayer", 30);
    driver.tap({512, 420});
    driver.runUntil("GameLayer", 10);
    driver.fighter().waitUntil("fight.state", 2, 20);
}

// The hero doesn't tire.
void playUntilRound(PlayDriver& driver, int round) {
    while (FightPlayer::value("fight.round") < round) {
        if (FightPlayer::value("fight.hearts") > 0) driver.fighter().setHearts(5);
        driver.fighter().play(0.4);
    }
}

void measureFight(PlayDriver& driver) {
    const double wayIn = secondsOf([&] {
        driver.tap({512, 420});
        driver.runUntil("GameLayer", 10);
        driver.run(0.5);
    });
    driver.stats();  // loading a game is no tick of the fight
    playUntilRound(driver, 5);
    const double slowest = driver.stats().slowestTickMilliseconds;
    size_t drawCalls = 0;
    double median = 0;
    while (FightPlayer::value("fight.round") == 5) {
        for (int moment = 0; moment < 25 && FightPlayer::value("fight.round") == 5; ++moment) {
            driver.fighter().setHearts(5);
            driver.fighter().play(0.2);
        }
        const auto stats = driver.stats();
        drawCalls = std::max(drawCalls, stats.drawCalls);
        median = std::max(median, stats.tickMilliseconds);
    }
    std::printf("from PLAY to the stage        %8.2f s\n", wayIn);
    std::printf("median tick in round 5        %8.3f ms\n", median);
    std::printf("slowest tick in four rounds   %8.2f ms\n", slowest);
    std::printf("most draw calls in round 5    %8zu\n", drawCalls);
    std::printf("textures held in a fight      %8.1f MB\n", driver.stats().textureMegabytes);
}

void measureGames(PlayDriver& driver) {
    std::printf("\n%-12s%8s%10s%8s%12s\n", "after game", "nodes", "textures", "timers", "memory MB");
    for (int game = 1; game <= 10; ++game) {
        enterGame(driver);
        for (int second = 0; second < 20; ++second) {
            driver.fighter().setHearts(5);
            driver.fighter().play(1);
        }
        if (GameLayer* layer = GameLayer::sharedGameLayer()) layer->unloadGame(LoadingForm::MainMenu);
        driver.runUntil("MainMenuLayer", 30);
        driver.run(2);
        if (game != 2 && game != 10) continue;
        const auto stats = driver.stats();
        std::printf("%-12d%8zu%10zu%8zu%12.0f\n", game, stats.nodes, stats.textures, stats.timers,
                    memoryMegabytes());
    }
}

}  // namespace

int main() {
    PlayDriver driver;
    driver.start();
    driver.runUntil("MainMenuLayer", 30);
    driver.store("Tut_Played", 1);
    driver.store("GamePlay_Sessions", 5);
    measureFight(driver);
    driver.quit();
    driver.start();
    measureGames(driver);
}
