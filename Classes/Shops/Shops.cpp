/*
 * Holds the three shops as tables of rows, tabs and text scales, and the rules that turn an item's
 * state into a caption and a badge. A screen gets its record from shopOf, makes boards from the
 * rows and finds the section of a tab with firstBoardOf. Texts pass through scaleOfTranslation,
 * which looks for the current language in the scale tables. The tables don't change once they are
 * built, so records and rows can be held by reference.
 */
#include "Shops/Shops.h"

#include <algorithm>
#include <vector>

#include "App/Localisation.h"
#include "App/PowerUps.h"

namespace {

using enum LanguageCode;
using enum PowerUpType;
using enum CostumeId;
using enum DecorId;

// The text is what marks a row as a heading; its item number 0 is a filler and must not be looked
// up.
constexpr ShopRow heading(const char* text, float scale = 0.8f) { return {0, scale, {}, text}; }
constexpr ShopRow item(CostumeId id) { return {codeOf(id), 0.65f, {170, 220}}; }
constexpr ShopRow item(DecorId id) {
    return {codeOf(id), 0.57f, isAura(id) ? Point(160, 240) : Point(170, 240)};
}

// Of each kind, those that come first by rank.
const std::vector<ShopRow> powerUpRows = [] {
    std::vector<ShopRow> rows;
    // Adds one section: the heading, then the power-ups of that kind.
    const auto hang = [&](const ShopRow& first, bool (*isOfKind)(PowerUpType)) {
        rows.push_back(first);
        std::vector<const PowerUp*> kind;
        for (const PowerUp& powerUp : powerUps())
            if (isOfKind(powerUp.type)) kind.push_back(&powerUp);
        // Stable, so power-ups of equal rank keep their order from powerUps().
        std::ranges::stable_sort(kind, {}, &PowerUp::rank);
        for (const PowerUp* powerUp : kind) {
            constexpr size_t longName = 14;
            // Measured on the name before translation: 13 characters still get 0.65, 14 get 0.55.
            // The scale for the language comes on top.
            const float nameScale = powerUp->name.size() < longName ? 0.65f : 0.55f;
            rows.push_back({codeOf(powerUp->type), nameScale, {190, 263.5f}});
        }
    };
    hang(heading("SPECIAL UPS", 0.75f), isSpecial);
    hang(heading("PUNCHES"), isPunch);
    hang(heading("HEADGEARS"), isHeadGear);
    return rows;
}();
// The order here is the order of the boards. A section runs from its heading to the next one, so a
// new item belongs under the right heading.
constexpr ShopRow costumeRows[] = {
    heading("GLOVES", 0.65f), item(ClassicGlove),         item(DragonGlove),    item(BlueFlameGlove),
    item(DiamondGlove),       item(SnakeGlove),           item(StuddedGlove),   item(SteamGlove),
    item(RobotGlove),         heading("COSTUMES", 0.65f), item(ClassicClothes), item(FiremanClothes),
    item(AgentClothes),       item(MilitaryClothes),      item(CowboyClothes),  item(MagicianClothes),
    item(RockstarClothes),    item(PirateClothes),
};
constexpr ShopRow boosterRows[] = {
    heading("AURA"),  item(FireAura),     item(DiscoAura),  item(NebulaAura), item(ElectroAura),
    heading("BLAST"), item(ClassicBlast), item(BerryBlast), item(StarBlast),  item(CandyBlast),
};

// Tabs and headings are matched by position: the first tab leads to the first heading, and so on.
// Moving a section means moving its tab too.
constexpr ShopTab powerUpTabs[] = {
    {"TwoXIcon.png", {420, 623}},
    {"FirePunchIcon.png", {512, 623}},
    {"LaserHGIcon.png", {604, 623}, 0.83f},
};
constexpr ShopTab costumeTabs[] = {{"PunchIcon.png", {460, 625}}, {"DressIcon.png", {570, 625}}};
constexpr ShopTab boosterTabs[] = {{"AuraIconTop.png", {462, 625}}, {"BlastIconTop.png", {562, 625}}};

constexpr int upgrade = codeOf(Caption::Upgrade);
constexpr int locked = codeOf(Caption::Locked);
constexpr int select = codeOf(Caption::Select);
constexpr int selected = codeOf(Caption::Selected);

// The first row that fits wins, so rows for certain captions must stand before those for the whole
// language. In Spanish, Upgrade gets 0.55 here, while Buy fits no row and keeps the shop's 0.6.
constexpr TranslationScale powerUpCaptions[] = {
    {Japanese, Japanese, 0.45f, {upgrade}},
    {Spanish, Korean, 0.55f, {upgrade, locked}},
};
constexpr TranslationScale costumeCaptions[] = {
    {Japanese, Japanese, 0.7f, {selected}},
    {Spanish, French, 0.55f, {selected, select, locked}},
    {Spanish, French, 0.6f},
};
constexpr TranslationScale boosterCaptions[] = {{Japanese, Japanese, 0.7f}, {Spanish, French, 0.55f}};

// The same rule with item numbers in place of captions. In Russian, CoinShower gets 0.74 from its
// own row, and BeePunch falls through to the range from Chinese to Russian with 0.8. Swapping
// those two rows would give both 0.8.
constexpr TranslationScale powerUpNames[] = {
    {English, English, 1},
    {Japanese, Japanese, 0.9f, {codeOf(BeePunch), codeOf(ElectricPunch)}},
    {Japanese, Japanese, 0.7f, {codeOf(DoubleScore)}},
    {Japanese, Japanese, 0.73f},
    {Spanish,
     Spanish,
     0.73f,
     {codeOf(DoubleScore), codeOf(CoinMagnet), codeOf(FirePunch), codeOf(PoisonPunch)}},
    {Spanish, Spanish, 0.78f},
    {Italian, Italian, 0.73f, {codeOf(DoubleScore), codeOf(CoinShower), codeOf(SpiderPunch)}},
    {Italian, Italian, 0.81f},
    {German, German, 0.75f, {codeOf(GoldenPunch), codeOf(AngryBombGear)}},
    {German, German, 0.85f},
    {Russian, Russian, 0.74f, {codeOf(CoinShower), codeOf(FreezePunch), codeOf(AngryBombGear)}},
    {Chinese, Russian, 0.8f},
};
constexpr TranslationScale costumeNames[] = {
    {English, English, 1},
    {Japanese, Japanese, 0.74f},
    {Spanish, Spanish, 0.74f, {codeOf(RockstarClothes), codeOf(PirateClothes)}},
    {Italian, Italian, 0.75f, {codeOf(PirateClothes)}},
    {German, German, 0.83f, {codeOf(ClassicGlove)}},
    {German, German, 0.88f},
    {French, French, 0.7f, {codeOf(DiamondGlove)}},
    {Russian, Russian, 0.83f},
    {Chinese, Russian, 0.81f},
};
constexpr TranslationScale boosterNames[] = {
    {English, English, 1},
    {Japanese, Japanese, 0.83f},
    {Spanish,
     Spanish,
     0.73f,
     {codeOf(ClassicBlast), codeOf(BerryBlast), codeOf(StarBlast), codeOf(CandyBlast)}},
    {Italian, Italian, 0.85f},
    {German, French, 0.75f, {codeOf(ClassicBlast)}},
    {German, German, 0.85f},
    {Russian, Russian, 0.82f},
    {Chinese, Russian, 0.81f},
};
constexpr TranslationScale longHeadings[] = {{German, German, 0.7f}};

// The records view the tables above and don't copy them. powerUpRows is filled at start-up, so it
// must stay defined before this array, or its view would be taken from a vector that isn't built
// yet.
const Shop shops[] = {
    {.id = ScreenId::PowerUpShop,
     .category = ItemCategory::PowerUps,
     .title = "POWERUPS",
     .visitedKey = keys::powerUpShopVisited,
     .rows = powerUpRows,
     .tabs = powerUpTabs,
     .captionScale = 0.6f,
     .captionScales = powerUpCaptions,
     .nameScales = powerUpNames,
     .headingScales = longHeadings},
    {.id = ScreenId::CostumesShop,
     .category = ItemCategory::Costumes,
     .title = "COSTUMES",
     .visitedKey = keys::costumesShopVisited,
     .rows = costumeRows,
     .tabs = costumeTabs,
     .captionScale = 0.75f,
     .captionScales = costumeCaptions,
     .nameScales = costumeNames,
     .headingScales = longHeadings},
    {.id = ScreenId::BoostersShop,
     .category = ItemCategory::Boosters,
     .title = "BOOSTERS",
     .visitedKey = keys::boostersShopVisited,
     .rows = boosterRows,
     .tabs = boosterTabs,
     .captionScale = 0.75f,
     .captionScales = boosterCaptions,
     .nameScales = boosterNames},
};

// While not yet owned, such a costume says SPECIAL instead of BUY, and it carries no coin.
bool isPresent(const Item& item) {
    return item.category == ItemCategory::Costumes && isSpecial(CostumeId(item.number));
}

}  // namespace

// The id must be that of one of the three shops, as the result of the search is used unchecked.
const Shop& shopOf(ScreenId id) { return *std::ranges::find(shops, id, &Shop::id); }

// The tab's index is its distance from the start of tabs, so it must be passed as the entry itself
// and not as a copy. Each heading that is passed counts the index down. For the second costume tab
// it is 1: GLOVES lowers it to 0, COSTUMES at row 9 matches, and the result is 10.
int Shop::firstBoardOf(const ShopTab& tab) const {
    auto section = &tab - tabs.data();
    const auto startsIt = [&](const ShopRow& row) { return row.heading && section-- == 0; };
    return static_cast<int>(std::ranges::find_if(rows, startsIt) - rows.begin()) + 1;
}

// Both ends of a language range belong to it, and the order of LanguageCode decides what lies
// between. A row without a list fits any number; if no row fits, the usual scale stands.
float scaleOfTranslation(float usual, std::span<const TranslationScale> rows, int which) {
    const LanguageCode language = getCurrentLanguage();
    const auto fits = [&](const TranslationScale& row) {
        return row.first <= language && language <= row.last &&
               (row.only.size() == 0 || std::ranges::find(row.only, which) != row.only.end());
    };
    const auto row = std::ranges::find_if(rows, fits);
    return row == rows.end() ? usual : row->scale;
}

Caption captionOf(const Item& item) {
    switch (item.state()) {
        case ItemState::PartsMissing:
        case ItemState::BuyableForZonts:
        case ItemState::BuyableForCoins:
            return isPresent(item) ? Caption::Special : Caption::Buy;
        case ItemState::Owned:
            // An owned power-up can still be improved, whereas an owned design waits to be put on.
            return item.category == ItemCategory::PowerUps ? Caption::Upgrade : Caption::Select;
        case ItemState::Equipped:
            return Caption::Selected;
        default:
            return Caption::Locked;
    }
}

// Indexed by the code of the caption, so the texts must follow the order of Caption.
const char* textOf(Caption caption) {
    constexpr const char* texts[] = {"BUY", "SPECIAL", "UPGRADE", "SELECT", "SELECTED", "LOCKED"};
    return texts[codeOf(caption)];
}

// A null result means no badge, and ShopBoard then draws none.
const char* badgeOf(const Item& item) {
    switch (item.state()) {
        case ItemState::Locked:
        case ItemState::PartCollected:
            return "Lock.png";
        case ItemState::BuyableForCoins:
            if (item.category == ItemCategory::PowerUps) return "ZontSymbol.png";
            return isPresent(item) ? nullptr : "CoinSymbol.png";
        case ItemState::PartsMissing:
        case ItemState::BuyableForZonts:
            return "ZontSymbol.png";
        case ItemState::Equipped:
            return "TickSymbol.png";
        // Owned items end here. For power-ups that keeps the place free, since the middle star
        // stands exactly where a badge would.
        default:
            return nullptr;
    }
}
