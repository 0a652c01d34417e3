// Fills "%d" and "%s" of a translated text from typed arguments. A text from a string table is never
// a printf format: wrong, missing or extra places in a translation show as they stand.
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

using TextArgument = std::variant<int, std::string_view>;

// "%d" and "%i" take the next number, "%s" the next text, so a translation may turn their order around;
// "%2$d" takes the second argument. "%%" is a percent sign; a width such as "%02d" holds for numbers.
std::string fillText(std::string_view text, std::initializer_list<TextArgument> arguments);
