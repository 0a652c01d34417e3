/*
 * Turns names of notes and chords into key numbers, and rows of words into notes with a start and
 * a length in steps. Names are read from the front: the letter and its sign are taken off, and
 * what remains must be an octave or a kind of chord. Bad names throw std::invalid_argument, which
 * leaves it to the caller to say where they stood.
 */
#include "sounds/Notes.h"

#include <cmath>
#include <map>
#include <sstream>
#include <stdexcept>

namespace kit {

namespace {

// Takes "C", "F#" or "Bb" off the front of a name.
int takeTone(std::string& name) {
    static const std::map<char, int> tones = {{'C', 0}, {'D', 2}, {'E', 4}, {'F', 5},
                                              {'G', 7}, {'A', 9}, {'B', 11}};
    auto found = name.empty() ? tones.end() : tones.find(name[0]);
    if (found == tones.end()) throw std::invalid_argument("'" + name + "' is no note");
    int tone = found->second;
    name.erase(0, 1);
    // Only a sign after the letter counts, so "Bb" is B lowered by one, 11 - 1 = 10.
    if (name.starts_with('#') || name.starts_with('b')) {
        tone += name[0] == '#' ? 1 : -1;
        name.erase(0, 1);
    }
    return tone;
}

std::vector<int> namedKeys(const std::string& word, size_t) {
    if (word == "x") return {ownPitch};
    std::vector<int> keys;
    for (const std::string& name : splitText(word, '+')) keys.push_back(keyOf(name));
    return keys;
}

}  // namespace

// Twelve keys double the pitch: key 81 gives 2, key 57 gives 0.5.
double tuneOf(int key) { return std::exp2((key - ownPitch) / 12.0); }

int keyOf(const std::string& name) {
    std::string octave = name;
    int tone = takeTone(octave);
    if (octave.size() != 1 || octave[0] < '0' || octave[0] > '8')
        throw std::invalid_argument("'" + name + "' has no octave from 0 to 8");
    // "A4" gives 9 + 12 * 5 = 69, which is ownPitch.
    return tone + 12 * (octave[0] - '0' + 1);
}

std::vector<int> chordKeys(const std::string& name) {
    static const std::map<std::string, std::vector<int>> kinds = {
        {"", {0, 4, 7}},       {"m", {0, 3, 7}},      {"7", {0, 4, 7, 10}},
        {"m7", {0, 3, 7, 10}}, {"dim", {0, 3, 6, 9}}, {"6", {0, 4, 7, 9}}};
    std::string kind = name;
    int root = takeTone(kind);
    auto found = kinds.find(kind);
    if (found == kinds.end()) throw std::invalid_argument("'" + name + "' is no known chord");
    std::vector<int> keys = found->second;
    // Keys may pass 11: "Am7" becomes 9, 12, 16 and 19.
    for (int& key : keys) key += root;
    return keys;
}

std::vector<std::string> splitText(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    // Empty parts are dropped, so doubled separators do no harm.
    for (std::string part; std::getline(stream, part, separator);)
        if (!part.empty()) parts.push_back(part);
    return parts;
}

std::vector<Note> readTune(const std::vector<std::string>& words, const WordKeys& keys) {
    std::vector<Note> notes;
    size_t step = 0, held = 0;  // the notes from `held` on can still be prolonged
    for (const std::string& word : words) {
        if (word == "|") continue;
        if (word == "-") {
            // In "C4+E4 - . -" the first hold makes both notes two steps long. The "." moves
            // `held` past them, so the second hold prolongs nothing but still takes its step.
            for (size_t i = held; i < notes.size(); ++i) ++notes[i].steps;
        } else {
            held = notes.size();
            if (word != ".")
                for (int key : keys ? keys(word, step) : namedKeys(word, step))
                    notes.push_back({key, step, 1});
        }
        ++step;
    }
    return notes;
}

}  // namespace kit
