/*
 * Turns a skeleton's XML into parts, animations, frames and events, in one pass from top to
 * bottom. The parts come first, because each animation keeps one list of frames per part, at that
 * part's index. Lengths are scaled for the window as they are read, so the result fits the window
 * size of that moment. File size and the counts of parts and frames are capped.
 */
#include "SkeletonAnimation/SkeletonParser.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <pugixml.hpp>

#include "App/Layout.h"
#include "SkeletonAnimation/SkeletonKinds.h"
#include "base/Log.h"
#include "files/Files.h"
#include "scene/Stage.h"

namespace {

// Far beyond what any character needs.
constexpr size_t maxFileSize = 4 << 20;
constexpr size_t maxParts = 200;
constexpr int maxFrames = 2000;

// An absent or empty attribute gives the fallback, and so do infinity and NaN, which would spread
// into the positions worked out from them. Text that is no number reads as 0, not as the fallback.
float number(pugi::xml_attribute attribute, float otherwise = 0) {
    float value = *attribute.value() ? attribute.as_float() : otherwise;
    return std::isfinite(value) ? value : otherwise;
}

// Any text but "0" and "false" switches it on; absent or empty is off.
bool flag(pugi::xml_attribute attribute) {
    std::string_view text = attribute.value();
    return !text.empty() && text != "0" && text != "false";
}

std::vector<SkeletonSpriteInfo> readParts(pugi::xml_node textures) {
    std::vector<SkeletonSpriteInfo> parts;
    // Whatever follows the first Texture is a part too, by any name.
    for (auto node = textures.child("Texture"); node && parts.size() < maxParts; node = node.next_sibling()) {
        parts.push_back({
            .name = node.attribute("name").value(),
            .fileName = node.attribute("path").value(),
            .zOrder = node.attribute("zIndex").as_int(),
            .isWeapon = flag(node.attribute("weapon")),
            .isHead = flag(node.attribute("head")),
            .isComplexShape = flag(node.attribute("complexshape")),
            .isHueLocked = flag(node.attribute("hueLocked")),
        });
    }
    return parts;
}

std::vector<SkeletonAnimFrameInfo> readFrames(pugi::xml_node part, float lengthScale, float partScale) {
    std::vector<SkeletonAnimFrameInfo> frames;
    for (auto node : part.children("Frame")) {
        if (frames.size() == maxFrames) break;
        frames.push_back({
            .offset = Point(number(node.attribute("x")), number(node.attribute("y"))) * lengthScale,
            .rotation = number(node.attribute("rotation")),
            .scaleX = partScale > 0 ? partScale : number(node.attribute("scaleX"), 1),
            .scaleY = partScale > 0 ? partScale : number(node.attribute("scaleY"), 1),
        });
    }
    return frames;
}

// Only a number written as the game itself would write it names a frame.
int frameNumber(std::string_view text) {
    int frame = -1;
    std::from_chars(text.data(), text.data() + text.size(), frame);
    // Writing the number back catches what from_chars lets pass: "07" is read as 7 and "12a" as
    // 12, neither gives its own text again, so both come out as -1.
    return std::to_string(frame) == text ? frame : -1;
}

std::vector<SkeletonEvent> readEvents(pugi::xml_node events, const std::string& where, int frameCount) {
    std::vector<SkeletonEvent> read;
    for (auto node : events.children("Event")) {
        int frame = frameNumber(node.child_value("Frame"));
        if (frame >= 0 && frame < frameCount) {
            read.push_back({frame, node.child_value("Type"), node.child_value("Info")});
        } else {
            logWarning("%s: event %s on frame %s, which is none of %d", where.c_str(),
                       node.child_value("Type"), node.child_value("Frame"), frameCount);
        }
    }
    return read;
}

}  // namespace

SkeletonData SkeletonParser::parseSkeleton(const std::string& name) {
    const std::string file = name + ".xml";
    pugi::xml_document document;
    auto bytes = files().read(file).value_or(std::vector<uint8_t>{});
    // An oversized file is treated like a missing one: the empty buffer has no root element, so
    // loading fails below and the caller gets empty data.
    if (bytes.size() > maxFileSize) bytes.clear();
    if (auto result = document.load_buffer(bytes.data(), bytes.size()); !result) {
        logError("result null for %s desc = %s", file.c_str(), result.description());
        return {};
    }

    const SkeletonKind& kind = findSkeletonKind(name);
    // With a layout scale of 1 and a factor of 0.425, a length of 100 in the file becomes 42.5
    // pixels.
    const float lengthScale = Layout{stage().windowSize()}.scale() * kind.factor;
    auto root = document.child("Skeleton");
    SkeletonData data{.parts = readParts(root.child("Textures")), .animations = {}};
    for (auto node : root.child("Animations").children("Animation")) {
        SkeletonAnimation animation;
        animation.name = node.attribute("name").value();
        // A part that the animation leaves out keeps an empty list, on which it holds its pose.
        animation.frames.resize(data.parts.size());
        if (node.child("Part")) {
            animation.frameCount = std::clamp(node.attribute("frameCount").as_int(), 0, maxFrames);
        }
        for (auto part : node.children("Part")) {
            auto info =
                std::ranges::find(data.parts, part.attribute("name").value(), &SkeletonSpriteInfo::name);
            if (info == data.parts.end()) continue;
            // A part's index is also that of its list. A second Part of the same name replaces the
            // first one's frames.
            animation.frames[info - data.parts.begin()] = readFrames(part, lengthScale, kind.partScale);
        }
        // Needs the frame count from above, as events beyond it are dropped.
        animation.events =
            readEvents(node.child("Events"), file + ", " + animation.name, animation.frameCount);
        data.animations.push_back(std::move(animation));
    }
    return data;
}
