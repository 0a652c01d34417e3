// Sprite sheets by one name: "Map-hd" is the frame list "Map-hd.plist" with its texture "Map-hd.png".
#pragma once

#include <string>
#include <vector>

#include "render/Texture.h"

// The texture is made in the sheet's own pixel format, if it isn't there yet.
void addSheet(const std::string& name);
void addSheet(const std::string& name, PixelFormat format);
void dropSheet(const std::string& name);

// What a loading screen brings in the background, so that the sheets then find their textures.
struct TextureFile {
    std::string name;
    PixelFormat format = PixelFormat::RGBA8888;
};

// The sheets and fonts of the menus, shops and popups. They are there all the time except during a game.
std::vector<TextureFile> interfaceTextures();
void addInterfaceSheets();
void dropInterface();
// The letters of the current language, before it changes.
void dropFonts();

// The sheets that every game needs, among them those of what the hero wears now.
std::vector<std::string> gameSheets();
