/*
 * Tallies what happens in a fight once for each span, so that the same question can be asked of
 * the whole game or of the time since the last power-up. add raises a count in all spans together,
 * while begin clears a single one; the span of the whole game is not cleared at all. What missions
 * must know when they judge an event is subscribed in the constructor.
 */
#include "Missions/GameFacts.h"

#include "Fight/WeaponTable.h"
#include "SkeletonAnimation/PhysicsShapeObject.h"

bool isPunchedMaskWeapon(const WeaponDestroyed& weapon, const FightState& state) {
    const WeaponRow* row = findWeapon(weapon.frame);
    return row && row->family == WeaponFamily::Mask && isFist(weapon.by) &&
           state.play == GamePlayState::Masks;
}

GameFacts::GameFacts(FightEvents& events, const FightState& state) : state(state) {
    // The span is cleared before the count, so the power-up just taken is the first of its own
    // span and powerUps stands at 1 there.
    events.on<PowerUpTaken>([this](const PowerUpTaken& taken) {
        begin(Span::PowerUp);
        ++taken_[taken.type];
        add(&Counts::powerUps);
    });
    events.on<BossEntered>([this](const BossEntered&) { begin(Span::BossFight); });
    events.on<ThrowingMaskCame>([this](const ThrowingMaskCame&) { begin(Span::Mask); });
    events.on<EnemyKilled>([this](const EnemyKilled&) { noteKill(); });

    events.on<HeartsLost>([this](const HeartsLost& lost) {
        hearts_ -= lost.hearts;
        add(&Counts::heartsLost, lost.hearts);
    });
    events.on<HeartsGained>([this](const HeartsGained& gained) { hearts_ = gained.now; });
    events.on<CoinBagTaken>([this](const CoinBagTaken& bag) {
        add(&Counts::bagsTaken);
        if (bag.by == CoinCatch::HeadGear) add(&Counts::bagsShot);
        if (bag.by == CoinCatch::Magnet) add(&Counts::bagsPulled);
    });
    events.on<WeaponDestroyed>([this](const WeaponDestroyed& weapon) {
        if (isPunchedMaskWeapon(weapon, this->state)) add(&Counts::maskWeaponsPunched);
    });
    count<WeaponHitHero>(events, &Counts::weaponHits);
    count<CoinBagMissed>(events, &Counts::bagsMissed);
    count<ShieldBroken>(events, &Counts::shieldsBroken);
    count<AuraUsed>(events, &Counts::auras);
    count<BlastUsed>(events, &Counts::blasts);
    count<ReviveOffered>(events, &Counts::reviveOffers);
    count<HeroRevived>(events, &Counts::revives);
}

// If the constructor cleared the kill span, a mission asking on EnemyKilled whether hearts were
// lost since the last kill would find 0 each time.
void GameFacts::listenLast(FightEvents& events) {
    events.on<EnemyKilled>([this](const EnemyKilled&) { begin(Span::Kill); });
    events.on<BossKilled>([this](const BossKilled&) { begin(Span::BossFight); });
}

template <class Event>
void GameFacts::count(FightEvents& events, int Counts::*what) {
    events.on<Event>([this, what](const Event&) { add(what); });
}

void GameFacts::add(int Counts::*what, int amount) {
    for (Counts& counts : counts_) counts.*what += amount;
}

// Kills at 0, 0.2 and 0.4 seconds make one pair and open another: the second kill closes its pair,
// so the third is not a second one, although it too came within 0.3 seconds.
void GameFacts::noteKill() {
    constexpr float pairSeconds = 0.3f;
    isSecondOfPair_ = pairIsOpen_ && sinceKill_ < pairSeconds;
    pairIsOpen_ = !isSecondOfPair_;
    sinceKill_ = 0;
}

bool GameFacts::wears(PowerUpType type) const {
    return state.worn.punch == type || state.worn.headGear == type || state.worn.special == type;
}

int GameFacts::taken(PowerUpType type) const {
    const auto found = taken_.find(type);
    return found == taken_.end() ? 0 : found->second;
}
