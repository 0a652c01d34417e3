/*
 * Runs one power-up from its preparation until it has left the hero. The scene calls prepare(),
 * putGearOn() for a head gear, attractCoins() and then start(), whose clock calls tick() until
 * end(). From there gear leaves through takeGearOff(), and a punch through the PunchTakenOff event
 * and showPunchOff(), while stop() cuts everything short. Holds kept as members block spawning,
 * touches, enemies and specials, and each way out gives them back at its own moments.
 */
#include "Gameplay/Show/PowerUpRun.h"

#include "App/PowerUps.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "Gameplay/Game.h"
#include "Gameplay/Show/Cues.h"
#include "Gameplay/Show/Display.h"
#include "Gameplay/Show/Flashes.h"
#include "Gameplay/Show/GearHints.h"
#include "Missions/PowerUpProgress.h"
#include "PowerUps/PowerUpPlan.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"

using enum PowerUpType;

PowerUpRun::PowerUpRun(Game& game, Display& display, GearHints& hints)
    : game_(game), display_(display), hints_(hints), clock_(game) {
    game.fight.events.on<PunchRunsOut>([this](const PunchRunsOut& end) {
        // The news may come more than once: the freeze is taken the first time and kept, and it is
        // given back if the end is given up.
        if (end.givenUp)
            freeze_.reset();
        else if (!freeze_)
            freeze_ = game_.fight.holds.freeze.take();
    });
    game.fight.events.on<PunchTakenOff>([this](const PunchTakenOff& off) {
        // Cleared here because stopAttracting() takes the effect off the gloves but leaves their
        // flag standing until they are gone.
        game_.fight.state.worn.magneticGloves = false;
        Troupe* troupe = game_.arena.troupe();
        if (troupe && isPunch(off.punch)) troupe->resetPupFor2HitPunches();
        if (off.inShow) showPunchOff();
    });
}

void PowerUpRun::prepare(PowerUpType type) {
    type_ = type;
    // Kept past the end of the clock for gear and punches: their leaving shows let it go, while
    // for a special end() does.
    specials_ = game_.fight.holds.specials.take();
    if (isSpecial(type)) game_.fight.state.worn.special = type;
    if (type == CoinShower) swingGlows();
    // Punches, gear and DoubleScore raise the multiplier; the other specials leave it alone.
    if (!isSpecial(type) || type == DoubleScore)
        multiplier_ = display_.multiplier().raise(findPowerUp(type)->multiplier, Multiplier::Sparkle::Always);
}

void PowerUpRun::putGearOn(PowerUpType gear) {
    game_.hero->addNewHeadGear(gear);
    display_.hearts().flipHealthBoardToHeadgear();
    hints_.start(gear);
}

void PowerUpRun::swingGlows() {
    // The glows swing as mirror images. With side -1 one starts at -60 degrees and goes to 0, 60,
    // 0 and -60, so the round of 20 seconds ends where it began and repeats without a jump.
    float side = -1;
    for (const auto& glow : game_.backdrop.glows()) {
        glow->setAnchor({0.5f, 0.21f});
        glow->setScale(4.4f);
        glow->setPosition({525, 100});
        glow->setRotation(side * 60);
        glow->runAction(act::fadeIn(3));
        std::vector<Ref<Action>> swings;
        for (const float degrees : {0, 60, 0, -60}) swings.push_back(act::rotateTo(5, -side * degrees));
        glow->runAction(act::repeatForever(act::sequence(swings)));
        side = -side;
    }
}

void PowerUpRun::hideGlows(float seconds) {
    for (const auto& glow : game_.backdrop.glows()) {
        // Stops the endless swing, and a fade-in that may still be under way and would work
        // against the fade-out.
        glow->stopAllActions();
        glow->runAction(act::fadeTo(seconds, 0));
    }
}

void PowerUpRun::attractCoins(PowerUpType type) {
    Worn& worn = game_.fight.state.worn;
    const bool isMagnetic = magnetState(*findPowerUp(type)) == MagnetState::On;
    // Both flags are written each time, so nothing is left over from the power-up before.
    // CoinMagnet sets neither of them but still gets the magnet over the head.
    worn.magneticGloves = isMagnetic && isPunch(type);
    worn.magneticGear = isMagnetic && isHeadGear(type);
    if (type == CoinMagnet || worn.magneticGear) {
        headMagnet_ = put(*game_.sheets.find("CommonB"), Sprite::fromFrame("Coin Magnet/Coin_Magnet_0.png"),
                          {515, 180}, 1.2f, 9);
        headMagnet_->runAction(act::repeatForever(act::animate("COIN_MAGNET_HEAD")));
    } else if (worn.magneticGloves) {
        game_.layer.scheduleOnce("glovesAttract", 0.6f, [this] { game_.hero->createPunchMagnatize(); });
    }
}

void PowerUpRun::stopAttracting() {
    Worn& worn = game_.fight.state.worn;
    // A power-up may be stopped within the 0.6 seconds before the gloves start to attract; without
    // this the effect would come after it had been taken away.
    game_.layer.unschedule("glovesAttract");
    if (headMagnet_) headMagnet_->removeFromParent();
    headMagnet_ = nullptr;
    if (worn.magneticGloves) game_.hero->removeMagnetEffect();
    worn.magneticGear = false;
}

void PowerUpRun::start(PowerUpType type) {
    const float secondsPerTick = isPunch(type)        ? 0.1f
                                 : isHeadGear(type)   ? 0.12f
                                 : type == CoinShower ? 0.06f
                                                      : 0.08f;
    // The clock counts in ticks, so the stored duration lasts longer or shorter by kind: 100 ticks
    // are 10 seconds for a punch, 12 for a head gear and 6 for CoinShower.
    clock_.start(findPowerUp(type)->durationKey, {.secondsPerTick = secondsPerTick,
                                                  .passed = [this](int left) { tick(left); },
                                                  .isHeld = [this] { return hints_.holdClock(); }});
    if (const Element* element = findElement(type))
        loopSound_ = SoundManager::playSoundEffectLoop(element->wornSound);
}

void PowerUpRun::tick(int left) {
    constexpr int warningTicks = 25;
    constexpr int shakeTicks = 10;
    // These are ticks too: the warning at 25 comes 2.5 seconds before the end of a punch but 1.5
    // before that of CoinShower. Comparing for equality makes each happen once on the way down.
    if (left == warningTicks) warning_ = SoundManager::playSoundEffect(Sound::TimerEnd);
    if (left == shakeTicks) clock_.shake();
    if (left == 0) end();
}

void PowerUpRun::end() {
    // The member is emptied first, so that a stop() during the leaving show doesn't take this
    // power-up for a running one. The rest goes by the local copy.
    const PowerUpType type = std::exchange(type_, NoPunch);
    store().setValue(keys::chosenPowerUp, -1);
    clock_.removeSoon();
    multiplier_.reset();
    stopAttracting();
    stopSounds();
    // Told while worn.special still names the special that is ending.
    game_.fight.events.tell(PowerUpEnded{type});
    game_.fight.state.worn.special = NoSpecial;

    // The order of these checks matters: gear has its own show, specials free their hold here, and
    // coin specials are done since nothing of theirs is on the hero.
    if (isHeadGear(type)) return takeGearOff();
    if (type == CoinShower) hideGlows(2);
    if (isSpecial(type)) specials_.reset();
    if (isCoinSpecial(type)) return;
    game_.hero->setRemoveYes();
    if (isPunch(type)) game_.layer.scheduleOnce("punchBurns", 1.2f, [this] { burnBackdrop(); });
}

void PowerUpRun::burnBackdrop() { game_.backdrop.displayCrack(game_.backdrop.isCracked(6) ? 4 : 6); }

// Everything is held while the puff hides the change from gear back to hat. The cues then let go
// in steps: the hero with the change at 1 second, enemies and touches at 1.19, and spawning and
// specials at 1.3.
void PowerUpRun::takeGearOff() {
    hints_.stop();
    FightHolds& holds = game_.fight.holds;
    touches_ = holds.touches.take();
    spawning_ = holds.spawning.take();
    enemies_ = holds.holdEnemies(FightHolds::Reason::PowerUp);
    game_.hero->endTouch();
    hero_ = holds.hero.take();

    auto puff = put(*game_.sheets.find("CommonD"), Sprite::fromFrame("Puff/Puff_1.png"), {512, 180}, 1.5f, 1);
    puff->setTag(playsOnTag);
    puff->runAction(act::repeatForever(act::animate("PUFF BEGIN")));
    playCues(game_.layer, {{0.8f, [] { SoundManager::playSoundEffect(Sound::Zoom); }},
                           {1,
                            [this, puff] {
                                puff->removeFromParent();
                                playZoom(game_.fight);
                                game_.fight.weapons.killAll(false);
                                hero_.reset();
                                game_.hero->removeHeadGear();
                                game_.hero->hatEntry();
                                display_.hearts().flipHealthBoardBackToBim();
                            }},
                           {1.19f,
                            [this] {
                                enemies_.reset();
                                touches_.reset();
                            }},
                           {1.2f,
                            [this] {
                                // Comes after the enemies are let go and before spawning is, so
                                // the fighters on stage are cleared and newcomers are not caught
                                // in it.
                                game_.arena.killAll(Death::Cleared);
                                if (Troupe* troupe = game_.arena.troupe()) troupe->resetPupColor();
                                burnBackdrop();
                            }},
                           {1.3f, [this] {
                                spawning_.reset();
                                specials_.reset();
                            }}});
}

// Its gloves fly off, and the blast of it clears the stage.
void PowerUpRun::showPunchOff() {
    SoundManager::playSoundEffect(Sound::Zoom);
    playZoom(game_.fight);
    game_.fight.weapons.killAll(false);
    spawning_ = game_.fight.holds.spawning.take();
    touches_ = game_.fight.holds.touches.take();
    // The freeze ends just before the fighters are cleared, and the coins burst just after.
    // Spawning waits until 0.3 seconds, when the stage is empty, and touches until the show is
    // over at 1 second.
    playCues(game_.layer, {{0.19f, [this] { freeze_.reset(); }},
                           {0.2f, [this] { game_.arena.killAll(Death::Cleared); }},
                           {0.21f, [this] { game_.arena.pickUps().burstAllCoins(false); }},
                           {0.3f,
                            [this] {
                                spawning_.reset();
                                specials_.reset();
                            }},
                           {1, [this] { touches_.reset(); }}});
}

void PowerUpRun::stopSounds() {
    SoundManager::stopSoundEffect(loopSound_);
    SoundManager::stopSoundEffect(warning_);
    // Emptied so that a later call doesn't reach for sounds that were stopped before.
    loopSound_ = warning_ = {};
}

// Does without the cues of end(): clock, holds, sounds and hints go in one call, and CoinShower's
// glows fade in half a second instead of two.
void PowerUpRun::stop() {
    const PowerUpType type = std::exchange(type_, NoPunch);
    clock_.remove();
    multiplier_.reset();
    specials_.reset();
    freeze_.reset();  // of a punch that was about to come off
    stopAttracting();
    stopSounds();
    hints_.stop();
    if (type == CoinShower) hideGlows(0.5f);
    game_.fight.state.worn.special = NoSpecial;
    // Asks what the hero wears and not the type, because after end() the type is already NoPunch
    // while gear or gloves may still be on him.
    if (game_.fight.state.worn.hasGear()) {
        game_.hero->removeHeadGear();
        display_.hearts().flipHealthBoardBackToBim();
    }
    if (game_.fight.state.worn.hasPunch()) game_.hero->removePunchPowerUpWhenDead();
}
