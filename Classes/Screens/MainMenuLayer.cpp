#include "Screens/MainMenuLayer.h"

#include "App/Layout.h"
#include "App/SceneManager.h"
#include "Widgets/TextButton.h"
#include "actions/Actions.h"
#include "scene/Stage.h"

bool MainMenuLayer::init() {
    if (!UILayer::init()) return false;
    Layout layout{stage().windowSize()};
    auto add = [&](const char* frame, Point place, float scale) {
        auto sprite = Sprite::fromFrame(frame);
        sprite->setPosition(layout.centered(place.x, place.y));
        sprite->setScale(scale);
        addChild(sprite);
        return sprite;
    };
    add("Title.png", {512, 382}, layout.fullWidthScale());
    add("MainScreen/TitleName.png", {512, 650}, 1.2f);
    add("MainScreen/BimzoStanding.png", {640, 200}, 0.9f);
    add("MainScreen/Gloves.png", {890, 350}, 1)
        ->runAction(act::repeatForever(act::sequence(act::moveBy(0.5f, {0, -5}), act::delay(0.1f),
                                                     act::moveBy(0.6f, {0, 5}), act::delay(0.1f))));

    auto play = textButton("PLAY", [] { SceneManager::showLoading(); });
    play->setPosition(layout.centered(512, 420));
    play->runAction(act::repeatForever(act::sequence(act::scaleTo(0.8f, 1.1f), act::scaleTo(0.8f, 1))));
    addChild(Menu::create({play}), 1);
    return true;
}
