/*
 * Lists what sets one kind of skeleton apart from another and finds a row by the skeleton's name.
 * SkeletonCache::unload goes through the rows to drop a whole group, while SkeletonCharacter looks
 * its own row up once and keeps a reference to it.
 */
#include "SkeletonAnimation/SkeletonKinds.h"

#include <algorithm>

// Fields that a row leaves out take the defaults of SkeletonKind. Names have to be unique, since
// the first match counts. SkeletonCharacter also compares groups with "Bimzo" and "Hydra", so
// renaming those here means changing them there.
static constexpr SkeletonKind kinds[] = {
    {"IndianFrontFacing_1", "IndianPup"},
    {"IndianFrontFacing_2", "IndianPup"},
    {"IndianSide_1", "IndianPup"},
    {"IndianSide_2", "IndianPup"},
    {.name = "OrientalFrontFacing_1", .group = "OrienPup", .factor = 0.4f},
    {.name = "OrientalFrontFacing_2", .group = "OrienPup", .factor = 0.4f},
    {"OrientalSide_1", "OrienPup"},
    {"OrientalSide_2", "OrienPup"},
    {"EuropeanFrontFacing_1", "EuroPup"},
    {"EuropeanFrontFacing_2", "EuroPup"},
    {"EuroSide_1", "EuroPup"},
    {"EuroSide_2", "EuroPup"},

    {"Bimzo_Attack", "Bimzo", "BimzoBody", 0.5f},
    {"Bimzo_Left", "Bimzo", "BimzoBody", 0.5f},
    {"Bimzo_Right", "Bimzo", "BimzoBody", 0.5f},

    // A tentacle is a skin, which is hit, and a bone that moves inside it.
    {"right_t1", "Octo", "Monster", 0.306f, 0, 0.5f},
    {"right_t2", "Octo", "Monster", 0.306f, 0, 0.5f},
    {"right_t3", "Octo", "Monster", 0.306f, 0, 0.5f},
    {"right_t4", "Octo", "Monster", 0.306f, 0, 0.5f},
    {"right_t1Bone", "Octo", "Monster", 0.306f, 0, 0},
    {"right_t2Bone", "Octo", "Monster", 0.306f, 0, 0},
    {"right_t3Bone", "Octo", "Monster", 0.306f, 0, 0},
    {"right_t4Bone", "Octo", "Monster", 0.306f, 0, 0},

    {"Hydra_C", "Hydra", "Hydra", 0.3f, 0.8f},
    {"Hydra_S", "Hydra", "Hydra", 0.4f, 0.8f},
    {"Hydra_S2", "Hydra", "Hydra", 0.34f, 0.8f},

    {"leftarm", "", "Monster", 0.35f},
    {"leftleg1", "", "Monster", 0.35f},
    {"leftleg2", "", "Monster", 0.35f},
    {"leftleg3", "", "Monster", 0.35f},
    {"sting", "", "Monster", 0.35f},
};

std::span<const SkeletonKind> skeletonKinds() { return kinds; }

const SkeletonKind& findSkeletonKind(std::string_view name) {
    // Static, because the returned reference has to outlive the call: SkeletonCharacter stores it
    // in kind_.
    static constexpr SkeletonKind other{};
    const auto* kind = std::ranges::find(kinds, name, &SkeletonKind::name);
    return kind == std::end(kinds) ? other : *kind;
}
