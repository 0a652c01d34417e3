#include "Hero/HeroAura.h"

#include "actions/Actions.h"

std::string_view auraFrame(DecorId design) {
    switch (design) {
        case DecorId::NebulaAura:
            return "Aura_Nebula/Aura_Loop/Aura_Loop_0.png";
        case DecorId::DiscoAura:
            return "Aura_SpacLine/Aura_Loop/Aura_Loop_0.png";
        case DecorId::ElectroAura:
            return "Aura_ElectroMag/Aura_Loop/Aura_Loop_0.png";
        default:
            return "Aura_Fire/Aura_Loop/Aura_Loop_0.png";
    }
}

HeroAura::HeroAura(Fight& fight, DecorId design, const WeakRef<PhysicsCollision_Delegate>& owner)
    : sprite_(Sprite::fromFrame(auraFrame(design))) {
    const Point place(512, 140);
    shape_.createCircleShape(112);
    shape_.setbodyPart_(BodyPart::Aura);
    shape_.setdelegate_(owner);
    shape_.setPosition(place);

    sprite_->setPosition(place);
    sprite_->setFlip(false, true);
    sprite_->setScale(0.2f);
    if (const auto sheet = fight.stage.getBatchNode("Aura")) sheet->addChild(sprite_, 0, playsOnTag);
    sprite_->runAction(act::sequence(act::scaleTo(0.3f, 1.2f), act::scaleTo(0.1f, 1), act::blink(0.3f, 10),
                                     act::callWithNode([&fight](Node& sprite) {
                                         sprite.runAction(act::repeatForever(act::animate("Aura")));
                                         fight.events.tell(AuraGlows{});
                                     })));
}
