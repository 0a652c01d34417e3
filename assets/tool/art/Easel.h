// Turns what the data asks for into pixels: finds the recipe or part of each layer, puts its box in
// place and lets it draw. Wrong names and options end in a DataError that tells the line.
#pragma once

#include <cairo.h>

#include <initializer_list>

#include "art/Art.h"
#include "common/Surface.h"

namespace kit {

struct Recipe {
    const char* name;
    const char* about;
    const char* options;  // all it takes, with their defaults, written as in the data
    void (*draw)(Art&);
};

// A recipe file makes one of these at its end, which adds its recipes to the kit's.
struct Recipes {
    Recipes(std::initializer_list<Recipe> recipes);
};

// Recipes with their options, for people.
std::string listRecipes();

Surface drawPicture(const Picture& picture, const Book& book);
void drawLayer(cairo_t* cr, const Layer& layer, double width, double height, const Setting& setting);

// "12", or "0..90..0" as it stands at t.
double readNumber(const std::string& text, double t, const DataLine& line);

}  // namespace kit
