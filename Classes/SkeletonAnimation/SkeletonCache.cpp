/*
 * Keeps parsed skeletons by name and hands the same data to whoever asks for it. A skeleton is
 * parsed only when it has no entry yet, and a skin prefix then renames the pictures in that shared
 * data. Uncaching drops just the cache's own reference.
 */
#include "SkeletonAnimation/SkeletonCache.h"

#include "SkeletonAnimation/SkeletonKinds.h"
#include "SkeletonAnimation/SkeletonParser.h"

// The prefix takes the place of the word before the first "_"; what follows a second one is dropped.
static std::string inSkin(const std::string& picture, std::string_view prefix) {
    size_t first = picture.find('_');
    if (first == std::string::npos) return picture;
    size_t second = picture.find('_', first + 1);
    // With no second underscore the count comes out huge and substr stops at the end:
    // "IndianHyd_C1.png" gives "C1.png". A name like "A_B_C.png" keeps only "B", without its
    // ending.
    return std::string(prefix) + picture.substr(first + 1, second - first - 1);
}

void SkeletonCache::cacheSkeleton(const std::string& name, std::string_view skinPrefix) {
    Ref<SkeletonData>& data = skeletons_[name];
    if (!data) data = std::make_shared<SkeletonData>(SkeletonParser::parseSkeleton(name));
    if (skinPrefix.empty()) return;
    for (SkeletonSpriteInfo& part : data->parts) part.fileName = inSkin(part.fileName, skinPrefix);
}

Ref<const SkeletonData> SkeletonCache::getCharacterData(std::string_view name) const {
    auto found = skeletons_.find(name);
    return found == skeletons_.end() ? nullptr : found->second;
}

void SkeletonCache::unload(std::string_view group) {
    for (const SkeletonKind& kind : skeletonKinds()) {
        if (kind.group == group) UncacheSkeleton(kind.name);
    }
}

void SkeletonCache::UncacheSkeleton(std::string_view name) {
    if (auto found = skeletons_.find(name); found != skeletons_.end()) skeletons_.erase(found);
}
