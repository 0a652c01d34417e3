/*
 * Shows a flag for each language and stores the choice as soon as one is tapped. The popup stays
 * open, so the player can change his mind; only close() tells the screens below to rewrite their
 * texts.
 */
#include "Screens/Menu/LanguageLayer.h"

#include "App/Localisation.h"
#include "App/Progress.h"
#include "App/Sheets.h"
#include "Widgets/Makers.h"

bool LanguageLayer::init() {
    if (!ModalPopup::init()) return false;
    setDimming(10);
    auto board = showBoard("PopUpBG.png", {512, 370}, {.from = 1, .to = 1, .seconds = 0});
    putText(*board, makeLabel("LANGUAGE"), {390, 462}, 1, {440, 60});
    addCloseButton(*board);

    // Two rows, as wide as the board; the more flags, the smaller.
    constexpr int inRow = (std::ssize(languages) + 1) / 2;
    // Ten flags make rows of 5, spaced 135 apart, at scale 1. Twelve would make rows of 6, spaced
    // 108 apart, at scale 0.8.
    constexpr float spacing = 540.0f / (inRow - 1);
    auto menu = Menu::create();
    board->addChild(menu);
    for (int i = 0; i < std::ssize(languages); ++i) {
        const Point place{120 + spacing * static_cast<float>(i % inRow), i < inRow ? 312 : 132};
        // Language codes start at 1, so the table must keep the order of the codes without gaps.
        auto flag = makeButton(languages[i].flag, [this, i] { choose(LanguageCode{i + 1}); });
        flags_.push_back(put(*menu, flag, place, spacing / 135));
    }
    board->addChild(tick_, 1);
    tick_->setScale(0.65f);
    markCurrent();
    return true;
}

void LanguageLayer::choose(LanguageCode language) {
    const LanguageCode previous = getCurrentLanguage();
    // Tapping the current flag changes nothing; otherwise the previous language would be
    // overwritten with the current one.
    if (language == previous) return;
    dropFonts();
    store().setValue(keys::previousLanguage, codeOf(previous));
    setCurrentLanguage(language);
    markCurrent();
}

void LanguageLayer::markCurrent() {
    for (size_t i = 0; i < flags_.size(); ++i) {
        const bool isCurrent = LanguageCode{static_cast<int>(i) + 1} == getCurrentLanguage();
        flags_[i]->setOpacity(isCurrent ? 255 : 200);
        // The offset shrinks with the flag. The tick is the board's child and the flags are the
        // menu's, so the menu must stay at the board's origin.
        if (isCurrent) tick_->setPosition(flags_[i]->position() + flags_[i]->scaleX() * Point(43, -27));
    }
}

void LanguageLayer::close() {
    // Walks up through the parents, and must do so before the base class closes the popup. A
    // second call while it is leaving tells nobody again.
    for (Node* below = isLeaving() ? nullptr : parent(); below; below = below->parent()) {
        if (auto* screen = dynamic_cast<UILayer*>(below)) screen->languageChanged();
    }
    ModalPopup::close();
}
