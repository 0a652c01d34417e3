// Turns quads into OpenGL ES 2.0 draws. Quads that share a texture join into one draw call wherever the
// picture stays the same, also across others that they don't touch: order in the scene costs little.
#pragma once

#include <array>
#include <span>
#include <vector>

#include "base/Geometry.h"
#include "render/Texture.h"
#include "render/Viewport.h"

enum class BlendMode { Normal, Additive };

// Premultiplied colour of what is drawn.
struct Tint {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    static Tint of(Color color, uint8_t opacity);
};

class Renderer {
public:
    // For the drawing context that is current, which must outlive the renderer.
    Renderer();
    ~Renderer();
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    // The window's part; whatever draws does so between the two.
    void beginFrame(const Viewport& viewport);
    void endFrame();
    // Of the last frame.
    size_t drawCalls() const { return drawCalls_; }

    // `pixels` are the texture's, from its top left corner; `size` is what it covers in local units.
    void drawRect(const Texture& texture, Rect pixels, Size size, const Transform& toWorld, Tint tint,
                  bool flipX = false, bool flipY = false, BlendMode blend = BlendMode::Normal);
    void fillRect(Size size, const Transform& toWorld, Tint tint);

    struct Vertex {
        Point position;      // window points
        Point texturePixel;  // from the top left corner; textures don't repeat here
    };
    // Triangles, three vertices each.
    void drawTriangles(const Texture& texture, std::span<const Vertex> vertices, Tint tint);

    // Window points. Clips nest: the inner one never shows more than the outer.
    void pushClip(Rect area);
    void popClip();

private:
    struct Corner {
        Point position;
        Point texture;  // 0..1
        Tint tint;
    };
    using Quad = std::array<Corner, 4>;  // counter-clockwise; a triangle has its last corner twice
    struct Batch {
        unsigned texture;
        size_t quadCount = 0;
        size_t next = 0;  // where the next quad goes when they are sorted
    };
    struct CellRange {
        int left, bottom, right, top;  // inclusive
    };

    // `from` and `to` are opposite corners in local units, as the pixels' lower left and upper right.
    void addRect(const Texture& texture, const Rect& pixels, Point from, Point to, const Transform& toWorld,
                 Tint tint);
    void addRepeated(const Texture& texture, const Rect& pixels, Size size, const Transform& toWorld,
                     Tint tint);
    void add(const Texture& texture, const Quad& quad);
    size_t batchFor(unsigned texture, const CellRange& cells);
    void flush();
    void applyClip();

    Viewport viewport_;
    size_t drawCalls_ = 0;
    Ref<Texture> white_;
    unsigned program_ = 0;
    int scaleUniform_ = 0;
    std::array<unsigned, 2> buffers_{};  // vertices, indices

    std::vector<Rect> clips_;  // the first is the whole window
    std::vector<Quad> quads_;  // in the order drawn
    std::vector<uint32_t> quadBatches_;
    std::vector<Quad> sortedQuads_;
    std::vector<Batch> batches_;
    // The window in squares: which batch drew there last.
    std::vector<uint32_t> cells_;
    int columns_ = 0;
    int rows_ = 0;
};
