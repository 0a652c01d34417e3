// Everything that a screen is made of, in one picture to look at: "demo.png" in the working folder.
#include <gtest/gtest.h>

#include "Effects/ClippingNode.h"
#include "PlayDriver.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "graphics/ColorLayer.h"
#include "graphics/ParticleSystem.h"
#include "graphics/ProgressTimer.h"
#include "scene/Stage.h"
#include "text/SystemLabel.h"

namespace {

// Builds one scene by hand from sprites, text, a clipped node, a progress timer, a menu and
// particles, and saves a picture of it. demoScene() assembles the tree. The test plays the game up
// to its main menu, shows this scene in its place, lets 0.4 seconds pass and takes the screenshot.
// sound() turns a frame name into a plain node for the two items of the toggle.
Ref<Node> sound(const char* frame) { return Sprite::fromFrame(frame); }

Ref<Scene> demoScene() {
    auto scene = Scene::create();
    put(*scene, Sprite::fromFrame("Title.png"), {512, 382});
    // Added between the title picture and the board, so that it tints the former and leaves the
    // latter as it is.
    scene->addChild(ColorLayer::create({40, 20, 10}, 120));

    Ref<Node> board = put(*scene, Sprite::fromFrame("TabLayerBG.png"), {512, 400});
    put(*board, Sprite::fromFrame("HeadingPopUpBG.png"), {390, 470}, 0.9f);
    put(*board, BitmapLabel::create("WHAT A SHOW!", "HeadingFont-hd.fnt"), {390, 478});
    put(*board,
        BitmapLabel::create("Bitmap text wraps at its width and keeps its\nlines.", "MG27Brown-hd.fnt", 330),
        {210, 370});
    put(*board, SystemLabel::create("Любой язык · 任何语言 · 9,99 €", 22), {210, 300})
        ->setColor({120, 40, 30});

    auto peephole = put(*board, ClippingNode::clippingNodeWithRect({0, 0, 250, 190}), {460, 140});
    put(*peephole, Sprite::fromFrame("MainScreen/BimzoStanding.png"), {125, 60}, 0.9f)->setRotation(12);

    put(*board, Sprite::fromFrame("bgcolorfill.png"), {140, 170});
    // Lies on the same point as the background before it and the clock after it. At 68 percent, a
    // part of the background stays in view.
    put(*board, ProgressTimer::create("colorfill.png"), {140, 170})->setPercentage(68);
    put(*board, Sprite::fromFrame("Clock.png"), {140, 170});

    auto coins = put(*board, Node::create(), {260, 130});
    for (int i = 0; i < 5; ++i) {
        auto coin = put(*coins, Sprite::fromFrame("Pause_Zont.png"), {static_cast<float>(40 * i), 0}, 0.8f);
        coin->setOpacity(static_cast<uint8_t>(255 - 45 * i));
        // The move lasts 0.5 seconds and the picture is taken after 0.4, so the coins are caught
        // on their way. The last one, i = 4, stands at x 160 with opacity 75 and has risen about
        // 38 of its 48 units.
        coin->runAction(act::moveBy(0.5f, {0, static_cast<float>(12 * i)}));
    }

    auto toggle = ToggleItem::create({MenuItem::create(sound("MusicOn.png"), nullptr, nullptr),
                                      MenuItem::create(sound("MusicOff.png"), nullptr, nullptr)},
                                     nullptr);
    auto play = makeTextButton("UIButtonPlay.png", makeLabel("PLAY"), 0.7f, [] {});
    auto sleeping = makeTextButton("UIButtonPlay.png", makeLabel("LATER"), 0.7f, [] {});
    sleeping->setEnabled(false);
    sleeping->setOpacity(120);
    auto menu = Menu::create({play, sleeping, toggle});
    play->setPosition({300, 90});
    sleeping->setPosition({560, 90});
    toggle->setPosition({760, 90});
    scene->addChild(menu);

    put(*scene, ParticleSystem::create("BoxFx.plist"), {830, 560}, 1, 5);
    put(*scene, ParticleSystem::create("Star.plist"), {200, 600}, 1, 5);
    return scene;
}

TEST(DemoScene, ShowsWhatAScreenIsMadeOf) {
    PlayDriver driver;
    driver.start();
    driver.runUntil("MainMenuLayer");
    stage().showScene(demoScene());
    driver.run(0.4);
    EXPECT_TRUE(saveImage(driver.screenshot(), "demo.png"));
    // The message is built only when the check fails, so begin() is not read from an empty
    // collection.
    EXPECT_TRUE(frameCache().missingNames().empty()) << *frameCache().missingNames().begin();
}

}  // namespace
