// The building blocks that every sound is made of: waves of samples, curves that glide from value to
// value, oscillators, filters, a room to ring in. They know nothing of the game or its data files.
#pragma once

#include <cstddef>
#include <cstdint>
#include <random>
#include <string>
#include <vector>

namespace kit {

constexpr int sampleRate = 44100;  // samples a second, of everything

using Wave = std::vector<float>;

size_t toFrames(double seconds);
// Lays one wave into another, which grows as needed.
void mix(Wave& into, const Wave& wave, size_t at, double gain);

// The same numbers on every machine, which the standard distributions do not promise.
class Random {
public:
    explicit Random(uint32_t seed) : engine_(seed) {}
    double unit() { return engine_() / 4294967296.0; }
    double swing() { return 2 * unit() - 1; }

private:
    std::mt19937 engine_;
};

// "300>500>200": values at equal distances, with even musical steps between them.
class Curve {
public:
    // Throws std::invalid_argument unless every value is a positive number.
    explicit Curve(const std::string& text, double factor = 1);
    double at(double part) const;  // 0 start, 1 end

private:
    std::vector<double> values_;
};

enum class Shape { Sine, Triangle, Square, Saw };

class Oscillator {
public:
    explicit Oscillator(Shape shape, double phase = 0) : shape_(shape), phase_(phase) {}
    double next(double hertz);

private:
    Shape shape_;
    double phase_;  // in turns
};

// A resonant filter whose cutoff may move while it runs.
class Filter {
public:
    void set(double hertz, double resonance);
    void feed(double sample);
    double low() const { return low_; }
    double band() const { return damping_ * band_; }  // a tone at the cutoff keeps its strength
    double high() const { return input_ - damping_ * band_ - low_; }

private:
    double g_ = 0, damping_ = 1, scale_ = 1;
    double state1_ = 0, state2_ = 0;
    double input_ = 0, band_ = 0, low_ = 0;
};

// The echoes of a small hall, without the sound itself. Two rooms of different width make a stereo pair.
class Room {
public:
    explicit Room(double width = 1);
    double next(double sample);

private:
    struct Delay {
        Wave line;
        size_t at = 0;
        double damped = 0;
    };
    std::vector<Delay> combs_, diffusers_;
};

}  // namespace kit
