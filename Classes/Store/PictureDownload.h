// Pictures from the web. They are not believed: addresses are http or https, and a picture that is too large,
// or none at all, never arrives. Each is kept in the writable folder under its file's name, as PNG or JPEG by
// that.
#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <string>

#include "render/Texture.h"
#include "scene/Object.h"

// Arrives only while the requester lives.
void fetchPicture(const std::string& address, const std::string& file, const Ref<Object>& requester,
                  std::function<void(const Ref<Texture>&)> arrived);

// What the above does with the bytes; none for what is no picture.
Ref<Texture> takePicture(const std::string& file, std::span<const uint8_t> bytes);
