/*
 * Holds hand-set outlines for parts of puppets and adds the fitting one to a collision shape.
 * createShape() looks the part up by its full name, brings the corners to the window's scale and
 * passes them to the shape as one more polygon. The table itself is never changed.
 */
#include "SkeletonAnimation/ComplexPhysicsBodyFixtures.h"

#include <algorithm>
#include <vector>

#include "App/Layout.h"
#include "SkeletonAnimation/PhysicsShapeObject.h"
#include "scene/Stage.h"

namespace {

// The scale comes last so that entries can leave it out.
struct Outline {
    std::string_view key;
    std::vector<Point> corners;  // pixels of the reference frame, from the part's middle
    // Multiplies this outline alone, before the window's scale: at 1.2 a corner at {-88, -57.5}
    // becomes {-105.6, -69}.
    float scale = 1;
};

// Each entry needs 3 to 8 corners, the range that a PhysicsShapeObject accepts for a polygon.
// Box2D takes the convex hull of them, so a dent in an outline would be filled. Keys have to be
// unique, as the search stops at the first match.
const Outline outlines[] = {
    {"DefaultGloveShape", {{28.5, -34}, {40.5, 11}, {25.5, 28}, {-4.5, 31}, {-37.5, 12}, {-38.5, -13}}},
    {"EuroSide_1_upper_body", {{-25, -31}, {24, -32}, {19, 33}, {-19, 33}}},
    {"EuroSide_2_upper_body", {{-28, -31}, {27, -32}, {28, 14}, {22, 33}, {-22, 33}}},
    {"EuropeanFrontFacing_1_body", {{-27, -31}, {26, -32}, {21, 33}, {-21, 33}}},
    {"EuropeanFrontFacing_1_lt_leg2", {{-17, -24}, {21, -23}, {6, 20}, {-11, 19}}},
    {"EuropeanFrontFacing_1_rt_leg2", {{31, -41}, {30, 36}, {-4, 48}, {-32, -42}}},
    {"EuropeanFrontFacing_2_body", {{-33, -40}, {32, -40}, {27, 41}, {-27, 41}}},
    {"EuropeanFrontFacing_2_skirt", {{-46, -40}, {29, -41}, {47, -36}, {29, 41}, {-30, 40}}},
    {"IndianFrontFacing_1_body", {{-31, -30}, {31, -28}, {31, 6}, {19, 32}, {-20, 31}}},
    {"IndianFrontFacing_1_skirt",
     {{-88, -57.5}, {7, -64.5}, {89, -57.5}, {51, 51.5}, {4, 68.5}, {-44, 61.5}},
     1.2f},
    {"IndianFrontFacing_2_body",
     {{-23, -30}, {16, -31}, {23, -28}, {29, 16}, {21, 30}, {-20, 30}, {-29, 16}}},
    {"IndianFrontFacing_2_skirt", {{-27, -34}, {25, -35}, {33, -20}, {21, 35}, {-22, 34}, {-34, -27}}},
    {"IndianSide_1_body", {{-27, -31}, {27, -31}, {27, 7}, {16, 33}, {-17, 32}}},
    {"IndianSide_1_skirt", {{-25, -39}, {24, -40}, {32, -35}, {20, 40}, {-20, 39}, {-32, -29}}},
    {"IndianSide_2_body", {{-27, -31}, {27, -31}, {27, 7}, {16, 33}, {-17, 32}, {-27, 8}}},
    {"IndianSide_2_skirt", {{-27, -45}, {27, -45}, {34, -40}, {22, 45}, {-22, 45}, {-34, -34}}},
    {"OrientalFrontFacing_1_body",
     {{-29, -29}, {29, -28}, {37, 15}, {26, 29}, {0, 33}, {-26, 29}, {-37, 15}}},
    {"OrientalFrontFacing_1_skirt", {{-32, -34}, {32, -34}, {41, -28}, {27, 33}, {-26, 34}, {-41, -27}}},
    {"OrientalFrontFacing_2_body", {{-29, -29}, {29, -28}, {37, 15}, {26, 29}, {-26, 29}, {-37, 15}}},
    {"OrientalFrontFacing_2_skirt", {{-34, -40}, {30, -41}, {41, -36}, {27, 40}, {-27, 40}, {-42, -34}}},
    {"OrientalSide_1_body", {{-26, -33}, {26, -33}, {26, 16}, {18, 33}, {-18, 33}, {-26, 16}}},
    {"OrientalSide_1_skirt", {{-45, -38}, {4, -39}, {12, -34}, {0, 39}, {-40, 38}, {-52, -29}}},
    {"OrientalSide_1_skirttop", {{-13, -14}, {1, -27}, {13, -14}, {14, -4}, {14, 27}, {-14, 27}}},
    {"OrientalSide_2_skirt", {{-25, -38}, {24, -39}, {32, -34}, {20, 39}, {-20, 38}, {-32, -29}}},
    {"OrientalSide_2_skirttop", {{-13, -14}, {13, -14}, {14, 27}, {-14, 27}}},
};

}  // namespace

void ComplexPhysicsBodyFixtures::createShape(PhysicsShapeObject& shape, std::string_view key) {
    const auto* outline = std::ranges::find(outlines, key, &Outline::key);
    // Most parts of a puppet may well have no entry; the shape then keeps what it has.
    if (outline == std::end(outlines)) return;
    // A copy, because the corners are scaled in place and the table has to stay in reference
    // pixels for the next puppet.
    std::vector<Point> corners = outline->corners;
    // The window's scale is read on each call, so it is that of the moment when the shape is made.
    for (Point& corner : corners) corner *= outline->scale * Layout{stage().windowSize()}.scale();
    // Adds to the shape's polygons and replaces none, so a second call for the same shape would
    // add the outline twice.
    shape.addMoreShapes(corners);
}
