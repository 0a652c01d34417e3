/*
 * Turns surfaces and frame positions into the bytes of PNG files and property lists, and writes
 * bytes to disk. layOutSheet and frameList take the same Packing and rely on places[i] belonging
 * to frames[i], so both need the frames in the order they were packed.
 */
#include "art/Output.h"

#include <fstream>
#include <sstream>

namespace kit {

// Both streams are binary, so the comparison and the written bytes are exact, without line end
// conversion.
void writeIfChanged(const std::filesystem::path& path, const std::string& bytes) {
    std::ifstream old(path, std::ios::binary);
    if (old) {
        std::stringstream content;
        content << old.rdbuf();
        if (content.view() == bytes) return;
        old.close();
    }
    std::filesystem::create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary);
    file << bytes;
    // Buffered bytes may reach the disk only here, so the check for failure has to follow the
    // close.
    file.close();
    if (!file) throw DataError(path.filename().string() + ": can't be written");
}

std::string encodePng(cairo_surface_t* surface) {
    std::string bytes;
    cairo_surface_write_to_png_stream(
        surface,
        [](void* target, const unsigned char* data, unsigned length) {
            // Cairo delivers the PNG in pieces. A lambda that becomes a C function pointer can't
            // capture, so the string comes in through target.
            static_cast<std::string*>(target)->append(reinterpret_cast<const char*>(data), length);
            return CAIRO_STATUS_SUCCESS;
        },
        &bytes);
    return bytes;
}

// Goes character by character, so the ampersands it adds aren't escaped again. Quotes stay as they
// are, which suits element text but not attributes.
std::string escapeXml(const std::string& text) {
    std::string escaped;
    for (char c : text) {
        if (c == '&')
            escaped += "&amp;";
        else if (c == '<')
            escaped += "&lt;";
        else if (c == '>')
            escaped += "&gt;";
        else
            escaped += c;
    }
    return escaped;
}

// The entries go in as they are; callers must escape their texts first.
std::string propertyList(const std::string& entries) {
    return "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\">\n<dict>\n" + entries +
           "</dict>\n</plist>\n";
}

Surface layOutSheet(const Packing& packing, const std::vector<Surface>& frames) {
    Surface sheet(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, packing.width, packing.height),
                  cairo_surface_destroy);
    cairo_t* cr = cairo_create(sheet.get());
    for (size_t i = 0; i < frames.size(); ++i) {
        const Rect& place = packing.places[i];
        // The offset puts the frame's top left pixel on the corner of its place, and the rectangle
        // keeps the fill inside it.
        cairo_set_source_surface(cr, frames[i].get(), place.x, place.y);
        cairo_rectangle(cr, place.x, place.y, place.width, place.height);
        cairo_fill(cr);
    }
    cairo_destroy(cr);
    return sheet;
}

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

}  // namespace kit
