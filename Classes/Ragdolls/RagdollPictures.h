// The pictures of a ragdoll: those that follow its bodies and what is attached to them, the weapon with its
// glow among it. Tints and shrinks run on all of them.
#pragma once

#include <vector>

#include "App/GameTypes.h"
#include "Ragdolls/RagdollLooks.h"
#include "graphics/Sprite.h"
#include "scene/Action.h"

class RagdollPictures {
public:
    RagdollPictures(Node& sheet, const RagdollLook& look, PuppetLook name);
    ~RagdollPictures();
    RagdollPictures(const RagdollPictures&) = delete;

    void follow(const Marionette& marionette, bool isBroken);
    Point place(Part part) const { return limb(part)->position(); }

    void show(bool shown);
    void giveWeapon(Side hand);
    void startGlow();
    // Falling parts lie behind the puppets that live.
    void sendBehind(bool behind);

    void playFace(std::string_view animation);
    void stopFace();

    void tint(Color color);
    // As by that punch or gear. Most elements also burn it away.
    void burn(PowerUpType cause);
    void shrink();
    void restoreColor();
    void restoreScale();

    void pause(PauseReason reason);
    void resume(PauseReason reason);

private:
    struct Limb {
        Ref<Sprite> sprite;
        Part part;
        Point offset;
    };
    struct Attached {
        Ref<Sprite> sprite;
        float scale = 1;
    };

    const Ref<Sprite>& limb(Part part) const;
    Ref<Sprite> attach(Sprite& carrier, std::string_view frame, const Seat& seat, int z, float scale = 1);
    void attachGlow(const GlowPicture& glow);
    template <class F>
    void forEach(F act) const;
    void runOnAll(const Ref<Action>& action);

    const RagdollLook& look_;
    std::vector<Limb> limbs_;  // from back to front
    std::vector<Attached> attached_;
    std::vector<Ref<Sprite>> glows_;
    Ref<Sprite> head_;
    Ref<Sprite> weapon_;
};
