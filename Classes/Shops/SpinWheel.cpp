/*
 * Shows the prizes on a turning disc and brings it to rest on a division that the caller names.
 * Pictures and key are children of the disc, so turning the disc moves them all. show() fills the
 * divisions, spin() turns without end, and stopAt() replaces that motion with a slowing one and
 * reports when it is over. One sound handle follows whichever long sound was started last.
 */
#include "Shops/SpinWheel.h"

#include <cmath>

#include "App/Progress.h"
#include "App/SoundManager.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"

namespace {

// Half a division short of restAngle(0), which is -90, so the pointer starts on the border between
// two prizes.
constexpr float startAngle = -112.5f;
constexpr Point hub{188, 192};

// By PrizeKind.
constexpr struct {
    // Null for parts, which bring their own icon, depending on power-up and part.
    const char* icon;
    float scale;
    float middle = 0.5f;  // of what the picture shows, as a part of its width
} looks[] = {{nullptr, 0.45f},
             {"Bank/PileOfCoins.png", 0.32f, 0.425f},
             {"Bank/PileOfZonts.png", 0.32f, 0.425f},
             {"Decor_Sticker_5.png", 0.56f},
             {"Decor_Sticker_1.png", 0.56f},
             {"FreeReviveIcon.png", 0.47f}};

}  // namespace

Ref<Sprite> pictureOf(const Prize& prize) {
    const auto& look = looks[codeOf(prize.kind)];
    auto picture =
        Sprite::fromFrame(look.icon ? look.icon : findPowerUp(prize.powerUp)->partIcon(prize.part));
    picture->setAnchor({look.middle, 0.5f});
    return picture;
}

SpinWheel::SpinWheel()
    : disc_(put(*this, Sprite::fromFile("SpinWheel-hd.png"), {0, 0})),
      key_(put(*disc_, Sprite::fromFrame("KeyBoxLayer.png"), hub, 1, 1)) {
    disc_->setRotation(startAngle);
    key_->setVisible(false);
}

// Divisions follow each other counter-clockwise, from the disc's right; each picture stands upright when its
// division is at the top.
void SpinWheel::show(const PrizeSet& prizes) {
    constexpr float radius = 112;
    for (size_t i = 0; i < prizes.size(); ++i) {
        // Lets show() be called again with new prizes: the old pictures leave the disc first.
        if (slots_[i]) slots_[i]->removeFromParent();
        const float degrees = 45 * static_cast<float>(i);
        const Point place{std::cos(radians(degrees)), std::sin(radians(degrees))};
        slots_[i] = put(*disc_, makeSlot(prizes[i]), hub + place * radius);
        // Undoes the disc's turn at rest. Division 0 lies to the right and is turned by 90; with
        // the disc at restAngle(0), -90, the sum is 0.
        slots_[i]->setRotation(90 - degrees);
    }
}

Ref<Node> SpinWheel::makeSlot(const Prize& prize) const {
    constexpr Point corner{-34, 36};
    auto slot = Node::create();
    put(*slot, pictureOf(prize), {0, 0}, looks[codeOf(prize.kind)].scale);
    if (prize.kind != PrizeKind::Part) return slot;
    if (prize.isNewPart()) {
        put(*slot, Sprite::fromFrame("ExclamationBg.png"), corner, 0.8f);
    } else {
        const std::string key = findPowerUp(prize.powerUp)->partKey(prize.part);
        // Read when the slot is made, so a part won later shows only after another show().
        const int copies = stored(key);
        put(*slot, Sprite::fromFrame("PartCounBG.png"), corner, 0.8f);
        put(*slot, makeLabel(std::to_string(copies), brownFont), corner);
    }
    return slot;
}

void SpinWheel::spin() {
    // A second start would add another endless turn and lose the handle of the sound that is
    // already looping.
    if (isSpinning_) return;
    isSpinning_ = true;
    key_->setVisible(false);
    disc_->setRotation(startAngle);
    disc_->runAction(act::repeatForever(act::rotateBy(2, 360)));
    sound_ = SoundManager::playSoundEffectLoop(Sound::SpinLoop);
}

void SpinWheel::stopAt(int division, std::function<void()> stopped) {
    isSpinning_ = false;
    key_->setVisible(true);
    disc_->stopAllActions();
    SoundManager::stopSoundEffect(sound_);
    SoundManager::playSoundEffect(Sound::SpinStop);
    sound_ = SoundManager::playSoundEffect(Sound::SpinSlowStop);

    // On to the end of this turn, then ever slower to the division.
    const float turned = std::fmod(disc_->rotation() - startAngle, 360.0f);
    // Drops the full turns but keeps the visible place, so that the rest can be reckoned from
    // startAngle.
    disc_->setRotation(startAngle + turned);
    // Positive for every division, from 11.25 for 0 to 168.75 for 7, so the wheel never turns
    // back.
    const float half = (restAngle(division) - startAngle) / 2;
    const auto turn = [](float degrees, float secondsOfTurn) {
        // Turns the speed, given as seconds for a full turn, into a duration: 90 degrees at 3
        // seconds a turn take 0.75.
        return act::rotateBy(degrees / 360 * secondsOfTurn, degrees);
    };
    disc_->runAction(
        act::sequence(turn(360 - turned, 3), turn(half, 7), turn(half, 10), act::call(std::move(stopped))));
}

void SpinWheel::onExitStage() {
    // The loop would not end by itself if the wheel left while spinning.
    SoundManager::stopSoundEffect(sound_);
    Node::onExitStage();
}
