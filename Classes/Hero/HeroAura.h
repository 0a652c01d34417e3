// The aura around the hero: it builds up, glows and hits whoever comes near.
#pragma once

#include "Fight/Fight.h"
#include "SkeletonAnimation/PhysicsShapeObject.h"
#include "graphics/Sprite.h"

// Its glow at rest, for the sheet "Aura". The animation of the worn design has to be loaded.
Ref<Sprite> makeAuraGlow();

class HeroAura {
public:
    HeroAura(Fight& fight, const WeakRef<PhysicsCollision_Delegate>& owner);
    ~HeroAura() { sprite_->removeFromParent(); }

    const PhysicsShapeObject& shape() const { return shape_; }
    void setHeight(float y) { sprite_->setPosition({sprite_->position().x, y}); }
    void tint(bool bright) { sprite_->setOpacity(bright ? 255 : 100); }

private:
    Ref<Sprite> sprite_;
    PhysicsShapeObject shape_;
};
