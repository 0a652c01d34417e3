// Outlines for the parts of puppets that a box covers badly, such as skirts.
#pragma once

#include <string_view>

class PhysicsShapeObject;

class ComplexPhysicsBodyFixtures {
public:
    // The key is the skeleton's and the part's name: "IndianSide_1_skirt". One without an outline leaves
    // the shape as it is.
    static void createShape(PhysicsShapeObject& shape, std::string_view key);
};
