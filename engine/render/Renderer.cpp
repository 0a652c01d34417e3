/*
 * Collects quads in memory, sorts them into batches of one texture each and draws every batch with
 * one call. Rectangles, repeated pictures and triangles all become quads that pass through add,
 * which drops what lies outside the clip and has batchFor choose a batch; flush then sorts,
 * uploads and draws. A grid of cells over the window remembers the latest batch in each place,
 * which keeps overlapping quads in order. beginFrame sets the OpenGL state that flush relies on,
 * so other code must not change it before endFrame. A change of clip flushes first, because the
 * scissor acts on whatever is drawn after it.
 */
#include "render/Renderer.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <stdexcept>

#include "base/Log.h"

// A very full frame goes to the driver in parts, so that it draws one while we prepare the next.
static constexpr size_t mostQuads = 2500;
// In window points. Quads that share a cell count as touching even if they don't, so larger cells
// join less, while smaller ones take longer to visit.
static constexpr float cellSize = 16;

// These values are the attribute locations: linkProgram binds the shader's names to them and
// beginFrame describes the corners by them.
enum Attribute : GLuint { PositionAttribute, TextureAttribute, TintAttribute };

// Positions are window points from the lower left. In a window 800 wide scale.x is 2 / 800, so x =
// 400 gives 400 * 2 / 800 - 1 = 0, the middle.
static constexpr const char* vertexShader = R"(
uniform vec2 scale;
attribute vec2 position;
attribute vec2 textureCoordinate;
attribute vec4 tint;
varying vec2 at;
varying vec4 colour;
void main() {
    at = textureCoordinate;
    colour = tint;
    gl_Position = vec4(position * scale - 1.0, 0.0, 1.0);
})";

// Large sheets need more than medium precision to hit their pixels.
static constexpr const char* fragmentShader = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D picture;
varying vec2 at;
varying vec4 colour;
void main() { gl_FragColor = texture2D(picture, at) * colour; }
)";

static GLuint compile(GLenum kind, const char* source) {
    GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (!compiled) throw std::runtime_error("the graphics driver rejects the shaders");
    return shader;
}

static GLuint linkProgram() {
    GLuint program = glCreateProgram();
    for (GLuint shader :
         {compile(GL_VERTEX_SHADER, vertexShader), compile(GL_FRAGMENT_SHADER, fragmentShader)}) {
        glAttachShader(program, shader);
        glDeleteShader(shader);  // lives on in the program
    }
    // Locations take effect when the program is linked, so they are bound before that.
    glBindAttribLocation(program, PositionAttribute, "position");
    glBindAttribLocation(program, TextureAttribute, "textureCoordinate");
    glBindAttribLocation(program, TintAttribute, "tint");
    glLinkProgram(program);
    return program;
}

Tint Tint::of(Color color, uint8_t opacity) {
    // Adding 127 rounds to the nearest value: 3 at opacity 128 gives (384 + 127) / 255 = 2, where
    // a bare division would give 1.
    auto multiplied = [&](int channel) { return static_cast<uint8_t>((channel * opacity + 127) / 255); };
    return {multiplied(color.r), multiplied(color.g), multiplied(color.b), opacity};
}

// Blending is premultiplied throughout, and there a colour without alpha adds to what is below.
static Tint blended(Tint tint, BlendMode blend) {
    if (blend == BlendMode::Additive) tint.a = 0;
    return tint;
}

Renderer::Renderer() {
    static int contexts = 0;
    // Textures compare this number with the one they were uploaded under, so each renderer takes a
    // new one, and 0 stands for no context. It has to be set before white_ is created, or its
    // pixel would not be uploaded yet.
    Texture::currentContext = ++contexts;
    program_ = linkProgram();
    scaleUniform_ = glGetUniformLocation(program_, "scale");
    white_ = Texture::create(Image{1, 1, {255, 255, 255, 255}});

    std::vector<uint16_t> indices;
    indices.reserve(mostQuads * 6);
    for (size_t first = 0; first < mostQuads * 4; first += 4) {
        // Two triangles for each quad: 0 1 2 and 2 3 0, then 4 5 6 and 6 7 4. The highest index is
        // 2500 * 4 - 1 = 9999, well within 16 bits; a larger mostQuads has to keep to that. The
        // indices never change, so one upload serves every frame.
        for (int corner : {0, 1, 2, 2, 3, 0}) indices.push_back(static_cast<uint16_t>(first + corner));
    }
    glGenBuffers(2, buffers_.data());
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint16_t)),
                 indices.data(), GL_STATIC_DRAW);
}

Renderer::~Renderer() {
    // Goes while currentContext still holds this context's number, since otherwise the destructor
    // of the texture would not delete its OpenGL name.
    white_ = nullptr;
    glDeleteBuffers(2, buffers_.data());
    glDeleteProgram(program_);
    Texture::currentContext = 0;
}

void Renderer::beginFrame(const Viewport& viewport) {
    viewport_ = viewport;
    drawCalls_ = 0;
    // Rounded up, so that a partly covered edge has cells too: 100 points make 7 columns.
    columns_ = static_cast<int>(std::ceil(viewport.points.width / cellSize));
    rows_ = static_cast<int>(std::ceil(viewport.points.height / cellSize));
    cells_.assign(static_cast<size_t>(columns_ * rows_), 0);
    clips_.assign(1, {0, 0, viewport.points.width, viewport.points.height});

    // Clearing obeys the scissor, and the last frame's is still set. Without it the whole window
    // turns black, also outside the viewport's area.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
    // The result is the source plus what is below times (1 - alpha). Additive quads differ only in
    // their tint's alpha, so they need no other state and can share a batch with normal ones.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    const Rect& area = viewport.area;
    glViewport(static_cast<int>(area.x), static_cast<int>(area.y), static_cast<int>(area.width),
               static_cast<int>(area.height));
    applyClip();

    glUseProgram(program_);
    glUniform2f(scaleUniform_, 2 / viewport.points.width, 2 / viewport.points.height);
    glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
    // With a vertex buffer bound the pointer is an offset into it, so the buffer is bound first.
    // Bytes are normalized: a tint of 255 reaches the shader as 1.
    auto attribute = [](Attribute which, int count, GLenum type, size_t offset) {
        glEnableVertexAttribArray(which);
        glVertexAttribPointer(which, count, type, type == GL_UNSIGNED_BYTE, sizeof(Corner),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(PositionAttribute, 2, GL_FLOAT, offsetof(Corner, position));
    attribute(TextureAttribute, 2, GL_FLOAT, offsetof(Corner, texture));
    attribute(TintAttribute, 4, GL_UNSIGNED_BYTE, offsetof(Corner, tint));
}

void Renderer::endFrame() { flush(); }

void Renderer::drawRect(const Texture& texture, Rect pixels, Size size, const Transform& toWorld, Tint tint,
                        bool flipX, bool flipY, BlendMode blend) {
    tint = blended(tint, blend);
    Transform place = toWorld;
    // Moves the origin to the opposite edge and turns the axis round: at a width of 10, local x =
    // 3 lands where 7 was.
    if (flipX) {
        place.m[2] += place.m[0] * size.width;
        place.m[0] = -place.m[0];
    }
    if (flipY) {
        place.m[2] += place.m[1] * size.height;
        place.m[1] = -place.m[1];
    }
    if (texture.repeating_) {
        addRepeated(texture, pixels, size, place, tint);
    } else {
        addRect(texture, pixels, {0, 0}, {size.width, size.height}, place, tint);
    }
}

void Renderer::fillRect(Size size, const Transform& toWorld, Tint tint) {
    drawRect(*white_, {0, 0, 1, 1}, size, toWorld, tint);
}

void Renderer::drawTriangles(const Texture& texture, std::span<const Vertex> vertices, Tint tint) {
    Point scale{1 / texture.size_.width, 1 / texture.size_.height};
    for (; vertices.size() >= 3; vertices = vertices.subspan(3)) {
        Quad quad;
        for (size_t i = 0; i < 4; ++i) {
            // The fourth corner repeats the third, so the quad's second triangle has no area. One
            // or two vertices left at the end are ignored.
            const Vertex& vertex = vertices[std::min<size_t>(i, 2)];
            quad[i] = {vertex.position, vertex.texturePixel * scale, tint};
        }
        add(texture, quad);
    }
}

// One quad for each time the picture shows: OpenGL ES 2.0 itself repeats only powers of two.
void Renderer::addRepeated(const Texture& texture, const Rect& pixels, Size size, const Transform& toWorld,
                           Tint tint) {
    Size picture = texture.size_;
    Point scale{size.width / pixels.width, size.height / pixels.height};
    float right = pixels.x + pixels.width;
    float bottom = pixels.y + pixels.height;
    for (float top = pixels.y; top < bottom;) {
        float tileTop = std::floor(top / picture.height) * picture.height;
        float nextTop = std::min(tileTop + picture.height, bottom);
        // Each step ends at the picture's edge or the area's. For a picture 64 wide and pixels
        // from 50 to 80, the parts are 50 to 64 and then 0 to 16 of the next tile. floor also
        // finds the right tile left of zero.
        for (float left = pixels.x; left < right;) {
            float tileLeft = std::floor(left / picture.width) * picture.width;
            float nextLeft = std::min(tileLeft + picture.width, right);
            Rect part{left - tileLeft, top - tileTop, nextLeft - left, nextTop - top};
            // Pixel rows count downwards and local units upwards, so the part's lower edge comes
            // from bottom - nextTop.
            addRect(texture, part, Point(left - pixels.x, bottom - nextTop) * scale,
                    Point(nextLeft - pixels.x, bottom - top) * scale, toWorld, tint);
            left = nextLeft;
        }
        top = nextTop;
    }
}

void Renderer::addRect(const Texture& texture, const Rect& pixels, Point from, Point to,
                       const Transform& toWorld, Tint tint) {
    float left = pixels.x / texture.size_.width;
    float right = (pixels.x + pixels.width) / texture.size_.width;
    float top = pixels.y / texture.size_.height;
    float bottom = (pixels.y + pixels.height) / texture.size_.height;
    add(texture, {{{toWorld.apply(from), {left, bottom}, tint},
                   {toWorld.apply({to.x, from.y}), {right, bottom}, tint},
                   {toWorld.apply(to), {right, top}, tint},
                   {toWorld.apply({from.x, to.y}), {left, top}, tint}}});
}

void Renderer::add(const Texture& texture, const Quad& quad) {
    auto [left, right] =
        std::minmax({quad[0].position.x, quad[1].position.x, quad[2].position.x, quad[3].position.x});
    auto [bottom, top] =
        std::minmax({quad[0].position.y, quad[1].position.y, quad[2].position.y, quad[3].position.y});
    const Rect& clip = clips_.back();
    // Written so that a position that is no number shows nothing.
    bool isSeen =
        right > clip.x && top > clip.y && left < clip.x + clip.width && bottom < clip.y + clip.height;
    // prepare comes last, so a texture isn't uploaded for a quad that nobody sees.
    if (!isSeen || !texture.prepare()) return;
    if (quads_.size() == mostQuads) {
        // Before batchFor, because flush empties the batches and cells that a batch number refers
        // to.
        flush();
        glFlush();
    }

    // Clamped before the cast, as a quad may reach far outside the window; what lies beyond counts
    // for the edge cells. Position 40 is in cell 2.
    auto cell = [](float position, int count) {
        return static_cast<int>(std::clamp(position / cellSize, 0.0f, static_cast<float>(count - 1)));
    };
    CellRange cells{cell(left, columns_), cell(bottom, rows_), cell(right, columns_), cell(top, rows_)};
    size_t batch = batchFor(texture.name_, cells);
    ++batches_[batch].quadCount;
    quadBatches_.push_back(static_cast<uint32_t>(batch));
    quads_.push_back(quad);
}

// The first batch of this texture that is drawn no earlier than what already lies in these cells.
size_t Renderer::batchFor(unsigned texture, const CellRange& range) {
    auto forEachCell = [&](auto visit) {
        for (int row = range.bottom; row <= range.top; ++row) {
            uint32_t* cells = &cells_[static_cast<size_t>(row * columns_)];
            for (int column = range.left; column <= range.right; ++column) visit(cells[column]);
        }
    };
    // Starts from the latest batch in these cells, as an earlier one would put the quad beneath
    // what it should cover. Say A lies in batch 0 and B in 1: another quad of A's texture joins
    // batch 0 if it misses B's cells, but opens batch 2 if it meets them. A cell with 0 is either
    // empty or in the first batch; both let the search begin at 0.
    uint32_t batch = 0;
    forEachCell([&](uint32_t cell) { batch = std::max(batch, cell); });
    while (batch < batches_.size() && batches_[batch].texture != texture) ++batch;
    if (batch == batches_.size()) batches_.push_back({.texture = texture});
    forEachCell([&](uint32_t& cell) { cell = batch; });
    return batch;
}

void Renderer::flush() {
    if (quads_.empty()) return;
    size_t place = 0;
    for (Batch& batch : batches_) {
        batch.next = place;
        place += batch.quadCount;
    }
    sortedQuads_.resize(quads_.size());
    // A counting sort that keeps the order within each batch. With batches 0, 1, 0 for three
    // quads, next starts at 0 and 2, and the quads go to places 0, 2 and 1.
    for (size_t i = 0; i < quads_.size(); ++i) sortedQuads_[batches_[quadBatches_[i]].next++] = quads_[i];
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(sortedQuads_.size() * sizeof(Quad)),
                 sortedQuads_.data(), GL_STREAM_DRAW);

    drawCalls_ += batches_.size();
    for (const Batch& batch : batches_) {
        glBindTexture(GL_TEXTURE_2D, batch.texture);
        // Sorting has moved next past the batch's last quad, so the count is taken off again. With
        // next 5 and two quads, the batch begins at quad 3, index 18, byte 36.
        size_t firstIndex = (batch.next - batch.quadCount) * 6;
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.quadCount * 6), GL_UNSIGNED_SHORT,
                       reinterpret_cast<const void*>(firstIndex * sizeof(uint16_t)));
    }
    quads_.clear();
    quadBatches_.clear();
    batches_.clear();
    std::fill(cells_.begin(), cells_.end(), 0);
}

void Renderer::pushClip(Rect area) {
    // Quads collected so far belong to the old clip and must be drawn before the scissor changes.
    flush();
    clips_.push_back(clips_.back().intersection(area));
    applyClip();
}

void Renderer::popClip() {
    // The window's own clip has to stay, since add and pushClip read the last one without asking.
    if (!expect(clips_.size() > 1, "a clip ends that never began")) return;
    flush();
    clips_.pop_back();
    applyClip();
}

void Renderer::applyClip() {
    Rect area = viewport_.toPixels(clips_.back());
    glScissor(static_cast<int>(area.x), static_cast<int>(area.y), static_cast<int>(area.width),
              static_cast<int>(area.height));
}
