// The missions of the player's set, over any screen. Over a running game it is the pause menu; where the
// player may claim his rewards he is not let go without them, and the last claim may raise his rank.
#pragma once

#include <array>

#include "Widgets/CurrencyBar.h"
#include "Widgets/ModalPopup.h"
#include "Widgets/XpMeter.h"

class MissionRow;

class PauseAndMissionLayer : public ModalPopup {
public:
    static Ref<PauseAndMissionLayer> create(ScreenId opener) {
        return makeScreen<PauseAndMissionLayer>(opener);
    }
    explicit PauseAndMissionLayer(ScreenId opener);

    bool init() override;
    void close() override;
    void backKeyPressed() override;
    void popupClosed(PopupKind kind) override;

    struct Form;

private:
    void addMeter();
    void addPlayButton();
    void addPauseButtons();
    void addSwitch(std::string_view picture, Point place, bool isOn, void (*turn)(bool on));

    // Title, rows and meter, as they stand now.
    void showMissions();
    void showMeter();
    void showWaitForXp();
    void showTopRank();

    void claim(int slot);
    void claimAll();
    void askToSkip(int slot);
    void skip(int slot);
    // Goes on, or first has the player collect what he has earned.
    void afterClaims(std::function<void()> goOn);
    void raiseRank();

    void closeNow();
    void play();
    void quitGame();

    const Form& form_;
    Ref<Sprite> board_;
    Ref<Node> content_;  // of the board
    std::array<Ref<MissionRow>, 3> rows_;
    Ref<BitmapLabel> title_;
    Ref<XpMeter> meter_;
    Ref<Sprite> rankHolder_;
    Ref<BitmapLabel> nextRank_;
    Ref<CurrencyBar> currencyBar_;
};
