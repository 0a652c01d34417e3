#include "App/Localisation.h"

#include <algorithm>
#include <array>
#include <map>

#include "App/StatisticsManager.h"
#include "JavaBridge.h"
#include "base/Log.h"
#include "base/Shared.h"
#include "files/Files.h"

namespace {

using Texts = std::map<std::string, std::string, std::less<>>;

struct Language {
    Texts texts;  // empty: not read yet
};

// In the order of LanguageCode, from 1.
constexpr std::array<std::string_view, 10> fileEndings = {"en", "zh", "ja", "es", "pt",
                                                          "it", "de", "fr", "ko", "ru"};
constexpr size_t longestKey = 400;
constexpr std::string_view blanks = " \t\r";  // a line may end as on Windows

bool hasFile(LanguageCode code) {
    return code >= LanguageCode::English && codeOf(code) <= static_cast<int>(fileEndings.size());
}

std::string fileOf(LanguageCode code) {
    return std::string("Localized_").append(hasFile(code) ? fileEndings[codeOf(code) - 1] : "en");
}

std::string_view trimStart(std::string_view text, std::string_view characters) {
    return text.substr(std::min(text.find_first_not_of(characters), text.size()));
}

std::string_view trimEnd(std::string_view text, std::string_view characters) {
    return text.substr(0, text.find_last_not_of(characters) + 1);
}

std::string_view trim(std::string_view text, std::string_view characters) {
    return trimEnd(trimStart(text, characters), characters);
}

std::string replaceAll(std::string text, std::string_view from, std::string_view to) {
    for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size())) {
        text.replace(at, from.size(), to);
    }
    return text;
}

void readLine(std::string_view line, Texts& texts) {
    const auto has = [&](std::string_view mark) { return line.find(mark) != std::string_view::npos; };
    const size_t equals = line.find('=');
    if (equals == std::string_view::npos || equals == 0 || has("/*") || has("//")) return;

    // The character before "=" parts it from the key and never belongs to it.
    const auto key = trim(trim(line.substr(0, equals - 1), blanks), "\"");
    auto text = trimStart(trim(line.substr(equals + 1), blanks), "\"");
    text = trimEnd(trimEnd(text, ";"), "\"");
    texts.emplace(key, replaceAll(std::string(text), "\\n", "\n"));
}

}  // namespace

std::string LocalizedString(std::string_view key, std::string_view /*comment*/) {
    const Texts& texts = shared<Language>().texts;
    if (texts.empty()) setUpLanguageMap();
    const auto entry = texts.find(replaceAll(std::string(key), "\n", "\\n").substr(0, longestKey));
    return entry == texts.end() || entry->second.empty() ? std::string(key) : entry->second;
}

void setUpLanguageMap() {
    Texts& texts = shared<Language>().texts;
    texts.clear();
    const std::string file = fileOf(getCurrentLanguage());
    const auto bytes = files().read(file);
    if (!bytes) {
        logWarning("no string file %s", file.c_str());
        return;
    }
    std::string_view rest(reinterpret_cast<const char*>(bytes->data()), bytes->size());
    while (!rest.empty()) {
        const size_t end = std::min(rest.find('\n'), rest.size());
        readLine(rest.substr(0, end), texts);
        rest.remove_prefix(std::min(end + 1, rest.size()));
    }
}

void PurgeLocalizedStringCached() { shared<Language>().texts.clear(); }

LanguageCode getCurrentLanguage() { return LanguageCode{store().getInt("Current_Language")}; }

void setCurrentLanguage(LanguageCode code) {
    PurgeLocalizedStringCached();
    store().setValue("Current_Language", codeOf(code));
}

LanguageCode languageOfLocale(std::string_view locale) {
    const auto ending = std::ranges::find(fileEndings, locale.substr(0, locale.find_first_of("_-.@")));
    return ending == fileEndings.end() ? LanguageCode::English
                                       : LanguageCode{static_cast<int>(ending - fileEndings.begin()) + 1};
}

LanguageCode getDeviceLanguage() {
    const LanguageCode code{getDeviceLanguagejni()};
    return hasFile(code) ? code : LanguageCode::English;
}
