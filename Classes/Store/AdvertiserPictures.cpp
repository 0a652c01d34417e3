/*
 * Has an icon and a banner fetched and keeps a flag in the missions for each, which tells whether
 * its picture has arrived.
 */
#include "Store/AdvertiserPictures.h"

#include "Missions/MissionManager.h"
#include "Store/PictureDownload.h"

struct AdvertiserPictures {
    Ref<Object> requester = std::make_shared<Object>();
};

// The flag is lowered before the request, so an answer that comes at once is not overwritten.
static void fetch(const std::string& address, const char* file, void (MissionManager::*setFetched)(bool)) {
    (missions().*setFetched)(false);
    fetchPicture(address, file, shared<AdvertiserPictures>().requester,
                 [setFetched](const Ref<Texture>&) { (missions().*setFetched)(true); });
}

void fetchAdvertiserPictures(const std::string& iconAddress, const std::string& bannerAddress) {
    fetch(iconAddress, "BeeIcon.png", &MissionManager::setBeeIconBool);
    fetch(bannerAddress, "BeeVC.png", &MissionManager::setBeeVCBool);
}
