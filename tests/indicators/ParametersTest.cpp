// The stored text forms of parameter values, and how values are compared and copied.
#include <gmock/gmock.h>

#include <cmath>

#include "indicators/parameters/ParameterMetaDataCollection.h"

namespace indicators {
namespace {

// Runs stored texts through parse and toString, then checks how values are compared, assigned and
// used as defaults. Reading is lenient: a text that is no number still gives a value, and writing
// that value gives its canonical form. The type is the stricter part, since it decides how a text
// is read, whether two values can be equal and whether one may replace another.
TEST(ParametersTest, TextsAreReadLenientlyAndWrittenCanonically) {
    struct Case {
        const char *type, *stored, *written;
    };
    // Integers are read up to the first character that does not fit and then wrap to 32 bits, so
    // 2147483648 becomes -2147483648 and the colour -1 becomes 4294967295. Hexadecimal works for
    // integers and colours, but a number stops at the x and gives 0. An empty text is 0 as a
    // colour, NaN as a number and true as a boolean.
    const Case cases[]{
        {"int", "12abc", "12"},
        {"int", "abc", "0"},
        {"int", "0x1F", "31"},
        {"int", " 42", "42"},
        {"int", "-007.9", "-7"},
        {"int", "2147483648", "-2147483648"},
        {"int", "0x", "0"},
        {"int", "-", "0"},
        {"color", "0xFF0000", "16711680"},
        {"color", "-1", "4294967295"},
        {"color", "", "0"},
        {"number", "0.1", "0.1"},
        {"number", "1.5e3x", "1500"},
        {"number", "1e", "1"},
        {"number", "-.5", "-0.5"},
        {"number", "+5.", "5"},
        {"number", "1e21", "1e+21"},
        {"number", "0x10", "0"},
        {"number", ".", "NaN"},
        {"number", "", "NaN"},
        {"number", "-Infinity!", "-Infinity"},
        {"boolean", "false", "false"},
        {"boolean", "False", "true"},
        {"boolean", "", "true"},
        {"string", " a,b ", " a,b "},
        {"password", "secret", "[unsupported]"},
        {"url", "x", "[unsupported]"},
        {"nonsense", "x", "[unsupported]"},
    };
    for (const auto& [type, stored, written] : cases) {
        ParameterValue value("id", parseParameterType(type));
        // The result tells whether the type can be stored as text, not whether the text was well
        // formed: "abc" as an int returns true and gives 0.
        EXPECT_EQ(value.parse(stored), std::string_view(written) != "[unsupported]");
        EXPECT_EQ(value.toString(), written) << type << " " << stored;
    }
}

TEST(ParametersTest, ComparisonCoversTypeValueAndNestedList) {
    const auto nested = [](std::initializer_list<int> numbers) {
        ParameterValueCollection list;
        for (const int number : numbers) list.addValue(ParameterValue::ofInt("n", number));
        auto value = ParameterValue::ofString("indicator", "MVA");
        value.setValues(list);
        return value;
    };
    // The ids differ and the values are still equal, so compare leaves the id out.
    EXPECT_EQ(ParameterValue::ofInt("a", 1).compare(ParameterValue::ofInt("b", 1)), 0);
    EXPECT_EQ(ParameterValue::ofInt("a", 1).compare(ParameterValue::ofInt("a", 2)), -1);
    EXPECT_NE(ParameterValue::ofInt("a", 1).compare(ParameterValue::ofNumber("a", 1)), 0);
    // NaN does not equal itself, so a value that holds it differs even from its own copy.
    EXPECT_EQ(ParameterValue::ofNumber("a", NAN).compare(ParameterValue::ofNumber("a", NAN)), 1);
    EXPECT_EQ(nested({1, 2}).compare(nested({1, 2})), 0);
    EXPECT_EQ(nested({1, 3}).compare(nested({1, 2})), 1);
    // The longer list sorts first here, and below an empty list differs from having none.
    EXPECT_EQ(nested({1, 2}).compare(nested({1})), -1);
    EXPECT_EQ(nested({}).compare(ParameterValue::ofString("indicator", "MVA")), -1);

    auto target = ParameterValue::ofString("target", "");
    EXPECT_FALSE(target.assign(ParameterValue::ofInt("a", 1)));
    EXPECT_TRUE(target.assign(nested({5})));
    // assign takes over the text and the nested list but keeps the id of the target.
    EXPECT_EQ(target.getID() + target.toString() + target.values()->toString(), "targetMVA5");
}

TEST(ParametersTest, DefaultsAreCopiedAndKeepTheirIdAndType) {
    ParameterMetaDataCollection parameters;
    auto& colour = parameters.addParameterMetaData({ParameterValue::ofColor("clr", 1), "Colour"});
    // This copy is taken before the default changes and must keep the colour 1.
    const auto before = parameters.getValues();
    colour.setDefault(ParameterValue::ofColor("", 2));
    // A default of another type is ignored without an error, so the colour stays 2. A choice of
    // another type throws instead.
    colour.setDefault(ParameterValue::ofInt("", 3));
    EXPECT_EQ(before.findValue("clr")->getColor(), 1u);
    EXPECT_EQ(parameters.getValues().findValue("clr")->getColor(), 2u);
    EXPECT_THROW(colour.addChoice({"three", ParameterValue::ofInt("", 3)}), std::invalid_argument);
}

}  // namespace
}  // namespace indicators
