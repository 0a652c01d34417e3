/*
 * Describes the two refill packs in one table and derives from it their buttons, their refill
 * popups and the lesson that points to them. The map's button and the lesson's come from the same
 * maker, so they lie in the same place. A lesson ends by opening the same refill popup that a
 * press on the map would.
 */
#include "Screens/Map/MapPacks.h"

#include <algorithm>

#include "App/Analytics.h"
#include "App/Designs.h"
#include "App/Layout.h"
#include "App/Packs.h"
#include "App/Progress.h"
#include "Missions/Ranks.h"
#include "Widgets/Makers.h"
#include "Widgets/Popups.h"
#include "actions/Actions.h"
#include "scene/Stage.h"

static constexpr float edgeDistance = 64;

static Point fromRight(float distance, float y) {
    return Layout{stage().windowSize()}.fromRight(Layout::frame.width - distance, y);
}

std::span<const MapPack> mapPacks() {
    // Static, because MapButtons and PackLesson keep pointers and references to these rows.
    static constexpr MapPack rows[] = {
        {auraPack, "Map/AuraButton.png", 387, keys::auras, "AddAuraPopupOpened", "RankWhenAuraPopUp",
         "AuraCountWhenAuraPopUp", "CLICK HERE TO\nADD MORE AURA", 295, keys::auraLesson,
         Key("OpenAura_GameOnBoard")},
        {blastPack, "Map/BlastButton.png", 247, keys::blasts, "AddBlastPopupOpened", "RankWhenBlastPopUp",
         "BlastCountWhenBlastPopUp", "CLICK HERE TO\nADD MORE BLAST", 150, keys::blastLesson,
         Key("OpenBlast_GameOnBoard")},
    };
    return rows;
}

static bool isOwnedDesign(const Booster& design) { return isOwned(stateOf(design.stateKey)); }
static std::span<const Booster> designsOf(const MapPack& pack) {
    return pack.item == auraPack ? auras() : blasts();
}

// Any owned design will do here, whereas the lesson asks for the first one in the list.
bool MapPack::isOffered() const { return std::ranges::any_of(designsOf(*this), isOwnedDesign); }

bool MapPack::isLessonDue() const {
    constexpr int shownInGame = 2;
    // The game's key must be exactly 2; at 0 or 1 the lesson is not yet due here.
    return stored(gameLessonKey) == shownInGame && stored(mapLessonKey) == 0;
}

void MapPack::open() const {
    popups().openItem(item, ItemCategory::RefillPacks, ScreenId::Map);
    analytics().logEvent(event, {{rankWord, getPlayerLevel()}, {countWord, stored(countKey)}});
}

Ref<MenuItem> makePackButton(const MapPack& pack, std::function<void()> pressed) {
    auto button = makeButton(pack.frame, std::move(pressed), {.scale = 1, .color = greyWhenPressed.color});
    button->setPosition(fromRight(edgeDistance, pack.y));
    return button;
}

void PackLesson::openDue() {
    // At most one lesson opens per call. If both are due, the aura comes first and the blast waits
    // for the next call.
    for (const MapPack& pack : mapPacks()) {
        if (!pack.isLessonDue() || !isOwnedDesign(designsOf(pack).front())) continue;
        // Stored before the popup opens, so the lesson is not given twice, even if it is broken
        // off.
        store().setValue(pack.mapLessonKey, 1);
        return openPopup(makeScreen<PackLesson>(pack));
    }
}

bool PackLesson::init() {
    if (!ModalPopup::init()) return false;
    // With the back key off, pressing the pack's button is the way out that this lesson offers.
    setBackKeyEnabled(false);
    addChild(Menu::create({makePackButton(pack_, [this] { close(); })}));
    putText(*this, makeLabel(pack_.text, headingFont, 500), fromRight(374, pack_.y), 1, {500, 120});

    auto hand = Sprite::fromFile("TutHand-hd.png");
    const Point place = fromRight(54, pack_.handY);
    put(*this, hand, place, 0.5f, 1);
    // Down 10 and up again, half a second each way, to the same place, so the hand does not drift.
    hand->runAction(
        act::repeatForever(act::sequence(act::moveTo(0.5f, place - Point(0, 10)), act::moveTo(0.5f, place))));
    return true;
}

void PackLesson::handBack() {
    // The base class finishes first; then the refill popup follows as if the button had been
    // pressed on the map.
    ModalPopup::handBack();
    pack_.open();
}
