/*
 * Puts the splash picture on the stage and asks SceneManager for the app's title as soon as the
 * layer has entered it; other screens can get the picture, placed the same way, from splash().
 */
#include "Screens/IntroLayer.h"

#include "App/Layout.h"
#include "App/SceneManager.h"
#include "graphics/Sprite.h"
#include "scene/Stage.h"

Ref<Scene> IntroLayer::scene() {
    auto intro = std::make_shared<IntroLayer>();
    intro->addChild(splash());  // read before the first frame, not in it
    return Scene::with(intro);
}

Ref<Sprite> IntroLayer::splash() {
    Layout layout{stage().windowSize()};
    auto splash = Sprite::fromFile("Splash.png");
    splash->setPosition(layout.centered(512, 368));
    splash->setScale(layout.fullWidthScale());
    return splash;
}

void IntroLayer::onEnterStage() {
    Layer::onEnterStage();
    SceneManager::showAppTitle();
}
