/*
 * Reads a piece from its data file and renders it as two waves that can go round. Reading keeps
 * the lines nearly as they are and checks the plan of sections; names of notes, chords and sounds
 * are resolved only when rendering. There, each voice of a played section becomes notes, from a
 * written tune or a repeated figure, and the notes are added into both sides before the room's
 * echoes.
 */
#include "sounds/Score.h"

#include <cmath>
#include <numbers>

namespace kit {

Score::Score(const std::filesystem::path& path) {
    // Chords and tunes belong to the section named last. The pointer stays good while sections are
    // added, because a std::map doesn't move its elements.
    Section* section = nullptr;
    for (const DataLine& line : readDataFile(path)) {
        const std::string& word = line.word(0);
        if (word == "piece") {
            readHead(line);
        } else if (word == "voice") {
            // Voices must stand above the tunes that use their names, or those lines are refused
            // below.
            voices_.emplace(line.word(1), line);
        } else if (word == "section") {
            section = &sections_[line.word(1)];
        } else if (word == "play") {
            // The check runs at once, so a section has to be complete and its voices known before
            // it is played.
            checkPlay(line);
            plays_.push_back(line);
        } else if (section && (word == "chords" || voices_.contains(word))) {
            auto& words = word == "chords" ? section->chords : section->tunes[word];
            for (size_t i = 1; i < line.count(); ++i)
                if (line.word(i) != "|") words.push_back(line.word(i));
        } else {
            line.fail("'" + word + "' is no voice of this piece");
        }
    }
}

void Score::readHead(const DataLine& line) {
    folder_ = line.word(1);
    step_ = line.numberOption("step", step_);
    // The cast drops fractions, so a bar of 0.5 becomes 0 and is refused below.
    bar_ = static_cast<size_t>(line.numberOption("bar", static_cast<double>(bar_)));
    room_ = line.numberOption("room", room_);
    level_ = line.numberOption("level", level_);
    if (step_ <= 0 || bar_ == 0) line.fail("step and bar must be more than 0");
}

void Score::checkPlay(const DataLine& line) const {
    auto section = sections_.find(line.word(1));
    if (section == sections_.end()) line.fail("no section '" + line.word(1) + "'");
    // Every tune must fill its section exactly, 4 chords with 8 steps a bar needing 32 words, even
    // when this line doesn't play it. Holds and rests count as words, bar lines were left out on
    // reading.
    for (const auto& [voice, words] : section->second.tunes)
        if (words.size() != section->second.chords.size() * bar_)
            line.fail("the section's '" + voice + "' has " + std::to_string(words.size()) + " steps, not " +
                      std::to_string(section->second.chords.size() * bar_));
    for (size_t i = 2; i < line.count(); ++i)
        if (!voices_.contains(line.word(i))) line.fail("no voice '" + line.word(i) + "'");
}

// A digit of a figure is a tone of the chord that sounds then: 1 its root, 2 its third and so on, 5 to 8
// an octave up. Each is taken as low as the voice's `from` allows, which keeps chords close together.
std::vector<int> Score::figureKeys(const DataLine& voice, const Section& section, const std::string& word,
                                   size_t step) const {
    if (word == "x") return {ownPitch};
    std::vector<std::string> chords = splitText(section.chords[step / bar_], '/');
    // Chords share the bar evenly. With 8 steps and "C/G7", steps 0 to 3 give 0 and steps 4 to 7
    // give 1.
    std::vector<int> chord = chordKeys(chords[step % bar_ * chords.size() / bar_]);
    int lowest = keyOf(voice.option("from", "C4"));
    std::vector<int> keys;
    for (char digit : word) {
        if (digit < '1' || digit > '8') voice.fail("'" + word + "' is no part of a figure");
        auto tone = static_cast<size_t>(digit - '1') % 4;
        // A triad has no fourth tone, so its root stands in and is raised an octave below.
        int key = tone < chord.size() ? chord[tone] : chord[0] + 12;
        // The remainder of a negative number is negative in C++, hence the second one. For an E,
        // key 4, and lowest 60, -56 % 12 is -8, then 4, which gives 64.
        key = lowest + ((key - lowest) % 12 + 12) % 12;
        // The octave is added after folding, which would have removed it.
        keys.push_back(key + (digit > '4' || tone >= chord.size() ? 12 : 0));
    }
    return keys;
}

std::vector<Note> Score::notesOf(const DataLine& voice, const Section& section) const {
    std::vector<std::string> figure = splitText(voice.option("figure"), ' ');
    if (figure.empty()) {
        auto tune = section.tunes.find(voice.option("follows", voice.word(1)));
        // This throws instead of failing on the voice's line, so that render() can blame the
        // "play" line that asked for it.
        if (tune == section.tunes.end()) throw std::invalid_argument("has nothing to play in this section");
        return readTune(tune->second);
    }
    std::vector<std::string> words;
    // The figure starts anew with each section and may be cut off by its end; its length need not
    // match a bar.
    for (size_t step = 0; step < section.chords.size() * bar_; ++step)
        words.push_back(figure[step % figure.size()]);
    return readTune(
        words, [&](const std::string& word, size_t step) { return figureKeys(voice, section, word, step); });
}

std::array<Wave, 2> Score::render(const SoundBook& book) const {
    size_t steps = 0;
    for (const DataLine& play : plays_) steps += sections_.at(play.word(1)).chords.size() * bar_;
    const size_t frames = toFrames(static_cast<double>(steps) * step_);
    std::array<Wave, 2> sides = {Wave(frames), Wave(frames)};

    // A voice's sound is rendered once for each key and length, then reused. Gain and pan are
    // applied afterwards and so are no part of the key.
    std::map<std::tuple<std::string, int, size_t>, Wave> played;
    auto play = [&](const DataLine& voice, const Note& note, size_t firstStep) {
        Wave& wave = played[{voice.word(1), note.key, note.steps}];
        if (wave.empty()) {
            if (!book.sounds().contains(voice.word(2))) voice.fail("no sound '" + voice.word(2) + "'");
            wave = book.render(voice.word(2), {.tune = tuneOf(note.key) * voice.numberOption("tune", 1),
                                               .length = static_cast<double>(note.steps) * step_});
        }
        // Notes on the first step of a bar are played at full strength, the others a little
        // softer. Sections last whole bars, so the start within the section is enough to tell.
        double gain = voice.numberOption("gain", 1) * (note.start % bar_ == 0 ? 1 : 0.85);
        // Pan from -1 to 1 becomes an angle from 0 to a quarter turn. In the middle both sides get
        // about 0.71, and the sum of their squares is the same at any pan.
        double turn = (voice.numberOption("pan", 0) + 1) * std::numbers::pi / 4;
        const double gains[] = {gain * std::cos(turn), gain * std::sin(turn)};
        // The place is counted from the start of the piece, so rounding errors don't add up from
        // note to note.
        size_t at = toFrames(static_cast<double>(firstStep + note.start) * step_);
        // What rings past the end is heard at the beginning of the next turn.
        for (size_t side = 0; side < 2; ++side)
            for (size_t i = 0; i < wave.size(); ++i)
                sides[side][(at + i) % frames] += static_cast<float>(gains[side] * wave[i]);
    };

    size_t firstStep = 0;
    for (const DataLine& line : plays_) {
        const Section& section = sections_.at(line.word(1));
        for (size_t i = 2; i < line.count(); ++i) {
            const DataLine& voice = voices_.at(line.word(i));
            try {
                for (const Note& note : notesOf(voice, section)) play(voice, note, firstStep);
            } catch (const std::invalid_argument& error) {
                // Bad names in tunes, chords and figures surface here and are told with the voice
                // and the line that plays it.
                line.fail(voice.word(1) + ": " + error.what());
            }
        }
        firstStep += section.chords.size() * bar_;
    }

    for (size_t side = 0; side < 2 && room_ > 0; ++side) {
        // The sides get rooms of different width, so that their echoes differ.
        Room room(side == 0 ? 1 : 1.13);
        Wave dry = sides[side];
        // The first turn only fills the room, so that the second starts with the last one's echoes.
        for (float sample : dry) room.next(sample);
        for (size_t i = 0; i < frames; ++i) sides[side][i] += static_cast<float>(room_ * room.next(dry[i]));
    }
    return sides;
}

}  // namespace kit
