// kit-fonts makes the game's string tables and bitmap fonts from the data in texts/ and fonts/.
#include <cstdio>

#include "common/Files.h"
#include "common/Parallel.h"
#include "fonts/FontWriter.h"
#include "fonts/Sample.h"

namespace kit {
namespace {

void make(const std::filesystem::path& source, const std::filesystem::path& output) {
    // The texts come first, because the font book takes the characters to draw from them.
    std::vector<Text> texts = readTexts(source / "texts");
    FontBook book = readFontBook(source / "fonts" / "fonts.txt", texts);
    for (const std::string language : languageCodes) {
        std::map<std::string, std::string> fileNames;
        for (const Font& font : book.fonts) {
            if (font.language != language) continue;
            for (const char* ending : {".fnt", ".png"})
                fileNames[font.replaces + ending] = font.name + ending;
        }
        writeFile(output / ("Localized_" + language), stringTable(language, texts, fileNames));
    }
    std::vector<std::function<void()>> jobs;
    // Each job refers to a font in the book and to the output path, so all must be done before
    // this function returns. They can run side by side, as each has its own Lettering and writes
    // files named after its font.
    for (const Font& font : book.fonts) jobs.push_back([&] { writeFont(font, output); });
    runInParallel(jobs);
}

}  // namespace
}  // namespace kit

int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    try {
        // At least one pair of font and text must follow the folder and the picture.
        if (words.size() >= 5 && words[0] == "--show") {
            kit::drawSample(words[1], words[2], {words.begin() + 3, words.end()});
            return 0;
        }
        if (words.size() == 2) {
            kit::make(words[0], words[1]);
            return 0;
        }
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    std::fprintf(stderr,
                 "kit-fonts ASSETS OUTPUT                           makes all string tables and fonts\n"
                 "kit-fonts --show OUTPUT PICTURE [FONT TEXT]...    shows texts in finished fonts\n");
    // 2 tells a wrong call from work that failed, which ends with 1.
    return 2;
}
