// The vertical list: friends' scores and achievements. It may be pulled past its ends and walks back, stops
// where it stops, and shows with a bar how far it is scrolled.
#pragma once

#include "App/GameTypes.h"
#include "Widgets/ScrollLayer.h"
#include "graphics/Sprite.h"

class VerticalScrollLayer : public ScrollLayer {
public:
    // The leaderboard's rows stand closer in the hub than on the game-over screen: "Get_Score" tells which.
    static Ref<VerticalScrollLayer> scrollLayerWithNodes(std::vector<Ref<ItemNode>> rows, ScreenId listType);
    struct Look;
    VerticalScrollLayer(std::vector<Ref<ItemNode>> rows, const Look& look);

    // Brings what stands at this height now to 144.
    void setScrollLayerPos(Point point, int speed);
    void setifVerticalScrollClaimTouch_(bool claims) { setTakesOverTouches(claims); }

    void update(float dt) override;
    bool touchBegan(Touch& touch) override;
    void touchMoved(Touch& touch) override;

private:
    float velocityAfter(Point way) const override { return way.y * 40; }
    void placeBar();

    const Look& look_;
    Ref<Sprite> bar_;
};
