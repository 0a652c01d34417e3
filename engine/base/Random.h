// The game's one source of chance. Rules take a RandomSource as an argument, so that each can be
// tested; everything else draws from randomSource(), which a seed makes replayable.
#pragma once

#include <cstdint>
#include <random>

class RandomSource {
public:
    virtual ~RandomSource() = default;
    // Uniform over all 32 bits.
    virtual uint32_t next() = 0;

    // 0 .. count-1; 0 for an empty range.
    int below(int count) { return count > 0 ? static_cast<int>(next() % static_cast<uint32_t>(count)) : 0; }
    // 0 <= x < 1
    float fraction() { return static_cast<float>(next() >> 8) / static_cast<float>(1 << 24); }
};

class SeededRandom : public RandomSource {
public:
    explicit SeededRandom(uint32_t seed) : engine_(seed) {}
    uint32_t next() override { return static_cast<uint32_t>(engine_()); }

private:
    std::mt19937 engine_;
};

RandomSource& randomSource();
// Starts the common source anew: the same seed gives the same game.
void seedRandomSource(uint32_t seed);
