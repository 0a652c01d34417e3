// Pictures from the web. They are not believed: addresses are http or https, and a picture that is too large,
// or none at all, never arrives. Each is read in the background and kept in the writable folder under its
// file's name, as PNG or JPEG by that.
#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>
#include <span>
#include <string>

#include "render/Texture.h"
#include "scene/Object.h"

// Arrives only while the requester lives.
void fetchPicture(const std::string& address, const std::string& file, const Ref<Object>& requester,
                  std::function<void(const Ref<Texture>&)> arrived);

// What the above does with the bytes, on any thread; none for what is no picture.
std::optional<Image> takePicture(const std::filesystem::path& file, std::span<const uint8_t> bytes);
