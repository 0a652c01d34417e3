/*
 * Holds one shared generator, seeded by std::random_device until seedRandomSource() replaces it.
 */
#include "base/Random.h"

static SeededRandom& commonSource() {
    static SeededRandom source(std::random_device{}());
    return source;
}

RandomSource& randomSource() { return commonSource(); }
void seedRandomSource(uint32_t seed) { commonSource() = SeededRandom(seed); }
