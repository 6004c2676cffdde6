/*
 * Checks the JSON reader, with objects read as Record and arrays as ValueList, and the
 * percent-encoding of URL texts. Both are tested with malformed input too: the JSON reader refuses
 * it with an error, while the decoder leaves it as it is.
 */
#include "base/Json.h"

#include <gtest/gtest.h>

#include "base/Record.h"
#include "base/UrlText.h"

namespace base {
namespace {

TEST(JsonTest, ReadsEveryKindOfValue) {
    const auto document =
        parseJson(R"( {"a": [1, -2.5, 5000000000, "x\u00e9", true, null, {}], "b": {"c": 1}, "b": 2} )");
    ASSERT_TRUE(document);
    const auto root = document->object<Record>();
    const auto list = root->get("a").object<ValueList>();
    ASSERT_EQ(list->items.size(), 7u);
    EXPECT_EQ(list->items[0], Value(1));
    EXPECT_EQ(list->items[1], Value(-2.5));
    // Too large for 32 bits, so it is compared as a double.
    EXPECT_EQ(list->items[2], Value(5000000000.0));
    EXPECT_EQ(list->items[3], Value("x\u00e9"));
    EXPECT_EQ(list->items[4], Value(true));
    EXPECT_TRUE(list->items[5].isNull());
    EXPECT_NE(list->items[6].object<Record>(), nullptr);
    // If a name occurs twice, the later value replaces the earlier one.
    EXPECT_EQ(root->get("b"), Value(2));
}

TEST(JsonTest, RefusesWhatIsNoDocument) {
    // The last case opens 100,000 arrays, so a reader that calls itself for each level needs a
    // limit on depth.
    const std::string cases[] = {"",
                                 "{",
                                 "<html>Welcome to our hotel</html>",
                                 "{} {}",
                                 "{'a': 1}",
                                 "[1,]",
                                 "\"\xff\"",
                                 std::string(100'000, '[')};
    for (const auto& text : cases) {
        const auto document = parseJson(text);
        EXPECT_FALSE(document) << text.substr(0, 40);
        // Looks at the error only if there is one, since a wrongly accepted text has none.
        EXPECT_FALSE(!document && document.error().text.empty());
    }
}

TEST(UrlTextTest, EncodesAndDecodes) {
    EXPECT_EQ(percentEncode("a b&c=\u00e9/~"), "a%20b%26c%3D%C3%A9%2F~");
    // Small hex digits are accepted, and a plus sign stays a plus and does not become a space.
    EXPECT_EQ(percentDecode("a%20b%26c%3d%C3%A9+"), "a b&c=\u00e9+");
    EXPECT_EQ(percentDecode("100%"), "100%");
    // A percent sign without two hex digits after it is kept; "-1" would slip through if it were
    // parsed as a signed number.
    EXPECT_EQ(percentDecode("%zz%-1%4"), "%zz%-1%4");
    EXPECT_EQ(percentDecode("%41"), "A");
}

}  // namespace
}  // namespace base
