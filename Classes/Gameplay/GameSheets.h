// The sheets of one game. Each is grouped by a node of the scene and known by its part in the fight: while
// a round plays in the European theatre, "PupSheet1" is "PupSheet_Euro1-hd". Everything that draws in a
// fight finds its place here; a part whose sheet is not loaded has none.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "scene/Node.h"

class GameSheets {
public:
    explicit GameSheets(Node& scene);

    // Adds frames and texture; an earlier sheet of the same part makes room. Those of punches all stay, as
    // enemies go on burning after the punch that set them on fire.
    Ref<Node> load(std::string_view part, const std::string& sheet);
    // With all that is drawn there. Nothing happens to a part without a sheet.
    void drop(std::string_view part);
    void dropAll();

    // Some parts share a sheet: "Shield1" is drawn from "CommonB". A part that no game has is logged.
    Ref<Node> find(std::string_view part) const;

    // Before he has come, only the hero's hat is seen.
    void showHero(bool shown);
    bool isHeroShown() const { return isHeroShown_; }
    // What a freeze stops: all groups but the hero's.
    std::vector<Ref<Node>> fightingGroups() const;

private:
    struct Loaded {
        std::vector<std::string> sheets;
        Ref<Node> group;
    };
    void forget(const Loaded& loaded);

    Node& scene_;
    Ref<Node> heroLayer_;  // holds what belongs to the hero, and moves on while the fight is frozen
    bool isHeroShown_ = true;
    std::map<std::string_view, Loaded> loaded_;  // by the first name of the part
};
