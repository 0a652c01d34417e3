#include "Screens/IntroLayer.h"

#include "App/Layout.h"
#include "App/SceneManager.h"
#include "graphics/Sprite.h"
#include "scene/Stage.h"

Ref<Scene> IntroLayer::scene() { return Scene::with(std::make_shared<IntroLayer>()); }

Ref<Sprite> IntroLayer::splash() {
    Layout layout{stage().windowSize()};
    auto splash = Sprite::fromFile("Splash.png");
    splash->setPosition(layout.centered(512, 368));
    splash->setScale(layout.fullWidthScale());
    return splash;
}

void IntroLayer::onEnterStage() {
    Layer::onEnterStage();
    addChild(splash());
    SceneManager::showAppTitle();
}
