// What a game brought: score, experience and what to do next.
#pragma once

#include "Widgets/PlaceholderLayer.h"

class GameOverLayer : public PlaceholderLayer {
public:
    static Ref<GameOverLayer> create() { return makeScreen<GameOverLayer>(); }
    GameOverLayer() : PlaceholderLayer("GAME OVER") {}
};
