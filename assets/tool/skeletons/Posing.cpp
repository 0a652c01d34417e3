/*
 * Works out where each part's picture lies in each frame of an animation. Keys are sorted into one
 * track per part or chain, the tracks' poses are put on top of the parts' rest, and a walk up the
 * carriers turns poses into places. Mirroring comes next, and last the character's own point is
 * taken off. The outer list of the result goes by frame, the inner one by the part's index in the
 * skeleton.
 */
#include "skeletons/Posing.h"

#include <array>
#include <numbers>
#include <optional>

#include "skeletons/Curve.h"

namespace kit {
namespace {

// Clockwise with y up: (0, 1) turned by 90 degrees becomes (1, 0).
Point turned(Point point, double degrees) {
    double angle = degrees * std::numbers::pi / 180, c = std::cos(angle), s = std::sin(angle);
    return {point.x * c + point.y * s, point.y * c - point.x * s};
}

// A part's or a chain's way through an animation. It is at rest in the first and the last frame, unless
// there are keys for them.
class Track {
public:
    explicit Track(const Animation& animation) : animation_(animation) {}

    void add(double time, const Pose& pose) {
        std::array values = {pose.turn, pose.shift.x, pose.shift.y, pose.scale.x, pose.scale.y};
        for (size_t i = 0; i < values.size(); ++i) curves_[i].set(time, values[i]);
    }
    // Has to come after the last add and before at, which needs at least one key. add sets all
    // five curves at the same time, so the first one speaks for the others. In a loop of 12 frames
    // the key of frame 0 is at 12 and -12 too, so frame 11 runs on into frame 0 without a jump.
    void finish() {
        if (!curves_[0].has(0)) add(0, {});
        if (animation_.loop) {
            for (Curve& curve : curves_) curve.close(animation_.frames);
        } else if (!curves_[0].has(animation_.frames - 1)) {
            add(animation_.frames - 1, {});
        }
    }
    Pose at(double time) const {
        return {curves_[0].at(time),
                {curves_[1].at(time), curves_[2].at(time)},
                {curves_[3].at(time), curves_[4].at(time)}};
    }

private:
    const Animation& animation_;
    std::array<Curve, 5> curves_;
};

// Turns and shifts add up while scales multiply, so a default Pose changes nothing.
void join(Pose& pose, const Pose& more) {
    pose.turn += more.turn;
    pose.shift = {pose.shift.x + more.shift.x, pose.shift.y + more.shift.y};
    pose.scale = {pose.scale.x * more.scale.x, pose.scale.y * more.scale.y};
}

// Goes from each part to what carries it and back, whatever their order.
class Placer {
public:
    Placer(const Skeleton& skeleton, const std::vector<Pose>& poses)
        : skeleton_(skeleton), poses_(poses), joints_(poses.size()) {}

    Placement place(int index) {
        const Part& part = skeleton_.parts[index];
        const Pose& pose = poses_[index];
        auto [joint, angle] = findJoint(index);
        Point middle = turned(
            {(part.middle.x - part.joint.x) * pose.scale.x, (part.middle.y - part.joint.y) * pose.scale.y},
            angle);
        return {{joint.x + middle.x, joint.y + middle.y},
                angle,
                {pose.scale.x * part.flip * skeleton_.scale, pose.scale.y * skeleton_.scale}};
    }

private:
    struct Joint {
        Point at;
        double angle;
    };

    // A carrier hands on its turn and its shift, but its scale only moves the joints that hang on
    // it, not the size of their pictures. With a carrier's joint at (0, 10), turned by 90 degrees,
    // a joint laid out at (0, 30) goes to (20, 10). The recursion ends because the reader refuses
    // parts that hang on themselves.
    Joint findJoint(int index) {
        if (joints_[index]) return *joints_[index];
        const Part& part = skeleton_.parts[index];
        const Pose& pose = poses_[index];
        Joint joint{{part.joint.x + pose.shift.x, part.joint.y + pose.shift.y}, pose.turn};
        if (part.carrier >= 0) {
            const Part& carrier = skeleton_.parts[part.carrier];
            const Point& stretch = poses_[part.carrier].scale;
            Joint held = findJoint(part.carrier);
            Point arm = turned({(part.joint.x - carrier.joint.x) * stretch.x + pose.shift.x,
                                (part.joint.y - carrier.joint.y) * stretch.y + pose.shift.y},
                               held.angle);
            joint = {{held.at.x + arm.x, held.at.y + arm.y}, held.angle + pose.turn};
        }
        joints_[index] = joint;
        return joint;
    }

    const Skeleton& skeleton_;
    // Mustn't change while the placer is in use, as joints_ keeps what was worked out from them.
    const std::vector<Pose>& poses_;
    std::vector<std::optional<Joint>> joints_;
};

// Every part takes the place of its twin on the other side; the pictures stay as they are.
std::vector<Placement> mirrored(const Skeleton& skeleton, const std::vector<Placement>& placed) {
    std::vector<Placement> result;
    for (size_t i = 0; i < placed.size(); ++i) {
        const Part& part = skeleton.parts[i];
        Placement other = placed[part.twin < 0 ? i : part.twin];
        other.middle.x *= -1;
        other.angle *= -1;
        // Drops the sign that came with the twin, so that the part's own flip counts.
        other.scale.x = std::abs(other.scale.x) * part.flip;
        result.push_back(other);
    }
    return result;
}

}  // namespace

Point Placement::corner(double width, double height) const {
    // For a picture of 40 by 20 at scale 1, turned by 90 degrees, the corner is 10 to the right of
    // the middle and 20 above it.
    Point arm = turned({-width / 2 * scale.x, height / 2 * scale.y}, angle);
    return {middle.x + arm.x, middle.y + arm.y};
}

std::vector<std::vector<Placement>> poseFrames(const Skeleton& skeleton, const Animation& animation) {
    std::map<std::string, Track> tracks;
    for (const Key& key : animation.motion.keys) {
        tracks.try_emplace(key.target, animation).first->second.add(key.time, key.pose);
    }
    for (auto& [target, track] : tracks) track.finish();

    std::vector<std::vector<Placement>> frames;
    for (int frame = 0; frame < animation.frames; ++frame) {
        std::vector<Pose> poses;
        for (const Part& part : skeleton.parts) {
            poses.push_back(part.rest);
            if (auto own = tracks.find(part.name); own != tracks.end()) {
                join(poses.back(), own->second.at(frame));
            }
        }
        for (const auto& [name, chain] : skeleton.chains) {
            auto track = tracks.find(name);
            if (track == tracks.end()) continue;
            for (size_t i = 0; i < chain.parts.size(); ++i) {
                // With a lag of 2 the third part has at frame 10 what the track holds for frame 6.
                // Before frame 0 a loop reads its copied keys, and any other animation keeps the
                // first key's value.
                join(poses[chain.parts[i]], track->second.at(frame - chain.lag * i));
            }
        }
        Placer placer(skeleton, poses);
        std::vector<Placement> placed;
        for (size_t i = 0; i < poses.size(); ++i) placed.push_back(placer.place(i));
        if (animation.mirrored) placed = mirrored(skeleton, placed);
        // Only now, since mirroring goes about x 0 of the layout and not about the character's
        // point.
        for (Placement& placement : placed) {
            placement.middle.x -= skeleton.base.x;
            placement.middle.y -= skeleton.base.y;
        }
        frames.push_back(std::move(placed));
    }
    return frames;
}

}  // namespace kit
