// Every text the player sees, and the files of the bitmap fonts, pass through LocalizedString, which
// answers with the current language's text. A language is one string file, "Localized_en" and so on,
// of lines such as
//     "Key" = "Text with a\nsecond line";
#pragma once

#include <array>
#include <string>
#include <string_view>

#include "App/GameTypes.h"

struct Language {
    std::string_view ending;  // of its file, and the start of its locales
    const char* flag;
};
// In the order of LanguageCode, from 1.
inline constexpr auto languages = std::to_array<Language>({
    {"en", "English.png"},
    {"zh", "Chinese.png"},
    {"ja", "Japanese.png"},
    {"es", "Spanish.png"},
    {"pt", "Portuguese.png"},
    {"it", "Italian.png"},
    {"de", "German.png"},
    {"fr", "French.png"},
    {"ko", "Korean.png"},
    {"ru", "Russian.png"},
});
// English for a code that is none.
const Language& languageRow(LanguageCode code);

// The key itself where the language has no text for it. The comment is for translators.
std::string LocalizedString(std::string_view key, std::string_view comment = {});

// Reads the current language's file again; the first look-up after a change of language does it too.
void setUpLanguageMap();
void PurgeLocalizedStringCached();

// Kept in the progress store: 0 before any choice. A code without a file of its own reads English.
LanguageCode getCurrentLanguage();
void setCurrentLanguage(LanguageCode code);

// English where the device has none of the game's languages, or none can be asked for.
LanguageCode getDeviceLanguage();
// The language of a locale such as "de_AT.UTF-8"; English for those that the game lacks.
LanguageCode languageOfLocale(std::string_view locale);
