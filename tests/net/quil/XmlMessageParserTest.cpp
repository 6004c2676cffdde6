/*
 * Feeds hand-written batches to the parser and pins down what is read, what is refused with which
 * text, and how much of a damaged batch is still used. The helper parse() makes a new parser for
 * each text, so no case depends on an earlier one. Tolerances within a message go through
 * fieldOf(), which wraps a fragment in a batch and reduces the outcome to one string, so that they
 * fit in a table. The last test takes the encoder and decoder instead and holds the two to each
 * other.
 */
#include "net/quil/encoding/XmlMessageParser.h"

#include <gmock/gmock.h>

#include "net/quil/encoding/XmlMessageEncoding.h"

namespace net::quil {
namespace {

base::Result<MessageList> parse(const std::string& text) { return XmlMessageParser().parse(text, "quil"); }

// What the field "a" of a message holds: "-" for no text, "none" without a field.
std::string fieldOf(const std::string& content) {
    const auto batch = parse("<fxmsg><m>" + content + "</m></fxmsg>");
    // A refusal and a wrong number of messages get a text of their own, so neither can pass for a
    // missing field.
    if (!batch || batch->size() != 1) return "no message";
    const auto* field = batch->front()->getField("a");
    return field ? field->stringValue().value_or("-") : "none";
}

TEST(QuilXmlParser, ReadsFieldsWithTheTolerancesOfTheServers) {
    // Adjacent CDATA sections are joined, but one that follows a blank is not taken, and a comment
    // discards the text before it. Entities stay as written. An attribute in single quotes or a
    // tab after the tag's name hides the field, while extra blanks do no harm. Of two fields with
    // one name the last wins.
    const struct {
        const char* content;
        const char* value;
    } cases[] = {
        {R"(<f n="a"></f>)", ""},
        {R"(<f n="a"/>)", "-"},
        {R"(<f n="a" t="i">5</f>)", "5"},
        {R"(<f n="a"><![CDATA[x<y&z]]></f>)", "x<y&z"},
        {R"(<f n="a"> <![CDATA[x]]></f>)", ""},
        {R"(<f n="a"><![CDATA[x]]]]><![CDATA[>y]]></f>)", "x]]>y"},
        {R"(<f n="a">x<!-- ! -->y</f>)", "y"},
        {R"(<f n="a">&amp;</f>)", "&amp;"},
        {R"(<f n="a">1<f n="b">2</f>3</f>)", "2"},
        {R"(<f n='a'>1</f>)", "none"},
        {"<f\tn=\"a\">1</f>", "none"},
        {R"(<f   n = "a"  >1</f>)", "1"},
        {"\n  <f n=\"a\">1</f>\n  ", "1"},
        {R"(<other n="a">1</other>)", "none"},
        {R"(<f n="a">1</f><f n="a">2</f>)", "2"},
    };
    for (const auto& [content, value] : cases) EXPECT_EQ(fieldOf(content), value) << content;
}

// The attribute t is ignored, so the first message has an empty type; only field 35 sets it. A
// message closed in its own tag still counts.
TEST(QuilXmlParser, TheTypeIsAField) {
    const auto batch =
        parse(R"(<?xml version="1.0"?><fxmsg v="quil"><m t="U55"/><m><f n="35">U60</f></m></fxmsg>)");
    ASSERT_TRUE(batch);
    ASSERT_EQ(batch->size(), 2u);
    EXPECT_EQ((*batch)[0]->msgType(), "");
    EXPECT_EQ((*batch)[1]->msgType(), "U60");
}

// The inner list 9016 sits in the first group of 9036. Its second group is empty and counts all
// the same. Field 112 comes after both lists are closed and must land in the message again, not in
// the last group.
TEST(QuilXmlParser, ListsNest) {
    const auto batch = parse(R"(<fxmsg><m><l n="9036">)"
                             R"(<g><f n="35">U55</f><l n="9016"><g><f n="9017">A</f></g><g/></l></g>)"
                             R"(<g><f n="35">U52</f></g></l><f n="112">7</f></m></fxmsg>)");
    ASSERT_TRUE(batch);
    const auto& message = *batch->front();
    const auto embedded = message.getListValue("9036");
    ASSERT_TRUE(embedded && embedded->size() == 2);
    EXPECT_EQ(embedded->groups()[0]->getListValue("9016")->size(), 2u);
    EXPECT_EQ(embedded->groups()[0]->getListValue("9016")->groups()[0]->getStringValue("9017"), "A");
    EXPECT_EQ(embedded->groups()[1]->getStringValue("35"), "U52");
    EXPECT_EQ(message.getStringValue("112"), "7");
}

TEST(QuilXmlParser, RefusesOrEnds) {
    // Reduces a result to one text: the number of messages, or the error.
    const auto errorOf = [](const std::string& text) {
        const auto batch = parse(text);
        return batch ? std::to_string(batch->size()) : batch.error().text;
    };
    constexpr auto cutOff = "The received text is cut off, or no batch at all";
    // A missing v is accepted, a different one is not. A broken tag ends the reading but keeps the
    // messages before it, hence 1, whereas an unclosed CDATA is passed over and both messages
    // count. An empty text is an empty batch, but one with content needs both the opening and the
    // closing fxmsg.
    const struct {
        const char* text;
        const char* outcome;
    } cases[] = {
        {R"(<fxmsg v="other"><m></m></fxmsg>)", "Format of the received message is not supported"},
        {"<fxmsg><m></g></m></fxmsg>", "Unsupported format in response"},
        {R"(<fxmsg><f n="a"></f></fxmsg>)", "A field of the received message belongs to no message"},
        {"<fxmsg><m></m><><m></m></fxmsg>", "1"},
        {"<fxmsg><m></m><m [></fxmsg>", "1"},
        {"<fxmsg><m></m><![CDATA[<m></m></fxmsg>", "2"},
        {"<fxmsg><m></m></fxmsg> <m", "1"},
        {R"(<?xml version="1.0"?><fxmsg v="quil"/>)", "0"},
        {"", "0"},
        {"\r\n", "0"},
        {"<fxmsg><m></m>", cutOff},
        {"<fxmsg v=", cutOff},
        {"<m></m></fxmsg>", cutOff},
        {"plain text", cutOff},
        {"<!DOCTYPE html><html><body><m>Accept the <a href='/'>terms</a></body></html>", cutOff},
    };
    for (const auto& [text, outcome] : cases) EXPECT_EQ(errorOf(text), outcome) << text;
}

TEST(QuilXmlParser, HostileTextsEndSoonAndSmall) {
    const auto repeat = [](std::string_view piece, int times) {
        std::string text;
        for (int i = 0; i < times; ++i) text += piece;
        return text;
    };
    const auto parseBatch = [](const std::string& content) { return parse("<fxmsg>" + content + "</fxmsg>"); };
    // Lists nested 100'000 deep and 300'000 fields in one message are both refused.
    EXPECT_FALSE(parseBatch("<m>" + repeat(R"(<l n="a"><g>)", 100'000) + repeat("</g></l>", 100'000)));
    EXPECT_FALSE(parseBatch("<m>" + repeat(R"(<f n="a"/>)", 300'000)));
    // None of these sections is closed. The text has 1.2 million characters, so a search to its
    // end from each of the 100'000 openings would take some 60 billion steps.
    EXPECT_TRUE(parseBatch(repeat("<a><![CDATA[", 100'000)));
    EXPECT_TRUE(parseBatch(repeat("<a b=c>", 100'000)));
}

// The sequence ]]> would end a CDATA section early, so the writer has to divide it. Escaping is no
// way out, as the parser leaves entities undecoded.
TEST(QuilXmlParser, ReadsWhatIsWritten) {
    for (const std::string text : {"a<b]]>c", "&]]>", "<]]>]]>", "<]]]>", "plain"}) {
        auto message = std::make_shared<Message>("U54");
        message->setStringValue("58", text);
        std::string bytes;
        XmlMessageEncoding().encode({message}, bytes, "quil");
        const auto batch = XmlMessageEncoding().decode(bytes, "quil");
        ASSERT_TRUE(batch);
        EXPECT_EQ(batch->front()->getStringValue("58"), text);
    }
}

}  // namespace
}  // namespace net::quil
