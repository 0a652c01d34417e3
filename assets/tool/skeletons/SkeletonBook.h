// What the skeleton data says: cut-out characters made of parts, and how each of them moves.
// Lengths are pixels of the stage, y up; angles are degrees clockwise.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "common/DataFile.h"

namespace kit {

struct Point {
    double x = 0, y = 0;
};

// How far a part is from where it was laid out.
struct Pose {
    double turn = 0;
    Point shift = {};
    Point scale = {1, 1};
};

struct Part {
    std::string name;
    std::string frame;  // a part without one is a joint that only carries others
    int carrier = -1;   // the part that it hangs on
    int twin = -1;      // the part that takes its place in a mirrored animation
    Point middle, joint = {};
    Pose rest = {};
    double flip = 1;  // -1 turns the picture over
    DataLine line;
};

// Parts in a row that move as one, each a little later than the one before.
struct Chain {
    std::vector<int> parts;
    double lag = 0;
};

struct Key {
    double time;
    std::string target;  // a part or a chain
    Pose pose;
    DataLine line;
};

struct Event {
    double time;
    std::string type, info;
    DataLine line;
};

struct Motion {
    std::vector<Key> keys;
    std::vector<Event> events;
};

struct Animation {
    std::string name;
    int frames;
    bool loop, mirrored;
    Motion motion = {};  // its times are frames
    DataLine line;
};

struct Skeleton {
    std::string name;
    double factor;                   // what the game multiplies the file's lengths with
    double scale;                    // and at what scale it draws the pictures
    Point base;                      // the character's own point
    std::vector<std::string> skins;  // what the names of the frames may begin with
    std::vector<Part> parts = {};    // the later ones are in front
    std::map<std::string, Chain> chains = {};
    std::vector<Animation> animations = {};
    DataLine line;

    int find(const std::string& part) const;  // -1 when there is none
};

// Every data file of the folder. Mistakes end in a DataError.
std::vector<Skeleton> readSkeletons(const std::filesystem::path& folder);

}  // namespace kit
