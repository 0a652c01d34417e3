/*
 * Takes the hero from his last hit to a revive or the end of the game. startBimDie() stops the
 * fight and slows time; then a beginner goes straight to gameOver(), and others get an offer.
 * Paying leads to reviveBimzo(), standUp() and goOn(), which give the fight back bit by bit;
 * giving up or running out of time leads to gameOver(). The shield scene uses the same holds but
 * returns them after a moment.
 */
#include "Gameplay/Show/HeroDeath.h"

#include "App/Analytics.h"
#include "App/Progress.h"
#include "App/Sheets.h"
#include "App/SoundManager.h"
#include "Fight/FightAnimations.h"
#include "Gameplay/Game.h"
#include "Gameplay/MusicFades.h"
#include "Gameplay/Show/AuraShow.h"
#include "Gameplay/Show/Cues.h"
#include "Gameplay/Show/Flashes.h"
#include "Gameplay/Show/GameEnd.h"
#include "Gameplay/Show/PauseShow.h"
#include "Gameplay/Show/PowerUpRun.h"
#include "Gameplay/Show/Specials.h"
#include "Missions/MissionManager.h"
#include "Store/IAPHelper.h"
#include "Store/PurchaseWait.h"
#include "Store/RewardedVideo.h"
#include "Widgets/Popups.h"
#include "Widgets/UILayer.h"

HeroDeath::HeroDeath(Game& game, const Company& company) : game_(game), company_(company) {
    game.fight.events.on<HeroShocked>([this](const HeroShocked&) { startShieldScene(); });
    game.fight.events.on<HeroDying>([this](const HeroDying& dying) { startBimDie(dying.byShield); });
    game.fight.events.on<HeartsLost>([this](const HeartsLost& lost) {
        // Goes on when the last heart is lost: 2 of 3 returns here, 2 of 2 does not.
        if (lost.before > lost.hearts) return;
        specials_ = game_.fight.holds.specials.take();
        company_.powerUp.stop();
        company_.aura.stop();
        game_.hero->hatExit(true);
    });
}

// Takes all that a dying hero needs stopped. The holds live in members, so the fight stays held
// until the scenes below reset them.
void HeroDeath::holdFight() {
    FightHolds& holds = game_.fight.holds;
    spawning_ = holds.spawning.take();
    touches_ = holds.touches.take();
    specials_ = holds.specials.take();
    mercy_ = holds.mercy.take();
    game_.fight.weapons.killAll(false);
    enemies_ = holds.holdEnemies(FightHolds::Reason::HeroDying);
}

// The slowed tempo ends at 0.3 seconds, while the holds last until 0.7.
void HeroDeath::startShieldScene() {
    holdFight();
    game_.freeze.setTempo({0.05, 0.4f});
    playCues(game_.layer, {{0.3f, [this] { game_.freeze.setTempo({}); }}, {0.7f, [this] {
                                                                               touches_.reset();
                                                                               specials_.reset();
                                                                               mercy_.reset();
                                                                               spawning_.reset();
                                                                               enemies_.reset();
                                                                           }}});
}

void HeroDeath::startBimDie(bool byShield) {
    analytics().logEvent("BimzoDeath", {{"RoundNumWhileDeath", game_.fight.state.round},
                                        {"DeathType", byShield ? "ByShield" : "ByHit"}});
    company_.pause.setAllowed(false);
    holdFight();
    game_.arena.pickUps().pauseAllActions(PauseReason::Reaction);
    SoundManager::playSoundEffect(Sound::Defeat);
    // Players up to level 1 get no offer and keep their music; for them the game is over after 0.8
    // seconds.
    const bool isBeginner = getPlayerLevel() <= 1;
    if (!isBeginner) fadeMusic(game_.layer, MusicFade::DownForDeath, 0.6f);

    game_.freeze.setTempo({0.1, 0.2f});
    playCues(game_.layer,
             {{0.5f,
               [this] {
                   const bool byBoss = game_.fight.state.play == GamePlayState::Boss;
                   SoundManager::playSoundEffect(byBoss ? Sound::MonsterLaugh : Sound::PuppetLaugh);
                   game_.freeze.setTempo({});
               }},
              {0.8f, [this, isBeginner] { isBeginner ? gameOver() : performReviveScene(); }}});
}

void HeroDeath::performReviveScene() {
    addSheet("PauseLayer-hd");
    game_.fight.events.tell(ReviveOffered{});
    // Stored before the offer can be seen, so the results are there if the app ends during it.
    // reviveBimzo() and goToGameOver() both discard them.
    keepResults(game_);
    const ReviveTerms terms = offers_.next(isVideoReady(), stored(keys::revives));
    // Each of the three ways out closes the offer before it goes on, with the exception that
    // paying may leave it open when the price cannot be met or a video is to be watched.
    offer_ = ReviveOffer::create(terms, game_.score.gameScore(),
                                 {.revive = [this, terms] { pay(terms); },
                                  .giveUp = [this, terms] { giveUp(terms); },
                                  .timeOut =
                                      [this] {
                                          endOffer();
                                          gameOver();
                                      }});
    game_.layer.addChild(offer_, 17);
}

// What was asked for it and comes later is no matter of the fight any more.
void HeroDeath::endOffer() {
    IAPHelper::forgetAsker();
    offer_->removeReviveScene();
    offer_ = nullptr;
}

void HeroDeath::pay(const ReviveTerms& terms) {
    offer_->standStillWhile(nullptr);
    if (terms.kind == ReviveTerms::Kind::Video) return playTheVideo();
    if (terms.kind == ReviveTerms::Kind::Free) {
        offers_.useFree();
        store().addToValue(keys::revives, -1);
        game_.fight.events.tell(FreeReviveUsed{});
    } else if (balance(CurrencyKind::Zonts) < terms.price) {
        // The offer stays open and stands still while a purchase is awaited; the player can then
        // press revive again with the new balance.
        offer_->standStillWhile(IAPHelper::isAwaited);
        return popups().offerCurrency(terms.price, CurrencyKind::Zonts, ScreenId::Gameplay);
    } else {
        // The price is passed as a negative amount, so it is taken from the balance.
        missions().updateKeysInStore(-terms.price);
    }
    // Reached by the free and the paid revive. The video has left this method above and revives
    // through its own callback.
    store().SaveData();
    SoundManager::playSoundEffect(Sound::Purchase);
    reviveBimzo(terms);
}

void HeroDeath::playTheVideo() {
    if (!isVideoReady()) return;
    // Counted when the video starts, not when it has been watched.
    offers_.useFree();
    offer_->standStillWhile(isVideoAwaited);
    auto wait = PurchaseWait::create(ScreenId::Gameplay);
    openPopup(wait);
    // The answer may come when the offer or the popup is gone, so the callback holds both weakly
    // and checks that the offer is still the current one.
    showVideo({},
              [this, asked = WeakRef<ReviveOffer>(offer_), wait = WeakRef<PurchaseWait>(wait)](bool watched) {
                  if (auto open = wait.lock()) open->end();
                  // The game is gone, or the player has decided otherwise.
                  if (asked.expired() || asked.lock() != offer_ || !watched) return;
                  reportWatchedVideo("GAME LAYER");
                  reviveBimzo({ReviveTerms::Kind::Video, 0});
              });
}

// All kinds of revive meet here. The kept results are dropped because the game goes on, and the
// count of revives goes into the summary at its end.
void HeroDeath::reviveBimzo(const ReviveTerms& terms) {
    endOffer();
    forgetResults();
    ++revives_;
    game_.fight.state.reviving = true;
    game_.fight.events.tell(HeroRevived{});
    analytics().logEvent("PlayerRevived", {{"RoundNumWhilePlayerRevived", game_.fight.state.round},
                                           {"RankNumWhilePlayerRevived", getPlayerLevel()},
                                           {"ZontsRequiredToRevive", terms.price}});
    fadeMusic(game_.layer, MusicFade::UpAfterRevive, 0.1f);
    loadAnimations(AnimationGroup::Revive, game_.fight.state.theater());
    // He gets 3 hearts at 0.5 seconds, stands up at 1 and can be played again at 2. The reviving
    // flag covers the whole time until goOn() clears it.
    playCues(game_.layer, {{0.5f,
                            [this] {
                                game_.hero->setDieNo();
                                game_.damage.addMoreHealthToBimzo(3);
                            }},
                           {1, [this] { standUp(); }},
                           {2, [this] { goOn(); }}});
}

// Lets enemies and spawning go, then clears the stage of the enemies and weapons that were there,
// so he does not rise among those that beat him.
void HeroDeath::standUp() {
    mercy_.reset();
    company_.pause.setAllowed(true);
    SoundManager::playSoundEffect(Sound::Zoom);
    playZoom(game_.fight);
    spawning_.reset();
    game_.arena.pickUps().resumeAllActions(PauseReason::Reaction);
    enemies_.reset();
    game_.arena.killAll(Death::Cleared);
    game_.fight.weapons.killAll(false);
}

// Touches and specials come back a second after he has stood up. The aura's recharge is ended
// before it is loaded free of charge.
void HeroDeath::goOn() {
    game_.fight.state.reviving = false;
    touches_.reset();
    game_.hero->hatEntry();
    specials_.reset();
    company_.specials.aura.endRecharge();
    company_.aura.load(AuraShow::Price::Free);
}

void HeroDeath::giveUp(const ReviveTerms& terms) {
    analytics().logEvent("PlayerGaveUp",
                         {{"RoundNumWhilePlayerGaveUp", game_.fight.state.round},
                          {"RankNumWhilePlayerGaveUp", getPlayerLevel()},
                          {"IfPlayerHadEnoughKeys", balance(CurrencyKind::Zonts) >= terms.price ? 1 : 0}});
    endOffer();
    gameOver();
}

// The event goes out before goToGameOver() reads and pays the results, so what its listeners add
// to the state is still counted.
void HeroDeath::gameOver() {
    game_.fight.events.tell(GameOver{});
    goToGameOver(game_, revives_);
}
