// The gameplay scene: owns one game, lets it play tick by tick, leads the player's fingers to the hero and
// clears all away at the end.
#pragma once

#include <memory>

#include "App/GameTypes.h"
#include "Widgets/UILayer.h"

class FightMissions;
class Game;
class GameShow;

class GameLayer : public UILayer {
public:
    static Ref<GameLayer> create() { return makeScreen<GameLayer>(); }
    GameLayer();
    ~GameLayer() override;
    // The game on stage, or none.
    static GameLayer* sharedGameLayer();
    Game& game() { return *game_; }

    bool init() override;
    void update(float dt) override;
    void backKeyPressed() override;
    void popupClosed(PopupKind kind) override;

    bool touchBegan(Touch& touch) override;
    void touchEnded(Touch& touch) override;

    // Ends the game, however far it is, and leads to what comes after it.
    void unloadGame(LoadingForm next);

    // Whether a game that goes to the background comes back with its pause menu open.
    bool getbringPauseMenuBackground_() const;
    void showPauseMenu();

private:
    void beginGame();

    std::unique_ptr<Game> game_;
    std::shared_ptr<FightMissions> missions_;
    std::unique_ptr<GameShow> show_;
};
