// The window on the desktop: SDL2 with an OpenGL ES 2.0 context. It shows the stage in its own shape,
// leads mouse, fingers and the back key (Escape) to it, and keeps its ticks in time. One window at a time;
// textures end with it, so shared instances are dropped before the next one opens.
#pragma once

#include <memory>
#include <string>

#include "render/Image.h"
#include "window/Application.h"

struct WindowOptions {
    std::string title{};
    int width = 1024;  // at most: a visible window fits its display
    int height = 768;
    bool fullScreen = false;
    bool offscreen = false;  // a real drawing surface without a visible window
};

class Window {
public:
    // Gives the stage its size: 768 high and as wide as the window's shape at this moment asks for, but never
    // narrower than 1024.
    // Throws std::runtime_error with one clear line when there is no display or no OpenGL ES.
    explicit Window(const WindowOptions& options);
    ~Window();

    // Runs the application until the player closes the window.
    void run(Application& application);

    // Draws the stage as it is now.
    void draw();
    // That it took.
    size_t drawCalls() const;
    // The same as a picture, black bars included.
    Image screenshot();

private:
    struct Surface;
    std::unique_ptr<Surface> surface_;
};
