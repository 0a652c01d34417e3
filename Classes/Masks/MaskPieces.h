// The four pieces that a mask breaks into. They fly off and shrink, coloured by what killed it.
#pragma once

#include "App/GameTypes.h"
#include "base/Geometry.h"

class Node;
struct MaskLook;

void throwMaskPieces(Node& sheet, const MaskLook& look, Point from, PowerUpType killedBy);
