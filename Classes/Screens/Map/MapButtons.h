// What stands still on the map while the ladder scrolls: the ways to the other screens, what there is of
// auras and blasts, and badges that tell of news.
#pragma once

#include <functional>
#include <vector>

#include "input/Menu.h"
#include "text/BitmapLabel.h"

struct MapPack;

class MapButtons : public Node {
public:
    // Leaves the map after the delay.
    using Leave = std::function<void(float delaySeconds, std::function<void()> goOn)>;
    explicit MapButtons(Leave leave);

    // A finger that comes down here is not the ladder's.
    static bool isTheirs(Point windowPoint);
    static void goHome();

    void update(float dt) override;

private:
    struct Door;
    struct PackButton {
        const MapPack* pack;
        Ref<MenuItem> button;
        Ref<BitmapLabel> count;
    };

    void addDoor(const Door& door, const Leave& leave);
    void addHomeAndPlay(const Leave& leave);
    void addPack(const MapPack& pack);
    Ref<Node> addBadge(Point place);
    void logInOrInvite();

    Ref<Menu> menu_ = Menu::create();
    std::vector<std::pair<int, Ref<Node>>> laterDoors_;  // with the rank that opens them
    std::vector<PackButton> packs_;
    Ref<Node> achievements_;
    Ref<Node> messages_;
};
