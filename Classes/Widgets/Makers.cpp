/*
 * Builds labels, buttons and particle effects and puts them in their places. The public button
 * makers all end in one private makeButton, which pairs the normal picture with a sunk one and
 * adds the click. Labels get their room through fitted, which turns the parent's units into the
 * label's own.
 */
#include "Widgets/Makers.h"

#include <algorithm>
#include <cmath>

#include "App/Layout.h"
#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "actions/Actions.h"
#include "graphics/AnimationCache.h"
#include "graphics/ParticleSystem.h"
#include "graphics/TextureCache.h"
#include "scene/Stage.h"

Ref<BitmapLabel> makeLabel(std::string_view text, const char* font, float wrapWidth, TextAlign align) {
    return BitmapLabel::create(LocalizedString(text), LocalizedString(font), wrapWidth, align);
}

float scaleByLanguage(float usual, std::initializer_list<LanguageScale> others) {
    const LanguageCode current = getCurrentLanguage();
    // The first entry that names the language wins, so a language listed twice takes the earlier
    // scale.
    for (const LanguageScale& other : others) {
        if (std::ranges::find(other.languages, current) != other.languages.end()) return other.scale;
    }
    return usual;
}

float fitted(BitmapLabel& label, float scale, Size room) {
    // The room is stored as it is before scaling: 125 by 50 at a scale of 0.5 becomes 250 by 100.
    // The scale must not be 0.
    label.setRoom({room.width / scale, room.height / scale});
    return scale;
}

void keepBetween(Node& text, float left, float right) {
    // The position counts as the text's middle: a text 100 wide at 30, between 0 and 200, moves to
    // 50. One wider than the gap is taken to be as wide as the gap, so both limits meet and it
    // lands in the middle.
    const float half = std::min(text.contentSize().width * text.scaleX(), right - left) / 2;
    text.setPosition({std::clamp(text.position().x, left + half, right - half), text.position().y});
}

Ref<BitmapLabel> putText(Node& parent, Ref<BitmapLabel> label, Point place, float scale, Size room, int z) {
    fitted(*label, scale, room);
    return put(parent, std::move(label), place, scale, z);
}

static Ref<MenuItem> makeButton(Ref<Sprite> picture, Ref<Sprite> sunk, std::function<void()> pressed,
                                const PressedLook& look) {
    // Scale and colour go to the sunk sprite alone, which is why the callers make two sprites of
    // one picture.
    sunk->setScale(look.scale);
    sunk->setColor(look.color);
    return MenuItem::create(std::move(picture), std::move(sunk), [pressed = std::move(pressed)](MenuItem&) {
        SoundManager::playSoundEffect(Sound::Click);
        pressed();
    });
}

Ref<MenuItem> makeButton(std::string_view frame, std::function<void()> pressed, const PressedLook& look) {
    return makeButton(Sprite::fromFrame(frame), Sprite::fromFrame(frame), std::move(pressed), look);
}

Ref<MenuItem> makePictureButton(const std::string& file, std::function<void()> pressed,
                                const PressedLook& look) {
    return makeButton(Sprite::fromFile(file), Sprite::fromFile(file), std::move(pressed), look);
}

Ref<MenuItem> makeTextButton(std::string_view frame, Ref<BitmapLabel> caption, float captionScale,
                             std::function<void()> pressed, const PressedLook& look) {
    auto button = makeButton(frame, std::move(pressed), look);
    const Size size = button->contentSize();
    // Only a caption without a room gets one here, 162 by 70 on a button of 200 by 100; a room set
    // before stays.
    if (caption->room() == Size()) fitted(*caption, captionScale, {0.81f * size.width, 0.7f * size.height});
    put(*button, std::move(caption), {size.width / 2, size.height / 2}, captionScale, 1);
    return button;
}

Ref<Sprite> makeLoadingCog() {
    auto cog = Sprite::fromFrame("LoadingCog.png");
    cog->runAction(act::repeatForever(act::rotateBy(3.6f, 360)));
    return cog;
}

Ref<Sprite> makeRepairClock() {
    constexpr const char* animation = "CLOCK_ANIMATION";
    animationCache().add(animation, "TimerClock_%d.png", 0, 3, 0.2f);
    auto clock = Sprite::fromFrame("TimerClock_0.png");
    clock->runAction(act::repeatForever(act::animate(animation)));
    return clock;
}

void putBurst(Node& parent, const char* list, Point place, float scale, int z, const char* texture) {
    auto burst = ParticleSystem::create(list);
    // Null leaves the system with the texture it was created with.
    if (texture) burst->setTexture(textureCache().load(texture));
    put(parent, burst, place, scale, z);
}

void putStream(Node& parent, const char* texture, Point from, Point to, float speed, float scale, int z) {
    const Point way = to - from;
    auto stream = ParticleSystem::create("ParticleAir.plist");
    stream->setTexture(textureCache().load(texture));
    stream->setRotation(-degrees(std::atan2(way.y, way.x)));
    // A way of 300 across and 400 up is 500 long, so at a speed of 1000 a particle lives half a
    // second, just long enough to arrive.
    stream->setLife(std::hypot(way.x, way.y) / speed);
    stream->setSpeed(speed / scale);  // they fly in units as large as they are
    put(parent, stream, from, scale, z);
}

void celebrate(Node& screen, int z) {
    putBurst(screen, "BoxFx.plist", Layout{stage().windowSize()}.centered(512, 386), 1, z, "star.png");
    SoundManager::playSoundEffect(Sound::Appear);
    SoundManager::playSoundEffect(Sound::PartCollected);
}
