/*
 * Turns the events of one fight into steps of the player's lifetime counters. Most events step one
 * counter by one through countEach; the others are first held against what the event carries or
 * what the fight's state says. The state is captured by reference, so it has to live as long as
 * the events can still be told.
 */
#include "Missions/FightAchievements.h"

#include "Missions/Achievements.h"

using achievements::progress;

template <class Event>
static void countEach(FightEvents& events, Key counter) {
    events.on<Event>([counter](const Event&) { progress(counter); });
}

void countAchievements(FightEvents& events, const FightState& state) {
    countEach<GameBegins>(events, keys::lifetime::games);
    countEach<EnemyKilled>(events, keys::lifetime::kills);
    countEach<ShieldBroken>(events, keys::lifetime::shieldsBroken);
    countEach<BossKilled>(events, keys::lifetime::bossKills);
    countEach<PowerUpTaken>(events, keys::lifetime::powerUpsTaken);
    countEach<AuraUsed>(events, keys::lifetime::aurasUsed);
    countEach<BlastUsed>(events, keys::lifetime::blastsUsed);
    countEach<FrontPuppetHitHero>(events, keys::lifetime::hitsByPuppets);
    countEach<MaskHitHero>(events, keys::lifetime::hitsByMasks);
    countEach<HeroDying>(events, keys::lifetime::deaths);
    countEach<HeroRevived>(events, keys::lifetime::revivals);

    events.on<WeaponDestroyed>([](const WeaponDestroyed& weapon) {
        if (weapon.by != BodyPart::Aura) progress(keys::lifetime::weaponsDestroyed);
    });
    events.on<WeaponHitHero>([](const WeaponHitHero& hit) {
        if (!hit.harmless) progress(keys::lifetime::hitsByWeapons);
    });
    // A second listener for HeroDying: a death by a shield steps this counter and also the one for
    // deaths above.
    events.on<HeroDying>([](const HeroDying& death) {
        if (death.byShield) progress(keys::lifetime::deathsByShield);
    });
    events.on<CoinsGained>([&state](const CoinsGained& gained) {
        progress(keys::lifetime::coins, 2 * gained.coins);
        if (state.worn.hasGear()) progress(keys::lifetime::coinsWithGear, gained.coins);
    });
    // Round 4 is the first that counts. The state is read when the game is over, not when this
    // listener is added.
    events.on<GameOver>([&state](const GameOver&) {
        if (state.round > 3) progress(keys::lifetime::deathsAfterRound3);
    });
    events.on<GameEnds>([&state](const GameEnds&) { progress(keys::lifetime::score, state.score); });
}
