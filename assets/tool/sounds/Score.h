// A piece of music: sections with chords and tunes, played in turn by chosen instruments, going round
// without a seam. The notation is told in assets/sounds/README.md.
#pragma once

#include <array>

#include "sounds/Notes.h"
#include "sounds/SoundBook.h"

namespace kit {

class Score {
public:
    explicit Score(const std::filesystem::path& path);

    const std::string& folder() const { return folder_; }
    double level() const { return level_; }
    std::array<Wave, 2> render(const SoundBook& book) const;  // left and right

private:
    struct Section {
        std::vector<std::string> chords;  // one a bar; "C/G7" changes in its middle
        std::map<std::string, std::vector<std::string>> tunes;
    };

    void readHead(const DataLine& line);
    void checkPlay(const DataLine& line) const;
    std::vector<Note> notesOf(const DataLine& voice, const Section& section) const;
    std::vector<int> figureKeys(const DataLine& voice, const Section& section, const std::string& word,
                                size_t step) const;

    std::string folder_;
    double step_ = 0.15, room_ = 0, level_ = 0;  // step in seconds
    size_t bar_ = 8;                             // steps
    std::map<std::string, DataLine> voices_;
    std::map<std::string, Section> sections_;
    std::vector<DataLine> plays_;
};

}  // namespace kit
