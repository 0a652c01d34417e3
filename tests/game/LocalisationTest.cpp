/*
 * Checks text lookup against string tables that the tests write into the fixture's folder. A test
 * puts a table there with write, picks a language if it needs another, and compares what
 * LocalizedString gives back; a key without a text comes back as itself. Tables are cached once
 * read, so a table rewritten under the same name needs PurgeLocalizedStringCached before the next
 * lookup.
 */
#include "App/Localisation.h"

#include <fstream>

#include "StoreFolder.h"

namespace {

class Localisation : public StoreFolder {
protected:
    void write(const std::string& name, const std::string& content) {
        std::ofstream(folder_ / name, std::ios::binary) << content;
    }
};

TEST_F(Localisation, ReadsLinesAsTranslatorsWriteThem) {
    const std::string file =
        "/* Menu */\n"
        "\"QUOTED\" = \"Quoted; text\";\n"
        "  BARE = Bare text\n"
        "TIGHT= cut key\n"
        "\"TWO\\nLINES\" = \"First\\nsecond\";\n"
        "\"SUM\" = \"1 + 1 = 2\";\n"
        "\"LINK\" = \"http://example.org\";\n"
        "\"EMPTY\" = \"\";\n"
        "\"QUOTED\" = \"Again\";\n"
        "no text\n"
        "=\n"
        "LAST = no line end";
    std::string windowsFile;
    // The quoted entries hold a backslash and a letter n, so just the real line ends change here.
    for (const char c : file) windowsFile += c == '\n' ? "\r\n" : std::string(1, c);
    // An unquoted key ends one character before the equals sign, so TIGHT= leaves TIGH. The first
    // of the two QUOTED entries wins.
    const std::pair<const char*, const char*> cases[] = {
        {"QUOTED", "Quoted; text"},
        {"BARE", "Bare text"},
        {"TIGH", "cut key"},
        {"TWO\nLINES", "First\nsecond"},
        {"SUM", "1 + 1 = 2"},
        {"LINK", "LINK"},
        {"EMPTY", "EMPTY"},
        {"UNKNOWN\n%d", "UNKNOWN\n%d"},
        {"", ""},
        {"LAST", "no line end"},
    };
    for (const std::string& content : {file, windowsFile}) {
        write("Localized_en", content);
        PurgeLocalizedStringCached();
        for (const auto& [key, text] : cases) EXPECT_EQ(LocalizedString(key), text) << key;
    }
}

TEST_F(Localisation, KnowsTheSystemsLocales) {
    // kok must not pass for ko on its first two letters.
    const std::pair<const char*, LanguageCode> cases[] = {
        {"de_AT.UTF-8", LanguageCode::German}, {"pt-BR", LanguageCode::Portuguese},
        {"ru", LanguageCode::Russian},         {"fr@euro", LanguageCode::French},
        {"C.UTF-8", LanguageCode::English},    {"nl_NL", LanguageCode::English},
        {"", LanguageCode::English},           {"kok_IN", LanguageCode::English},
    };
    for (const auto& [locale, language] : cases) EXPECT_EQ(languageOfLocale(locale), language) << locale;
}

TEST_F(Localisation, FollowsTheLanguage) {
    EXPECT_EQ(LocalizedString("HI"), "HI");
    write("Localized_en", "\"HI\" = \"Hello\";\n");
    write("Localized_es", "\"HI\" = \"Hola\";\n");
    write("Localized_ru", "\"HI\" = \"Привет\";\n");

    // No purge here: the lookup that found no table must not have stuck.
    const std::string english = LocalizedString("HI");
    setCurrentLanguage(LanguageCode::Spanish);
    EXPECT_EQ(LocalizedString("HI"), "Hola");
    EXPECT_EQ(english, "Hello");
    setCurrentLanguage(LanguageCode::Russian);
    EXPECT_EQ(LocalizedString("HI"), "Привет");
    // Russian is current before 11 is set, so Hello proves a fall back to English, not to the last
    // language.
    for (const int unknown : {11, 0, -2}) {
        setCurrentLanguage(LanguageCode{unknown});
        EXPECT_EQ(LocalizedString("HI"), "Hello") << unknown;
    }
}

}  // namespace
