// A busy moment of the game: one tick of 2,000 nodes with 1,000 running actions and 500 timers.
#include <benchmark/benchmark.h>

#include "actions/Actions.h"
#include "scene/Stage.h"

static void tick(benchmark::State& state) {
    auto scene = Scene::create();
    int fired = 0;
    for (int i = 0; i < 2000; ++i) {
        auto node = Node::create();
        scene->addChild(node);
        if (i % 2 == 0) node->runAction(act::repeatForever(act::rotateBy(1, 360)));
        if (i % 4 == 0) node->schedule("timer", 0.1f, [&fired] { ++fired; });
    }
    stage().showScene(scene);
    stage().tick();
    for (auto _ : state) stage().tick();
    benchmark::DoNotOptimize(fired);
    sharedInstances::reset();
}
BENCHMARK(tick)->Unit(benchmark::kMillisecond);
