/*
 * Checks the way of a text from bytes to placed letters: filling in arguments, decoding and
 * upper-casing UTF-8, reading a bitmap font, and breaking and aligning lines. A font description
 * built in memory, with letters of equal size, makes each position easy to work out by hand.
 * Damaged copies of the same description show that the font reader refuses them with one log line.
 * The system's own typefaces can't be foreseen, so labels drawn with them are checked for bounds
 * and colour, and skipped where no typeface exists.
 */
#include <gtest/gtest.h>

#include "base/Log.h"
#include "text/SystemLabel.h"
#include "text/TextFormat.h"
#include "text/TextLayout.h"
#include "text/Utf8.h"

namespace {

TEST(TextFormat, FillsTypedPlacesAndLeavesTheRest) {
    struct Case {
        std::string_view text;
        std::initializer_list<TextArgument> arguments;
        std::string_view filled;
    };
    // A place takes the next argument of its own kind, not simply the next one: "%d: %s" with
    // "Bim" and 2 gives "2: Bim". Numbered places take the one they name, and stay as they are if
    // it is missing or of the wrong kind. Zeros go behind the sign, so -5 in three places is
    // "-05". Unknown or unfinished places remain, and text that was filled in is not searched for
    // places again.
    const Case cases[] = {
        {"%d of %i", {3, 10}, "3 of 10"},
        {"%02d:%02d|%4d|%03d", {7, 123, 5, -5}, "07:123|   5|-05"},
        {"%s has %d", {"Bim", 2}, "Bim has 2"},
        {"%d: %s", {"Bim", 2}, "2: Bim"},
        {"%2$d, %1$d", {1, 2}, "2, 1"},
        {"%1$s %3$d %2$03d", {1, 2}, "%1$s %3$d 002"},
        {"100%% %d%%", {5}, "100% 5%"},
        {"%d %d %s", {5}, "5 %d %s"},
        {"%n %f %ld %* %999999999d % d 50%", {5, "x"}, "%n %f %ld %* %999999999d % d 50%"},
        {"%s", {"%d%s"}, "%d%s"},
        {"%", {}, "%"},
        {"%1$", {1}, "%1$"},
        {"", {1}, ""},
    };
    for (const Case& test : cases) EXPECT_EQ(fillText(test.text, test.arguments), test.filled) << test.text;
}

TEST(Utf8, SurvivesAnyBytes) {
    struct Case {
        std::string_view bytes;
        std::u32string_view characters;
    };
    // Each byte that can't be used becomes one U+FFFD and decoding goes on with the very next
    // byte. That is why the bracket after the lone \xC3 survives, and why five bad bytes give five
    // marks.
    const Case cases[] = {
        {"aé中😀", U"aé中😀"},
        {"\xE4\xB8", U"\uFFFD\uFFFD"},            // cut off
        {"\xC3(\x80", U"\uFFFD(\uFFFD"},          // no follower, no leader
        {"\xC0\xAF", U"\uFFFD\uFFFD"},            // longer than needed
        {"\xED\xA0\x80", U"\uFFFD\uFFFD\uFFFD"},  // half a pair
        {"\xF5\x80\x80\x80\xFF", U"\uFFFD\uFFFD\uFFFD\uFFFD\uFFFD"},
    };
    for (const Case& test : cases) EXPECT_TRUE(decodeUtf8(test.bytes) == test.characters) << test.bytes;
    // These four characters take one, two, three and four bytes, so each length makes the round
    // trip.
    EXPECT_EQ(encodeUtf8(decodeUtf8("aé中😀")), "aé中😀");
}

TEST(Utf8, UpperCaseKnowsTheGamesLetters) {
    // The division sign lies among the small letters of Latin-1 and would turn into a
    // multiplication sign if 32 were simply subtracted. The capital of ÿ lies outside Latin-1, and
    // ß becomes two letters, so the text may grow.
    EXPECT_EQ(upperCase("año ça ÷ œuf ÿ größe"), "AÑO ÇA ÷ ŒUF Ÿ GRÖSSE");
    EXPECT_EQ(upperCase("объём їжак 完成 완료 a\xFFz"), "ОБЪЁМ ЇЖАК 完成 완료 A\uFFFDZ");
}

// Every letter is 8 wide and moves the pen by 10; lines are 20 high.
std::string description() {
    std::string text =
        "info face=\"A page=9 face\" size=20\r\n"
        "common lineHeight=20 base=15 scaleW=64 scaleH=64 pages=1 packed=0\r\n"
        "page id=0 file=\"a page.png\"\r\nchars count=12\r\n"
        "char id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=10 page=0 chnl=15\n";
    for (char32_t letter : std::u32string_view(U"abcdV中文。パを1")) {
        // All letters share one rectangle of the page, as the tests look at places, not pictures.
        text += "char id=" + std::to_string(static_cast<int>(letter)) +
                "   x=1    y=2   width=8 height=12 xoffset=1 yoffset=3 xadvance=10 page=0 chnl=15\n";
    }
    return text + "kernings count=1\nkerning first=97 second=86 amount=-4\n";
}

TEST(BitmapFont, ReadsADescription) {
    auto font = BitmapFont::parse(description(), "test.fnt");
    ASSERT_TRUE(font);
    EXPECT_EQ(font->lineHeight(), 20);
    EXPECT_EQ(font->kerning('a', 'V'), -4);
    // Kerning belongs to an ordered pair: a before V is tightened, V before a is not.
    EXPECT_EQ(font->kerning('V', 'a'), 0);
    ASSERT_TRUE(font->glyph(U'中'));
    EXPECT_EQ(font->glyph(U'中')->pixels, (Rect{1, 2, 8, 12}));
}

TEST(BitmapFont, RefusesWhatCantBeTrue) {
    struct Case {
        const char* original;
        const char* damage;
    };
    // Each pair spoils one thing in an otherwise good description. For example, width=64 at x=1
    // ends at 65, beyond a page 64 wide, and page=1 names a second page where there is one.
    const Case cases[] = {
        {"common lineHeight=20", "common lineHeight=zwanzig"},
        {"scaleW=64", "scaleW=2000000000"},
        {"pages=1", "pages=999999999"},
        {"page id=0", "page id=1"},
        {"file=\"a page.png\"", "file=\"a page.png"},
        {"width=8", "width=64"},
        {"x=1 ", "x=-1 "},
        {"page=0", "page=1"},
        {"id=97", "id=99999999999999"},
        {"amount=-4", "amount="},
        {"common", "uncommon"},
    };
    std::vector<std::string> log;
    setLogListener([&](LogLevel, const std::string& line) { log.push_back(line); });
    for (const Case& test : cases) {
        SCOPED_TRACE(test.damage);
        std::string text = description();
        // Changes the first match. If the description ever loses the piece looked for, replace
        // throws, so a case can't quietly test nothing.
        text.replace(text.find(test.original), std::string(test.original).size(), test.damage);
        log.clear();
        EXPECT_FALSE(BitmapFont::parse(text, "test.fnt"));
        ASSERT_EQ(log.size(), 1u);
        EXPECT_NE(log[0].find("test.fnt"), std::string::npos);
    }
    // The listener writes to a variable of this test, so it has to go before that does.
    setLogListener({});
}

// The lines of a laid-out text from top to bottom: how many letters each has and where it begins.
using Lines = std::vector<std::pair<int, float>>;
Lines linesOf(const TextLayout& layout) {
    // Sorted by falling y, because y grows upwards and the top line should come first.
    std::map<float, std::pair<int, float>, std::greater<>> lines;
    for (const auto& place : layout.glyphs) {
        // The first glyph of a line creates the entry with its x; later ones just add to the
        // count. Lines are told apart by exact y, which works because all letters of the test font
        // have the same height and offset.
        auto& [count, left] = lines.try_emplace(place.position.y, 0, place.position.x).first->second;
        ++count;
    }
    Lines result;
    for (const auto& [y, line] : lines) result.push_back(line);
    return result;
}

TEST(TextLayout, BreaksAndAlignsLines) {
    const auto font = BitmapFont::parse(description(), "test.fnt");
    struct Case {
        std::string_view text;
        float wrapWidth;
        TextAlign align;
        Size size;
        Lines lines;
    };
    // Letters begin 1 to the right of the pen, hence a left edge of 1. In "aV" kerning takes 4, so
    // the width is 10 - 4 + 10 = 16. "ab" under the 50 wide "ab cd" starts at (50 - 20) / 2 + 1 =
    // 16 when centred. "a a a a" could have three letters in its first line of 50, but is split
    // evenly into two and two. Spaces at a break vanish, while one at the start of the text stays.
    const Case cases[] = {
        {"", 0, TextAlign::Left, {0, 0}, {}},
        {"aV", 0, TextAlign::Left, {16, 20}, {{2, 1}}},
        {"ab cd\nab", 0, TextAlign::Center, {50, 40}, {{4, 1}, {2, 16}}},
        {"ab cd\nab", 0, TextAlign::Right, {50, 40}, {{4, 1}, {2, 31}}},
        {"\nab\n", 0, TextAlign::Left, {20, 60}, {{2, 1}}},
        {"ab cd ab", 50, TextAlign::Left, {50, 40}, {{4, 1}, {2, 1}}},
        {"a a a a", 50, TextAlign::Center, {30, 40}, {{2, 1}, {2, 1}}},
        {"ab   cd", 20, TextAlign::Left, {20, 40}, {{2, 1}, {2, 1}}},
        {"a abcd ab", 30, TextAlign::Left, {40, 60}, {{1, 1}, {4, 1}, {2, 1}}},  // a long word sticks out
        {" abcd", 30, TextAlign::Left, {50, 20}, {{4, 11}}},
        {"中文中文", 20, TextAlign::Left, {20, 40}, {{2, 1}, {2, 1}}},
        {"中中文。文", 30, TextAlign::Left, {30, 40}, {{2, 1}, {3, 1}}},  // no line starts with a full stop
        {"中パパを", 30, TextAlign::Left, {30, 40}, {{1, 1}, {3, 1}}},    // words stay whole, even though
        {"中。中文中", 40, TextAlign::Left, {30, 40}, {{2, 1}, {3, 1}}},  // and so do Chinese phrases
        {"を中文", 20, TextAlign::Left, {20, 40}, {{1, 1}, {2, 1}}},
        {"中1中文", 30, TextAlign::Left, {30, 40}, {{3, 1}, {1, 1}}},     // lines grow uneven by it
        {"パパパパを", 40, TextAlign::Left, {30, 40}, {{3, 1}, {2, 1}}},  // unless no line holds them
        {"aVaV", 32, TextAlign::Left, {32, 20}, {{4, 1}}},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.text);
        TextLayout layout = layOutText(test.text, *font, test.wrapWidth, test.align);
        EXPECT_EQ(layout.size, test.size);
        EXPECT_EQ(linesOf(layout), test.lines);
    }
    // Two lines are 40 high. The glyph's top lies 3 below that, at 37, and its height of 12 puts
    // its lower edge at 25.
    EXPECT_EQ(layOutText("a\na", *font, 0, TextAlign::Left).glyphs[0].position, Point(1, 25));
}

TEST(TextLayout, TellsAMissingCharacterOnce) {
    const auto font = BitmapFont::parse(description(), "test.fnt");
    int lines = 0;
    setLogListener([&](LogLevel, const std::string&) { ++lines; });
    // The missing characters take no room: a and b alone fill the 20 and still fit in one line.
    // Four question marks in two layouts with the same font cause a single log line.
    EXPECT_EQ(layOutText("a?b??", *font, 20, TextAlign::Left).size, (Size{20, 20}));
    layOutText("?", *font, 0, TextAlign::Left);
    setLogListener({});
    EXPECT_EQ(lines, 1);
}

TEST(SystemLabel, DrawsAnyScriptInWhite) {
    const Image latin = SystemLabel::render("Bim", 24);
    const Image mixed = SystemLabel::render("Bim 중文\n", 24);
    // An empty image means the system has no font to draw with, which is not a failure of the
    // label.
    if (latin.width == 0) GTEST_SKIP() << "no typeface here";
    EXPECT_GT(mixed.width, latin.width + 40);
    int solid = 0;
    for (size_t i = 0; i < mixed.pixels.size(); i += 4) {
        solid += mixed.pixels[i + 3] == 255;
        // Red equals alpha in each pixel, as it does for white whose colour is already multiplied
        // by its alpha.
        ASSERT_EQ(mixed.pixels[i], mixed.pixels[i + 3]);
    }
    EXPECT_GT(solid, 50);
    EXPECT_EQ(SystemLabel::render("", 24).width, 0);
    EXPECT_LE(SystemLabel::render(std::string(100000, 'W'), 200).width, 2048);
}

TEST(SystemLabel, KeepsWithinItsWidth) {
    const Image whole = SystemLabel::render("Bartholomew", 24);
    if (whole.width == 0) GTEST_SKIP() << "no typeface here";
    // Checks the width and returns the height, which tells how far the text was shrunk.
    const auto sizeWithin = [](const std::string& text, float widest) {
        const Image image = SystemLabel::render(text, 24, widest);
        EXPECT_LE(image.width, widest) << text;
        return image.height;
    };
    EXPECT_EQ(sizeWithin("Bartholomew", whole.width), whole.height);
    // With three quarters of the width the text gets smaller. The far longer one below must still
    // keep more than 0.6 of the height, so it has to be cut instead.
    const int small = sizeWithin("Bartholomew", 0.75f * whole.width);
    EXPECT_LT(small, whole.height);
    // It ends early rather than get any smaller.
    EXPECT_GT(sizeWithin("Bartholomew " + std::string(200, 'W'), whole.width), 0.6f * whole.height);
}

}  // namespace
