/*
 * Turns the events of a fight into progress on missions and achievements. The constructor
 * subscribes to the events and then opens the game's counts; from there on the work is done in the
 * handlers. Progress lies in counters of this object, or in the store where it has to outlast a
 * game. Flags such as coinLost_ or hurtInMagnet_ are set by one event and judged by a later one,
 * so the order of events matters. Missions are known by number, and findMission gives the target
 * and counter of each.
 */
#include "Gameplay/FightMissions.h"

#include "App/StatisticsManager.h"
#include "Fight/WeaponTable.h"
#include "Gameplay/ScoreBoard.h"
#include "Hero/BimzoSettings.h"
#include "Missions/MissionManager.h"
#include "text/TextFormat.h"

using enum GameCounter;

namespace {

// Bags are counted by this worth, whatever the score board credits for them.
constexpr int coinsOfABag = 5;

bool isLeftHand(BodyPart part) { return part == BodyPart::LeftWrist || part == BodyPart::LeftGlove; }

}  // namespace

// startGame comes last, so a mission that it completes is told when the listeners above are
// already in place.
FightMissions::FightMissions(Fight& fight, const ScoreBoard& score)
    : fight_(fight), score_(score), hearts_(BimzoSettings::defaultBimzoHealth) {
    listenToKills();
    listenToWeapons();
    listenToCoins();
    listenToPowerUps();
    listenToSpecials();
    listenToHero();
    listenToRounds();
    startGame();
}

// Score and coins are kept by the score board, so they are read from there and not from counters_.
int FightMissions::missionCounter(GameCounter counter) const {
    if (counter == GameScore) return score_.gameScore();
    if (counter == CoinCount) return score_.coinCount();
    return counters_[static_cast<size_t>(counter)];
}

bool FightMissions::isActive(int mission) const { return missions().isMissionActive(mission); }

void FightMissions::complete(int mission) {
    missions().updateCompletedMission(mission, false);
    // Of these two the player only reads on the missions' screen.
    if (mission != 74 && mission != 89) fight_.events.tell(MissionCompleted{mission});
}

// Callers may pass any condition without asking first, since a mission that is not active is left
// alone.
void FightMissions::completeIf(int mission, bool reached) {
    if (reached && isActive(mission)) complete(mission);
}

// The mission's row says where its count lives: a text key means the store, a GameCounter means
// this object. Nothing is added while the mission is not active, so earlier deeds do not count.
void FightMissions::count(int mission, int amount) {
    if (!isActive(mission)) return;
    const Mission& row = findMission(mission);
    if (const auto* key = std::get_if<std::string_view>(&row.counter)) {
        store().addToValue(*key, amount);
        completeIf(mission, store().getInt(*key) >= row.target);
    } else {
        const auto counter = std::get<GameCounter>(row.counter);
        in(counter) += amount;
        completeIf(mission, in(counter) >= row.target);
    }
}

// For missions whose key and target are given by the caller instead of the row. It adds one at a
// time, in the store.
void FightMissions::count(int mission, std::string_view key, int target) {
    if (!isActive(mission)) return;
    store().addToValue(key, 1);
    completeIf(mission, store().getInt(key) >= target);
}

// Asks the three places where a power-up can be worn: punch, head gear and special. The aura is
// not among them.
bool FightMissions::under(PowerUpType type) const {
    const Worn& worn = fight_.state.worn;
    return worn.punch == type || worn.headGear == type || worn.special == type;
}

void FightMissions::startGame() {
    achievements::progress("Achievement_GamePlay_Sessions");
    store().setValue("useBlasterMissionCount", 0);
    // Mission 42 counts within one fire punch, so nothing may be left from an earlier game.
    if (isActive(42)) store().setValue("COIN_PW_2", 0);
    // Judged once, by the multiplier that the game starts with.
    completeIf(79, fight_.state.multiplier >= 5);
    countCostumePairs();
    if (store().getInt("Costume_Cloth") != store().getInt("Old_Costume")) count(54);
}

// Five slots remember pairs of clothes and gloves; what he wore when the mission came is none.
void FightMissions::countCostumePairs() {
    if (!isActive(91)) return;
    constexpr int slots = 5;
    const int clothes = store().getInt("Costume_Cloth");
    const int glove = store().getInt("Costume_Punch");
    // A stored 0 stands for nothing kept yet. The first call keeps what is worn and so answers
    // false; later calls answer whether something else is worn now.
    const auto keepFirst = [](std::string_view key, int worn) {
        if (store().getInt(key) == 0) store().setValue(key, worn);
        return store().getInt(key) != worn;
    };
    const bool newClothes = keepFirst("previousCotumeCloth", clothes);
    const bool newGlove = keepFirst("previousCotumeGlove", glove);
    // A pair is remembered when its clothes are new among them, then again when its glove is.
    const auto rememberIfNew = [&](const char* key, int worn) {
        // Slots fill from the front. A slot with the same piece ends the search, one with another
        // piece is passed, and the first empty one takes the pair.
        for (int slot = 0; slot < slots; ++slot) {
            const int kept = store().getInt(fillText(key, {slot}));
            if (kept == worn) return;
            if (kept != 0) continue;
            store().setValue(fillText("costume%d", {slot}), clothes);
            store().setValue(fillText("glove%d", {slot}), glove);
            return;
        }
    };
    if (newClothes || newGlove) {
        rememberIfNew("costume%d", clothes);
        // If the clothes were new, the line above has just stored this glove with them, so it is
        // found and no second slot is used. A new glove with known clothes does take a slot.
        rememberIfNew("glove%d", glove);
    }
    // As slots fill in order, clothes in the last one mean that all five are full.
    completeIf(91, store().getInt(fillText("costume%d", {slots - 1})) != 0);
}

void FightMissions::listenToKills() {
    fight_.events.on<EnemyKilled>([this](const EnemyKilled& kill) { onKill(kill); });
    fight_.events.on<EnemyHurt>([this](const EnemyHurt& hurt) {
        // Asks for exactly 2, so further hurts of the same enemy do not count again.
        if (hurt.timesHurt == 2 && under(PowerUpType::ElectricPunch)) count(173, "electricHurtTwice", 3);
    });
    fight_.events.on<ShieldBroken>([this](const ShieldBroken&) { onShieldBroken(); });
    // A new boss starts with a clean record; onHeartsLost spoils it, and the boss's end judges it
    // for mission 27.
    fight_.events.on<BossEntered>([this](const BossEntered&) { lostHealthToBoss_ = false; });
    fight_.events.on<BossDying>([this](const BossDying& boss) {
        if (boss.byLeftHand) count(93);
    });
    fight_.events.on<BossKilled>([this](const BossKilled&) {
        in(BlastCountWhileBoss) = 0;
        completeIf(27, !lostHealthToBoss_);
        achievements::progress("Achievement_Boss_Deafeat");
    });
}

// Counts one kill for all missions that it may serve. General ones come first, then those of the
// worn power-up, which are left out during a power-up's scene.
void FightMissions::onKill(const EnemyKilled& kill) {
    const FightState& state = fight_.state;
    achievements::progress("Achievement_Puppet_Killed");
    count(3);
    // The first kill after lost hearts starts the series anew and is not counted itself.
    if (isActive(16) && lostHealth_) {
        lostHealth_ = false;
        in(PupDead) = 0;
    } else {
        count(16);
    }

    // The hand matters for hits alone; a kill by blast is no left-hand kill, whatever part it
    // names.
    const bool byLeftHand = kill.death == Death::Hit && isLeftHand(kill.by);
    if (byLeftHand && store().getInt("Costume_Cloth") == codeOf(CostumeId::AgentClothes)) count(25);
    if (byLeftHand && state.worn.nebula()) count(58);

    if (kill.death == Death::Blast) {
        count(62);
        if (store().getInt("Blast_Equipped") == codeOf(DecorId::CandyBlast)) count(98);
    }

    // Two kills less than 0.3 seconds apart make a pair, and a kill belongs to one pair at most.
    // With kills at 0, 0.2 and 0.4 seconds, the second closes a pair and the third opens a new
    // window instead of making another pair.
    const bool isPair = killWindowOpen_ && killClock_ < 0.3f;
    killWindowOpen_ = !isPair;
    killClock_ = 0;
    if (isPair) count(60);
    if (isPair && under(PowerUpType::PoisonPunch)) count(94);

    if (state.inPowerUpScene) return;
    if (under(PowerUpType::FirePunch)) count(13);
    if (under(PowerUpType::BeePunch)) count(47);
    if (under(PowerUpType::ElectricPunch) && !coinTakenByPunch_) count(49);
    if (under(PowerUpType::DnaGear)) count(56);
    if (under(PowerUpType::MissileGear)) {
        if (!coinTakenByGear_) count(37);
        count(162, "PUPDIE_COUNT_BY_9", 20);
    }
    // Holds for whatever gear is worn, beside the count of the particular gear above. The run lies
    // in the store, so it goes on in later games until a gear takes a coin bag.
    if (state.worn.hasGear() && !coinTakenByGear_) count(133, "PUP_DEAD_BY_HG", 30);
}

void FightMissions::onShieldBroken() {
    achievements::progress("Achievement_Shield_Break_Number");
    count(12);
    if (under(PowerUpType::LaserGear)) count(43);
    // Ten shields in one session of the electric punch count as one.
    if (under(PowerUpType::ElectricPunch) && isActive(73) && ++in(ElectricShielSlayCount) == 10) count(73);
}

void FightMissions::listenToWeapons() {
    fight_.events.on<WeaponDestroyed>([this](const WeaponDestroyed& weapon) {
        // What the aura destroys is no hit of the hero's, so it leaves before the achievement and
        // the counts below.
        if (weapon.by == BodyPart::Aura) {
            if (store().getInt("Aura_Equipped") == codeOf(DecorId::ElectroAura)) count(67);
            return;
        }
        achievements::progress("Achievement_Weapon_Hit_Number");
        count(39);
        // The event names the picture, not the weapon, so weapons are recognised by their frame.
        if (weapon.frame == weaponRow(WeaponId::Dagger).frame) count(172, "daggersDestroyed", 30);
        if (weapon.frame == weaponRow(WeaponId::HydraFire).frame) count(45);

        // The frame may belong to no row; the test below allows for that.
        const WeaponRow* row = findWeapon(weapon.frame);
        const bool isMasks = row && row->family == WeaponFamily::Mask && isFist(weapon.by) &&
                             fight_.state.play == GamePlayState::Masks;
        // Eight weapons of one mask count as one.
        if (isMasks && isActive(100) && !maskBurstCounted_ && ++in(MaskWeaponBurstDone) == 8) {
            in(MaskWeaponBurstDone) = 0;
            // Bars further bursts until the next throwing mask comes.
            maskBurstCounted_ = true;
            count(100);
        }
    });
    fight_.events.on<ThrowingMaskCame>([this](const ThrowingMaskCame&) {
        in(MaskWeaponBurstDone) = 0;
        maskBurstCounted_ = false;
    });
    fight_.events.on<ShotFired>([this](const ShotFired& shot) {
        if (shot.gear == PowerUpType::AngryBombGear) count(103);
    });
    fight_.events.on<ShotEnded>([this](const ShotEnded& shot) {
        // Misses of all gears count here; what follows is about missiles alone.
        if (!shot.hit) count(92);
        if (shot.gear != PowerUpType::MissileGear) return;
        if (shot.hit) {
            // A hit breaks the run of misses.
            in(BombThrownCount) = 0;
        } else {
            count(23);
        }
    });
}

void FightMissions::listenToCoins() {
    fight_.events.on<CoinsGained>([this](const CoinsGained& gained) {
        const Worn& worn = fight_.state.worn;
        if (worn.aura && worn.auraDesign == DecorId::DiscoAura) count(96, gained.credited);
        if (under(PowerUpType::PoisonPunch)) in(CollectCoinByPoison) += gained.credited;
        // These two compare the score board's total instead of adding up, so the board must have
        // booked the coins before the event is told.
        for (const int mission : {1, 32}) {
            completeIf(mission, score_.coinCount() >= findMission(mission).target);
        }
        if (!in(IfCoinBagMissed)) count(36);
        achievements::progress("Achievement_Coin_Count", 2 * gained.coins);
        if (worn.hasGear()) achievements::progress("Achievement_Coin_Count_ByHg", gained.coins);
    });
    fight_.events.on<CoinBagTaken>([this](const CoinBagTaken& bag) {
        if (under(PowerUpType::LaserGear)) count(19, coinsOfABag);
        // Adds without judging: mission 42 is decided when the fire punch ends.
        if (under(PowerUpType::FirePunch) && isActive(42)) store().addToValue("COIN_PW_2", coinsOfABag);
        // 200 / 5 = 40 bags.
        if (under(PowerUpType::MissileGear)) count(170, "COIN_PW_9", 200 / coinsOfABag);
        if (bag.by == CoinCatch::HeadGear) {
            // From here to the next power-up, kills no longer count for missions 37 and 133.
            coinTakenByGear_ = true;
            in(PupDeadByMissile) = 0;
            if (isActive(133)) store().setValue("PUP_DEAD_BY_HG", 0);
        }
        if (under(PowerUpType::ElectricPunch)) {
            // Any bag taken during the electric punch spoils mission 49, whoever caught it.
            coinTakenByPunch_ = true;
            in(PupDeadByElectric) = 0;
        }
        if (bag.by == CoinCatch::Magnet) coinPulledInMagnet_ = true;
    });
    fight_.events.on<CoinBagMissed>([this](const CoinBagMissed&) {
        // Set before the question for mission 36, because the ends of other power-ups judge it
        // too.
        coinLost_ = true;
        if (!isActive(36)) return;
        in(IfCoinBagMissed) = 1;
        in(CoinBagCount) = 0;
    });
    fight_.events.on<CoinBagsBlasted>([this](const CoinBagsBlasted& bags) {
        if (bags.count >= 3) count(51);
    });
    fight_.events.on<KeyTaken>([this](const KeyTaken&) {
        ++keys_;
        count(61);
        if (under(PowerUpType::SpiderPunch)) count(64);
    });
    fight_.events.on<ScoreGained>([this](const ScoreGained& gained) {
        for (const int mission : {5, 34}) {
            completeIf(mission, score_.gameScore() >= findMission(mission).target);
        }
        // A single weapon hit rules this out, even a harmless one, as the flag is set before
        // harmless is asked.
        completeIf(131, !hurtByWeapon_ && score_.gameScore() >= 1500);
        if (under(PowerUpType::AlienGear)) count(86, gained.gain);
    });
}

void FightMissions::listenToPowerUps() {
    fight_.events.on<PowerUpTaken>([this](const PowerUpTaken& taken) { onPowerUpTaken(taken.type); });
    fight_.events.on<PowerUpEnded>([this](const PowerUpEnded& ended) { onPowerUpEnded(ended.type); });
    fight_.events.on<PowerUpBagBurstByAura>([this](const PowerUpBagBurstByAura&) { count(82); });
}

void FightMissions::onPowerUpTaken(PowerUpType type) {
    // These flags and the counters below describe one power-up's time, so each new one starts them
    // afresh.
    coinLost_ = hurtInMagnet_ = coinPulledInMagnet_ = coinTakenByGear_ = coinTakenByPunch_ = false;
    for (const GameCounter session : {PupDeadByMissile, PupDeadByBeePunch, PupDeadByElectric,
                                      ElectricShielSlayCount, CollectCoinByPoison, BombThrownCount}) {
        in(session) = 0;
    }
    if (type == PowerUpType::FirePunch && isActive(42)) store().setValue("COIN_PW_2", 0);
    // Counts by type for missions about pairs and repeats; an empty taken_ also tells onRoundWon
    // and onRoundReady that he has used none.
    ++taken_[type];
    achievements::progress("Achievement_PowerUp_Count");
    completeIf(2, true);
    completeIf(9, type == PowerUpType::GoldenPunch);
    // Met by the second of the same type, not by two different ones.
    completeIf(104, taken_[type] == 2);
    completeIf(74, ++in(PowerUpCollectedCountMission) >= findMission(74).target);

    struct Wanted {
        int mission;
        PowerUpType type;
    };
    for (const Wanted& wanted : {Wanted{10, PowerUpType::ArcadeGear},
                                 {80, PowerUpType::AlienGear},
                                 {97, PowerUpType::DoubleScore},
                                 {101, PowerUpType::SpiderPunch}}) {
        if (wanted.type == type) count(wanted.mission);
    }
    if (type == PowerUpType::PoisonPunch) count(163, "PW_COUNT_6", 5);
    if (type == PowerUpType::MissileGear) count(164, "PW_COUNT_9", 5);
    // Asked after each power-up, so the order in which the two came does not matter.
    countPair(105, PowerUpType::DnaGear, PowerUpType::AngryBombGear);
    countPair(102, PowerUpType::AlienGear, PowerUpType::SpiderPunch);
}

void FightMissions::countPair(int mission, PowerUpType one, PowerUpType other) {
    // One mark serves both pairs: once either has counted, neither counts again while it is set.
    if (pairCounted_ || !isActive(mission) || !taken_.contains(one) || !taken_.contains(other)) return;
    pairCounted_ = true;
    count(mission);
}

// Judges what had to hold for a power-up's whole time, by the flags and counters that
// onPowerUpTaken has cleared. Types without such a mission fall to the default.
void FightMissions::onPowerUpEnded(PowerUpType type) {
    switch (type) {
        case PowerUpType::FirePunch:
            if (!isActive(42)) break;
            // Exactly the target: one bag more and it is not met.
            completeIf(42, store().getInt("COIN_PW_2") == findMission(42).target);
            store().setValue("COIN_PW_2", 0);
            break;
        case PowerUpType::PoisonPunch:
            completeIf(77, in(CollectCoinByPoison) >= findMission(77).target);
            in(CollectCoinByPoison) = 0;
            break;
        case PowerUpType::DnaGear:
            if (!coinLost_) count(63);
            break;
        case PowerUpType::CoinShower:
            if (!coinLost_) count(50);
            break;
        case PowerUpType::CoinMagnet:
            // Missions 46 and 52 ask that he lost no hearts under the magnet, 57 that the magnet
            // itself pulled in no bag.
            if (!hurtInMagnet_) count(46);
            if (!hurtInMagnet_) count(52);
            if (!coinPulledInMagnet_) count(57);
            break;
        default:
            break;
    }
}

void FightMissions::listenToSpecials() {
    const auto countBoth = [this] {
        // Needs 8 auras and 10 blasts in either order, so both listeners ask it, each after
        // raising its own counter.
        completeIf(89, in(AuraUsedMissionCount) >= 8 && in(BlastUsedMissionCount) >= 10);
    };
    fight_.events.on<AuraUsed>([this, countBoth](const AuraUsed&) {
        ++in(AuraUsedMissionCount);
        countBoth();
        count(4);
        completeIf(22, isBossFight() && fight_.state.monster == MonsterType::Octopus &&
                           store().getInt("Aura_Equipped") == codeOf(DecorId::DiscoAura));
        count(71);
        achievements::progress("Achievement_Aura_Count");
    });
    fight_.events.on<BlastUsed>([this, countBoth](const BlastUsed&) {
        ++in(BlastUsedMissionCount);
        countBoth();
        count(7);
        if (isBossFight()) {
            completeIf(11, fight_.state.monster == MonsterType::Octopus);
            count(48);
        }
        count(69);
        achievements::progress("Achievement_Blast_Count");
    });
}

void FightMissions::listenToHero() {
    fight_.events.on<FrontPuppetHitHero>(
        [](const FrontPuppetHitHero&) { achievements::progress("Achievement_FPuppet_Hits_Bimzo"); });
    fight_.events.on<MaskHitHero>(
        [](const MaskHitHero&) { achievements::progress("Achievement_MPuppet_Hits_Bimzo"); });
    fight_.events.on<WeaponHitHero>([this](const WeaponHitHero& hit) {
        hurtByWeapon_ = true;
        if (!hit.harmless) achievements::progress("Achievement_Weapon_Hit_Bimzo");
    });
    fight_.events.on<HeartsLost>([this](const HeartsLost& lost) { onHeartsLost(lost.hearts); });
    // The event brings the new total, while a loss brings a difference.
    fight_.events.on<HeartsGained>([this](const HeartsGained& gained) { hearts_ = gained.now; });
    fight_.events.on<HeroDying>([this](const HeroDying& death) {
        achievements::progress("Achievement_Die_Count");
        if (death.byShield) {
            achievements::progress("Achievement_Died_By_Shield");
            count(21);
        }
        // He has to fall to the boss of round 5 here, and to that of round 7 below.
        completeIf(72, isBossFight() && fight_.state.round == 5);
        completeIf(95, isBossFight() && fight_.state.round == 7);
        // Ending it by hand also clears the coins collected, so an end told later starts from
        // zero.
        onPowerUpEnded(PowerUpType::PoisonPunch);  // he has lost its gloves by now
    });
    fight_.events.on<ReviveOffered>([this](const ReviveOffered&) { ++reviveOffers_; });
    fight_.events.on<FreeReviveUsed>([this](const FreeReviveUsed&) { count(66); });
    fight_.events.on<HeroRevived>([this](const HeroRevived&) {
        ++in(BimzoReviveCount);
        // Met at the third revival, not at later ones.
        completeIf(81, in(BimzoReviveCount) == 3);
        completeIf(6, true);
        achievements::progress("Achievement_revive_Count");
    });
}

// Keeps hearts_ in step and spoils all that asks for no loss. What follows the boss question holds
// in a boss fight alone.
void FightMissions::onHeartsLost(int hearts) {
    hearts_ -= hearts;
    lostHealth_ = true;
    in(PupDead) = 0;
    if (under(PowerUpType::CoinMagnet)) hurtInMagnet_ = true;
    if (!isBossFight()) return;
    lostHealthToBoss_ = true;
    in(BlastCountWhileBoss) = 0;
    // Only a spiked shield costs two.
    if (hearts == 2) count(33);
}

void FightMissions::listenToRounds() {
    fight_.events.on<RoundReady>([this](const RoundReady& ready) { onRoundReady(ready.round); });
    fight_.events.on<RoundWon>([this](const RoundWon& won) { onRoundWon(won.round); });
    fight_.events.on<GameOver>([this](const GameOver&) {
        if (fight_.state.round > 3) achievements::progress("Achievement_Round3_crossed_Count");
        // Met with 3, 6 or 9 keys, but not with 4.
        completeIf(68, keys_ >= 3 && keys_ % 3 == 0);
    });
    fight_.events.on<GameEnds>([this](const GameEnds&) {
        achievements::progress("Achievement_Total_Score", score_.gameScore());
        store().setValue("useBlasterMissionCount", 0);
    });
}

// The event's number is taken as the round to come, so 2 means that the first round is won.
void FightMissions::onRoundWon(int nextRound) {
    const bool noCoins = score_.coinCount() == 0;
    completeIf(18, nextRound == 2 && noCoins);
    // He gets to round 4 without a power-up and with one revival offered at most.
    completeIf(40, nextRound == 4 && taken_.empty() && reviveOffers_ <= 1);
    // Like mission 18, but with full hearts as well.
    completeIf(70, nextRound == 2 && noCoins && hearts_ == BimzoSettings::maxBimzoHealth);
    completeIf(30, nextRound == 3 && !lostHealth_);
    completeIf(90, nextRound == 5 && !lostHealth_);
}

void FightMissions::onRoundReady(int round) {
    completeIf(24, round == 4);
    completeIf(38, round == 6);
    // Round 5 is reached without a revival.
    completeIf(75, round == 5 && in(BimzoReviveCount) == 0);
    completeIf(83, round == 4 && taken_.empty());

    // The glove that he wore when the mission came is not new.
    if (!isActive(87)) return;
    const int glove = store().getInt("Costume_Punch");
    // Keeps the glove at the first round that starts with the mission active. If that is round 3
    // itself, both are equal and the mission waits for another game.
    if (store().getInt("costumeWhileMission") == 0) store().setValue("costumeWhileMission", glove);
    completeIf(87, round == 3 && glove != store().getInt("costumeWhileMission"));
}
