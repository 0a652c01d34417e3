#include "App/SoundManager.h"

#include <algorithm>
#include <initializer_list>

#include "App/GameState.h"
#include "App/StatisticsManager.h"
#include "base/Log.h"
#include "base/Random.h"

using namespace Sound;

namespace {

struct Effect {
    int number;
    const char* file;
    float gain = 1;
    float loopGain = 1;
    bool loopPitchVaries = false;
};

constexpr Effect kEffects[] = {
#define SOUND(soundNumber, name, fileName, ...) {.number = soundNumber, .file = fileName ".ogg", __VA_ARGS__},
#include "App/SoundTable.inc"
#undef SOUND
};
static_assert(std::ranges::is_sorted(kEffects, {}, &Effect::number));

// From the first number to the last; numbers between them that no sound has are left out.
struct Range {
    int first;
    int last = first;
};
using SoundSet = std::initializer_list<Range>;

constexpr SoundSet kScreenSounds = {{ClickPlain, Purchase}, {Appear, Tick}, {SpinStop, SpinSlowStop}};
constexpr SoundSet kEntrySounds = {{Entry, ColoredPot}, {VoiceEntry}};
constexpr SoundSet kCommonSounds = {
    {PunchHitShield},
    {CoinBagBurst1, ShieldAppear},
    {FirePunchEquip},
    {FightBegin, Fireworks2},
    {VoicePowerup, VoiceMonsterWin},
    {VoiceAttack0, AuraBurst},
    {Revive},
    {MaskWarning},
    {ShieldLong, PuffBegin},
    {BlastStar, BlastFruit},
    {Resume, ScoreIn},
    {Defeat},
};
// The rest stays for the next game.
constexpr SoundSet kCommonSoundsToDrop = {
    {PunchHitShield},
    {CoinBagBurst1, BoardEnter},
    {FightBegin},
    {VoicePowerup, VoiceMonsterWin},
    {VoiceAttack0, VoiceShieldHit2},
    {MaskWarning},
};
constexpr SoundSet kHitSounds = {{PunchHit1, PunchHit2}};
constexpr SoundSet kDieSounds = {{PuppetDie1, PuppetDie3}};
constexpr SoundSet kMaskSounds = {{MaskBite1, MaskFemaleGrowl}, {MaskThrow1, MaskRocketBlast}};
constexpr SoundSet kMonsterSounds = {{VoiceFear}, {DeathBlast1, DeathBlast4}};
constexpr SoundSet kOctoSounds = {{OctoAttack, OctoTentacleAttack2}};
constexpr SoundSet kHydraSounds = {{HydraEntry, HydraWeaponHits}};
constexpr SoundSet kHydraBites = {{MaskBite1, MaskBite2}};

struct TheaterSounds {
    TheaterId theater;
    Range puppets;
    Range maskWeapons;
    Range octoWeapon;
};
constexpr TheaterSounds kTheaterSounds[] = {
    {TheaterId::Indian,
     {IndianFront1Bottom, IndianSide2WeaponHits},
     {IndianMask1WeaponPunched, IndianMask2WeaponHits},
     {IndianMask2WeaponPunched, IndianMask2WeaponHits}},
    {TheaterId::Oriental,
     {OrientalFront1Bottom, OrientalSide2WeaponHits},
     {OrientalMask1WeaponPunched, OrientalMask2WeaponHits},
     {OrientalMask2WeaponPunched, OrientalMask2WeaponHits}},
    {TheaterId::European,
     {EuropeanFront1Bottom, EuropeanSide2WeaponHits},
     {EuropeanMask1WeaponPunched, EuropeanMask2WeaponHits},
     {EuropeanMask1WeaponPunched, EuropeanMask1WeaponHits}},
};

struct PowerUpSounds {
    PowerUpType type;
    SoundSet sounds;
};
constexpr PowerUpSounds kPowerUpSounds[] = {
    {PowerUpType::FirePunch, {{FirePunchStatic, FirePunchBurn}}},
    {PowerUpType::BeePunch, {{BeePunchHit, BeePunchMove}}},
    {PowerUpType::FreezePunch, {{IceHit, IceStatic}}},
    {PowerUpType::SpiderPunch, {{SpiderHit, SpiderStatic}}},
    {PowerUpType::PoisonPunch, {{PoisonHit, PoisonStatic}}},
    {PowerUpType::ElectricPunch, {{ElectricHit, ElectricStatic}}},
    {PowerUpType::LaserGear, {{LaserBurnLoop, LaserSwipe}}},
    {PowerUpType::MissileGear, {{MissileHit, MissileFlick}}},
    {PowerUpType::DnaGear, {{DnaHit, DnaStatic}}},
    {PowerUpType::ArcadeGear, {{ArcadePuppetHit, ArcadeShoot}, {ArcadeDie}}},
    {PowerUpType::AngryBombGear, {{AngryBombDie, AngryBombHit}}},
    {PowerUpType::AlienGear, {{AlienLoop, AlienWeaponPulled}}},
};

using FileStep = void (Audio::*)(const std::string&);

void forEachFile(FileStep step, SoundSet sounds) {
    for (const Range range : sounds) {
        for (const Effect& effect : kEffects) {
            if (effect.number >= range.first && effect.number <= range.last) (audio().*step)(effect.file);
        }
    }
}

void preload(SoundSet sounds) {
    forEachFile(&Audio::preloadEffect, sounds);
}

void unload(SoundSet sounds) {
    forEachFile(&Audio::unloadEffect, sounds);
}

void forTheater(TheaterId theater, FileStep step, Range TheaterSounds::*sounds) {
    const auto row = std::ranges::find(kTheaterSounds, theater, &TheaterSounds::theater);
    if (row != std::end(kTheaterSounds)) forEachFile(step, {(*row).*sounds});
}

void preloadForTheater(Range TheaterSounds::*sounds) {
    forTheater(GameState::sharedGameState().getgameTheater_(), &Audio::preloadEffect, sounds);
}

void forPowerUp(PowerUpType type, FileStep step) {
    const auto row = std::ranges::find(kPowerUpSounds, type, &PowerUpSounds::type);
    if (row != std::end(kPowerUpSounds)) forEachFile(step, row->sounds);
}

struct Track {
    const char* file;
    float volume;
};
constexpr Track kMenuTrack = {"BG_UI.ogg", 0.7f};
constexpr Track kRoundTrack = {"BG_Reg1.ogg", 0.71f};
constexpr Track kBossTrack = {"BG_Boss.ogg", 0.61f};

// The limits are doubles, which no volume ever equals: comparing with them is the same on every machine.
struct Fade {
    MusicFade fade;
    double step;
    double limit;
    void (*atEnd)() = nullptr;
};
constexpr Fade kFades[] = {
    {MusicFade::ToBoss, -0.1, 0.1, SoundManager::playBackgroundMusicBoss},
    {MusicFade::ToRound, -0.1, 0.4, SoundManager::playBackgroundMusicReg1},
    {MusicFade::DownForPowerUp, -0.1, 0.4},
    {MusicFade::UpAfterPowerUp, 0.1, 0.41},
    {MusicFade::DownForDeath, -0.1, 0.3},
    {MusicFade::UpAfterRevive, 0.1, 0.41},
    {MusicFade::DownAfterGame, -0.03, 0.2},
    {MusicFade::UpInMainMenu, 0.1, 0.6},
    {MusicFade::OutBeforeGame, -0.15, 0.2, SoundManager::stopUIMusic},
};

bool isMusicOn() {
    return StatisticsManager::sharedStatisticsManager().getInt("Music_State") == 1;
}

void playTrack(const Track& track) {
    audio().playMusic(track.file, true);
    SoundManager::setMusicVolume(track.volume);
}

const Effect* findEffect(int number) {
    const auto effect = std::ranges::lower_bound(kEffects, number, {}, &Effect::number);
    const bool isFound = effect != std::end(kEffects) && effect->number == number;
    return expect(isFound, "no sound has this number") ? effect : nullptr;
}

SoundHandle play(const Effect& effect, const EffectOptions& options) {
    // Silent, not left out: a loop is heard once the player switches the effects on.
    if (StatisticsManager::sharedStatisticsManager().getInt("SFX_State") == 1) SoundManager::muteSoundFX();
    return audio().playEffect(effect.file, options);
}

}  // namespace

SoundHandle SoundManager::playSoundEffect(int sound) {
    const Effect* effect = findEffect(sound);
    return effect ? play(*effect, {.gain = effect->gain}) : 0;
}

SoundHandle SoundManager::playSoundEffectLoop(int sound) {
    const Effect* effect = findEffect(sound);
    if (!effect) return 0;
    const bool isLow = effect->loopPitchVaries && randomSource().below(2) == 0;
    return play(*effect, {.loop = true, .pitch = isLow ? 0.8f : 1.0f, .gain = effect->loopGain});
}

SoundHandle SoundManager::playMonSoundEffect(int sound) {
    const Effect* effect = findEffect(sound);
    return effect ? play(*effect, {.gain = 0.6f}) : 0;
}

void SoundManager::playBackgroundMusicUI() {
    playTrack(kMenuTrack);
}

void SoundManager::playBackgroundMusicReg1() {
    playTrack(kRoundTrack);
}

void SoundManager::playBackgroundMusicBoss() {
    playTrack(kBossTrack);
}

void SoundManager::stopUIMusic() {
    stopMusic();
    audio().preloadMusic(kRoundTrack.file);
}

void SoundManager::resumeMusic() {
    if (isMusicOn()) audio().resumeMusic();
}

void SoundManager::setMusicVolume(float volume) {
    audio().setMusicVolume(isMusicOn() ? volume : 0);
}

void SoundManager::switchMusic(bool on) {
    StatisticsManager::sharedStatisticsManager().setValue("Music_State", on ? 1 : 2);
    if (!on) {
        pauseMusic();
        return;
    }
    // A track that began while the music was off has had no volume yet.
    for (const Track& track : {kMenuTrack, kRoundTrack, kBossTrack}) {
        if (audio().musicVolume() == 0 && audio().musicFile() == track.file) setMusicVolume(track.volume);
    }
    resumeMusic();
}

bool SoundManager::changeBGMusicVolume(MusicFade fade) {
    if (!isMusicOn()) {
        setMusicVolume(0);
        return false;
    }
    const Fade& row = *std::ranges::find(kFades, fade, &Fade::fade);
    const float volume = audio().musicVolume();
    const bool isDone = row.step < 0 ? volume < row.limit : volume > row.limit;
    if (!isDone) {
        setMusicVolume(static_cast<float>(volume + row.step));
    } else if (row.atEnd) {
        row.atEnd();
    }
    return isDone;
}

void SoundManager::preloadUISounds() {
    preload(kScreenSounds);
}
void SoundManager::preloadEntrySounds() {
    preload(kEntrySounds);
}
void SoundManager::unloadEntrySounds() {
    unload(kEntrySounds);
}
void SoundManager::preloadCommonSounds() {
    preload(kCommonSounds);
}
void SoundManager::unloadCommonSounds() {
    unload(kCommonSoundsToDrop);
}
void SoundManager::preloadDefaultHitSounds() {
    preload(kHitSounds);
}
void SoundManager::unloadDefaultHitSounds() {
    unload(kHitSounds);
}
void SoundManager::preloadDefaultDieSounds() {
    preload(kDieSounds);
}
void SoundManager::unloadDefaultDieSounds() {
    unload(kDieSounds);
}

void SoundManager::preloadTheaterSpecificSounds() {
    preloadForTheater(&TheaterSounds::puppets);
}
void SoundManager::unloadTheaterSpecificSounds(TheaterId theater) {
    forTheater(theater, &Audio::unloadEffect, &TheaterSounds::puppets);
}

void SoundManager::preloadPowerUpSounds(PowerUpType type) {
    forPowerUp(type, &Audio::preloadEffect);
}
void SoundManager::unloadPowerUpSounds(PowerUpType type) {
    forPowerUp(type, &Audio::unloadEffect);
}

void SoundManager::preloadMaskSounds() {
    preload(kMaskSounds);
    preloadForTheater(&TheaterSounds::maskWeapons);
}

void SoundManager::preloadMonsterCommonSounds() {
    preload(kMonsterSounds);
}
void SoundManager::unloadMonsterCommonSounds() {
    unload(kMonsterSounds);
}
void SoundManager::preloadOctoSounds() {
    preload(kOctoSounds);
    preloadForTheater(&TheaterSounds::octoWeapon);
}
void SoundManager::unloadOctoSounds() {
    unload(kOctoSounds);
    for (const TheaterSounds& row : kTheaterSounds) unload({row.octoWeapon});
}
void SoundManager::preloadHydraSounds() {
    preload(kHydraSounds);
    preload(kHydraBites);
}
void SoundManager::unloadHydraSounds() {
    unload(kHydraSounds);
}
