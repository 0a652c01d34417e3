/*
 * Keeps up to three animated sprites on one arm's glove: the power-up's glove, the aura's glow and
 * the magnet's rings. Each is put into its sheet by add and stays null while it isn't worn, so the
 * other methods test before they touch it. The caller passes the moving glove to follow, which
 * copies its place and turn; dress hands the same things to an arm drawn by a skeleton instead.
 */
#include "Hero/GloveDressing.h"

#include <cmath>

#include "Hero/HeroAura.h"
#include "SkeletonAnimation/SkeletonCharacter.h"
#include "actions/Actions.h"

static constexpr float auraScale = 0.43f;
static constexpr float magnetScale = 0.6f;

static void drop(Ref<Sprite>& sprite) {
    if (sprite) sprite->removeFromParent();
    sprite = nullptr;
}

GloveDressing::~GloveDressing() {
    for (Ref<Sprite>* sprite : {&glove_, &aura_, &magnet_}) drop(*sprite);
}

Ref<Sprite> GloveDressing::add(std::string_view sheetName, const Ref<Sprite>& sprite,
                               std::string_view animation, int z) {
    const Ref<Node> sheet = stage_.getBatchNode(sheetName);
    if (!sheet) return nullptr;
    sheet->addChild(sprite, z, playsOnTag);
    // What is put on while the arm is hidden has to start hidden too, as setVisible only reaches
    // the sprites that exist when it is called.
    sprite->setOpacity(isVisible_ ? 255 : 0);
    sprite->runAction(act::repeatForever(act::animate(animation)));
    return sprite;
}

// Null takes the power-up's glove off. The look is kept by pointer and not owned, so it has to
// outlive its wearing.
void GloveDressing::wear(const GloveLook* look) {
    drop(glove_);
    look_ = look;
    if (!look) return;
    const auto sprite = look->makeSprite(side_);
    if (look->upright) sprite->setAnchor(look->upright->anchor);
    glove_ = add(look->sheet, sprite, look->upright ? look->upright->animation : look->animationOf(side_), 1);
}

void GloveDressing::addAura() {
    drop(aura_);
    const auto sprite = makeAuraGlow();
    sprite->setScale(auraScale);
    // The anchor is mirrored for the right side: 1 - 0.87 = 0.13.
    sprite->setAnchor({side_ == Side::Left ? 0.87f : 0.13f, 0.48f});
    aura_ = add("Aura", sprite, "Aura", 0);
}
void GloveDressing::removeAura() { drop(aura_); }

void GloveDressing::addMagnet() {
    drop(magnet_);
    const auto sprite = Sprite::fromFrame("Coin Magnet/Coin_Magnet_0.png");
    sprite->setScale(magnetScale);
    sprite->setAnchor({side_ == Side::Left ? 0.75f : 0.25f, 0.472f});
    magnet_ = add("CommonB", sprite, "COIN_MAGNET", side_ == Side::Left ? 1 : 2);
}
void GloveDressing::removeMagnet() { drop(magnet_); }

void GloveDressing::dress(SkeletonCharacter& arm, std::string_view part, const Sprite& glove) const {
    // What lies on the tip of the fist here is told from the middle of the glove there.
    const auto fromMiddle = [&](const Sprite& worn) {
        const Size size = worn.contentSize();
        const Point way = (Point(0.5f, 0.5f) - glove.anchor()) *
                          Point(glove.contentSize().width, glove.contentSize().height);
        // Turns a distance in the plain glove's units into a share of the worn picture's drawn
        // size. With a plain glove 100 wide anchored at x 0.75, the way is -25; a worn picture 200
        // wide at scale 0.5 is drawn 100 wide, so its anchor moves by -0.25.
        return worn.anchor() + way / (Point(size.width, size.height) * worn.scaleX());
    };
    constexpr int z = 8;
    if (look_) {
        // A new sprite is measured here, since glove_ may carry the upright anchor, which belongs
        // to another animation.
        arm.playPunchVFX(look_->animationOf(side_), part, 1, z, look_->mirrors(side_),
                         fromMiddle(*look_->makeSprite(side_)));
    }
    if (aura_) arm.playPunchVFX("Aura", part, auraScale, z, false, fromMiddle(*aura_));
    if (magnet_) arm.playMagnetVFX("COIN_MAGNET", part, magnetScale, false, fromMiddle(*magnet_));
}

void GloveDressing::setVisible(bool visible) {
    isVisible_ = visible;
    for (const auto& sprite : {glove_, aura_, magnet_}) {
        if (sprite) sprite->setOpacity(visible ? 255 : 0);
    }
}

void GloveDressing::follow(const Node& glove) {
    for (const auto& sprite : {glove_, aura_, magnet_}) {
        if (!sprite) continue;
        // The sprites lie in different sheets, so the position goes through each one's own parent.
        // The glove must have a parent itself.
        sprite->setPosition(glove.parent()->toOther(*sprite->parent(), glove.position()));
        sprite->setRotation(glove.rotation());
    }
    // A worn glove implies a look, because wear sets both, so look_ can be read once glove_ is
    // there.
    if (!glove_ || !look_->upright) return;
    const float outward = side_ == Side::Left ? 1.0f : -1.0f;
    const float angle = -radians(glove.rotation());
    const Point tail = look_->upright->tail * Point(std::cos(angle), std::sin(angle));
    // At rotation 0 the cosine is 1 and the sine 0: the left glove moves back along x by the tail,
    // the right one forward, and both rise by 10. The rise fades to nothing as the fist turns to
    // 90 degrees.
    glove_->setPosition(glove_->position() - outward * tail + Point(0, 10 * std::cos(angle)));
    glove_->setRotation(glove.rotation() + 90 * outward);
}
