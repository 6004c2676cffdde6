/*
 * Checks how a received message is unpacked into its text and preview, and how its HTML is
 * prepared for display. Rows are read from XML as they would come from the server, and the
 * preparation happens while a row is added. Wrappers are opened one inside the other: Base64, then
 * compressed data or a character set, then HTML. If a layer cannot be opened, the text stays as it
 * was received. Style extension is tested separately, since it works on plain HTML text without a
 * model.
 */
#include "model/message/MessagesTable.h"

#include "base/Base64.h"
#include "base/XmlNode.h"
#include "base/Zlib.h"
#include "model/ModelFixture.h"
#include "model/message/Message.h"
#include "model/message/MessageMarkup.h"

namespace model {

namespace {

class MessageTest : public ModelFixture {
protected:
    // Goes through addRowFromXML(), so the returned message is already prepared. The subject is
    // empty unless given.
    std::shared_ptr<Message> receive(std::string_view text, std::string_view subject = {}) {
        const auto element = base::XmlNode::element("Message");
        element->setAttribute("Mail", text);
        element->setAttribute("Subj", subject);
        return std::static_pointer_cast<Message>(model.messages()->addRowFromXML(*element));
    }

    static std::string wrap(const std::string& marker, const std::string& inner) {
        return "<" + marker + ">" + inner + "</" + marker + ">";
    }
};

}  // namespace

TEST_F(MessageTest, preparesTextAndPreview) {
    const std::string html = wrap("html-data", "<html><title>News</title><p>Hello <b>you</b></p></html>");
    // The bytes after the marker are the word "Привет" in windows-1251; the marker names the
    // character set for decoding.
    const std::string russian = "<!--charset=windows-1251-->\xCF\xF0\xE8\xE2\xE5\xF2";
    // A code is a lower-case 0x with two hex digits: 0x41 becomes "A", while 0X41, 0xyz and 0x4
    // stay. In "0x0x7841" only 0x78 is a code and becomes "x", giving "0xx41". Codes in a subject
    // use the character set named in the text, so 0xCf0xf0 becomes "Пр". isShort means that the
    // preview leaves out part of the text, such as a second line or what follows the first
    // paragraph.
    const struct {
        std::string received, subject, text, preview;
        bool isShort = false, isHtml = false;
    } cases[] = {
        {"one\r\ntwo", "", "one\ntwo", "one", true},
        {"one line", "", "one line", "one line"},
        {"a 0x41 0X41 0xyz 0x4", "", "a A 0X41 0xyz 0x4", "a A 0X41 0xyz 0x4"},
        {"0x0x7841", "", "0xx41", "0xx41"},  // what a replacement forms is no code
        {"text", "subject", "text", "subject"},
        {html, "old", "<html><title>News</title><p>Hello <b>you</b></p></html>", "News", false, true},
        {wrap("HTML-DATA", "x<p>one two<br>three</p>"), "", "x<p>one two<br>three</p>", "one two", true, true},
        {wrap("HTML-DATA", "<p>one<br/>two</p>"), "", "<p>one<br/>two</p>", "onetwo", false, true},
        {wrap("HTML-DATA", "<p>a</p>") + "\n", "", "<p>a</p>", "a", false, true},
        {"<HTML-DATA><p>ab</p>another end!", "", "<p>ab</p>", "ab", false, true},  // closed by something else
        {wrap("BASE64-DATA", base::toBase64(wrap("HTML-DATA", "<p>a</p>"))), "", "<p>a</p>", "a", false, true},
        {wrap("BASE64-DATA", base::toBase64(wrap("DEFLATE-DATA", base::deflate("packed")))), "", "packed",
         "packed"},
        {wrap("BASE64-DATA", base::toBase64(russian)), "0xCf0xf0!", "<!--charset=windows-1251-->Привет", "Пр!"},
        {wrap("BASE64-DATA", "***"), "", wrap("BASE64-DATA", "***"), wrap("BASE64-DATA", "***")},
        {wrap("BASE64-DATA", base::toBase64(wrap("DEFLATE-DATA", "broken"))), "s",
         wrap("BASE64-DATA", base::toBase64(wrap("DEFLATE-DATA", "broken"))), "s"},
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.received);
        // The preview comes from the HTML title first, then from a subject that isn't empty, and
        // otherwise from the beginning of the text.
        const auto message = receive(expected.received, expected.subject);
        EXPECT_EQ(message->text(), expected.text);
        EXPECT_EQ(message->preview(), expected.preview);
        EXPECT_EQ(message->isShortPreview(), expected.isShort);
        EXPECT_EQ(message->isHTMLFormat(), expected.isHtml);
    }
}

TEST_F(MessageTest, keepsThePreparedTextInLaterUpdates) {
    const auto message = receive("first");
    // Text and preview are fixed once prepared. A later subject is stored, but it does not become
    // the preview.
    message->setText("second");
    message->setSubject("subject");
    EXPECT_EQ(message->text(), "first");
    EXPECT_EQ(message->preview(), "first");
    EXPECT_EQ(message->subject(), "subject");
}

TEST_F(MessageTest, refusesTextsThatGrowWithoutBound) {
    // 32 << 20 is 33,554,432 characters, which compress to very little. Unpacking is given up at
    // this size, and the message keeps its wrapped text.
    const std::string bomb =
        wrap("BASE64-DATA", base::toBase64(wrap("DEFLATE-DATA", base::deflate(std::string(32 << 20, 'a')))));
    EXPECT_EQ(receive(bomb)->text(), bomb);
}

TEST(MessageMarkupTest, turnsStylesIntoAttributesAndMarksLinks) {
    // One class rule and one id rule inside an HTML comment. The last declaration of .big has no
    // semicolon and is therefore not taken over, and "x" as a font size reads as 0.
    const std::string style =
        "<style><!-- .big { font-size: 12pt; color: red } #top { font-family: Arial; font-size: x; } --></style>";
    // The attributes found in the style are appended to the tag's own, and a class without a rule
    // leaves the tag alone. The size depends on the screen: 12pt becomes 7 at 160 dots per inch
    // and 6 at 192. A marked link is wrapped in a colour and an underline and gets a target.
    const struct {
        std::string html, styled;
        double dotsPerInch = 160;
    } cases[] = {
        {"<font class=\"big\">a</font>", "<font class=\"big\" size=\"7\">a</font>"},  // no ";" behind the colour
        {"<font class=\"big\">a</font>", "<font class=\"big\" size=\"6\">a</font>", 192},
        {"<FONT id=\"top\">a</FONT>", "<FONT id=\"top\" face=\"Arial\" size=\"0\">a</FONT>"},
        {"<font class=\"other\">a</font>", "<font class=\"other\">a</font>"},
        {"<a href=\"x\">1</a> <a>2</a>",
         "<a href=\"x\">1</a> <font color=\"#0066cc\"><u><a target=\"_blank\">2</a></u></font>"},
        {"<a href=\"x\">1</a>-<a href=\"y\">2</a>",
         "<font color=\"#0066cc\"><u><a href=\"x\" target=\"_blank\">1</a></u></font>-"
         "<font color=\"#0066cc\"><u><a href=\"y\" target=\"_blank\">2</a></u></font>"},
    };
    // The style block has to come through unchanged in front of the result.
    for (const auto& expected : cases)
        EXPECT_EQ(extendStyles(style + expected.html, expected.dotsPerInch), style + expected.styled);
}

}  // namespace model
