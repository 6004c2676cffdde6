/*
 * Checks the XML tree in both directions: text parsed into nodes, and nodes changed, compared and
 * written back as text. Most tests go through parsed(), which reports a document that should have
 * been readable. The refusal tests call the parser directly, because there the error is the
 * expected outcome. Reading and writing are tied together by a round trip, in which written text
 * is parsed again and must equal the tree it came from.
 */
#include "base/XmlNode.h"

#include <gtest/gtest.h>

namespace {

using base::XmlNode;

base::XmlNodeRef parsed(std::string_view document) {
    auto result = XmlNode::parse(document);
    EXPECT_TRUE(result.ok()) << document << ": " << (result.ok() ? "" : result.error().text);
    return result.ok() ? *result : XmlNode::element("failed");
}

TEST(XmlNode, ReadsElementsAttributesAndTexts) {
    // The "\r\n" in Lines counts as one line end and becomes one space, as does the tab, which
    // gives "1 2 3". In Text the comment vanishes, while the text around it, the CDATA section and
    // the entity join into a single string.
    const auto root = parsed(
        "\uFEFF<?xml version='1.0' encoding=\"UTF-8\"?>\r\n<!-- <not> & read -->\n"
        "<Login Name=\"a &lt;&#x20AC;&gt; b\"\n  Empty='' Lines='1\r\n2\t3'>\n"
        "  <Rate><Bid> 1.25 </Bid></Rate>\n"
        "  <Other/><Rate Id = \"2\" />\n"
        "  <Text>one<!-- two --><![CDATA[ <&> ]]>&amp;\r\nthree</Text>"
        "  <Blank>  </Blank><Kept>&#32; </Kept>\n"
        "</Login>\n<?done?>\n");
    EXPECT_EQ(root->name(), "Login");
    EXPECT_EQ(root->attribute("Name"), "a <€> b");
    EXPECT_EQ(root->attribute("Lines"), "1 2 3");
    // attribute() returns "" both for an empty attribute and for a missing one; only
    // hasAttribute() tells them apart.
    EXPECT_TRUE(root->hasAttribute("Empty"));
    EXPECT_FALSE(root->hasAttribute("name"));
    EXPECT_EQ(root->attribute("name"), "");
    EXPECT_EQ(root->children().size(), 6u) << "the blanks between elements are gone";

    const auto rates = root->elements("Rate");
    ASSERT_EQ(rates.size(), 2u);
    EXPECT_EQ(rates[0]->childText("Bid"), " 1.25 ");
    EXPECT_EQ(rates[0]->text(), " 1.25 ");
    EXPECT_EQ(rates[1]->attribute("Id"), "2");
    EXPECT_EQ(root->childText("Text"), "one <&> &\nthree");
    // Text made of plain blanks is dropped, but a blank written as a character reference keeps the
    // whole text, so Kept holds two spaces.
    EXPECT_TRUE(root->child("Blank")->children().empty());
    EXPECT_EQ(root->childText("Kept"), "  ");
    EXPECT_EQ(root->child("Missing"), nullptr);
    EXPECT_EQ(root->childText("Missing"), "");
}

TEST(XmlNode, FindsElementsByNamespace) {
    const auto root = parsed(
        "<a:set xmlns:a='urn:a' xmlns='urn:plain'><loc>1</loc><a:loc>2</a:loc>"
        "<part xmlns=''><loc>3</loc><a:loc xmlns:a='urn:b'>4</a:loc><b:loc>5</b:loc></part></a:set>");
    EXPECT_EQ(root->name(), "set");
    EXPECT_EQ(root->qualifiedName(), "a:set");
    EXPECT_EQ(root->namespaceUri(), "urn:a");
    // Without a namespace argument the local name alone decides, and only direct children count:
    // the three loc elements inside part are left out.
    EXPECT_EQ(root->elements("loc").size(), 2u);
    EXPECT_EQ(root->child("urn:plain", "loc")->text(), "1");
    EXPECT_EQ(root->child("urn:a", "loc")->text(), "2");
    // Here loc without a prefix takes the default namespace urn:plain, so none of the direct
    // children is without one.
    EXPECT_EQ(root->child("", "loc"), nullptr);
    const auto part = root->child("", "part");
    ASSERT_TRUE(part);
    EXPECT_EQ(part->child("", "loc")->text(), "3");
    EXPECT_EQ(part->child("urn:b", "loc")->text(), "4");
    EXPECT_EQ(part->elements("", "loc").size(), 2u) << "an undeclared prefix stands for no namespace";
}

TEST(XmlNode, RefusesWhatIsNoDocument) {
    // 100,000 nested start tags have to end in an error and not in an exhausted stack.
    const std::string deep = [] {
        std::string text;
        for (int i = 0; i < 100'000; ++i) text += "<a>";
        return text;
    }();
    // Among the less obvious cases, U+D800 is half of a surrogate pair, 0x110000 lies just above
    // the last code point 0x10FFFF, and C0 80 is an overlong form of the zero byte. The string
    // with a zero byte needs its length of 8, or it would end at that byte. Any document type is
    // refused, even in front of a well-formed element.
    const std::string cases[] = {
        "",
        "  ",
        "text",
        "<!-- only -->",
        "<a>",
        "<a",
        "<a b",
        "<a b=",
        "<a b='",
        "<a b='1>",
        "<a></b>",
        "<a></a",
        "</a>",
        "<a/><b/>",
        "<a/>text",
        "<a b=1/>",
        "<a b='1' b='2'/>",
        "<a b='1'c='2'/>",
        "<a b='<'/>",
        "<a b='&'/>",
        "<1a/>",
        "< a/>",
        "<a>&nbsp;</a>",
        "<a>&#0;</a>",
        "<a>&#xD800;</a>",
        "<a>&#x110000;</a>",
        "<a>&#-1;</a>",
        "<a>&#;</a>",
        "<a>& b</a>",
        "<a>\x01</a>",
        std::string("<a>\0</a>", 8),
        "<a>\xFF</a>",
        "<a>\xC0\x80</a>",
        "<a><![CDATA[</a>",
        "<a><!-- </a>",
        "<!DOCTYPE html><html/>",
        "<!DOCTYPE a [<!ENTITY b 'c'>]><a>&b;</a>",
        deep,
    };
    // The message is cut to 60 characters, since the deepest case is 300,000 long.
    for (const auto& document : cases) EXPECT_FALSE(XmlNode::parse(document).ok()) << document.substr(0, 60);

    const auto failure = XmlNode::parse("<a>\n<b>\n<Password>secret</b>\n</a>");
    ASSERT_FALSE(failure.ok());
    // The whole message is compared, so it may give the line and the kind of mistake but nothing
    // of the document's content, such as "secret".
    EXPECT_EQ(failure.error().text, "XML, line 3: an end tag fits no start tag");
}

TEST(XmlNode, ReadsLenientlyWhatIsNotEncoded) {
    // Lenient reading keeps a bare "&" and an unknown entity as they stand, still decodes known
    // references such as &#65;, and turns control characters into spaces. Broken structure, like
    // "<" in an attribute or a tag cut short, stays an error.
    constexpr std::string_view document = "<a b='P & L &amp; &x; \x01.'>R&D &#65; &\x02</a>";
    EXPECT_FALSE(XmlNode::parse(document));
    const auto read = XmlNode::parseLeniently(document);
    ASSERT_TRUE(read);
    EXPECT_EQ((*read)->attribute("b"), "P & L & &x;  .");
    EXPECT_EQ((*read)->text(), "R&D A & ");
    EXPECT_TRUE(XmlNode::parseLeniently("<a b='\xE9'/>"));
    EXPECT_FALSE(XmlNode::parseLeniently("<a b='<'/>"));
    EXPECT_FALSE(XmlNode::parseLeniently("<a"));
}

TEST(XmlNode, KeepsItsLimits) {
    // Attributes and texts count as nodes: a, b, c and "text" make exactly 4. Each refused
    // document breaks one limit only: 5 nodes, then depth 3, then 47 bytes.
    const base::XmlLimits limits{.bytes = 40, .nodes = 4, .depth = 2};
    EXPECT_TRUE(XmlNode::parse("<a b='1'><c>text</c></a>", limits).ok());
    EXPECT_FALSE(XmlNode::parse("<a b='1' d='2'><c>text</c></a>", limits).ok());
    EXPECT_FALSE(XmlNode::parse("<a><b><c/></b></a>", limits).ok());
    EXPECT_FALSE(XmlNode::parse("<a>" + std::string(40, 'x') + "</a>", limits).ok());
}

TEST(XmlNode, WritesElementsOnLinesAndEscapesTheRest) {
    const auto request = XmlNode::element("Send");
    request->setAttribute("SessionId", "1");
    request->setAttribute("Name", "<\"a\" & 'b'>\n\t\x02");
    // Setting an attribute again replaces its value but keeps its place, so SessionId is still
    // written first.
    request->setAttribute("SessionId", "2");
    const auto order = request->add("Order");
    order->add("Rate")->addText("1.5 < 2 & ]]>");
    order->add("Note")->addText("  ");
    const auto mixed = request->add("Mixed");
    mixed->addText("see ");
    mixed->add("b")->add("i");
    mixed->addText(" there\r\n");
    // Mixed contains text, so everything below it stays on one line; indentation would become part
    // of that text. The leading blank of Note and the carriage return are written as references,
    // because parsing would otherwise drop or change them.
    EXPECT_EQ(request->toText(),
              "<Send SessionId=\"2\" Name=\"&lt;&quot;a&quot; &amp; 'b'&gt;&#10;&#9;\">\n"
              "  <Order>\n"
              "    <Rate>1.5 &lt; 2 &amp; ]]&gt;</Rate>\n"
              "    <Note>&#32; </Note>\n"
              "  </Order>\n"
              "  <Mixed>see <b><i/></b> there&#13;\n</Mixed>\n"
              "</Send>");

    // The control character is left out this time: writing drops it, so the parsed tree could not
    // equal the original.
    request->setAttribute("Name", "<\"a\" & 'b'>\n\t");
    EXPECT_TRUE(parsed(request->toText())->equals(*request));
}

TEST(XmlNode, CopiesDeeplyAndComparesByContent) {
    const auto first = parsed("<a x='1' y='2'><b>t</b><c/></a>");
    const auto copy = first->clone();
    EXPECT_TRUE(copy->equals(*first));
    copy->child("b")->addText("u");
    EXPECT_EQ(first->childText("b"), "t");
    EXPECT_FALSE(copy->equals(*first));

    // The order of attributes and the choice of prefix make no difference; the namespace, the
    // order of children and the presence of an empty attribute do.
    constexpr struct {
        std::string_view a, b;
        bool equal;
    } cases[] = {
        {"<a x='1' y='2'/>", "<a y='2' x='1'/>", true},
        {"<a x='1'/>", "<a x='1' y='2'/>", false},
        {"<a x='1'/>", "<a x='2'/>", false},
        {"<a x=''/>", "<a/>", false},
        {"<a><b/><c/></a>", "<a><c/><b/></a>", false},
        {"<n:a xmlns:n='u'/>", "<a xmlns='u'/>", true},
        {"<a xmlns='u'/>", "<a/>", false},
    };
    for (const auto& [a, b, equal] : cases) EXPECT_EQ(parsed(a)->equals(*parsed(b)), equal) << a << b;

    // A text node equals an element that holds just this text, whatever the element's name and
    // attributes. A child element in between breaks the equality.
    EXPECT_TRUE(XmlNode::textNode("t")->equals(*parsed("<any x='1'>t</any>")));
    EXPECT_TRUE(parsed("<any/>")->equals(*XmlNode::textNode("")));
    EXPECT_FALSE(XmlNode::textNode("t")->equals(*parsed("<any><b>t</b></any>")));
}

TEST(XmlNode, ChangesInPlace) {
    const auto node = parsed("<a x='1'><b/>text<b/></a>");
    // Both b elements have equal content, so this shows that remove() goes by identity: the first
    // one stays.
    const auto second = node->elements("b")[1];
    EXPECT_TRUE(node->remove(*second));
    EXPECT_FALSE(node->remove(*second));
    EXPECT_TRUE(node->removeAttribute("x"));
    EXPECT_FALSE(node->removeAttribute("x"));
    EXPECT_EQ(node->toText(), "<a><b/>text</a>");
    node->removeChildren();
    EXPECT_EQ(node->toText(), "<a/>");
}

}  // namespace
