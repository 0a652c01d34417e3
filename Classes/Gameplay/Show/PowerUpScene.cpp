/*
 * Leads from a taken bag to a running power-up. updateCollectedPowerUp() stops the fight with
 * holds and starts to load the sheets; update() waits for these, and addBoard() then hangs the
 * board and plays the cues for this kind. Each of the cue lists ends in begin(), which clears the
 * stage, gives the remaining holds back in steps and starts the clock of PowerUpRun. type_ carries
 * the choice through all of it.
 */
#include "Gameplay/Show/PowerUpScene.h"

#include "App/Progress.h"
#include "App/SoundManager.h"
#include "Gameplay/Game.h"
#include "Gameplay/MusicFades.h"
#include "Gameplay/Show/Flashes.h"
#include "Gameplay/Show/HangingBoard.h"
#include "Gameplay/Show/PowerUpBoards.h"
#include "Gameplay/Show/PowerUpRun.h"
#include "Missions/MissionManager.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"
#include "actions/Actions.h"

static Cue zoomSound(float at) {
    return {at, [] { SoundManager::playSoundEffect(Sound::Zoom); }};
}

// A store may hold a punch or a gear that comes in place of every other one.
static PowerUpType givenFor(PowerUpType offered) {
    const PowerUpType punch{stored(keys::onlyPunch)};
    const PowerUpType gear{stored(keys::onlyGear)};
    // A replacement stays within its kind: a stored punch changes an offered punch, but an offered
    // gear or special passes by it.
    if (isPunch(offered) && isPunch(punch)) return punch;
    return isHeadGear(offered) && isHeadGear(gear) ? gear : offered;
}

PowerUpScene::PowerUpScene(Game& game, HangingBoard& board, PowerUpRun& run)
    : game_(game), board_(board), run_(run), sheets_(game.sheets, game.fight.state) {
    game.fight.events.on<PowerUpBagTaken>([this](const PowerUpBagTaken& taken) {
        // A dying hero's fist may still reach a bag.
        if (game_.hero->getbimzoHealth_() == 0) return game_.fight.events.tell(PowerUpBagMissed{});
        updateCollectedPowerUp(givenFor(taken.offered));
    });
    game.fight.events.on<GearGone>([this](const GearGone& gone) {
        // By now the next one's may have come.
        if (!game_.fight.state.inPowerUpScene) sheets_.unload(gone.gear);
    });
}

// The holds are taken before anything is loaded, so the fight stands still however long the sheets
// take. They are members because cues in several later methods let them go.
void PowerUpScene::updateCollectedPowerUp(PowerUpType type) {
    type_ = type;
    FightHolds& holds = game_.fight.holds;
    presentation_ = holds.presentation.take();
    spawning_ = holds.spawning.take();
    touches_ = holds.touches.take();
    enemies_ = holds.holdEnemies(FightHolds::Reason::PowerUp);
    game_.fight.weapons.killAll(false);
    hero_ = holds.hero.take();
    fadeMusic(game_.layer, MusicFade::DownForPowerUp, 0.2f);

    run_.prepare(type);
    if (!isSpecial(type)) game_.sessions.waitForPowerUp(isHeadGear(type) ? 1.5f : 0.5f);
    missions().changePowerupCount(type, -1, false);
    game_.fight.events.tell(PowerUpTaken{type});
    SoundManager::preloadPowerUpSounds(type);
    sheets_.load(type);
}

void PowerUpScene::update() {
    // Each true from advance() brings in a board, so it has to come once for a load.
    if (sheets_.advance()) playCues(game_.layer, {{0.5f, [this] { addBoard(); }}});
}

void PowerUpScene::addBoard() {
    board_.bringIn(putBoardPieces(game_.scene(), type_), HangingBoard::Motion::Sways);
    // DoubleScore and GoldenPunch are no punches by isPunch() but are put on like gloves, half a
    // second earlier. What is left takes the short coin cues.
    playCues(game_.layer, isPunch(type_)      ? gloveCues(1)
                          : isHeadGear(type_) ? gearCues()
                          : type_ == PowerUpType::DoubleScore || type_ == PowerUpType::GoldenPunch
                              ? gloveCues(0.5f)
                              : coinCues());
}

void PowerUpScene::strikePose() {
    // The hold on the hero has lasted since the bag was taken; it goes before he is given his
    // pose.
    hero_.reset();
    game_.hero->setpowerUpAnim();
}

// With start 1 the gloves come at 1 second, the sound at 1.8, the pose at 2 and begin() at 2.3;
// with 0.5 each is half a second sooner.
std::vector<Cue> PowerUpScene::gloveCues(float start) {
    return {{start, [this] { game_.hero->addNewPunchPowerUp(type_); }},
            zoomSound(start + 0.8f),
            {start + 1,
             [this] {
                 game_.hero->setCurrentPunchPowerUp(type_);
                 strikePose();
             }},
            {start + 1.3f, [this] { begin(); }}};
}

// The hat leaves first and the gear follows 0.7 seconds later. The long wait until 3.5 leaves time
// for the gear's own show.
std::vector<Cue> PowerUpScene::gearCues() {
    return {{0.5f,
             [this] {
                 game_.hero->hatExit(true);
                 strikePose();
             }},
            {1.2f,
             [this] {
                 run_.putGearOn(type_);
                 touches_.reset();  // the gear has its own until it is ready
             }},
            zoomSound(3),
            {3.5f, [this] { begin(); }}};
}

std::vector<Cue> PowerUpScene::coinCues() {
    return {zoomSound(0.9f), {1, [this] { strikePose(); }}, {1.2f, [this] { begin(); }}};
}

void PowerUpScene::begin() {
    playZoom(game_.fight);
    fadeMusic(game_.layer, MusicFade::UpAfterPowerUp, 0.1f);
    run_.attractCoins(type_);

    const float boardLeaves = isHeadGear(type_) ? 0.4f : 0.1f;
    // Enemies are let go a moment before they are cleared, and spawning comes back after that with
    // the board's leaving. For gear the board goes at 0.4 and the presentation ends at 0.6
    // seconds, for others at 0.1 and 0.3; the clock starts at 0.2 for both.
    playCues(game_.layer, {{0.05f,
                            [this] {
                                enemies_.reset();
                                game_.fight.weapons.killAll(false);
                            }},
                           {0.06f,
                            [this] {
                                game_.arena.killAll(Death::Cleared);
                                game_.backdrop.displayCrack(2);
                            }},
                           {boardLeaves,
                            [this] {
                                board_.takeOut();
                                spawning_.reset();
                            }},
                           {0.2f, [this] { run_.start(type_); }},
                           {boardLeaves + 0.2f, [this] { presentation_.reset(); }},
                           {0.35f, [this] { touches_.reset(); }}});
}
