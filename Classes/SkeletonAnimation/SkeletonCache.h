// The skeletons that the running game needs, read once and shared by all characters made of them. The
// pools of puppets and bosses say what comes and goes.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "SkeletonAnimation/SkeletonData.h"
#include "base/Ref.h"
#include "base/Shared.h"

class SkeletonCache {
public:
    static SkeletonCache& sharedSkeletonCache() { return shared<SkeletonCache>(); }

    // Reads the skeleton unless it is there. With a prefix the pictures become those of another skin, also
    // for a skeleton that is there already: "EuroHyd_" makes "IndianHyd_C1.png" "EuroHyd_C1.png".
    void cacheSkeleton(const std::string& name, std::string_view skinPrefix = {});
    // None for one that is not cached.
    Ref<const SkeletonData> getCharacterData(std::string_view name) const;

    // A group of SkeletonKinds.h: "IndianPup", "Octo" .. Characters keep what they are made of.
    void unload(std::string_view group);
    void UncacheSkeleton(std::string_view name);

private:
    std::map<std::string, Ref<SkeletonData>, std::less<>> skeletons_;
};
