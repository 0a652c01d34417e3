// The aura around the hero: it builds up, glows and hits whoever comes near.
#pragma once

#include "Fight/Fight.h"
#include "SkeletonAnimation/PhysicsShapeObject.h"
#include "graphics/Sprite.h"

// The picture of its glow, in the sheet "Aura".
std::string_view auraFrame(DecorId design);

class HeroAura {
public:
    HeroAura(Fight& fight, DecorId design, const WeakRef<PhysicsCollision_Delegate>& owner);
    ~HeroAura() { sprite_->removeFromParent(); }

    const PhysicsShapeObject& shape() const { return shape_; }
    void setHeight(float y) { sprite_->setPosition({sprite_->position().x, y}); }
    void tint(bool bright) { sprite_->setOpacity(bright ? 255 : 100); }

private:
    Ref<Sprite> sprite_;
    PhysicsShapeObject shape_;
};
