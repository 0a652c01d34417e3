// The one road by which the running scene changes. Each show function has its screen made, wraps it in
// a scene and puts that on stage, with the screen's own transition.
#pragma once

#include <memory>

#include "App/GameTypes.h"
#include "scene/Scene.h"

// Makes the screens. The rooms above implement it, so that everybody below can change scenes without
// knowing them. Boards are 1-based positions in a screen's scroll list, brought to the middle.
class ScreenMaker {
public:
    virtual ~ScreenMaker() = default;
    virtual Ref<Node> appTitle() = 0;
    virtual Ref<Node> mainMenu() = 0;
    virtual Ref<Node> map(MapForm form, ScreenId opener) = 0;
    virtual Ref<Node> loadout() = 0;
    virtual Ref<Node> loading() = 0;
    virtual Ref<Node> goals(int board) = 0;
    virtual Ref<Node> game() = 0;
    virtual Ref<Node> uiLoading(LoadingForm form) = 0;
    virtual Ref<Node> costumes(int board) = 0;
    virtual Ref<Node> powerUps(int board) = 0;
    virtual Ref<Node> decor(int board) = 0;
    virtual Ref<Node> box() = 0;
    virtual Ref<Node> gameOver() = 0;
};

class SceneManager {
public:
    static void setScreenMaker(std::unique_ptr<ScreenMaker> maker);

    static void showAppTitle();
    static void showMainMenu();
    static void showMap(MapForm form, ScreenId opener);
    static void showSelection();
    static void showLoading();
    static void showGoals(int board);
    static void showGame();
    static void showUILoadingLayer(LoadingForm form);
    static void showCostumesLayer(int board);
    static void showPowerUpLayer(int board);
    static void showDecorLayer(int board);
    static void showBoxLayer();
    // Without a transition when the player did not come from a game.
    static void showGameOverLayer();

    static void showLayer(const Ref<Node>& screen, Transition transition);

private:
    static ScreenMaker& maker();
};
