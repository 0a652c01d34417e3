// The player's coins and Zonts in the upper right corner, with the button to the bank. It always shows the
// balances as they are stored.
#pragma once

#include "App/GameTypes.h"
#include "App/ProgressKeys.h"
#include "graphics/Sprite.h"
#include "input/Menu.h"
#include "text/BitmapLabel.h"

class CurrencyBar : public Node {
public:
    struct Look {
        const char* button = "ZontCoinButton.png";
        BankTab tab = BankTab::CoinPacks;  // that the button opens
        bool leadsToBank = true;           // else it is only a picture
        bool offersVideo = false;          // one that pays a Zont
        Point videoPlace{889, 605};
    };
    static Ref<CurrencyBar> create(ScreenId owner, const Look& look) {
        return std::make_shared<CurrencyBar>(owner, look);
    }
    static Ref<CurrencyBar> create(ScreenId owner) { return create(owner, Look{}); }
    CurrencyBar(ScreenId owner, const Look& look);

    // Coins or Zonts fly from a point of the window to where they are counted.
    void receive(CurrencyKind kind, Point from);

    void update(float dt) override;

private:
    struct Count {
        Key key;
        Ref<BitmapLabel> label;
        int shown;
    };
    Count addCount(Key key, Point place);
    void addVideoButton(ScreenId owner, Point place);

    Ref<Menu> menu_;
    Count coins_;
    Count zonts_;
};
