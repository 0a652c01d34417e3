#include "fonts/Texts.h"

#include <algorithm>
#include <set>

#include "common/DataFile.h"
#include "common/Files.h"

namespace kit {
namespace {

// The places that the game fills in ("%d", "%s"), in order.
std::string placeholders(const std::string& text) {
    std::string found;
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
    if (placeholders(translation) != placeholders(text.key)) {
        line.fail("%d and %s must stand in the same order as in \"" + text.key + "\"");
    }
    if (!text.in.emplace(language, translation).second) line.fail("a second '" + language + "'");
}

}  // namespace

const std::string& Text::shownIn(const std::string& language) const {
    auto found = in.find(language);
    return found == in.end() ? key : found->second;
}

std::vector<Text> readTexts(const std::filesystem::path& folder) {
    std::vector<Text> texts;
    std::set<std::string> keys;
    for (const auto& file : dataFilesIn(folder)) {
        bool isFirst = true;
        for (const DataLine& line : readDataFile(file)) {
            if (!line.options().empty() || line.count() > 2) line.fail("texts stand in double quotes");
            if (line.count() == 2) {
                if (isFirst) line.fail("a translation without a text above it");
                addTranslation(line, texts.back());
                continue;
            }
            isFirst = false;
            const std::string& key = line.word(0);
            checkWritable(line, key);
            if (key.find('=') != key.npos) line.fail("the text that the game asks for can't hold =");
            if (!keys.insert(key).second) line.fail("\"" + key + "\" is there already");
            texts.push_back({key, {}});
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
