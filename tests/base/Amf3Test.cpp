/*
 * Checks the AMF3 writer and reader, partly against bytes spelled out in hex and partly by reading
 * back what was written. The helpers at the top convert between values, bytes and hex digits, and
 * the tests share no other state. Besides plain values they cover references to earlier texts and
 * objects, the order of map keys, and the refusal of input that is cut off, too deep or too large.
 */
#include "base/Amf3.h"

#include <gtest/gtest.h>

#include "base/ByteArray.h"
#include "base/Digests.h"
#include "base/Map.h"
#include "base/Record.h"
#include "base/XmlNode.h"

namespace {

using base::Record;
using base::Value;
using base::ValueList;
using namespace std::string_literals;

// Returns the error's text if writing fails, so a failed comparison shows the reason in place of
// the digits.
std::string amf3Hex(const Value& value) {
    const auto bytes = base::toAmf3(value);
    return bytes ? base::toHex(*bytes) : bytes.error().text;
}

// A failure does not stop the test here: the reader then gets an empty text, which it refuses, and
// the caller receives the text "failed".
Value readBack(const Value& value) {
    const auto bytes = base::toAmf3(value);
    EXPECT_TRUE(bytes.ok());
    const auto read = base::fromAmf3(bytes.valueOr(""));
    EXPECT_TRUE(read.ok());
    return read.valueOr("failed");
}

// Takes the digits in pairs; an odd digit at the end is dropped, so "040" gives one byte.
std::string fromHex(std::string_view digits) {
    std::string bytes;
    for (std::size_t i = 0; i + 1 < digits.size(); i += 2)
        bytes += static_cast<char>(std::stoi(std::string(digits.substr(i, 2)), nullptr, 16));
    return bytes;
}

TEST(Amf3, WritesPlainValuesAsTheStandardSays) {
    // Integers take seven bits per byte, with the high bit set while more follow: 128 is 1 * 128 +
    // 0, hence 81 00. A fourth byte carries eight bits, which makes 29 in all, so 268435455 is the
    // largest integer and 268435456 goes out as a double with the marker 05. Texts start with
    // twice their length in bytes plus one: "é€" has five bytes, hence 0b.
    const std::pair<Value, std::string_view> cases[] = {
        {Value(), "00"},
        {nullptr, "01"},
        {false, "02"},
        {true, "03"},
        {0, "0400"},
        {127, "047f"},
        {128, "048100"},
        {16383, "04ff7f"},
        {16384, "04818000"},
        {2097151, "04ffff7f"},
        {2097152, "0480c08000"},
        {268435455, "04bfffffff"},
        {-1, "04ffffffff"},
        {-268435456, "04c0808000"},
        {268435456, "0541b0000000000000"},
        {1.5, "053ff8000000000000"},
        {"", "0601"},
        {"é€", "060bc3a9e282ac"},
        {base::CivilTime(1000), "0801408f400000000000"},
    };
    for (const auto& [value, hex] : cases) {
        EXPECT_EQ(amf3Hex(value), hex);
        EXPECT_TRUE(readBack(value).looselyEquals(value)) << hex;
        // The number too large for an integer comes back as a real, which is why the line above
        // compares loosely.
        EXPECT_EQ(readBack(value).kind(), value == Value(268435456) ? Value::Kind::real : value.kind()) << hex;
    }
}

TEST(Amf3, WritesTextsAndObjectsOnceAndKeepsTheirIdentity) {
    const auto record = std::make_shared<Record>();
    record->set("ab", "ab");
    const auto list = std::make_shared<ValueList>(std::vector<Value>{record, record, "ab", 1});
    // The low bit of a header tells new content from a reference. Four items give 4 * 2 + 1 = 9,
    // while 02 refers to object 1, the record, because the list itself is object 0. The member's
    // name already put "ab" into the table of texts, so even its first use as a value is the
    // reference 00.
    EXPECT_EQ(amf3Hex(list),
              "090901"  // four items, no names
              "0a0b01"  // an anonymous record with members to come
              "056162"  // "ab"
              "0600"    // the text "ab" again
              "01"      // the end of the record
              "0a02"    // the second object again
              "0600"
              "0401");
    const auto read = readBack(list).object<ValueList>();
    ASSERT_TRUE(read);
    EXPECT_EQ(read->items[0].object(), read->items[1].object());
    EXPECT_EQ(read->items[0].object<Record>()->get("ab"), Value("ab"));
}

TEST(Amf3, KeepsMapsXmlAndBytes) {
    const auto inner = std::make_shared<base::Map>();
    inner->setValue("z", 1);
    inner->setValue("a", nullptr);
    const auto map = std::make_shared<base::Map>();
    map->setValue("b", inner);
    map->setValue("a", *base::XmlNode::parse("<x y='1'>text<z/></x>"));
    map->setValue("c", std::make_shared<base::ByteArray>("\0\xFF"s));
    map->setValue("d", base::XmlNode::textNode(" a<b "));
    map->setValue("e", Value());
    // The list of keys keeps their order, z before a, and the record after it holds the values in
    // an order of its own. There 04 refers to text 2, "a", followed by 01 for null; 02 refers to
    // text 1, "z", followed by 0401 for the number 1. Text 0 is the class name.
    EXPECT_EQ(amf3Hex(inner),
              "0a07"
              "074d6170"  // an object that writes itself: "Map"
              "090501"
              "06037a"
              "060361"  // its keys "z" and "a"
              "0a0b01"
              "0401"
              "020401"
              "01");

    const auto read = readBack(map).object<base::Map>();
    ASSERT_TRUE(read);
    EXPECT_EQ(read->keys(), (std::vector<std::string>{"b", "a", "c", "d", "e"}));
    EXPECT_EQ(read->getMap("b")->keys(), inner->keys());
    EXPECT_TRUE(read->getMap("b")->getValue("a").isNull());
    EXPECT_TRUE(read->getXML("a")->equals(*map->getXML("a")));
    EXPECT_EQ(read->getValue("c").object<base::ByteArray>()->bytes, "\0\xFF"s);
    EXPECT_TRUE(read->getXML("d")->isText());
    EXPECT_EQ(read->getXML("d")->text(), " a<b ");
    // A key with an absent value must stay different from a key that is not in the map, so both
    // are asked.
    EXPECT_TRUE(read->containsKey("e") && read->getValue("e").isAbsent());
}

TEST(Amf3, ReadsWhatOtherWritersSend) {
    // The header 23 is binary 100011: a new object with new traits and two fixed members. The
    // second object's header 01 refers to those traits, so only its values follow.
    const auto sealed =
        base::fromAmf3(fromHex("090501"  // two objects of a class
                               "0a2303"
                               "43"
                               "0361"
                               "0362"  // "C" with the members a and b
                               "0401"
                               "0402"
                               "0a01"
                               "0403"
                               "0404"));
    ASSERT_TRUE(sealed.ok());
    const auto second = sealed->object<ValueList>()->items[1].object<Record>();
    EXPECT_EQ(second->get("a"), Value(3));
    EXPECT_EQ(second->get("b"), Value(4));

    // An array with names is read as a record. The later of two equal names wins, and the unnamed
    // item gets its position, "0", as its name.
    const auto named =
        base::fromAmf3(fromHex("0903"
                               "0361"
                               "0407"
                               "0361"
                               "0408"
                               "01"
                               "0409"));  // [9] with a: 7, then 8
    ASSERT_TRUE(named.ok());
    EXPECT_EQ(named->object<Record>()->get("a"), Value(8));
    EXPECT_EQ(named->object<Record>()->get("0"), Value(9));

    const auto oldXml = base::fromAmf3(fromHex("070b") + "<a/> ");
    EXPECT_EQ(oldXml->object<base::XmlNode>()->name(), "a");
    // Text that does not parse as XML is kept as a text node instead of failing the whole message.
    const auto noXml = base::fromAmf3(fromHex("0b07") + "<a>");
    EXPECT_EQ(noXml->object<base::XmlNode>()->text(), "<a>");
    EXPECT_TRUE(base::fromAmf3(fromHex("08017ff8000000000000"))->isNull()) << "no time";
}

TEST(Amf3, RefusesMalformedBytes) {
    // Several cases announce more than they hold: 09ffffff7f01 claims 268435391 items and has
    // none, and 0c05ff claims two bytes and has one.
    const std::string cases[] = {
        "",
        "04",
        "0480",
        "0542",
        "0605",  // a text of two bytes, none there
        "0600",  // a reference to no text
        "09ffffff7f01",
        "0902",  // a reference to no object
        "09030109"
        "00",      // a list that holds itself
        "0a01",    // unknown traits
        "0a0701",  // an unknown class
        "0a070744617465",
        "0affffffff01",
        "0c05ff",
        "0d",    // no marker
        "0101",  // two values
    };
    for (const auto& hex : cases) EXPECT_FALSE(base::fromAmf3(fromHex(hex)).ok()) << hex;

    std::string deep;
    // Each 090301 opens a list of one item, and that item is the next list, so the lists nest a
    // thousand deep.
    for (int i = 0; i < 1000; ++i) deep += fromHex("090301");
    EXPECT_FALSE(base::fromAmf3(deep).ok());

    // One long text and thousands of references to it could fill the memory.
    std::string many = fromHex("09bfffffff01") + fromHex("06ffff7f") + std::string(0xFFFFF, 'x');
    // The text's header ffff7f is 2097151, which means 1048575 bytes. Each 0600 costs two bytes
    // but stands for that whole text again, about a gigabyte after a thousand of them.
    for (int i = 0; i < 1000; ++i) many += fromHex("0600");
    EXPECT_FALSE(base::fromAmf3(many).ok());
}

TEST(Amf3, RefusesToWriteWhatHasNoForm) {
    class Row final : public base::Object {};
    EXPECT_FALSE(base::toAmf3(std::make_shared<Row>()).ok());
    const auto list = std::make_shared<ValueList>();
    list->items.push_back(list);
    EXPECT_FALSE(base::toAmf3(list).ok());
    // The list holds a shared pointer to itself and would never be freed if it were not emptied
    // here.
    list->items.clear();
    Value nested;
    // Wraps the value in one more list each time, so the writer meets a thousand levels without
    // any cycle.
    for (int i = 0; i < 1000; ++i) nested = std::make_shared<ValueList>(std::vector<Value>{nested});
    EXPECT_FALSE(base::toAmf3(nested).ok());
}

}  // namespace
