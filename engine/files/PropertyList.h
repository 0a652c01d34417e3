// XML property lists: dictionaries, arrays and texts. Numbers are kept as the text they stand as,
// true and false as "1" and "0", so that a reader chooses the type it needs.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

class PropertyValue {
public:
    using Dictionary = std::map<std::string, PropertyValue, std::less<>>;
    using Array = std::vector<PropertyValue>;
    enum class Kind { Text, Array, Dictionary };

    PropertyValue() = default;
    PropertyValue(std::string text) : value_(std::move(text)) {}
    PropertyValue(Array array) : value_(std::move(array)) {}
    PropertyValue(Dictionary dictionary) : value_(std::move(dictionary)) {}

    Kind kind() const { return static_cast<Kind>(value_.index()); }
    // Of another kind than asked for: empty.
    const std::string& text() const;
    const Array& array() const;
    const Dictionary& dictionary() const;

    // A value of a dictionary; an empty text when it is missing.
    const PropertyValue& operator[](std::string_view key) const;
    // The leading number of the text, clamped to the type's range; the fallback without one.
    int toInt(int fallback = 0) const;
    float toFloat(float fallback = 0) const;

private:
    std::variant<std::string, Array, Dictionary> value_;  // in the order of Kind
};

// Nothing for a list that is damaged, too deep or no dictionary; `source` names it in the log line.
std::optional<PropertyValue::Dictionary> parsePropertyList(std::span<const uint8_t> bytes,
                                                           std::string_view source);
// Control characters, which XML has no place for, are left out.
std::string writePropertyList(const PropertyValue::Dictionary& dictionary);
