/*
 * Lays out the title screen in places given on the design frame, and gives it one button, which
 * leaves for the loading screen. Everything is made in init(); from then on the endless actions do
 * the moving.
 */
#include "Screens/MainMenuLayer.h"

#include "App/Layout.h"
#include "App/SceneManager.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "scene/Stage.h"

bool MainMenuLayer::init() {
    if (!UILayer::init()) return false;
    openAs(ScreenId::MainMenu);
    Layout layout{stage().windowSize()};
    auto add = [&](const char* frame, Point place, float scale) {
        return put(*this, Sprite::fromFrame(frame), layout.centered(place.x, place.y), scale);
    };
    add("Title.png", {512, 382}, layout.fullWidthScale());
    add("MainScreen/TitleName.png", {512, 650}, 1.2f);
    add("MainScreen/BimzoStanding.png", {640, 200}, 0.9f);
    // The two moves cancel out, so the gloves don't wander; one round takes 1.3 seconds.
    add("MainScreen/Gloves.png", {890, 350}, 1)
        ->runAction(act::repeatForever(act::sequence(act::moveBy(0.5f, {0, -5}), act::delay(0.1f),
                                                     act::moveBy(0.6f, {0, 5}), act::delay(0.1f))));

    auto menu = Menu::create();
    addChild(menu, 1);
    auto play = makeTextButton("UIButtonPlay.png", makeLabel("PLAY"), 0.7f,
                               [this] { leave(0, SceneManager::showLoading); });
    put(*menu, play, layout.centered(512, 420))
        ->runAction(act::repeatForever(act::sequence(act::scaleTo(0.8f, 1.1f), act::scaleTo(0.8f, 1))));
    return true;
}
