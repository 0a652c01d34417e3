// Pictures of the social network's players, by their ids. Nothing that comes from there is believed: an id
// becomes part of an address and of a file's name only when it is a plain word.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "graphics/Sprite.h"

// Asks for a player's picture. The answer comes only when there is one, and only while the requester lives.
// The network's address is a setting (environment variable BIMZO_PORTRAIT_ADDRESS); without it
// nobody has a picture.
void fetchPortrait(const std::string& playerId, const Ref<Object>& requester,
                   std::function<void(const Ref<Texture>&)> arrived);

// As large as fits into a square with that side.
Ref<Sprite> putPortrait(Node& parent, const Ref<Texture>& portrait, Point place, float side, int z = 0);

bool isPlayerId(std::string_view id);
