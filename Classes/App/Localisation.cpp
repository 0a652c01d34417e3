/*
 * Turns keys into texts of the current language through one shared map, filled from that
 * language's string file by the first look-up that finds it empty. A change of language only
 * empties the map, so the next look-up reads the new file. A map that stays empty, as when the
 * file can't be read, is read for again at each look-up, and the key itself is shown meanwhile.
 */
#include "App/Localisation.h"

#include <algorithm>
#include <map>

#include "App/Progress.h"
#include "JavaBridge.h"
#include "base/Log.h"
#include "base/Shared.h"
#include "files/Files.h"

namespace {

using Texts = std::map<std::string, std::string, std::less<>>;

struct CurrentLanguage {
    Texts texts;  // empty: not read yet
};

constexpr size_t longestKey = 400;
constexpr std::string_view blanks = " \t\r";  // a line may end as on Windows

bool isKnown(LanguageCode code) { return codeOf(code) >= 1 && codeOf(code) <= std::ssize(languages); }

std::string_view trimStart(std::string_view text, std::string_view characters) {
    // With nothing but such characters the search gives npos, which min brings down to the size:
    // the result is empty.
    return text.substr(std::min(text.find_first_not_of(characters), text.size()));
}

std::string_view trimEnd(std::string_view text, std::string_view characters) {
    // Here npos + 1 wraps to 0, so such a text ends up empty too.
    return text.substr(0, text.find_last_not_of(characters) + 1);
}

std::string_view trim(std::string_view text, std::string_view characters) {
    return trimEnd(trimStart(text, characters), characters);
}

std::string replaceAll(std::string text, std::string_view from, std::string_view to) {
    // The search goes on behind what was put in, so a replacement that contains the searched text
    // can't loop.
    for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size())) {
        text.replace(at, from.size(), to);
    }
    return text;
}

void readLine(std::string_view line, Texts& texts) {
    const auto has = [&](std::string_view mark) { return line.find(mark) != std::string_view::npos; };
    const size_t equals = line.find('=');
    // A mark anywhere drops the whole line, even one inside the quoted text.
    if (equals == std::string_view::npos || equals == 0 || has("/*") || has("//")) return;

    // The character before "=" parts it from the key and never belongs to it.
    const auto key = trim(trim(line.substr(0, equals - 1), blanks), "\"");
    auto text = trimStart(trim(line.substr(equals + 1), blanks), "\"");
    text = trimEnd(trimEnd(text, ";"), "\"");
    // The first of two equal keys wins. Only the text gets real line breaks; the key keeps its
    // written-out \n, which is why LocalizedString converts its key before the search.
    texts.emplace(key, replaceAll(std::string(text), "\\n", "\n"));
}

}  // namespace

const Language& languageRow(LanguageCode code) { return languages[isKnown(code) ? codeOf(code) - 1 : 0]; }

std::string LocalizedString(std::string_view key, std::string_view /*comment*/) {
    const Texts& texts = shared<CurrentLanguage>().texts;
    if (texts.empty()) setUpLanguageMap();
    const auto entry = texts.find(replaceAll(std::string(key), "\n", "\\n").substr(0, longestKey));
    return entry == texts.end() || entry->second.empty() ? std::string(key) : entry->second;
}

void setUpLanguageMap() {
    Texts& texts = shared<CurrentLanguage>().texts;
    texts.clear();
    const std::string file = "Localized_" + std::string(languageRow(getCurrentLanguage()).ending);
    const auto bytes = files().read(file);
    if (!bytes) {
        logWarning("no string file %s", file.c_str());
        return;
    }
    std::string_view rest(reinterpret_cast<const char*>(bytes->data()), bytes->size());
    while (!rest.empty()) {
        const size_t end = std::min(rest.find('\n'), rest.size());
        readLine(rest.substr(0, end), texts);
        // The last line may lack its line break; end + 1 would then pass the end of the view.
        rest.remove_prefix(std::min(end + 1, rest.size()));
    }
}

void PurgeLocalizedStringCached() { shared<CurrentLanguage>().texts.clear(); }

LanguageCode getCurrentLanguage() { return LanguageCode{stored(keys::language)}; }

void setCurrentLanguage(LanguageCode code) {
    PurgeLocalizedStringCached();
    store().setValue(keys::language, codeOf(code));
}

LanguageCode languageOfLocale(std::string_view locale) {
    // "de_AT.UTF-8" is cut to "de", found at index 6, which makes code 7.
    const auto start = locale.substr(0, locale.find_first_of("_-.@"));
    const auto row = std::ranges::find(languages, start, &Language::ending);
    return row == languages.end() ? LanguageCode::English
                                  : LanguageCode{static_cast<int>(row - languages.begin()) + 1};
}

LanguageCode getDeviceLanguage() {
    const LanguageCode code{getDeviceLanguagejni()};
    return isKnown(code) ? code : LanguageCode::English;
}
