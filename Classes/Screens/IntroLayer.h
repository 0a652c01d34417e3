// The very first picture. It hands over to the title screen at once, which goes on showing it.
#pragma once

#include "scene/Layer.h"
#include "scene/Scene.h"

class Sprite;

class IntroLayer : public Layer {
public:
    static Ref<Scene> scene();
    // The splash picture as both screens show it.
    static Ref<Sprite> splash();

protected:
    void onEnterStage() override;
};
