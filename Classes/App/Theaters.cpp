/*
 * Holds the theatres and map themes as constant tables and hands out views into them, so the spans
 * and references stay valid for the whole run.
 */
#include "App/Theaters.h"

#include <algorithm>

namespace {

constexpr std::array<Theater, 3> theaterRows = {{
    {TheaterId::Indian, "Indian", "INDIAN", "I", "Indian Clan", "IndianBck"},
    {TheaterId::Oriental, "Orien", "ORIEN", "O", "Oriental Clan", "OrientalBck"},
    {TheaterId::European, "Euro", "EURO", "E", "European Clan", "EuroBck"},
}};

constexpr std::array<MapTheme, 3> mapThemeRows = {{
    {1,
     "CASTLES THEME",
     "WALK THROUGH THE CASTLES FROM EUROPE, CHINA AND INDIA AND FEEL MIGHTY!",
     {"Map/CastleThemeNode_1.png", "Map/CastleThemeNode_2.png", "Map/CastleThemeNode.png"},
     Key("CastleThemeState"),
     "1"},
    {15,
     "GARDENS THEME",
     "BREATHE THE AIR OF GARDENS ACROSS BORDERS THROUGH EUROPE, CHINA AND INDIA!",
     {"Map/GardenThemeNode_1.png", "Map/GardenThemeNode_2.png", "Map/GardenThemeNode.png"},
     Key("GardenThemeState"),
     ""},
    {30,
     "SEAS THEME",
     "TAKE A TOUR TO THE SEAS OF EUROPE, CHINA AND INDIA!",
     {"Map/WaterThemeNode_1.png", "Map/WaterThemeNode_2.png", "Map/WaterThemeNode.png"},
     Key("SeaThemeState"),
     "2"},
}};

}  // namespace

std::span<const Theater> theaters() { return theaterRows; }

const Theater& theaterFor(TheaterId id) {
    // Searched by id, so the order of the rows is free, except that the first one is the fallback.
    const auto row = std::ranges::find(theaterRows, id, &Theater::id);
    return row == theaterRows.end() ? theaterRows.front() : *row;
}

std::span<const MapTheme> mapThemes() { return mapThemeRows; }

// The Indian theatre with the castles theme gives "Indian_Theatre_Back1"; the gardens theme has an
// empty suffix and gives "Indian_Theatre_Back".
std::string backdropName(const Theater& theater, const MapTheme& theme) {
    return std::string(theater.word) + "_Theatre_Back" + std::string(theme.backdropSuffix);
}
