// Thousands of sprites that turn and drift, from four sheets: a frame of the scene tree beside SDL's own
// renderer with the same picture on the same driver.
#include <GLES2/gl2.h>
#include <SDL.h>
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>

#include "base/Random.h"
#include "graphics/Sprite.h"
#include "scene/Stage.h"
#include "window/Window.h"

static constexpr int sheetCount = 4;
static constexpr int sheetSize = 1024;
static constexpr int width = 1024;
static constexpr int height = 768;

struct Crowd {
    int count;
    int spriteSize;
    bool sortedBySheet;  // else from each sheet in turn; SDL is at its best when they are sorted
};

// One sprite's path, read by both pictures. Place and rotation follow from the frame number alone,
// so the two show the same thing whichever draws first.
struct Mover {
    Point start;
    float turn;
    int sheet;
    SDL_Rect pixels;

    Point position(int frame) const {
        // One pixel a frame, back to the left edge at the width: from 1000, frame 30 gives 1030
        // and so 6.
        return {std::fmod(start.x + static_cast<float>(frame), float{width}), start.y};
    }
    float rotation(int frame) const { return turn + static_cast<float>(frame); }
};

static std::vector<Mover> makeMovers(const Crowd& crowd) {
    // A fixed seed, and braces below that draw the numbers from left to right, give the same crowd
    // in each run.
    SeededRandom random(1);
    std::vector<Mover> movers;
    const int size = crowd.spriteSize;
    for (int i = 0; i < crowd.count; ++i) {
        // Corners lie on a grid of the sprite's size, so the cutout stays within the sheet: at 16
        // they run from 0 to 1008, at 128 from 0 to 896.
        auto cell = [&] { return random.below(sheetSize / size) * size; };
        movers.push_back({{random.below(width), random.below(height)},
                          static_cast<float>(random.below(360)),
                          crowd.sortedBySheet ? i * sheetCount / crowd.count : i % sheetCount,
                          {cell(), cell(), size, size}});
    }
    return movers;
}

static Image makeSheet(uint32_t seed) {
    SeededRandom random(seed);
    Image sheet{sheetSize, sheetSize, {}};
    for (int i = 0; i < sheetSize * sheetSize; ++i) {
        // Sets the top byte, the alpha, to 255 and lifts the other three to at least 128.
        // 0x00123456 becomes 0xff92b4d6 and is stored as d6, b4, 92, ff: red, green, blue, alpha.
        uint32_t color = random.next() | 0xff808080;
        for (int shift : {0, 8, 16, 24}) sheet.pixels.push_back(static_cast<uint8_t>(color >> shift));
    }
    return sheet;
}

class LayerPicture {
public:
    // Keeps a reference to the movers, so they must outlive the picture; the sprites are in the
    // same order as the movers.
    explicit LayerPicture(const std::vector<Mover>& movers) : movers_(movers) {
        std::vector<Ref<Texture>> sheets;
        for (int i = 0; i < sheetCount; ++i) sheets.push_back(Texture::create(makeSheet(i)));
        auto scene = Scene::create();
        for (const Mover& mover : movers) {
            const SDL_Rect& pixels = mover.pixels;
            sprites_.push_back(Sprite::fromTexture(sheets[static_cast<size_t>(mover.sheet)],
                                                   Rect(pixels.x, pixels.y, pixels.w, pixels.h)));
            scene->addChild(sprites_.back());
        }
        stage().showScene(scene);
        stage().tick();
    }

    // The stage isn't ticked here, so the measured time is that of placing the sprites and drawing
    // them.
    void draw(int frame) {
        for (size_t i = 0; i < sprites_.size(); ++i) {
            sprites_[i]->setPosition(movers_[i].position(frame));
            sprites_[i]->setRotation(movers_[i].rotation(frame));
        }
        window_.draw();
    }

private:
    // Declared before the sprites, so the window exists when the textures are made and is still
    // there when the sprites go.
    Window window_{{.width = width, .height = height, .offscreen = true}};
    const std::vector<Mover>& movers_;
    std::vector<Ref<Sprite>> sprites_;
};

class SdlPicture {
public:
    explicit SdlPicture(const std::vector<Mover>& movers) : movers_(movers) {
        // Hints come first: SDL reads the driver when it creates the renderer, and the scale
        // quality when it creates a texture.
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
        SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
        SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
        window_ = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL);
        renderer_ = SDL_CreateRenderer(window_, -1, 0);
        for (SDL_Texture*& sheet : sheets_) {
            // The place in the array, 0 to 3, is the seed, so these sheets match the ones of
            // LayerPicture pixel for pixel.
            Image image = makeSheet(static_cast<uint32_t>(&sheet - sheets_));
            sheet = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, sheetSize,
                                      sheetSize);
            SDL_UpdateTexture(sheet, nullptr, image.pixels.data(), sheetSize * 4);
            SDL_SetTextureBlendMode(sheet, SDL_BLENDMODE_BLEND);
        }
    }
    ~SdlPicture() {
        // Takes the textures with it, which is why they are not destroyed one by one; it has to go
        // before its window.
        SDL_DestroyRenderer(renderer_);
        SDL_DestroyWindow(window_);
    }

    void draw(int frame) {
        SDL_RenderClear(renderer_);
        // One copy a sprite measures a little faster than SDL_RenderGeometry.
        for (const Mover& mover : movers_) {
            const Point middle = mover.position(frame);
            const auto size = static_cast<float>(mover.pixels.w);
            // From the middle with y counted upwards to the top left corner with y counted
            // downwards: a sprite of 16 at (100, 700) goes to (92, 60), as 768 - 700 - 8 = 60.
            const SDL_FRect place{middle.x - size / 2, height - middle.y - size / 2, size, size};
            SDL_RenderCopyExF(renderer_, sheets_[mover.sheet], &mover.pixels, &place, mover.rotation(frame),
                              nullptr, SDL_FLIP_NONE);
        }
        SDL_RenderPresent(renderer_);
    }

private:
    const std::vector<Mover>& movers_;
    SDL_Window* window_;
    SDL_Renderer* renderer_;
    SDL_Texture* sheets_[sheetCount];
};

// Both draw in turn, so that whatever else the machine does meets both alike. The time is the layer's.
static void spritesBesideSdl(benchmark::State& state, const Crowd& crowd) {
    // Both pictures refer to this list, so it is declared before them and goes after them.
    std::vector<Mover> movers = makeMovers(crowd);
    LayerPicture layer(movers);
    SdlPicture sdl(movers);
    std::vector<double> layerSeconds;
    std::vector<double> sdlSeconds;
    int frame = 0;
    auto time = [&](auto& picture) {
        auto start = std::chrono::steady_clock::now();
        picture.draw(frame);
        // Waits until the driver has finished drawing; otherwise the clock would stop once the
        // commands were handed over.
        glFinish();
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    };
    for (auto _ : state) {
        // Counted once for both, so they draw the same frame.
        ++frame;
        layerSeconds.push_back(time(layer));
        sdlSeconds.push_back(time(sdl));
        state.SetIterationTime(layerSeconds.back());
    }
    // Reorders the times it is given, which does no harm to a second call. The list must not be
    // empty; of 100 times it takes the upper of the two middle ones.
    auto median = [](std::vector<double>& times) {
        auto middle = times.begin() + static_cast<std::ptrdiff_t>(times.size() / 2);
        std::nth_element(times.begin(), middle, times.end());
        return *middle;
    };
    char label[100];
    std::snprintf(label, sizeof label, "layer/SDL = %.2f (%.1f ms / %.1f ms)",
                  median(layerSeconds) / median(sdlSeconds), median(layerSeconds) * 1000,
                  median(sdlSeconds) * 1000);
    state.SetLabel(label);
}

// UseManualTime belongs with SetIterationTime above: without it the reported time would include
// SDL's half. The fixed count gives 100 times for each median.
static void byFrames(benchmark::internal::Benchmark* sprites) {
    sprites->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(100);
}
BENCHMARK_CAPTURE(spritesBesideSdl, mixedSheets, Crowd{10000, 16, false})->Apply(byFrames);
BENCHMARK_CAPTURE(spritesBesideSdl, sortedBySheet, Crowd{10000, 16, true})->Apply(byFrames);
// A tenth of the sprites with 64 times the pixels each: about 16.4 million pixels a frame against
// 2.6 million, so filling weighs more here and the number of sprites less.
BENCHMARK_CAPTURE(spritesBesideSdl, large, Crowd{1000, 128, false})->Apply(byFrames);
