#include "Screens/Map/Climbers.h"

#include <utility>

#include "JavaBridge.h"
#include "Missions/Ranks.h"
#include "Screens/Map/LadderPlaces.h"
#include "Store/FaceBookController.h"
#include "Store/ParseController.h"
#include "Store/Portraits.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"

static constexpr Point photoPlace{44, 45};  // in its frame, which hides the edges

static float playersTilt(int node) { return ladder::isOdd(node) ? 30 : -10; }

static Ref<Sprite> hangFrame(Node& ladder, int node, float tilt) {
    auto frame = put(ladder, Sprite::fromFrame("Map/FBFrame.png"), ladder::portrait(node), 0.95f);
    frame->setAnchor({0.37f, 0.92f});
    frame->setRotation(tilt);
    return frame;
}

// Clears the frame first, so that a new portrait replaces the old one instead of lying over it.
// The portrait goes behind the frame with -1.
static void fill(Sprite& frame, const Ref<Texture>& portrait, float tilt) {
    constexpr float side = 76;
    frame.removeAllChildren();
    putPortrait(frame, portrait, photoPlace, side, -1)->setRotation(tilt);
}

Climbers::Climbers(int rank)
    : rank_(rank), player_(hangFrame(*this, ladder::nodeOf(rank), playersTilt(ladder::nodeOf(rank)))) {
    put(*player_, Sprite::fromFrame("Map/FBPhotoDef.png"), photoPlace, 0.95f, -1)->setRotation(-2);
    player_->setZ(1);  // before his friends
    scheduleUpdate();
}

void Climbers::climbTo(int rank, std::function<void()> arrived) {
    // Set before the portrait moves, so that the map's refresh doesn't see the same rise twice.
    // The climb itself takes 1.6 seconds, and arrived is called after that.
    rank_ = rank;
    const int node = ladder::nodeOf(rank);
    player_->runAction(act::sequence(act::delay(0.5f), act::moveTo(0.6f, ladder::portrait(node)),
                                     act::rotateTo(0.5f, playersTilt(node)), act::call(std::move(arrived))));
}

void Climbers::showPlayer(const Ref<Texture>& portrait) {
    fill(*player_, portrait, ladder::isOdd(ladder::nodeOf(rank_)) ? -6 : -3);
}

void Climbers::showFriend(int rank, const Ref<Texture>& portrait) {
    const int node = ladder::nodeOf(rank);
    // Nodes are compared, not ranks: the last rank shares the top node with the rank below it, so
    // a friend at one would cover a player at the other.
    if (rank < 1 || rank > lastRank || node == ladder::nodeOf(rank_)) return;
    const bool isOdd = ladder::isOdd(node);
    fill(*hangFrame(*this, node, isOdd ? 30 : -30), portrait, isOdd ? -7 : -10);
}

void Climbers::update(float dt) {
    constexpr float patience = 2;  // the map is to move smoothly at first
    seconds_ += dt;
    const bool canAsk =
        seconds_ > patience && isOnline() && ParseController::isLoggedIn() == LoginState::LoggedIn;
    if (canAsk) askForPortraits();
}

void Climbers::askForPortraits() {
    auto& network = FaceBookController::sharedFaceBookController();
    // std::exchange returns the old flag and sets it, so this block runs on the first call only.
    if (!std::exchange(hasAskedNetwork_, true)) {
        network.fetchUserData();
        network.fetchFriendInfo();
    }
    if (network.getIsUserDataFetched() && !std::exchange(hasAskedForPlayer_, true)) {
        fetchPortrait(network.getUserFbId(), ref(),
                      [this](const Ref<Texture>& portrait) { showPlayer(portrait); });
    }
    // The flag is touched only once the friends' data is there; were it asked first, the first
    // tick would use it up and no friend would ever appear.
    if (!network.getIsFriendsDataFetched() || std::exchange(hasAskedForFriends_, true)) return;
    for (const LeaderItem& entry : network.getLeaderBoard()) {
        if (entry.id == network.getUserFbId()) continue;
        fetchPortrait(entry.id, ref(),
                      [this, rank = network.getLevel(entry.id)](const Ref<Texture>& portrait) {
                          showFriend(rank, portrait);
                      });
    }
}
