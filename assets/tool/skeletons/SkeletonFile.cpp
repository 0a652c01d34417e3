/*
 * Turns a skeleton into the XML that the game reads, and lists the mistakes that would spoil it.
 * The text names the pictures first, then gives for each animation its events and, picture by
 * picture, one place per frame from poseFrames. Joints without a picture are left out of both
 * lists, though they have done their work in the poses by then. findFaults should come first and
 * find nothing, as the writing takes it for granted that the frames' names are known.
 */
#include "skeletons/SkeletonFile.h"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>
#include <sstream>

#include "skeletons/Posing.h"

namespace kit {
namespace {

// Motions call parts by common names; the game may know one by a name of its own.
std::string nameInGame(const Part& part) { return part.line.option("name", part.name); }

// A hundredth is finer than any screen; what has its usual value is left out.
void setNumber(pugi::xml_node node, const char* name, double value, double usual) {
    // Rounding comes before the comparison, so 0.004 is left out as 0, and so is -0.004, since -0
    // equals 0. %g writes no trailing zeros: 12.5 and not 12.50.
    double rounded = std::round(value * 100) / 100;
    if (rounded == usual) return;
    char text[32];
    std::snprintf(text, sizeof text, "%g", rounded);
    node.append_attribute(name) = text;
}

void writeParts(pugi::xml_node textures, const Skeleton& skeleton) {
    for (const Part& part : skeleton.parts) {
        if (part.frame.empty()) continue;
        pugi::xml_node texture = textures.append_child("Texture");
        texture.append_attribute("name") = nameInGame(part).c_str();
        // Only the first skin is written, while findFaults looks for the frames of all of them.
        texture.append_attribute("path") = (skeleton.skins[0] + part.frame).c_str();
        for (const char* flag : {"weapon", "head", "complexshape", "hueLocked"}) {
            if (part.line.numberOption(flag, 0)) texture.append_attribute(flag) = "true";
        }
    }
}

void writeEvents(pugi::xml_node node, const Animation& animation) {
    if (animation.motion.events.empty()) return;
    pugi::xml_node events = node.append_child("Events");
    for (const Event& event : animation.motion.events) {
        pugi::xml_node item = events.append_child("Event");
        // Marks can put an event between two frames: 19.5 becomes 20. findFaults rounds in the
        // same way, so both speak of the same frame.
        item.append_child("Frame").text() = std::lround(event.time);
        item.append_child("Type").text() = event.type.c_str();
        item.append_child("Info").text() = event.info.c_str();
    }
}

void writeAnimation(pugi::xml_node node, const Skeleton& skeleton, const Animation& animation,
                    const KitFrames& frames) {
    node.append_attribute("name") = animation.name.c_str();
    node.append_attribute("frameCount") = animation.frames;
    // Of two skeletons that the game plays side by side, one tells the events.
    if (!skeleton.line.numberOption("silent", 0)) writeEvents(node, animation);
    std::vector<std::vector<Placement>> poses = poseFrames(skeleton, animation);
    for (size_t i = 0; i < skeleton.parts.size(); ++i) {
        const Part& part = skeleton.parts[i];
        if (part.frame.empty()) continue;
        pugi::xml_node track = node.append_child("Part");
        track.append_attribute("name") = nameInGame(part).c_str();
        // find gives null for an unknown name. The size includes the clear rims, because the
        // placements are meant for the middle of the whole picture.
        const Rect& size = *frames.find(skeleton.skins[0] + part.frame);
        for (const std::vector<Placement>& pose : poses) {
            Point corner = pose[i].corner(size.width, size.height);
            // Added even if it ends up without attributes, as only its place in the row tells
            // which frame it is.
            pugi::xml_node frame = track.append_child("Frame");
            // With a factor of 2 a corner at (10, 30) is written as 5 and -15. The rotation keeps
            // its sign, since it is clockwise either way.
            setNumber(frame, "x", corner.x / skeleton.factor, 0);
            setNumber(frame, "y", -corner.y / skeleton.factor, 0);
            setNumber(frame, "scaleX", pose[i].scale.x, 1);
            setNumber(frame, "scaleY", pose[i].scale.y, 1);
            setNumber(frame, "rotation", pose[i].angle, 0);
        }
    }
}

}  // namespace

// Gathers the faults instead of stopping at the first, so that one run shows them together.
std::set<std::string> findFaults(const Skeleton& skeleton, const KitFrames& frames) {
    std::set<std::string> faults;
    for (const Part& part : skeleton.parts) {
        if (part.frame.empty()) continue;
        for (const std::string& skin : skeleton.skins) {
            if (frames.find(skin + part.frame)) continue;
            faults.insert(part.line.place() + ": no sheet has a frame '" + skin + part.frame + "'");
        }
    }
    auto isDefault = [](const Animation& animation) { return animation.name == "default"; };
    if (std::none_of(skeleton.animations.begin(), skeleton.animations.end(), isDefault)) {
        faults.insert(skeleton.line.place() + ": '" + skeleton.name + "' has no animation 'default'");
    }
    for (const Animation& animation : skeleton.animations) {
        for (const Event& event : animation.motion.events) {
            // Frames count from 0, so the last of 12 is 11: an event at 11.4 still falls on it,
            // one at 11.5 rounds to 12 and is too late.
            if (std::lround(event.time) < animation.frames) continue;
            faults.insert(event.line.place() + ": '" + event.type + "' comes after the end of '" +
                          animation.name + "' in '" + skeleton.name + "'");
        }
    }
    return faults;
}

std::string skeletonFile(const Skeleton& skeleton, const KitFrames& frames) {
    pugi::xml_document document;
    pugi::xml_node root = document.append_child("Skeleton");
    writeParts(root.append_child("Textures"), skeleton);
    pugi::xml_node animations = root.append_child("Animations");
    for (const Animation& animation : skeleton.animations) {
        writeAnimation(animations.append_child("Animation"), skeleton, animation, frames);
    }
    std::ostringstream text;
    document.save(text, "", pugi::format_indent);
    return text.str();
}

}  // namespace kit
