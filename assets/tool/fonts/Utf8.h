// UTF-8 texts as characters.
#pragma once

#include <set>
#include <string>
#include <string_view>

namespace kit {

// A leading byte gives its payload bits and each following byte shifts in six more: E2 82 AC grows
// from 2 over 0x82 to 0x20AC. A following byte with nothing before it is dropped.
inline std::u32string decodeUtf8(std::string_view text) {
    std::u32string characters;
    for (unsigned char byte : text) {
        if ((byte & 0xC0) == 0x80) {
            if (!characters.empty()) characters.back() = characters.back() << 6 | (byte & 0x3F);
        } else {
            characters += byte < 0x80 ? byte : byte & (byte < 0xE0 ? 0x1F : byte < 0xF0 ? 0x0F : 0x07);
        }
    }
    return characters;
}

inline std::set<char32_t> charactersOf(std::string_view text) {
    std::u32string characters = decodeUtf8(text);
    return {characters.begin(), characters.end()};
}

}  // namespace kit
