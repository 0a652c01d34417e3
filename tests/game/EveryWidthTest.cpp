// A wide window shows more of the stage, and that is all: the same seed and the same touches are the same
// game in every window.
#include <gtest/gtest.h>

#include <algorithm>
#include <sstream>

#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "PlayDriver.h"

namespace {

// All that happens in two rounds with both bosses, a line each, with the time and what the player has by
// then.
class RecordedGame {
public:
    // Window and seed are set before the game starts, and the stored values before the tap that
    // leads into the game. The listeners are added as soon as the game's layer is there and before
    // play() begins, so that the recordings start at the same point.
    RecordedGame(int width, int height) {
        driver_.setWindow(width, height);
        driver_.setSeed(2);
        driver_.start();
        driver_.runUntil("MainMenuLayer", 10);
        driver_.store("Tut_Played", 1);
        driver_.store("GamePlay_Sessions", 5);
        driver_.tap({512, 420});
        driver_.runUntil("GameLayer", 10);
        Game& game = GameLayer::sharedGameLayer()->game();
        listen<EnemyHurt, EnemyKilled, ShieldRaised, ShieldBroken, FrontPuppetHitHero, MaskHitHero,
               WeaponHitHero, WeaponDestroyed, ShotFired, ShotEnded, CoinBagTaken, CoinBagMissed,
               PowerUpTaken, PowerUpBagMissed, PowerUpEnded, SessionStarted, BossEntered, BossKilled,
               HeartsLost, ScoreGained, CoinsGained>(game);
        play(game);
    }

    const std::vector<std::string>& lines() const { return lines_; }

private:
    template <class... Event>
    void listen(Game& game) {
        (game.fight.events.on<Event>([this, &game](const Event&) {
            std::ostringstream line;
            line << driver_.playedSeconds() << ' ' << typeid(Event).name() << ", score "
                 << game.score.gameScore() << ", coins " << game.score.coinCount() << ", hearts "
                 << game.hero->getbimzoHealth_();
            // The places of the bags show that two games drift apart before it tells in score,
            // coins or hearts.
            for (const Point bag : game.arena.pickUps().marks()) line << ", bag at " << bag.x << ' ' << bag.y;
            lines_.push_back(line.str());
        }),
         ...);
    }

    void play(Game& game) {
        constexpr PowerUpType gifts[] = {PowerUpType::MissileGear,  PowerUpType::FirePunch,
                                         PowerUpType::AlienGear,    PowerUpType::CoinMagnet,
                                         PowerUpType::ArcadeGear,   PowerUpType::FreezePunch,
                                         PowerUpType::AngryBombGear};
        FightPlayer& fighter = driver_.fighter();
        const FightState& state = game.fight.state;
        // The hero lets himself be hit below, so his hearts are kept up to let both rounds reach
        // their end.
        fighter.keepHearts(true);
        fighter.waitUntil("fight.state", codeOf(InGameState::Playing), 20);
        const auto* gift = std::begin(gifts);
        for (int round = 1; round <= 2; ++round) {
            fighter.bringBoss(round == 1 ? MonsterType::Octopus : MonsterType::Hydra);
            // A round ends when its number changes, which also ends the loop. The limit of 300
            // seconds keeps the test from running on if that never happens.
            for (int second = 0; state.round == round && second < 300; ++second) {
                // A gift is handed over only when no other special power-up, change of session or
                // boss is in the way. If that fails in a twentieth second, the same gift waits for
                // the next one.
                const bool isFree = state.playing() && !state.worn.slays() && !game.sessions.isChanging() &&
                                    state.worn.special == PowerUpType::NoSpecial &&
                                    state.play != GamePlayState::Boss;
                if (isFree && second % 20 == 0 && gift != std::end(gifts)) fighter.give(*gift++);
                // Now and then he lets all hit him that comes.
                if (second % 20 < 14) {
                    fighter.play(1);
                } else {
                    fighter.watch();
                    driver_.run(1);
                }
            }
        }
    }

    PlayDriver driver_;
    std::vector<std::string> lines_;
};

TEST(EveryWidth, IsTheSameGame) {
    // Copied into a variable of its own, as the recorded game and its lines are gone at the end of
    // this line.
    const auto usual = RecordedGame(1024, 768).lines();
    const auto count = [&](const std::type_info& event) {
        return std::ranges::count_if(
            usual, [&](const std::string& line) { return line.find(event.name()) != std::string::npos; });
    };
    // Two empty recordings would be equal as well, so the usual one must first show that enough
    // has happened in it.
    EXPECT_EQ(count(typeid(BossKilled)), 2);
    EXPECT_GT(count(typeid(WeaponHitHero)), 20);
    EXPECT_GT(count(typeid(CoinBagTaken)), 20);
    EXPECT_GT(count(typeid(ShotFired)), 20);
    // Both windows are wider for their height than the usual 4 to 3: about 1.78 and 2.17 to 1.
    for (const auto& [width, height] : {std::pair{1280, 720}, {1560, 720}}) {
        const auto wide = RecordedGame(width, height).lines();
        // Stops at the first difference or where the shorter recording ends, so they are the same
        // only if both are at their end. The message checks for the end before it reads a line.
        const auto [expected, got] = std::ranges::mismatch(usual, wide);
        EXPECT_TRUE(expected == usual.end() && got == wide.end())
            << width << " x " << height << ", after " << expected - usual.begin() << " events:\n"
            << (expected == usual.end() ? "the end" : *expected) << "\n"
            << (got == wide.end() ? "the end" : *got);
    }
}

}  // namespace
