/*
 * Finds pictures by name on the kit's sheets, each a .plist with a .png beside it, and draws them.
 * The constructor puts the frames of all lists into one map that doesn't change afterwards, so a
 * pointer from find stays good as long as the object lives. A sheet is loaded when draw first
 * needs it and is then kept.
 */
#include "skeletons/KitFrames.h"

#include <pugixml.hpp>
#include <set>

#include "common/DataFile.h"

namespace kit {
namespace {

// A property list's dictionary is a row of keys, each followed by its value.
pugi::xml_node valueOf(pugi::xml_node dictionary, const char* name) {
    for (pugi::xml_node key : dictionary.children("key")) {
        if (key.text().get() == std::string_view(name)) return key.next_sibling();
    }
    return {};
}

int area(const Rect& place) { return place.width * place.height; }

}  // namespace

KitFrames::KitFrames(const std::filesystem::path& kit) {
    // Sorted, since a directory is walked in no fixed order: of two frames with equal area the
    // first one read stays.
    std::set<std::filesystem::path> lists;
    for (const auto& entry : std::filesystem::directory_iterator(kit)) {
        if (entry.path().extension() == ".plist") lists.insert(entry.path());
    }
    for (const auto& list : lists) {
        pugi::xml_document document;
        if (!document.load_file(list.c_str())) throw DataError(list.string() + ": can't be read");
        pugi::xml_node frames = valueOf(document.child("plist").child("dict"), "frames");
        auto sheet = std::filesystem::path(list).replace_extension(".png");
        for (pugi::xml_node name : frames.children("key")) {
            auto number = [&](const char* key) { return valueOf(name.next_sibling(), key).text().as_int(); };
            const Rect seen{number("x"), number("y"), number("width"), number("height")};
            // Adds the clear rims back: x 10, width 20, left 3 and right 2 give a whole from x 7,
            // 25 wide.
            const Rect whole{seen.x - number("left"), seen.y - number("top"),
                             number("left") + seen.width + number("right"),
                             number("top") + seen.height + number("bottom")};
            const Frame frame{sheet, whole, seen};
            auto [known, fresh] = frames_.try_emplace(name.text().get(), frame);
            if (!fresh && area(whole) < area(known->second.whole)) known->second = frame;
        }
    }
}

const Rect* KitFrames::find(const std::string& name) const {
    auto found = frames_.find(name);
    return found == frames_.end() ? nullptr : &found->second.whole;
}

void KitFrames::draw(cairo_t* canvas, const std::string& name) {
    const auto& [file, whole, seen] = frames_.at(name);
    auto& sheet = sheets_[file];
    if (!sheet) sheet.reset(cairo_image_surface_create_from_png(file.c_str()), cairo_surface_destroy);
    // Brings the middle of whole to the origin: with x 7 and width 25 left is -19.5, so what is
    // seen from x 10 starts at -9.5. Only seen is filled, as other pictures may lie where the rims
    // would be.
    const double left = -whole.width / 2. - whole.x, top = -whole.height / 2. - whole.y;
    cairo_rectangle(canvas, left + seen.x, top + seen.y, seen.width, seen.height);
    cairo_set_source_surface(canvas, sheet.get(), left, top);
    cairo_fill(canvas);
}

}  // namespace kit
