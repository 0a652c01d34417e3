/*
 * Maps sound numbers to files and plays, loads or unloads them through the shared Audio object.
 * Effects stand in a table built from SoundTable.inc: playing looks up one number, while the
 * loading methods walk ranges of numbers and hand each file to an Audio method passed as a
 * pointer. Music has three tracks with volumes of their own; a fade moves the volume one step per
 * call and may start or stop a track at its end. Both switches are read from the progress store at
 * each use, so no copy here can go stale.
 */
#include "App/SoundManager.h"

#include <algorithm>
#include <initializer_list>

#include "App/GameState.h"
#include "App/PowerUps.h"
#include "App/Progress.h"
#include "base/Log.h"
#include "base/Random.h"

using namespace Sound;

namespace {

// Extra arguments in the sound table set fields by name and must follow the order here. Single
// plays use gain, loops use loopGain, and loopPitchVaries matters to loops alone.
struct Effect {
    int number;
    const char* file;
    float gain = 1;
    float loopGain = 1;
    bool loopPitchVaries = false;
};

constexpr Effect effectTable[] = {
#define SOUND(soundNumber, name, fileName, ...) {.number = soundNumber, .file = fileName ".ogg", __VA_ARGS__},
#include "App/SoundTable.inc"
#undef SOUND
};
// findEffect searches by halving, which works on a sorted table alone, so a sound listed out of
// order stops the build.
static_assert(std::ranges::is_sorted(effectTable, {}, &Effect::number));

// From the first number to the last; numbers between them that no sound has are left out.
struct Range {
    int first;
    int last = first;
};
using SoundSet = std::initializer_list<Range>;

// Both ends belong to a range, so a new sound numbered between them joins the set by itself.
constexpr SoundSet screenSounds = {{ClickPlain, Purchase}, {Appear, Tick}, {SpinStop, SpinSlowStop}};
constexpr SoundSet entrySounds = {{Entry, ColoredPot}, {VoiceEntry}};
constexpr SoundSet commonSounds = {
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
constexpr SoundSet commonSoundsToDrop = {
    {PunchHitShield},
    {CoinBagBurst1, BoardEnter},
    {FightBegin},
    {VoicePowerup, VoiceMonsterWin},
    {VoiceAttack0, VoiceShieldHit2},
    {MaskWarning},
};
constexpr SoundSet hitSounds = {{PunchHit1, PunchHit2}};
constexpr SoundSet dieSounds = {{PuppetDie1, PuppetDie3}};
constexpr SoundSet maskSounds = {{MaskBite1, MaskFemaleGrowl}, {MaskThrow1, MaskRocketBlast}};
constexpr SoundSet monsterSounds = {{VoiceFear}, {DeathBlast1, DeathBlast4}};
constexpr SoundSet octoSounds = {{OctoAttack, OctoTentacleAttack2}};
constexpr SoundSet hydraSounds = {{HydraEntry, HydraWeaponHits}};
// Apart from hydraSounds, since preloadHydraSounds loads both sets and unloadHydraSounds drops
// just the other one.
constexpr SoundSet hydraBites = {{MaskBite1, MaskBite2}};

struct TheaterSounds {
    TheaterId theater;
    Range puppets;
    Range maskWeapons;
    Range octoWeapon;
};
// octoWeapon repeats sounds of a mask's weapon: the second mask's for the first two theatres, the
// first mask's for the European one.
constexpr TheaterSounds theaterSounds[] = {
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

using FileStep = void (Audio::*)(const std::string&);

// Hands over the file of each row whose number lies in a range, ends included: {PuppetDie1,
// PuppetDie3} takes in everything from the first to the third. Where ranges overlap, the shared
// files are handed over twice.
void forEachFile(FileStep step, SoundSet sounds) {
    for (const Range range : sounds) {
        for (const Effect& effect : effectTable) {
            if (effect.number >= range.first && effect.number <= range.last) (audio().*step)(effect.file);
        }
    }
}

void preload(SoundSet sounds) { forEachFile(&Audio::preloadEffect, sounds); }

void unload(SoundSet sounds) { forEachFile(&Audio::unloadEffect, sounds); }

// The member pointer says which range of the row is meant, so one lookup serves puppets, masks and
// the octo weapon. A theatre without a row is passed over.
void forTheater(TheaterId theater, FileStep step, Range TheaterSounds::*sounds) {
    const auto row = std::ranges::find(theaterSounds, theater, &TheaterSounds::theater);
    if (row != std::end(theaterSounds)) forEachFile(step, {(*row).*sounds});
}

void preloadForTheater(Range TheaterSounds::*sounds) {
    // The theatre is asked for at the moment of the call, so the game must have settled on one
    // before its sounds are loaded.
    forTheater(GameState::sharedGameState().getgameTheater_(), &Audio::preloadEffect, sounds);
}

void forPowerUp(const PowerUp& powerUp, FileStep step) {
    for (const SoundRange range : powerUp.sounds) forEachFile(step, {{range.first, range.last}});
}

void forPowerUp(PowerUpType type, FileStep step) {
    if (const PowerUp* powerUp = findPowerUp(type)) forPowerUp(*powerUp, step);
}

struct Track {
    const char* file;
    float volume;
};
constexpr Track menuTrack = {"BG_UI.ogg", 0.7f};
constexpr Track roundTrack = {"BG_Reg1.ogg", 0.71f};
constexpr Track bossTrack = {"BG_Boss.ogg", 0.61f};

// The limits are doubles, which no volume ever equals: comparing with them is the same on every machine.
struct Fade {
    MusicFade fade;
    double step;
    double limit;
    void (*atEnd)() = nullptr;
};
// Every MusicFade needs a row, because changeBGMusicVolume uses the row it finds without checking.
// The sign of the step decides on which side of the limit the fade is done.
constexpr Fade fades[] = {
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

void playTrack(const Track& track) {
    audio().playMusic(track.file, true);
    // Goes through setMusicVolume after the start, so that a track begun with the music switched
    // off runs at 0 instead of its own volume.
    SoundManager::setMusicVolume(track.volume);
}

// The search stops at the first number that isn't below the wanted one. With sounds 3 and 7,
// asking for 5 lands on 7, and the comparison turns that into null; the callers then answer with
// handle 0.
const Effect* findEffect(int number) {
    const auto effect = std::ranges::lower_bound(effectTable, number, {}, &Effect::number);
    const bool isFound = effect != std::end(effectTable) && effect->number == number;
    return expect(isFound, "no sound has this number") ? effect : nullptr;
}

SoundHandle play(const Effect& effect, const EffectOptions& options) {
    // Silent, not left out: a loop is heard once the player switches the effects on.
    audio().setEffectsVolume(SoundManager::isSoundFXOn() ? 1 : 0);
    return audio().playEffect(effect.file, options);
}

}  // namespace

// Any stored value but 0 counts as off here, while isMusicOn asks for exactly 1. A stored 0
// therefore means effects on but music off.
bool SoundManager::isSoundFXOn() { return stored(keys::effects) == 0; }

bool SoundManager::isMusicOn() { return stored(keys::music) == 1; }

SoundHandle SoundManager::playSoundEffect(int sound) {
    const Effect* effect = findEffect(sound);
    return effect ? play(*effect, {.gain = effect->gain}) : 0;
}

SoundHandle SoundManager::playSoundEffectLoop(int sound) {
    const Effect* effect = findEffect(sound);
    if (!effect) return 0;
    // A sound marked for it starts at the lower pitch, 0.8, half of the time.
    const bool isLow = effect->loopPitchVaries && randomSource().below(2) == 0;
    return play(*effect, {.loop = true, .pitch = isLow ? 0.8f : 1.0f, .gain = effect->loopGain});
}

SoundHandle SoundManager::playMonSoundEffect(int sound) {
    const Effect* effect = findEffect(sound);
    // The gain is fixed at 0.6, whatever the table says for this sound.
    return effect ? play(*effect, {.gain = 0.6f}) : 0;
}

void SoundManager::switchSoundFX(bool on) {
    store().setValue(keys::effects, on ? 0 : 1);
    audio().setEffectsVolume(on ? 1 : 0);
}

void SoundManager::playBackgroundMusicUI() { playTrack(menuTrack); }

void SoundManager::playBackgroundMusicReg1() { playTrack(roundTrack); }

void SoundManager::playBackgroundMusicBoss() { playTrack(bossTrack); }

// Also ends the OutBeforeGame fade, so the round's track is asked for as soon as the menu's has
// faded out.
void SoundManager::stopUIMusic() {
    stopMusic();
    audio().preloadMusic(roundTrack.file);
}

void SoundManager::resumeMusic() {
    if (isMusicOn()) audio().resumeMusic();
}

void SoundManager::setMusicVolume(float volume) { audio().setMusicVolume(isMusicOn() ? volume : 0); }

void SoundManager::switchMusic(bool on) {
    // Stored first, because setMusicVolume and resumeMusic below ask for the switch and would
    // still find it off.
    store().setValue(keys::music, on ? 1 : 2);
    if (!on) {
        pauseMusic();
        return;
    }
    // A track that began while the music was off has had no volume yet.
    for (const Track& track : {menuTrack, roundTrack, bossTrack}) {
        // A volume above 0 stays as it is, for instance one left halfway through a fade.
        if (audio().musicVolume() == 0 && audio().musicFile() == track.file) setMusicVolume(track.volume);
    }
    resumeMusic();
}

bool SoundManager::changeBGMusicVolume(MusicFade fade) {
    if (!isMusicOn()) {
        setMusicVolume(0);
        return false;
    }
    const Fade& row = *std::ranges::find(fades, fade, &Fade::fade);
    const float volume = audio().musicVolume();
    // DownForPowerUp from 0.71 goes to 0.61, 0.51, 0.41 and 0.31 in four calls. The fifth finds
    // 0.31 below the limit of 0.4, changes nothing and answers true, so the last volume set lies a
    // little beyond the limit.
    const bool isDone = row.step < 0 ? volume < row.limit : volume > row.limit;
    if (!isDone) {
        setMusicVolume(static_cast<float>(volume + row.step));
    } else if (row.atEnd) {
        // Runs in the same call that answers true. One call more after ToBoss would start fading
        // the boss track itself, so the caller has to stop here.
        row.atEnd();
    }
    return isDone;
}

void SoundManager::preloadUISounds() { preload(screenSounds); }
void SoundManager::preloadEntrySounds() { preload(entrySounds); }
void SoundManager::unloadEntrySounds() { unload(entrySounds); }
void SoundManager::preloadCommonSounds() { preload(commonSounds); }
void SoundManager::unloadCommonSounds() { unload(commonSoundsToDrop); }
void SoundManager::preloadDefaultHitSounds() { preload(hitSounds); }
void SoundManager::unloadDefaultHitSounds() { unload(hitSounds); }
void SoundManager::preloadDefaultDieSounds() { preload(dieSounds); }
void SoundManager::unloadDefaultDieSounds() { unload(dieSounds); }

void SoundManager::preloadTheaterSpecificSounds() { preloadForTheater(&TheaterSounds::puppets); }
void SoundManager::unloadTheaterSpecificSounds(TheaterId theater) {
    forTheater(theater, &Audio::unloadEffect, &TheaterSounds::puppets);
}

void SoundManager::preloadPowerUpSounds(PowerUpType type) { forPowerUp(type, &Audio::preloadEffect); }
void SoundManager::unloadPowerUpSounds(PowerUpType type) { forPowerUp(type, &Audio::unloadEffect); }
void SoundManager::unloadPowerUpSounds() {
    // Goes through the whole catalogue, so nobody has to remember which power-ups were loaded.
    for (const PowerUp& powerUp : powerUps()) forPowerUp(powerUp, &Audio::unloadEffect);
}

void SoundManager::preloadMaskSounds() {
    preload(maskSounds);
    preloadForTheater(&TheaterSounds::maskWeapons);
}

void SoundManager::preloadMonsterCommonSounds() { preload(monsterSounds); }
void SoundManager::unloadMonsterCommonSounds() { unload(monsterSounds); }
void SoundManager::preloadOctoSounds() {
    preload(octoSounds);
    preloadForTheater(&TheaterSounds::octoWeapon);
}
void SoundManager::unloadOctoSounds() {
    unload(octoSounds);
    // Drops the weapon sounds of every theatre, so it works even when the current theatre is no
    // longer the one they were loaded for.
    for (const TheaterSounds& row : theaterSounds) unload({row.octoWeapon});
}
void SoundManager::preloadHydraSounds() {
    preload(hydraSounds);
    preload(hydraBites);
}
void SoundManager::unloadHydraSounds() { unload(hydraSounds); }
