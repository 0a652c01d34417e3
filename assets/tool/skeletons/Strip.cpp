/*
 * Draws a page for looking over animations: a row for each one asked for, with some of its frames
 * side by side at half size. The rows are worked out first, because the page's size depends on
 * them, and then drawn from top to bottom. The skeletons should have passed findFaults: frames'
 * names are taken as known, and an event's time becomes an index into the poses.
 */
#include "skeletons/Strip.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "skeletons/Posing.h"

namespace kit {
namespace {

// mostPoses counts the evenly spread frames, and events can add more. It has to be above 1, as
// chooseFrames divides by one less.
constexpr int mostPoses = 10, caption = 16;
constexpr double zoom = 0.5;

// Points into the caller's skeletons, which must outlive it. The edges start inside out so that
// the first picture sets all four. They are shared by the row's poses, so movement shows from one
// to the next.
struct Row {
    const Skeleton* skeleton;
    const Animation* animation;
    std::vector<int> shown;  // frames
    std::vector<std::vector<Placement>> poses;
    double left = 1e9, right = -1e9, bottom = 1e9, top = -1e9;

    double width() const { return (right - left) * zoom; }
    double height() const { return (top - bottom) * zoom + caption; }
};

// First, last and what has events always show.
std::vector<int> chooseFrames(const Animation& animation) {
    std::vector<int> shown;
    // 28 frames give 0, 3, 6 and so on up to 27. With 4 frames numbers repeat; unique drops only
    // equal neighbours, so sorting comes first.
    for (int i = 0; i < mostPoses; ++i) shown.push_back((animation.frames - 1) * i / (mostPoses - 1));
    for (const Event& event : animation.motion.events) shown.push_back(std::lround(event.time));
    std::sort(shown.begin(), shown.end());
    shown.erase(std::unique(shown.begin(), shown.end()), shown.end());
    return shown;
}

Row makeRow(const Skeleton& skeleton, const Animation& animation, const KitFrames& frames) {
    Row row{&skeleton, &animation, chooseFrames(animation), poseFrames(skeleton, animation)};
    for (int frame : row.shown) {
        for (size_t i = 0; i < skeleton.parts.size(); ++i) {
            const Placement& placed = row.poses[frame][i];
            if (skeleton.parts[i].frame.empty() || placed.scale.x == 0) continue;
            const Rect& size = *frames.find(skeleton.skins[0] + skeleton.parts[i].frame);
            // Half the diagonal reaches the corners at any angle: 25 for a picture of 30 by 40 at
            // scale 1.
            double reach = std::hypot(size.width, size.height) / 2;
            row.left = std::min(row.left, placed.middle.x - reach);
            row.right = std::max(row.right, placed.middle.x + reach);
            row.bottom = std::min(row.bottom, placed.middle.y - reach);
            row.top = std::max(row.top, placed.middle.y + reach);
        }
    }
    return row;
}

void drawPose(cairo_t* canvas, const Row& row, int frame, KitFrames& frames) {
    cairo_save(canvas);
    cairo_rectangle(canvas, 0, 0, row.width(), row.height());
    cairo_clip(canvas);
    cairo_scale(canvas, zoom, zoom);
    // In stage pixels, as the scaling is already set: the point (left, top) lands on the pose's
    // upper left corner.
    cairo_translate(canvas, -row.left, row.top);
    for (size_t i = 0; i < row.skeleton->parts.size(); ++i) {
        const Part& part = row.skeleton->parts[i];
        const Placement& placed = row.poses[frame][i];
        // cairo can't invert a scale of 0; the canvas would go into an error state and draw
        // nothing more.
        if (part.frame.empty() || placed.scale.x == 0 || placed.scale.y == 0) continue;
        cairo_save(canvas);
        // cairo's y points down, so y changes its sign, but its positive angles already turn
        // clockwise. The picture is scaled first, then turned, then moved, the reverse of the
        // calls.
        cairo_translate(canvas, placed.middle.x, -placed.middle.y);
        cairo_rotate(canvas, placed.angle * std::numbers::pi / 180);
        cairo_scale(canvas, placed.scale.x, placed.scale.y);
        frames.draw(canvas, row.skeleton->skins[0] + part.frame);
        cairo_restore(canvas);
    }
    cairo_set_source_rgb(canvas, 1, 0.2, 0.2);
    for (auto [x, y] : {std::pair{8, 0}, {0, 8}}) {
        cairo_move_to(canvas, -x, -y);
        cairo_line_to(canvas, x, y);
    }
    cairo_stroke(canvas);
    cairo_restore(canvas);
}

void drawRow(cairo_t* canvas, const Row& row, KitFrames& frames) {
    cairo_set_source_rgb(canvas, 1, 1, 1);
    cairo_move_to(canvas, 2, 11);
    cairo_show_text(canvas, (row.skeleton->name + "/" + row.animation->name).c_str());
    cairo_save(canvas);
    cairo_translate(canvas, 0, caption);
    for (int frame : row.shown) {
        drawPose(canvas, row, frame, frames);
        const std::vector<Event>& events = row.animation->motion.events;
        bool speaks = std::any_of(events.begin(), events.end(),
                                  [&](const Event& event) { return std::lround(event.time) == frame; });
        cairo_set_source_rgb(canvas, 1, speaks ? 0.3 : 1, speaks ? 0.3 : 1);
        // The canvas has already moved down by caption, so this is 3 pixels above the row's lower
        // edge.
        cairo_move_to(canvas, 2, row.height() - caption - 3);
        cairo_show_text(canvas, std::to_string(frame).c_str());
        cairo_translate(canvas, row.width(), 0);
    }
    // Takes back the steps to the right; the step down that follows stays, for the next row.
    cairo_restore(canvas);
    cairo_translate(canvas, 0, row.height());
}

}  // namespace

Surface drawStrips(const std::vector<Skeleton>& skeletons, const std::vector<std::string>& words,
                   KitFrames& frames) {
    std::vector<Row> rows;
    double width = 0, height = 0;
    for (const Skeleton& skeleton : skeletons) {
        for (const Animation& animation : skeleton.animations) {
            std::string name = skeleton.name + "/" + animation.name;
            auto meant = [&](const std::string& word) { return name.find(word) != name.npos; };
            // One word found anywhere in skeleton/animation is enough. Without words nothing is
            // chosen, which ends in the error below.
            if (std::none_of(words.begin(), words.end(), meant)) continue;
            rows.push_back(makeRow(skeleton, animation, frames));
            width = std::max(width, rows.back().width() * rows.back().shown.size());
            height += rows.back().height();
        }
    }
    if (rows.empty()) throw DataError("no animation is called so");
    Surface page = makeSurface(std::ceil(width), std::ceil(height));
    cairo_t* canvas = cairo_create(page.get());
    cairo_set_source_rgb(canvas, 0.35, 0.35, 0.4);
    cairo_paint(canvas);
    cairo_set_font_size(canvas, 11);
    for (const Row& row : rows) drawRow(canvas, row, frames);
    cairo_destroy(canvas);
    return page;
}

}  // namespace kit
