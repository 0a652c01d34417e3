// Celebrates a new rank: what it opens and the coins that came with it. All of that is the player's already;
// the popup shows it and leads to the map, on which the hero climbs up.
#pragma once

#include "App/RankUnlocks.h"
#include "Widgets/ModalPopup.h"

class LevelUpLayer : public ModalPopup {
public:
    static Ref<LevelUpLayer> create(ScreenId opener, int rank) {
        return makeScreen<LevelUpLayer>(opener, rank);
    }
    LevelUpLayer(ScreenId opener, int rank);

    bool init() override;
    void close() override;

private:
    void addUnlock(Node& board, const RankUnlock& unlock);
    void addFarewell(Node& board);
    void addButtons(Node& board);
    void goToMap();

    // Who is on the map already only has to look.
    bool isOverMap() const { return opener() == ScreenId::Map; }

    int rank_;
};
