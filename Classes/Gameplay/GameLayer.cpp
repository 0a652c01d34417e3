#include "Gameplay/GameLayer.h"

#include "App/GameState.h"
#include "App/Layout.h"
#include "App/SceneManager.h"
#include "App/Theaters.h"
#include "Screens/LoadingLayer.h"
#include "Widgets/TextButton.h"
#include "scene/Stage.h"

static GameLayer* runningGame = nullptr;

GameLayer* GameLayer::sharedGameLayer() { return runningGame; }

GameLayer::~GameLayer() {
    if (runningGame == this) runningGame = nullptr;
}

bool GameLayer::init() {
    if (!UILayer::init()) return false;
    runningGame = this;
    for (const std::string& sheet : LoadingLayer::gameSheets()) addSheet(sheet);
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
    auto backdrop = Sprite::fromFrame(backdrop_ + ".png");
    backdrop->setPosition(layout.center());
    backdrop->setScale(layout.fullWidthScale());
    addChild(backdrop);

    auto back = textButton(
        "BACK", [this] { backKeyPressed(); }, "Pause_Buy.png");
    back->setPosition(layout.fromRight(900, 700));
    addChild(Menu::create({back}));
}

void GameLayer::backKeyPressed() { unloadGame(LoadingForm::MainMenu); }

void GameLayer::unloadGame(LoadingForm next) {
    removeAllChildren();
    for (const std::string& sheet : LoadingLayer::gameSheets()) dropSheet(sheet);
    dropSheet(backdrop_ + "-hd");
    GameState::onGameUnloaded();
    SceneManager::showUILoadingLayer(next);
}
