// All that is presented of a game: its display, entry, boards and power-ups, death and revive, pause and
// lessons. Its parts reach the game by `Game`, and hear by the fight's events what there is to show.
#pragma once

#include "Gameplay/Show/AuraShow.h"
#include "Gameplay/Show/BlastShow.h"
#include "Gameplay/Show/Display.h"
#include "Gameplay/Show/Entry.h"
#include "Gameplay/Show/GearHints.h"
#include "Gameplay/Show/HangingBoard.h"
#include "Gameplay/Show/HeroDeath.h"
#include "Gameplay/Show/LessonShow.h"
#include "Gameplay/Show/PauseShow.h"
#include "Gameplay/Show/PowerUpRun.h"
#include "Gameplay/Show/PowerUpScene.h"
#include "Gameplay/Show/RoundBoards.h"
#include "Gameplay/Show/SpecialLesson.h"
#include "Gameplay/Show/Specials.h"
#include "Widgets/UILayer.h"

class GameShow {
public:
    explicit GameShow(Game& game);

    // Once a tick, before the hero moves, also while the fight stands still.
    void update();

    void showPauseMenu() { pause_.showPauseMenu(); }
    // Whether a game that goes to the background comes back with its pause menu open.
    bool getbringPauseMenuBackground_() const { return pause_.isAllowed(); }
    void popupClosed(PopupKind kind);

private:
    void listen();
    void holdSpecials();
    void releaseSpecials();
    void openGame();
    void heroAnnounced();
    void heroArrived();
    void playBegins();

    Game& game_;
    Display display_;
    Specials specials_;
    HangingBoard board_;
    Entry entry_;
    RoundBoards rounds_;
    LessonShow lesson_;
    SpecialLesson specialLesson_;
    GearHints gearHints_;
    PowerUpRun powerUp_;
    PowerUpScene powerUpScene_;
    AuraShow aura_;
    BlastShow blast_;
    PauseShow pause_;
    HeroDeath death_;

    // The specials are away until the hero has come, and around a boss's entry and end; the aura's time
    // stands still while a boss frightens him.
    Hold specialsAway_;
    Hold auraTime_;
    Hold hero_;
};
