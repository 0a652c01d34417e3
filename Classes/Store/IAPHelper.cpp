#include "Store/IAPHelper.h"

#include "JavaBridge.h"
#include "Missions/MissionManager.h"
#include "base/Shared.h"

std::vector<std::string>& IAPHelper::prices() { return shared<std::vector<std::string>>(); }

void IAPHelper::init() { prices().clear(); }

bool IAPHelper::isFetched() { return isFetchedjni() == 1; }

void IAPHelper::fetchProduct() {
    prices().clear();
    fetchProductjni();
    setPriceArray();
}

void IAPHelper::setPriceArray() {
    if (!MissionManager::sharedMissionManager().hasInternetConnectivity() || !isFetched()) return;
    prices().clear();
    for (int index = 0; index < packCount; ++index) {
        const char* price = getPricejni(index);
        prices().push_back(price ? price : "N/A");
    }
}

std::string IAPHelper::getPrice(int pack) {
    bool known = pack >= 1 && static_cast<size_t>(pack) <= prices().size();
    return known && MissionManager::sharedMissionManager().hasInternetConnectivity() ? prices()[pack - 1]
                                                                                     : "N/A";
}
