// What the game knows of a skeleton by its name alone: whom it belongs to, how large its file's lengths
// are, which sheet of the fight shows it.
#pragma once

#include <span>
#include <string_view>

struct SkeletonKind {
    std::string_view name;
    std::string_view group;  // skeletons that come and go together
    std::string_view sheet = "PupSheet1";
    float factor = 0.425f;  // a length on a stage 768 high for one in the file
    float partScale = 0;    // of every part in every frame, in place of what the file says; 0: none
    float boxSize = 1;      // the parts' hit boxes beside their pictures; 0: none
};

std::span<const SkeletonKind> skeletonKinds();
// Any other name is a puppet's, of no group.
const SkeletonKind& findSkeletonKind(std::string_view name);
