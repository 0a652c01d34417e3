/*
 * Runs one aura from its opening burst to its recharge. load() takes the holds and brings the
 * sheet in, the AuraGlows event starts the clock, and tick() leads to fade() when no time is left.
 * end() then releases what was taken. design_ is set for as long as an aura runs, which lets
 * stop() cut in at any stage and do nothing otherwise.
 */
#include "Gameplay/Show/AuraShow.h"

#include "App/Analytics.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "Fight/FightAnimations.h"
#include "Gameplay/Game.h"
#include "Gameplay/Show/Cues.h"
#include "Gameplay/Show/Flashes.h"
#include "Gameplay/Show/Multiplier.h"
#include "Gameplay/Show/Specials.h"
#include "Hero/HeroAura.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"
#include "graphics/ParticleSystem.h"

AuraShow::AuraShow(Game& game, Specials& specials, Multiplier& multiplier)
    : game_(game), specials_(specials), multiplier_(multiplier), clock_(game) {
    game.fight.events.on<AuraGlows>([this](const AuraGlows&) { startClock(); });
}

static constexpr float burstSeconds = 0.26f;

void AuraShow::load(Price price) {
    if (!specials_.aura.isUnlocked() || !specials_.mayFire(specials_.aura)) return;
    // A free aura passes the same checks above but spends nothing and tells no AuraUsed.
    if (price == Price::One) {
        specials_.aura.spend();
        game_.fight.events.tell(AuraUsed{});
    }
    const int rank = getPlayerLevel();
    analytics().logEvent("AuraUsed",
                         {{"RankWhenAuraUsed", rank}, {"RoundWhenAuraUsed", game_.fight.state.round}});

    FightHolds& holds = game_.fight.holds;
    // The freeze lasts until startClock(), the hero's hold half a second, and the hold on other
    // specials until unload().
    freeze_ = holds.freeze.take();
    hero_ = holds.hero.take();
    away_ = holds.specials.take();
    playCues(game_.layer, {{0.5f, [this] { hero_.reset(); }}});

    // Remembered so that unload() drops the animations of the design that was loaded.
    design_ = &wornAura();
    // Must come before burst(), which takes its ring from this sheet.
    game_.sheets.load("Aura", std::string(design_->sheet));
    loadAnimations(animationsOf(design_->id), game_.fight.state.theater());
    game_.hero->createAura();

    burst();
    SoundManager::playSoundEffect(Sound::AuraOff);
    showTitle(game_.fight, "* AURA ON! *", {.place{512, 450}, .wrapWidth = 350});
    if (design_->id == DecorId::NebulaAura)
        nebula_ = put(game_.scene(), ParticleSystem::create("Aura.plist"), {512, 150}, 0.5f, 10);
    game_.arena.pickUps().burstPowerUpBag();
    raised_ = multiplier_.raise(design_->multiplier, Multiplier::Sparkle::Once);
}

void AuraShow::burst() {
    auto ring = put(*game_.sheets.find("Aura"), makeAuraGlow(), {512, 200}, 0.05f);
    ring->setTag(playsOnTag);
    ring->setOpacity(180);
    ring->runAction(act::sequence(act::scaleTo(burstSeconds, 4.7f), act::remove()));
    shakeScene(game_.fight);
}

void AuraShow::startClock() {
    freeze_.reset();
    // At 0.08 s a tick, 100 ticks last 8 seconds. The clock stands while any hold from holdTime()
    // is out.
    clock_.start(keys::auraTime, {.secondsPerTick = 0.08f,
                                  .passed = [this](int left) { tick(left); },
                                  .isHeld = [this] { return time_.any(); }});
}

void AuraShow::tick(int left) {
    constexpr int blinkTicks = 30;
    constexpr int shakeTicks = 10;
    constexpr int nebulaTicks = 70;
    if (left == blinkTicks) blink(false);
    if (left == shakeTicks) clock_.shake();
    // Counts ticks gone by, not left: of 100 ticks, this is reached with 30 to go, after 5.6 s.
    if (nebula_ && clock_.ticks() - left == nebulaTicks) nebula_->stop();
    if (left == 0) fade();
}

void AuraShow::blink(bool bright) {
    // Each call schedules the next with the opposite tint, so the blinking goes on until fade() or
    // stop() unschedules this name.
    game_.layer.scheduleOnce("auraBlinks", 0.25f, [this, bright] {
        game_.hero->tintAura(bright);
        blink(!bright);
    });
}

void AuraShow::fade() {
    game_.layer.unschedule("auraBlinks");
    clock_.removeSoon();
    raised_.reset();
    touches_ = game_.fight.holds.touches.take();
    freeze_ = game_.fight.holds.freeze.take();
    hero_ = game_.fight.holds.hero.take();
    SoundManager::playSoundEffect(Sound::AuraBurst);
    burst();
    // Kept so that stop() can cancel it. Otherwise end() would still run after unload() had set
    // design_ to null, and read through it.
    ending_ = playCues(game_.layer, {{burstSeconds, [this] { end(); }}});
}

void AuraShow::end() {
    letGo();
    game_.fight.weapons.killAll(false);
    unload();
    specials_.aura.startRecharge(clock_.ticks());
}

void AuraShow::letGo() {
    // Includes raised_, which fade() has already released, because stop() may come before any
    // fade.
    for (Hold* hold : {&touches_, &hero_, &freeze_, &raised_}) hold->reset();
}

void AuraShow::unload() {
    game_.hero->deActivateAura();
    away_.reset();
    unloadAnimations(animationsOf(design_->id), game_.fight.state.theater());
    game_.sheets.drop("Aura");
    if (nebula_) nebula_->stop();
    nebula_ = nullptr;
    // Last, since the animations above are looked up through it.
    design_ = nullptr;
}

void AuraShow::stop() {
    if (!design_) return;
    game_.layer.unschedule("auraBlinks");
    game_.layer.stopAction(ending_);
    clock_.remove();
    letGo();
    unload();
}
