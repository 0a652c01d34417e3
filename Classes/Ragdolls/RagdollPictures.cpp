/*
 * Builds the sprites of one ragdoll, and moves, tints, shrinks and pauses them together. The
 * constructor puts a sprite for each limb on the sheet, hangs the attached pictures and the weapon
 * on those limbs, and the glow on the weapon. follow() then copies the places of the bodies to the
 * limb sprites alone, since the rest ride along as their children. Colour and scale effects go
 * through forEach(), which visits limbs and attached pictures but not the glows; restoreColor()
 * and restoreScale() bring the sprites back.
 */
#include "Ragdolls/RagdollPictures.h"

#include <algorithm>
#include <string>

#include "PowerUps/PowerUpPlan.h"
#include "actions/Actions.h"

// The look is kept by reference, so it must outlive this object.
RagdollPictures::RagdollPictures(Node& sheet, const RagdollLook& look, PuppetLook name) : look_(look) {
    const bool mirrored = isMirrored(name);
    auto seatOf = [&](const Seat& seat) { return mirrored ? seat.mirrored() : seat; };
    auto frameOf = [&](std::string_view part) {
        return std::string(look.parts) + std::string(part) + ".png";
    };
    for (const LimbPicture& picture : look.limbs) {
        const bool isHead = picture.part == Part::Head;
        auto sprite = Sprite::fromFrame(isHead ? std::string(look.face) : frameOf(picture.frame));
        sheet.addChild(sprite);
        limbs_.push_back(
            {sprite, picture.part, {mirrored ? -picture.offset.x : picture.offset.x, picture.offset.y}});
    }
    head_ = limb(Part::Head);
    for (const AttachedPicture& picture : look.attached) {
        attach(*limb(picture.carrier), frameOf(picture.frame), seatOf(picture.seat), picture.z);
    }
    const WeaponPicture& weapon = look.weapon;
    weapon_ = attach(*limb(weapon.arm), weapon.frame, seatOf(weapon.seat), weapon.z, weapon.scale);
    // Comes after the weapon is attached, so that it is flipped too, and before the glows exist.
    if (mirrored) forEach([](Sprite& sprite) { sprite.setFlip(true); });
    attachGlow(look.glow);
    // A front puppet's weapon leaves its seat on the arm for the hand, and its flip is set anew
    // there.
    if (isFront(name)) giveWeapon(Side::Left);
}

RagdollPictures::~RagdollPictures() {
    // Attached pictures hang on the limbs, so they leave the sheet with them.
    for (const Limb& limb : limbs_) limb.sprite->removeFromParent();
}

// The part must be among the look's limbs. If two limbs share a part, the first one is returned.
const Ref<Sprite>& RagdollPictures::limb(Part part) const {
    return std::ranges::find(limbs_, part, &Limb::part)->sprite;
}

Ref<Sprite> RagdollPictures::attach(Sprite& carrier, std::string_view frame, const Seat& seat, int z,
                                    float scale) {
    auto sprite = Sprite::fromFrame(frame);
    sprite->setPosition(seat.place(carrier.contentSize(), sprite->contentSize()));
    sprite->setScale(scale);
    carrier.addChild(sprite, z);
    attached_.push_back({sprite, scale});
    return sprite;
}

void RagdollPictures::attachGlow(const GlowPicture& glow) {
    const Size weapon = weapon_->contentSize();
    // The second glow sits as far below the weapon's middle as the first sits above it, upside
    // down.
    for (int end : {1, -1}) {
        if (end < 0 && !glow.atBothEnds) break;
        auto sprite = std::make_shared<Sprite>();
        sprite->setPosition(Point(weapon.width / 2 + glow.offset.x, weapon.height / 2 + end * glow.offset.y));
        sprite->setScale(glow.scale);
        sprite->setFlip(false, end < 0);
        weapon_->addChild(sprite, 1);
        glows_.push_back(sprite);
    }
}

template <class F>
void RagdollPictures::forEach(F act) const {
    for (const Limb& limb : limbs_) act(*limb.sprite);
    for (const Attached& attached : attached_) act(*attached.sprite);
}

void RagdollPictures::follow(const Marionette& marionette, bool isBroken) {
    for (const Limb& limb : limbs_) {
        const auto [position, rotation] = marionette.place(limb.part);
        if (!isBroken) {
            limb.sprite->setPosition(position + limb.offset);
            limb.sprite->setRotation(rotation.value);
            continue;
        }
        const bool isHead = limb.part == Part::Head;
        // Once broken, parts up to Skirt in the order of Part keep a twentieth of their turn, so
        // 40 degrees become 2. Later parts turn fully.
        const bool tumbles = limb.part > Part::Skirt;
        limb.sprite->setPosition(position - Point(0, isHead ? look_.brokenHeadDrop : 0));
        limb.sprite->setRotation(rotation.value * (tumbles ? 1 : 0.05f));
    }
}

void RagdollPictures::show(bool shown) {
    for (const Limb& limb : limbs_) limb.sprite->setVisible(shown);
}

void RagdollPictures::giveWeapon(Side hand) {
    const bool left = hand == Side::Left;
    const Ref<Sprite>& forearm = limb(left ? Part::LtForearm : Part::RtForearm);
    // Must come before the search for a hand: on a forearm without one, the weapon itself could be
    // the first child and would become its own holder.
    weapon_->detachFromParent();
    // A look without hands holds it with its arms.
    Ref<Sprite> holder = forearm;
    if (!forearm->children().empty()) holder = std::static_pointer_cast<Sprite>(forearm->children().front());
    const Size size = holder->contentSize();
    const WeaponPicture& weapon = look_.weapon;
    // With a grip.x of 4 and a holder 20 wide, the weapon sits at 14 in the left hand and at 6 in
    // the right.
    weapon_->setPosition(
        {size.width / 2 + (left ? weapon.grip.x : -weapon.grip.x), size.height / 2 + weapon.grip.y});
    const bool turnedOver = weapon.turnedOverIn == hand;
    weapon_->setFlip(turnedOver);
    // The glows were not flipped with the weapon, so their side is set here. Their height and
    // vertical flip stay, which keeps the two ends apart.
    for (const auto& glow : glows_) {
        const float x = turnedOver ? -look_.glow.offset.x : look_.glow.offset.x;
        glow->setPosition({weapon_->contentSize().width / 2 + x, glow->position().y});
        glow->setFlip(turnedOver, glow->flipY());
    }
    holder->addChild(weapon_, weapon.z);
}

void RagdollPictures::startGlow() {
    for (const auto& glow : glows_) {
        // Keeps a second call from running two animations on one glow.
        glow->stopAllActions();
        glow->runAction(act::repeatForever(act::animate(look_.glow.animation)));
    }
}

void RagdollPictures::sendBehind(bool behind) {
    for (const Limb& limb : limbs_) limb.sprite->setZ(behind ? -1 : 0);
}

void RagdollPictures::playFace(std::string_view animation) {
    head_->runAction(act::repeatForever(act::animate(animation)));
}
void RagdollPictures::stopFace() {
    // Ends whatever else runs on the head as well, such as a tint.
    head_->stopAllActions();
    head_->setFrame(look_.face);
}

void RagdollPictures::runOnAll(const Ref<Action>& action) {
    forEach([&](Sprite& sprite) { sprite.runAction(action); });
}

void RagdollPictures::tint(Color color) { runOnAll(act::tintTo(0.05f, color)); }

void RagdollPictures::burn(PowerUpType cause) {
    const Element* element = findElement(cause);
    if (element && element->burnsAway) {
        const auto blacken = act::tintTo(0.2f, soot);
        // Takes 0.46 seconds in all and ends at scale 0 with the default colour, so restoreScale()
        // is needed before the puppet can be seen again.
        const auto burnAway = act::sequence(blacken, act::scaleTo(0.15f, 0.9f), act::scaleTo(0.05f, 0.6f),
                                            act::scaleTo(0.05f, 0), act::tintTo(0.01f, {}));
        forEach([&](Sprite& sprite) {
            const bool staysLarge = look_.onlyHeadBurnsAway && &sprite != head_.get();
            sprite.runAction(staysLarge ? blacken : burnAway);
        });
        return;
    }
    std::vector<Ref<Action>> steps;
    // The tints run one after another. With the default shotBurn, soot and one other colour take
    // 0.85 seconds.
    for (const Color color : deathTints(cause))
        steps.push_back(act::tintTo(color == soot ? look_.shotBurn : 0.05f, color));
    runOnAll(act::sequence(steps));
}

void RagdollPictures::shrink() {
    const float step = look_.shrinkStep;
    // Four equal steps, one second in all at the default shrinkStep. The sprites stay at 0.2
    // afterwards.
    runOnAll(act::sequence(act::scaleTo(step, 0.9f), act::scaleTo(step, 0.6f), act::scaleTo(step, 0.4f),
                           act::scaleTo(step, 0.2f)));
}

void RagdollPictures::restoreColor() {
    forEach([](Sprite& sprite) {
        // A tint still running would overwrite the colour set next. This also halts a shrink
        // midway, so call it before restoreScale(), which stops nothing.
        sprite.stopAllActions();
        sprite.setColor({});
    });
}

void RagdollPictures::restoreScale() {
    for (const Limb& limb : limbs_) limb.sprite->setScale(1);
    // Attached pictures can have a scale of their own, so 1 would be wrong for them.
    for (const Attached& attached : attached_) attached.sprite->setScale(attached.scale);
}

void RagdollPictures::pause(PauseReason reason) {
    forEach([&](Sprite& sprite) { sprite.pause(reason); });
    for (const auto& glow : glows_) glow->pause(reason);
}
void RagdollPictures::resume(PauseReason reason) {
    forEach([&](Sprite& sprite) { sprite.resume(reason); });
    for (const auto& glow : glows_) glow->resume(reason);
}
