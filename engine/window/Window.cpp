/*
 * Opens an SDL window with an OpenGL ES 2.0 context and runs an application in it. Window::Surface
 * holds what has to be given back to SDL, together with the renderer, and the constructor derives
 * the stage's size from the drawable surface. run alternates between EventLoop::nextTicks and draw
 * until the loop reports the end. Surface::render leaves the picture in the back buffer: draw then
 * shows it, while screenshot reads it back.
 */
#include "window/Window.h"

#include <GLES2/gl2.h>
#include <SDL.h>

#include <algorithm>
#include <csignal>
#include <stdexcept>
#include <string_view>

#include "base/Heap.h"
#include "render/Renderer.h"
#include "scene/Stage.h"
#include "window/EventLoop.h"

static constexpr float stageHeight = 768;
static constexpr float narrowestStage = 1024;  // less would not hold the screens

// Belongs right behind the SDL call that failed, since SDL_GetError tells of the latest error.
[[noreturn]] static void fail(const char* what) {
    throw std::runtime_error(std::string(what) + ": " + SDL_GetError());
}

// SDL's video part for as long as the window lives.
struct Video {
    explicit Video(bool offscreen) {
        if (offscreen) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
        // Each finger and the mouse report once, as what they are.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        // Read before SDL starts. A driver named by the hint or its environment variable may be
        // "offscreen" on purpose; one that SDL has picked by itself may not.
        bool isChosen = SDL_GetHint(SDL_HINT_VIDEODRIVER) != nullptr;
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("no display to open a window on");
        // The hint holds for the whole process: without this, one offscreen window would make the
        // next one offscreen, too.
        SDL_ResetHint(SDL_HINT_VIDEODRIVER);
        endWithTheTerminal();
        // Without a display SDL would play where nobody sees it.
        if (!isChosen && SDL_GetCurrentVideoDriver() == std::string_view("offscreen")) {
            // A constructor that throws gets no call of its destructor, so the video part is ended
            // here.
            SDL_QuitSubSystem(SDL_INIT_VIDEO);
            throw std::runtime_error("no display to open a window on");
        }
    }
    ~Video() { SDL_QuitSubSystem(SDL_INIT_VIDEO); }

private:
    // SDL makes a request to quit of SIGTERM, but lets the terminal's end kill the program. Who has that
    // signal ignored wants to outlive the terminal.
    static void endWithTheTerminal() {
        if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
    }
};

struct Window::Surface {
    explicit Surface(const WindowOptions& options) : video(options.offscreen) {
        // SDL reads these attributes when it creates the window and the context, so they have to
        // be set before.
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
        uint32_t flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
        SDL_Rect size{0, 0, options.width, options.height};
        if (options.fullScreen) {
            flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
            // Only a window manager would make the window grow.
            SDL_GetDisplayBounds(0, &size);
        }
        window.reset(SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                      size.w, size.h, flags));
        if (!window) fail("no window for OpenGL ES 2.0");
        if (!options.offscreen && !options.fullScreen) fitDisplay();
        // Creating the context also makes it current, so OpenGL can be called from here on.
        context.reset(SDL_GL_CreateContext(window.get()));
        if (!context) fail("no OpenGL ES 2.0");
        SDL_GL_SetSwapInterval(options.offscreen ? 0 : 1);
        renderer = std::make_unique<Renderer>();
    }

    // A window that is larger than the display's usable part, title bar included, shrinks in its own shape.
    void fitDisplay() {
        SDL_PumpEvents();  // the window manager tells its borders
        SDL_Rect usable;
        if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window.get()), &usable) != 0) return;
        int top = 0, left = 0, bottom = 0, right = 0;
        SDL_GetWindowBordersSize(window.get(), &top, &left, &bottom, &right);
        const int roomWidth = usable.w - left - right;
        const int roomHeight = usable.h - top - bottom;
        int width = 0, height = 0;
        SDL_GetWindowSize(window.get(), &width, &height);
        if (width <= roomWidth && height <= roomHeight) return;
        // The smaller ratio keeps the shape: 1600 x 1200 in a room of 1280 x 900 has 0.8 and 0.75
        // and becomes 1200 x 900. The 80 left over in width are then halved, 40 on each side.
        const double scale =
            std::min(static_cast<double>(roomWidth) / width, static_cast<double>(roomHeight) / height);
        width = static_cast<int>(width * scale);
        height = static_cast<int>(height * scale);
        SDL_SetWindowSize(window.get(), width, height);
        SDL_SetWindowPosition(window.get(), usable.x + left + (roomWidth - width) / 2,
                              usable.y + top + (roomHeight - height) / 2);
    }

    // In pixels, which may be more than the window's own units on a dense display. At least 1 each
    // way, because the window's constructor divides by the height.
    Size size() const {
        int width = 0;
        int height = 0;
        SDL_GL_GetDrawableSize(window.get(), &width, &height);
        return {static_cast<float>(std::max(width, 1)), static_cast<float>(std::max(height, 1))};
    }

    // Worked out afresh on each call, so a resized window is fitted from the next frame on.
    Viewport viewport() const { return Viewport::fit(size(), stage().windowSize()); }

    void render() {
        SDL_GL_MakeCurrent(window.get(), context.get());
        renderer->beginFrame(viewport());
        stage().draw(*renderer);
        renderer->endFrame();
    }

    // SDL's context is a plain void pointer, so the overloads let one deleter serve both kinds of
    // pointer.
    struct Close {
        void operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
        void operator()(void* context) const { SDL_GL_DeleteContext(context); }
    };
    // The order counts: members are destroyed from the last to the first, so the renderer goes
    // while its context still lives, then the context, the window and at last SDL's video part.
    // The same holds for the members already made when the constructor throws.
    Video video;
    std::unique_ptr<SDL_Window, Close> window;
    std::unique_ptr<void, Close> context;
    std::unique_ptr<Renderer> renderer;
};

Window::Window(const WindowOptions& options) {
    heap::keepFreedMemory();
    surface_ = std::make_unique<Surface>(options);
    Size size = surface_->size();
    // The height is fixed and the width follows the window's shape: 1920 x 1080 gives 768 * 1920 /
    // 1080 = 1365.3. A square window would give 768 and gets 1024.
    stage().setWindowSize({std::max(stageHeight * size.width / size.height, narrowestStage), stageHeight});
}

Window::~Window() = default;

void Window::run(Application& application) {
    // An application whose launch fails gets no call of terminates.
    if (!application.launched()) return;
    EventLoop loop(application);
    while (loop.nextTicks(surface_->viewport())) draw();
    application.terminates();
}

void Window::draw() {
    surface_->render();
    SDL_GL_SwapWindow(surface_->window.get());
}

size_t Window::drawCalls() const { return surface_->renderer->drawCalls(); }

Image Window::screenshot() {
    // Not swapped before reading: after a swap the back buffer's content is undefined.
    surface_->render();
    Size size = surface_->size();
    Image image{static_cast<int>(size.width), static_cast<int>(size.height), {}};
    size_t rowBytes = size_t{4} * image.width;
    image.pixels.resize(rowBytes * image.height);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    // The alpha values are what drawing left in the buffer; the picture has to be opaque
    // throughout.
    for (size_t i = 3; i < image.pixels.size(); i += 4) image.pixels[i] = 255;
    // OpenGL's first row is the lowest.
    for (auto top = image.pixels.begin(), bottom = image.pixels.end(); top < bottom - rowBytes;
         top += rowBytes) {
        // bottom steps back to the start of its row before the swap. Of three rows the first and
        // the third change places, and the loop ends with the middle one untouched.
        bottom -= rowBytes;
        std::swap_ranges(top, top + rowBytes, bottom);
    }
    return image;
}
