// The files of the kit that art makes: pictures, and sheets with their frame lists. A file whose
// content is what it was stays untouched.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "art/Easel.h"
#include "art/Packer.h"

namespace kit {

void writeIfChanged(const std::filesystem::path& path, const std::string& bytes);
std::string encodePng(cairo_surface_t* surface);
std::string escapeXml(const std::string& text);

// A property list around the given entries of its root dictionary.
std::string propertyList(const std::string& entries);

// All frames on one surface, each in its place.
Surface layOutSheet(const Packing& packing, const std::vector<Surface>& frames);
std::string frameList(const std::string& texture, const std::vector<Picture>& frames, const Packing& packing);

}  // namespace kit
