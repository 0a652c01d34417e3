/*
 * Shows a plain screen of background, title and BACK button. The button calls backKeyPressed, so
 * it and the back key reach the main menu by the same path.
 */
#include "Screens/PlaceholderLayer.h"

#include "App/Layout.h"
#include "App/Localisation.h"
#include "App/SceneManager.h"
#include "Screens/TextureSteps.h"
#include "Widgets/TextButton.h"
#include "scene/Stage.h"
#include "text/BitmapLabel.h"

bool PlaceholderLayer::init() {
    if (!UILayer::init()) return false;
    // Added before the background is made, because fromFrame looks its picture up by name.
    addSheet("LadderShot-hd");
    Layout layout{stage().windowSize()};

    auto background = Sprite::fromFrame("Ladder_Shot.png");
    background->setPosition(layout.center());
    background->setScale(2 * layout.fullWidthScale());
    addChild(background);

    auto title = BitmapLabel::create(LocalizedString(title_), LocalizedString("HeadingFont-hd.fnt"));
    title->setPosition(layout.centered(512, 450));
    addChild(title);

    auto back = textButton("BACK", [this] { backKeyPressed(); });
    back->setPosition(layout.centered(512, 300));
    addChild(Menu::create({back}));
    setBackKeyEnabled(true);
    return true;
}

void PlaceholderLayer::backKeyPressed() { SceneManager::showMainMenu(); }
