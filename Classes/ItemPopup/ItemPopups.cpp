/*
 * Turns an item number and category into the popup that shows it. Map themes and coming-soon
 * entries branch off first, as they need no catalogue detail; the others are looked up and handed
 * over together with the buyer. A number that matches nothing gives null, so the result must be
 * checked before it is opened.
 */
#include "ItemPopup/ItemPopups.h"

#include <algorithm>

#include "ItemPopup/DesignPopup.h"
#include "ItemPopup/PackPopup.h"
#include "ItemPopup/PowerUpPopup.h"
#include "ItemPopup/ThemePopup.h"

static Ref<PopUpLayer> makeThemePopup(int rank, ScreenId opener) {
    // In this category the item number is the theme's rank.
    const auto theme = std::ranges::find(mapThemes(), rank, &MapTheme::rank);
    return theme == mapThemes().end() ? nullptr : makeScreen<ThemePopup>(*theme, opener);
}

Ref<PopUpLayer> makeItemPopup(int number, ItemCategory category, ScreenId opener, const ItemVisit& visit) {
    if (category == ItemCategory::MapThemes) return makeThemePopup(number, opener);
    if (category == ItemCategory::ComingSoon) return makeScreen<ComingSoonPopup>(opener);

    const std::optional<Item> item = UICommon::sharedUICommon().getDetail(number, category);
    if (!item) return nullptr;
    const Buyer buyer = {opener, visit.comesFromRankUp};
    switch (category) {
        case ItemCategory::PowerUps:
            return makeScreen<PowerUpPopup>(*item, buyer, visit.wonPart);
        case ItemCategory::RefillPacks:
            return makeScreen<PackPopup>(*item, buyer);
        // A category without a case of its own lands here and gets the design popup.
        default:
            return makeScreen<DesignPopup>(*item, buyer);
    }
}
