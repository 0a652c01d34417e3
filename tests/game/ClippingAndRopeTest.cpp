// Windows in windows and ropes, as the player sees them.
#include <gtest/gtest.h>

#include "Effects/ClippingNode.h"
#include "Effects/VRope.h"
#include "PlayDriver.h"
#include "graphics/ColorLayer.h"
#include "graphics/TextureCache.h"
#include "scene/Stage.h"

namespace {

// Shows an empty scene and reads single pixels of screenshots. isLit() looks at the picture of the
// last look(), so call that after each change.
class PictureTest : public testing::Test {
protected:
    PictureTest() {
        driver_.start();
        driver_.run(0.1);
        stage().showScene(scene_);
    }
    // Whether something light stands there on the black stage.
    bool isLit(int x, int y) {
        // The picture's rows run from the top while y runs upwards, and a pixel has four bytes. In
        // a picture 100 high, y = 0 is row 99.
        const size_t pixel = static_cast<size_t>((picture_.height - 1 - y) * picture_.width + x) * 4;
        return picture_.pixels[pixel] > 60;
    }
    void look() {
        // Lets the change be drawn before the picture is taken.
        driver_.run(0.05);
        picture_ = driver_.screenshot();
    }

    PlayDriver driver_;
    Ref<Scene> scene_ = Scene::create();
    Image picture_;
};

Ref<Node> light() { return ColorLayer::create({255, 255, 255}, 255); }

TEST_F(PictureTest, AnInnerWindowLeavesTheOuterOneAsItWas) {
    auto outer = ClippingNode::clippingNodeWithRect({0, 0, 300, 300});
    auto inner = ClippingNode::clippingNodeWithRect({50, 50, 400, 100});
    outer->setPosition({100, 100});
    // The scale acts on the content, not on the outer window itself, which spans 100 to 400. The
    // inner one spans 100 + 50 / 2 = 125 to 100 + 450 / 2 = 325.
    outer->setScale(0.5f);
    scene_->addChild(outer);
    outer->addChild(inner);
    inner->addChild(light());
    look();
    EXPECT_TRUE(isLit(160, 160));
    EXPECT_FALSE(isLit(120, 160)) << "left of the inner window, which shrinks with the outer one's content";
    EXPECT_TRUE(isLit(320, 160));
    EXPECT_FALSE(isLit(330, 160)) << "right of it";

    // Drawn after the inner window and far larger than the outer one: it must be cut at 100 and
    // 400, not at the inner window's edges.
    auto later = light();
    later->setPosition({-400, -400});
    later->setScale(4);
    outer->addChild(later);
    look();
    EXPECT_TRUE(isLit(390, 390));
    EXPECT_FALSE(isLit(410, 390));
    EXPECT_FALSE(isLit(90, 390));
}

TEST_F(PictureTest, ARopeHangsBetweenItsEndsUntilItIsGone) {
    auto texture = textureCache().load("rope-hd.png");
    auto rope = VRope::createWithPoints({50, 50}, {50, 50}, *scene_, texture);
    rope->resetWithPoints({100, 100}, {300, 300});
    look();
    EXPECT_FALSE(isLit(200, 200)) << "not shown there yet";
    rope->updateSprites();
    look();
    EXPECT_TRUE(isLit(200, 200));
    EXPECT_FALSE(isLit(200, 220));
    // Takes the rope out of sight until the next updateSprites().
    rope->updateSpritesThread();
    look();
    EXPECT_FALSE(isLit(200, 200));
    // Shown again first, so that the darkness below comes from the rope's end and not from its
    // being hidden.
    rope->updateSprites();
    rope = nullptr;
    look();
    EXPECT_FALSE(isLit(200, 200));
}

}  // namespace
