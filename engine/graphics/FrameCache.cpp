/*
 * Reads sheets into frames by name. Each name has a stack of entries, marked with the number of
 * the list they came from: put adds at the end, find answers the last, and taking out a sheet or a
 * texture uncovers what lay before. A name without entries must not stay in the map, since find
 * takes the last entry unchecked and `has` looks only at the name; removeWhere sees to that.
 */
#include "graphics/FrameCache.h"

#include <algorithm>

#include "base/Log.h"
#include "files/Files.h"
#include "files/PropertyList.h"
#include "graphics/TextureCache.h"

static constexpr float widestRim = 8192;

// Touching the far edge is still inside: x 96 with width 32 fits a picture 128 wide. An empty area
// is not.
static bool liesInside(const Rect& rect, Size picture) {
    return rect.x >= 0 && rect.y >= 0 && rect.width > 0 && rect.height > 0 &&
           rect.x + rect.width <= picture.width && rect.y + rect.height <= picture.height;
}

FrameCache::FrameCache() { textureCache().tellOfRemovals<FrameCache>(); }

void FrameCache::forget(const Texture& texture) {
    removeWhere([&](const Entry& entry) { return entry.frame->texture.get() == &texture; });
}

template <class F>
void FrameCache::removeWhere(F matches) {
    for (auto& [name, entries] : frames_) std::erase_if(entries, matches);
    std::erase_if(frames_, [](const auto& named) { return named.second.empty(); });
}

void FrameCache::put(const std::string& name, Entry entry) {
    auto& entries = frames_[name];
    // A sheet has at most one entry for a name, and adding it again moves it to the top. Frames
    // from `add` share noSheet, so a later one replaces an earlier one.
    std::erase_if(entries, [&](const Entry& other) { return other.sheet == entry.sheet; });
    entries.push_back(std::move(entry));
}

bool FrameCache::addSheet(const std::string& listFile) {
    auto bytes = files().read(listFile);
    auto list = bytes ? parsePropertyList(*bytes, listFile) : std::nullopt;
    if (!list) {
        if (!bytes) logError("no sheet %s", listFile.c_str());
        return false;
    }
    const PropertyValue sheet(std::move(*list));
    const std::string& picture = sheet["texture"].text();
    const auto& frames = sheet["frames"].dictionary();
    if (picture.empty() || frames.empty()) {
        logError("%s lists no frames of a picture", listFile.c_str());
        return false;
    }
    Ref<Texture> texture = textureCache().load(picture);
    if (!texture) return false;

    // The old frames go only after the list and its picture have been loaded, so a failed reload
    // leaves them in use.
    removeSheet(listFile);
    // Numbers start at 1, as 0 is noSheet. A reloaded list gets a new one and its frames come out
    // on top again.
    int number = sheets_[listFile] = ++lastSheet_;
    std::vector<std::string> outside;
    for (const auto& [name, value] : frames) {
        Rect rect{value["x"].toFloat(), value["y"].toFloat(), value["width"].toFloat(),
                  value["height"].toFloat()};
        // A missing width or height reads as 0, which fails this test too. One bad frame is
        // skipped without losing the sheet.
        if (!liesInside(rect, texture->size())) {
            outside.push_back(name);
            continue;
        }
        // A rim that is missing or negative becomes 0. With 2 on the left and 3 on the right, an
        // area 30 wide makes a frame 35 wide.
        auto rim = [&](const char* side) { return std::clamp(value[side].toFloat(), 0.0f, widestRim); };
        const SpriteFrame::Rims rims{rim("left"), rim("top"), rim("right"), rim("bottom")};
        put(name, {std::make_shared<SpriteFrame>(texture, rect, rims), number});
    }
    if (!outside.empty()) {
        logError("%s: %zu frames lie outside the picture, such as %s", listFile.c_str(), outside.size(),
                 outside[0].c_str());
    }
    return true;
}

void FrameCache::removeSheet(const std::string& listFile) {
    auto sheet = sheets_.find(listFile);
    if (sheet == sheets_.end()) return;
    // Must run before the erase below, which ends the life of the number that is compared here.
    removeWhere([&](const Entry& entry) { return entry.sheet == sheet->second; });
    sheets_.erase(sheet);
}

void FrameCache::add(const std::string& name, Ref<const SpriteFrame> frame) {
    put(name, {std::move(frame), noSheet});
}

Ref<const SpriteFrame> FrameCache::find(std::string_view name) const {
    if (auto found = frames_.find(name); found != frames_.end()) return found->second.back().frame;
    if (!missingNames_.contains(name)) {
        // Logs the stored copy, because the string_view need not end in a zero byte.
        auto& missing = *missingNames_.emplace(name).first;
        logWarning("no frame %s", missing.c_str());
    }
    return nullptr;
}
