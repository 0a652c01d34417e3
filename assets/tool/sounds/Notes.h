// Tunes as text: a row of words, one a time step. "C5" or "F#4+A4" begins notes, "-" holds them, "." is
// silence, "|" may part the bars and "x" strikes a drum at its own pitch.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace kit {

constexpr int ownPitch = 69;  // the key of A4, 440 Hz, to which instruments are written

struct Note {
    int key;  // semitones, 60 is C4
    size_t start, steps;
};

double tuneOf(int key);  // factor on an instrument's own pitch

// Both throw std::invalid_argument for what is no note or chord.
int keyOf(const std::string& name);                   // "F#4"
std::vector<int> chordKeys(const std::string& name);  // "Am7": its keys in the lowest octave

std::vector<std::string> splitText(const std::string& text, char separator);

// `keys` may give words a meaning of its own, by step; without it they are note names.
using WordKeys = std::function<std::vector<int>(const std::string& word, size_t step)>;
std::vector<Note> readTune(const std::vector<std::string>& words, const WordKeys& keys = nullptr);

}  // namespace kit
