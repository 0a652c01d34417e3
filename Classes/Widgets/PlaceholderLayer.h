// Stands where a screen is still to be built: its title on the backstage wall and a way back to the
// main menu.
#pragma once

#include <string>

#include "Widgets/UILayer.h"

class PlaceholderLayer : public UILayer {
public:
    explicit PlaceholderLayer(std::string title) : title_(std::move(title)) {}

    bool init() override;
    void backKeyPressed() override;

private:
    std::string title_;
};
