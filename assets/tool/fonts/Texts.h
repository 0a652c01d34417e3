// The game's texts in its ten languages. Translators keep them in assets/texts, a text with all its
// translations in one place; the game reads one string table a language, which is written here.
#pragma once

#include <array>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace kit {

inline constexpr std::array languageCodes = {"en", "zh", "ja", "es", "pt", "it", "de", "fr", "ko", "ru"};

struct Text {
    std::string key;                        // the English text, as the game asks for it
    std::map<std::string, std::string> in;  // by language; a language without one shows the key

    const std::string& shownIn(const std::string& language) const;
};

std::vector<Text> readTexts(const std::filesystem::path& folder);

// `fileNames` are further entries of one language: the fonts that it uses in place of the usual ones.
std::string stringTable(const std::string& language, const std::vector<Text>& texts,
                        const std::map<std::string, std::string>& fileNames);

}  // namespace kit
