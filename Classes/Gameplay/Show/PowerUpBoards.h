// What hangs on the board while a power-up is put on: its sticker, its title and, for a head gear, the gesture
// that it is used with. Its plan tells them.
#pragma once

#include <vector>

#include "App/GameTypes.h"
#include "scene/Node.h"

// Adds what the board shows to the scene, where it stands on the resting board.
std::vector<Ref<Node>> putBoardPieces(Node& scene, PowerUpType type);
