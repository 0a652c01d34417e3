// The two pictures that an advertiser's reward is shown with. The app's Java side tells where they are.
#pragma once

#include <string>

void fetchAdvertiserPictures(const std::string& iconAddress, const std::string& bannerAddress);
