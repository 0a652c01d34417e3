/*
 * Paints a picture with cairo, later layers over earlier ones. drawPicture makes the surface and
 * hands each layer to drawLayer, which splits off the placing options, sets up the transformation
 * and then calls a recipe's draw function, or goes through drawPart back into itself for the
 * layers of a part. The Setting passed down carries time, $values and the line, shade and rough
 * factors; each level changes only its own copy. Recipes must be registered before the first
 * drawing.
 */
#include "art/Easel.h"

#include <algorithm>
#include <cctype>
#include <numbers>

namespace kit {
namespace {

struct KnownRecipe {
    Recipe recipe;
    Options defaults;
};

// A local static is made on first use, so Recipes objects in other files can register during
// static setup in whatever order that happens. Drawing only looks things up here, so pictures can
// be drawn in parallel.
std::map<std::string, KnownRecipe>& recipes() {
    static std::map<std::string, KnownRecipe> all;
    return all;
}

// What every layer understands, whatever its recipe.
const Options placingOptions =
    DataLine("", 0,
             "x= y= w= h= size= ax=0.5 ay=0.5 scale=1 scalex=1 scaley=1 rotate=0 flip=0 "
             "alpha=1 tint= grey=0 t= line=1 shade=1 rough=1")
        .options();

// A layer's own options, split off its recipe's, with $names filled in.
class Placing {
public:
    Placing(const Layer& layer, const Setting& setting) : line_(*layer.origin), t_(setting.t) {
        for (const auto& [name, written] : layer.options) {
            std::string text = fillIn(written, setting.values);
            size_t dollar = text.find('$');
            if (dollar != text.npos && dollar + 1 < text.size() &&
                (std::isalpha(text[dollar + 1]) || text[dollar + 1] == '{')) {
                line_.fail("nothing gives '" + text + "' a value");
            }
            (placingOptions.contains(name) ? own_ : rest_)[name] = text;
        }
    }

    // What the layer wrote comes first, then the default in placingOptions; the fallback counts
    // only where that default is empty, as with x, w or t.
    double number(const char* name, double fallback) const {
        auto found = own_.find(name);
        if (found != own_.end()) return readNumber(found->second, t_, line_);
        const std::string& usual = placingOptions.at(name);
        return usual.empty() ? fallback : std::atof(usual.c_str());
    }
    double number(const char* name) const { return number(name, 0); }
    std::string text(const char* name) const { return own_.contains(name) ? own_.at(name) : ""; }
    const Options& rest() const { return rest_; }

private:
    const DataLine& line_;
    double t_;
    Options own_, rest_;
};

// `tint` and `grey` colour what the layer has drawn and nothing around it.
void applyTint(cairo_t* cr, const Placing& placing, const DataLine& line) {
    // Takes the layer's group off and opens a new one in its place, so that drawLayer still finds
    // one group to pop.
    cairo_pattern_t* drawn = cairo_pop_group(cr);
    cairo_push_group(cr);
    cairo_set_source(cr, drawn);
    cairo_paint(cr);
    if (double grey = placing.number("grey"); grey > 0) {
        cairo_set_operator(cr, CAIRO_OPERATOR_HSL_SATURATION);
        cairo_set_source_rgba(cr, 0, 0, 0, grey);
        cairo_paint(cr);
        cairo_set_operator(cr, CAIRO_OPERATOR_DEST_IN);  // off again where nothing was drawn
        cairo_set_source(cr, drawn);
        cairo_paint(cr);
    }
    if (!placing.text("tint").empty()) {
        Color tint = readColor(placing.text("tint"), line);
        // ATOP colours only what is there and keeps its alpha; the tint's own alpha is its
        // strength. It comes after grey, which would otherwise wash the tint out.
        cairo_set_operator(cr, CAIRO_OPERATOR_ATOP);
        cairo_set_source_rgba(cr, tint.r, tint.g, tint.b, tint.a);
        cairo_paint(cr);
    }
    cairo_pattern_destroy(drawn);
}

void checkOptions(const Layer& layer, const Options& known) {
    for (const auto& [name, text] : layer.options) {
        if (!known.contains(name)) layer.origin->fail("'" + layer.recipe + "' has no option '" + name + "'");
    }
}

void drawPart(cairo_t* cr, const Picture& part, const Layer& layer, double width, double height,
              Setting setting) {
    checkOptions(layer, part.values);
    // Counted in this call's copy, so it measures nesting, not how many parts stand side by side.
    if (++setting.depth > 20) layer.origin->fail("'" + part.name + "' is made of itself");
    // Inside, only the part's defaults and the options given to it count. The $names from outside
    // were already filled in by Placing.
    setting.values = part.values;
    for (const auto& [name, text] : layer.options) setting.values[name] = text;
    cairo_scale(cr, width / part.width, height / part.height);
    for (const Layer& inner : part.layers) drawLayer(cr, inner, part.width, part.height, setting);
}

}  // namespace

Recipes::Recipes(std::initializer_list<Recipe> list) {
    for (const Recipe& recipe : list) {
        recipes()[recipe.name] = {recipe, DataLine("", 0, recipe.options).options()};
    }
}

std::string listRecipes() {
    std::string list;
    for (const auto& [name, known] : recipes()) {
        list += name + std::string(name.size() < 10 ? 10 - name.size() : 1, ' ') + known.recipe.about + "\n";
        if (*known.recipe.options) list += std::string(10, ' ') + known.recipe.options + "\n";
    }
    return list;
}

// Spreads the values evenly over t. "0..90..0" at t 0.25 gives place 0.5, so step 0 and halfway
// from 0 to 90: 45. A single number has place 0 and is its own next value. An empty word fails, so
// "5.." is refused.
double readNumber(const std::string& text, double t, const DataLine& line) {
    std::vector<double> values;
    for (size_t at = 0; at <= text.size();) {
        size_t dots = std::min(text.find("..", at), text.size());
        std::string word = text.substr(at, dots - at);
        char* end = nullptr;
        values.push_back(std::strtod(word.c_str(), &end));
        if (word.empty() || *end) line.fail("'" + text + "' is no number");
        at = dots + 2;
    }
    double place = std::clamp(t, 0.0, 1.0) * (values.size() - 1);
    size_t step = std::min<size_t>(place, values.size() - 1);
    double next = values[std::min(step + 1, values.size() - 1)];
    return values[step] + (next - values[step]) * (place - step);
}

void drawLayer(cairo_t* cr, const Layer& layer, double width, double height, const Setting& outer) {
    const DataLine& line = *layer.origin;
    Placing placing(layer, outer);
    Layer own{fillIn(layer.recipe, outer.values), placing.rest(), layer.origin};
    auto part = outer.book.parts.find(own.recipe);
    auto known = recipes().find(own.recipe);
    bool isPart = part != outer.book.parts.end();
    if (!isPart && known == recipes().end()) line.fail("no recipe is called '" + own.recipe + "'");

    // A part keeps its own size, a recipe fills what it stands in, unless told otherwise.
    double w = placing.number("w", placing.number("size", isPart ? part->second.width : width));
    double h = placing.number("h", placing.number("size", isPart ? part->second.height : height));
    double scale = placing.number("scale");
    double scaleX = scale * placing.number("scalex") * (placing.number("flip") != 0 ? -1 : 1);
    double scaleY = scale * placing.number("scaley");
    double alpha = placing.number("alpha");
    // A zero scale can't be inverted and would put the cairo context into an error state for the
    // rest of the picture. Negative scales pass: they mirror.
    if (scaleX == 0 || scaleY == 0 || w <= 0 || h <= 0 || alpha <= 0) return;
    Setting setting = outer;
    // The layer's t is itself read at the outer t, so t=1..0 runs it backwards: 0.25 outside
    // becomes 0.75 inside.
    setting.t = placing.number("t", outer.t);
    setting.line *= placing.number("line");
    setting.shade *= placing.number("shade");
    setting.rough *= placing.number("rough");

    bool tinted = placing.number("grey") > 0 || !placing.text("tint").empty();
    // With a group the layer fades as a whole; otherwise its overlapping shapes would show through
    // each other.
    bool grouped = tinted || alpha < 1;
    cairo_save(cr);
    if (grouped) cairo_push_group(cr);
    cairo_save(cr);
    // Points go through these calls from the last to the first: the anchor moves to the origin,
    // then come scale and rotation about it, then the move to x and y. With w=40 and ax=0.5 the
    // box spans -20 to 20 around x.
    cairo_translate(cr, placing.number("x", width / 2), placing.number("y", height / 2));
    cairo_rotate(cr, placing.number("rotate") * std::numbers::pi / 180);
    cairo_scale(cr, scaleX, scaleY);
    cairo_translate(cr, -w * placing.number("ax"), -h * placing.number("ay"));
    if (isPart) {
        drawPart(cr, part->second, own, w, h, setting);
    } else {
        checkOptions(own, known->second.defaults);
        Art art(cr, w, h, own, known->second.defaults, setting);
        known->second.recipe.draw(art);
    }
    cairo_restore(cr);
    if (tinted) applyTint(cr, placing, line);
    if (grouped) {
        cairo_pop_group_to_source(cr);
        cairo_paint_with_alpha(cr, alpha);
    }
    cairo_restore(cr);
    // The path isn't part of what cairo_restore brings back, so leftovers would join the next
    // layer's first shape.
    cairo_new_path(cr);
}

Surface drawPicture(const Picture& picture, const Book& book) {
    Surface surface = makeSurface(picture.width, picture.height);
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> cr(cairo_create(surface.get()), cairo_destroy);
    Setting setting{.book = book, .t = picture.t, .values = picture.values};
    for (const Layer& layer : picture.layers)
        drawLayer(cr.get(), layer, picture.width, picture.height, setting);
    // Cairo keeps its first error and ignores later drawing, so one look at the end covers all
    // layers.
    if (cairo_status_t status = cairo_status(cr.get())) picture.origin->fail(cairo_status_to_string(status));
    return surface;
}

}  // namespace kit
