/*
 * Turns XML property lists into trees of PropertyValue and back. readValue, readDictionary and
 * readArray call each other down the tree; trouble at any depth is thrown as Damage, which
 * parsePropertyList turns into a log line and an empty result, so no half-read list gets out.
 * Writing walks the same tree from writePropertyList. Scalars stay text in between and become
 * numbers when toInt or toFloat is called.
 */
#include "files/PropertyList.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <pugixml.hpp>

#include "base/Log.h"

// 64 MiB, checked before the XML parser sees the bytes.
static constexpr size_t largestList = 64 << 20;
static constexpr int deepestValue = 64;

template <class T>
static const T& valueOrEmpty(const auto& value) {
    // One lasting empty value for each type lets the accessors return a reference even when
    // another kind is held.
    static const T empty;
    const T* held = std::get_if<T>(&value);
    return held ? *held : empty;
}

const std::string& PropertyValue::text() const { return valueOrEmpty<std::string>(value_); }
const PropertyValue::Array& PropertyValue::array() const { return valueOrEmpty<Array>(value_); }
const PropertyValue::Dictionary& PropertyValue::dictionary() const {
    return valueOrEmpty<Dictionary>(value_);
}

// A missing key gives an empty text, whose dictionary is empty in turn, so lookups can be chained:
// list["a"]["b"] works without "a" too.
const PropertyValue& PropertyValue::operator[](std::string_view key) const {
    static const PropertyValue missing;
    auto found = dictionary().find(key);
    return found != dictionary().end() ? found->second : missing;
}

template <class T>
static T leadingNumber(std::string_view text, T fallback) {
    // from_chars takes neither leading white space nor a plus sign, so both are removed first. For
    // a text of blanks alone the search gives npos, which min cuts to the length. " +12px" gives
    // 12, "px12" the fallback.
    text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n"), text.size()));
    if (text.starts_with('+')) text.remove_prefix(1);
    double number = 0;
    auto error = std::from_chars(text.data(), text.data() + text.size(), number).ec;
    if (error == std::errc::result_out_of_range) {
        number = text.starts_with('-') ? std::numeric_limits<double>::lowest()
                                       : std::numeric_limits<double>::max();
    } else if (error != std::errc() || !std::isfinite(number)) {  // "information" starts with an infinity
        return fallback;
    }
    // Clamping comes before the cast because converting a double outside the type's range is
    // undefined: as an int, "3000000000" becomes 2147483647. A fraction is cut off, so "2.9" gives
    // 2.
    return static_cast<T>(
        std::clamp<double>(number, std::numeric_limits<T>::lowest(), std::numeric_limits<T>::max()));
}

int PropertyValue::toInt(int fallback) const { return leadingNumber(text(), fallback); }
float PropertyValue::toFloat(float fallback) const { return leadingNumber(text(), fallback); }

namespace {

// Holds a bare pointer, so the text must outlive the stack that the throw unwinds. String literals
// do, and so do pugixml's result descriptions, which are static.
struct Damage {
    const char* what;
};

// An element's text may come in several pieces, with comments between them.
std::string textOf(const pugi::xml_node& element) {
    std::string text;
    // parse_default leaves comments out of the tree, so only text and CDATA add something here; a
    // nested element has an empty value. With parse_comments set, the comments' words would end up
    // in the text.
    for (const pugi::xml_node& piece : element) text += piece.value();
    return text;
}

PropertyValue readValue(const pugi::xml_node& element, int depth);

PropertyValue::Dictionary readDictionary(const pugi::xml_node& element, int depth) {
    PropertyValue::Dictionary dictionary;
    for (auto child = element.first_child(); child; child = child.next_sibling()) {
        if (child.type() != pugi::node_element) continue;
        if (std::string_view(child.name()) != "key") throw Damage{"a value without a key"};
        std::string key = textOf(child);
        // Steps over text nodes to the element that belongs to the key; the loop's own step then
        // goes on behind that element.
        do child = child.next_sibling();
        while (child && child.type() != pugi::node_element);
        if (!child) throw Damage{"a key without a value"};
        // When a key comes twice, the later value replaces the earlier one.
        dictionary.insert_or_assign(std::move(key), readValue(child, depth));
    }
    return dictionary;
}

PropertyValue::Array readArray(const pugi::xml_node& element, int depth) {
    PropertyValue::Array array;
    for (const pugi::xml_node& child : element) {
        if (child.type() == pugi::node_element) array.push_back(readValue(child, depth));
    }
    return array;
}

PropertyValue readValue(const pugi::xml_node& element, int depth) {
    // Bounds the recursion. Values directly in the top dictionary have depth 0 and each dict or
    // array around a value adds one, so a value inside 64 of them is refused, and the whole list
    // with it.
    if (depth == deepestValue) throw Damage{"too deep"};
    std::string_view kind = element.name();
    if (kind == "string" || kind == "integer" || kind == "real" || kind == "date" || kind == "data") {
        return textOf(element);
    }
    if (kind == "true") return std::string("1");
    if (kind == "false") return std::string("0");
    if (kind == "dict") return readDictionary(element, depth + 1);
    if (kind == "array") return readArray(element, depth + 1);
    throw Damage{"an element of no known kind"};
}

PropertyValue::Dictionary readList(std::span<const uint8_t> bytes) {
    if (bytes.size() > largestList) throw Damage{"too large"};
    pugi::xml_document document;
    // parse_ws_pcdata_single keeps white space that is an element's only content, so a string of
    // one blank survives, while the indentation between elements is dropped.
    auto result =
        document.load_buffer(bytes.data(), bytes.size(), pugi::parse_default | pugi::parse_ws_pcdata_single);
    if (!result) throw Damage{result.description()};
    // child on a null node gives a null node, so one check covers both a missing plist and a
    // missing dict.
    pugi::xml_node root = document.child("plist").child("dict");
    if (!root) throw Damage{"no dictionary"};
    return readDictionary(root, 0);
}

void writeText(std::string& out, std::string_view element, std::string_view text) {
    out.append("<").append(element).append(">");
    for (char c : text) {
        switch (c) {
            case '&':
                out += "&amp;";
                break;
            case '<':
                out += "&lt;";
                break;
            case '>':
                out += "&gt;";
                break;
            case '\r':
                out += "&#13;";
                break;  // a bare one would be read as "\n"
            default:
                // The cast matters where char is signed: the bytes of UTF-8 letters beyond ASCII
                // would be negative there and be dropped as control characters.
                if (static_cast<uint8_t>(c) >= ' ' || c == '\n' || c == '\t') out += c;
        }
    }
    out.append("</").append(element).append(">\n");
}

void writeValue(std::string& out, const PropertyValue& value) {
    switch (value.kind()) {
        case PropertyValue::Kind::Text:
            writeText(out, "string", value.text());
            break;
        case PropertyValue::Kind::Array:
            out += "<array>\n";
            for (const PropertyValue& item : value.array()) writeValue(out, item);
            out += "</array>\n";
            break;
        case PropertyValue::Kind::Dictionary:
            out += "<dict>\n";
            // The map is sorted by key, so equal dictionaries are written as equal text, whatever
            // order they were filled in.
            for (const auto& [key, item] : value.dictionary()) {
                writeText(out, "key", key);
                writeValue(out, item);
            }
            out += "</dict>\n";
            break;
    }
}

}  // namespace

std::optional<PropertyValue::Dictionary> parsePropertyList(std::span<const uint8_t> bytes,
                                                           std::string_view source) {
    try {
        return readList(bytes);
    } catch (const Damage& damage) {
        // A string_view need not end in a zero byte, so its length is passed along.
        logWarning("%.*s is no property list: %s", static_cast<int>(source.size()), source.data(),
                   damage.what);
        return std::nullopt;
    }
}

std::string writePropertyList(const PropertyValue::Dictionary& dictionary) {
    std::string out =
        "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n"
        "<!DOCTYPE plist PUBLIC \"-//Apple//DTD PLIST 1.0//EN\" "
        "\"http://www.apple.com/DTDs/PropertyList-1.0.dtd\">\n"
        "<plist version=\"1.0\">\n";
    writeValue(out, dictionary);
    return out += "</plist>\n";
}
