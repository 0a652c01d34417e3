#include "art/Sheets.h"

#include <cstring>
#include <sstream>

#include "common/Files.h"
#include "common/Packer.h"

namespace kit {
namespace {

constexpr int usualSide = 2048, largestSide = 4096;
constexpr int gap = 2;  // a scaled frame must not catch its neighbour's pixels

std::string frameList(const std::string& texture, const std::vector<Picture>& frames,
                      const Packing& packing) {
    std::ostringstream list;
    list << "<key>texture</key><string>" << escapeXml(texture) << "</string>\n<key>frames</key>\n<dict>\n";
    for (size_t i = 0; i < frames.size(); ++i) {
        const Rect& place = packing.places[i];
        list << "<key>" << escapeXml(frames[i].name) << "</key><dict>"
             << "<key>x</key><integer>" << place.x << "</integer><key>y</key><integer>" << place.y
             << "</integer><key>width</key><integer>" << place.width << "</integer><key>height</key><integer>"
             << place.height << "</integer></dict>\n";
    }
    list << "</dict>\n";
    return propertyList(list.str());
}

bool looksLike(const Picture& one, const Picture& other, const Drawings& drawings) {
    return one.width == other.width && one.height == other.height &&
           std::memcmp(cairo_image_surface_get_data(drawings.at(&one).get()),
                       cairo_image_surface_get_data(drawings.at(&other).get()),
                       size_t{4} * one.width * one.height) == 0;
}

}  // namespace

void writeSheet(const std::string& name, const std::vector<Picture>& frames, const Drawings& drawings,
                const std::filesystem::path& output) {
    std::vector<Rect> sizes;
    for (const Picture& frame : frames) sizes.push_back({0, 0, frame.width, frame.height});
    std::optional<Packing> packing = pack(sizes, usualSide, gap);
    if (!packing) packing = pack(sizes, largestSide, gap);
    if (!packing) frames.back().origin->fail("the frames of '" + name + "' don't fit on one sheet");

    Surface sheet = makeSurface(packing->width, packing->height);
    cairo_t* cr = cairo_create(sheet.get());
    for (size_t i = 0; i < frames.size(); ++i) {
        const Rect& place = packing->places[i];
        cairo_set_source_surface(cr, drawings.at(&frames[i]).get(), place.x, place.y);
        cairo_rectangle(cr, place.x, place.y, place.width, place.height);
        cairo_fill(cr);
    }
    cairo_destroy(cr);
    writePng(output / (name + ".png"), sheet.get());
    writeFile(output / (name + ".plist"), frameList(name + ".png", frames, *packing));
}

std::vector<std::string> findContradictions(const Book& book, const Drawings& drawings) {
    struct Use {
        size_t place;
        const std::string* sheet;
        const Picture* frame;
    };
    std::vector<std::string> found;
    for (const Screen& screen : book.screens) {
        std::map<std::string, std::vector<Use>> uses;
        for (size_t place = 0; place < screen.places.size(); ++place) {
            for (const std::string& name : screen.places[place]) {
                auto sheet = book.sheets.find(name);
                if (sheet == book.sheets.end()) screen.origin->fail("there is no sheet '" + name + "'");
                for (const Picture& frame : sheet->second) {
                    for (const Use& other : uses[frame.name]) {
                        if (other.place == place || looksLike(*other.frame, frame, drawings)) continue;
                        found.push_back(frame.origin->place() + ": '" + frame.name + "' looks different in " +
                                        *other.sheet + " and " + name + ", which are up together in '" +
                                        screen.name + "'");
                    }
                    uses[frame.name].push_back({place, &name, &frame});
                }
            }
        }
    }
    return found;
}

}  // namespace kit
