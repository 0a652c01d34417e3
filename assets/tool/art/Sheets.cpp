/*
 * Cuts the clear borders off drawn frames, packs what is left onto one sheet and writes it with a
 * list that tells where each frame is and how much was cut off. writeSheet runs through cutOut,
 * pack, the copying and frameList, which all go by the order of frames. findContradictions is a
 * separate check on the same drawings. Drawings are looked up by the address of a Picture, so both
 * need the very objects that were drawn, not copies.
 */
#include "art/Sheets.h"

#include <algorithm>
#include <cstring>
#include <map>
#include <sstream>

#include "common/Files.h"
#include "common/Packer.h"

namespace kit {
namespace {

// Sheets are tried at the usual side first; the largest is for frames that don't fit there.
constexpr int usualSide = 2048, largestSide = 4096;
constexpr int gap = 2;  // a scaled frame must not catch its neighbour's pixels

// What shows of a picture, with a clear rim of one pixel where it has one: its edge stays soft when it turns.
Rect visiblePart(cairo_surface_t* surface) {
    const int width = cairo_image_surface_get_width(surface);
    const int height = cairo_image_surface_get_height(surface);
    // right and bottom lie one past the last visible pixel. The bounds start inside out, so the
    // first visible pixel sets all four, and they stay so when nothing shows.
    int left = width, right = 0, top = height, bottom = 0;
    for (int y = 0; y < height; ++y) {
        const auto* row = reinterpret_cast<const uint32_t*>(cairo_image_surface_get_data(surface) +
                                                            y * cairo_image_surface_get_stride(surface));
        for (int x = 0; x < width; ++x) {
            // Colours are stored multiplied by alpha, so a fully clear pixel is 0 as a whole.
            if (row[x] == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = y + 1;
        }
    }
    // An empty picture still gets one clear pixel, so that it has a place on the sheet like the
    // others.
    if (left >= right) return {0, 0, 1, 1};
    left = std::max(left - 1, 0);
    top = std::max(top - 1, 0);
    // In a picture 10 wide with pixels in columns 3 to 5, left goes from 3 to 2 and right from 6
    // to 7, so the width is 5. At the picture's edge there is no rim to add.
    return {left, top, std::min(right + 1, width) - left, std::min(bottom + 1, height) - top};
}

std::string pixelsOf(cairo_surface_t* surface, const Rect& part) {
    // Without the width, 2x3 and 3x2 pixels of one colour would look the same. The part's position
    // is left out on purpose: equal shapes share a place wherever they stood in their pictures.
    std::string pixels = std::to_string(part.width) + ' ';
    const auto* data = reinterpret_cast<const char*>(cairo_image_surface_get_data(surface));
    const int stride = cairo_image_surface_get_stride(surface);
    for (int y = part.y; y < part.y + part.height; ++y)
        pixels.append(data + y * stride + 4 * part.x, size_t{4} * part.width);
    return pixels;
}

// A frame on its sheet. Those that look alike share a place.
struct Cut {
    Rect seen;  // of the picture
    // Index into the packing's places, numbered by first appearance.
    size_t place;
};

std::vector<Cut> cutOut(const std::vector<Picture>& frames, const Drawings& drawings) {
    std::vector<Cut> cuts;
    std::map<std::string, size_t> places;
    for (const Picture& frame : frames) {
        cairo_surface_t* drawing = drawings.at(&frame).get();
        const Rect seen = visiblePart(drawing);
        // emplace keeps the number of a look that is already there and gives a new one the next:
        // looks A, B, A get 0, 1, 0.
        cuts.push_back({seen, places.emplace(pixelsOf(drawing, seen), places.size()).first->second});
    }
    return cuts;
}

std::string frameList(const std::string& texture, const std::vector<Picture>& frames,
                      const std::vector<Cut>& cuts, const Packing& packing) {
    std::ostringstream list;
    list << "<key>texture</key><string>" << escapeXml(texture) << "</string>\n<key>frames</key>\n<dict>\n";
    for (size_t i = 0; i < frames.size(); ++i) {
        const Rect& seen = cuts[i].seen;
        const Rect& place = packing.places[cuts[i].place];
        list << "<key>" << escapeXml(frames[i].name) << "</key><dict>";
        // The last four are the margins cut off, so left + width + right is the full picture
        // width. For a picture 64 wide with seen.x 10 and width 30, right is 24.
        for (const auto& [key, value] : {std::pair{"x", place.x},
                                         {"y", place.y},
                                         {"width", seen.width},
                                         {"height", seen.height},
                                         {"left", seen.x},
                                         {"top", seen.y},
                                         {"right", frames[i].width - seen.x - seen.width},
                                         {"bottom", frames[i].height - seen.y - seen.height}}) {
            list << "<key>" << key << "</key><integer>" << value << "</integer>";
        }
        list << "</dict>\n";
    }
    list << "</dict>\n";
    return propertyList(list.str());
}

// Compares both pictures in one go, which counts on rows without padding. The sizes must be
// checked first, since they give the number of bytes to read.
bool looksLike(const Picture& one, const Picture& other, const Drawings& drawings) {
    return one.width == other.width && one.height == other.height &&
           std::memcmp(cairo_image_surface_get_data(drawings.at(&one).get()),
                       cairo_image_surface_get_data(drawings.at(&other).get()),
                       size_t{4} * one.width * one.height) == 0;
}

}  // namespace

void writeSheet(const std::string& name, const std::vector<Picture>& frames, const Drawings& drawings,
                const std::filesystem::path& output) {
    const std::vector<Cut> cuts = cutOut(frames, drawings);
    std::vector<Rect> sizes;
    for (const Cut& cut : cuts) {
        // New places come up in rising order, so this holds just at the first frame of each. With
        // places 0, 1, 0, 2 the third frame adds nothing.
        if (cut.place == sizes.size()) sizes.push_back({0, 0, cut.seen.width, cut.seen.height});
    }
    std::optional<Packing> packing = pack(sizes, usualSide, gap);
    if (!packing) packing = pack(sizes, largestSide, gap);
    if (!packing) frames.back().origin->fail("the frames of '" + name + "' don't fit on one sheet");

    Surface sheet = makeSurface(packing->width, packing->height);
    cairo_t* cr = cairo_create(sheet.get());
    // Replaces instead of blending. Frames that share a place are copied onto it repeatedly, and
    // half-clear pixels would grow denser each time.
    cairo_set_operator(cr, CAIRO_OPERATOR_SOURCE);
    for (size_t i = 0; i < frames.size(); ++i) {
        const Rect& place = packing->places[cuts[i].place];
        // With the place at 100 and seen.x at 10, the picture starts at 90 and its column 10 lands
        // on 100. The rectangle keeps the cut borders out.
        cairo_set_source_surface(cr, drawings.at(&frames[i]).get(), place.x - cuts[i].seen.x,
                                 place.y - cuts[i].seen.y);
        cairo_rectangle(cr, place.x, place.y, place.width, place.height);
        cairo_fill(cr);
    }
    cairo_destroy(cr);
    writePng(output / (name + ".png"), sheet.get());
    writeFile(output / (name + ".plist"), frameList(name + ".png", frames, cuts, *packing));
}

std::vector<std::string> findContradictions(const Book& book, const Drawings& drawings) {
    struct Use {
        size_t place;
        const std::string* sheet;
        const Picture* frame;
    };
    std::vector<std::string> found;
    for (const Screen& screen : book.screens) {
        // Starts afresh for each screen, as only sheets of the same screen can be up together.
        std::map<std::string, std::vector<Use>> uses;
        for (size_t place = 0; place < screen.places.size(); ++place) {
            for (const std::string& name : screen.places[place]) {
                auto sheet = book.sheets.find(name);
                if (sheet == book.sheets.end()) screen.origin->fail("there is no sheet '" + name + "'");
                for (const Picture& frame : sheet->second) {
                    for (const Use& other : uses[frame.name]) {
                        // Sheets of one place take turns, so they may differ. With places {a, b}
                        // and {c}, a and b are each compared with c but not with each other.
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
