/*
 * Builds the stage's scenery and swaps its picture when the theatre or the worn theme changes.
 * loadGameFloor has to run first, since showFloor and showDoor use the sprites that it makes.
 * readAhead starts on the texture that loadTheater will need; both work out the name in the same
 * way, so they agree as long as theatre and theme stay the same. During a change two pictures
 * stand in the scene, and the old one goes when the new one has landed.
 */
#include "Gameplay/Backdrop.h"

#include <algorithm>
#include <utility>

#include "App/Progress.h"
#include "App/Sheets.h"
#include "App/SoundManager.h"
#include "App/Theaters.h"
#include "Fight/Fight.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "graphics/ColorLayer.h"

namespace {

// Where a backdrop's middle stands, by theme and theatre.
constexpr float restHeights[][3] = {{350, 370, 376}, {378, 378, 381}, {350, 375, 335}};

// Indexed by the crack's number, so the order matters: crack 2 burns at (723, 598).
constexpr Point crackPlaces[] = {{751, 222}, {136, 544}, {723, 598}, {836, 319},
                                 {874, 574}, {620, 511}, {182, 522}, {358, 621}};

// Searches from the last theme down and stops at 0 without asking for its state, so the first
// theme is the answer when no other is equipped.
size_t wornTheme() {
    const auto themes = mapThemes();
    size_t theme = themes.size() - 1;
    while (theme > 0 && stateOf(themes[theme].stateKey) != ItemState::Equipped) --theme;
    return theme;
}

// As the pictures are drawn for; only what is too narrow for the window is stretched further.
void widen(Sprite& picture, const StageView& view) {
    // Only the width is stretched. Where 1.25 is usual, a picture 800 wide in a window of 1200
    // gets max(1.25, 1.5) = 1.5.
    const float usual = view.width / StageView::stage.height >= 1.15f ? 1.25f : 1.05f;
    picture.setScale(std::max(usual, view.width / picture.contentSize().width), 1);
}

}  // namespace

void Backdrop::loadGameFloor() {
    const StageView& view = fight_.view;
    // A wall behind all, larger than the window: its edges are seen when the scene shakes.
    constexpr float margin = 20;
    constexpr Color wood{95, 53, 32};
    put(fight_.stage.scene(),
        ColorLayer::create(wood, 255, {view.width + 2 * margin, StageView::stage.height + 2 * margin}),
        view.corner() - Point(margin, margin), 1, -1);
    const Ref<Node> sheet = fight_.stage.getBatchNode("CommonB");
    auto hidden = [&](std::string_view frame, Point place, int z) {
        auto sprite = put(*sheet, Sprite::fromFrame(frame), place, 1, z);
        sprite->setOpacity(0);
        return sprite;
    };
    floor_ = hidden("Game_floor.png", {509, 27}, 0);
    widen(*floor_, view);
    doors_ = {hidden("door.png", {227, 32}, 2), hidden("door.png", {786, 32}, 2)};
    // Both doors are one picture; the right one is mirrored.
    doors_[1]->setFlip(true);
    for (auto& glow : glows_) {
        glow = put(fight_.stage.scene(), Sprite::fromFile("Glow-hd.png"), {0, 0}, 1, 3);
        glow->setOpacity(0);
    }
}

void Backdrop::readAhead() {
    const std::string name = backdropName(theaterFor(fight_.state.theater()), mapThemes()[wornTheme()]);
    coming_ =
        std::make_shared<TextureSteps>(std::vector<TextureFile>{{name + "-hd.png", PixelFormat::RGB565}});
    coming_->advance();
}

void Backdrop::loadTheater() {
    // Comes before the early return below, so the burns go even when the picture stays.
    clearCracks();
    const size_t theme = wornTheme();
    const Theater& theater = theaterFor(fight_.state.theater());
    const std::string name = backdropName(theater, mapThemes()[theme]);
    if (picture_.sheet == name + "-hd") return;
    // A picture that is still waiting to go must leave now, or the next line would overwrite it
    // and its sprite would stay in the scene.
    old_.drop();
    old_ = std::exchange(picture_, {std::make_shared<Sprite>(), name + "-hd"});
    // The sheet has to be there before the sprite asks for its frame.
    addSheet(picture_.sheet, PixelFormat::RGB565);
    picture_.sprite->setFrame(name + ".png");
    // Theatre codes count from 1. Theme 1 in the theatre with code 3 rests at height 381.
    const Point rest(511, restHeights[theme][codeOf(theater.id) - 1]);
    put(fight_.stage.scene(), picture_.sprite, rest);
    widen(*picture_.sprite, fight_.view);
    // The first picture has none to replace, so it stands in its place at once, without sound or
    // fall.
    if (old_.sprite) {
        SoundManager::playSoundEffect(Sound::BoardEnter);
        picture_.sprite->setPosition({511, 1300});
        picture_.sprite->runAction(
            act::sequence(act::moveTo(0.2f, rest), act::delay(0.1f), act::call([this] { old_.drop(); })));
    }
}

void Backdrop::leave() {
    picture_.drop();
    old_.drop();
}

// Does nothing on an empty picture, and leaves an empty one behind, so it may be called twice.
void Backdrop::Picture::drop() {
    if (!sprite) return;
    sprite->removeFromParent();
    dropSheet(sheet);
    *this = {};
}

void Backdrop::displayCrack(int crack) {
    const Theater& theater = theaterFor(fight_.state.theater());
    auto& sprite = cracks_[crack];
    // A place that is burnt already keeps its crack.
    if (sprite) return;
    sprite = Sprite::fromFrame("BurnCrack_" + std::string(theater.letter) + "/Cracks/" +
                               std::string(theater.word) + "Crack_" + std::to_string(crack) + ".png");
    constexpr int behindShields = -1;
    put(*fight_.stage.getBatchNode("CommonB"), sprite, crackPlaces[crack], 1, behindShields);
    sprite->runAction(act::fadeIn(0.5f));
}

void Backdrop::clearCracks() {
    for (auto& crack : cracks_) {
        if (crack) crack->removeFromParent();
        crack = nullptr;
    }
}
