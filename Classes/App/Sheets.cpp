/*
 * Loads and drops sprite sheets by name, each texture in the pixel format that its table row asks
 * for. The format reaches the texture cache through a shared default, which addSheet changes just
 * for its own load. For the interface, the textures of interfaceTextures come first and
 * addInterfaceSheets then adds the frames; dropInterface takes both away, and the fonts with them.
 */
#include "App/Sheets.h"

#include <algorithm>

#include "App/Designs.h"
#include "App/Localisation.h"
#include "App/StatisticsManager.h"
#include "graphics/FrameCache.h"
#include "graphics/TextureCache.h"

namespace {

using enum PixelFormat;

// Pictures without see-through parts take half the memory, and so do sheets of few colours.
constexpr struct InterfaceSheet {
    std::string_view name;
    PixelFormat format;
    bool isAlwaysThere = true;  // else the screen that shows it brings and drops it
} interfaceSheets[] = {
    {"BG_UI-hd", RGB565},          {"TitleAnim-hd", RGBA8888},
    {"UICommon-hd", RGBA8888},     {"UIPowerUpLayer-hd", RGBA8888},
    {"UIBankLayer-hd", RGBA8888},  {"PauseLayer-hd", RGBA4444},
    {"TitleScreen-hd", RGB565},    {"Icons_Powerup-hd", RGBA8888},
    {"UIPopUpLayer-hd", RGBA4444}, {"UI_Map-hd", RGB565},
    {"Map-hd", RGBA8888},          {"LadderShot-hd", RGB565},
    {"Achievment-hd", RGBA4444},   {"EndToEndBG-hd", RGB565, false},
};

// Languages with letters of their own have textures of their own.
constexpr std::string_view fontTextures[] = {"HeadingFont-hd.png", "MG27Brown-hd.png", "MG27-hd.png"};

// A sheet without a row, such as "Entry1-hd", gets RGBA8888.
PixelFormat formatOf(std::string_view sheet) {
    const auto row = std::ranges::find(interfaceSheets, sheet, &InterfaceSheet::name);
    return row == std::end(interfaceSheets) ? RGBA8888 : row->format;
}

}  // namespace

void addSheet(const std::string& name) { addSheet(name, formatOf(name)); }

void addSheet(const std::string& name, PixelFormat format) {
    // The default holds for whatever the cache makes next, so it is put back right after the
    // sheet; otherwise later textures would come out in this sheet's format.
    textureCache().setDefaultFormat(format);
    frameCache().addSheet(name + ".plist");
    textureCache().setDefaultFormat(RGBA8888);
}

void dropSheet(const std::string& name) {
    frameCache().removeSheet(name + ".plist");
    textureCache().remove(name + ".png");
}

std::vector<TextureFile> interfaceTextures() {
    std::vector<TextureFile> textures;
    for (const InterfaceSheet& sheet : interfaceSheets) {
        if (sheet.isAlwaysThere) textures.push_back({std::string(sheet.name) + ".png", sheet.format});
    }
    // Fonts keep TextureFile's own default, RGBA8888. Their file names follow the language that is
    // set at this moment.
    for (const std::string_view font : fontTextures) textures.push_back({LocalizedString(font)});
    return textures;
}

void addInterfaceSheets() {
    for (const InterfaceSheet& sheet : interfaceSheets) {
        if (sheet.isAlwaysThere) addSheet(std::string(sheet.name));
    }
}

void dropInterface() {
    // Goes through the whole table, so a sheet that its screen should have dropped, like
    // "EndToEndBG-hd", goes too.
    for (const InterfaceSheet& sheet : interfaceSheets) dropSheet(std::string(sheet.name));
    dropFonts();
}

void dropFonts() {
    for (const std::string_view font : fontTextures) textureCache().remove(LocalizedString(font));
}

std::vector<std::string> gameSheets() {
    std::vector<std::string> sheets{"Entry3-hd", "Entry1-hd"};
    // Read at the call: after a change of clothes the list has to be asked for again.
    for (const std::string_view worn : {wornClothes().sheet, wornAura().sheet, wornGlove().sheet}) {
        sheets.emplace_back(worn);
    }
    for (const char* common : {"CommonC-hd", "CommonHQD-hd", "CommonD-hd", "CommonB-hd", "BimzoHead1-hd",
                               "BimzoHead2-hd", "CommonA-hd", "RB-hd"}) {
        sheets.emplace_back(common);
    }
    return sheets;
}
