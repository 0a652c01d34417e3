// The map of ranks: a ladder that the player drags up and down, with what each rank unlocks and who has got
// how far. After a rank-up he sees himself climb and is shown what he has won. The ladder is made from the
// player's progress, and made anew whenever that has changed; one number scrolls it.
#pragma once

#include "Screens/Map/Climbers.h"
#include "Screens/Map/Ladder.h"
#include "Widgets/ScrollMotion.h"
#include "Widgets/UILayer.h"

class Map : public UILayer {
public:
    static Ref<Map> create(MapForm form) { return makeScreen<Map>(form); }
    explicit Map(MapForm form);

    bool init() override;
    void update(float dt) override;
    void backKeyPressed() override;
    void popupClosed(PopupKind kind) override;

    bool touchBegan(Touch& touch) override;
    void touchMoved(Touch& touch) override;
    void touchEnded(Touch& touch) override;
    void touchCancelled(Touch& touch) override;

private:
    bool tellOfRankUp();
    void makeLadder();
    void refresh();
    void scrollToPlayer();
    void climb();
    void showWon();
    void openFirstVisits();
    void goOn(float delaySeconds, std::function<void()> next);

    void nodeTapped(int rank);
    void openItem(ItemCategory category, int item);

    MapForm form_;
    bool isLessonNext_ = false;         // when the offer of the first visit has closed
    Ref<Node> climb_ = Node::create();  // scales and scrolls the ladder and who is on it
    Ref<Ladder> ladder_;
    Ref<Climbers> climbers_;

    ScrollMotion motion_;
    WeakRef<Touch> finger_;
    int swing_ = 0;  // due when the ladder rests
};
