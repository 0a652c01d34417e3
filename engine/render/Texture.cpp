/*
 * Packs images into one of three pixel formats and uploads them to OpenGL piece by piece. convert
 * works in memory alone; withPixels keeps the result waiting in a Texture, and uploadSome sends
 * some rows with each call until prepare or another caller has brought it to the end. An OpenGL
 * name counts only under the context number it was made with, so drawing and deleting both compare
 * that number first.
 */
#include "render/Texture.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <array>

// How many levels each channel keeps, and where it stands in the 16 bits.
struct PackedFormat {
    std::array<int, 4> highest;
    std::array<int, 4> shift;
};
static constexpr PackedFormat rgba4444{{15, 15, 15, 15}, {12, 8, 4, 0}};
// A highest value of 0 drops alpha: whatever is rounded up, the division gives 0.
static constexpr PackedFormat rgb565{{31, 63, 31, 0}, {11, 5, 0, 0}};

static std::vector<uint8_t> pack(const Image& image, const PackedFormat& format) {
    // One pattern for all channels: premultiplied colours stay at or below their alpha.
    static constexpr int dither[4][4] = {{0, 8, 2, 10}, {12, 4, 14, 6}, {3, 11, 1, 9}, {15, 7, 13, 5}};
    std::vector<uint8_t> packed;
    packed.reserve(image.pixels.size() / 2);
    const uint8_t* from = image.pixels.data();
    for (int y = 0; y < image.height; ++y) {
        for (int x = 0; x < image.width; ++x, from += 4) {
            // Between 0 and 239, so 0 stays 0 and 255 still gives exactly the highest value. In
            // between the pattern decides: 100 in four bits is 1500 / 255, which gives 5 with 0
            // added and 6 with 127.
            int roundUp = dither[y % 4][x % 4] * 255 / 16;
            int bits = 0;
            for (int i = 0; i < 4; ++i)
                bits |= (from[i] * format.highest[i] + roundUp) / 255 << format.shift[i];
            packed.push_back(static_cast<uint8_t>(bits));
            packed.push_back(static_cast<uint8_t>(bits >> 8));
        }
    }
    return packed;
}

Texture::Pixels Texture::convert(Image image, PixelFormat format) {
    Pixels result{image.width, image.height, format, {}};
    switch (format) {
        case PixelFormat::RGBA8888:
            result.bytes = std::move(image.pixels);
            break;
        case PixelFormat::RGBA4444:
            result.bytes = pack(image, rgba4444);
            break;
        case PixelFormat::RGB565:
            result.bytes = pack(image, rgb565);
            break;
    }
    return result;
}

Ref<Texture> Texture::withPixels(Pixels pixels) {
    Ref<Texture> texture(new Texture);
    texture->size_ = {static_cast<float>(pixels.width), static_cast<float>(pixels.height)};
    texture->format_ = pixels.format;
    texture->waiting_ = std::move(pixels);
    // bytes() reads size_ and format_, so both are set by now. It doesn't look at waiting_, so the
    // destructor takes off the same amount after the upload.
    bytesHeld_ += texture->bytes();
    return texture;
}

Ref<Texture> Texture::create(Pixels pixels) {
    Ref<Texture> texture = withPixels(std::move(pixels));
    texture->prepare();
    return texture;
}

Ref<Texture> Texture::create(const Image& image, PixelFormat format) {
    return create(convert(image, format));
}

size_t Texture::bytes() const {
    const size_t pixels = static_cast<size_t>(size_.width) * static_cast<size_t>(size_.height);
    return pixels * (format_ == PixelFormat::RGBA8888 ? 4 : 2);
}

Texture::~Texture() {
    --count_;
    bytesHeld_ -= bytes();
    // Under another context the same name could belong to a different texture.
    if (name_ && context_ == currentContext) glDeleteTextures(1, &name_);
}

bool Texture::prepare() const {
    while (!uploadSome()) {
    }
    return name_ && context_ == currentContext;
}

bool Texture::uploadSome() const {
    // True means that nothing can be done now, also without a context; otherwise prepare would
    // loop forever.
    if (!currentContext || waiting_.bytes.empty()) return true;
    struct GlFormat {
        GLint layout;
        GLenum type;
    };
    // Indexed by PixelFormat, so both must keep the same order.
    static constexpr GlFormat formats[] = {
        {GL_RGBA, GL_UNSIGNED_BYTE}, {GL_RGBA, GL_UNSIGNED_SHORT_4_4_4_4}, {GL_RGB, GL_UNSIGNED_SHORT_5_6_5}};
    const GlFormat& format = formats[static_cast<int>(format_)];
    auto layout = static_cast<GLenum>(format.layout);

    if (!name_) {
        glGenTextures(1, &name_);
        glBindTexture(GL_TEXTURE_2D, name_);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        // OpenGL ES 2.0 needs clamping and a filter without mipmaps for sizes that aren't powers
        // of two.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        glTexImage2D(GL_TEXTURE_2D, 0, format.layout, waiting_.width, waiting_.height, 0, layout, format.type,
                     nullptr);
        context_ = currentContext;
    }
    constexpr int pixelsAtOnce = 1 << 20;  // some milliseconds on a slow driver
    // A picture of 2048 by 1200 goes up in 512, 512 and 176 rows. Even the widest gets one row a
    // call, so the upload always ends.
    int rows = std::clamp(pixelsAtOnce / waiting_.width, 1, waiting_.height - uploadedRows_);
    size_t rowBytes = waiting_.bytes.size() / waiting_.height;
    glBindTexture(GL_TEXTURE_2D, name_);
    // Rows are packed tightly: three 16-bit pixels take 6 bytes, where the default alignment of 4
    // would expect 8.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, uploadedRows_, waiting_.width, rows, layout, format.type,
                    waiting_.bytes.data() + rowBytes * uploadedRows_);
    uploadedRows_ += rows;
    if (uploadedRows_ < waiting_.height) return false;
    // Frees the memory and, being empty, marks the upload as done.
    waiting_ = {};
    return true;
}
