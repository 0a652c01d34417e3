/*
 * Collects sounds described as layers, checks them and renders them by recursion. Rendering mixes
 * the layers of a sound; a layer places its repeats or notes, and each of these is made once,
 * either by a source or by rendering another sound. The take passed down gathers tune, stretch,
 * length and seed on the way. Checking belongs after all reading, because a layer may name a sound
 * that is read later, and before rendering, which has no guard of its own against circles.
 */
#include "sounds/SoundBook.h"

#include <algorithm>
#include <cmath>

#include "sounds/Notes.h"

namespace kit {

namespace {

// check() refuses options outside these sets unless the source knows them, so a new layer option
// must be entered here too.
const std::set<std::string> layerOptions = {
    "at",   "gain",  "length",  "tune", "stretch", "attack", "decay", "release", "low",   "high", "band",
    "peak", "drive", "tremble", "beat", "repeat",  "every",  "climb", "vary",    "notes", "step", "echo"};
const std::set<std::string> soundOptions = {"loop", "level"};  // on a sound's first line

void filter(Wave& wave, const DataLine& line, const Take& take, const std::string& kind,
            double (Filter::*output)() const) {
    if (line.option(kind).empty()) return;
    Curve cutoff = curveOption(line, kind, "", take.tune);
    double resonance = line.numberOption("peak", kind == "band" ? 2 : 0.7);
    Filter filter;
    for (size_t i = 0; i < wave.size(); ++i) {
        // The cutoff moves only every 16 samples, which spares a tangent for the rest. Sample 0 is
        // among them, so the filter is set before it is first fed.
        if (i % 16 == 0)
            filter.set(cutoff.at(static_cast<double>(i) / static_cast<double>(wave.size())), resonance);
        filter.feed(wave[i]);
        wave[i] = static_cast<float>((filter.*output)());
    }
}

// The order matters: the filters come before the distortion, which so works on what they leave,
// and the ramps come last, so that they close the ends of the final sound.
void shape(Wave& wave, const DataLine& line, const Take& take, bool isSource) {
    filter(wave, line, take, "high", &Filter::high);
    filter(wave, line, take, "low", &Filter::low);
    filter(wave, line, take, "band", &Filter::band);
    // Dividing by tanh(drive) keeps a full sample at 1 while quiet ones grow: with drive 3, a
    // sample of 0.2 becomes about 0.54.
    if (double drive = line.numberOption("drive", 0); drive > 0)
        for (float& sample : wave) sample = static_cast<float>(std::tanh(drive * sample) / std::tanh(drive));

    // Raw sources begin and end hard; a layer of finished sounds needs no ramps.
    double attack = line.numberOption("attack", isSource ? 0.002 : 0) * take.stretch * sampleRate;
    double release = line.numberOption("release", isSource ? 0.015 : 0) * take.stretch * sampleRate;
    double decay = line.numberOption("decay", 0) * take.stretch * sampleRate;
    double tremble = line.numberOption("tremble", 0), beats = line.numberOption("beat", 8), level = 1;
    // After `decay` samples the level has fallen to a thousandth, as the factor is multiplied in
    // that many times.
    double fade = decay > 0 ? std::pow(0.001, 1 / decay) : 1;
    Oscillator beat(Shape::Sine);
    for (size_t i = 0; i < wave.size(); ++i, level *= fade) {
        double gain = level;
        // With an attack of 0 the test fails for every sample, so there is no division by zero;
        // the same holds for release.
        if (static_cast<double>(i) < attack) gain *= static_cast<double>(i) / attack;
        if (auto left = static_cast<double>(wave.size() - 1 - i); left < release) gain *= left / release;
        // The beat swings the gain between 1 - tremble and 1, so a tremble of 0.5 never goes below
        // half.
        if (tremble > 0) gain *= 1 - tremble * (0.5 + 0.5 * beat.next(beats));
        wave[i] *= static_cast<float>(gain);
    }
}

void addEcho(Wave& wave, double gain) {
    constexpr double tail = 0.7;
    Wave dry = wave;
    // The added silence feeds the room for 0.7 seconds more, so that its echoes can fade instead
    // of stopping with the sound.
    dry.resize(dry.size() + toFrames(tail));
    wave.resize(dry.size());
    Room room;
    for (size_t i = 0; i < wave.size(); ++i) wave[i] += static_cast<float>(gain * room.next(dry[i]));
}

}  // namespace

void SoundBook::read(const std::filesystem::path& path) {
    std::string folder;
    Sound* sound = nullptr;
    for (DataLine& line : readDataFile(path)) {
        if (line.word(0) == "folder") {
            // A folder holds for the sounds that follow it, until the next one is named.
            folder = line.word(1);
        } else if (line.word(0) == "+") {
            if (!sound) line.fail("a layer without a sound");
            sound->layers.push_back(std::move(line));
        } else {
            auto [place, isNew] = sounds_.try_emplace(line.word(0));
            // A sound named like a source could never be reached, since once() looks for a source
            // first.
            if (!isNew || findSource(line.word(0))) line.fail("'" + line.word(0) + "' is there already");
            sound = &place->second;
            sound->folder = folder;
            // The sound's own line is also its first layer, so its options are read like those of
            // the "+" lines.
            sound->layers.push_back(std::move(line));
        }
    }
}

void SoundBook::check() const {
    for (const auto& [name, sound] : sounds_) {
        for (const DataLine& line : sound.layers) {
            if (!findSource(line.word(1)) && !sounds_.contains(line.word(1)))
                line.fail("no sound is called '" + line.word(1) + "'");
            if (line.count() > 2) line.fail("don't know what '" + line.word(2) + "' means here");
            // Loop and level are allowed only on the first layer. That is told by comparing
            // addresses, so the loop must take the lines by reference, not as copies.
            for (const auto& [option, value] : line.options())
                if (!layerOptions.contains(option) && !tells(line.word(1), option) &&
                    !(&line == &sound.layers[0] && soundOptions.contains(option)))
                    line.fail("'" + line.word(1) + "' has no option '" + option + "'");
        }
        checkCircles(name, 0);
    }
}

// Whether a source, or one that a family is directly made of, knows the option.
bool SoundBook::tells(const std::string& name, const std::string& option) const {
    if (const Source* source = findSource(name)) return source->options.contains(option);
    // This looks one level down and no further; it relies on the name being known, which check()
    // makes sure of first.
    return std::ranges::any_of(sounds_.at(name).layers, [&](const DataLine& line) {
        const Source* source = findSource(line.word(1));
        return source && source->options.contains(option);
    });
}

void SoundBook::checkCircles(const std::string& name, size_t depth) const {
    auto found = sounds_.find(name);
    if (found == sounds_.end()) return;
    for (const DataLine& line : found->second.layers) {
        // Depth stands in for a real search for circles, so a straight chain of twelve sounds is
        // refused as well. Sources are not in the map and end the walk.
        if (depth > 10) line.fail("is made of itself");
        checkCircles(line.word(1), depth + 1);
    }
}

Wave SoundBook::render(const std::string& name, const Take& take) const {
    Wave wave;
    Take part = take;
    for (const DataLine& line : sounds_.at(name).layers) {
        // The seed moves on from layer to layer, so their chances differ, yet the same take gives
        // the same sound again. From 1 it goes to 38, then 1185.
        part.seed = part.seed * 31 + 7;
        mix(wave, layer(line, part), toFrames(line.numberOption("at", 0) * take.stretch),
            line.numberOption("gain", 1));
    }
    return wave;
}

// A layer with its repeats, or with its tune.
Wave SoundBook::layer(const DataLine& line, const Take& take) const {
    Wave wave;
    // With notes the layer plays its tune, and the options for repeats are not looked at.
    if (std::string notes = line.option("notes"); !notes.empty()) {
        double step = line.numberOption("step", 0.12) * take.stretch;
        try {
            for (const Note& note : readTune(splitText(notes, ' '))) {
                Take played = take;
                played.tune *= tuneOf(note.key);
                // The note's length is only a proposal: a "length" on the line replaces it in
                // once().
                played.length = static_cast<double>(note.steps) * step;
                mix(wave, once(line, played), toFrames(static_cast<double>(note.start) * step), 1);
            }
        } catch (const std::invalid_argument& error) {
            line.fail(error.what());
        }
    } else {
        Random random(take.seed);
        double every = line.numberOption("every", 0.1) * take.stretch;
        double climb = line.numberOption("climb", 1), vary = line.numberOption("vary", 0);
        auto times = static_cast<int>(line.numberOption("repeat", 1));
        for (int i = 0; i < times; ++i) {
            Take again = take;
            // The first repeat keeps the take's seed, later ones get their own.
            again.seed += static_cast<uint32_t>(i) * 7919;
            // With a climb of 1.1 the third repeat is 1.21 times as high. A vary of 1 shifts the
            // pitch by up to an octave either way.
            again.tune *= std::pow(climb, i) * std::exp2(vary * random.swing());
            // With vary 0.5 a repeat comes up to half an interval late and keeps at least 0.65 of
            // its strength. Three numbers are drawn for a repeat even when vary is 0; another
            // order of drawing would change the sounds.
            double late = vary * every * random.unit(), gain = 1 - std::min(vary, 1.0) * 0.7 * random.unit();
            mix(wave, once(line, again), toFrames(i * every + late), gain);
        }
    }
    // The echo is added to the finished mix, so all repeats or notes ring in one room.
    if (double echo = line.numberOption("echo", 0); echo > 0) addEcho(wave, echo);
    return wave;
}

Wave SoundBook::once(const DataLine& line, const Take& take) const {
    Take inner = take;
    // Tune and stretch multiply through nested sounds, whereas a length on the line replaces the
    // one handed down.
    inner.tune *= line.numberOption("tune", 1);
    inner.stretch *= line.numberOption("stretch", 1);
    if (!line.option("length").empty()) inner.length = line.numberOption("length", 0) * inner.stretch;
    const Source* source = findSource(line.word(1));
    if (source) {
        Wave wave = source->make(SourceOptions(line, inner), inner);
        shape(wave, line, inner, true);
        return wave;
    }
    inner.caller = &line;
    Wave wave = render(line.word(1), inner);
    // A sound shorter than the length is not padded. One that is cut ends as hard as a raw source,
    // so shape() gives it the same short ramps.
    const bool isCut = !line.option("length").empty() && wave.size() > toFrames(inner.length);
    if (isCut) wave.resize(toFrames(inner.length));
    shape(wave, line, inner, isCut);
    return wave;
}

}  // namespace kit
