// Invites the player to log in to the social network, with what he gets for it.
#pragma once

#include <functional>

#include "Widgets/ModalPopup.h"
#include "input/Menu.h"

class FaceBookPopUp : public ModalPopup {
public:
    // `accepted` comes once the popup has gone.
    static Ref<FaceBookPopUp> create(ScreenId opener, std::function<void()> accepted) {
        return makeScreen<FaceBookPopUp>(opener, std::move(accepted));
    }
    FaceBookPopUp(ScreenId opener, std::function<void()> accepted)
        : ModalPopup(PopupKind::Login, opener), accepted_(std::move(accepted)) {}

    bool init() override;

private:
    void handBack() override;

    std::function<void()> accepted_;
    bool isAccepted_ = false;
};

// For a menu.
Ref<MenuItem> makeLoginButton(std::function<void()> pressed);

// The pictures and names of what the first login pays, side by side around the place.
enum class CoinsPlace { First, Middle };
void putLoginRewards(Node& parent, Point place, float spacing, float iconScale,
                     CoinsPlace coins = CoinsPlace::First);
