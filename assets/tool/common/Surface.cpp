/*
 * Creates Cairo image surfaces that free themselves and writes them out as PNG through libpng. In
 * between, writePng turns Cairo's premultiplied pixels into plain RGBA bytes.
 */
#include "common/Surface.h"

#include <png.h>

#include <vector>

#include "common/DataFile.h"

namespace kit {

Surface makeSurface(int width, int height) {
    return Surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy);
}

// Flat colours pack better and far quicker without PNG's filters, which Cairo's own writer always tries.
void writePng(const std::filesystem::path& path, cairo_surface_t* surface) {
    // Cairo may still hold back drawing, so it must finish before the pixels are read directly.
    cairo_surface_flush(surface);
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = cairo_image_surface_get_width(surface);
    image.height = cairo_image_surface_get_height(surface);
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;

    std::vector<unsigned char> pixels(size_t{4} * image.width * image.height);
    unsigned char* to = pixels.data();
    for (unsigned y = 0; y < image.height; ++y) {
        const unsigned char* row =
            cairo_image_surface_get_data(surface) + size_t{y} * cairo_image_surface_get_stride(surface);
        for (unsigned x = 0; x < image.width; ++x, to += 4) {
            uint32_t pixel = reinterpret_cast<const uint32_t*>(row)[x];
            unsigned alpha = pixel >> 24;
            // The buffer starts as zeros, so clear pixels are done, and the division below never
            // meets an alpha of 0.
            if (alpha == 0) continue;
            for (int i = 0; i < 3; ++i) {  // PNG keeps colours that are not multiplied with alpha
                unsigned share = pixel >> (16 - 8 * i) & 255;
                // Adding alpha / 2 rounds to the nearest: share 64 at alpha 128 gives 16384 / 128
                // = 128.
                to[i] = alpha == 255 ? share : (share * 255 + alpha / 2) / alpha;
            }
            to[3] = alpha;
        }
    }
    std::filesystem::create_directories(std::filesystem::absolute(path).parent_path());
    if (!png_image_write_to_file(&image, path.c_str(), 0, pixels.data(), 0, nullptr)) {
        throw DataError(path.string() + ": " + image.message);
    }
}

}  // namespace kit
