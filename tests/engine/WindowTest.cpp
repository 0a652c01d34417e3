// What comes out on a real drawing surface, and what goes into the window.
#include <SDL.h>
#include <gtest/gtest.h>

#include <atomic>
#include <cstdlib>
#include <new>

#include "actions/Actions.h"
#include "base/Random.h"
#include "files/PropertyList.h"
#include "graphics/ColorLayer.h"
#include "graphics/ParticleSystem.h"
#include "graphics/ProgressTimer.h"
#include "render/Renderer.h"
#include "scene/Stage.h"
#include "window/EventLoop.h"
#include "window/Window.h"

// Counts what this program asks memory for; the sanitizers still see it through malloc. Every form that
// the plain delete serves is here. None is inlined: the compiler would see malloc meet delete and warn.
static std::atomic<int> allocations = 0;

[[gnu::noinline]] void* operator new(size_t size, const std::nothrow_t&) noexcept {
    ++allocations;
    return std::malloc(size);
}
// Goes through the nothrow form above, so a request is counted once whichever of the two is
// called. The array forms of the standard library end up here as well.
[[gnu::noinline]] void* operator new(size_t size) {
    if (void* memory = operator new(size, std::nothrow)) return memory;
    throw std::bad_alloc();
}
// Memory comes from malloc in both forms of new, so it has to go back through free.
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
// The compiler may call this form when it knows the size of the object. free has no use for the
// size.
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace {

constexpr Color red{255, 0, 0};
constexpr Color green{0, 255, 0};
constexpr Color blue{0, 0, 255};

// Makes an opaque texture from colours given row by row, the top row first, so {red, green, blue,
// white} at 2 by 2 has red at the top left and blue at the bottom left. There must be width times
// height colours, since the pixels are filled from the list alone.
Ref<Texture> picture(int width, int height, const std::vector<Color>& colors) {
    Image image{width, height, {}};
    for (Color color : colors) image.pixels.insert(image.pixels.end(), {color.r, color.g, color.b, 255});
    return Texture::create(image);
}

// Image rows run from the top, while the tests count y from below as the stage does. In a picture
// 768 high, y 0 is therefore row 767. Alpha is dropped, and x and y must lie inside the picture
// because nothing is checked here.
Color pixelAt(const Image& image, int x, int yFromBelow) {
    const uint8_t* pixel = &image.pixels[size_t{4} * ((image.height - 1 - yFromBelow) * image.width + x)];
    return {pixel[0], pixel[1], pixel[2]};
}

// Lets a test draw with a plain function. The function must be set before the node is drawn, as
// calling an empty one throws. It is not told the node's transform, so it places what it draws by
// itself.
class Painter : public Node {
public:
    std::function<void(Renderer&)> paint;

protected:
    void draw(Renderer& renderer, const Transform&) override { paint(renderer); }
};

class WindowTest : public testing::Test {
protected:
    ~WindowTest() override {
        // The shared instances are reset while the window still exists; the other order would
        // leave them to be torn down without it.
        sharedInstances::reset();
        window_ = nullptr;
    }
    // At the default size a stage unit is one pixel, so the tests can use stage positions as pixel
    // positions.
    void open(int width = 1024, int height = 768) {
        // The old window goes first. Without this line the new one would be made before the
        // assignment destroys the old one, and two would exist at once.
        window_ = nullptr;
        window_ =
            std::make_unique<Window>(WindowOptions{.width = width, .height = height, .offscreen = true});
    }
    // Callers count on the node's scene being the running one on return, which is why a tick
    // follows at once.
    void show(const Ref<Node>& node) {
        stage().showScene(Scene::with(node));
        stage().tick();
    }
    // The function only runs when the node is drawn, so all that it captures by reference has to
    // live until the screenshot is taken.
    Image paint(std::function<void(Renderer&)> paint) {
        auto painter = std::make_shared<Painter>();
        painter->paint = std::move(paint);
        show(painter);
        return window_->screenshot();
    }

    std::unique_ptr<Window> window_;
};

TEST_F(WindowTest, ParticlesStayBehindTheirSenderButGoWithTheScreen) {
    open();
    PropertyValue::Dictionary list;
    const std::pair<const char*, const char*> entries[] = {
        {"maxParticles", "1"}, {"emissionRate", "60"}, {"duration", "-1"},        {"life", "100"},
        {"startSize", "20"},   {"endSize", "20"},      {"startColor", "1 1 1 1"}, {"endColor", "1 1 1 1"}};
    for (auto [key, value] : entries) list[key] = std::string(value);
    // With room for a single particle the count cannot pass one, however often the system is
    // updated. The size of 20 makes it cover about ten pixels on each side of where it was sent
    // out.
    auto system = std::make_shared<ParticleSystem>(PropertyValue(list));
    system->setTexture(picture(1, 1, {red}));
    auto screen = Node::create();
    auto rocket = Node::create();
    rocket->setPosition({100, 100});
    rocket->setRotation(90);
    screen->addChild(rocket);
    rocket->addChild(system);
    show(screen);
    // At 60 particles a second, a sixtieth of a second is due exactly one. It has to be sent out
    // here, while the rocket is still at (100, 100).
    system->update(1 / 60.0f);
    ASSERT_EQ(system->particleCount(), 1u);

    // Each call takes a new screenshot, so it sees whatever was moved just before.
    auto isRed = [&](int x, int y) { return pixelAt(window_->screenshot(), x, y) == red; };
    rocket->setPosition({300, 100});
    EXPECT_TRUE(isRed(100, 100));
    screen->setPosition({0, 200});  // it shakes or scrolls
    stage().runningScene()->setPosition({50, 0});
    // The particle left at (100, 100) goes along with the screen by (0, 200) and with the scene by
    // (50, 0), which makes (150, 300). The rocket's own move to x 300 must not count.
    EXPECT_TRUE(isRed(150, 300));
    EXPECT_FALSE(isRed(100, 100));
}

// Draws may be joined and moved, but the picture must be that of one draw after the other.
TEST_F(WindowTest, JoinedDrawsKeepTheOrderOfThePicture) {
    open();
    struct Patch {
        int left, bottom, width, height;
        Color color;
    };
    constexpr int textureCount = 7;
    std::vector<Ref<Texture>> textures;
    std::vector<Color> colors;
    for (int i = 0; i < textureCount; ++i) {
        // The colours run from (40, 200, 99) to (220, 80, 99). All differ from each other and from
        // the black background, so a wrong order shows up in the pixels.
        colors.push_back({static_cast<uint8_t>(30 * i + 40), static_cast<uint8_t>(200 - 20 * i), 99});
        textures.push_back(picture(1, 1, {colors.back()}));
    }
    // A fixed seed gives the same patches on each run, so a failure can be repeated.
    SeededRandom random(7);
    // Holds for each pixel the number of the texture that was drawn last, or -1 where nothing was
    // drawn. Row 0 is the bottom one here, unlike in an Image.
    std::vector<int> expected(1024 * 768, -1);
    Rect clip{100, 50, 700, 600};
    // The function notes what it expects while it draws, so it must run just once for the shot. A
    // second run would go on with other random numbers, and patches of the first would be expected
    // but not seen.
    Image shot = paint([&](Renderer& renderer) {
        for (int i = 0; i < 6000; ++i) {
            // The first half is drawn without a clip and the second half with it, so draws must
            // not be joined across this point as if they shared one.
            if (i == 3000) renderer.pushClip(clip);
            int which = random.below(textureCount);
            int left = random.below(1000), bottom = random.below(750);
            // Most patches are at most 40 wide, but each hundredth may reach 500 and so covers
            // many others. Right and top edges can pass the border of the window, hence the limits
            // in the loops below.
            int width = 1 + random.below(i % 100 ? 40 : 500), height = 1 + random.below(40);
            Transform place;
            // Sets the shift of an otherwise unchanged transform. Whole numbers keep the edges on
            // pixel borders, so each pixel belongs to a patch fully or not at all.
            place.m[2] = Point(left, bottom);
            renderer.drawRect(*textures[static_cast<size_t>(which)], {0, 0, 1, 1},
                              {static_cast<float>(width), static_cast<float>(height)}, place, {});
            for (int y = bottom; y < std::min(bottom + height, 768); ++y) {
                for (int x = left; x < std::min(left + width, 1024); ++x) {
                    // These are the edges of the clip: 100 + 700 = 800 and 50 + 600 = 650, with
                    // the far edges left out.
                    if (i >= 3000 && (x < 100 || x >= 800 || y < 50 || y >= 650)) continue;
                    expected[static_cast<size_t>(y * 1024 + x)] = which;
                }
            }
        }
        renderer.popClip();
    });
    // The wrong pixels are added up and judged once, since an expectation for each of the 786432
    // would flood the output.
    int wrong = 0;
    for (int y = 0; y < 768; ++y) {
        for (int x = 0; x < 1024; ++x) {
            int which = expected[static_cast<size_t>(y * 1024 + x)];
            wrong += pixelAt(shot, x, y) != (which < 0 ? Color{0, 0, 0} : colors[static_cast<size_t>(which)]);
        }
    }
    EXPECT_EQ(wrong, 0);
}

TEST_F(WindowTest, ShowsPicturesTheRightWayRound) {
    auto early = picture(2, 2, {red, green, blue, {255, 255, 255}});  // made before there is a window
    open(512, 384);
    Image shot = paint([&](Renderer& renderer) {
        // Puts the lower left corner at the given point, unturned and at its own size.
        auto at = [](float x, float y) { return Transform::place({x, y}, 0, 1, 1, {0, 0}); };
        renderer.drawRect(*early, {0, 0, 2, 2}, {200, 200}, at(0, 0), {});
        renderer.drawRect(*early, {0, 0, 2, 2}, {200, 200}, at(200, 0), {}, true);
        // Turns about the middle of the picture, so it still covers 400 to 600 across and 0 to 200
        // upwards.
        renderer.drawRect(*early, {0, 0, 2, 2}, {200, 200},
                          Transform::place({500, 100}, 90, 1, 1, {100, 100}), {});
        renderer.fillRect({100, 100}, at(0, 400), Tint::of(red, 255));
        // Takes only the green pixel at the top right and adds it to the red square below it, so
        // the result is yellow. Normal blending would leave green.
        renderer.drawRect(*early, {1, 0, 1, 1}, {100, 100}, at(0, 400), {}, false, false,
                          BlendMode::Additive);
        early->setRepeating(true);
        // The region is 6 high in a picture of 2, so it repeats three times. Each copy is 100
        // units or 50 window pixels high, which is why red is looked for at 148, 98 and 48.
        renderer.drawRect(*early, {0, 0, 2, 6}, {200, 300}, at(600, 0), {});
    });
    // In the window's pixels, which are half a stage unit each way.
    struct Case {
        int x, y;
        Color color;
    };
    const Case cases[] = {
        {5, 95, red},
        {95, 95, green},
        {5, 5, blue},  // as it is
        {105, 95, green},
        {195, 95, red},
        {195, 5, blue},  // mirrored
        {205, 95, blue},
        {295, 95, red},
        {295, 5, green},           // turned clockwise
        {25, 225, {255, 255, 0}},  // red and green light
        {302, 148, red},
        {302, 98, red},
        {302, 48, red},
        {302, 2, blue},  // three times
    };
    for (const Case& test : cases)
        EXPECT_EQ(pixelAt(shot, test.x, test.y), test.color) << test.x << "," << test.y;
}

TEST_F(WindowTest, ProgressRunsClockwiseFromTheTop) {
    open();
    auto timer = ProgressTimer::create(std::make_shared<SpriteFrame>(picture(1, 1, {red}), Rect{0, 0, 1, 1}));
    timer->setPosition({100, 100});
    // A picture of one pixel becomes a square from 50 to 150 each way, around the position.
    timer->setScale(100);
    show(timer);
    // One spot for each eighth of the turn, in clockwise order from just right of the top.
    const Point spots[] = {{110, 145}, {145, 110}, {145, 90}, {110, 55},
                           {90, 55},   {55, 90},   {55, 110}, {90, 145}};
    // Spot i must show as soon as more than i eighths have passed: at 37.5 percent these are spots
    // 0, 1 and 2. The ends, nothing at 0 and everything at 100, are tried too.
    for (int eighths = 0; eighths <= 8; ++eighths) {
        timer->setPercentage(static_cast<float>(eighths) * 12.5f);
        Image shot = window_->screenshot();
        for (int i = 0; i < 8; ++i) {
            bool red = pixelAt(shot, static_cast<int>(spots[i].x), static_cast<int>(spots[i].y)).r == 255;
            EXPECT_EQ(red, i < eighths) << "spot " << i << " at " << eighths;
        }
    }
}

// Sheets leave out what is clear around a frame.
TEST_F(WindowTest, AFrameLooksTheSameWithoutItsClearRims) {
    open(256, 192);
    // The pixels start as zeros, so all that is not painted below stays clear.
    Image image{8, 8, std::vector<uint8_t>(8 * 8 * 4)};
    for (int y = 1; y < 6; ++y) {
        for (int x = 2; x < 5; ++x) {
            uint8_t* pixel = &image.pixels[static_cast<size_t>(4 * (8 * y + x))];
            // The colour changes with x and y, so a picture shifted or flipped wrongly is noticed.
            // Values above 255 wrap, 265 to 9 for instance, which does not matter as both frames
            // share the texture.
            for (int i = 0; i < 4; ++i) pixel[i] = i == 3 ? 255 : static_cast<uint8_t>(40 * (x + i) + 5 * y);
        }
    }
    const auto texture = Texture::create(image);
    const auto whole = std::make_shared<SpriteFrame>(texture, Rect{0, 0, 8, 8});
    // The rims make up for what was cut: 1 + 5 + 2 across and 0 + 7 + 1 down are both 8. A clear
    // pixel stays on each side of the painted part, so its edges meet the same neighbours in both
    // frames.
    const auto cut = std::make_shared<SpriteFrame>(texture, Rect{1, 0, 5, 7}, SpriteFrame::Rims{1, 0, 2, 1});
    auto timer = ProgressTimer::create(whole);
    for (const Ref<Sprite>& sprite : {Sprite::fromFrame(whole), Ref<Sprite>(timer)}) {
        sprite->setPosition({500, 400});
        sprite->setRotation(20);
        // A turn and unequal scales make a mistake in the rims' offset visible in both directions.
        sprite->setScale(60, 40);
        show(sprite);
        // Goes through the four ways to flip, and through 10, 40, 70 and 100 percent of the timer.
        // The plain sprite takes no notice of the percentage.
        for (int way = 0; way < 4; ++way) {
            sprite->setFlip(way % 2, way / 2);
            timer->setPercentage(static_cast<float>(30 * way + 10));
            sprite->setFrame(whole);
            const Image expected = window_->screenshot();
            sprite->setFrame(cut);
            const Image shot = window_->screenshot();
            int different = 0, shown = 0;
            for (size_t i = 0; i < shot.pixels.size(); ++i) {
                // Small differences from rounding are allowed: a channel counts only when it is
                // off by more than 8.
                different += std::abs(shot.pixels[i] - expected.pixels[i]) > 8;
                // Counts lit colour channels and leaves out alpha. Without this count, two empty
                // pictures would pass as equal.
                shown += expected.pixels[i] > 0 && i % 4 != 3;
            }
            EXPECT_GT(shown, 500);
            EXPECT_LT(different, 10) << way;
        }
    }
}

TEST_F(WindowTest, ABusyFrameAsksForNoMemory) {
    open();
    auto layer = ColorLayer::create(blue, 100);
    Ref<Texture> textures[] = {picture(1, 1, {red}), picture(1, 1, {green})};
    // Neighbours alternate between two textures, and each sprite has an action, a timer and an
    // update, so all of these are at work in the frames that are counted.
    for (int i = 0; i < 300; ++i) {
        auto sprite = Sprite::fromTexture(textures[i % 2], {0, 0, 1, 1});
        sprite->setScale(10);
        sprite->runAction(
            act::repeatForever(act::sequence(act::moveBy(0.05f, {300, 200}), act::moveTo(0, {0, 0}))));
        sprite->schedule("timer", 0.02f, [] {});
        sprite->scheduleUpdate();
        layer->addChild(sprite);
    }
    show(layer);
    auto run = [&] {
        for (int i = 0; i < 30; ++i) {
            stage().tick();
            window_->draw();
        }
    };
    // The first 30 frames may still allocate while buffers grow to their size. Only the second 30
    // must do without, so the count is read between the two.
    run();
    int before = allocations;
    run();
    EXPECT_EQ(allocations, before);
}

// Counts touches and back keys.
class Listener : public Layer {
public:
    bool touchBegan(Touch& touch) override {
        position = touch.position();
        // Claims the touch, so that its cancelling is reported to this layer too.
        return true;
    }
    void touchCancelled(Touch&) override { ++cancelled; }
    void backKeyPressed() override { ++backKeys; }
    Point position{0, 0};
    int cancelled = 0;
    int backKeys = 0;
};

// Writes down the calls in the order they come, so one comparison checks both which came and when.
struct Program : Application {
    bool launched() override {
        log += "launched ";
        return true;
    }
    void enteredBackground() override { log += "background "; }
    void enteredForeground() override { log += "foreground "; }
    void becameActive() override { log += "active "; }
    void losesFocus() override { log += "unfocused "; }
    void terminates() override { log += "end"; }
    std::string log;
};

TEST_F(WindowTest, LeadsTheSystemsEventsToStageAndApplication) {
    open(1600, 800);
    // The height stays at 768 and the width follows the window: 1600 * 768 / 800 = 1536.
    EXPECT_EQ(stage().windowSize(), (Size{1536, 768}));
    auto listener = std::make_shared<Listener>();
    listener->listenToTouches(0, true);
    listener->setBackKeyEnabled(true);
    show(listener);

    // Only puts the event into SDL's queue, which keeps a copy. Nothing is handled before run()
    // below, so the pushes set the order of the log.
    auto push = [](uint32_t type, auto fill) {
        SDL_Event event{};
        event.type = type;
        fill(event);
        SDL_PushEvent(&event);
    };
    // Finger positions are parts of the window counted from its top left. So x is 0.25 * 1536 =
    // 384, and y is turned round to 0.75 * 768 = 576.
    push(SDL_FINGERDOWN, [](SDL_Event& event) {
        event.tfinger.x = 0.25f;
        event.tfinger.y = 0.25f;
    });
    // The second press is the repeat of a key held down, which must not count as another back key.
    for (uint8_t repeat : {0, 1}) {
        push(SDL_KEYDOWN, [&](SDL_Event& event) {
            event.key.keysym.sym = SDLK_ESCAPE;
            event.key.repeat = repeat;
        });
    }
    // Minimized and hidden together must be told as one step into the background. The focus does
    // not change here, so nothing becomes active either.
    for (auto change : {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_HIDDEN, SDL_WINDOWEVENT_RESTORED}) {
        push(SDL_WINDOWEVENT, [&](SDL_Event& event) { event.window.event = static_cast<uint8_t>(change); });
    }
    // A window that comes back while the player is in another one still waits for him.
    for (auto change : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED,
                        SDL_WINDOWEVENT_FOCUS_GAINED}) {
        push(SDL_WINDOWEVENT, [&](SDL_Event& event) { event.window.event = static_cast<uint8_t>(change); });
    }
    // Has to come last, as it is what makes run() end.
    push(SDL_QUIT, [](SDL_Event&) {});
    Program program;
    window_->run(program);
    EXPECT_EQ(program.log, "launched background foreground unfocused background foreground active end");
    EXPECT_EQ(listener->position, Point(384, 576));
    // The finger is not lifted before the window goes, and is cancelled once although there are
    // two trips to the background.
    EXPECT_EQ(listener->cancelled, 1);
    EXPECT_EQ(listener->backKeys, 1);
}

// A portrait window shows the whole stage, with bars that nobody can press.
TEST_F(WindowTest, TheStageIsNeverTooNarrowForTheScreens) {
    open(600, 800);
    EXPECT_EQ(stage().windowSize(), (Size{1024, 768}));
    auto listener = std::make_shared<Listener>();
    listener->listenToTouches(0, true);
    show(listener);
    Program program;
    EventLoop loop(program);
    const Viewport viewport = Viewport::fit({600, 800}, stage().windowSize());
    // The stage is 600 pixels wide and 450 high in this window, which leaves bars of 175. The
    // first touch, at 400 from the top, hits the middle. The second, at 80, lies in a bar, so the
    // position must still be that of the first.
    for (float y : {0.5f, 0.1f}) {
        SDL_Event event{};
        event.type = SDL_FINGERDOWN;
        event.tfinger.x = 0.5f;
        event.tfinger.y = y;
        loop.handle(event, viewport);
        EXPECT_EQ(listener->position, Point(512, 384));
    }
}

TEST(Viewport, ScalesThePictureAndWhatTouchesIt) {
    // The height decides: 384 / 768 is a scale of 0.5, so the picture is 512 wide and (2000 - 512)
    // / 2 = 744 is left on each side.
    Viewport wide = Viewport::fit({2000, 768 / 2}, {1024, 768});
    EXPECT_EQ(wide.area, (Rect{744, 0, 512, 384}));
    // Half of 2000 is pixel 1000, and (1000 - 744) / 0.5 = 512. The bars must be taken off before
    // scaling.
    EXPECT_EQ(wide.toPoints({0.5f, 0.25f}), Point(512, 576));
    EXPECT_EQ(wide.toPixels({0, 0, 1024, 384}), (Rect{744, 0, 512, 192}));
    // Here the width decides with a scale of 1, and the bars of (1000 - 768) / 2 = 116 lie above
    // and below.
    EXPECT_EQ(Viewport::fit({1024, 1000}, {1024, 768}).area, (Rect{0, 116, 1024, 768}));
}

}  // namespace
