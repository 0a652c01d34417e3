// A picture that the renderer can draw from. Whoever shows it keeps it alive, so a texture that has
// been dropped from the cache stays valid for the sprites that still use it.
#pragma once

#include "base/Geometry.h"
#include "base/Ref.h"
#include "render/Image.h"

// The smaller formats take half the memory: 4 bits a channel, or 5-6-5 without alpha.
enum class PixelFormat { RGBA8888, RGBA4444, RGB565 };

class Texture {
public:
    // Pixels as the graphics driver takes them.
    struct Pixels {
        int width = 0;
        int height = 0;
        PixelFormat format = PixelFormat::RGBA8888;
        std::vector<uint8_t> bytes;
    };
    // Dithers for the smaller formats. Safe on any thread; everything else here is the main thread's.
    static Pixels convert(Image image, PixelFormat format);

    // Without a window the texture has its size and waits for one.
    static Ref<Texture> create(Pixels pixels);
    // The same, but the driver gets the pixels later: piece by piece, or when the texture is first drawn.
    static Ref<Texture> withPixels(Pixels pixels);
    static Ref<Texture> create(const Image& image, PixelFormat format = PixelFormat::RGBA8888);
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;
    ~Texture();
    // How many there are, whoever keeps them.
    static size_t count() { return count_; }
    // What all of them take together.
    static size_t bytesHeld() { return bytesHeld_; }

    // Hands the driver as many pixels as a tick can spare. True once it has all, or without a window.
    bool uploadSome() const;

    Size size() const { return size_; }  // in pixels
    PixelFormat format() const { return format_; }
    // Rectangles drawn from the texture may then reach beyond the picture (ropes).
    void setRepeating(bool repeating) { repeating_ = repeating; }

private:
    friend class Renderer;
    Texture() { ++count_; }
    // Whether it can be drawn from; hands waiting pixels to the driver.
    bool prepare() const;
    size_t bytes() const;
    // Each window has a drawing context of its own, numbered from 1; a texture ends with its context.
    static inline int currentContext = 0;
    static inline size_t count_ = 0;
    static inline size_t bytesHeld_ = 0;

    Size size_;
    PixelFormat format_ = PixelFormat::RGBA8888;
    bool repeating_ = false;
    mutable Pixels waiting_;  // for the driver
    mutable int uploadedRows_ = 0;
    mutable int context_ = 0;
    mutable unsigned name_ = 0;
};
