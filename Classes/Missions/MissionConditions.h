// What single missions ask of an event, for the rows of the catalogue, which alone includes this. A condition
// answers whether the event counts, or how much.
#pragma once

#include "App/Designs.h"
#include "App/Progress.h"
#include "Fight/WeaponTable.h"
#include "Missions/Achievements.h"
#include "Missions/GameOverMissions.h"
#include "Missions/MissionRules.h"

using Game = GameFacts;

// Worn power-ups.

template <PowerUpType type>
bool under(const Game& game) {
    return game.wears(type);
}

// One is presented or taken away while the stage is cleared: that is nobody's merit.
template <PowerUpType type>
bool killsUnder(const Game& game) {
    return !game.state.inPowerUpScene && game.wears(type);
}

// Answers an amount, not yes or no: 5 while the power-up is worn, else 0.
template <PowerUpType type>
int coinsUnder(const Game& game) {
    constexpr int coinsOfABag = 5;
    return game.wears(type) ? coinsOfABag : 0;
}

// Leaves the event's type open, so that taken and ended share one test and a row has to name the
// power-up only.
template <PowerUpType type, class Event>
bool isOf(const Event& event) {
    return event.type == type;
}
template <PowerUpType type>
constexpr auto taken = isOf<type, PowerUpTaken>;
template <PowerUpType type>
constexpr auto ended = isOf<type, PowerUpEnded>;

// The second kind of the two, for the first time in this game.
template <PowerUpType one, PowerUpType other>
bool completesPair(const Game& game, const PowerUpTaken& taken) {
    // The counts must already include this pick-up. Taking one, then other, answers false (1 and
    // 0), then true (1 and 1). Taking other once more gives 2 and answers false, so the pair is
    // completed once a game.
    const bool isOne = taken.type == one || taken.type == other;
    return isOne && game.taken(taken.type) == 1 && game.taken(taken.type == one ? other : one) > 0;
}

// Equal to 2, not at least 2: a third of the same kind doesn't count again.
inline bool isSecondOfItsKind(const Game& game, const PowerUpTaken& taken) {
    return game.taken(taken.type) == 2;
}

template <PowerUpType type>
bool caughtAllUnder(const Game& game, const PowerUpEnded& ended) {
    // Asked at the end of the power-up, when the counts of its span must still stand. It also
    // holds when no bag came at all.
    return ended.type == type && game.in(Span::PowerUp).bagsMissed == 0;
}
inline bool unhurtInMagnet(const Game& game, const PowerUpEnded& ended) {
    return ended.type == PowerUpType::CoinMagnet && game.in(Span::PowerUp).heartsLost == 0;
}
// Bags that the magnet pulled in spoil it; those caught otherwise are not looked at.
inline bool byHandInMagnet(const Game& game, const PowerUpEnded& ended) {
    return ended.type == PowerUpType::CoinMagnet && game.in(Span::PowerUp).bagsPulled == 0;
}

// Kills.

inline bool isByLeftHand(const EnemyKilled& kill) {
    // The cause of death is asked first, so a blast never counts, whatever body part the event
    // carries.
    return kill.death == Death::Hit && (kill.by == BodyPart::LeftWrist || kill.by == BodyPart::LeftGlove);
}
inline bool isByAgentsLeftHand(const EnemyKilled& kill) {
    // The clothes are looked up at the moment of the kill; the event itself is only asked about
    // the hand.
    return isByLeftHand(kill) && wornClothes().id == CostumeId::AgentClothes;
}
inline bool isByLeftHandInNebula(const Game& game, const EnemyKilled& kill) {
    return isByLeftHand(kill) && game.state.worn.nebula();
}
inline bool isByBlast(const EnemyKilled& kill) { return kill.death == Death::Blast; }
inline bool isByCandyBlast(const EnemyKilled& kill) {
    return isByBlast(kill) && wornBlast().id == DecorId::CandyBlast;
}
inline bool isSecondOfPair(const Game& game) { return game.isSecondOfPair(); }
inline bool isPoisonedPair(const Game& game) {
    return game.isSecondOfPair() && game.wears(PowerUpType::PoisonPunch);
}
template <PowerUpType type>
bool killsUnderWithoutCoins(const Game& game) {
    const GameFacts::Counts& since = game.in(Span::PowerUp);
    // What spoils it depends on the kind: for a punch any bag taken, for a gear only a bag shot. A
    // bag that is taken but not shot leaves a gear's kills valid.
    return killsUnder<type>(game) && (isPunch(type) ? since.bagsTaken : since.bagsShot) == 0;
}
inline bool killsUnderGearWithoutCoins(const Game& game) {
    // The same for whichever gear is worn, so only the bags shot matter.
    return !game.state.inPowerUpScene && game.state.worn.hasGear() && game.in(Span::PowerUp).bagsShot == 0;
}
inline bool isElectricSecondHurt(const Game& game, const EnemyHurt& hurt) {
    // Exactly the second hurt of this enemy, so a third one adds nothing.
    return hurt.timesHurt == 2 && game.wears(PowerUpType::ElectricPunch);
}
inline bool isTenthElectricShield(const Game& game) {
    // True at the tenth shield only. The ninth and the eleventh answer false, so one power-up
    // counts once.
    return game.wears(PowerUpType::ElectricPunch) && game.in(Span::PowerUp).shieldsBroken == 10;
}

// Hearts and bosses.

template <Span span>
bool unhurtSince(const Game& game) {
    // The span sets how far back a lost heart still spoils it.
    return game.in(span).heartsLost == 0;
}
inline bool isBossFight(const Game& game) { return game.isBossFight(); }
inline bool isOctopusFight(const Game& game) { return game.isBossFight(MonsterType::Octopus); }
inline bool isOctopusInDisco(const Game& game) {
    return isOctopusFight(game) && wornAura().id == DecorId::DiscoAura;
}
// Nothing else costs as much at once.
inline bool isBossShield(const Game& game, const HeartsLost& lost) {
    return game.isBossFight() && lost.hearts == BimzoSettings::bimzoHurtByShield;
}
inline bool isByShield(const HeroDying& death) { return death.byShield; }
inline bool isLeftHanded(const BossDying& boss) { return boss.byLeftHand; }
template <int round>
bool isBossOfRound(const Game& game) {
    // Both are needed: the round's number alone would also hold before its boss fight.
    return game.isBossFight() && game.state.round == round;
}

// Weapons and shots.

inline bool isPunchedOrShot(const WeaponDestroyed& weapon) { return weapon.by != BodyPart::Aura; }
template <WeaponId id>
bool isPunched(const WeaponDestroyed& weapon) {
    // The weapon is recognised by its frame, looked up in the weapon table under the given id.
    return isPunchedOrShot(weapon) && weapon.frame == weaponRow(id).frame;
}
inline bool isBurntByElectroAura(const WeaponDestroyed& weapon) {
    return weapon.by == BodyPart::Aura && wornAura().id == DecorId::ElectroAura;
}
inline bool isLastWeaponOfMask(const Game& game, const WeaponDestroyed& weapon) {
    // The count has to include this weapon. The first test keeps out other weapons that are
    // destroyed while the count still stands at its full number.
    return isPunchedMaskWeapon(weapon, game.state) &&
           game.in(Span::Mask).maskWeaponsPunched == GameFacts::weaponsOfAMask;
}
inline bool isMissed(const ShotEnded& shot) { return !shot.hit; }
inline bool isMissileMissed(const ShotEnded& shot) {
    return shot.gear == PowerUpType::MissileGear && !shot.hit;
}
inline bool isMissileHit(const ShotEnded& shot) { return shot.gear == PowerUpType::MissileGear && shot.hit; }
inline bool isBomb(const ShotFired& shot) { return shot.gear == PowerUpType::AngryBombGear; }

// Coins, keys and points.

inline bool isShot(const CoinBagTaken& bag) { return bag.by == CoinCatch::HeadGear; }
inline bool isThreeAtOnce(const CoinBagsBlasted& bags) { return bags.count >= 3; }
inline bool noBagMissed(const Game& game) { return game.in(Span::Game).bagsMissed == 0; }
// Counts the coins as they were credited, and 0 without the punch, so a row can add up the
// answers.
inline int coinsInPoison(const Game& game, const CoinsGained& coins) {
    return game.wears(PowerUpType::PoisonPunch) ? coins.credited : 0;
}
inline int coinsInDisco(const Game& game, const CoinsGained& coins) {
    const Worn& worn = game.state.worn;
    // The design alone is not enough: the aura must also be on in the running game.
    return worn.aura && worn.auraDesign == DecorId::DiscoAura ? coins.credited : 0;
}
inline int pointsWithAlien(const Game& game, const ScoreGained& score) {
    return game.wears(PowerUpType::AlienGear) ? score.gain : 0;
}
inline bool is1500UnhitByWeapons(const Game& game) {
    // One hit by a weapon rules it out for the rest of the game, however high the score climbs.
    return game.in(Span::Game).weaponHits == 0 && game.state.score >= 1500;
}
// 3, 6 and 9 keys pass. 0 is shut out first, since 0 % 3 is 0 too.
inline bool keysAreInThrees(const Game& game) { return game.state.keys > 0 && game.state.keys % 3 == 0; }

// Rounds. One that is won tells the next one's number.

template <int round>
bool isRound(const RoundReady& ready) {
    return ready.round == round;
}
template <int round>
bool isRoundWithoutRevival(const Game& game, const RoundReady& ready) {
    // Looks back over the whole game, so a revival in round 1 still spoils a later round.
    return ready.round == round && game.in(Span::Game).revives == 0;
}
template <int round>
bool isRoundWithoutPowerUps(const Game& game, const RoundReady& ready) {
    return ready.round == round && game.in(Span::Game).powerUps == 0;
}
template <int next>
bool leadsUnhurtTo(const Game& game, const RoundWon& won) {
    // The parameter is the round that follows: with 4 it is met by winning round 3 with no heart
    // lost since the game began.
    return won.round == next && game.in(Span::Game).heartsLost == 0;
}
inline bool isFirstWithoutCoins(const Game& game, const RoundWon& won) {
    // The event names round 2 when round 1 is won.
    return won.round == 2 && game.state.coins == 0;
}
inline bool isFirstWithoutCoinsAndWhole(const Game& game, const RoundWon& won) {
    // Asks for the hearts as they stand at the win, not for what was lost on the way.
    return isFirstWithoutCoins(game, won) && game.hearts() == BimzoSettings::maxBimzoHealth;
}
// One offer to revive him may have been shown.
inline bool isThirdWithoutHelp(const Game& game, const RoundWon& won) {
    // Round 4 in the event means that the third is won. The counts are those of the whole game,
    // not of the last round.
    const GameFacts::Counts& sofar = game.in(Span::Game);
    return won.round == 4 && sofar.powerUps == 0 && sofar.reviveOffers <= 1;
}

// What he wears as a game begins.

inline bool hasFiveTimesMultiplier(const Game& game) { return game.state.multiplier >= 5; }
inline void noteClothes() { store().setValue(keys::clothesBefore, stored(keys::wornClothes)); }
inline bool hasOtherClothes() { return codeOf(wornClothes().id) != stored(keys::clothesBefore); }
// Sets the baseline for noteCostumePair. Where 0 is copied, that function fills in what he wears
// when it is first asked.
inline void noteFirstPair() {
    store().setValue(keys::pairClothesBefore, stored(keys::wornClothes));
    store().setValue(keys::pairGloveBefore, stored(keys::wornGlove));
}
// Remembers the pair of clothes and glove, if it is a new one, and answers that its game counts.
bool noteCostumePair();
// Baseline for isThirdRoundInNewGlove, which replaces a 0 by the glove worn at its first call.
inline void noteGlove() { store().setValue(keys::gloveBefore, stored(keys::wornGlove)); }
// The glove that he wore when the mission came is not new.
bool isThirdRoundInNewGlove(const RoundReady& ready);

// The end of a game.

inline bool isBestScore(const Ending& end) { return end.isBestScore; }
// 105 coins are asked for, but they come in bags of ten: the totals on both sides will do.
inline bool isNearestTo105(const Ending& end) { return end.game.coins >= 100 && end.game.coins <= 110; }
template <int divisor>
bool isMultipleOf(const Ending& end) {
    // A score of 0 would divide evenly by any number, so it is shut out first.
    return end.game.score > 0 && end.game.score % divisor == 0;
}
inline bool is190CoinsAnd4500Points(const Ending& end) {
    return end.game.coins == 190 && end.game.score == 4500;
}
// The baseline for the next condition: noted at 7 achievements, the mission is met at 9.
inline void noteAchievements() { store().setValue(keys::achievementsBefore, achievements::countDone()); }
inline bool hasTwoNewAchievements(const Ending& /*end*/) {
    return achievements::countDone() >= stored(keys::achievementsBefore) + 2;
}
inline void noteCoins() { store().setValue(keys::coinsBefore, stored(keys::coins)); }
inline bool isTenThousandRicher(const Ending& /*end*/) {
    // Compares balances, so coins spent since the note count against him. The difference is taken
    // in 64 bits, where two int values can't overflow it.
    return int64_t{balance(CurrencyKind::Coins)} - stored(keys::coinsBefore) >= 10'000;
}
bool hasThreeBrokenPowerUps(const Ending& end);
