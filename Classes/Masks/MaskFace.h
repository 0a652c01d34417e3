// What a mask's face does: it rolls its eyes, growls, spits and bites, with the sounds and flashes of that.
#pragma once

#include <string_view>

#include "graphics/Sprite.h"
#include "sound/Audio.h"

class FightStage;
struct MaskLook;

class MaskFace {
public:
    // The mask is the face's own sprite.
    MaskFace(Sprite& mask, const MaskLook& look, FightStage& stage)
        : mask_(mask), look_(look), stage_(stage) {}
    ~MaskFace() { hush(); }

    void idle() { play("Idle"); }
    void growl();
    // It opens its mouth to throw.
    void gape();
    void flash() { playAtMouth("APPEAR"); }
    // Teeth snap before all that is on stage, and move along with the mask.
    void bite();
    void placeTeeth();
    // At once.
    void hush();

private:
    void play(std::string_view animation);
    void playAtMouth(std::string_view effect);

    Sprite& mask_;
    const MaskLook& look_;
    FightStage& stage_;
    WeakRef<Sprite> teeth_;
    SoundHandle voice_{};
    int growls_ = 0;
    int bites_ = 0;
};
