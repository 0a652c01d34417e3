/*
 * Builds a scene around one screen, added as its child.
 */
#include "scene/Scene.h"

Ref<Scene> Scene::with(const Ref<Node>& screen) {
    Ref<Scene> scene = create();
    scene->addChild(screen);
    return scene;
}
