/*
 * Swaps the cast between sessions: load() takes off the last cast with unload(), then picks a
 * loader, which fetches sheets, animations and sounds before enter() hands the new troupe to the
 * arena. loaded_ remembers what has to be given back, so it has to match what the loader fetched.
 * The arena owns the troupe, while puppets_, masks_ and boss_ merely point to it. Loading and
 * unloading both read the theater from the fight's state, so unload() has to run before the state
 * moves on to another theater.
 */
#include "Gameplay/StageCompany.h"

#include "App/SoundManager.h"
#include "App/Theaters.h"
#include "Bosses/MonsterPuppet.h"
#include "Fight/FightAnimations.h"
#include "Gameplay/Barrage.h"
#include "Gameplay/Game.h"
#include "Gameplay/MusicFades.h"
#include "Masks/MasksTroupe.h"
#include "Puppets/PuppetsTroupe.h"
#include "Widgets/UILayer.h"

static std::string sheetOf(std::string_view pattern, TheaterId id) {
    const Theater& theater = theaterFor(id);
    return std::string(pattern) + std::string(theater.word) + "1-hd";
}

void StageCompany::enterTheater() {
    const Theater& theater = theaterFor(game_.fight.state.theater());
    game_.sheets.load("PupSheet2", "WHPSheet_" + std::string(theater.letter) + "-hd");
    game_.sheets.load("MaskSheet1", sheetOf("MaskAndOcto_", theater.id));
}

void StageCompany::leaveTheater() {
    unload();
    // Hydra is among them although loadBoss() brings it in: unload() leaves that sheet in place,
    // so it goes here.
    for (const char* part : {"PupSheet2", "MaskSheet1", "Hydra"}) game_.sheets.drop(part);
}

void StageCompany::load(SessionType session) {
    // Has to come before loaded_ changes, because unload() looks there for what to release.
    unload();
    loaded_ = playOf(session);
    if (loaded_ == GamePlayState::Puppets)
        loadPuppets();
    else if (loaded_ == GamePlayState::Masks)
        loadMasks();
    else
        loadBoss();
}

template <class Enemies>
Enemies* StageCompany::enter() {
    auto enemies = std::make_unique<Enemies>(game_.fight);
    // Taken before the move, which empties the unique_ptr. It holds until the arena is given
    // something else, so unload() clears the three pointers right after arena.enter(nullptr).
    Enemies* entered = enemies.get();
    game_.arena.enter(std::move(enemies));
    return entered;
}

void StageCompany::loadPuppets() {
    const TheaterId theater = game_.fight.state.theater();
    game_.sheets.load("PupSheet1", sheetOf("PupSheet_", theater));
    loadAnimations(AnimationGroup::Puppets, theater);
    SoundManager::preloadTheaterSpecificSounds();
    puppets_ = enter<PuppetsTroupe>();
}

void StageCompany::loadMasks() {
    const TheaterId theater = game_.fight.state.theater();
    game_.sheets.find("Rocket_Blast")->setZ(2);
    loadAnimations(AnimationGroup::Masks, theater);
    loadAnimations(AnimationGroup::MaskWeapons, theater);
    SoundManager::preloadMaskSounds();
    // Session 0 opens without the warning; loadBoss() sounds it whatever the session.
    if (game_.fight.state.session > 0) SoundManager::playSoundEffect(Sound::MaskWarning);
    masks_ = enter<MasksTroupe>();
}

void StageCompany::loadBoss() {
    const TheaterId theater = game_.fight.state.theater();
    // The masks put the same sheet at 2. unload() does not put it back, so both loaders set their
    // own.
    game_.sheets.find("Rocket_Blast")->setZ(13);
    SoundManager::preloadMonsterCommonSounds();
    loadAnimations(AnimationGroup::MaskWeapons, theater);  // both bite like masks
    if (game_.fight.state.monster == MonsterType::Hydra) {
        game_.sheets.load("Hydra", "HydraSheet-hd");
        loadAnimations(AnimationGroup::Hydra, theater);
        SoundManager::preloadHydraSounds();
    } else {
        loadAnimations(AnimationGroup::Octopus, theater);
        SoundManager::preloadOctoSounds();
    }
    SoundManager::playSoundEffect(Sound::MaskWarning);
    boss_ = enter<MonsterPuppet>();
}

void StageCompany::unload() {
    const TheaterId theater = game_.fight.state.theater();
    // Weapons and enemies go first, since they use the animations and sheets that are released
    // below.
    game_.fight.weapons.clear();
    game_.arena.enter(nullptr);
    puppets_ = nullptr;
    masks_ = nullptr;
    boss_ = nullptr;
    switch (loaded_) {
        case GamePlayState::Puppets:
            unloadAnimations(AnimationGroup::Puppets, theater);
            game_.sheets.drop("PupSheet1");
            SoundManager::unloadTheaterSpecificSounds(theater);
            break;
        case GamePlayState::Masks:
            unloadAnimations(AnimationGroup::Masks, theater);
            unloadAnimations(AnimationGroup::MaskWeapons, theater);
            break;
        case GamePlayState::Boss:
            // One of the two monsters was loaded, but the state is not asked which: both are
            // released here, with the sounds of both.
            unloadAnimations(AnimationGroup::Hydra, theater);
            unloadAnimations(AnimationGroup::Octopus, theater);
            unloadAnimations(AnimationGroup::MaskWeapons, theater);
            SoundManager::unloadMonsterCommonSounds();
            SoundManager::unloadOctoSounds();
            SoundManager::unloadHydraSounds();
            break;
        case GamePlayState::BeforeFirstSession:
            break;
    }
    // A second unload() in a row then has no animations or sounds to release, as when load()
    // follows leaveTheater().
    loaded_ = GamePlayState::BeforeFirstSession;
}

void StageCompany::clearStage(SessionType next) {
    game_.fight.weapons.killAll(false);
    game_.arena.pickUps().burstLeftOver();
    if (next != SessionType::Boss) return;
    fadeMusic(game_.layer, MusicFade::ToBoss, 0.2f);
    game_.fight.events.tell(BossExpected{});
}

void StageCompany::sessionStarted() {
    game_.bags.startSession();
    game_.fight.events.tell(SessionStarted{game_.fight.state.session});
}

void StageCompany::gearTargetCame() { game_.fight.events.tell(GearTargetCame{}); }

// While spawning is held, this answers false without touching the troupe. Otherwise puppets_ is
// used untested, so the session has to be one that loaded puppets; the same goes for masks_ and
// boss_ below.
bool StageCompany::addFrontPuppets() { return !isHeld() && puppets_->addFrontPuppets(); }
bool StageCompany::addSidePuppets() { return !isHeld() && puppets_->addSidePuppets(); }
bool StageCompany::addMaskPuppets() { return !isHeld() && masks_->addMaskPuppets(); }
bool StageCompany::addMonster() {
    if (isHeld()) return false;
    boss_->enter();
    return true;
}
bool StageCompany::addSideWeapons() {
    return !isHeld() && barrage::addSideWeapons(game_.fight, randomSource());
}
int StageCompany::alive() const {
    // In a barrage the weapons are counted, even with a troupe on stage. Otherwise the troupe
    // answers; a boss counts as 0, and so does an empty stage.
    if (game_.fight.state.barrage) return game_.fight.weapons.inBarrage();
    return puppets_ ? puppets_->alive() : masks_ ? masks_->alive() : 0;
}
bool StageCompany::isHeld() const { return game_.fight.holds.spawning.any(); }

bool StageCompany::addCoins() { return game_.arena.pickUps().addCoins(); }
bool StageCompany::addPowerUp(PowerUpType type) { return game_.arena.pickUps().addPowerUp(type); }
bool StageCompany::addKey() { return game_.arena.pickUps().addKey(); }
