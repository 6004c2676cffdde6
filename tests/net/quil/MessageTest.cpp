/*
 * Checks the containers that messages are made of, from typed fields in ordered groups to lists of
 * groups, and the reading of "a=1;b=2" parameters. A field is stored with one type and converted
 * when it is read as another. Setting a name again replaces the value in place, so the order of
 * first use is what counts.
 */
#include "net/quil/message/Message.h"

#include <cmath>

#include <gmock/gmock.h>

#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"
#include "net/session/ParamUtils.h"

namespace net::quil {
namespace {

using testing::ElementsAre;
using testing::Pair;

// The type is itself a field, 35, and it is there even when it is empty.
TEST(QuilMessage, OpensWithItsType) {
    EXPECT_EQ(Message().fields().size(), 1u);
    EXPECT_EQ(Message().getStringValue("35"), "");
    const Message message("U55");
    EXPECT_EQ(message.fields().front().name(), "35");
    EXPECT_EQ(message.msgType(), "U55");
}

TEST(QuilMessage, AFieldKeepsItsPlaceWhenItsKindChanges) {
    Message message("U54");
    message.setStringValue("112", "7");
    message.setStringValue("58", "x");
    message.setIntValue("112", 8);
    ASSERT_EQ(message.size(), 3u);
    EXPECT_EQ(message.fields()[1].name(), "112");
    EXPECT_EQ(message.fields()[1].dataType(), FieldType::Integer);
}

TEST(QuilMessage, FindsFieldsInSmallAndLargeGroups) {
    FieldGroup group;
    for (int i = 0; i < 100; ++i) {
        group.setIntValue(std::to_string(i), i);
        // Overwrites names from the lower half: "7" is set last by 15, as 15 / 2 is 7, while "99"
        // keeps its own 99. The count stays at 100 names.
        group.setIntValue(std::to_string(i / 2), i);
    }
    EXPECT_EQ(group.size(), 100u);
    EXPECT_EQ(group.getIntValue("7"), 15);
    EXPECT_EQ(group.getIntValue("99"), 99);
    EXPECT_EQ(group.getField("100"), nullptr);
}

TEST(QuilMessage, ConvertsOnReading) {
    FieldGroup group;
    const struct {
        const char* text;
        int integer;
        double number;
    } texts[] = {
        {"12.9", 12, 12.9}, {"-12.9", -12, -12.9},          {" 5 ", 5, 5}, {"0x10", 16, 16},
        {"", 0, 0},         {"4294967297", 1, 4294967297.},
    };
    // As an integer, a text loses its fraction towards zero, and 4294967297, which is 2^32 + 1,
    // wraps to 1. `getLongValue` keeps both the fraction and the large number.
    for (const auto& [text, integer, number] : texts) {
        group.setStringValue("a", text);
        EXPECT_EQ(group.getIntValue("a"), integer) << text;
        EXPECT_EQ(group.getLongValue("a"), number) << text;
        EXPECT_EQ(group.getListValue("a"), nullptr);
    }
    group.setStringValue("a", "abc");
    // Text that is no number reads as 0 for an integer but as NaN for a double. A missing field
    // also gives 0, so only its string value tells the two apart.
    EXPECT_EQ(group.getIntValue("a"), 0);
    EXPECT_TRUE(std::isnan(group.getDoubleValue("a")));
    group.setLongValue("a", 1022);
    EXPECT_EQ(group.getStringValue("a"), "1022");
    group.setListValue("a", std::make_shared<FieldGroupList>());
    EXPECT_EQ(group.getStringValue("a"), "list");
    EXPECT_EQ(group.getStringValue("b"), std::nullopt);
    EXPECT_EQ(group.getIntValue("b"), 0);
}

// Putting a field without a value must not wipe out an existing one. For a new name it still adds
// the field.
TEST(QuilMessage, AnEmptyFieldHandsOnItsNameOnly) {
    FieldGroup group;
    group.setIntValue("a", 5);
    group.putField(Field("a"));
    group.putField(Field("b"));
    EXPECT_EQ(group.getIntValue("a"), 5);
    EXPECT_TRUE(group.getField("b")->isNullValue());
}

// A parameter becomes a group of two fields, the name first and then the value under 9018, which
// keeps its type.
TEST(QuilMessage, ParamsAreNamedGroups) {
    FieldGroupList list;
    MessageUtils::putLongParam(list, "MessageFlags", 1022);
    const auto& group = *list.groups().at(0);
    EXPECT_EQ(group.fields()[0].stringValue(), "MessageFlags");
    EXPECT_EQ(group.fields()[1].name(), "9018");
    EXPECT_EQ(group.fields()[1].dataType(), FieldType::Long);
}

// Pairs without exactly one "=" are dropped, an empty value is kept, and the last of two equal
// names wins. A quote and a "\r\n" are removed, while a lone "\n" stays in the value.
TEST(QuilParams, ReadsPairs) {
    EXPECT_THAT(ParamUtils::parseParams("a=1;b=2;c"), ElementsAre(Pair("a", "1"), Pair("b", "2")));
    EXPECT_THAT(ParamUtils::parseParams("a=1=2;b="), ElementsAre(Pair("b", "")));
    EXPECT_THAT(ParamUtils::parseParams("a=1;a=2"), ElementsAre(Pair("a", "2")));
    EXPECT_THAT(ParamUtils::parseParams("a=\"1\r\n;b=2\n"), ElementsAre(Pair("a", "1"), Pair("b", "2\n")));
    EXPECT_THAT(ParamUtils::parseParams(""), ElementsAre());
}

}  // namespace
}  // namespace net::quil
