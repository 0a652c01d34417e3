/*
 * Copies a text piece by piece and fills each place for which an argument is found. fillText cuts
 * at the next percent sign, readPlace reads what the place asks for, the inner take looks for an
 * argument of that kind, and padded writes the numbers. If there is no readable place or no
 * fitting argument, the percent sign is copied as plain text and reading goes on right behind it.
 * Arguments are appended to the result and not read again, so a percent sign inside one has no
 * effect.
 */
#include "text/TextFormat.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace {

struct Place {
    int position = 0;  // 1, 2, ... or 0 for the next argument of the kind
    bool zeros = false;
    int width = 0;
    bool isNumber = false;
    size_t length = 0;
};

// At most two digits: no translation makes a text of gigabytes.
int readNumber(std::string_view text, size_t& at) {
    int number = 0;
    std::string_view digits = text.substr(at, 2);
    auto end = std::from_chars(digits.data(), digits.data() + digits.size(), number).ptr;
    at += end - digits.data();
    return number;
}

// Expects text to begin with the percent sign. A number is first taken for a width and becomes the
// position if "$" follows: "%2$03d" gives position 2, zeros, width 3 and length 6.
std::optional<Place> readPlace(std::string_view text) {
    Place place;
    size_t at = 1;
    place.zeros = text.substr(at).starts_with('0');
    place.width = readNumber(text, at);
    if (text.substr(at).starts_with('$')) {
        place.position = place.width;
        ++at;
        place.zeros = text.substr(at).starts_with('0');
        place.width = readNumber(text, at);
    }
    if (at >= text.size()) return {};
    place.isNumber = text[at] == 'd' || text[at] == 'i';
    place.length = at + 1;
    return place.isNumber || text[at] == 's' ? std::optional(place) : std::nullopt;
}

std::string padded(int number, const Place& place) {
    std::string digits = std::to_string(number);
    size_t missing = std::max(0, place.width - static_cast<int>(digits.size()));
    // Zeros go behind a minus sign, blanks before it: -5 becomes "-05" with "%03d" and " -5" with
    // "%3d".
    digits.insert(place.zeros && number < 0 ? 1 : 0, missing, place.zeros ? '0' : ' ');
    return digits;
}

}  // namespace

std::string fillText(std::string_view text, std::initializer_list<TextArgument> arguments) {
    auto isNumber = [](const TextArgument& argument) { return std::holds_alternative<int>(argument); };
    const TextArgument* next[] = {arguments.begin(), arguments.begin()};  // of texts, of numbers
    auto take = [&](const Place& place) -> const TextArgument* {
        if (place.position > 0) {
            if (place.position > static_cast<int>(arguments.size())) return nullptr;
            const TextArgument* argument = arguments.begin() + place.position - 1;
            return isNumber(*argument) == place.isNumber ? argument : nullptr;
        }
        // next[0] walks the texts and next[1] the numbers, each skipping the other kind. A place
        // with a position has returned above and moves neither.
        const TextArgument*& candidate = next[place.isNumber];
        while (candidate != arguments.end() && isNumber(*candidate) != place.isNumber) ++candidate;
        return candidate == arguments.end() ? nullptr : candidate++;
    };

    std::string result;
    while (!text.empty()) {
        size_t plain = std::min(text.find('%'), text.size());
        result += text.substr(0, plain);
        text.remove_prefix(plain);
        if (text.starts_with("%%")) {
            result += '%';
            text.remove_prefix(2);
            continue;
        }
        if (text.empty()) break;
        auto place = readPlace(text);
        const TextArgument* argument = place ? take(*place) : nullptr;
        if (!argument) {
            result += '%';
            text.remove_prefix(1);
            continue;
        }
        result += place->isNumber ? padded(std::get<int>(*argument), *place)
                                  : std::string(std::get<std::string_view>(*argument));
        text.remove_prefix(place->length);
    }
    return result;
}
