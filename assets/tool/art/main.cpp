// kit-art draws every picture, sheet and particle system of the kit from the data in art/ and particles/.
#include <algorithm>
#include <cstdio>
#include <mutex>
#include <set>

#include "art/Easel.h"
#include "art/Particles.h"
#include "art/Sheets.h"
#include "common/Packer.h"
#include "common/Parallel.h"

namespace kit {
namespace {

// Collects what is wrong, so that one run tells all of it.
class Complaints {
public:
    // Jobs call this from several threads. The set drops repeated texts, so a mistake in a part
    // that many frames use is told once, and it sorts the rest.
    void add(const std::string& text) {
        std::lock_guard lock(mutex_);
        texts_.insert(text);
    }
    // Only a DataError is collected, and the other jobs go on; other exceptions leave the job.
    void attempt(const std::function<void()>& work) {
        try {
            work();
        } catch (const DataError& error) {
            add(error.what());
        }
    }
    // Takes no lock, so it must wait until the jobs are done. True means that something was wrong.
    bool tell() const {
        for (const std::string& text : texts_) std::fprintf(stderr, "%s\n", text.c_str());
        return !texts_.empty();
    }

private:
    std::mutex mutex_;
    std::set<std::string> texts_;
};

Drawings drawAll(const std::vector<const Picture*>& pictures, const Book& book, Complaints& complaints) {
    Drawings drawn;
    std::vector<std::function<void()>> jobs;
    for (const Picture* picture : pictures) {
        // All slots are made before a job starts, so the threads never change the map itself.
        // References into a std::map stay valid while more is added, and each job fills only its
        // own slot. A failed picture leaves its slot null, so callers must ask the complaints
        // before using the drawings.
        Surface& surface = drawn.emplace(picture, Surface(nullptr, cairo_surface_destroy)).first->second;
        jobs.push_back([&, picture] { complaints.attempt([&] { surface = drawPicture(*picture, book); }); });
    }
    runInParallel(jobs);
    return drawn;
}

int make(const std::filesystem::path& source, const std::filesystem::path& output) {
    // The addresses of its pictures are the keys of the drawings, so the book must stay unchanged
    // from here on.
    Book book = readBook(source / "art");
    std::vector<const Picture*> all;
    for (const auto& [name, frames] : book.sheets) {
        for (const Picture& frame : frames) all.push_back(&frame);
    }
    for (const Picture& picture : book.pictures) all.push_back(&picture);
    Complaints complaints;
    Drawings drawn = drawAll(all, book, complaints);
    // Writing starts only when every picture could be drawn; a mistake in a drawing leaves the
    // output as it was.
    if (complaints.tell()) return 1;

    std::vector<std::function<void()>> jobs;
    auto add = [&](auto work) { jobs.push_back([&, work] { complaints.attempt(work); }); };
    for (const auto& [name, frames] : book.sheets) {
        // writeSheet needs at least one frame, whose line it names when the sheet doesn't fit.
        if (!frames.empty()) add([&] { writeSheet(name, frames, drawn, output); });
    }
    for (const Picture& picture : book.pictures) {
        add([&] { writePng(output / picture.name, drawn.at(&picture).get()); });
    }
    add([&] { writeParticles(source / "particles", output); });
    // Runs alongside the writing, so a contradiction makes the exit code 1 but doesn't hold back
    // the files.
    add([&] {
        for (const std::string& text : findContradictions(book, drawn)) complaints.add(text);
    });
    runInParallel(jobs);
    return complaints.tell();
}

// One picture of all frames whose sheet or name holds one of the words, on a chequered ground.
int show(const std::filesystem::path& source, const std::string& target,
         const std::vector<std::string>& words) {
    constexpr int caption = 14, narrowest = 70;
    Book book = readBook(source / "art");
    // Single pictures join as a sheet of their own, so the words can find them as "pictures/...".
    // This must come before the addresses of frames are collected below.
    book.sheets["pictures"] = book.pictures;
    std::vector<const Picture*> chosen;
    std::vector<Rect> sizes;
    for (const auto& [sheet, frames] : book.sheets) {
        for (const Picture& frame : frames) {
            auto named = [&](const std::string& word) {
                // Sheet and frame are searched as one text, so a word may reach across the slash.
                // Without words everything is shown.
                return (sheet + "/" + frame.name).find(word) != sheet.npos;
            };
            if (!words.empty() && std::none_of(words.begin(), words.end(), named)) continue;
            chosen.push_back(&frame);
            sizes.push_back({0, 0, std::max(frame.width, narrowest), frame.height + caption});
        }
    }
    Complaints complaints;
    Drawings drawn = drawAll(chosen, book, complaints);
    if (complaints.tell()) return 1;
    std::optional<Packing> packing;
    // Tries sides of 1500, 3000, 6000 and 12000 until the frames fit.
    for (int side = 1500; !packing && side < 16000; side *= 2) packing = pack(sizes, side, 10);
    if (chosen.empty() || !packing)
        throw DataError(chosen.empty() ? "no frame is called so" : "too many frames");

    Surface page = makeSurface(packing->width, packing->height);
    cairo_t* cr = cairo_create(page.get());
    cairo_set_source_rgb(cr, 0.15, 0.15, 0.18);
    cairo_paint(cr);
    cairo_set_font_size(cr, 10);
    for (size_t i = 0; i < chosen.size(); ++i) {
        cairo_save(cr);
        cairo_translate(cr, packing->places[i].x, packing->places[i].y);
        cairo_rectangle(cr, 0, 0, sizes[i].width, sizes[i].height);
        // Keeps a long name from running into the neighbouring cell.
        cairo_clip(cr);
        cairo_set_source_rgb(cr, 1, 1, 1);
        cairo_move_to(cr, 1, 10);
        cairo_show_text(cr, chosen[i]->name.c_str());
        cairo_translate(cr, 0, caption);
        cairo_rectangle(cr, 0, 0, chosen[i]->width, chosen[i]->height);
        // Narrows the cell to the picture, so squares that reach over its right or lower edge are
        // cut off. The restore at the end lifts both clips.
        cairo_clip(cr);
        for (int y = 0; y < chosen[i]->height; y += 12) {
            for (int x = 0; x < chosen[i]->width; x += 12) {
                // At (12, 0) the sum gives 1, the darker grey; at (12, 12) it gives 2, the lighter
                // one.
                double grey = (x + y) / 12 % 2 ? 0.55 : 0.65;
                cairo_set_source_rgb(cr, grey, grey, grey);
                cairo_rectangle(cr, x, y, 12, 12);
                cairo_fill(cr);
            }
        }
        cairo_set_source_surface(cr, drawn.at(chosen[i]).get(), 0, 0);
        cairo_paint(cr);
        cairo_restore(cr);
    }
    cairo_destroy(cr);
    writePng(target, page.get());
    return 0;
}

}  // namespace
}  // namespace kit

// Ends with 0 when all went well, 1 when the data or the work failed, and 2 with the usage text
// when the arguments match no form.
int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    try {
        if (words.size() == 1 && words[0] == "--recipes") {
            std::printf("%s\n%s", kit::listRecipes().c_str(), kit::listColors().c_str());
            return 0;
        }
        if (words.size() >= 3 && words[0] == "--show") {
            return kit::show(words[1], words[2], {words.begin() + 3, words.end()});
        }
        if (words.size() == 2) return kit::make(words[0], words[1]);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    std::fprintf(stderr,
                 "kit-art ASSETS OUTPUT               makes all sheets, pictures and particle systems\n"
                 "kit-art --show ASSETS FILE [WORD..]  shows the frames whose sheet or name holds a word\n"
                 "kit-art --recipes                   lists recipes and colours\n");
    return 2;
}
