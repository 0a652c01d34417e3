// The social network's player and friends, as the app's Java side tells of them. The title screen brings it
// to life.
#pragma once

#include <string>
#include <vector>

#include "base/Shared.h"

// The friends' scores are a list with the best on top, and the player himself among them.
struct LeaderItem {
    std::string name;
    std::string id;
    std::string score;  // as the network writes it
};

class FaceBookController {
public:
    static FaceBookController& sharedFaceBookController() { return shared<FaceBookController>(); }

    // The player. His id is empty until his data has arrived.
    void fetchUserData();
    void userDataFetched(std::string id);
    bool getIsUserDataFetched() const { return !userFbId_.empty(); }
    const std::string& getUserFbId() const { return userFbId_; }

    // Only while logged in. Once the network has the score, it is asked for those of the friends.
    void sendScore(int score);
    void scoreIsSet(bool isAccepted);

    void fetchFriendInfo();
    void friendsDataFetched(std::vector<LeaderItem> friends);
    bool getIsFriendsDataFetched() const { return areFriendsFetched_; }
    const std::vector<LeaderItem>& getLeaderBoard() const { return leaderBoard_; }
    // 1 is the top; 0 before it was ever known.
    int getUserPlaceInLeaderBoard() const;
    // The rank of a friend, or -1.
    int getLevel(const std::string& id) const;

    void logout();

private:
    void noticePlace();

    std::string userFbId_;
    std::vector<LeaderItem> leaderBoard_;
    bool areFriendsFetched_ = false;
    bool isPlaceNoticed_ = false;  // it is told once a run
};
