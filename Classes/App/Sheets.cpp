#include "App/Sheets.h"

#include "App/Designs.h"
#include "App/StatisticsManager.h"
#include "graphics/FrameCache.h"
#include "graphics/TextureCache.h"

void addSheet(const std::string& name) { frameCache().addSheet(name + ".plist"); }

void dropSheet(const std::string& name) {
    frameCache().removeSheet(name + ".plist");
    textureCache().remove(name + ".png");
}

std::vector<std::string> gameSheets() {
    auto& store = StatisticsManager::sharedStatisticsManager();
    std::vector<std::string> sheets{"Entry3-hd", "Entry1-hd"};
    auto addWorn = [&](const auto* design) {
        if (design) sheets.emplace_back(design->sheet);
    };
    addWorn(findCostume(CostumeId(store.getInt("Costume_Cloth"))));
    addWorn(findBooster(DecorId(store.getInt("Aura_Equipped"))));
    addWorn(findCostume(CostumeId(store.getInt("Costume_Punch"))));
    for (const char* common : {"CommonC-hd", "CommonHQD-hd", "CommonD-hd", "CommonB-hd", "BimzoHead1-hd",
                               "BimzoHead2-hd", "CommonA-hd", "RB-hd"}) {
        sheets.emplace_back(common);
    }
    return sheets;
}
