/*
 * Each show function has the shared maker build a screen and passes it to showLayer, which stages
 * it in a new scene. The maker has to be set before the first of them is called, because maker()
 * dereferences it unchecked.
 */
#include "App/SceneManager.h"

#include "App/Progress.h"
#include "base/Log.h"
#include "scene/Stage.h"

namespace {

constexpr Transition atOnce;
constexpr Transition fade{TransitionKind::FadeThroughBlack, 0.4f};

struct MakerHolder {
    std::unique_ptr<ScreenMaker> maker;
};

}  // namespace

void SceneManager::setScreenMaker(std::unique_ptr<ScreenMaker> maker) {
    // A second call replaces the earlier maker and destroys it.
    shared<MakerHolder>().maker = std::move(maker);
}

ScreenMaker& SceneManager::maker() { return *shared<MakerHolder>().maker; }

void SceneManager::showLayer(const Ref<Node>& screen, Transition transition) {
    // The screen is already built when this runs, so a failed one leaves the running scene in
    // place.
    if (expect(screen, "a screen could not be built")) stage().showScene(Scene::with(screen), transition);
}

void SceneManager::showAppTitle() { showLayer(maker().appTitle(), atOnce); }
void SceneManager::showMainMenu() { showLayer(maker().mainMenu(), atOnce); }
void SceneManager::showMap(MapForm form, ScreenId opener) { showLayer(maker().map(form, opener), fade); }
void SceneManager::showSelection() { showLayer(maker().loadout(), atOnce); }
void SceneManager::showLoading() { showLayer(maker().loading(), atOnce); }
void SceneManager::showGoals(int board) { showLayer(maker().goals(board), fade); }
void SceneManager::showGame() { showLayer(maker().game(), atOnce); }
void SceneManager::showUILoadingLayer(LoadingForm form) { showLayer(maker().uiLoading(form), atOnce); }
void SceneManager::showCostumesLayer(int board) { showLayer(maker().costumes(board), fade); }
void SceneManager::showPowerUpLayer(int board) { showLayer(maker().powerUps(board), fade); }
void SceneManager::showDecorLayer(int board) { showLayer(maker().decor(board), fade); }
void SceneManager::showBoxLayer() { showLayer(maker().box(), fade); }

void SceneManager::showGameOverLayer() {
    // Read before the maker runs, so that nothing done while the screen is built can change the
    // choice of transition.
    bool notFromGame = stored(keys::isNotFromGame) != 0;
    showLayer(maker().gameOver(), notFromGame ? atOnce : fade);
}
