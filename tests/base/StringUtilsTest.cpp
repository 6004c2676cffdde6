/*
 * Checks small text helpers for joining, replacing, escaping and trimming, with an eye on empty
 * input and repeated matches.
 */
#include "base/StringUtils.h"

#include <gtest/gtest.h>

namespace base {
namespace {

TEST(StringUtilsTest, JoinsWithCommas) {
    EXPECT_EQ(StringUtils::appendWithComma("", "b"), "b");
    EXPECT_EQ(StringUtils::appendWithComma("a", "b"), "a, b");
    EXPECT_EQ(StringUtils::appendWithCommaOnNewLine("a", "b"), "a,  \nb");
}

TEST(StringUtilsTest, RemovesAndReplacesParts) {
    // Removal repeats until nothing matches: taking "ab" out of "aabb" leaves a new "ab", which
    // goes too.
    EXPECT_EQ(StringUtils::removeAllPatterns("aabb", "ab"), "");
    EXPECT_EQ(StringUtils::removeAllPatterns("a\r\r\nb\r", "\r"), "a\nb");
    EXPECT_EQ(StringUtils::replaceAll("a&b&c", "&", "&amp;"), "a&amp;b&amp;c");
    EXPECT_EQ(StringUtils::replaceAll("--x-", "-", ""), "x");
}

TEST(StringUtilsTest, EscapesHTML) {
    // The ampersand has to be escaped before the angle brackets, or the "&" of "&lt;" would be
    // escaped again.
    EXPECT_EQ(StringUtils::convertToHTMLText("<b>R&D</b>"), "&lt;b&gt;R&amp;D&lt;/b&gt;");
}

TEST(StringUtilsTest, KnowsAsciiAndBlanks) {
    EXPECT_TRUE(StringUtils::isAsciiString(""));
    EXPECT_TRUE(StringUtils::isAsciiString("EUR/USD"));
    EXPECT_FALSE(StringUtils::isAsciiString("caf\u00e9"));
    EXPECT_EQ(StringUtils::trim(" \t a b\r\n"), "a b");
    EXPECT_EQ(StringUtils::trim(" \n"), "");
}

}  // namespace
}  // namespace base
