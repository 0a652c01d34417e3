/*
 * Computes sound sample by sample, with state kept between the calls. An oscillator carries its
 * phase on, a filter its two states and a room its delay lines, so one object must serve one
 * unbroken stream in order. A curve keeps no such state and can be asked for any part. Times in
 * seconds become sample counts through one rounding function.
 */
#include "sounds/Blocks.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>
#include <stdexcept>

namespace kit {

size_t toFrames(double seconds) {
    return static_cast<size_t>(std::lround(std::max(seconds, 0.0) * sampleRate));
}

void mix(Wave& into, const Wave& wave, size_t at, double gain) {
    if (into.size() < at + wave.size()) into.resize(at + wave.size());
    for (size_t i = 0; i < wave.size(); ++i) into[at + i] += static_cast<float>(gain * wave[i]);
}

Curve::Curve(const std::string& text, double factor) {
    std::istringstream stream(text);
    for (std::string word; std::getline(stream, word, '>');) {
        size_t used = 0;
        double value = std::stod(word, &used);
        // The negated test also refuses a NaN. Zero and negative values must stay out because at()
        // divides neighbours and raises the ratio to a power.
        if (used != word.size() || !(value > 0)) throw std::invalid_argument(word);
        values_.push_back(value * factor);
    }
    if (values_.empty()) throw std::invalid_argument(text);
}

double Curve::at(double part) const {
    if (values_.size() == 1) return values_[0];
    double place = std::clamp(part, 0.0, 1.0) * static_cast<double>(values_.size() - 1);
    // The cap keeps left + 1 inside the list when part is 1. With "300>500>200" a part of 0.25
    // gives place 0.5 and left 0, so 300 * (500 / 300)^0.5, about 387.
    size_t left = std::min(static_cast<size_t>(place), values_.size() - 2);
    return values_[left] * std::pow(values_[left + 1] / values_[left], place - static_cast<double>(left));
}

namespace {

// Rounds the corner of a jump, so that it does not ring with false tones.
double corner(double phase, double step) {
    // Just after the jump this runs from -1 to 0, just before it from 0 to 1. A step of 0 enters
    // neither branch, so nothing is divided by it.
    if (phase < step) {
        double t = phase / step;
        return t + t - t * t - 1;
    }
    if (phase > 1 - step) {
        double t = (phase - 1) / step;
        return t * t + t + t + 1;
    }
    return 0;
}

}  // namespace

double Oscillator::next(double hertz) {
    double step = std::clamp(hertz / sampleRate, 0.0, 0.49);
    phase_ += step;
    phase_ -= std::floor(phase_);
    switch (shape_) {
        case Shape::Sine:
            return std::sin(2 * std::numbers::pi * phase_);
        case Shape::Triangle:
            return 1 - 4 * std::abs(phase_ - 0.5);
        case Shape::Square: {
            // The square also falls in mid-turn; half a turn on, that fall lies at phase 0, where
            // corner() expects a jump.
            double half = phase_ < 0.5 ? phase_ + 0.5 : phase_ - 0.5;
            return (phase_ < 0.5 ? 1 : -1) + corner(phase_, step) - corner(half, step);
        }
        case Shape::Saw:
            return 2 * phase_ - 1 - corner(phase_, step);
    }
    return 0;
}

void Filter::set(double hertz, double resonance) {
    g_ = std::tan(std::numbers::pi * std::clamp(hertz / sampleRate, 0.0002, 0.45));
    damping_ = 1 / resonance;
    scale_ = 1 / (1 + g_ * (g_ + damping_));
}

// The outputs come from the old states, which are renewed last; swapping these steps changes the
// filter.
void Filter::feed(double sample) {
    double rest = sample - state2_;
    input_ = sample;
    band_ = scale_ * (state1_ + g_ * rest);
    low_ = state2_ + g_ * band_;
    state1_ = 2 * band_ - state1_;
    state2_ = 2 * low_ - state2_;
}

Room::Room(double width) {
    // At width 1 these are 1310, 1636, 1813 and 1927 samples. A width so small that a line gets no
    // samples would break the modulo in next().
    for (double seconds : {0.0297, 0.0371, 0.0411, 0.0437})
        combs_.push_back({Wave(toFrames(seconds * width))});
    for (double seconds : {0.005, 0.0017}) diffusers_.push_back({Wave(toFrames(seconds * width))});
}

double Room::next(double sample) {
    constexpr double feedback = 0.78, damping = 0.35, diffusion = 0.6;
    double sum = 0;
    for (Delay& comb : combs_) {
        float& slot = comb.line[comb.at];
        // The slot is heard before it is overwritten, so a sample first returns after a whole
        // line.
        sum += slot;
        comb.damped = slot * (1 - damping) + comb.damped * damping;
        slot = static_cast<float>(sample + feedback * comb.damped);
        comb.at = (comb.at + 1) % comb.line.size();
    }
    sum /= static_cast<double>(combs_.size());
    for (Delay& diffuser : diffusers_) {
        float& slot = diffuser.line[diffuser.at];
        double out = slot - diffusion * sum;
        slot = static_cast<float>(sum + diffusion * out);
        sum = out;
        diffuser.at = (diffuser.at + 1) % diffuser.line.size();
    }
    return sum;
}

}  // namespace kit
