// What the hero says and groans. He doesn't comment everything: each kind of voice has its own rhythm, and a
// new one cuts the last one short.
#pragma once

#include <array>

#include "Hero/HeroAnimations.h"
#include "sound/Audio.h"

class HeroVoices {
public:
    void play(const HeroVoice& voice);
    // After a shield's shock.
    void endShock();
    // Voices that nothing else may talk over.
    bool isBusy() const;

    // Whether the next voice of this kind is heard.
    bool isDue(HeroVoice::Kind kind);

private:
    SoundHandle& handleOf(HeroVoice::Kind kind);

    std::array<int, HeroVoice::Victory + 1> turns_{};
    SoundHandle general_ = 0;
    SoundHandle attack_ = 0;
    SoundHandle shield_ = 0;
    SoundHandle coin_ = 0;
    SoundHandle powerUp_ = 0;
};
