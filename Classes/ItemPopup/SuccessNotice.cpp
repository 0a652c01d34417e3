/*
 * Shows a success text with a burst and sounds, then closes by itself after a short while. The
 * popup that opened it goes on from there.
 */
#include "ItemPopup/SuccessNotice.h"

#include "App/Layout.h"
#include "App/SoundManager.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "scene/Stage.h"

static constexpr float shownSeconds = 1.6f;

bool SuccessNotice::init() {
    if (!ModalPopup::init()) return false;
    // Adds no dimming of its own, since it opens over a popup that has already dimmed the screen.
    setDimming(0);
    // The back key cannot cut the notice short; the timer below closes it.
    setBackKeyEnabled(false);
    auto board = showBoard("PopUpSmall.png", {512, 255}, {.from = 0.1f, .seconds = 0.05f});
    const float scale = scaleByLanguage(1, {{{LanguageCode::Russian}, 0.9f}});
    putText(*board, makeLabel(text_, headingFont, 380), {205, 125}, scale, {360, 180});
    putBurst(*this, "Upgrade.plist", Layout{stage().windowSize()}.centered(512, 300), 2.5f);
    SoundManager::playSoundEffect(Sound::KeyMove);
    SoundManager::playSoundEffect(Sound::Purchase);
    runAction(act::sequence(act::delay(shownSeconds), act::call([this] { close(); })));
    return true;
}
