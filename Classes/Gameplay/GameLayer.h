// The gameplay scene: for now the empty stage, with a way back to the menus.
#pragma once

#include <string>

#include "App/GameTypes.h"
#include "Widgets/UILayer.h"

class GameLayer : public UILayer {
public:
    static Ref<GameLayer> create() { return makeScreen<GameLayer>(); }
    ~GameLayer() override;
    // The game on stage, or none.
    static GameLayer* sharedGameLayer();

    bool init() override;
    void backKeyPressed() override;

    // Whether a game that goes to the background comes back with its pause menu open.
    bool getbringPauseMenuBackground_() const { return bringPauseMenuBackground_; }
    void showPauseMenu() {}

private:
    void buildStage();
    void unloadGame(LoadingForm next);

    bool bringPauseMenuBackground_ = false;
    std::string backdrop_;
};
