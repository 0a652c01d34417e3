/*
 * Checks pictures, sheets, labels and particles, mostly against files that a test writes into its
 * own folder. The fixture builds small pictures and lists, useFolder makes the folder the asset
 * root once they are written, and the shared caches are then asked by name. These caches outlive a
 * single test, so the fixture's destructor resets them. Some tests count log lines and living
 * textures to see that nothing is told twice or kept too long.
 */
#include <gtest/gtest.h>

#include <thread>

#include "TestFolder.h"
#include "base/MainThread.h"
#include "base/Random.h"
#include "files/Files.h"
#include "files/PropertyList.h"
#include "graphics/AnimationCache.h"
#include "graphics/ParticleSystem.h"
#include "graphics/Sprite.h"
#include "graphics/TextureCache.h"
#include "scene/Stage.h"
#include "text/BitmapLabel.h"

namespace {

Image plainImage(int width, int height, std::array<uint8_t, 4> color = {255, 255, 255, 255}) {
    Image image{width, height, {}};
    for (int i = 0; i < width * height; ++i)
        image.pixels.insert(image.pixels.end(), color.begin(), color.end());
    return image;
}

// Throws when the file is missing, which fails the test instead of giving empty bytes.
std::vector<uint8_t> bytesOf(const std::filesystem::path& path) { return readFile(path).value(); }

// Works without any window: rules about pictures need none.
class GraphicsTest : public testing::Test {
protected:
    // Runs before folder_ and log_ are destroyed, so the caches go while both still exist.
    ~GraphicsTest() override { sharedInstances::reset(); }

    void useFolder() { files().setAssetRoots({folder_.path()}); }
    void addPicture(const std::string& name, int width, int height) {
        ASSERT_TRUE(saveImage(plainImage(width, height), folder_ / name));
    }
    void addSheet(const std::string& name, const std::string& picture, const std::string& frames) {
        folder_.write(name, "<plist><dict><key>texture</key><string>" + picture +
                                "</string><key>frames</key><dict>" + frames + "</dict></dict></plist>");
    }
    static std::string frame(const std::string& name, int x, int y, int width, int height) {
        auto entry = [](const char* key, int value) {
            return "<key>" + std::string(key) + "</key><integer>" + std::to_string(value) + "</integer>";
        };
        return "<key>" + name + "</key><dict>" + entry("x", x) + entry("y", y) + entry("width", width) +
               entry("height", height) + "</dict>";
    }

    TestFolder folder_;
    LogLines log_;
};

TEST_F(GraphicsTest, PicturesComeBackFromTheirFiles) {
    Image image = plainImage(3, 2, {100, 50, 0, 128});  // premultiplied
    ASSERT_TRUE(saveImage(image, folder_ / "a.png"));
    auto read = Image::decode(bytesOf(folder_ / "a.png"));
    ASSERT_TRUE(read);
    EXPECT_EQ(read->width, 3);
    EXPECT_EQ(read->height, 2);
    // PNG keeps colours without alpha multiplied in: 100 at alpha 128 is stored as 199 and comes
    // back as 99.9, so rounding may cost one step.
    for (size_t i = 0; i < image.pixels.size(); ++i) EXPECT_NEAR(read->pixels[i], image.pixels[i], 1);

    ASSERT_TRUE(saveImage(plainImage(20, 10, {200, 100, 50, 255}), folder_ / "a.jpg"));
    read = Image::decode(bytesOf(folder_ / "a.jpg"));
    ASSERT_TRUE(read);
    EXPECT_EQ(read->width, 20);
    EXPECT_NEAR(read->pixels[0], 200, 4);
    EXPECT_EQ(read->pixels[3], 255);
}

TEST_F(GraphicsTest, DamagedPicturesGiveNothing) {
    for (const char* name : {"a.png", "a.jpg"}) {
        Image image = plainImage(64, 64);
        SeededRandom random(1);
        for (size_t i = 0; i < image.pixels.size(); i += 4)
            image.pixels[i] = static_cast<uint8_t>(random.next());
        ASSERT_TRUE(saveImage(image, folder_ / name));
        const auto whole = bytesOf(folder_ / name);
        // At least the last three bytes are missing, so a JPEG loses more than its two-byte end
        // marker.
        for (size_t length = 0; length < whole.size() - 2; length += 37) {
            EXPECT_FALSE(Image::decode(std::span(whole).first(length))) << name << " cut at " << length;
        }
        // Nothing but luck says what a wrong byte does; it must not do harm.
        for (int i = 0; i < 100; ++i) {
            auto damaged = whole;
            damaged[static_cast<size_t>(random.below(static_cast<int>(whole.size())))] ^= 1
                                                                                          << random.below(8);
            Image::decode(damaged);
        }
    }
}

// 40 x 24 grey pixels, told again in each scan.
std::vector<uint8_t> greyJpeg(int scans) {
    // The file grows by just twelve bytes a scan, while a decoder has to pass over the picture
    // once more for each; 1000 scans are about 12 kB.
    std::vector<uint8_t> bytes{0xff, 0xd8, 0xff, 0xdb, 0, 67, 0};
    bytes.insert(bytes.end(), 64, 1);  // quantisation
    const auto add = [&](std::initializer_list<uint8_t> part) { bytes.insert(bytes.end(), part); };
    add({0xff, 0xc2, 0, 11, 8, 0, 24, 0, 40, 1, 1, 0x11, 0});
    add({0xff, 0xc4, 0, 20, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0});  // one code: no change
    while (scans-- > 0) add({0xff, 0xda, 0, 8, 1, 1, 0, 0, 0, 0, 0, 1});
    add({0xff, 0xd9});
    return bytes;
}

TEST_F(GraphicsTest, PicturesThatUnfoldTooFarAreNotUnfolded) {
    ASSERT_TRUE(saveImage(plainImage(40, 20), folder_ / "a.png"));
    ASSERT_TRUE(saveImage(plainImage(40, 20), folder_ / "a.jpg"));
    for (const char* name : {"a.png", "a.jpg"}) {
        // The width of 40 passes at a limit of 40 and fails at 39, so the limit itself is allowed.
        EXPECT_TRUE(Image::decode(bytesOf(folder_ / name), 40)) << name;
        EXPECT_FALSE(Image::decode(bytesOf(folder_ / name), 39)) << name;
    }

    // A harmless size before the true one.
    auto disguised = bytesOf(folder_ / "a.png");
    // A PNG starts with 8 bytes of signature, then the header chunk: 4 of length, 4 of name, 13 of
    // content and 4 of checksum, together 25. It is copied out first because a vector can't insert
    // a range of itself.
    const std::vector<uint8_t> header(disguised.begin() + 8, disguised.begin() + 33);
    disguised.insert(disguised.begin() + 8, header.begin(), header.end());
    // Offset 12 is the name of the inserted chunk. A reader that takes the size from a fixed place
    // now sees the copy, while the true header follows at byte 33.
    std::ranges::copy(std::string_view("juNk"), disguised.begin() + 12);
    EXPECT_FALSE(Image::decode(disguised));

    EXPECT_TRUE(Image::decode(greyJpeg(10)));
    EXPECT_FALSE(Image::decode(greyJpeg(1000)));
}

TEST_F(GraphicsTest, SmallFormatsDitherWithoutBreakingPremultipliedColours) {
    // In four bits 100 is 5.88 steps of 17, so the dither has to mix 5 and 6; a colour equal to
    // alpha is the tightest case for staying at or below it.
    Image image = plainImage(64, 64, {70, 100, 33, 100});
    Texture::Pixels pixels = Texture::convert(image, PixelFormat::RGBA4444);
    ASSERT_EQ(pixels.bytes.size(), 64u * 64 * 2);
    std::array<int, 4> sums{};
    for (size_t i = 0; i < pixels.bytes.size(); i += 2) {
        // Low byte first: red is in the top four bits, alpha in the lowest.
        int bits = pixels.bytes[i] | pixels.bytes[i + 1] << 8;
        int alpha = bits & 15;
        for (int channel = 0; channel < 4; ++channel) {
            int value = bits >> (12 - 4 * channel) & 15;
            EXPECT_LE(value, alpha);
            // Times 17 takes 0..15 back to 0..255; divided by the 4096 pixels, the average must
            // meet the original colour.
            sums[static_cast<size_t>(channel)] += value * 17;
        }
    }
    for (size_t i = 0; i < 4; ++i) EXPECT_NEAR(sums[i] / 4096.0, image.pixels[i], 1.1);
    for (uint8_t byte : Texture::convert(plainImage(4, 4), PixelFormat::RGB565).bytes) EXPECT_EQ(byte, 255);
}

TEST_F(GraphicsTest, TheLastLoadedSheetHasASharedNameUntilItGoes) {
    addPicture("one.png", 32, 32);
    addPicture("two.png", 32, 32);
    addSheet("one.plist", "one.png", frame("shared/a b.png", 0, 0, 8, 8) + frame("first", 0, 0, 4, 4));
    // "too wide" ends at 20 + 16 = 36 on a picture of 32, so it alone is left out of the sheet.
    addSheet("two.plist", "two.png",
             frame("shared/a b.png", 0, 0, 16, 16) + frame("too wide", 20, 0, 16, 16));
    useFolder();
    auto sharedWidth = [] {
        return frameCache().has("shared/a b.png") ? frameCache().find("shared/a b.png")->size().width : 0;
    };
    ASSERT_TRUE(frameCache().addSheet("one.plist"));
    // Holds the frame of one.plist through all that follows; near the end its texture must still
    // be there.
    auto sprite = Sprite::fromFrame("shared/a b.png");
    ASSERT_TRUE(frameCache().addSheet("two.plist"));
    EXPECT_EQ(sharedWidth(), 16);
    EXPECT_FALSE(frameCache().has("too wide"));
    // The frame that was hidden must come back, so loading a second sheet can't simply overwrite
    // the first one's entry.
    frameCache().removeSheet("two.plist");
    EXPECT_EQ(sharedWidth(), 8) << "the first one has it again";

    ASSERT_TRUE(frameCache().addSheet("two.plist"));
    frameCache().removeSheet("one.plist");
    textureCache().remove("one.png");
    EXPECT_FALSE(frameCache().has("first"));
    EXPECT_EQ(sharedWidth(), 16);
    EXPECT_EQ(sprite->frame()->texture->size(), (Size{32, 32}));
    frameCache().removeSheet("two.plist");
    EXPECT_EQ(sharedWidth(), 0);
}

TEST_F(GraphicsTest, WhatWasMadeFromATextureGoesWithIt) {
    addPicture("a.png", 8, 8);
    addPicture("font.png", 8, 8);
    addSheet("a.plist", "a.png", frame("a0", 0, 0, 8, 8));
    folder_.write("font.fnt", "common lineHeight=8 scaleW=8 scaleH=8 pages=1\npage id=0 file=\"font.png\"\n");
    useFolder();
    // Three rounds, so that a texture kept from the round before would raise the count.
    for (int fight = 0; fight < 3; ++fight) {
        ASSERT_TRUE(frameCache().addSheet("a.plist"));
        // The numbers 0 to 0 make one frame name, a0. The animation is made from the texture's
        // frame, yet must not keep the texture alive once it is removed.
        animationCache().add("blast", "a%d", 0, 0, 0.1f);
        auto sprite = Sprite::fromFrame("a0");
        auto label = BitmapLabel::create("", "font.fnt");
        EXPECT_EQ(Texture::count(), 2u);
        textureCache().remove("a.png");
        textureCache().remove("font.png");
        EXPECT_EQ(Texture::count(), 2u) << "on screen they are still needed";
        sprite = nullptr;
        label = nullptr;
        EXPECT_EQ(Texture::count(), 0u);
    }
    EXPECT_FALSE(animationCache().find("blast"));
}

TEST_F(GraphicsTest, DamagedListsAreOneLineThatNamesThem) {
    addPicture("a.png", 8, 8);
    addSheet("no picture.plist", "", frame("a", 0, 0, 8, 8));
    addSheet("no frames.plist", "a.png", "");
    addSheet("too wide.plist", "a.png", frame("a", 0, 0, 9, 8) + frame("b", 0, 0, 9, 8));
    folder_.write("no numbers.plist", "<plist><dict><key>life</key><array/></dict></plist>");
    useFolder();
    auto expectOneLine = [&](const std::string& file) {
        auto lines = log_.take();
        // Leaves only the lambda when it fails, which is enough to keep lines[0] from being read
        // out of an empty list.
        ASSERT_EQ(lines.size(), 1u) << file;
        EXPECT_NE(lines[0].find(file), std::string::npos) << lines[0];
    };
    for (const char* file : {"no picture.plist", "no frames.plist", "too wide.plist", "missing.plist"}) {
        frameCache().addSheet(file);
        expectOneLine(file);
    }
    for (int i = 0; i < 3; ++i) textureCache().load("missing.png");
    expectOneLine("missing.png");
    ParticleSystem::create("no numbers.plist");
    expectOneLine("no numbers.plist");
    for (int i = 0; i < 3; ++i) BitmapLabel::create("text", "missing.fnt");
    expectOneLine("missing.fnt");
}

TEST_F(GraphicsTest, WhatIsMissingIsLoggedOnceAndChangesNothing) {
    auto sprite = Sprite::fromTexture(Texture::create(plainImage(5, 5)), {0, 0, 5, 5});
    for (int i = 0; i < 3; ++i) {
        sprite->setFrame("nowhere");
        EXPECT_EQ(sprite->contentSize(), (Size{5, 5}));
        // An unknown frame still gives a sprite, an empty one, so the result is used without a
        // check for null.
        EXPECT_EQ(Sprite::fromFrame("nowhere")->contentSize(), Size{});
        EXPECT_FALSE(animationCache().find("never"));
    }
    EXPECT_EQ(log_.take().size(), 2u);
    EXPECT_TRUE(frameCache().missingNames().contains("nowhere"));
    EXPECT_TRUE(animationCache().missingNames().contains("never"));
}

TEST_F(GraphicsTest, BackgroundLoadsCompleteAtALaterTick) {
    addPicture("a.png", 9, 7);
    folder_.write("broken.png", "no picture");
    useFolder();
    std::vector<std::string> done;
    auto load = [&](const std::string& file) {
        textureCache().loadInBackground(file, [&done, file](const Ref<Texture>& texture) {
            done.push_back(file + (texture ? " is here" : " failed"));
        });
    };
    // Callbacks run inside runPosted on this thread. The 2000 turns end the wait when one never
    // comes, and the check after it fails.
    auto runUntilDone = [&](size_t count) {
        for (int i = 0; i < 2000 && done.size() < count; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            mainThread::runPosted();
        }
    };
    for (const char* file : {"a.png", "broken.png", "missing.png", "a.png"}) load(file);
    EXPECT_TRUE(done.empty());
    runUntilDone(4);
    // The order of the requests holds, although missing.png needs no decoding and could be done
    // sooner.
    EXPECT_EQ(done, (std::vector<std::string>{"a.png is here", "broken.png failed", "missing.png failed",
                                              "a.png is here"}));
    EXPECT_EQ(log_.take().size(), 2u);
    EXPECT_EQ(textureCache().textureCount(), 1u);

    load("a.png");  // loaded already
    // Even a texture at hand is told at a later tick, not within the call.
    EXPECT_EQ(done.size(), 4u);
    runUntilDone(5);
    EXPECT_EQ(done.size(), 5u);
}

PropertyValue particleList(PropertyValue::Dictionary changes) {
    PropertyValue::Dictionary list{
        {"maxParticles", std::string("10")}, {"duration", std::string("0.5")}, {"life", std::string("0.5")}};
    changes.merge(list);  // what is set already stays
    return changes;
}

TEST_F(GraphicsTest, ParticlesFlyAsToldAndLeaveWhenDone) {
    auto scene = Scene::create();
    auto system = std::make_shared<ParticleSystem>(particleList({}));
    system->scheduleUpdate();
    scene->addChild(system);
    stage().showScene(scene);
    size_t most = 0;
    for (int i = 0; i < 40; ++i) {
        stage().tick();
        most = std::max(most, system->particleCount());
    }
    EXPECT_NEAR(static_cast<double>(most), 10, 1);
    // Half a second of emission and half a second of life: still in the scene after 40 ticks, gone
    // by itself after 70.
    EXPECT_TRUE(system->parent());
    for (int i = 0; i < 30; ++i) stage().tick();
    EXPECT_FALSE(system->parent());
}

TEST_F(GraphicsTest, ParticleFilesCantAskForTheImpossible) {
    // Huge, not finite or not a number at all; each goes into all the keys at once.
    for (const char* number : {"1e30", "-1e30", "nan", "inf", "", "text"}) {
        PropertyValue::Dictionary changes;
        for (const char* key : {"maxParticles", "emissionRate", "life", "lifeVariance", "startSize", "speed",
                                "startColor", "gravityX", "radialAcceleration"}) {
            changes[key] = std::string(number);
        }
        ParticleSystem system(particleList(changes));
        for (int i = 0; i < 100; ++i) system.update(1 / 60.0f);
        EXPECT_LE(system.particleCount(), 2000u) << number;
    }
}

}  // namespace
