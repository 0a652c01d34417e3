// The player's missions, which are served in sets of three, and what every screen asks of the outside
// world through one place: whether there is a connection, which pictures were fetched.
#pragma once

#include <string>

#include "base/Shared.h"

class MissionManager {
public:
    static constexpr int missionsInSet = 3;
    static constexpr int lastSet = 37;

    static MissionManager& sharedMissionManager() { return shared<MissionManager>(); }

    int getCurrentMissionSet() const;
    int getNumberOfMissionInSet(int set) const;

    bool hasInternetConnectivity() const;

    // One entry of a cloud save. It joins the store; nothing is written to disk yet.
    void RebuildStatisticDictionary(const std::string& key, const std::string& value);

    // Whether the two cross-promotion pictures were fetched.
    void setBeeIconBool(bool fetched) { beeIconFetched_ = fetched; }
    void setBeeVCBool(bool fetched) { beeVCFetched_ = fetched; }

private:
    bool beeIconFetched_ = false;
    bool beeVCFetched_ = false;
};
