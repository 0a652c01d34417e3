// Makes every screen that a scene change can ask for. It stands above all rooms, as it knows them all.
#pragma once

#include "App/SceneManager.h"

class GameScreens : public ScreenMaker {
public:
    Ref<Node> appTitle() override;
    Ref<Node> mainMenu() override;
    Ref<Node> map(MapForm form, ScreenId opener) override;
    Ref<Node> loadout() override;
    Ref<Node> loading() override;
    Ref<Node> goals(int board) override;
    Ref<Node> game() override;
    Ref<Node> uiLoading(LoadingForm form) override;
    Ref<Node> costumes(int board) override;
    Ref<Node> powerUps(int board) override;
    Ref<Node> decor(int board) override;
    Ref<Node> box() override;
    Ref<Node> gameOver() override;
};
