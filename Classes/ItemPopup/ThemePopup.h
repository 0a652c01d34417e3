// The boards of the map itself: its themes, which change every theatre's backdrop, and the end of the road.
#pragma once

#include "App/Theaters.h"
#include "ItemPopup/PopUpLayer.h"

class ThemePopup : public PopUpLayer {
public:
    ThemePopup(const MapTheme& theme, ScreenId opener) : PopUpLayer(opener), theme_(theme) {}
    bool init() override;

protected:
    void build(Board& board) override;
    void pressed(Spot button) override;

private:
    const MapTheme& theme_;
};

class ComingSoonPopup : public PopUpLayer {
public:
    using PopUpLayer::PopUpLayer;
    bool init() override;

protected:
    void build(Board& board) override;
};
