/*
 * Turns UTF-8 into code points and back; upperCase goes through both. takeCharacter takes one
 * character off the front of the view, or a single byte where none can be read, so decodeUtf8
 * moves on in either case and comes to an end. encodeUtf8 writes a lead byte and then six bits in
 * each byte that follows.
 */
#include "text/Utf8.h"

#include <bit>
#include <cstdint>

static char32_t takeCharacter(std::string_view& text) {
    auto byte = [&](size_t i) { return static_cast<uint8_t>(text[i]); };
    // The leading one bits tell the length: 0 for ASCII, 2 to 4 for a lead byte, 1 for a byte that
    // belongs behind one. 0xC3 0xA9 has length 2 and gives 0x03 << 6 | 0x29 = 0xE9.
    size_t length = std::countl_one(byte(0));
    char32_t character = byte(0);
    if (length > 0) {
        // The least character for each length. Anything below it has a shorter form and is
        // refused, such as 0xC0 0x80 for 0.
        static constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
        bool valid = length >= 2 && length <= 4 && length <= text.size();
        character &= 0x7F >> length;
        for (size_t i = 1; valid && i < length; ++i) {
            valid = (byte(i) & 0xC0) == 0x80;
            character = character << 6 | (byte(i) & 0x3F);
        }
        bool isSurrogate = character >= 0xD800 && character < 0xE000;
        // valid has to be tested first: a length above 4 lies outside the table.
        if (!valid || character < smallest[length] || character > 0x10FFFF || isSurrogate) {
            text.remove_prefix(1);
            return replacementCharacter;
        }
    }
    text.remove_prefix(length > 0 ? length : 1);
    return character;
}

std::u32string decodeUtf8(std::string_view text) {
    std::u32string characters;
    characters.reserve(text.size());
    while (!text.empty()) characters += takeCharacter(text);
    return characters;
}

std::string encodeUtf8(std::u32string_view characters) {
    std::string text;
    for (char32_t c : characters) {
        auto follow = [&](int shift) { text += static_cast<char>(0x80 | (c >> shift & 0x3F)); };
        if (c < 0x80) {
            text += static_cast<char>(c);
        } else if (c < 0x800) {
            text += static_cast<char>(0xC0 | c >> 6);
            follow(0);
        } else if (c < 0x10000) {
            text += static_cast<char>(0xE0 | c >> 12);
            follow(6);
            follow(0);
        } else {
            text += static_cast<char>(0xF0 | c >> 18);
            follow(12);
            follow(6);
            follow(0);
        }
    }
    return text;
}

std::string upperCase(std::string_view text) {
    struct Letters {
        char32_t first, last;
        int toCapital;
    };
    static constexpr Letters smallLetters[] = {
        {U'a', U'z', -32}, {U'à', U'ö', -32}, {U'ø', U'þ', -32}, {U'ÿ', U'ÿ', U'Ÿ' - U'ÿ'},
        {U'œ', U'œ', -1},  {U'а', U'я', -32}, {U'ѐ', U'џ', -80},
    };
    std::u32string capitals;
    for (char32_t c : decodeUtf8(text)) {
        if (c == U'ß') {
            capitals += U"SS";
            continue;
        }
        for (const Letters& letters : smallLetters) {
            if (c >= letters.first && c <= letters.last) {
                // A negative offset works on the unsigned character because the sum wraps: 0xE9 -
                // 32 gives 0xC9.
                c += letters.toCapital;
                break;
            }
        }
        capitals += c;
    }
    return encodeUtf8(capitals);
}
