// Characters of UTF-8 texts. Whatever the bytes are, a text can be read to its end: each byte that
// belongs to no character counts as one replacement character.
#pragma once

#include <string>
#include <string_view>

constexpr char32_t replacementCharacter = 0xFFFD;

std::u32string decodeUtf8(std::string_view text);
std::string encodeUtf8(std::u32string_view characters);

// In capitals, for the Latin and Cyrillic letters of the game's languages; the rest stays as it is.
std::string upperCase(std::string_view text);
