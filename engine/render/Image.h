// Pixels in memory: 32-bit RGBA with premultiplied alpha, top row first.
#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

struct Image {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> pixels;

    static constexpr int largestSide = 8192;

    // PNG or JPEG by content. Anything else or a damaged file gives nothing, and neither does one that claims
    // a longer side or would take very long: it isn't even begun. Safe on any thread.
    static std::optional<Image> decode(std::span<const uint8_t> bytes, int longestSide = largestSide);
};

// Writes a PNG or, for a name that ends in .jpg, a JPEG without alpha.
bool saveImage(const Image& image, const std::string& path);
