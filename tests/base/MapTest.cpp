/*
 * Checks a string-keyed map that remembers the order of its keys and converts values as they are
 * read. The getters keep three cases apart: a missing value gives the caller's default, a null is
 * converted like a value, and a value of the wrong kind does not fall back to the default.
 */
#include "base/Map.h"

#include <gtest/gtest.h>

#include <cmath>

#include "base/Record.h"
#include "base/XmlNode.h"

namespace {

using base::Map;
using base::Value;
using base::ValueList;
using Keys = std::vector<std::string>;

// Entries are set one by one, so the order of the list becomes the order of the keys.
Map mapOf(std::initializer_list<std::pair<std::string, Value>> entries) {
    Map map;
    for (const auto& [key, value] : entries) map.setValue(key, value);
    return map;
}

TEST(Map, KeepsTheOrderOfFirstSetting) {
    auto map = mapOf({{"b", 1}, {"a", 2}, {"c", 3}});
    // Setting an existing key changes its value but not its place. A key that was removed and set
    // again, as "a" is below, goes to the end.
    EXPECT_TRUE(map.setValue("b", 4));
    EXPECT_EQ(map.keys(), (Keys{"b", "a", "c"}));
    EXPECT_EQ(map.getValue("b"), Value(4));
    EXPECT_EQ(map.values(), (std::vector<Value>{4, 2, 3}));

    EXPECT_TRUE(map.removeValue("a"));
    EXPECT_FALSE(map.removeValue("a"));
    EXPECT_TRUE(map.setValue("a", 5));
    EXPECT_EQ(map.keys(), (Keys{"b", "c", "a"}));

    EXPECT_TRUE(map.renameValue("b", "z"));
    EXPECT_EQ(map.keys(), (Keys{"z", "c", "a"}));
    EXPECT_EQ(map.getValue("z"), Value(4));
    // A rename is refused, in this order, for a key that no longer exists, a name already taken,
    // the same name, an empty new name and an empty old one. The map stays as it was.
    for (const auto& [from, to] : {std::pair{"b", "x"}, {"z", "c"}, {"z", "z"}, {"z", ""}, {"", "x"}})
        EXPECT_FALSE(map.renameValue(from, to)) << from << " to " << to;
    EXPECT_EQ(map.keys(), (Keys{"z", "c", "a"}));

    map.removeAllValues();
    EXPECT_EQ(map.length(), 0);
    EXPECT_FALSE(map.containsKey("z"));
}

TEST(Map, TheEmptyKeyHoldsNothing) {
    Map map;
    EXPECT_FALSE(map.setValue("", 1));
    EXPECT_FALSE(map.containsKey(""));
    EXPECT_FALSE(map.removeValue(""));
    EXPECT_TRUE(map.getValue("").isAbsent());
    EXPECT_EQ(map.length(), 0);
}

TEST(Map, ConvertsOrTestsWhatItReads) {
    const auto list = std::make_shared<ValueList>();
    const auto inner = std::make_shared<Map>();
    const auto xml = base::XmlNode::element("a");
    const auto map = mapOf({{"absent", Value()},
                            {"null", nullptr},
                            {"42", "42"},
                            {"hex", "0x1F"},
                            {"4.9", "4.9"},
                            {"-4.9", "-4.9"},
                            {"abc", "abc"},
                            {"-1", -1},
                            {"false", "false"},
                            {"list", list},
                            {"map", inner},
                            {"xml", xml},
                            {"record", std::make_shared<base::Record>()}});
    EXPECT_TRUE(map.containsKey("absent"));
    // The key "absent" exists but holds an absent value, so the getters treat it like a key that
    // was never set, although containsKey finds it.
    for (const auto missing : {"absent", "none", ""}) {
        EXPECT_EQ(map.getObject(missing), Value(nullptr));
        EXPECT_EQ(map.getInt(missing, 7), 7);
        EXPECT_EQ(map.getUint(missing, 4294967295u), 4294967295u);
        EXPECT_TRUE(std::isnan(map.getNumber(missing)));
        EXPECT_TRUE(map.getBoolean(missing, true));
        EXPECT_EQ(map.getString(missing), std::nullopt);
        EXPECT_EQ(map.getString(missing, "other"), "other");
        EXPECT_EQ(map.getArray(missing, list), list);
    }
    // Null counts as a value: it becomes 0, false or an empty result, and the default of 7, true
    // or "other" is not used.
    EXPECT_EQ(map.getNumber("null", 7), 0);
    EXPECT_EQ(map.getInt("null", 7), 0);
    EXPECT_FALSE(map.getBoolean("null", true));
    EXPECT_EQ(map.getString("null", "other"), std::nullopt);
    EXPECT_EQ(map.getMap("null", inner), nullptr);

    // Text is read as a number and cut towards zero, so "-4.9" gives -4 and not -5. Text that is
    // no number gives 0.
    for (const auto& [key, number] : {std::pair{"42", 42}, {"hex", 31}, {"4.9", 4}, {"-4.9", -4}, {"abc", 0}})
        EXPECT_EQ(map.getInt(key), number) << key;
    // A negative number wraps round at 2^32: -1 becomes 4294967296 - 1.
    EXPECT_EQ(map.getUint("-1"), 4294967295u);
    // Text is not parsed as a boolean: "false" is true because it is not empty.
    EXPECT_TRUE(map.getBoolean("false"));
    EXPECT_TRUE(std::isnan(map.getNumber("record")));
    EXPECT_EQ(map.getString("-1", "other"), std::nullopt) << "a number is no text";
    EXPECT_EQ(map.getArray("list"), list);
    EXPECT_EQ(map.getArray("map"), nullptr);
    EXPECT_EQ(map.getMap("map"), inner);
    EXPECT_EQ(map.getXML("xml"), xml);
}

TEST(Map, CopiesMapsAndListsAndSharesTheRest) {
    const auto inner = std::make_shared<Map>(mapOf({{"a", 1}}));
    const auto list = std::make_shared<ValueList>(std::vector<Value>{1});
    const auto record = std::make_shared<base::Record>();
    const auto map = mapOf({{"map", inner}, {"list", list}, {"record", record}});
    const auto copy = map.clone();
    EXPECT_EQ(copy->keys(), map.keys());
    // The nested map and list were copied, so changes through the copy do not reach the originals.
    // The record is shared, so the x set through the copy shows up in the original too.
    copy->getMap("map")->setValue("a", 2);
    copy->getArray("list")->items.clear();
    copy->getValue("record").object<base::Record>()->set("x", 3);
    EXPECT_EQ(inner->getInt("a"), 1);
    EXPECT_EQ(list->items.size(), 1u);
    EXPECT_EQ(record->get("x"), Value(3));
}

}  // namespace
