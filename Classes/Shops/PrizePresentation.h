// Shows a prize that was won: it grows out of a burst of light, with its name above.
#pragma once

#include "Shops/SpinPrizes.h"
#include "scene/Node.h"

class PrizePresentation : public Node {
public:
    explicit PrizePresentation(const Prize& prize);

    // Until everybody has seen it.
    static constexpr float seconds = 2.2f;
};
