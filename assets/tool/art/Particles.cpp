/*
 * Translates particle data into property lists, one output file for each line. writeParticles goes
 * through the options of a line, and the two name sets decide whether a value becomes a real or a
 * string, and whether the name is known at all. Colours pass through colorText, so the lists hold
 * four numbers even where the data names a colour. The first mistake ends the run with an
 * exception; files of earlier lines are written by then.
 */
#include "art/Particles.h"

#include <algorithm>
#include <set>

#include "common/Color.h"
#include "common/Files.h"

namespace kit {
namespace {

// A new option must be added to one of these two sets, or lines that use it are refused.
const std::set<std::string> texts = {"texture", "startColor", "startColorVariance", "endColor",
                                     "endColorVariance"};
const std::set<std::string> numbers = {"maxParticles",
                                       "duration",
                                       "emissionRate",
                                       "life",
                                       "lifeVariance",
                                       "angle",
                                       "angleVariance",
                                       "speed",
                                       "speedVariance",
                                       "gravityX",
                                       "gravityY",
                                       "radialAcceleration",
                                       "tangentialAcceleration",
                                       "positionVarianceX",
                                       "positionVarianceY",
                                       "startSize",
                                       "startSizeVariance",
                                       "endSize",
                                       "endSizeVariance",
                                       "startSpin",
                                       "startSpinVariance",
                                       "endSpin",
                                       "endSpinVariance",
                                       "additive"};

// Four shares of 0..1, or a colour of the palette.
std::string colorText(const DataLine& line, const std::string& text) {
    // Exactly three spaces mark four shares, which are kept as written. All other text goes to
    // readColor.
    if (std::count(text.begin(), text.end(), ' ') == 3) return text;
    Color color = readColor(text, line);
    char shares[80];
    // Shares of 0..1 take five characters each, so the text has 23, such as "1.000 0.500 0.000
    // 1.000".
    std::snprintf(shares, sizeof shares, "%.3f %.3f %.3f %.3f", color.r, color.g, color.b, color.a);
    return shares;
}

}  // namespace

void writeParticles(const std::filesystem::path& folder, const std::filesystem::path& output) {
    for (const auto& file : dataFilesIn(folder)) {
        for (const DataLine& line : readDataFile(file)) {
            if (line.word(0) != "particles") line.fail("only 'particles' lines belong here");
            std::string entries;
            for (const auto& [name, text] : line.options()) {
                entries += "<key>" + name + "</key>";
                if (numbers.contains(name)) {
                    // The result isn't used: the list gets the number as it was written, without
                    // rounding.
                    line.numberOption(name, 0);  // complains when it is none
                    entries += "<real>" + text + "</real>\n";
                } else if (texts.contains(name)) {
                    std::string value = name == "texture" ? text : colorText(line, text);
                    entries += "<string>" + escapeXml(value) + "</string>\n";
                } else {
                    line.fail("a particle system has no option '" + name + "'");
                }
            }
            // Reached only when all options of the line were accepted, so a faulty line leaves no
            // half-made list. The line's second word is the file's path below output.
            writeFile(output / line.word(1), propertyList(entries));
        }
    }
}

}  // namespace kit
