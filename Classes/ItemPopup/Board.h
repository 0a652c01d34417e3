// The face of the item popup, built from rows that say what stands where:
//     constexpr BoardRow rows[] = {{.button = "PopupBuyButton.png", .spot = Spot::Magnet, .place = {630,
//     80}},
//                                  {.text = "MAGNETIZE", .font = brownFont, .place = {620, 150}}};
// Later rows lie on top. What changes with the item or its state is handed over beside the rows, by spot.
// After a change the whole board is emptied and built again.
#pragma once

#include <initializer_list>
#include <map>
#include <span>
#include <string>
#include <vector>

#include "Widgets/Makers.h"
#include "text/TextFormat.h"

enum class Spot {
    None,
    Poster,
    Heading,
    Description,
    Info,
    State,
    Stock,
    Repair,
    AddTime,
    TimePrice,
    TimeLabel,
    Magnet,
    MagnetIcon,
    MagnetPrice,
    BuyForZonts,
    ZontPrice,
    ZontCaption,
    BuyForCoins,
    CoinPrice,
    CoinCaption,
    AddMore,
    Select,
    SelectCaption,
    PartIcon,
    PartBadge,
    PartCount,
    Part1,  // the buttons of the five parts, in a row
    Part2,
    Part3,
    Part4,
    Part5,
};

// Where a text has to stay, whatever the language or price makes of it.
struct Room {
    float left = 0;
    float right = 0;
    float height = 40;  // of one line
};

// One picture, button or text, whichever is named. Places are in the board's own units.
struct BoardRow {
    const char* picture = nullptr;
    const char* button = nullptr;
    const char* text = nullptr;
    const char* font = smallFont;
    float width = 0;  // at which the text wraps
    Spot spot = Spot::None;
    Point place{0, 0};
    float scale = 1;
    std::initializer_list<LanguageScale> otherScales = {};
    Room room = {};  // for texts
};

class Board {
public:
    using Contents = std::map<Spot, std::string>;  // frames or texts, in place of the rows' own

    Board(Ref<Sprite> background, std::function<void(Spot)> pressed);

    // Answers what it made, in the rows' order. The shift moves them all.
    std::vector<Ref<Node>> add(std::span<const BoardRow> rows, const Contents& contents = {},
                               Point shift = {0, 0});
    void clear();

    // For what no row can tell.
    Node& face() { return *content_; }
    // What stands at a spot, or none.
    Ref<Node> at(Spot spot) const;
    void setText(Spot spot, const std::string& text);

private:
    Ref<Node> make(const BoardRow& row, const Contents& contents);

    Ref<Sprite> background_;
    std::function<void(Spot)> pressed_;
    Ref<Node> content_;
    std::map<Spot, Ref<Node>> spots_;
};

// A translated text with its numbers and names.
std::string filled(std::string_view text, std::initializer_list<TextArgument> arguments);
