#include "graphics/FrameCache.h"

#include "base/Log.h"
#include "files/Files.h"
#include "files/PropertyList.h"
#include "graphics/TextureCache.h"

static bool liesInside(const Rect& rect, Size picture) {
    return rect.x >= 0 && rect.y >= 0 && rect.width > 0 && rect.height > 0 &&
           rect.x + rect.width <= picture.width && rect.y + rect.height <= picture.height;
}

bool FrameCache::addSheet(const std::string& listFile) {
    auto bytes = files().read(listFile);
    auto list = bytes ? parsePropertyList(*bytes, listFile) : std::nullopt;
    if (!list) {
        if (!bytes) logError("no sheet %s", listFile.c_str());
        return false;
    }
    const PropertyValue sheet(std::move(*list));
    Ref<Texture> texture = textureCache().load(sheet["texture"].text());
    if (!texture) return false;

    int number = sheets_[listFile] = ++lastSheet_;
    for (const auto& [name, value] : sheet["frames"].dictionary()) {
        Rect rect{value["x"].toFloat(), value["y"].toFloat(), value["width"].toFloat(),
                  value["height"].toFloat()};
        if (!liesInside(rect, texture->size())) {
            logError("%s: frame %s lies outside the picture", listFile.c_str(), name.c_str());
            continue;
        }
        frames_.insert_or_assign(name, Entry{std::make_shared<SpriteFrame>(texture, rect), number});
    }
    return true;
}

void FrameCache::removeSheet(const std::string& listFile) {
    auto sheet = sheets_.find(listFile);
    if (sheet == sheets_.end()) return;
    std::erase_if(frames_, [&](const auto& named) { return named.second.sheet == sheet->second; });
    sheets_.erase(sheet);
}

void FrameCache::add(const std::string& name, Ref<const SpriteFrame> frame) {
    frames_.insert_or_assign(name, Entry{std::move(frame), noSheet});
}

Ref<const SpriteFrame> FrameCache::find(std::string_view name) const {
    if (auto found = frames_.find(name); found != frames_.end()) return found->second.frame;
    if (!missingNames_.contains(name)) {
        auto& missing = *missingNames_.emplace(name).first;
        logWarning("no frame %s", missing.c_str());
    }
    return nullptr;
}
