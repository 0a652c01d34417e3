/*
 * Builds a menu item from two separate pictures of the same button, the pressed one at 0.95 of the
 * size, and plays a sound before the caller's action.
 */
#include "Widgets/TextButton.h"

#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "text/BitmapLabel.h"

static Ref<Sprite> face(std::string_view text, std::string_view frame, float scale) {
    auto sprite = Sprite::fromFrame(frame);
    sprite->setScale(scale);
    auto label = BitmapLabel::create(LocalizedString(text), LocalizedString("HeadingFont-hd.fnt"));
    Size size = sprite->contentSize();
    label->setPosition({size.width / 2, size.height / 2});
    label->setScale(0.7f);
    sprite->addChild(label);
    return sprite;
}

Ref<MenuItem> textButton(std::string_view text, std::function<void()> pressed, std::string_view frame) {
    // The action must hold a function, since calling an empty std::function throws.
    auto fire = [pressed = std::move(pressed)](MenuItem&) {
        SoundManager::playSoundEffect(202);
        pressed();
    };
    return MenuItem::create(face(text, frame, 1), face(text, frame, 0.95f), fire);
}
