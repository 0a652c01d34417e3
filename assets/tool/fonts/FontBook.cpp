/*
 * Reads the font description line by line into looks and fonts, then works out which characters
 * each font must hold. A name is looked up among the lines already read, so a face must stand
 * above its look, and a look and the character sets above their font. Looks copy their faces and
 * fonts copy their characters, but a font only points to its look inside the book's map. The texts
 * are added last, because which font draws a language depends on the replacements of all fonts.
 */
#include "fonts/FontBook.h"

#include <cstdlib>

#include "common/DataFile.h"
#include "fonts/Utf8.h"

namespace kit {
namespace {

namespace fs = std::filesystem;

// Every font file of the machine, by file name.
std::map<std::string, fs::path> installedFonts() {
    std::vector<fs::path> folders = {"/usr/share/fonts", "/usr/local/share/fonts"};
    if (const char* home = std::getenv("HOME")) folders.push_back(fs::path(home) / ".local/share/fonts");
    std::map<std::string, fs::path> files;
    for (const fs::path& folder : folders) {
        // With an error code, a folder that can't be opened gives an empty walk instead of an
        // exception, so a machine may lack some of these folders.
        std::error_code unreadable;
        for (const auto& entry : fs::recursive_directory_iterator(folder, unreadable)) {
            // emplace keeps the first entry of a name: a file in an earlier folder wins over one
            // of the same name in the home folder.
            files.emplace(entry.path().filename().string(), entry.path());
        }
    }
    return files;
}

// The result refers into the map, so a caller copies it or keeps it no longer than the map lives.
// fail must not return, since the entry is read right after it.
template <class T>
const T& find(const std::map<std::string, T>& known, const std::string& name, const DataLine& line) {
    auto found = known.find(name);
    if (found == known.end()) line.fail("'" + name + "' is not described above");
    return found->second;
}

Face readFace(const DataLine& line, const std::map<std::string, fs::path>& installed) {
    auto file = installed.find(line.word(2));
    if (file == installed.end()) {
        line.fail("the typeface " + line.word(2) + " is not installed; it comes with Debian's package " +
                  line.option("package"));
    }
    // The defaults leave the typeface as it is. An empty `only` gives an empty set, which lets
    // every character through.
    return {file->second, line.numberOption("scale", 1), line.numberOption("bold", 0),
            line.numberOption("wide", 1), charactersOf(line.option("only"))};
}

// "COLOUR,PIXELS"
void readEdge(const DataLine& line, const std::string& option, Color& color, double& pixels) {
    std::string text = line.option(option);
    // Without the option the look keeps its defaults, and their width of 0 turns the edge off.
    if (text.empty()) return;
    std::vector<std::string> parts = splitList(text);
    if (parts.size() != 2) line.fail(option + " needs a colour and a width");
    color = readColor(parts[0], line);
    pixels = line.numbers(parts[1])[0];
}

Look readLook(const DataLine& line, const std::map<std::string, Face>& faces) {
    Look look;
    for (const std::string& name : splitList(line.option("faces"))) {
        look.faces.push_back(find(faces, name, line));
    }
    look.size = line.numberOption("size", 0);
    look.line = static_cast<int>(line.numberOption("line", 0));
    look.base = static_cast<int>(line.numberOption("base", 0));
    if (look.size <= 0 || look.line <= 0) line.fail("size and line are missing");
    // A single colour is both front and back of the list and fills the letter evenly; of several,
    // the first and the last count.
    std::vector<std::string> fill = splitList(line.option("fill"));
    look.fillTop = readColor(fill.front(), line);
    look.fillBottom = readColor(fill.back(), line);
    readEdge(line, "outline", look.outline, look.outlineWidth);
    readEdge(line, "shadow", look.shadow, look.shadowDrop);
    return look;
}

std::set<char32_t> readCharacters(const DataLine& line) {
    std::set<char32_t> characters;
    for (size_t i = 2; i < line.count(); ++i) {
        const std::string& word = line.word(i);
        if (!word.starts_with("U+")) {
            characters.merge(charactersOf(word));
            continue;
        }
        char* end = nullptr;
        // For "U+41-5A" the first number stops at the dash with 0x41 and the second runs to the
        // word's end with 0x5A. Without a dash the range is the one character.
        char32_t first = std::strtoul(word.c_str() + 2, &end, 16);
        char32_t last = *end == '-' ? std::strtoul(end + 1, &end, 16) : first;
        if (*end || last > 0x10FFFF) line.fail("'" + word + "' is no range like U+41-5A");
        for (char32_t c = first; c <= last; ++c) characters.insert(c);
    }
    return characters;
}

// A text is drawn in its language's own font, or else in the usual one.
void addCharactersOfTexts(std::vector<Font>& fonts, const std::vector<Text>& texts) {
    // Pairs of a language and the font replaced in it. Fonts for all languages add a pair with an
    // empty language, which matches none of the codes.
    std::set<std::pair<std::string, std::string>> replaced;
    for (const Font& font : fonts) replaced.emplace(font.language, font.replaces);
    for (Font& font : fonts) {
        if (!font.drawsTexts) continue;
        for (const char* language : languageCodes) {
            bool isDrawn =
                font.language.empty() ? !replaced.contains({language, font.name}) : font.language == language;
            if (!isDrawn) continue;
            for (const Text& text : texts) font.characters.merge(charactersOf(text.shownIn(language)));
        }
    }
}

}  // namespace

FontBook readFontBook(const fs::path& file, const std::vector<Text>& texts) {
    std::map<std::string, fs::path> installed = installedFonts();
    std::map<std::string, Face> faces;
    std::map<std::string, std::set<char32_t>> characters;
    FontBook book;
    for (const DataLine& line : readDataFile(file)) {
        const std::string& kind = line.word(0);
        const std::string& name = line.word(1);
        if (kind == "face") {
            faces[name] = readFace(line, installed);
        } else if (kind == "look") {
            book.looks[name] = readLook(line, faces);
        } else if (kind == "characters") {
            characters[name] = readCharacters(line);
        } else if (kind == "font") {
            Font font;
            font.name = name;
            // Entries of a std::map stay in place while others are added, so the pointer holds. It
            // also survives moving the book, but a copied book would point into the looks of the
            // first.
            font.look = &find(book.looks, line.word(2), line);
            font.drawsTexts = line.option("texts") != "no";
            font.language = line.option("language");
            font.replaces = line.option("replaces");
            for (size_t i = 3; i < line.count(); ++i) {
                // Copied rather than merged, because other fonts may name the same set.
                const std::set<char32_t>& set = find(characters, line.word(i), line);
                font.characters.insert(set.begin(), set.end());
            }
            book.fonts.push_back(std::move(font));
        } else {
            line.fail("'" + kind + "' is none of face, look, characters, font");
        }
    }
    addCharactersOfTexts(book.fonts, texts);
    return book;
}

}  // namespace kit
