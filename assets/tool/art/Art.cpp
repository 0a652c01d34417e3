/*
 * Lays vector paths in a cairo context and finishes them in a common style. The path methods add
 * to the context's current path, and a finish such as `paint`, `fill` or `stroke` uses it up, so
 * each shape is laid first and finished next. `outline` and `rough` are kept in the units of the
 * current box, so they are worked out from the context's scale and adjusted when `design` changes
 * it. An `Art` only refers to its layer, defaults and setting, which must outlive it.
 */
#include "art/Art.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstring>
#include <numbers>

#include "art/Easel.h"

namespace kit {
namespace {

using std::numbers::pi;

struct Point {
    double x = 0, y = 0;
};

void use(cairo_t* cr, const Color& color) { cairo_set_source_rgba(cr, color.r, color.g, color.b, color.a); }

// A closed curve through all points, each tangent parallel to its neighbours' chord.
void smoothCurve(cairo_t* cr, const std::vector<Point>& points) {
    size_t count = points.size();
    cairo_move_to(cr, points[0].x, points[0].y);
    for (size_t i = 0; i < count; ++i) {
        const Point &before = points[(i + count - 1) % count], &from = points[i];
        const Point &to = points[(i + 1) % count], &after = points[(i + 2) % count];
        // Each handle lies a sixth of the neighbours' chord away from its point, which turns the
        // run of points into Bézier pieces that join without a kink. With x of 0, 10 and 30 for
        // `before`, `from` and `to`, the first handle is at 10 + 30 / 6 = 15.
        cairo_curve_to(cr, from.x + (to.x - before.x) / 6, from.y + (to.y - before.y) / 6,
                       to.x - (after.x - from.x) / 6, to.y - (after.y - from.y) / 6, to.x, to.y);
    }
    cairo_close_path(cr);
}

}  // namespace

Art::Art(cairo_t* context, double width, double height, const Layer& layer, const Options& defaults,
         const Setting& setting)
    : cr(context), w(width), h(height), t(setting.t), layer_(layer), defaults_(defaults), setting_(setting) {
    // Lines suit the size in pixels that the box ends up with, however deep in scaled parts it lies.
    cairo_matrix_t matrix;
    cairo_get_matrix(cr, &matrix);
    // The root of the determinant is the mean scale and is not disturbed by turning or mirroring.
    // The lower bound keeps the divisions below from dividing by zero.
    double scale = std::max(std::sqrt(std::abs(matrix.xx * matrix.yy - matrix.xy * matrix.yx)), 1e-6);
    double pixels = std::min(width, height) * scale;
    // The width is chosen in pixels and then turned into units. A 100 x 80 box at scale 0.5 is 40
    // pixels high: 1.2 + 0.028 * 40 = 2.32 pixels, or 4.64 units when `setting.line` is 1.
    outline = std::clamp(1.2 + 0.028 * pixels, 1.5, 4.5) * setting.line / scale;
    rough = std::clamp(0.008 * pixels, 0.2, 1.6) * setting.rough / scale;
}

const std::string& Art::text(const char* option) const {
    auto given = layer_.options.find(option);
    // What the layer doesn't give is looked up with `at`, so a recipe's table must hold every
    // option that the recipe asks for.
    return given != layer_.options.end() ? given->second : defaults_.at(option);
}

double Art::number(const char* option) const { return readNumber(text(option), t, *layer_.origin); }

Color Art::color(const char* option) const { return readColor(text(option), *layer_.origin); }

void Art::design(double width, double height) {
    double scale = std::min(w / width, h / height);
    // In a box of 200 x 100, `design(100, 100)` has scale 1 and moves the origin 50 to the right,
    // which centres the square.
    cairo_translate(cr, (w - width * scale) / 2, (h - height * scale) / 2);
    cairo_scale(cr, scale, scale);
    w = width;
    h = height;
    // The units have changed size, so both lengths are divided by the scale to stay the same in
    // pixels.
    outline /= scale;
    rough /= scale;
}

void Art::box(double x, double y, double width, double height, double radius) {
    // A radius beyond half the shorter side would make the corner arcs overlap.
    radius = std::min({radius, width / 2, height / 2});
    if (radius <= 0) return cairo_rectangle(cr, x, y, width, height);
    // Without a new sub-path, cairo would draw a line from the last point to the start of the
    // first arc.
    cairo_new_sub_path(cr);
    cairo_arc(cr, x + width - radius, y + radius, radius, -pi / 2, 0);
    cairo_arc(cr, x + width - radius, y + height - radius, radius, 0, pi / 2);
    cairo_arc(cr, x + radius, y + height - radius, radius, pi / 2, pi);
    cairo_arc(cr, x + radius, y + radius, radius, pi, pi * 1.5);
    cairo_close_path(cr);
}

void Art::oval(double x, double y, double radiusX, double radiusY) {
    cairo_save(cr);
    cairo_translate(cr, x, y);
    // A `radiusY` of 0 means a circle. The lower bound keeps the matrix invertible, since cairo
    // goes into an error state on a scale of zero.
    cairo_scale(cr, std::max(radiusX, 0.01), std::max(radiusY ? radiusY : radiusX, 0.01));
    cairo_new_sub_path(cr);
    cairo_arc(cr, 0, 0, 1, 0, 2 * pi);
    cairo_close_path(cr);
    // The path keeps its shape when the matrix is restored, and a later stroke gets an even width
    // instead of one squeezed with the oval.
    cairo_restore(cr);
}

void Art::star(double x, double y, double outer, double inner, int points, double turn) {
    cairo_new_sub_path(cr);
    for (int i = 0; i < points * 2; ++i) {
        // Tips and notches take turns, beginning with a tip. Since y runs down, -90 degrees points
        // that tip straight up when `turn` is 0; five points give ten corners, 36 degrees apart.
        double angle = (turn - 90) * pi / 180 + i * pi / points, radius = i % 2 ? inner : outer;
        cairo_line_to(cr, x + std::cos(angle) * radius, y + std::sin(angle) * radius);
    }
    cairo_close_path(cr);
}

void Art::path(const std::string& commands) {
    const char* at = commands.c_str();
    auto fail = [&]() { layer_.origin->fail("the path is not understood at '" + std::string(at) + "'"); };
    char command = 0;
    std::vector<Point> p;
    while (true) {
        at += std::strspn(at, " ,");
        // Without a new letter the last command goes on, so "C" may be followed by several triples
        // of points.
        if (std::isupper(static_cast<unsigned char>(*at))) command = *at++;
        p.clear();
        // The number of points a command takes at once. 'O' takes all that follow, up to 999.
        size_t wanted = command == 'Z'   ? 0
                        : command == 'C' ? 3
                        : command == 'Q' ? 2
                        : command == 'O' ? 999
                                         : 1;
        while (p.size() < wanted) {
            char* end = nullptr;
            Point point;
            point.x = std::strtod(at, &end);
            if (end == at) break;
            at = end + std::strspn(end, " ,");
            point.y = std::strtod(at, &end);
            if (end == at) fail();
            at = end;
            p.push_back(point);
        }
        // 'O' is content with three points; the others need their full number.
        if (p.size() < std::min<size_t>(wanted, 3)) fail();
        if (command == 'M') {
            cairo_move_to(cr, p[0].x, p[0].y);
            // Further points after a move are lines: "M 0 0 10 0 10 10" moves once and draws two
            // lines.
            command = 'L';
        } else if (command == 'L') {
            cairo_line_to(cr, p[0].x, p[0].y);
        } else if (command == 'C') {
            cairo_curve_to(cr, p[0].x, p[0].y, p[1].x, p[1].y, p[2].x, p[2].y);
        } else if (command == 'Q') {
            // Cairo has only cubic curves, so the one control point becomes two, each two thirds
            // of the way from an end towards it. From x = 0 by way of 30 to 60, they lie at 20 and
            // 40.
            Point from;
            cairo_get_current_point(cr, &from.x, &from.y);
            cairo_curve_to(cr, from.x + (p[0].x - from.x) * 2 / 3, from.y + (p[0].y - from.y) * 2 / 3,
                           p[1].x + (p[0].x - p[1].x) * 2 / 3, p[1].y + (p[0].y - p[1].y) * 2 / 3, p[1].x,
                           p[1].y);
        } else if (command == 'O') {
            smoothCurve(cr, p);
        } else if (command == 'Z') {
            cairo_close_path(cr);
        } else {
            fail();
        }
        at += std::strspn(at, " ,");
        if (!*at) return;
        // 'Z' takes no numbers, so without this check a number after it would never be read and
        // the loop would not end.
        if (command == 'Z' && !std::isupper(static_cast<unsigned char>(*at))) fail();
    }
}

// Bends the path a little, as if cut and painted by hand. The bend depends on the place alone, so that
// shapes that touch stay together and a sequence doesn't tremble.
void Art::roughen() {
    if (rough <= 0) return;
    // One long wave measures 110 times `rough`. The two sines add up to at most 1.1 times `rough`
    // in each direction. A `rough` of zero would divide by zero here, hence the return above.
    double wave = 2 * pi / (rough * 110);
    auto stray = [&](double along) {
        return rough * (0.7 * std::sin(wave * along) + 0.4 * std::sin(wave * 2.7 * along));
    };
    auto bend = [&](double x, double y) {
        return Point{x + stray(y + 0.4 * x + 17), y + stray(x - 0.3 * y + 53)};
    };
    cairo_path_t* path = cairo_copy_path(cr);
    cairo_new_path(cr);
    Point from, start;
    auto lineTo = [&](Point to) {
        // Bending only its ends would leave a long line straight, so it is cut into pieces of
        // about 15 times `rough`: with `rough` 1, a line of 60 gets four.
        int pieces = std::clamp(int(std::hypot(to.x - from.x, to.y - from.y) / (rough * 15)), 1, 200);
        for (int i = 1; i <= pieces; ++i) {
            Point p = bend(from.x + (to.x - from.x) * i / pieces, from.y + (to.y - from.y) * i / pieces);
            cairo_line_to(cr, p.x, p.y);
        }
    };
    // An element is a header followed by its points, and the header's length counts both, so
    // `point(1)` is the first point.
    for (int i = 0; i < path->num_data; i += path->data[i].header.length) {
        const cairo_path_data_t* data = &path->data[i];
        auto point = [&](int index) { return Point{data[index].point.x, data[index].point.y}; };
        if (data->header.type == CAIRO_PATH_MOVE_TO) {
            // `from` and `start` keep the places before bending. Bent ones would be bent again
            // with the next line, and the closing edge would miss its start.
            from = start = point(1);
            Point p = bend(from.x, from.y);
            cairo_move_to(cr, p.x, p.y);
        } else if (data->header.type == CAIRO_PATH_LINE_TO) {
            lineTo(point(1));
            from = point(1);
        } else if (data->header.type == CAIRO_PATH_CURVE_TO) {
            Point a = bend(point(1).x, point(1).y), b = bend(point(2).x, point(2).y);
            Point c = bend(point(3).x, point(3).y);
            cairo_curve_to(cr, a.x, a.y, b.x, b.y, c.x, c.y);
            from = point(3);
        } else {
            // The closing edge is laid in pieces as well, because `cairo_close_path` alone would
            // draw it as one straight line.
            lineTo(start);
            cairo_close_path(cr);
            from = start;
        }
    }
    cairo_path_destroy(path);
}

// Soft light from the upper left and soft shadow opposite make a flat shape look round. Walls and long
// boards stay flat; many of them are laid side by side.
void Art::bulge(double x1, double y1, double x2, double y2, double strength) {
    double wide = x2 - x1, tall = y2 - y1;
    // Size is judged in device pixels: full strength up to a diagonal of 350, half at 425, none
    // from 500 on.
    cairo_user_to_device_distance(cr, &wide, &tall);
    strength *= std::clamp((500 - std::hypot(wide, tall)) / 150, 0.0, 1.0);
    if (strength <= 0) return;
    double x = (x1 + x2) / 2, y = (y1 + y2) / 2, radius = std::hypot(x2 - x1, y2 - y1) / 2;
    // A diagonal on the finished picture, brought back into the box's units, keeps the light in
    // the upper left even in a turned layer.
    double dx = 1, dy = 1;
    cairo_device_to_user_distance(cr, &dx, &dy);
    double length = std::hypot(dx, dy);
    dx *= radius / length * 0.9;
    dy *= radius / length * 0.9;
    cairo_pattern_t* pattern = cairo_pattern_create_linear(x - dx, y - dy, x + dx, y + dy);
    cairo_pattern_add_color_stop_rgba(pattern, 0, 1, 0.97, 0.8, 0.22 * strength);
    cairo_pattern_add_color_stop_rgba(pattern, 0.5, 1, 0.97, 0.8, 0);
    // Two stops at the same place change the tint from warm to dark where both are fully
    // transparent, so no mixed colour shows in the middle.
    cairo_pattern_add_color_stop_rgba(pattern, 0.5, 0.25, 0.05, 0.2, 0);
    cairo_pattern_add_color_stop_rgba(pattern, 1, 0.25, 0.05, 0.2, 0.3 * strength);
    cairo_set_source(cr, pattern);
    cairo_pattern_destroy(pattern);
    // Paints everything the clip lets through, so the caller must have clipped to the shape.
    cairo_paint(cr);
}

void Art::paint(const Color& color, double shade) {
    // Comes before the copy, so that filling, rims and outline all follow the same bent edge.
    roughen();
    cairo_path_t* path = cairo_copy_path(cr);
    double x1, y1, x2, y2;
    cairo_path_extents(cr, &x1, &y1, &x2, &y2);
    // The rim grows with the shape but not beyond 2.6 outlines. For 100 x 60 with an outline of 2
    // and full shade, that is min(6.6, 5.2) = 5.2, plus 1 for the inner half of the ink that will
    // cover it.
    double depth = std::min({0.11 * std::min(x2 - x1, y2 - y1), outline > 0 ? outline * 2.6 : 12}) * shade *
                   setting_.shade;
    if (outline > 0) depth += outline / 2;
    cairo_save(cr);
    cairo_clip(cr);
    use(cr, color);
    cairo_paint(cr);
    // The rim that the shape, moved along the light, leaves free. The light stays in the upper left however
    // the layer is turned.
    auto rim = [&](double distance, const Color& tone) {
        // Only the length in pixels is kept; the direction is set anew to the device's diagonal. A
        // positive distance moves the shape down and right and leaves a strip at the upper left, a
        // negative one the opposite.
        double dx = distance, dy = distance;
        cairo_user_to_device_distance(cr, &dx, &dy);
        double length = std::hypot(dx, dy) / std::numbers::sqrt2 * (distance < 0 ? -1 : 1);
        dx = dy = length;
        cairo_device_to_user_distance(cr, &dx, &dy);
        cairo_save(cr);
        cairo_new_path(cr);
        double margin = std::abs(distance) * 2 + 1;
        // Rectangle and moved shape together, filled by the even-odd rule, colour what lies
        // outside the moved shape, and the clip keeps only the strip within the original. The
        // margin lets the rectangle reach past the shift.
        cairo_rectangle(cr, x1 - margin, y1 - margin, x2 - x1 + 2 * margin, y2 - y1 + 2 * margin);
        cairo_translate(cr, dx, dy);
        cairo_append_path(cr, path);
        cairo_set_fill_rule(cr, CAIRO_FILL_RULE_EVEN_ODD);
        use(cr, tone);
        cairo_fill(cr);
        cairo_restore(cr);
    };
    if (shade > 0 && setting_.shade > 0) {
        bulge(x1, y1, x2, y2, std::min(shade * setting_.shade, 1.0));
        rim(depth * 0.75, color.light());
        rim(-depth, color.dark());
    }
    cairo_restore(cr);
    // The restore has lifted the clip, which would have cut off the outer half of the outline. It
    // doesn't bring the path back, so the copy is laid again.
    cairo_new_path(cr);
    cairo_append_path(cr, path);
    cairo_path_destroy(path);
    if (outline > 0) {
        stroke(Color("ink").clear(color.a), outline);
    } else {
        // With no stroke to use it up, the path has to be dropped here, or it would become part of
        // the next shape.
        cairo_new_path(cr);
    }
}

void Art::fill(const Color& color) {
    use(cr, color);
    cairo_fill(cr);
}

void Art::stroke(const Color& color, double width) {
    use(cr, color);
    cairo_set_line_width(cr, width);
    cairo_set_line_join(cr, CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_cap(cr, CAIRO_LINE_CAP_ROUND);
    cairo_stroke(cr);
}

void Art::brush(const Color& color, double width) {
    cairo_path_t* path = cairo_copy_path(cr);
    if (outline > 0) stroke("ink", width + outline * 2);
    auto again = [&](const Color& tone, double part, double aside) {
        cairo_new_path(cr);
        cairo_save(cr);
        cairo_translate(cr, -aside, -aside);
        cairo_append_path(cr, path);
        // Restored before stroking, so that the shift moves only the path.
        cairo_restore(cr);
        stroke(tone, width * part);
    };
    again(setting_.shade > 0 ? color.dark() : color, 1, 0);
    if (setting_.shade > 0) again(color, 0.72, width * 0.1);
    cairo_path_destroy(path);
}

void Art::fade(double x, double y, double x2, double y2, const Color& from, const Color& to) {
    cairo_pattern_t* pattern = cairo_pattern_create_linear(x, y, x2, y2);
    cairo_pattern_add_color_stop_rgba(pattern, 0, from.r, from.g, from.b, from.a);
    cairo_pattern_add_color_stop_rgba(pattern, 1, to.r, to.g, to.b, to.a);
    cairo_set_source(cr, pattern);
    cairo_pattern_destroy(pattern);
    cairo_fill(cr);
}

// Past `radius` the gradient goes on in the colour `to`, so the path laid before decides where the
// glow ends.
void Art::glow(double x, double y, double radius, const Color& from, const Color& to) {
    cairo_pattern_t* pattern = cairo_pattern_create_radial(x, y, 0, x, y, radius);
    cairo_pattern_add_color_stop_rgba(pattern, 0, from.r, from.g, from.b, from.a);
    cairo_pattern_add_color_stop_rgba(pattern, 1, to.r, to.g, to.b, to.a);
    cairo_set_source(cr, pattern);
    cairo_pattern_destroy(pattern);
    cairo_fill(cr);
}

void Art::inside(const std::function<void()>& draw) {
    cairo_save(cr);
    // Clipping uses up the path, so `draw` starts with an empty one.
    cairo_clip(cr);
    draw();
    cairo_restore(cr);
}

void Art::at(double x, double y, double degrees, const std::function<void()>& draw) {
    cairo_save(cr);
    cairo_translate(cr, x, y);
    cairo_rotate(cr, degrees * pi / 180);
    draw();
    cairo_restore(cr);
}

void Art::draw(const std::string& text, double x, double y, double width, double height) {
    DataLine written("", 0, text);
    // The layer borrows this layer's origin, so errors in the text are reported at the line in the
    // data that led here.
    Layer layer{written.word(0), written.options(), layer_.origin};
    // What the text itself says about its place wins.
    layer.options.insert({{"x", std::to_string(x)}, {"y", std::to_string(y)}});
    layer.options.insert({{"w", std::to_string(width)}, {"h", std::to_string(height)}});
    drawLayer(cr, layer, w, h, setting_);
}

double Art::chance(int number) {
    // Adding 1 keeps number 0 from hashing to 0. The upper 24 bits divided by 2^24 give a result
    // from 0 up to, but not including, 1.
    uint32_t hash = (number + 1) * 2654435761u;
    hash = (hash ^ hash >> 15) * 2246822519u;
    return (hash >> 8) / double(1 << 24);
}

}  // namespace kit
