/*
 * Checks the recognition and repair of UTF-8, and counting and cutting by character instead of by
 * byte.
 */
#include "base/Utf8.h"

#include <gtest/gtest.h>

namespace {

TEST(Utf8, DistinguishesTextFromOtherBytes) {
    // Overlong forms, surrogates and values above U+10FFFF are wrong although their bytes look
    // well formed; each such sequence gives one replacement. A broken sequence must not swallow
    // what follows: \xE9 announces two more bytes, but the blank after it is kept.
    constexpr struct {
        std::string_view bytes;
        std::string_view text;  // with the wrong bytes replaced
    } cases[] = {
        {"", ""},
        {"aé€😀", "aé€😀"},
        {"\xF4\x8F\xBF\xBF", "\xF4\x8F\xBF\xBF"},
        {"a\xFFz", "a\uFFFDz"},
        {"\xC0\x80z", "\uFFFDz"},
        {"\xE0\x9F\xBFz", "\uFFFDz"},
        {"\xED\xA0\x80z", "\uFFFDz"},
        {"\xF0\x8F\xBF\xBFz", "\uFFFDz"},
        {"\xF4\x90\x80\x80z", "\uFFFDz"},
        {"\x80z", "\uFFFDz"},
        {"z\xE2\x82", "z\uFFFD"},
        {"caf\xE9 au lait", "caf\uFFFD au lait"},
    };
    for (const auto& [bytes, text] : cases) {
        // Text is valid exactly when the repair has nothing to change.
        EXPECT_EQ(base::isUtf8(bytes), bytes == text) << text;
        EXPECT_EQ(base::toUtf8(bytes), text);
    }
}

TEST(Utf8, CountsAndCutsCharacters) {
    constexpr std::string_view text = "aé€😀z";
    EXPECT_EQ(base::characterCount(text), 5u);
    EXPECT_EQ(base::characters(text, 1, 3), "é€😀");
    EXPECT_EQ(base::characters(text, 3), "😀z");
    EXPECT_EQ(base::characters(text, 4, 9), "z");
    // A start beyond the last character gives an empty text.
    EXPECT_EQ(base::characters(text, 7, 1), "");
    std::string built;
    for (const char32_t character : U"aé€😀z") {
        // The loop also visits the zero that ends the literal.
        if (character != 0) base::appendCharacter(built, character);
    }
    EXPECT_EQ(built, text);
}

}  // namespace
