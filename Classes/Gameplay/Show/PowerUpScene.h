// A power-up was taken: the fight holds its breath while the board tells what it is and the hero puts it on.
// Then all enemies fall, and its time begins.
#pragma once

#include "Fight/Holds.h"
#include "Gameplay/Show/Cues.h"
#include "Gameplay/Show/PowerUpSheets.h"

class Game;
class HangingBoard;
class PowerUpRun;

class PowerUpScene {
public:
    PowerUpScene(Game& game, HangingBoard& board, PowerUpRun& run);

    void updateCollectedPowerUp(PowerUpType type);
    // Once a tick.
    void update();

private:
    void addBoard();
    // From the board's arrival on.
    std::vector<Cue> gloveCues(float start);
    std::vector<Cue> gearCues();
    std::vector<Cue> coinCues();
    void strikePose();
    void begin();

    Game& game_;
    HangingBoard& board_;
    PowerUpRun& run_;
    PowerUpSheets sheets_;
    PowerUpType type_{};
    Hold spawning_, touches_, hero_, enemies_, presentation_;
};
