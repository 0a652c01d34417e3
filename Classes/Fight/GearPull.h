// The alien gear's pull: whatever its beam takes flies into it, turned to the way it goes.
#pragma once

#include <functional>
#include <initializer_list>

#include "base/Geometry.h"

class Node;

// The angle is how the picture is turned when it comes from the right.
void pullIntoGear(std::initializer_list<Node*> pictures, Point gear, Degrees drawn,
                  std::function<void()> arrived);
// It takes longer, and shrinks on its way.
void pullEnemyIntoGear(Node& picture, Point gear, Degrees drawn, std::function<void()> arrived);
