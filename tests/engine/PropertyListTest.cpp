/*
 * Feeds small property lists to the reader and compares the values, the fallbacks and the log that
 * come out. The texts go in through one helper under a fixed name, so a refusal can be recognised
 * by that name in the log. One test goes the other way round: it writes a tree and reads it back,
 * so writer and reader are held to each other. The last test needs no list at all and converts
 * single texts to numbers.
 */
#include "files/PropertyList.h"

#include <gtest/gtest.h>

#include <limits>

#include "TestFolder.h"

static std::optional<PropertyValue::Dictionary> parse(std::string_view text) {
    return parsePropertyList({reinterpret_cast<const uint8_t*>(text.data()), text.size()}, "tested.plist");
}

static std::string repeated(std::string_view text, int times) {
    std::string result;
    while (times-- > 0) result += text;
    return result;
}

TEST(PropertyList, ReadsEveryKindAndForgivesWrongGuesses) {
    auto list = parse(R"(<?xml version="1.0"?>
        <!DOCTYPE plist PUBLIC "x" "y">
        <plist version="1.0"><dict>
            <key>name</key> <!-- of the sheet --> <string>Bim <![CDATA[<&>]]> "hd" &#233;</string>
            <key>size</key><integer>-12</integer>
            <key>scale</key><real>0.5</real>
            <key>on</key><true/> <key>off</key><false/>
            <key>none</key><string/>
            <key>frames</key><array><dict><key>x</key><integer>4</integer></dict><string>b</string></array>
        </dict></plist>)");
    ASSERT_TRUE(list);
    PropertyValue root(std::move(*list));
    EXPECT_EQ(root["name"].text(), "Bim <&> \"hd\" \u00e9");
    EXPECT_EQ(root["size"].toInt(), -12);
    EXPECT_EQ(root["scale"].toFloat(), 0.5f);
    // The three texts joined must give "10": true reads as 1, false as 0, and the empty string
    // adds nothing.
    EXPECT_EQ(root["on"].text() + root["off"].text() + root["none"].text(), "10");
    ASSERT_EQ(root["frames"].array().size(), 2u);
    EXPECT_EQ(root["frames"].array()[0]["x"].toInt(), 4);

    // Here "frames" is an array, not a dictionary. Looking up a key in it, and another in the
    // result, must still end at the fallback 9.
    EXPECT_EQ(root["frames"]["x"]["y"].toInt(9), 9);
    EXPECT_TRUE(root["name"].array().empty());
    EXPECT_TRUE(root["frames"].text().empty());
}

TEST(PropertyList, RefusesDamagedOnesWithOneLine) {
    LogLines log;
    // In order: nothing, no XML, a cut closing tag, an array at the root, a key without a value, a
    // value without a key, an unknown element, and arrays nested 100,000 deep. The last is
    // balanced, so its depth is what gets it refused.
    const std::string cases[] = {
        "",
        "PNG\r\n",
        "<plist><dict><key>a</key><string>b</str",
        "<plist><array/></plist>",
        "<plist><dict><key>a</key></dict></plist>",
        "<plist><dict><string>b</string></dict></plist>",
        "<plist><dict><key>a</key><sprite/></dict></plist>",
        "<plist><dict><key>a</key>" + repeated("<array>", 100'000) + repeated("</array>", 100'000) +
            "</dict></plist>",
    };
    for (const std::string& text : cases) {
        // The deepest case is 1.5 million characters long, hence the cut to 80 in messages.
        EXPECT_FALSE(parse(text)) << text.substr(0, 80);
        auto lines = log.take();
        ASSERT_EQ(lines.size(), 1u) << text.substr(0, 80);
        EXPECT_NE(lines[0].find("tested.plist"), std::string::npos);
    }
}

TEST(PropertyList, WritesWhatItReads) {
    // Left is what is written, right what must come back. Blanks and line ends survive, while
    // control characters that XML 1.0 can't hold are dropped. The last text needs its length of 16
    // spelled out, or it would end at the zero in its middle.
    const std::pair<std::string, std::string> texts[] = {
        {"plain", "plain"},
        {"", ""},
        {"   ", "   "},
        {" \tends\r\n ", " \tends\r\n "},
        {"<a href=\"x\">&amp;</a>]]>", "<a href=\"x\">&amp;</a>]]>"},
        {"\u00fc\u4e2d\U0001f3ad", "\u00fc\u4e2d\U0001f3ad"},
        {std::string("bell\a nul\0 esc\x1b.", 16), "bell nul esc."},
    };
    PropertyValue::Dictionary inner;
    PropertyValue::Array array;
    for (const auto& [text, expected] : texts) array.push_back(text);
    inner["<list>"] = array;

    auto list = parse(writePropertyList({{"inner", inner}}));
    ASSERT_TRUE(list);
    PropertyValue root(std::move(*list));
    const auto& read = root["inner"]["<list>"].array();
    ASSERT_EQ(read.size(), std::size(texts));
    for (size_t i = 0; i < read.size(); ++i) EXPECT_EQ(read[i].text(), texts[i].second);
}

TEST(PropertyList, TakesTheLeadingNumberInRange) {
    constexpr int most = std::numeric_limits<int>::max();
    constexpr int least = std::numeric_limits<int>::min();
    // Text without a leading number gives the fallback -1. That includes "information" and "nan",
    // which strtof would read as infinity and not-a-number. Fractions are cut towards zero, -3.75
    // to -3, and what is out of range stops at the nearest limit.
    const std::tuple<std::string, int, float> cases[] = {
        {"42", 42, 42.0f},
        {" +7 coins", 7, 7.0f},
        {"-3.75", -3, -3.75f},
        {"99999999999", most, 99999999999.0f},
        {"-1e999", least, std::numeric_limits<float>::lowest()},
        {"", -1, -1.0f},
        {"information", -1, -1.0f},
        {"nan", -1, -1.0f},
    };
    for (const auto& [text, asInt, asFloat] : cases) {
        EXPECT_EQ(PropertyValue(text).toInt(-1), asInt) << text;
        EXPECT_EQ(PropertyValue(text).toFloat(-1), asFloat) << text;
    }
}
