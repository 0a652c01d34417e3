// The three shops as tables: which items hang in which order under which headings, and what the player reads
// on them. One screen and one board class show them all.
#pragma once

#include <initializer_list>
#include <span>

#include "App/ProgressKeys.h"
#include "App/UICommon.h"
#include "base/Geometry.h"

// On the main button.
enum class Caption { Buy, Special, Upgrade, Select, Selected, Locked };

// For texts whose translations are longer than the English ones. Of several rows that fit, the first holds.
struct TranslationScale {
    LanguageCode first, last;
    float scale;
    std::initializer_list<int> only = {};  // items or captions; without any, all of them
};
// For the current language.
float scaleOfTranslation(float usual, std::span<const TranslationScale> rows, int which = 0);

// An item, or the heading of those that follow.
struct ShopRow {
    int item;
    float textScale;
    Point poster = {};
    const char* heading = nullptr;
};

// Leads to the first item of a section. There is one for each heading.
struct ShopTab {
    const char* icon;
    Point place;
    float iconScale = 1;
};

struct Shop {
    ScreenId id;
    ItemCategory category;
    const char* title;
    Key visitedKey;  // of the progress: the map points out a shop until it was visited
    std::span<const ShopRow> rows;
    std::span<const ShopTab> tabs;

    // The last three tell of sizes; those of names and headings multiply the row's own.
    float captionScale;
    std::span<const TranslationScale> captionScales;
    std::span<const TranslationScale> nameScales;
    std::span<const TranslationScale> headingScales = {};

    int firstBoardOf(const ShopTab& tab) const;
};

const Shop& shopOf(ScreenId id);

Caption captionOf(const Item& item);
const char* textOf(Caption caption);

// Below an item, for its state; none for owned ones.
const char* badgeOf(const Item& item);
