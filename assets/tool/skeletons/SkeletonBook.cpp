/*
 * Reads the skeleton data line by line into a list of skeletons. A line acts on what earlier ones
 * opened: parts, chains and animations go to the current skeleton, keys and events to the motion
 * or animation begun last. One reader goes through all files in turn, so a file can use skeletons
 * and motions of those before it. Carriers and the targets of shared motions may be named before
 * they exist, so they are settled when everything has been read.
 */
#include "skeletons/SkeletonBook.h"

#include <algorithm>
#include <cctype>

#include "common/Files.h"

namespace kit {
namespace {

class Reader {
public:
    void readFile(const std::filesystem::path& path) {
        // Otherwise keys at the head of a file would land in the last animation of the file
        // before.
        motion_ = nullptr;
        for (const DataLine& line : readDataBlocks(path)) readLine(line);
    }

    // Comes once, after the last file, as it moves the skeletons out of the reader.
    std::vector<Skeleton> finish() {
        for (const auto& [name, motion] : motions_) checkTargets(motion);
        for (Skeleton& skeleton : skeletons_) hangUp(skeleton);
        return std::move(skeletons_);
    }

private:
    void readLine(const DataLine& line) {
        const std::string& verb = line.word(0);
        if (std::isdigit(static_cast<unsigned char>(verb[0]))) {
            readKeys(line);
        } else if (verb == "event") {
            motion(line).events.push_back(
                {line.number(1), line.word(2), line.count() > 3 ? line.word(3) : "", line});
        } else if (verb == "motion") {
            if (motions_.contains(line.word(1))) line.fail("'" + line.word(1) + "' is there already");
            // A map leaves its entries in place as it grows, so this pointer stays good when more
            // motions follow.
            motion_ = &motions_[line.word(1)];
            shared_ = true;
        } else if (verb == "skeleton") {
            readSkeleton(line);
        } else if (verb == "continue") {
            current_ = indexOf(line.word(1));
            if (current_ == skeletons_.size()) line.fail("there is no skeleton '" + line.word(1) + "' yet");
            motion_ = nullptr;
        } else if (verb == "part" || verb == "joint") {
            addPart(line, line.word(1), verb == "part" ? line.word(2) : "");
        } else if (verb == "pair") {
            readPair(line);
        } else if (verb == "rest") {
            for (const auto& [name, text] : line.options()) {
                skeleton(line).parts[findPart(line, name)].rest = pose(line, text);
            }
        } else if (verb == "chain") {
            readChain(line);
        } else if (verb == "animation") {
            readAnimation(line);
        } else {
            line.fail(
                "'" + verb +
                "' is none of skeleton, continue, part, joint, pair, rest, chain, animation, motion, event, "
                "for, end");
        }
    }

    Skeleton& skeleton(const DataLine& line) {
        if (skeletons_.empty()) line.fail("there is no skeleton yet");
        return skeletons_[current_];
    }
    // The number of skeletons when none has this name, which is also the index that a new one will
    // get.
    size_t indexOf(const std::string& name) const {
        auto same = [&](const Skeleton& skeleton) { return skeleton.name == name; };
        return std::find_if(skeletons_.begin(), skeletons_.end(), same) - skeletons_.begin();
    }
    int findPart(const DataLine& line, const std::string& name) {
        int index = skeleton(line).find(name);
        if (index < 0) line.fail("there is no part '" + name + "' yet");
        return index;
    }
    Motion& motion(const DataLine& line) {
        if (!motion_) line.fail("this belongs below an animation or a motion");
        return *motion_;
    }

    static Point point(const DataLine& line, const std::string& text) {
        std::vector<double> numbers = line.numbers(text);
        if (numbers.size() != 2) line.fail("'" + text + "' should be x,y");
        return {numbers[0], numbers[1]};
    }

    // turn[,x,y[,scale[,scaley]]]
    static Pose pose(const DataLine& line, const std::string& text) {
        // One number is a turn, three add a shift, and two are refused since the shift would lack
        // its y. 10,0,5,1.2 scales both ways by 1.2, because back() is then the fourth number;
        // 10,0,5,1.2,0.8 scales x by 1.2 and y by 0.8.
        std::vector<double> numbers = line.numbers(text);
        if (numbers.size() == 2 || numbers.size() > 5) line.fail("'" + text + "' is no pose");
        Pose pose{.turn = numbers[0]};
        if (numbers.size() > 2) pose.shift = {numbers[1], numbers[2]};
        if (numbers.size() > 3) pose.scale = {numbers[3], numbers.back()};
        return pose;
    }

    void readSkeleton(const DataLine& line) {
        Skeleton skeleton{.name = line.word(1),
                          .factor = line.numberOption("factor", 1),
                          .scale = line.numberOption("scale", 1),
                          .base = point(line, line.option("base", "0,0")),
                          .skins = splitList(line.option("skins")),
                          .line = line};
        current_ = indexOf(skeleton.name);
        if (current_ < skeletons_.size()) line.fail("'" + skeleton.name + "' is there already");
        // Keys must wait for an animation of the new skeleton, and the list may move its contents
        // when it grows.
        motion_ = nullptr;
        skeletons_.push_back(std::move(skeleton));
    }

    // `side` is -1 for what stands mirrored.
    void addPart(const DataLine& line, const std::string& name, const std::string& frame, double side = 1) {
        Skeleton& owner = skeleton(line);
        if (owner.find(name) >= 0) line.fail("'" + name + "' is there already");
        // A part or a pair has its frame's name before the two numbers, a joint hasn't.
        size_t at = frame.empty() ? 2 : 3;
        Part part{.name = name,
                  .frame = frame,
                  .middle = {side * line.number(at), line.number(at + 1)},
                  .flip = line.numberOption("flip", 0) ? -1. : 1.,
                  .line = line};
        // Without a joint of its own a part turns about its middle. A given joint is written for
        // the unmirrored side, like the middle, so its x takes the side's sign too.
        part.joint = part.middle;
        if (std::string joint = line.option("joint"); !joint.empty()) {
            part.joint = point(line, joint);
            part.joint.x *= side;
        }
        if (std::string twin = line.option("twin"); !twin.empty()) join(line, part, twin);
        owner.parts.push_back(std::move(part));
    }

    // Has to run before the part is added: the list's size is then the index that the part will
    // get.
    void join(const DataLine& line, Part& part, const std::string& twin) {
        std::vector<Part>& parts = skeleton(line).parts;
        part.twin = findPart(line, twin);
        parts[part.twin].twin = static_cast<int>(parts.size());
    }

    // A limb on the screen's right, and its mirror image.
    void readPair(const DataLine& line) {
        // arm_% gives the frames arm_rt and arm_lt. The numbers hold for the lt_ part, and the rt_
        // part gets them with x negated: 30 and 50 put it at (-30, 50). It is added first and so
        // stands behind the other.
        std::vector<std::string> frames = splitList(line.word(2), '%');
        if (frames.size() != 2) line.fail("the frame's name needs one % for its side, lt or rt");
        addPart(line, "rt_" + line.word(1), frames[0] + "rt" + frames[1], -1);
        addPart(line, "lt_" + line.word(1), frames[0] + "lt" + frames[1]);
        std::vector<Part>& parts = skeleton(line).parts;
        int last = static_cast<int>(parts.size()) - 1;
        parts[last].twin = last - 1;
        parts[last - 1].twin = last;
    }

    void readChain(const DataLine& line) {
        // A second line for the same chain adds its parts to the first's and sets the lag anew.
        Chain& chain = skeleton(line).chains[line.word(1)];
        chain.lag = line.numberOption("lag", 0);
        for (size_t i = 2; i < line.count(); ++i) chain.parts.push_back(findPart(line, line.word(i)));
    }

    // Each option is a target with its pose, all at the time that begins the line. Below an
    // animation the target must be in the skeleton already; for a shared motion checkTargets looks
    // later.
    void readKeys(const DataLine& line) {
        for (const auto& [target, text] : line.options()) {
            if (!shared_ && !knows(skeleton(line), target)) line.fail("there is no part '" + target + "'");
            motion(line).keys.push_back({line.number(0), target, pose(line, text), line});
        }
    }

    // animation NAME FRAMES [MOTION]: the motion's times are frames too, or with at=13,26 its 1 is frame 13.
    void readAnimation(const DataLine& line) {
        Animation animation{.name = line.word(1),
                            .frames = static_cast<int>(line.number(2)),
                            .loop = line.numberOption("loop", 0) != 0,
                            .mirrored = line.numberOption("mirror", 0) != 0,
                            .line = line};
        if (animation.frames < 1) line.fail("an animation has at least one frame");
        if (line.count() > 3) {
            auto found = motions_.find(line.word(3));
            if (found == motions_.end()) line.fail("there is no motion '" + line.word(3) + "' yet");
            // A copy, so that times and texts can be fitted to this animation while the motion
            // stays as it is for others.
            animation.motion = found->second;
            std::vector<double> marks;
            if (line.options().contains("at")) marks = line.numbers("0," + line.option("at"));
            for (Key& key : animation.motion.keys) key.time = frameAt(marks, key.time, line);
            for (Event& event : animation.motion.events) {
                event.time = frameAt(marks, event.time, line);
                event.type = fillIn(event.type, line.options());
                event.info = fillIn(event.info, line.options());
            }
        }
        skeleton(line).animations.push_back(std::move(animation));
        // Keys and events that follow go to this animation alone, with their times in plain
        // frames. They come after the motion's, and of two keys with the same target and time
        // poseFrames lets the later one win. Adding an animation may move the others, so the
        // pointer is set anew each time.
        motion_ = &skeleton(line).animations.back().motion;
        shared_ = false;
    }

    // at=13,26 makes the marks 0, 13 and 26. Time 1.5 is halfway from 13 to 26, at 19.5. Time 2 is
    // the last mark itself, which has no next one to go towards, and 2.5 fails.
    static double frameAt(const std::vector<double>& marks, double time, const DataLine& line) {
        if (marks.empty()) return time;
        size_t before = static_cast<size_t>(time);
        if (before + 1 == marks.size() && time == before) return marks.back();
        if (before + 1 >= marks.size()) line.fail("the motion needs more frames in at=");
        return marks[before] + (time - before) * (marks[before + 1] - marks[before]);
    }

    // A part may hang on one that stands in front of it, so this comes last. Of two limbs the one of its own
    // side is meant.
    static void hangUp(Skeleton& skeleton) {
        for (Part& part : skeleton.parts) {
            std::string carrier = part.line.option("on");
            if (carrier.empty()) continue;
            // For rt_hand with on=arm this is rt_arm; the plain arm is tried only when there is
            // none.
            part.carrier = skeleton.find(part.name.substr(0, 3) + carrier);
            if (part.carrier < 0) part.carrier = skeleton.find(carrier);
            if (part.carrier < 0) part.line.fail("there is no part '" + carrier + "'");
        }
        // A way up that takes more steps than there are parts must go in a circle. It needs every
        // carrier to be set, hence a second loop, and Placer would never come to an end without
        // it.
        for (const Part& part : skeleton.parts) {
            size_t steps = 0;
            for (int at = part.carrier; at >= 0; at = skeleton.parts[at].carrier) {
                if (++steps > skeleton.parts.size()) part.line.fail("'" + part.name + "' hangs on itself");
            }
        }
    }

    static bool knows(const Skeleton& skeleton, const std::string& target) {
        return skeleton.find(target) >= 0 || skeleton.chains.contains(target);
    }

    // A motion may name parts that some of its users lack, but not all skeletons.
    void checkTargets(const Motion& motion) const {
        // poseFrames passes over targets that a skeleton lacks, so without this a misspelt name
        // would go unnoticed.
        for (const Key& key : motion.keys) {
            auto has = [&](const Skeleton& skeleton) { return knows(skeleton, key.target); };
            if (std::none_of(skeletons_.begin(), skeletons_.end(), has)) {
                key.line.fail("no skeleton has a part '" + key.target + "'");
            }
        }
    }

    std::vector<Skeleton> skeletons_;
    // An index and not a pointer, since the list may move as it grows.
    size_t current_ = 0;
    std::map<std::string, Motion> motions_;
    Motion* motion_ = nullptr;  // what keys and events are added to,
    bool shared_ = false;       // and whether it is a motion for many
};

}  // namespace

// Carriers, twins and chains keep these indices. They stay right because the reader only appends
// parts, and addPart lets no name in twice.
int Skeleton::find(const std::string& part) const {
    auto found = std::find_if(parts.begin(), parts.end(), [&](const Part& p) { return p.name == part; });
    return found == parts.end() ? -1 : static_cast<int>(found - parts.begin());
}

std::vector<Skeleton> readSkeletons(const std::filesystem::path& folder) {
    Reader reader;
    for (const auto& file : dataFilesIn(folder)) reader.readFile(file);
    return reader.finish();
}

}  // namespace kit
