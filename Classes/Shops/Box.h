// The magic spin: the player stops a wheel of prizes for a token and collects what the pointer rests on. It
// is a screen of its own after a game, and a popup over the power-up shop and the map.
#pragma once

#include "Shops/SpinStops.h"
#include "Shops/SpinWheel.h"
#include "Widgets/CurrencyBar.h"
#include "Widgets/ModalPopup.h"
#include "Widgets/XpMeter.h"

class Box : public ModalPopup {
public:
    // Gameplay as the opener makes it the screen after a game.
    static Ref<Box> create(ScreenId opener) { return makeScreen<Box>(opener); }
    explicit Box(ScreenId opener) : ModalPopup(PopupKind::SpinBox, opener) {}

    bool init() override;
    void update(float dt) override;
    void close() override;
    void backKeyPressed() override;
    void popupClosed(PopupKind kind) override;

private:
    enum class Phase { Resting, Spinning, Stopping, Collecting };

    void handBack() override;

    void addBackdrop();
    void addPanel();
    void addButtons();
    void addPlayerBars();
    void enter(Phase phase);
    void rest(float seconds);
    bool isIdle() const { return phase_ == Phase::Resting || phase_ == Phase::Spinning; }

    void pressMainButton();
    void stop();
    void askForPayment(StopPayment payment);
    void payForStop();
    void throwKey(int division);
    void stopWheel(int division);
    void presentPrize();
    void collect();
    void openMissions();

    void showTokens();
    void showXp();
    bool isAfterGame() const { return opener() == ScreenId::Gameplay; }

    Phase phase_ = Phase::Resting;
    float restSeconds_ = 1;
    PrizeSet prizes_ = drawPrizes(randomSource());
    Prize won_{};
    int stops_ = 0;

    Ref<SpinWheel> wheel_;
    Ref<Node> presentation_;                     // of the prize that was won
    Ref<Layer> idleControls_ = Layer::create();  // all but the main button
    Ref<Menu> mainMenu_ = Menu::create();
    Ref<MenuItem> mainButton_;
    Ref<BitmapLabel> mainCaption_;
    Ref<BitmapLabel> tokens_;
    Ref<CurrencyBar> bar_;
    Ref<XpMeter> xpMeter_;
};
