// Leads from the menus into a game: drops the interface's sheets, loads the game's, among them those of
// what the hero wears, and lets the menu music fade out.
#pragma once

#include "App/TextureSteps.h"
#include "Widgets/UILayer.h"

class LoadingCard;

class LoadingLayer : public UILayer {
public:
    static Ref<LoadingLayer> create() { return makeScreen<LoadingLayer>(); }

    bool init() override;
    void update(float dt) override;

private:
    void showNextScene();

    Ref<LoadingCard> card_;
    Ref<TextureSteps> textures_;
};
