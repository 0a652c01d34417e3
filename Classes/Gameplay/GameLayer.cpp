#include "Gameplay/GameLayer.h"

#include "App/GameState.h"
#include "App/Layout.h"
#include "App/SceneManager.h"
#include "App/Sheets.h"
#include "App/Theaters.h"
#include "Widgets/Makers.h"
#include "scene/Stage.h"

static GameLayer* runningGame = nullptr;

GameLayer* GameLayer::sharedGameLayer() { return runningGame; }

GameLayer::~GameLayer() {
    if (runningGame == this) runningGame = nullptr;
}

bool GameLayer::init() {
    if (!UILayer::init()) return false;
    runningGame = this;
    openAs(ScreenId::Gameplay);
    for (const std::string& sheet : gameSheets()) addSheet(sheet);
    addSheet("PauseLayer-hd");
    buildStage();
    setBackKeyEnabled(true);
    return true;
}

void GameLayer::buildStage() {
    Layout layout{stage().windowSize()};
    const Theater& theater = theaterFor(GameState::sharedGameState().getRandomTheater());
    backdrop_ = backdropName(theater, mapThemes().front());
    addSheet(backdrop_ + "-hd");
    put(*this, Sprite::fromFrame(backdrop_ + ".png"), layout.center(), layout.fullWidthScale());

    auto menu = Menu::create();
    addChild(menu);
    put(*menu, makeTextButton("Pause_Buy.png", makeLabel("BACK"), 0.7f, [this] { backKeyPressed(); }),
        layout.fromRight(900, 700));
}

void GameLayer::backKeyPressed() {
    leave(0, [this] { unloadGame(LoadingForm::MainMenu); });
}

void GameLayer::unloadGame(LoadingForm next) {
    removeAllChildren();
    for (const std::string& sheet : gameSheets()) dropSheet(sheet);
    dropSheet(backdrop_ + "-hd");
    GameState::onGameUnloaded();
    SceneManager::showUILoadingLayer(next);
}
