/*
 * Turns a data line's options into samples. A source name is looked up in the table near the end,
 * which gives a function and the names of its options. That function reads its options through
 * SourceOptions, which asks the caller's line before the layer's own, then fills a wave of the
 * take's length. Noise comes from a generator seeded by the take, so nothing is carried over from
 * one call to the next. Tuning multiplies the pitches; the ring times are multiplied by the
 * stretch instead.
 */
#include "sounds/Sources.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace kit {

namespace {

// Gives a reference into the table, so the table must outlive the use of it; the tables passed
// here are constant and static. A fallback has to be a key of its table, since it is looked up
// like a written choice.
template <class Value>
const Value& pick(const std::map<std::string, Value>& table, const SourceOptions& options,
                  const std::string& name, const std::string& fallback) {
    std::string choice = options.text(name, fallback);
    auto found = table.find(choice);
    // fail does not return, so the line below never sees the end of the table.
    if (found == table.end()) options.fail("unknown " + name + " '" + choice + "'");
    return found->second;
}

// `vibrato` sways the pitch by that part of it, `rate` times a second; a fast rate makes it growl.
// `detune` adds two more oscillators beside the first, as in a choir or an accordion.
Wave tone(const SourceOptions& options, const Take& take) {
    static const std::map<std::string, Shape> shapes = {
        {"sine", Shape::Sine}, {"triangle", Shape::Triangle}, {"square", Shape::Square}, {"saw", Shape::Saw}};
    Shape shape = pick(shapes, options, "shape", "sine");
    Curve pitch = options.curve("pitch", "440", take.tune);
    // The factor is 1 and not the take's tune: a sound played higher sways no faster.
    Curve rate = options.curve("rate", "6", 1);
    double vibrato = options.number("vibrato", 0), detune = options.number("detune", 0);
    std::vector<Oscillator> oscillators = {Oscillator(shape)};
    if (detune > 0) oscillators.insert(oscillators.end(), {Oscillator(shape, 0.37), Oscillator(shape, 0.71)});
    // In the order of the oscillators; without detune just the first is used. At 440 Hz a detune
    // of 0.01 gives 440, 444.4 and 435.6 Hz.
    const double offsets[] = {1, 1 + detune, 1 - detune};
    Oscillator sway(Shape::Sine);
    Wave wave(toFrames(take.length));
    for (size_t i = 0; i < wave.size(); ++i) {
        double part = static_cast<double>(i) / static_cast<double>(wave.size());
        double hertz = pitch.at(part);
        if (vibrato > 0) hertz *= 1 + vibrato * sway.next(rate.at(part));
        double sum = 0;
        for (size_t k = 0; k < oscillators.size(); ++k) sum += oscillators[k].next(hertz * offsets[k]);
        // Oscillators that drift apart add up in power, so three are divided by 1.73 and not by 3
        // to stay about as loud as one. Where they meet in step the sum can still reach 1.73 times
        // a single one.
        wave[i] = static_cast<float>(sum / std::sqrt(oscillators.size()));
    }
    return wave;
}

Wave noise(const SourceOptions&, const Take& take) {
    Random random(take.seed);
    Wave wave(toFrames(take.length));
    for (float& sample : wave) sample = static_cast<float>(random.swing());
    return wave;
}

// What mouth and throat do for one letter.
struct Letter {
    double formants[3];
    double voice, breath;
};

// Formants in hertz for a head of size 1, then the shares of voice and breath. A voice of exactly
// 1 also marks a vowel for voice() below: at 0.9 the letter would sound half as long.
const std::map<char, Letter> letterSounds = {
    {'a', {{800, 1250, 2700}, 1, 0.02}},    {'e', {{480, 1950, 2650}, 1, 0.02}},
    {'i', {{300, 2300, 3100}, 1, 0.02}},    {'o', {{470, 850, 2500}, 1, 0.02}},
    {'u', {{320, 720, 2300}, 1, 0.02}},     {'m', {{250, 1000, 2200}, 0.3, 0}},
    {'r', {{400, 1150, 1600}, 0.7, 0.02}},  {'l', {{350, 1100, 2600}, 0.6, 0}},
    {'h', {{650, 1400, 2600}, 0.05, 0.25}}, {'s', {{2500, 5500, 7500}, 0, 0.5}},
    {'f', {{1400, 3500, 6500}, 0, 0.35}},   {'b', {{250, 700, 2200}, 0.12, 0}},
    {'.', {{500, 1400, 2500}, 0, 0}},
};

// `says` is spelled in letters that glide into each other, the vowels twice as long as the rest. `size` is
// that of the head: a doll 0.7, a monster 1.6. `growl` beats the voice at half its pitch, `shaky` lets the
// pitch wander.
Wave voice(const SourceOptions& options, const Take& take) {
    std::vector<Letter> letters;
    for (char letter : options.text("says", "a")) {
        auto found = letterSounds.find(letter);
        if (found == letterSounds.end())
            options.fail(std::string("no voice for the letter '") + letter + "'");
        // A vowel goes in twice, so "mas" becomes m, a, a, s and each of the four gets a quarter
        // of the wave.
        letters.insert(letters.end(), found->second.voice == 1 ? 2 : 1, found->second);
    }
    // Without a letter, size() - 1 below would wrap around to a huge number and the lookup would
    // leave the list.
    if (letters.empty()) options.fail("says nothing");
    Curve pitch = options.curve("pitch", "200", take.tune);
    double size = options.number("size", 1), growl = options.number("growl", 0);
    double shaky = options.number("shaky", 0.02);
    constexpr double strengths[] = {1, 0.7, 0.4};
    constexpr size_t step = 32;  // samples between two looks at the mouth

    Random random(take.seed);
    Oscillator throat(Shape::Saw), growler(Shape::Sine);
    Filter mouth[3];
    double wander = 0, voiced = 0, breath = 0, hertz = 0;
    Wave wave(toFrames(take.length));
    for (size_t i = 0; i < wave.size(); ++i) {
        // The first sample is such a look, so the filters are set before they are fed. Voice,
        // breath and hertz keep their values until the next one.
        if (i % step == 0) {
            double part = static_cast<double>(i) / static_cast<double>(wave.size());
            // A letter's middle falls on a whole place. For "ma", spelled m, a, a, half way
            // through the wave gives 0.5 * 3 - 0.5 = 1, the first a. The clamp holds the first and
            // the last letter for their outer halves.
            double place = std::clamp(part * static_cast<double>(letters.size()) - 0.5, 0.0,
                                      static_cast<double>(letters.size() - 1));
            const Letter& from = letters[static_cast<size_t>(place)];
            // The last letter has itself as its neighbour.
            const Letter& to = letters[std::min(static_cast<size_t>(place) + 1, letters.size() - 1)];
            // A letter holds still for a while before the mouth moves on.
            double blend = std::clamp((place - std::floor(place)) * 2 - 0.5, 0.0, 1.0);
            // The blend is 0 up to a quarter of the way and 1 from three quarters on. Dividing by
            // the size moves all formants together: a doll's 0.7 lifts 800 Hz to about 1143.
            for (int k = 0; k < 3; ++k)
                mouth[k].set(std::lerp(from.formants[k], to.formants[k], blend) / size, 7);
            voiced = std::lerp(from.voice, to.voice, blend);
            breath = std::lerp(from.breath, to.breath, blend);
            // Smoothing the random swing by 0.05 leaves about 0.16 of its spread, the root of 0.05
            // / 1.95. The 6 in the next line brings that back to nearly 1, so `shaky` is roughly
            // the share by which the pitch strays.
            wander += 0.05 * (random.swing() - wander);
            hertz = pitch.at(part) * (1 + 6 * shaky * wander);
        }
        double air = voiced * throat.next(hertz) + breath * random.swing();
        // The factor runs from 1 down to 1 - growl: a growl of 0.5 halves the air at the peak of a
        // beat, and 1 silences it there.
        air *= 1 - growl * (0.5 + 0.5 * growler.next(hertz / 2));
        // A little of the air goes past the filters, so something is left of what lies between the
        // formants.
        double sum = 0.08 * air;
        for (int k = 0; k < 3; ++k) {
            mouth[k].feed(air);
            sum += strengths[k] * mouth[k].band();
        }
        wave[i] = static_cast<float>(sum);
    }
    return wave;
}

// One of the tones that a struck thing rings with.
struct Mode {
    // `ratio` is a factor on the strike's pitch, `ring` the seconds this tone takes to fall by 60
    // dB before the line's own `ring` is applied.
    double ratio, strength, ring;
};

const std::map<std::string, std::vector<Mode>> materials = {
    {"wood", {{1, 1, 0.12}, {2.57, 0.5, 0.07}, {4.9, 0.25, 0.04}, {7.3, 0.1, 0.03}}},
    {"skin", {{1, 1, 0.4}, {1.59, 0.6, 0.22}, {2.14, 0.4, 0.16}, {2.65, 0.25, 0.12}, {3.5, 0.15, 0.08}}},
    {"bell",
     {{0.5, 0.3, 1.6}, {1, 1, 1.3}, {1.19, 0.5, 0.9}, {2, 0.5, 0.7}, {2.74, 0.3, 0.5}, {4.1, 0.2, 0.3}}},
    {"glass", {{1, 1, 0.9}, {2.32, 0.4, 0.5}, {4.25, 0.3, 0.3}, {6.63, 0.15, 0.2}}},
    {"coin", {{1, 1, 0.5}, {1.51, 0.8, 0.45}, {2.33, 0.5, 0.3}, {3.41, 0.3, 0.2}}},
    {"tin", {{1, 1, 0.25}, {1.83, 0.8, 0.2}, {2.41, 0.7, 0.2}, {3.67, 0.6, 0.15}, {5.19, 0.4, 0.1}}},
    {"gong",
     {{1, 1, 3}, {1.47, 0.7, 2.6}, {1.83, 0.6, 2.2}, {2.31, 0.6, 1.8}, {3.13, 0.5, 1.2}, {4.27, 0.4, 0.8}}},
    {"comb", {{1, 1, 1.1}, {2, 0.12, 0.6}, {3, 0.2, 0.5}, {6.27, 0.12, 0.12}}},  // a music box's teeth
};

// Rings as long as its material does, `ring` times; `length` only ever cuts it short.
Wave strike(const SourceOptions& options, const Take& take) {
    const std::vector<Mode>& modes = pick(materials, options, "of", "wood");
    double pitch = options.number("pitch", 440) * take.tune, ring = options.number("ring", 1) * take.stretch;
    Wave wave(toFrames(take.length));
    for (const Mode& mode : modes) {
        double turn = 2 * std::numbers::pi * pitch * mode.ratio / sampleRate;
        // The turn is in radians a sample, and a tone past pi would fold back as a wrong, lower
        // one. The limit of 2.8 drops what lies above about 0.45 of the sample rate.
        if (turn > 2.8) continue;
        // A sine that dies away, each sample from the two before; -60 dB is reached after the ring time.
        double fade = std::pow(0.001, 1 / (mode.ring * ring * sampleRate));
        // Starts the sine at zero one sample before the wave, so that sample n is strength *
        // fade^n * sin((n + 1) * turn). Other starting values would change its phase and strength.
        double last = 0, sample = mode.strength * std::sin(turn);
        for (float& out : wave) {
            out += static_cast<float>(sample);
            double next = 2 * fade * std::cos(turn) * sample - fade * fade * last;
            last = sample;
            sample = next;
        }
    }
    return wave;
}

// `bright` is the pluck's sharpness, 0 to 1; `ring` the seconds until it is silent.
Wave pluck(const SourceOptions& options, const Take& take) {
    double pitch = options.number("pitch", 440) * take.tune;
    double bright = options.number("bright", 0.5), ring = options.number("ring", 1.5) * take.stretch;
    Random random(take.seed);
    // The string's length in samples: whole ones in a line, the rest by an all-pass filter.
    double period = sampleRate / pitch - 0.5;
    // The half sample taken off above is the delay of the averaging in the loop below. The 0.3
    // keeps `rest` between 0.3 and 1.3, where `bend` stays small: a period of 100.1 gives 99 whole
    // samples, a rest of 1.1 and a bend of -0.05, whereas 100 whole ones would need a bend of
    // 0.82. The minimum of 2 matters for very high pitches alone.
    auto whole = std::max<size_t>(2, static_cast<size_t>(period - 0.3));
    double rest = period - static_cast<double>(whole), bend = (1 - rest) / (1 + rest);
    Wave string(whole);
    double soft = 0, mean = 0;
    for (float& sample : string) {
        // At bright 1 the noise goes in as it is; at 0 each sample moves a tenth of the way, which
        // leaves a dull string.
        soft += (0.1 + 0.9 * bright) * (random.swing() - soft);
        sample = static_cast<float>(soft);
        mean += soft / static_cast<double>(whole);
    }
    // A constant offset would pass the averaging and the all-pass untouched and fade by the loss
    // alone, so it is taken out first.
    for (float& sample : string) sample -= static_cast<float>(mean);
    // The loss is applied once a round, and there are ring * pitch rounds until -60 dB. At 440 Hz
    // and 1.5 seconds that is 660 rounds of about 0.9896. High tones die sooner, since the
    // averaging weakens them as well.
    double loss = std::pow(0.001, 1 / (ring * pitch)), before = 0, lastIn = 0, lastOut = 0;
    Wave wave(toFrames(take.length));
    for (size_t i = 0, at = 0; i < wave.size(); ++i, at = (at + 1) % whole) {
        // The slot still holds what was written a round ago. It must be read before the new value
        // goes in, and `before` has to be the neighbour as it was read, not as it was rewritten.
        double sample = string[at], in = loss * 0.5 * (sample + before);
        before = sample;
        lastOut = bend * in + lastIn - bend * lastOut;
        lastIn = in;
        string[at] = static_cast<float>(lastOut);
        wave[i] = static_cast<float>(sample);
    }
    return wave;
}

// The sets repeat the names that the functions above read. Nothing ties the two together, so a new
// option belongs in both.
const std::map<std::string, Source> sources = {
    {"tone", {tone, {"shape", "pitch", "vibrato", "rate", "detune"}}},
    {"noise", {noise, {}}},
    {"voice", {voice, {"says", "pitch", "size", "growl", "shaky"}}},
    {"strike", {strike, {"of", "pitch", "ring"}}},
    {"pluck", {pluck, {"pitch", "bright", "ring"}}},
};

}  // namespace

const Source* findSource(const std::string& name) {
    auto found = sources.find(name);
    return found == sources.end() ? nullptr : &found->second;
}

// Chosen anew for each option: if the caller says pitch=300 and the layer says pitch=440
// shape=saw, the source gets 300 and saw.
const DataLine& SourceOptions::teller(const std::string& name) const {
    return take_.caller && take_.caller->options().contains(name) ? *take_.caller : line_;
}

std::string SourceOptions::text(const std::string& name, const std::string& fallback) const {
    return teller(name).option(name, fallback);
}

double SourceOptions::number(const std::string& name, double fallback) const {
    return teller(name).numberOption(name, fallback);
}

Curve SourceOptions::curve(const std::string& name, const std::string& fallback, double factor) const {
    return curveOption(teller(name), name, fallback, factor);
}

Curve curveOption(const DataLine& line, const std::string& name, const std::string& fallback, double factor) {
    std::string text = line.option(name, fallback);
    // Catches std::invalid_argument and std::out_of_range alike, as both are logic errors. The
    // fault is told on the line the value came from, which may be the caller's.
    try {
        return Curve(text, factor);
    } catch (const std::logic_error&) {
        line.fail(name + "='" + text + "' is no positive number or row of them, as in 300>500");
    }
}

}  // namespace kit
