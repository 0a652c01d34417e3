#include "render/Image.h"

#include <SDL_image.h>

#include <algorithm>
#include <memory>

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

static int bigEndian16(const uint8_t* bytes) { return bytes[0] << 8 | bytes[1]; }

// What the file claims, so that a damaged or hostile one is turned down before memory is set aside for it. It
// has to be found where the decoder finds it.
struct ClaimedSize {
    int width = 0;
    int height = 0;
};

static ClaimedSize pngSize(std::span<const uint8_t> bytes) {
    static constexpr uint8_t firstChunk[] = {'I', 'H', 'D', 'R'};
    if (bytes.size() < 24 || !std::ranges::equal(bytes.subspan(12, 4), firstChunk)) return {};
    if (bigEndian16(&bytes[16]) || bigEndian16(&bytes[20])) return {};
    return {bigEndian16(&bytes[18]), bigEndian16(&bytes[22])};
}

static ClaimedSize jpegSize(std::span<const uint8_t> bytes) {
    for (size_t at = 2; at + 9 <= bytes.size() && bytes[at] == 0xff;) {
        int marker = bytes[at + 1];
        if (marker == 0xff) {  // padding
            ++at;
            continue;
        }
        if (marker < 0xc0 || (marker >= 0xd0 && marker <= 0xd9)) return {};  // has no length to go on by
        bool startsFrame =
            marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xc8 && marker != 0xcc;
        if (startsFrame) return {bigEndian16(&bytes[at + 7]), bigEndian16(&bytes[at + 5])};
        at += 2 + bigEndian16(&bytes[at + 2]);
    }
    return {};
}

// The decoder fills the missing rest of a JPEG with grey, so its end marker has to be there.
static bool isWholeJpeg(std::span<const uint8_t> bytes) {
    static constexpr uint8_t endMarker[] = {0xff, 0xd9};
    auto tail = bytes.last(std::min<size_t>(bytes.size(), 1024));
    return std::search(tail.begin(), tail.end(), std::begin(endMarker), std::end(endMarker)) != tail.end();
}

// Each scan goes over the whole picture again, however few bytes it has. Real pictures have a dozen.
static bool hasTooManyScans(std::span<const uint8_t> bytes) {
    constexpr int most = 100;
    int scans = 0;
    for (size_t at = 1; at < bytes.size(); ++at) scans += bytes[at - 1] == 0xff && bytes[at] == 0xda;
    return scans > most;
}

static Surface decodeSurface(std::span<const uint8_t> bytes, int longestSide) {
    Surface none(nullptr, SDL_FreeSurface);
    std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> stream(
        SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), SDL_RWclose);
    if (!stream) return none;
    bool isPng = IMG_isPNG(stream.get());
    if (!isPng && !(IMG_isJPG(stream.get()) && isWholeJpeg(bytes) && !hasTooManyScans(bytes))) return none;
    ClaimedSize size = isPng ? pngSize(bytes) : jpegSize(bytes);
    if (size.width < 1 || size.height < 1 || size.width > longestSide || size.height > longestSide)
        return none;

    Surface decoded((isPng ? IMG_LoadPNG_RW : IMG_LoadJPG_RW)(stream.get()), SDL_FreeSurface);
    if (!decoded || decoded->format->format == SDL_PIXELFORMAT_RGBA32) return decoded;
    return Surface(SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
}

std::optional<Image> Image::decode(std::span<const uint8_t> bytes, int longestSide) {
    Surface surface = decodeSurface(bytes, longestSide);
    if (!surface) return std::nullopt;
    // Such a surface has no gaps between its rows.
    auto* pixels = static_cast<uint8_t*>(surface->pixels);
    const size_t size = size_t{4} * surface->w * surface->h;
    for (size_t at = 0; at < size; at += 4) {
        const int alpha = pixels[at + 3];
        for (size_t i = at; i < at + 3; ++i)
            pixels[i] = static_cast<uint8_t>((pixels[i] * alpha + 127) / 255);
    }
    return Image{surface->w, surface->h, {pixels, pixels + size}};
}

bool saveImage(const Image& image, const std::string& path) {
    bool asJpeg = path.ends_with(".jpg");
    std::vector<uint8_t> pixels = image.pixels;
    if (!asJpeg) {  // PNG keeps colours that are not multiplied with alpha
        for (size_t at = 0; at < pixels.size(); at += 4) {
            int alpha = std::max<int>(pixels[at + 3], 1);
            for (size_t i = at; i < at + 3; ++i) {
                pixels[i] = static_cast<uint8_t>(std::min(255, (pixels[i] * 255 + alpha / 2) / alpha));
            }
        }
    }
    Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), image.width, image.height, 32,
                                                       image.width * 4, SDL_PIXELFORMAT_RGBA32),
                    SDL_FreeSurface);
    if (!surface) return false;
    return (asJpeg ? IMG_SaveJPG(surface.get(), path.c_str(), 90)
                   : IMG_SavePNG(surface.get(), path.c_str())) == 0;
}
