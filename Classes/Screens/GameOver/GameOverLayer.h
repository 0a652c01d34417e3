// What a game brought. The score is counted, missions that the game completed are told of and claimed, the
// score becomes experience; then the player may share, watch, buy, look at his friends, and goes on to the
// map. Popups wait in a row: there is never more than one of them at a time.
#pragma once

#include <deque>
#include <functional>

#include "Missions/GameHandOver.h"
#include "Missions/Ranks.h"
#include "Screens/GameOver/XpClimb.h"
#include "Screens/GameOver/XpOffers.h"
#include "Widgets/UILayer.h"

class GameOverLayer : public UILayer {
public:
    static Ref<GameOverLayer> create() { return makeScreen<GameOverLayer>(); }
    GameOverLayer();

    bool init() override;
    void backKeyPressed() override;
    void popupClosed(PopupKind kind) override;
    // Opens the next popup or shows the next award when the way is free.
    void update(float dt) override;

private:
    // The screen sleeps in all but the last.
    enum class Stage { Counting, Missions, Award, Ready };

    bool recordBestScore() const;
    void addScoreBoard();
    void addMeter();
    void addButtons();

    void showMissions();
    // The player has it at once, and sees one after the other.
    void award(int xp);
    void showAward();
    void endAward(const XpAward& award);
    void becomeReady();
    void reportEnd() const;

    void tellOfMissions(const std::vector<int>& missions);

    void bringButtonsIn();
    void share();
    void tweet();
    void goOn();

    const LastGame game_;
    const int rankBefore_ = getPlayerLevel();
    Stage stage_ = Stage::Counting;
    std::deque<std::function<void()>> waitingPopups_;
    std::deque<XpAward> awards_;  // still to be shown

    Ref<XpClimb> climb_;
    Ref<XpOffers> offers_;
    struct SlidingButton {
        Ref<MenuItem> item;
        Point goal;
        float wobbleDegrees;
    };
    std::vector<SlidingButton> buttons_;
};
