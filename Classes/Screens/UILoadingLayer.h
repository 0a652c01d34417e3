// Leads from a game back to the menus: loads the interface's sheets again, frees the game's common
// sounds and opens the screen that its form names.
#pragma once

#include "App/GameTypes.h"
#include "App/TextureSteps.h"
#include "Widgets/UILayer.h"

class UILoadingLayer : public UILayer {
public:
    static Ref<UILoadingLayer> create(LoadingForm form) { return makeScreen<UILoadingLayer>(form); }
    explicit UILoadingLayer(LoadingForm form) : form_(form) {}

    bool init() override;
    void update(float dt) override;

private:
    std::string cardText() const;
    void showNextScene();

    LoadingForm form_;
    Ref<TextureSteps> textures_;
};
