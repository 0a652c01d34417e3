/*
 * Holds the fixed table of page rewards and filters it by the saved marks, so a reward drops out
 * once its key holds something other than zero.
 */
#include "Store/FreeRewards.h"

#include "App/Progress.h"

static constexpr FreeReward rewards[] = {
    {"LIKE ZONT KAVIA", "Bank/LikeFB.png", 500, Key("isCompany_Page_Liked"), "BIMZO_STUDIO_PAGE",
     "LikeZontKaviaPage", "LikeZontKaviaPageCoinCount", "LikeZontKaviaPageRank"},
    {"LIKE WOBBLE THUMP", "Bank/LikeFB.png", 2000, Key("isGame_Page_Liked"), "BIMZO_GAME_PAGE",
     "LikeGamePage", "LikeGamePageCoinCount", "LikeGamePageRank"},
    {"FOLLOW BIMZO", "Bank/TwitFollow.png", 2000, Key("isGame_Follow"), "BIMZO_NEWS_PAGE",
     "FollowGameTwitter", "FollowGameCoinCount", "FollowGameRank"},
    {"SUBSCRIBE NOW", "Bank/LikeYT.png", 500, Key("isGame_Subscribed"), "BIMZO_FILMS_PAGE",
     "SubscribeYouTube", "SubscribeCoinCount", "SubscribeRank"},
};

std::vector<const FreeReward*> openFreeRewards() {
    std::vector<const FreeReward*> open;
    for (const FreeReward& reward : rewards) {
        // The pointers lead into the static table, so they stay valid after the vector is gone.
        if (stored(reward.givenKey) == 0) open.push_back(&reward);
    }
    return open;
}
