/*
 * Shows a title with a BACK button, where the button and the back key share one way out to the
 * main menu.
 */
#include "Widgets/PlaceholderLayer.h"

#include "App/Layout.h"
#include "App/SceneManager.h"
#include "App/Sheets.h"
#include "Widgets/Makers.h"
#include "scene/Stage.h"

bool PlaceholderLayer::init() {
    if (!UILayer::init()) return false;
    addSheet("LadderShot-hd");
    Layout layout{stage().windowSize()};

    put(*this, Sprite::fromFrame("Ladder_Shot.png"), layout.center(), 2 * layout.fullWidthScale());
    put(*this, makeLabel(title_), layout.centered(512, 450));

    auto menu = Menu::create();
    addChild(menu);
    put(*menu, makeTextButton("UIButtonPlay.png", makeLabel("BACK"), 0.7f, [this] { backKeyPressed(); }),
        layout.centered(512, 300));
    setBackKeyEnabled(true);
    return true;
}

// Leaving freezes the screen and counts once, so a second press changes nothing.
void PlaceholderLayer::backKeyPressed() { leave(0, SceneManager::showMainMenu); }
