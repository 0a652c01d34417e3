/*
 * Puts together the title screen: a painted theatre with moving parts, a few buttons, a slider to
 * map and settings, and a hero who changes his pose. A tap in the middle band starts the game,
 * unless the slider is open, which it then closes. After init(), timers offer the login and bring
 * news; the hero's poses keep themselves going, each one calling up the next.
 */
#include "Screens/Menu/MainMenuLayer.h"

#include "App/Layout.h"
#include "App/Progress.h"
#include "App/SceneManager.h"
#include "App/SoundManager.h"
#include "App/WebPages.h"
#include "JavaBridge.h"
#include "Missions/MissionManager.h"
#include "Screens/Menu/SettingsLayer.h"
#include "Screens/Missions/WayIntoGame.h"
#include "Store/FaceBookPopUp.h"
#include "Store/Invitations.h"
#include "Store/LoginOverlay.h"
#include "Store/News.h"
#include "Store/OfferWall.h"
#include "Store/ParseController.h"
#include "Store/StoreEvents.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"
#include "actions/Actions.h"
#include "graphics/AnimationCache.h"
#include "scene/Stage.h"

static Point at(Point place) { return Layout{stage().windowSize()}.centered(place.x, place.y); }
static bool isLoggedIn() { return ParseController::isLoggedIn() == LoginState::LoggedIn; }
// Both must hold. Such a newcomer sees neither the slider nor the film button, which leaves him
// the tap to play.
static bool isBeforeFirstGame() { return stored(keys::gamesPlayed) == 0 && getPlayerLevel() == 1; }

bool MainMenuLayer::init() {
    if (!UILayer::init()) return false;
    openAs(ScreenId::MainMenu);
    setBackKeyEnabled(true);
    listenToTouches(-100, false);
    // The map's play button sets this to 1; coming back here clears it.
    store().setValue(keys::showsGameCentre, 0);
    addTitle();
    addButtons();
    // Must follow addButtons(), since it writes the captions of the slider made there.
    writeTexts();
    showHero(0);
    // Left to the scheduler, so that no popup is opened from within init().
    scheduleOnce("offerLogin", 0, [this] { offerLogin(); });
    schedule("news", 0.5f, [this] {
        // Tried every half second, but held back while another layer has the input or this one is
        // leaving.
        if (hearsInput() && !isLeaving()) news::tell(ScreenId::MainMenu);
    });
    return true;
}

void MainMenuLayer::addTitle() {
    auto theatre = Sprite::fromFrame("Title.png");
    const Point middle(512, 382);
    const float scale = Layout{stage().windowSize()}.coveringScale(theatre->contentSize().width);
    put(*this, theatre, at(middle), scale);
    put(*this, Sprite::fromFrame("MainScreen/TitleName.png"), at({512, 650}), 1.2f);

    // Placed so that a child at p appears at the picture's middle plus (p - middle) * scale, and
    // so stays on its painted spot. At scale 1.5 the gloves at (890, 350) hang 567 to the right of
    // the middle and 48 below it.
    auto machinery = put(*this, std::make_shared<Node>(), at(middle) - middle * scale, scale, 1);
    addMachinery(*machinery);
}

// What hangs and burns in the painted theatre, in the reference frame: gloves, a blue spark that breathes,
// and a light that hops round in a circle.
void MainMenuLayer::addMachinery(Node& theatre) {
    put(theatre, Sprite::fromFrame("MainScreen/Gloves.png"), {890, 350})
        ->runAction(act::repeatForever(act::sequence(act::moveBy(0.5f, {0, -5}), act::delay(0.1f),
                                                     act::moveBy(0.6f, {0, 5}), act::delay(0.1f))));

    animationCache().add("BLUE_EFFECT_ANIMATION", "Blue_%d.png", 0, 8, 0.1f);
    animationCache().add("ARCADE_EFFECT_ANIMATION", "Glow_%d.png", 0, 1, 0.1f);
    const auto spark = animationCache().find("BLUE_EFFECT_ANIMATION");
    // Without the animation the spark is left out, and the rest of the theatre still moves.
    if (spark) {
        put(theatre, Sprite::fromFrame("Blue_0.png"), {890, 220}, 2, 1)
            ->runAction(
                act::repeatForever(act::sequence(act::animate(spark), act::animate(spark->reversed()))));
    }

    constexpr Point hops[] = {{145, 370}, {155, 340}, {160, 305}, {85, 305},
                              {75, 340},  {75, 372},  {110, 380}};
    std::vector<Ref<Action>> round;
    // Each hop waits 0.2 s and then jumps without gliding, so a round of seven takes 1.4 s. The
    // last place is where the light starts, which joins the rounds.
    for (const Point& hop : hops) {
        round.push_back(act::delay(0.2f));
        round.push_back(act::moveTo(0, hop));
    }
    auto light = put(theatre, Sprite::fromFrame("Glow_0.png"), {110, 380}, 2);
    // Two endless actions run side by side: this one changes the frames, the next one the place.
    light->runAction(act::repeatForever(act::animate("ARCADE_EFFECT_ANIMATION")));
    light->runAction(act::repeatForever(act::sequence(round)));
}

void MainMenuLayer::addButtons() {
    auto menu = Menu::create();
    addChild(menu, 10);
    put(*menu, makeButton("Map/FBButton.png", [this] { logInOrInvite(); }), at({850, 655}));
    put(*menu, makeOfferWallButton(ScreenId::MainMenu), at({110, 655}), 1.2f);
    const std::string film = settingOf("BIMZO_FILM_ADDRESS");
    // Decided once, when the menu is made: going online later does not bring the button.
    if (!film.empty() && isOnline() && !isBeforeFirstGame())
        put(*menu, makeButton("MainScreen/MovieButton.png", [film] { openWebPage(film); }), at({960, 655}));

    auto toMap = [this] { leave(0, [] { SceneManager::showMap(MapForm::Normal, ScreenId::MainMenu); }); };
    auto toOptions = [] { openPopup(SettingsLayer::create()); };
    slider_ = std::make_shared<MenuSlider>(toMap, toOptions);
    // Hidden but still made, because writeTexts() and touchEnded() use the slider unchecked.
    slider_->setVisible(!isBeforeFirstGame());
    addChild(slider_, 10);
}

void MainMenuLayer::writeTexts() {
    // Takes the old prompt away first, so that writing the texts again does not lay a second one
    // over it.
    if (prompt_) prompt_->removeFromParent();
    prompt_ = putText(*this, makeLabel("TAP TO PLAY"), at({512, 420}), 1, {560, 60}, 1);
    prompt_->runAction(act::repeatForever(act::sequence(act::scaleTo(0.8f, 0.75f), act::scaleTo(0.8f, 1))));
    // The turns of -3, 6 and -3 add up to 0, so the prompt does not slowly tilt. They take 1.6 s,
    // as the scaling does, which keeps the two in step.
    prompt_->runAction(act::repeatForever(
        act::sequence(act::rotateBy(0.4f, -3), act::rotateBy(0.8f, 6), act::rotateBy(0.4f, -3))));
    slider_->writeCaptions();
}

void MainMenuLayer::showHero(int pose) {
    constexpr struct {
        const char* frame;
        Point place;
    } poses[] = {{"MainScreen/BimzoStanding.png", {640, 200}},
                 {"MainScreen/BimzoSitting.png", {500, 150}},
                 {"MainScreen/LadderBim.png", {820, 405}}};
    auto hero = put(*this, Sprite::fromFrame(poses[pose].frame), at(poses[pose].place), 0.9f);
    hero->setOpacity(0);
    // After the last pose comes the first again: (2 + 1) % 3 = 0.
    const int next = (pose + 1) % static_cast<int>(std::size(poses));
    // Each pose lasts 3 s. The next is called up only when this one has faded, and before it
    // removes itself, as removal ends its actions.
    hero->runAction(act::sequence(act::fadeIn(0.5f), act::delay(2), act::fadeOut(0.5f),
                                  act::call([this, next] { showHero(next); }), act::remove()));
}

void MainMenuLayer::touchEnded(Touch& touch) {
    constexpr float bandBottom = 150;
    constexpr float bandTop = 575;
    // Brought back into frame units, so the band fits the layout in any window.
    const float y = Layout{stage().windowSize()}.uncentered(touch.position()).y;
    // An open slider takes the tap wherever it falls, so closing it does not also start a game.
    if (!slider_->isClosed()) {
        // With the slider closed, taps outside the band from 150 to 575 do nothing, which keeps
        // near misses of the upper buttons from starting a game.
        SoundManager::playSoundEffect(Sound::Click);
        slider_->toggle();
    } else if (y >= bandBottom && y <= bandTop) {
        SoundManager::playSoundEffect(Sound::Click);
        leave(0, enterGame);
    }
}

// Players who have come some way are asked once at each of these ranks.
void MainMenuLayer::offerLogin() {
    // Comes before the offers and takes their place: a player brought here by a notification goes
    // straight to the login, whatever his rank.
    if (stored(keys::openedByNotification) != 0 && !isLoggedIn()) return startLogin();
    constexpr struct {
        int rank;
        Key key;
    } offers[] = {{6, Key("5LevelFaceBookPopUp")},
                  {10, Key("10LevelFaceBookPopUp")},
                  {15, Key("15LevelFaceBookPopUp")}};
    if (!isOnline() || isLoggedIn()) return;
    for (const auto& offer : offers) {
        // The rank must match exactly: someone who was offline throughout rank 6 is next asked at
        // rank 10. As the ranks differ, at most one offer opens.
        if (getPlayerLevel() != offer.rank || stored(offer.key) != 0) continue;
        // Stored before the popup opens, so a refusal counts as having been asked.
        store().setValue(offer.key, 1);
        openPopup(FaceBookPopUp::create(ScreenId::MainMenu, [this] { startLogin(); }));
    }
}

void MainMenuLayer::logInOrInvite() {
    SoundManager::playSoundEffect(Sound::PopupClick);
    if (!isOnlineFor(ScreenId::MainMenu)) return;
    isLoggedIn() ? inviteFriends(ScreenId::MainMenu) : startLogin();
}

void MainMenuLayer::startLogin() {
    openPopup(LoginOverlay::create(ScreenId::MainMenu, [](bool isRewarded) {
        // The invitation follows only when the callback gets false; the login is reported either
        // way.
        if (!isRewarded) inviteFriends(ScreenId::MainMenu);
        reportLogin("MAINMENU");
    }));
}

void MainMenuLayer::backKeyPressed() {
    // Without Java the farewell box opens at once, and the second question is not asked. With Java
    // it opens only if the answer is 1.
    if (!isJavaThere() || Bee7DidHide() == 1) showFinalByeBox();
}
