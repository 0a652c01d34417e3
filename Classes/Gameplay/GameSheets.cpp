/*
 * Keeps a group node and a list of loaded sheets for each part of the fight that is in use. Names
 * first pass through the table of parts, which leads a sharing part to the one that has the sheet,
 * so loading, dropping or finding "Shield1" acts on the group of "CommonB". The hero's groups hang
 * under a layer of their own, and their parent is what tells them from the fighting ones.
 */
#include "Gameplay/GameSheets.h"

#include <algorithm>

#include "App/Sheets.h"
#include "Effects/FightStage.h"
#include "base/Log.h"

namespace {

enum class Owner { Scene, Hero };

struct Part {
    std::string_view name;
    int z;
    Owner owner = Owner::Scene;
    std::string_view sharesWith = "";  // drawn from that part's sheet
};

// A Hero part's z counts within the hero's layer, which as a whole stands at 8 in the scene; the
// other parts are ordered in the scene itself.
constexpr Part parts[] = {
    {"CommonA", 15},
    {"CommonB", 4},
    {"Shield1", 4, Owner::Scene, "CommonB"},
    {"MonsterShield", 4, Owner::Scene, "CommonB"},
    {"CommonC", 13},
    {"PowerupIcons", 13},
    {"CommonD", 12},
    {"CommonHQD", 12},
    {"Rocket_Blast", 2},
    {"rope", 2},  // without a sheet: ropes bring their picture
    {"PupSheet1", 5},
    {"PupSheet2", 13},
    {"MaskSheetPHW", 13, Owner::Scene, "PupSheet2"},
    {"MonsterHit", 13, Owner::Scene, "PupSheet2"},
    {"MaskSheet1", 5},
    {"Monster", 5, Owner::Scene, "MaskSheet1"},
    {"MaskWeapon", 5, Owner::Scene, "MaskSheet1"},
    {"Hydra", 5},
    {"Punch", 11},
    {"HeadGear", 11, Owner::Hero},
    {"BimzoHeadHG", 8, Owner::Hero},
    {"BimzoHead1", 8, Owner::Hero},
    {"BimzoHead2", 8, Owner::Hero},
    {"BimzoBody", 8, Owner::Hero},
    {"BimzoGlove", 8, Owner::Hero},
    {"BimzoWristL", 7, Owner::Hero},
    {"BimzoWristR", 7, Owner::Hero},
    {"BimzoHat", 9, Owner::Hero},
    {"Entry1", 7},
    {"Entry3", 9},
    {"Aura", 11},
    {"ReviveFX", 13},
};

const Part* findPart(std::string_view name) {
    const Part* part = std::ranges::find(parts, name, &Part::name);
    if (part == std::end(parts)) {
        logDebug("no part of the fight is called %s", std::string(name).c_str());
        return nullptr;
    }
    // Sharing is followed for one step, so sharesWith has to name an entry of this table that
    // shares with nobody.
    return part->sharesWith.empty() ? part : std::ranges::find(parts, part->sharesWith, &Part::name);
}

}  // namespace

GameSheets::GameSheets(Node& scene) : scene_(scene), heroLayer_(Node::create()) {
    heroLayer_->setPosition({0, 20});
    scene_.addChild(heroLayer_, 8);
    // These groups stand ready before a sheet is loaded for them. dropAll takes them away too, and
    // a later load makes them anew.
    for (std::string_view part : {"rope", "BimzoWristL", "BimzoWristR", "BimzoHat"}) load(part, "");
}

Ref<Node> GameSheets::load(std::string_view name, const std::string& sheet) {
    const Part* part = findPart(name);
    if (!part) return nullptr;
    // The old group goes with its children, so a node kept from an earlier load is no longer the
    // part's. "Punch" keeps its group and collects sheets instead.
    if (part->name != "Punch") drop(name);
    // The key is the table's own name, which lives as long as the program; the caller's view may
    // not.
    Loaded& loaded = loaded_[part->name];
    if (!loaded.group) {
        loaded.group = Node::create();
        (part->owner == Owner::Hero ? *heroLayer_ : scene_).addChild(loaded.group, part->z);
    }
    // A sheet is listed once per part, so that forget drops it as often as it was added.
    if (!sheet.empty() && std::ranges::find(loaded.sheets, sheet) == loaded.sheets.end()) {
        addSheet(sheet);
        loaded.sheets.push_back(sheet);
    }
    return loaded.group;
}

void GameSheets::forget(const Loaded& loaded) {
    loaded.group->removeFromParent();
    for (const std::string& sheet : loaded.sheets) dropSheet(sheet);
}

void GameSheets::drop(std::string_view name) {
    const Part* part = findPart(name);
    if (!part) return;
    // Taking the entry out of the map first leaves nothing to find while its group and sheets go.
    if (const auto found = loaded_.extract(part->name)) forget(found.mapped());
}

void GameSheets::dropAll() {
    for (const auto& [part, loaded] : loaded_) forget(loaded);
    loaded_.clear();
}

Ref<Node> GameSheets::find(std::string_view name) const {
    const Part* part = findPart(name);
    if (!part) return nullptr;
    const auto found = loaded_.find(part->name);
    return found == loaded_.end() ? nullptr : found->second.group;
}

void GameSheets::showHero(bool shown) {
    isHeroShown_ = shown;
    const Ref<Node> hat = find("BimzoHat");
    // Without a hat group, find gives null, which equals no child, and the whole layer follows
    // `shown`.
    for (const auto& group : heroLayer_->children()) group->setVisible(shown || group == hat);
}

std::vector<Ref<Node>> GameSheets::fightingGroups() const {
    std::vector<Ref<Node>> groups;
    for (const auto& [part, loaded] : loaded_) {
        if (loaded.group->parent() == &scene_) groups.push_back(loaded.group);
    }
    return groups;
}
