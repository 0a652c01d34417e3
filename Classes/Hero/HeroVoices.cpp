/*
 * Turns requests for the hero's voice into sound. A request passes its kind's counter, cuts off
 * what general_ and attack_ hold, and a groan then also gives way to a shield, coin or power-up
 * voice still sounding. Each request that reaches isDue is counted, whether it is heard or not, so
 * asking isDue on its own shifts the rhythm.
 */
#include "Hero/HeroVoices.h"

#include "App/SoundManager.h"
#include "base/Random.h"

bool HeroVoices::isDue(HeroVoice::Kind kind) {
    // Tired voices get both their chances again after a health voice.
    if (kind == HeroVoice::Health) turns_[HeroVoice::Tired] = 0;
    const int turn = turns_[kind]++;
    switch (kind) {
        case HeroVoice::Attack:
            return turn % 10 == 0;
        case HeroVoice::Hurt:
            return turn % 2 == 0;
        case HeroVoice::Coin:
            // Heard on the second request, then on the sixth and the tenth.
            return turn % 4 == 1;
        case HeroVoice::Tired:
            return turn == 0 || turn == 2;
        default:
            return true;
    }
}

bool HeroVoices::isBusy() const {
    return SoundManager::isPlaying(shield_) || SoundManager::isPlaying(coin_) ||
           SoundManager::isPlaying(powerUp_);
}

void HeroVoices::play(const HeroVoice& voice) {
    if (voice.kind == HeroVoice::None) return;
    if (voice.noise) SoundManager::playSoundEffect(voice.noise);
    if (!isDue(voice.kind)) return;
    SoundManager::stopSoundEffect(general_);
    SoundManager::stopSoundEffect(attack_);
    const bool isGroan = voice.kind == HeroVoice::Attack || voice.kind == HeroVoice::Hurt;
    if (isGroan && isBusy()) return;
    // He is tired in another way each time.
    const int choice =
        voice.kind == HeroVoice::Tired ? (turns_[HeroVoice::Tired] > 1) : randomSource().below(voice.choices);
    // isDue has counted already, so the tired counter stands at 1 on the first request and 3 on
    // the third, which gives choices 0 and 1.
    handleOf(voice.kind) = SoundManager::playSoundEffect(voice.sound + choice);
}

void HeroVoices::endShock() { SoundManager::stopSoundEffect(shield_); }

SoundHandle& HeroVoices::handleOf(HeroVoice::Kind kind) {
    switch (kind) {
        case HeroVoice::Attack:
            return attack_;
        case HeroVoice::Shield:
            return shield_;
        case HeroVoice::Coin:
            return coin_;
        case HeroVoice::PowerUp:
            return powerUp_;
        default:
            return general_;
    }
}
