#include "Missions/MissionManager.h"

#include "App/StatisticsManager.h"
#include "JavaBridge.h"

int MissionManager::getCurrentMissionSet() const {
    return StatisticsManager::sharedStatisticsManager().getInt("Current_Mission_Set");
}

int MissionManager::getNumberOfMissionInSet(int set) const {
    return set >= 1 && set <= lastSet ? missionsInSet : 0;
}

bool MissionManager::hasInternetConnectivity() const { return hasInternetConnectivityJNI() == 1; }

void MissionManager::RebuildStatisticDictionary(const std::string& key, const std::string& value) {
    StatisticsManager::sharedStatisticsManager().setValue(key, value);
}
