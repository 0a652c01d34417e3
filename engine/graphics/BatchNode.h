// Groups sprites that belong together. The renderer joins draws by itself and any node may show any
// sheet, so a group needs nothing beyond an ordinary node.
#pragma once

#include "scene/Node.h"

using BatchNode = Node;
