/*
 * Loads the typefaces of a look once, then shapes characters and paints them. shape picks the
 * typeface, takes the outline and computes a box with room for bold, outline and shadow; paint
 * replays that outline on the page, clipped to the box, so both must reckon with the same edges.
 * The scratch canvas changes with each shape call, so threads must not share a Lettering. The look
 * has to outlive it, because the look and its faces are referred to, not copied.
 */
#include "fonts/Lettering.h"

#include <cmath>

#include "common/DataFile.h"

namespace kit {
namespace {

constexpr double capitalHeight = 0.72;  // of the size; the fill's two colours span it

void setSource(cairo_t* canvas, const Color& color) {
    cairo_set_source_rgba(canvas, color.r, color.g, color.b, color.a);
}

void addStop(cairo_pattern_t* pattern, double at, const Color& color) {
    cairo_pattern_add_color_stop_rgba(pattern, at, color.r, color.g, color.b, color.a);
}

bool isSpace(char32_t character) {
    return character == U' ' || character == U'\u00A0' || character == U'\u3000';
}

void strokeAgain(cairo_t* canvas, double width) {
    // A width of 0 means no such edge. Otherwise the path is kept after the stroke, for the next
    // stroke or the fill.
    if (width <= 0) return;
    cairo_set_line_width(canvas, width);
    cairo_stroke_preserve(canvas);
}

}  // namespace

Lettering::Lettering(const Look& look) : look_(look) {
    FT_Init_FreeType(&library_);
    for (const Face& face : look.faces) {
        FT_Face freeType = nullptr;
        if (FT_New_Face(library_, face.file.c_str(), 0, &freeType)) {
            throw DataError(face.file.string() + ": can't be read as a typeface");
        }
        faces_.push_back({&face, freeType, cairo_ft_font_face_create_for_ft_face(freeType, 0)});
    }
    // Nothing is drawn here: the canvas only measures letters and builds paths, so one pixel will
    // do. It holds its own reference to the surface, which can be let go at once.
    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_A8, 1, 1);
    scratch_ = cairo_create(surface);
    cairo_surface_destroy(surface);
    // The labels are drawn at any scale, so the letters keep their true shapes.
    cairo_font_options_t* options = cairo_font_options_create();
    cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
    cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
    cairo_set_font_options(scratch_, options);
    cairo_font_options_destroy(options);
}

Lettering::~Lettering() {
    cairo_destroy(scratch_);
    for (const LoadedFace& face : faces_) cairo_font_face_destroy(face.cairo);
    // FreeType's side is left to the program's end: Cairo caches scaled faces that still refer to it.
}

std::optional<Glyph> Lettering::shape(char32_t character) const {
    for (const LoadedFace& face : faces_) {
        const std::set<char32_t>& only = face.face->only;
        if (!only.empty() && !only.contains(character)) continue;
        FT_UInt index = FT_Get_Char_Index(face.freeType, character);
        // Index 0 is FreeType's answer for a character that the typeface lacks; the next one gets
        // its turn.
        if (!index) continue;
        double size = look_.size * face.face->scale;
        cairo_set_font_face(scratch_, face.cairo);
        cairo_matrix_t matrix;
        // Only the horizontal scale takes `wide`, so the letter's height stays.
        cairo_matrix_init_scale(&matrix, size * face.face->wide, size);
        cairo_set_font_matrix(scratch_, &matrix);
        cairo_glyph_t glyph = {index, 0, 0};
        cairo_text_extents_t extents;
        cairo_glyph_extents(scratch_, &glyph, 1, &extents);
        const bool isBlank = extents.width <= 0;
        if (isBlank && !isSpace(character)) continue;  // some typefaces claim what they can't draw
        cairo_new_path(scratch_);
        cairo_glyph_path(scratch_, &glyph, 1);

        Glyph result;
        result.character = character;
        // Copies of the glyph share the path, and the last one frees it.
        result.path = {cairo_copy_path(scratch_), cairo_path_destroy};
        result.bold = size * face.face->bold;
        // Bold adds half its width to each side of the letter, but only half of it in total to the
        // advance: 20.3 with bold 2 becomes 21.
        result.advance = static_cast<int>(std::lround(extents.x_advance + result.bold / 2));
        if (isBlank) return result;
        double left, top, right, bottom;
        cairo_path_extents(scratch_, &left, &top, &right, &bottom);
        // With bold 2 and an outline of 3 the edge is 4. A letter from 1.2 to 20.5 then reaches
        // from -3 to 25, rounded outwards, and is 28 wide.
        double edge = result.bold / 2 + look_.outlineWidth;
        result.left = static_cast<int>(std::floor(left - edge));
        result.top = static_cast<int>(std::floor(top - edge));
        result.width = static_cast<int>(std::ceil(right + edge)) - result.left;
        // The shadow falls straight down, so only the lower side needs room for it.
        result.height = static_cast<int>(std::ceil(bottom + edge + look_.shadowDrop)) - result.top;
        return result;
    }
    return std::nullopt;
}

void Lettering::paint(cairo_t* canvas, const Glyph& glyph, int x, int y) const {
    cairo_save(canvas);
    cairo_rectangle(canvas, x, y, glyph.width, glyph.height);
    cairo_clip(canvas);
    cairo_set_line_join(canvas, CAIRO_LINE_JOIN_ROUND);
    // Moves the pen so that the box's corner, not the pen itself, lands on the given point.
    cairo_translate(canvas, x - glyph.left, y - glyph.top);
    // A stroke lies half on each side of the path, so it is twice the edge that shape adds: 8 for
    // bold 2 and outline 3.
    double edge = glyph.bold + 2 * look_.outlineWidth;
    if (look_.shadowDrop > 0) {
        cairo_translate(canvas, 0, look_.shadowDrop);
        cairo_append_path(canvas, glyph.path.get());
        setSource(canvas, look_.shadow);
        strokeAgain(canvas, edge);
        // The kept path must go, or the unshifted one would be added to it.
        cairo_new_path(canvas);
        cairo_translate(canvas, 0, -look_.shadowDrop);
    }
    cairo_append_path(canvas, glyph.path.get());
    if (look_.outlineWidth > 0) {
        setSource(canvas, look_.outline);
        strokeAgain(canvas, edge);
    }
    // At size 50 the colours run from 36 above the baseline down to it. What lies beyond takes the
    // nearer end's colour.
    cairo_pattern_t* fill = cairo_pattern_create_linear(0, -capitalHeight * look_.size, 0, 0);
    addStop(fill, 0, look_.fillTop);
    addStop(fill, 1, look_.fillBottom);
    cairo_set_source(canvas, fill);
    // The fill's strokes come after the outline and cover its inner part, leaving only the outer
    // rim visible.
    strokeAgain(canvas, glyph.bold);
    cairo_fill(canvas);
    cairo_pattern_destroy(fill);
    cairo_restore(canvas);
}

}  // namespace kit
