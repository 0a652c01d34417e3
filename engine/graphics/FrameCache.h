// The frames of all loaded sheets by their full name, folders and blanks included. Sheets may share
// names: the last loaded list wins a name, and when it goes, the one before has it again.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "base/Shared.h"
#include "render/Texture.h"

struct SpriteFrame {
    // Clear rims that the sheet leaves out, in pixels. The frame is as large as if they were there.
    struct Rims {
        float left = 0, top = 0, right = 0, bottom = 0;
    };

    Ref<Texture> texture;
    Rect rect;  // pixels of the texture, from its top left corner
    Rims rims{};
    Size size() const { return {rims.left + rect.width + rims.right, rims.top + rect.height + rims.bottom}; }
};

class FrameCache {
public:
    FrameCache();
    // "X-hd.plist" names its texture, which is loaded if it is not there yet.
    bool addSheet(const std::string& listFile);
    // The texture stays in its cache.
    void removeSheet(const std::string& listFile);
    void forget(const Texture& texture);
    void add(const std::string& name, Ref<const SpriteFrame> frame);
    // None for a missing name, with one log line a name.
    Ref<const SpriteFrame> find(std::string_view name) const;
    bool has(std::string_view name) const { return frames_.contains(name); }
    // What was asked for and not found.
    const std::set<std::string, std::less<>>& missingNames() const { return missingNames_; }

private:
    struct Entry {
        Ref<const SpriteFrame> frame;
        int sheet;
    };
    static constexpr int noSheet = 0;

    void put(const std::string& name, Entry entry);
    template <class F>
    void removeWhere(F matches);

    std::map<std::string, std::vector<Entry>, std::less<>> frames_;  // the last one of a name counts
    std::map<std::string, int, std::less<>> sheets_;                 // each list's number
    int lastSheet_ = noSheet;
    mutable std::set<std::string, std::less<>> missingNames_;
};

inline FrameCache& frameCache() { return shared<FrameCache>(); }
