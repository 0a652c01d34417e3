#include "Widgets/Makers.h"

#include <algorithm>

#include "App/Localisation.h"
#include "App/SoundManager.h"

Ref<BitmapLabel> makeLabel(std::string_view text, const char* font, float wrapWidth, TextAlign align) {
    return BitmapLabel::create(LocalizedString(text), LocalizedString(font), wrapWidth, align);
}

float scaleByLanguage(float usual, std::initializer_list<LanguageScale> others) {
    const LanguageCode current = getCurrentLanguage();
    for (const LanguageScale& other : others) {
        if (std::ranges::find(other.languages, current) != other.languages.end()) return other.scale;
    }
    return usual;
}

Ref<MenuItem> makeButton(std::string_view frame, std::function<void()> pressed, const PressedLook& look) {
    auto sunk = Sprite::fromFrame(frame);
    sunk->setScale(look.scale);
    sunk->setColor(look.color);
    return MenuItem::create(Sprite::fromFrame(frame), sunk, [pressed = std::move(pressed)](MenuItem&) {
        SoundManager::playSoundEffect(202);
        pressed();
    });
}

Ref<MenuItem> makeTextButton(std::string_view frame, Ref<BitmapLabel> caption, float captionScale,
                             std::function<void()> pressed, const PressedLook& look) {
    auto button = makeButton(frame, std::move(pressed), look);
    const Size size = button->contentSize();
    put(*button, std::move(caption), {size.width / 2, size.height / 2}, captionScale, 1);
    return button;
}
