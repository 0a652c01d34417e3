// Loads a list of textures in the background, one after another, while a loading screen stays
// responsive. Each is made in its own pixel format; one that can't be loaded is skipped.
#pragma once

#include <vector>

#include "App/Sheets.h"
#include "scene/Object.h"

class TextureSteps : public Object {
public:
    explicit TextureSteps(std::vector<TextureFile> steps) : steps_(std::move(steps)) {}

    // Called each frame: asks for the next texture when none is under way. True once all are there.
    bool advance();

private:
    std::vector<TextureFile> steps_;
    size_t loaded_ = 0;
    bool waiting_ = false;
};
