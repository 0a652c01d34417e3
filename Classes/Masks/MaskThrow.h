// When the middle mask throws as it crosses above the hero: once or twice, as it comes to one of three
// windows along its way.
#pragma once

class RandomSource;

class MaskThrow {
public:
    // A crossing begins.
    void arm(int throws, RandomSource& random);
    // Whether it throws now, told each tick.
    bool isDue(float x);

private:
    bool chosen_[3] = {};
    bool armed_ = false;
    int left_ = 0;
};
