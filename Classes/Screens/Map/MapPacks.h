// Auras and blasts can be refilled from the map by a player who owns one. The first time that he could after
// the game has shown him what they do, the map shows him where.
#pragma once

#include <span>

#include "App/ProgressKeys.h"
#include "Widgets/ModalPopup.h"
#include "input/Menu.h"

struct MapPack {
    int item;
    const char* frame;
    float y;  // near the right edge
    Key countKey;

    const char* event;  // for the statistics, with the names of its two numbers
    const char* rankWord;
    const char* countWord;

    const char* text;  // of the lesson
    float handY;
    Key gameLessonKey;
    Key mapLessonKey;

    bool isOffered() const;    // one of its designs is the player's
    bool isLessonDue() const;  // the game has shown what it does, and the map not yet where it is
    void open() const;
};
std::span<const MapPack> mapPacks();

// For a menu.
Ref<MenuItem> makePackButton(const MapPack& pack, std::function<void()> pressed);

// Leaves the player nothing but the one button to press.
class PackLesson : public ModalPopup {
public:
    // Opens the one that is due, if any.
    static void openDue();
    explicit PackLesson(const MapPack& pack)
        : ModalPopup(PopupKind::Message, ScreenId::Map, 0), pack_(pack) {}

    bool init() override;

private:
    void handBack() override;
    const MapPack& pack_;
};
