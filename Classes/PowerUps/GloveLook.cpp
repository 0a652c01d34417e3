/*
 * Builds a resting glove whose picture, anchor and mirroring suit its side.
 */
#include "PowerUps/GloveLook.h"

Ref<Sprite> GloveLook::makeSprite(Side side) const {
    auto sprite = Sprite::fromFrame(frameOf(side));
    sprite->setAnchor(anchorOf(side));
    sprite->setFlip(mirrors(side));
    return sprite;
}
