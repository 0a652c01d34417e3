#include "Missions/FightAchievements.h"

#include "Missions/Achievements.h"

using achievements::progress;

template <class Event>
static void countEach(FightEvents& events, std::string_view counter) {
    events.on<Event>([counter](const Event&) { progress(counter); });
}

void countAchievements(FightEvents& events, const FightState& state) {
    countEach<GameBegins>(events, "Achievement_GamePlay_Sessions");
    countEach<EnemyKilled>(events, "Achievement_Puppet_Killed");
    countEach<ShieldBroken>(events, "Achievement_Shield_Break_Number");
    countEach<BossKilled>(events, "Achievement_Boss_Deafeat");
    countEach<PowerUpTaken>(events, "Achievement_PowerUp_Count");
    countEach<AuraUsed>(events, "Achievement_Aura_Count");
    countEach<BlastUsed>(events, "Achievement_Blast_Count");
    countEach<FrontPuppetHitHero>(events, "Achievement_FPuppet_Hits_Bimzo");
    countEach<MaskHitHero>(events, "Achievement_MPuppet_Hits_Bimzo");
    countEach<HeroDying>(events, "Achievement_Die_Count");
    countEach<HeroRevived>(events, "Achievement_revive_Count");

    events.on<WeaponDestroyed>([](const WeaponDestroyed& weapon) {
        if (weapon.by != BodyPart::Aura) progress("Achievement_Weapon_Hit_Number");
    });
    events.on<WeaponHitHero>([](const WeaponHitHero& hit) {
        if (!hit.harmless) progress("Achievement_Weapon_Hit_Bimzo");
    });
    events.on<HeroDying>([](const HeroDying& death) {
        if (death.byShield) progress("Achievement_Died_By_Shield");
    });
    events.on<CoinsGained>([&state](const CoinsGained& gained) {
        progress("Achievement_Coin_Count", 2 * gained.coins);
        if (state.worn.hasGear()) progress("Achievement_Coin_Count_ByHg", gained.coins);
    });
    events.on<GameOver>([&state](const GameOver&) {
        if (state.round > 3) progress("Achievement_Round3_crossed_Count");
    });
    events.on<GameEnds>([&state](const GameEnds&) { progress("Achievement_Total_Score", state.score); });
}
