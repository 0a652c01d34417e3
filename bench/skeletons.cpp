// The busiest work of a fight: hit tests, and a tick of fifty puppets that all attack at once.
#include <benchmark/benchmark.h>

#include "DesktopFolders.h"
#include "SkeletonAnimation/SkeletonCache.h"
#include "SkeletonAnimation/SkeletonCharacter.h"
#include "files/Files.h"
#include "graphics/FrameCache.h"

// A fist that moves across a turned box, half of the time beside it.
static void circleAgainstBox(benchmark::State& state) {
    PhysicsShapeObject fist, box;
    fist.createCircleShape(20);
    box.createPolygoneShapeFrom({80, 40});
    box.setPosition({300, 300}, 0.5f);
    float x = 0;
    int hits = 0;
    for (auto _ : state) {
        // Runs through 0 to 120 and starts over, so the fist's middle goes from 240 to 360 in 121
        // steps, and hits and misses both get their share of the time.
        x = x < 120 ? x + 1 : 0;
        fist.setPosition({240 + x, 320});
        hits += fist.isColliding(box);
    }
    // Without a use of the count the compiler could drop the hit tests.
    benchmark::DoNotOptimize(hits);
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(circleAgainstBox);

static void fiftyPlayingCharacters(benchmark::State& state) {
    auto kit = findAssetKit();
    // After SkipWithError the timing loop must not run, hence the return.
    if (!kit) return state.SkipWithError("the asset kit is missing");
    files().setAssetRoots({*kit});
    files().setSearchFolders({"XMLData"});
    frameCache().addSheet("PupSheet_Indian1-hd.plist");
    // The sheet and the skeleton are loaded before the loop, so reading files stays out of the
    // measured time.
    SkeletonCache::sharedSkeletonCache().cacheSkeleton("IndianFrontFacing_1");
    std::vector<Ref<SkeletonCharacter>> puppets(50);
    for (auto& puppet : puppets) {
        puppet = SkeletonCharacter::characterOfType("IndianFrontFacing_1", {300, 500});
        puppet->playAnimation("bottom_left", true);
    }
    PhysicsShapeObject fist;
    fist.createCircleShape(20);
    fist.setPosition({400, 300});
    int hits = 0;
    // One pass is a tick of all fifty, so the time shown is for fifty updates and fifty hit tests
    // together.
    for (auto _ : state) {
        for (auto& puppet : puppets) {
            // Put back each tick, so that a puppet moved by its animation still meets the fist
            // from the same place.
            puppet->setPosition({300, 500});
            puppet->updateAnimation(1 / 60.0f);
            hits += puppet->checkCollision(fist);
        }
    }
    benchmark::DoNotOptimize(hits);
    // The puppets are let go before the shared instances are reset; left to the end of the
    // function, they would outlive them.
    puppets.clear();
    sharedInstances::reset();
}
BENCHMARK(fiftyPlayingCharacters)->Unit(benchmark::kMillisecond);
