/*
 * Carries one game from the loading card to the next screen. It builds the game first, then the
 * missions, achievements and show that follow its events, and passes ticks and touches on to them.
 * Paid results start the unloading, which takes the parts down in reverse, since they lean on the
 * game, and then hands over to the loading scene.
 */
#include "Gameplay/GameLayer.h"

#include "App/GameState.h"
#include "App/Localisation.h"
#include "App/Progress.h"
#include "App/SceneManager.h"
#include "App/Sheets.h"
#include "App/SoundManager.h"
#include "Gameplay/Game.h"
#include "Gameplay/GameStart.h"
#include "Gameplay/Show/GameShow.h"
#include "JavaBridge.h"
#include "Missions/FightAchievements.h"
#include "Missions/FightMissions.h"
#include "Missions/MissionManager.h"
#include "SkeletonAnimation/SkeletonCache.h"
#include "Widgets/LoadingCard.h"
#include "graphics/TextureCache.h"

static GameLayer* runningGame = nullptr;

GameLayer* GameLayer::sharedGameLayer() { return runningGame; }

// Defined here because the header only declares Game and GameShow, and unique_ptr needs the whole
// types to delete them.
GameLayer::GameLayer() = default;
GameLayer::~GameLayer() {
    // Another layer may have taken the pointer over by now; its entry must stay.
    if (runningGame == this) runningGame = nullptr;
}

bool GameLayer::init() {
    if (!UILayer::init()) return false;
    runningGame = this;
    openAs(ScreenId::Gameplay);
    setBackKeyEnabled(true);
    listenToAllTouches();

    auto card = LoadingCard::create({.fadeInSeconds = 0, .textWidth = 600, .textScale = 0.7f},
                                    LocalizedString("GETTING READY.."));
    addChild(card, 100);
    // The handlers below need the game that this call creates, so they miss what is told during
    // it. A RoundReady told within rounds.begin() would leave the card standing.
    beginGame();
    game_->fight.events.on<ResultsPaid>([this](const ResultsPaid& paid) { unloadGame(paid.next); });
    game_->fight.events.on<RoundReady>([card](const RoundReady&) { card->removeFromParent(); });
    scheduleUpdate();
    return true;
}

void GameLayer::beginGame() {
    game_ = std::make_unique<Game>(*this);
    openGame(game_->fight.state);
    missions_ = std::make_shared<FightMissions>(game_->fight.events, game_->fight.state);
    missions().setRunningGame(missions_);
    countAchievements(game_->fight.events, game_->fight.state);
    show_ = std::make_unique<GameShow>(*game_);
    // Comes last, so that missions, achievements and show already listen when the first round
    // begins.
    game_->rounds.begin();
}

// The check for a frozen fight sits in Game::update alone. The others tick regardless, so the
// missions' kill clock runs on through a freeze, and the hero is updated as soon as his sheets are
// shown.
void GameLayer::update(float dt) {
    game_->record.update(dt);
    missions_->update(dt);
    game_->rounds.update();
    show_->update();
    if (game_->sheets.isHeroShown()) game_->hero->update(dt);
    game_->update(dt);
}

bool GameLayer::touchBegan(Touch& touch) {
    // The flag follows the finger even while a hold keeps the touch from the hero.
    game_->fight.state.touchEnded = false;
    if (game_->hearsTouches()) game_->hero->addTouch(touch.ref<Touch>());
    return true;
}

void GameLayer::touchEnded(Touch& /*touch*/) {
    game_->fight.state.touchEnded = true;
    if (game_->hearsTouches()) game_->hero->endTouch();
}

void GameLayer::backKeyPressed() { show_->showPauseMenu(); }
void GameLayer::popupClosed(PopupKind kind) { show_->popupClosed(kind); }
bool GameLayer::getbringPauseMenuBackground_() const { return show_->getbringPauseMenuBackground_(); }
void GameLayer::showPauseMenu() { show_->showPauseMenu(); }

void GameLayer::unloadGame(LoadingForm next) {
    leave(0, [this, next] {
        endBeeSession();
        // Told while show and missions still live, so that they can answer it, and before the
        // save, so that statistics changed in answer are still written.
        game_->fight.events.tell(GameEnds{});
        StatisticsManager::sharedStatisticsManager().SaveData();
        // Ticks and actions stop before the parts go, because update uses game_ and show_ without
        // a check.
        unscheduleAll();
        stopAllActions();
        // The show was built on a reference to the game, so it goes first. The shared caches are
        // emptied only after the nodes that drew from them are removed.
        show_ = nullptr;
        missions_ = nullptr;
        game_ = nullptr;
        removeAllChildren();
        // Also what many parts show and nobody owns: loose pictures, particles, fonts.
        for (const char* sheet : {"PauseLayer-hd", "LadderShot-hd"}) dropSheet(sheet);
        textureCache().removeAll();
        SkeletonCache::sharedSkeletonCache() = {};

        const bool hasMusic = SoundManager::isMusicOn();
        // Music comes back at 0.3 only if it is switched on; otherwise it stays silent.
        SoundManager::setMusicVolume(hasMusic ? 0.3f : 0);
        GameState::onGameUnloaded();
        // The layer can outlive its game, and game() would then follow a null pointer, so it stops
        // being the shared one here already.
        if (runningGame == this) runningGame = nullptr;
        SceneManager::showUILoadingLayer(next);
    });
}
