// A wide button with a translated text on it, which sinks a little while it is pressed.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "input/Menu.h"

Ref<MenuItem> textButton(std::string_view text, std::function<void()> pressed,
                         std::string_view frame = "UIButtonPlay.png");
