// Keeps the splash picture up while the app gets ready: log-in, textures, sounds and frame lists, a
// little each frame. Its last step fills in a new player's progress and opens the main menu, or the
// game-over screen when the app ended before that could pay the last game.
#pragma once

#include "App/TextureSteps.h"
#include "Widgets/UILayer.h"

class AppTitleLayer : public UILayer {
public:
    static Ref<AppTitleLayer> create() { return makeScreen<AppTitleLayer>(); }

    bool init() override;
    void update(float dt) override;

private:
    enum class Step { LogIn, WaitForLogin, Textures, Done };

    void startLogIn();
    void waitForLogIn(float dt);
    void finishLoading();
    void showNextScene();

    Step step_ = Step::LogIn;
    float loginSeconds_ = 0;
    Ref<TextureSteps> textures_;
};
