// What a recipe draws with: a box of w x h pixels (origin top left, y down), the options given in the
// data, ways to lay a path, and the house style to finish it with. A recipe is a function that takes
// an Art& and a row in the table at the end of its file; see recipes/.
#pragma once

#include <cairo.h>

#include <functional>
#include <string>

#include "art/Book.h"
#include "common/Color.h"

namespace kit {

// Everything a layer hands on to the layers inside it.
struct Setting {
    const Book& book;
    double t = 0;
    Options values;
    double line = 1, shade = 1, rough = 1;
    int depth = 0;
};

class Art {
public:
    Art(cairo_t* context, double width, double height, const Layer& layer, const Options& defaults,
        const Setting& setting);

    cairo_t* const cr;
    double w, h;
    const double t;  // 0..1 through a sequence
    double outline;  // width of the ink line around things
    double rough;    // how far, in pixels, hand-cut edges stray; 0 for what must join seamlessly

    // Options, as given or as the recipe's table has them. A number may be written "0..90..0": it then
    // runs through these values over the sequence.
    const std::string& text(const char* option) const;
    double number(const char* option) const;
    bool on(const char* option) const { return number(option) != 0; }
    Color color(const char* option) const;

    // From here on the box measures width x height units, as large as fits, centred.
    void design(double width, double height);

    // Paths. Several may be laid before one finish; those wound the other way round cut holes.
    void box(double x, double y, double width, double height, double radius = 0);
    void oval(double x, double y, double radiusX, double radiusY = 0);
    void star(double x, double y, double outer, double inner, int points, double turn = 0);
    // "M x y L x y C.. Q.. Z" as in vector drawings (capitals only), and "O x y x y ..", a smooth closed
    // curve through three points or more.
    void path(const std::string& commands);

    // Finishes. `paint` is the house style: two tones lit from the upper left, and an ink outline.
    void paint(const Color& color, double shade = 1);
    void fill(const Color& color);
    void stroke(const Color& color, double width);
    // A thick round line with an outline: limbs, strings, tails.
    void brush(const Color& color, double width);
    // Colours from (x, y) to (x2, y2), or outward from (x, y) when `radius` is given.
    void fade(double x, double y, double x2, double y2, const Color& from, const Color& to);
    void glow(double x, double y, double radius, const Color& from, const Color& to);

    // Draws inside the path laid so far, or with the origin moved to (x, y) and turned clockwise.
    void inside(const std::function<void()>& draw);
    void at(double x, double y, double degrees, const std::function<void()>& draw);
    // Any other recipe or part, written as in the data ("star color=red"), centred on (x, y).
    void draw(const std::string& layer, double x, double y, double width, double height);

    // The same 0..1 for the same number, always.
    static double chance(int number);

private:
    void roughen();
    void bulge(double x1, double y1, double x2, double y2, double strength);

    const Layer& layer_;
    const Options& defaults_;
    const Setting& setting_;
};

}  // namespace kit
