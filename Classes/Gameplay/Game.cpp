/*
 * Builds the parts of one fight, joins them through events and takes them apart again. The
 * constructor makes the parts and then listens, so that shields, lesson cues and lost or taken
 * bags reach the sessions and the bag pacing. Each tick then moves sessions, bags, arena and
 * weapons in that order, unless the state forbids it. The destructor cuts the links before it lets
 * go of what they lead to.
 */
#include "Gameplay/Game.h"

#include "App/Designs.h"
#include "App/SoundManager.h"
#include "Fight/FightAnimations.h"
#include "HeadGear/HeadGears.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"
#include "scene/Stage.h"

// Members are built in the order the header declares them, whatever the order here. Sheets and
// fight must stand before makeHero uses them, and the hero before freeze and damage take a
// reference to him. Moving a declaration can hand out a part that isn't built yet.
Game::Game(UILayer& layer)
    : layer(layer),
      stageNode(put(layer, Node::create(), -StageView(stage().windowSize()).corner())),
      sheets(*stageNode),
      fight(stage().windowSize(), *this, *this, *this),
      arena(fight),
      score(fight),
      hero(makeHero()),
      freeze(layer, fight, sheets, arena, *hero),
      damage(fight, *hero),
      backdrop(fight),
      company(*this),
      sessions(fight.state, company, randomSource()),
      bags(fight.state, sessions, offers, company, randomSource()),
      record(fight),
      rounds(*this) {
    listen();
    offers.loadPowerUpPurchased(randomSource());
    backdrop.loadGameFloor();
    SoundManager::preloadCommonSounds();
    SoundManager::preloadDefaultHitSounds();
    SoundManager::preloadDefaultDieSounds();
}

Game::~Game() {
    // The watcher captures this game, so it goes first; a hold that changes during the teardown
    // then can't reach the arena. The fight forgets the hero before his reference is dropped, and
    // the sheets go last, after hero and backdrop.
    fight.holds.watchEnemies(nullptr);
    company.leaveTheater();
    fight.setHero(nullptr);
    hero = nullptr;
    SoundManager::stopLoops();  // the last laugh goes on while the menus load
    backdrop.leave();
    unloadFightAnimations();
    sheets.dropAll();
}

void Game::listen() {
    // A hold that begins pauses the pups whatever its reason. When one ends, only HeroDying leads
    // to anything here.
    fight.holds.watchEnemies([this](FightHolds::Reason reason, bool held) {
        if (held) return arena.pausePupsWithoutGamePause();
        if (reason == FightHolds::Reason::HeroDying) arena.afterBimRevive();
    });
    fight.events.on<ShieldRaised>([this](const ShieldRaised&) { sessions.shieldRaised(); });
    fight.events.on<LessonStep>([this](const LessonStep& step) { sessions.lessonStep(step.cue); });
    // The flag tells the pacing whether the bag was lost: false when its power-up was taken, true
    // when it was missed. A bag burst by the aura counts as missed.
    fight.events.on<PowerUpTaken>([this](const PowerUpTaken&) { bags.powerUpGone(false); });
    fight.events.on<PowerUpBagMissed>([this](const PowerUpBagMissed&) { bags.powerUpGone(true); });
    fight.events.on<PowerUpBagBurstByAura>([this](const PowerUpBagBurstByAura&) { bags.powerUpGone(true); });
    fight.events.on<CoinBagMissed>([this](const CoinBagMissed&) { bags.coinBagMissed(); });
}

void Game::update(float dt) {
    const FightState& state = fight.state;
    // PowerUpScene ticks although it isn't ordinary play, but a frozen state stops that too.
    if (state.frozen || !(state.playing() || state.inGame == InGameState::PowerUpScene)) return;
    sessions.step(dt);
    bags.step();
    arena.update(dt);
    fight.weapons.update();
}

// He stands on the common sheets.
Ref<Bimzo> Game::makeHero() {
    // Runs from within the constructor's member list, so it may use only what is declared above
    // the hero, such as sheets and fight. Sheets and animations are loaded before he is created.
    loadCommonSheets();
    loadAnimations(AnimationGroup::Common, fight.state.theater());
    auto hero = Bimzo::create(fight, [this](PowerUpType gear) { return makeHeadGear(fight, gear); });
    fight.setHero(hero.get());
    return hero;
}

void Game::loadCommonSheets() {
    // Body and glove sheets depend on what is worn, but their part names stay the same, so
    // getBatchNode finds them under any outfit.
    sheets.load("BimzoBody", std::string(wornClothes().sheet));
    sheets.load("BimzoGlove", std::string(wornGlove().sheet));
    for (const auto& [part, sheet] : {
             std::pair{"BimzoHead1", "BimzoHead1-hd"},
             {"BimzoHead2", "BimzoHead2-hd"},
             {"CommonD", "CommonD-hd"},
             {"CommonHQD", "CommonHQD-hd"},
             {"CommonA", "CommonA-hd"},
             {"CommonC", "CommonC-hd"},
             {"PowerupIcons", "Icons_Powerup-hd"},
             {"CommonB", "CommonB-hd"},
             {"Rocket_Blast", "RB-hd"},
         }) {
        sheets.load(part, sheet);
    }
}

void Game::setBimAnim(BimzoAnimationType type) {
    // Both the start and the end of fear are told as HeroAfraid, before the hero changes his
    // animation; over is true only for NoFear.
    if (type == BimzoAnimationType::Fear || type == BimzoAnimationType::NoFear)
        fight.events.tell(HeroAfraid{.over = type == BimzoAnimationType::NoFear});
    hero->setBimzoAnimationType(type);
}
