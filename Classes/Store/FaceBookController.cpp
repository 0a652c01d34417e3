/*
 * Keeps the player's id and the friends' list, which arrive separately and in either order. Both
 * arrivals call noticePlace, which does its work once both are there and then stores the player's
 * place and best score. An accepted score leads to a new request for the friends.
 */
#include "Store/FaceBookController.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "App/Progress.h"
#include "JavaBridge.h"
#include "Store/ParseController.h"

constexpr Key placeKey("MyPlaceInFBLeaderBoard");

void FaceBookController::fetchUserData() {
    if (!isOnline() || getIsUserDataFetched()) return;
    // If the Java side already has the data, the id is taken at once; otherwise it is asked for
    // and comes later through userDataFetched.
    if (getIsUserDataFetchedjni() <= 0) {
        fetchUserDatanjni();
    } else if (const char* id = getUserFbIdjni()) {
        userDataFetched(id);
    }
}

void FaceBookController::userDataFetched(std::string id) {
    userFbId_ = std::move(id);
    noticePlace();
}

void FaceBookController::sendScore(int score) {
    if (ParseController::isLoggedIn() == LoginState::LoggedIn) sendScorejni(score);
}

void FaceBookController::scoreIsSet(bool isAccepted) {
    if (isAccepted) fetchFriendInfo();
}

void FaceBookController::fetchFriendInfo() {
    areFriendsFetched_ = false;
    leaderBoard_.clear();
    fetchFriendsjni();
}

void FaceBookController::friendsDataFetched(std::vector<LeaderItem> friends) {
    // A second answer to one request is dropped; fetchFriendInfo clears the mark for the next.
    if (std::exchange(areFriendsFetched_, true)) return;
    leaderBoard_ = std::move(friends);
    noticePlace();
}

// As soon as both the friends and the player among them are known.
void FaceBookController::noticePlace() {
    // The mark is set last, only if both are known, so an early call does not use up the one
    // chance.
    if (!areFriendsFetched_ || !getIsUserDataFetched() || std::exchange(isPlaceNoticed_, true)) return;
    const auto own = std::ranges::find(leaderBoard_, userFbId_, &LeaderItem::id);
    if (own == leaderBoard_.end()) return;
    // Index 0 is place 1, as 0 stands for a place that was never known.
    store().setValue(placeKey, static_cast<int>(own - leaderBoard_.begin()) + 1);

    int score = 0;
    std::from_chars(own->score.data(), own->score.data() + own->score.size(), score);
    // The best score can only rise here.
    store().setValue(keys::bestScore, std::max(stored(keys::bestScore), score));
}

int FaceBookController::getUserPlaceInLeaderBoard() const { return stored(placeKey); }

int FaceBookController::getLevel(const std::string& id) const { return getLeveljni(id.c_str()); }

void FaceBookController::logout() { logoutjni(); }
