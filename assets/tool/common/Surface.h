// What the kit's pictures are drawn on.
#pragma once

#include <cairo.h>

#include <filesystem>
#include <memory>

namespace kit {

using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;

// Clear all over.
Surface makeSurface(int width, int height);

void writePng(const std::filesystem::path& path, cairo_surface_t* surface);

}  // namespace kit
