/*
 * Builds the aura's picture and the shape that stands for it in collisions. The shape has its
 * place from the start, while the sprite first swells, settles and blinks.
 */
#include "Hero/HeroAura.h"

#include "actions/Actions.h"
#include "graphics/AnimationCache.h"

// Gives an empty sprite rather than null when the animation is missing, so the aura can use its
// sprite untested.
Ref<Sprite> makeAuraGlow() {
    const auto glow = animationCache().find("Aura");
    return glow && !glow->frames.empty() ? Sprite::fromFrame(glow->frames.front())
                                         : std::make_shared<Sprite>();
}

HeroAura::HeroAura(Fight& fight, const WeakRef<PhysicsCollision_Delegate>& owner) : sprite_(makeAuraGlow()) {
    const Point place(512, 140);
    shape_.createCircleShape(112);
    shape_.setbodyPart_(BodyPart::Aura);
    shape_.setdelegate_(owner);
    shape_.setPosition(place);

    sprite_->setPosition(place);
    sprite_->setFlip(false, true);
    sprite_->setScale(0.2f);
    if (const auto sheet = fight.stage.getBatchNode("Aura")) sheet->addChild(sprite_, 0, playsOnTag);
    // Takes 0.3 + 0.1 + 0.3 = 0.7 seconds before the glow loops and AuraGlows is told.
    sprite_->runAction(act::sequence(act::scaleTo(0.3f, 1.2f), act::scaleTo(0.1f, 1), act::blink(0.3f, 10),
                                     act::callWithNode([&fight](Node& sprite) {
                                         sprite.runAction(act::repeatForever(act::animate("Aura")));
                                         fight.events.tell(AuraGlows{});
                                     })));
}
