// Pictures of the social network's players, by their ids. Nothing that comes from there is believed: an id
// becomes part of an address and of a file's name only when it is a plain word, and a picture has its limits.
#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <string>

#include "graphics/Texture.h"

// Asks for a player's picture. The answer comes only when there is one, and only while the requester lives.
// The network's address is a setting (environment variable BIMZO_PORTRAIT_ADDRESS, https only); without it
// nobody has a picture.
void fetchPortrait(const std::string& playerId, const Ref<Object>& requester,
                   std::function<void(const Ref<Texture>&)> arrived);

// The parts of the above.
bool isPlayerId(std::string_view id);
// None for what is no picture or too large. It is kept in the writable folder, too.
Ref<Texture> takePortrait(const std::string& playerId, std::span<const uint8_t> bytes);
