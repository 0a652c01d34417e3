/*
 * Collects the texts and their translations from all files of a folder and writes them out as one
 * table for a language. The number of words tells what a line is: one starts a text, two add a
 * translation to the text above, and a leading "+" makes a new text out of the current one and
 * others read before. Keys are unique across all files, and a language without a translation falls
 * back to the key.
 */
#include "fonts/Texts.h"

#include <algorithm>
#include <optional>
#include <set>

#include "common/DataFile.h"
#include "common/Files.h"

namespace kit {
namespace {

// The places that the game fills in ("%d", "%s"), in order.
std::string placeholders(const std::string& text) {
    std::string found;
    // Going on two characters further keeps the second sign of "%%" from starting a place of its
    // own: "100%% of %d" gives "%d".
    for (size_t at = text.find('%'); at != text.npos; at = text.find('%', at + 2)) {
        char kind = at + 1 < text.size() ? text[at + 1] : ' ';
        if (kind == 'd' || kind == 's' || kind == '%') found += kind;
    }
    return found;
}

// The string tables know no way to write these.
void checkWritable(const DataLine& line, const std::string& text) {
    if (text.find("//") != text.npos || text.find("/*") != text.npos) {
        line.fail("a text can't hold // or /*");
    }
}

void addTranslation(const DataLine& line, Text& text) {
    const std::string& language = line.word(0);
    if (std::find(languageCodes.begin(), languageCodes.end(), language) == languageCodes.end()) {
        line.fail("'" + language + "' is none of the languages");
    }
    const std::string& translation = line.word(1);
    checkWritable(line, translation);
    // The game's values go in by position, so a translation with another order would receive the
    // wrong ones.
    if (placeholders(translation) != placeholders(text.key)) {
        line.fail("%d and %s must stand in the same order as in \"" + text.key + "\"");
    }
    if (!text.in.emplace(language, translation).second) line.fail("a second '" + language + "'");
}

// A text and the endings that the line names, translated as they are.
Text join(const DataLine& line, Text text, const std::vector<Text>& texts) {
    for (size_t i = 1; i < line.count(); ++i) {
        auto ending = std::find_if(texts.begin(), texts.end(),
                                   [&](const Text& other) { return other.key == line.word(i); });
        if (ending == texts.end()) line.fail("\"" + line.word(i) + "\" must be translated further up");
        for (const char* language : languageCodes) {
            // The key must grow only after this loop. A language without a translation takes the
            // key as it stands, and would otherwise get the ending twice.
            text.in[language] = text.shownIn(language) + ending->shownIn(language);
        }
        text.key += ending->key;
    }
    return text;
}

}  // namespace

const std::string& Text::shownIn(const std::string& language) const {
    auto found = in.find(language);
    return found == in.end() ? key : found->second;
}

std::vector<Text> readTexts(const std::filesystem::path& folder) {
    std::vector<Text> texts;
    std::set<std::string> keys;
    auto add = [&](const DataLine& line, Text text) {
        if (!keys.insert(text.key).second) line.fail("\"" + text.key + "\" is there already");
        texts.push_back(std::move(text));
    };
    for (const auto& file : dataFilesIn(folder)) {
        // An index, because the vector may move its texts as it grows. It starts empty for each
        // file, so no file can continue the text of the one before.
        std::optional<size_t> start;  // of what the next lines belong to
        for (const DataLine& line : readDataFile(file)) {
            const bool isJoined = line.count() > 1 && line.word(0) == "+";
            if (!line.options().empty() || (line.count() > 2 && !isJoined)) {
                line.fail("texts stand in double quotes");
            }
            if (line.count() > 1 && !start) line.fail("a translation without a text above it");
            if (isJoined) {
                // `start` stays where it is, so several "+" lines in a row all build on the same
                // text.
                add(line, join(line, texts[*start], texts));
            } else if (line.count() == 2) {
                // After a "+" line this is the joined text, which has an entry for every language
                // already, so a translation there is refused as a second one.
                addTranslation(line, texts.back());
            } else {
                const std::string& key = line.word(0);
                checkWritable(line, key);
                if (key.find('=') != key.npos) line.fail("the text that the game asks for can't hold =");
                // Taken before the text is added, so it is the index that the text will get.
                start = texts.size();
                add(line, {key, {}});
            }
        }
    }
    return texts;
}

std::string stringTable(const std::string& language, const std::vector<Text>& texts,
                        const std::map<std::string, std::string>& fileNames) {
    std::string table;
    auto write = [&](const std::string& key, const std::string& text) {
        table += '"' + key + "\" = \"" + text + "\";\n";
    };
    for (const auto& [usual, own] : fileNames) write(usual, own);
    for (const Text& text : texts) write(text.key, text.shownIn(language));
    return table;
}

}  // namespace kit
