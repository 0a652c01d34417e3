/*
 * Reads a running game's numbers by name and plays it through the PlayDriver. play() repeats one
 * step: watch() looks for a hang and may fill up the hearts, act() chooses a target and touches
 * it, then the driver lets a glance pass. The waiting methods poll isReached() in the same rhythm.
 * give(), bringBoss() and setHearts() work on the game's state and events instead of touches. The
 * game can end whenever the driver runs, so it is looked up anew after time has passed.
 */
#include "FightPlayer.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <map>
#include <optional>

#include "App/StatisticsManager.h"
#include "Fight/DisplayPlaces.h"
#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "PlayDriver.h"

namespace {

// From one look at the stage to the next.
constexpr double glance = 0.2;

Game* runningGame() {
    GameLayer* layer = GameLayer::sharedGameLayer();
    return layer ? &layer->game() : nullptr;
}

Game& requireGame() {
    Game* game = runningGame();
    if (!game) throw PlayError("no game is on stage");
    return *game;
}

// An arena without a troupe counts as one without enemies, so callers need no check of their own.
std::vector<Troupe::Mark> enemies(const Game& game) {
    const Troupe* troupe = game.arena.troupe();
    return troupe ? troupe->marks() : std::vector<Troupe::Mark>();
}

std::vector<Point> bags(Game& game) { return game.arena.pickUps().marks(); }

// Counters that grow can jump past a wanted number between two looks, so isReached() compares them
// differently from the others.
struct Reading {
    int (*read)(Game&);
    bool grows = false;
};

const std::map<std::string_view, Reading>& readings() {
    using G = Game;
    // The lambdas capture nothing, which lets them turn into the plain function pointers of
    // Reading. Sessions are counted from 0 in the state and from 1 here; bosses are the rounds
    // completed, so round 3 reads as 2.
    static const std::map<std::string_view, Reading> table = {
        {"fight.state", {[](G& g) { return codeOf(g.fight.state.inGame); }}},
        {"fight.round", {[](G& g) { return g.fight.state.round; }, true}},
        {"fight.session", {[](G& g) { return g.fight.state.session + 1; }}},
        {"fight.kind", {[](G& g) { return codeOf(g.sessions.session()); }}},
        {"fight.theatre", {[](G& g) { return codeOf(g.fight.state.theater()); }}},
        {"fight.hearts", {[](G& g) { return g.hero->getbimzoHealth_(); }}},
        {"fight.score", {[](G& g) { return g.score.gameScore(); }, true}},
        {"fight.coins", {[](G& g) { return g.score.coinCount(); }, true}},
        {"fight.multiplier", {[](G& g) { return g.fight.state.multiplier; }}},
        {"fight.enemies", {[](G& g) { return static_cast<int>(enemies(g).size()); }}},
        {"fight.weapons", {[](G& g) { return static_cast<int>(g.fight.weapons.places().size()); }}},
        {"fight.bags", {[](G& g) { return static_cast<int>(bags(g).size()); }}},
        {"fight.punch", {[](G& g) { return codeOf(g.fight.state.worn.punch); }}},
        {"fight.gear", {[](G& g) { return codeOf(g.fight.state.worn.headGear); }}},
        {"fight.special", {[](G& g) { return codeOf(g.fight.state.worn.special); }}},
        {"fight.killed",
         {[](G& g) {
              return g.record.killed(EnemyKind::FrontPuppet) + g.record.killed(EnemyKind::SidePuppet) +
                     g.record.killed(EnemyKind::Mask);
          },
          true}},
        {"fight.bosses", {[](G& g) { return g.fight.state.round - 1; }, true}},
    };
    return table;
}

const Reading& find(std::string_view name) {
    const auto reading = readings().find(name);
    if (reading == readings().end()) throw PlayError("there is no '" + std::string(name) + "'");
    return reading->second;
}

}  // namespace

// Looks at the prefix alone: a misspelt "fight." name is known here too and makes value() throw.
bool FightPlayer::knows(std::string_view name) { return name.starts_with("fight."); }

int FightPlayer::value(std::string_view name) {
    // Looked up before the game, so that a wrong name throws even when no game is on stage, where
    // a right one gives -1.
    const Reading& reading = find(name);
    Game* game = runningGame();
    return game ? reading.read(*game) : -1;
}

bool FightPlayer::isReached(std::string_view name, int wanted) {
    const int now = value(name);
    // With 3 wanted, a reading of 5 is enough for a counter that grows, but not for the others.
    return find(name).grows ? now >= wanted : now == wanted;
}

void FightPlayer::waitUntil(std::string_view name, int wanted, double seconds) {
    // The reading is checked before the time, so what is already reached succeeds even with 0
    // seconds. Time goes in whole glances: 0.5 s lets up to three pass, which is 0.6 s.
    for (; !isReached(name, wanted); seconds -= glance) {
        if (seconds <= 0) {
            throw PlayError(std::string(name) + " is still " + std::to_string(value(name)) + ", not " +
                            std::to_string(wanted));
        }
        driver_.run(glance);
    }
}

void FightPlayer::play(double seconds) {
    // Having no game at the start is an error; a game that ends later just ends the loop.
    requireGame();
    for (; seconds > 0 && runningGame(); seconds -= glance) {
        watch();
        act(*runningGame());
        driver_.run(glance);
    }
}

void FightPlayer::playUntil(std::string_view name, int wanted, double seconds) {
    for (; !isReached(name, wanted); seconds -= glance) {
        // Without this look at the game, play() would throw its own error, which doesn't name the
        // reading that was waited for.
        if (seconds <= 0 || !runningGame()) {
            throw PlayError(std::string(name) + " came only to " + std::to_string(value(name)) + ", not " +
                            std::to_string(wanted));
        }
        play(glance);
    }
}

void FightPlayer::keepAlive(Game& game) {
    // Registers one listener per game, as adding one at each look would pile them up. The weak
    // reference is empty once the old layer is gone, so a new game differs from it and gets its
    // own.
    if (guarded_.lock().get() != &game.layer) {
        guarded_ = game.layer.ref<GameLayer>();
        // The last heart is looked at after this.
        game.fight.events.on<HeartsLost>([this, &game](const HeartsLost&) {
            // The flag is read when hearts are lost, so keepHearts(false) also stops a listener
            // that is already registered.
            if (keepsHearts_ && game.hero->getbimzoHealth_() == 0) game.hero->setbimzoHealth_(1);
        });
    }
    const FightState& state = game.fight.state;
    const int hearts = game.hero->getbimzoHealth_();
    // Fills 1 to 4 hearts up to 5 between losses. Zero is left to the listener above, and a hero
    // who is already dying is not brought back.
    if (state.playing() && !state.heroDying && hearts > 0 && hearts < 5) setHearts(5);
}

void FightPlayer::watch() {
    Game& game = requireGame();
    constexpr double longestBreak = 20;
    const FightState& state = game.fight.state;
    if (keepsHearts_) keepAlive(game);

    const double now = driver_.playedSeconds();
    const bool isEmpty = enemies(game).empty() && game.fight.weapons.places().empty() && bags(game).empty();
    // An empty stage is no sign of a hang in the pause menu or after the game is over, so these
    // count as if somebody were there.
    const bool isInOtherHands = state.inGame == InGameState::Paused || state.inGame == InGameState::GameOver;
    // Looks that are far apart belong to different plays.
    if (!isEmpty || isInOtherHands || now - lastLook_ > 5) lastSeen_ = now;
    lastLook_ = now;
    // With the stage last occupied at 100 s and looks going on, the first look after 120 s throws.
    if (now - lastSeen_ > longestBreak) {
        throw PlayError("the fight hangs in round " + std::to_string(state.round) + ", session " +
                        std::to_string(state.session + 1));
    }
}

void FightPlayer::act(Game& game) {
    const FightState& state = game.fight.state;
    // Counts looks and paces what shall not happen at each: the back key comes at every fifth,
    // bags have their turn at even ones, specials at every fiftieth.
    ++moves_;
    // The pause menu closes by the back key; the count-down after it hears none.
    if (state.inGame == InGameState::Paused && moves_ % 5 == 0) driver_.pressBackKey();
    if (!state.playing() || state.heroDying) return;

    // Distances are measured from here to find the nearest target.
    const Point hero(512, 150);
    std::optional<Point> nearest;
    // Above hangs the display, with the pause button.
    const auto isInReach = [](Point place) { return place.y < 670; };
    const auto consider = [&](Point place) {
        if (isInReach(place) && (!nearest || glm::distance(place, hero) < glm::distance(*nearest, hero)))
            nearest = place;
    };
    for (const Troupe::Mark& enemy : enemies(game)) {
        // Punching a shield costs hearts, as punchShield() relies on, so shielded enemies are
        // targets only while he wears something that slays.
        if (!enemy.shielded || state.worn.slays()) consider(enemy.place);
    }
    for (const Point weapon : game.fight.weapons.places()) consider(weapon);
    // A new gear waits for its first shot before anybody comes.
    if (state.worn.hasGear()) return useGear(game, nearest.value_or(Point(650, 550)));
    // Every other look is for bags.
    const auto hanging = bags(game);
    const auto bag = std::ranges::find_if(hanging, isInReach);
    // Takes the first bag in reach, not the nearest one. On odd looks it gives way to an enemy or
    // weapon, so neither keeps him from the other for long.
    if (bag != hanging.end() && (!nearest || moves_ % 2 == 0)) nearest = *bag;
    if (nearest) driver_.tap(*nearest);
    useSpecials(game);
}

void FightPlayer::useGear(const Game& game, Point target) {
    constexpr Point chin{512, 150}, sling{516, 300};
    switch (game.fight.state.worn.headGear) {
        case PowerUpType::MissileGear:
            return driver_.drag(chin, target, 0.15);
        case PowerUpType::AngryBombGear:
            // The sling is pulled away from the target, by 0.3 of the distance: for a target at
            // (816, 600), which is (300, 300) from the sling, the finger goes to (426, 210).
            return driver_.drag(sling, sling - 0.3f * (target - sling), 0.15);
        default:
            // Other gears get a drag towards the target and then a finger held on it for 0.6 s.
            driver_.drag(chin, target, 0.1);
            driver_.press(target);
            driver_.run(0.6);
            driver_.release();
    }
}

void FightPlayer::useSpecials(const Game& game) {
    const auto& store = StatisticsManager::sharedStatisticsManager();
    if (game.fight.state.worn.slays() || moves_ % 50 != 0) return;
    // Look 50 tries the blast, look 100 the aura, and so on in turn. One whose stored count is 0
    // is skipped until its next turn.
    const bool usesAura = moves_ % 100 == 0;
    if (store.getInt(usesAura ? "Aura_Count" : "Blast_Count") == 0) return;
    driver_.tap(besidePost(game.fight.view, {usesAura ? 120.0f : 902.0f, 160}));
}

// Plays on until the state allows a power-up, then tells the event of a taken bag, so the game's
// own listeners do the rest. If the game ends meanwhile, requireGame() throws; after about 120 s
// of play the method gives up itself.
void FightPlayer::give(PowerUpType type) {
    constexpr double longest = 120;
    for (double left = longest;; left -= glance) {
        Game& game = requireGame();
        const FightState& state = game.fight.state;
        const bool wearsNothing = !state.worn.slays() && state.worn.special == PowerUpType::NoSpecial;
        if (state.playing() && state.play != GamePlayState::BeforeFirstSession && wearsNothing &&
            !state.inPowerUpScene && !state.heroDying && game.hero->getbimzoHealth_() > 0 && !state.frozen &&
            !game.sessions.isChanging()) {
            game.arena.pickUps().burstLeftOver();  // the hero never has two
            game.fight.events.tell(PowerUpBagTaken{type});
            return;
        }
        if (left <= 0) throw PlayError("the fight allows no power-up");
        play(glance);
    }
}

void FightPlayer::bringBoss(MonsterType type) {
    Game& game = requireGame();
    if (game.fight.state.play != GamePlayState::Boss) {
        game.fight.state.monster = type;
        return;
    }
    // One is on stage or just gone: the next one's sheets are loaded after this.
    nextBoss_ = type;
    // The exchange empties nextBoss_, so a wish is used once. Calling again before the next boss
    // replaces the wish; the extra listener then finds nothing and leaves the monster alone.
    game.fight.events.on<BossExpected>([this, &game](const BossExpected&) {
        if (const auto next = std::exchange(nextBoss_, {})) game.fight.state.monster = *next;
    });
}

void FightPlayer::punchShield() {
    constexpr double longest = 120;
    const int hearts = value("fight.hearts");
    // A lost heart is the proof of the punch. A game that ends reads as -1, which ends the loop
    // too.
    for (double left = longest; value("fight.hearts") >= hearts; left -= glance) {
        if (left <= 0) throw PlayError("no shield was there to punch");
        Game& game = requireGame();
        for (const Troupe::Mark& enemy : enemies(game)) {
            if (enemy.shielded && game.fight.state.playing()) {
                driver_.tap(enemy.place);
                break;
            }
        }
        // Runs the driver directly, because play() would call watch(), which may refill the hearts
        // before the loss is seen.
        driver_.run(glance);
    }
}

void FightPlayer::setHearts(int hearts) {
    Game& game = requireGame();
    const int before = game.hero->getbimzoHealth_();
    if (hearts < 1 || hearts > 5) throw PlayError("the hero has 1 to 5 hearts");
    // More hearts go through the game's own way of healing, with the difference: from 2 to 5 adds
    // 3.
    if (hearts >= before) return game.damage.addMoreHealthToBimzo(hearts - before);
    game.hero->setbimzoHealth_(hearts);
    // Told after the new number is set, since listeners such as the one in keepAlive() read it
    // from the hero. From 5 to 2 tells 5 before and 3 lost.
    game.fight.events.tell(HeartsLost{before, before - hearts});
}
