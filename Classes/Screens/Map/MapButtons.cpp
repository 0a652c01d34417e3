/*
 * Builds what stays put at the map's edges and keeps it in step with the stored progress. The
 * constructor lays out doors, home, play, network and pack buttons and two badges; update() then
 * reads rank, pack counts and news afresh on every scheduled call, so nobody has to tell this node
 * of a change. Each way out of the map goes through the Leave function that the owner passes in,
 * while packs and login open on top of the map.
 */
#include "Screens/Map/MapButtons.h"

#include <algorithm>

#include "App/Layout.h"
#include "App/Progress.h"
#include "App/SceneManager.h"
#include "Missions/Achievements.h"
#include "Missions/Ranks.h"
#include "Screens/Map/MapPacks.h"
#include "Screens/Missions/WayIntoGame.h"
#include "Store/Invitations.h"
#include "Store/Login.h"
#include "Store/ParseController.h"
#include "Store/StoreEvents.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"
#include "Widgets/Motions.h"
#include "scene/Stage.h"

// The x is a frame coordinate counted from the frame's left; fromRight() ties it to the window's
// right edge. The button and the login that starts from it share this place.
static constexpr Point networkPlace{960, 528};  // from the right
// Opens the three shop doors, and also holds back the messages badge in update().
static constexpr int shopsRank = 3;
static constexpr int middleBoard = 2;

static Layout layout() { return {stage().windowSize()}; }

struct MapButtons::Door {
    const char* frame;
    Point place;  // from the left
    int rank;     // from which it is there; at that rank it calls for attention until it was used
    Key visitedKey;
    void (*enter)();
};

// The order matters: the doors, packs and badges must exist before update(0), which goes through
// both lists and dereferences both badges.
MapButtons::MapButtons(Leave leave) {
    constexpr Door doors[] = {
        {"Map/MeButton.png", {55, 528}, 1, keys::goalsVisited, [] { SceneManager::showGoals(1); }},
        {"Map/PowerUpButton.png",
         {62, 387},
         shopsRank,
         keys::powerUpShopVisited,
         [] { SceneManager::showPowerUpLayer(middleBoard); }},
        {"Map/DecorButton.png",
         {62, 247},
         shopsRank,
         keys::boostersShopVisited,
         [] { SceneManager::showDecorLayer(middleBoard); }},
        {"Map/CostuemButton.png",
         {55, 100},
         shopsRank,
         keys::costumesShopVisited,
         [] { SceneManager::showCostumesLayer(middleBoard); }},
    };
    put(*this, Sprite::fromFrame("Map/SideLog.png"), layout().fromLeft(36, 384));
    put(*this, Sprite::fromFrame("Map/SideLog.png"), layout().fromRight(988, 384))->setFlip(true);
    addChild(menu_, 1);
    // The table ends with the constructor, so addDoor() copies the function pointer into its
    // button and keeps no reference to the row.
    for (const Door& door : doors) addDoor(door, leave);
    addHomeAndPlay(leave);
    put(*menu_, makeButton("Map/FBButton.png", [this] { logInOrInvite(); }),
        layout().fromRight(networkPlace.x, networkPlace.y));
    for (const MapPack& pack : mapPacks()) addPack(pack);
    achievements_ = addBadge(layout().fromLeft(90, 565));
    messages_ = addBadge(layout().fromRight(980, 575));
    // Sets visibility and counts at once, so that closed doors and empty badges do not show until
    // the first scheduled update.
    update(0);
    scheduleUpdate();
}

void MapButtons::addDoor(const Door& door, const Leave& leave) {
    auto enter = [leave, enter = door.enter] { leave(0.2f, enter); };
    auto button = put(*menu_, makeButton(door.frame, enter, {.scale = 0.96f, .color = {}}),
                      layout().fromLeft(door.place.x, door.place.y));
    laterDoors_.emplace_back(door.rank, button);
    // The rank must match exactly. With shopsRank 3, an unvisited shop calls for attention at rank
    // 3, but at rank 4 its button just stands there, visited or not.
    if (getPlayerLevel() != door.rank || stored(door.visitedKey) != 0) return;
    // Unseen for 0.2 s, then it grows to 1.5 in half a second and settles at 1. The pulse is
    // started by the callback so that it sets out from that settled scale.
    button->setScale(0);
    button->runAction(
        act::sequence(act::delay(0.2f), act::scaleTo(0.5f, 1.5f), act::scaleTo(0.3f, 1),
                      act::callWithNode([](Node& node) { node.runAction(pulse(1, 1.1f, 0.9f)); })));
}

void MapButtons::addHomeAndPlay(const Leave& leave) {
    using enum LanguageCode;
    auto home = makeButton("BackButton.png", [leave] { leave(0.2f, goHome); });
    const float captionScale =
        scaleByLanguage(0.65f, {{{English, Korean}, 0.7f}, {{Japanese}, 0.6f}, {{French}, 0.55f}});
    putText(*home, makeLabel("HOME", headingFont, 500), {130, 45}, captionScale, {125, 50}, 1);
    put(*menu_, home, layout().fromLeft(136, 685));

    auto play = [leave] {
        // Stored at the press, before the delayed leaving. MainMenuLayer::init() sets it back to
        // 0.
        store().setValue(keys::showsGameCentre, 1);
        leave(0.3f, enterGame);
    };
    put(*menu_, makeTextButton("UIButtonPlay.png", makeLabel("PLAY", headingFont, 300), 0.7f, play),
        layout().fromRight(880, 80))
        ->runAction(pulse(0.7f, 1.1f, 1, 0.1f));
}

// Static, so that it can be handed to Leave as a plain function and needs nothing of this node
// once the map is gone.
void MapButtons::goHome() {
    store().setValue(keys::isNotFromGame, 0);
    SceneManager::showMainMenu();
}

void MapButtons::addPack(const MapPack& pack) {
    // Button and list keep the address of the row, not a copy, so the pack must outlive this node.
    // The rows of mapPacks() are static and do.
    auto button = makePackButton(pack, [&pack] { pack.open(); });
    menu_->addChild(button);
    auto count = putText(*button, makeLabel("0", smallFont), {66, 104}, 1.2f, {60, 40}, 1);
    packs_.push_back({&pack, button, count});
}

Ref<Node> MapButtons::addBadge(Point place) {
    auto badge = put(*this, Sprite::fromFrame("Map/InboxNotification.png"), place, 1, 2);
    // showCount() takes the badge's first child for this label and casts it unchecked, so nothing
    // may be put in front of it.
    put(*badge, makeLabel("0", smallFont), {25, 30}, 1.2f);
    return badge;
}

static void showCount(Node& badge, int count) {
    constexpr int most = 9;
    badge.setVisible(count > 0);
    auto& label = static_cast<BitmapLabel&>(*badge.children().front());
    // 9 is written as "9", 10 and more as "9+". At 0 the text is still written, but the badge is
    // hidden.
    label.setText(count > most ? "9+" : std::to_string(count));
}

void MapButtons::update(float /*dt*/) {
    const int rank = getPlayerLevel();
    for (const auto& [openingRank, door] : laterDoors_) door->setVisible(rank >= openingRank);
    for (const PackButton& each : packs_) {
        // Asked anew each time, so a pack appears as soon as one of its designs is owned, and its
        // count follows the store after a refill.
        each.button->setVisible(each.pack->isOffered());
        each.count->setText(std::to_string(stored(each.pack->countKey)));
    }
    showCount(*achievements_, achievements::countClaimable());
    // Below the shops' rank the count is taken as 0, which hides the badge even if messages are
    // waiting.
    showCount(*messages_, rank >= shopsRank ? stored(keys::friendsMessages) : 0);
}

void MapButtons::logInOrInvite() {
    if (!isOnlineFor(ScreenId::Map)) return;
    // Someone already logged in gets the invitation instead. Only a login that succeeds is
    // reported.
    if (ParseController::isLoggedIn() == LoginState::LoggedIn) return inviteFriends(ScreenId::Map);
    logIn(ScreenId::Map, {*this, layout().fromRight(networkPlace.x, networkPlace.y)}, [](bool isLoggedIn) {
        if (isLoggedIn) reportLogin("MAP");
    });
}

// The corners with the buttons, and the strips along both sides.
bool MapButtons::isTheirs(Point windowPoint) {
    const Size window = stage().windowSize();
    const float scale = layout().scale();
    // Both distances run inwards from the window's own edges in frame units, so the zones keep to
    // the buttons however wide the window is.
    const float left = windowPoint.x / scale;
    const float right = (window.width - windowPoint.x) / scale;
    const float y = windowPoint.y / scale;
    // At scale 2 in a window 2048 wide, a touch at (300, 1300) gives left 150 and y 650: the upper
    // left corner, so theirs. At (300, 1000) y is 500, and the finger is the ladder's.
    return left <= 100 || right <= 104 || (left <= 200 && y >= 600) ||
           (right <= 199 && (y >= 600 || y <= 125));
}
