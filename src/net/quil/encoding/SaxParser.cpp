/*
 * Walks once through a text and reports its tags and texts to a handler, without building a tree.
 * Reading a tag and reading the data behind it alternate, and both move the shared mPosition
 * forwards. There is no error result: the walk just ends where no further tag can be read. Texts
 * are passed as views, at times of a local string, so a handler must copy what it keeps.
 */
#include "net/quil/encoding/SaxParser.h"

#include <algorithm>
#include <optional>
#include <string>

#include "net/quil/encoding/ISaxContentHandler.h"
#include "net/quil/encoding/SaxTag.h"

namespace net::quil {
namespace {

constexpr auto nowhere = std::string_view::npos;
constexpr std::string_view sectionStart = "<![CDATA[";
constexpr std::string_view sectionEnd = "]]>";

// The ">" that closes a tag. One between brackets doesn't.
std::size_t tagEnd(std::string_view text, std::size_t from) {
    // In "<!DOCTYPE a [<!ELEMENT b ANY>]>" the search jumps from "[" behind "]" and so finds the
    // last ">". A bracket that is never closed means that the tag has no end.
    while (true) {
        const auto at = text.find_first_of(">[", from);
        if (at == nowhere || text[at] == '>') return at;
        const auto bracket = text.find(']', at);
        if (bracket == nowhere) return nowhere;
        from = bracket + 1;
    }
}

// Takes pairs from left to right: id="5" n="" gives "5", then an empty value. An incomplete pair
// ends the reading but keeps the earlier ones; the "/" left over from a self-closing tag ends it
// the same way.
void readAttributes(std::string_view rest, SaxTag& tag) {
    while (true) {
        const auto start = rest.find_first_not_of(' ');
        if (start == nowhere) return;
        const auto end = rest.find_first_of(" =", start);
        if (end == nowhere) return;
        const auto opening = rest.find('"', end);
        if (opening == nowhere) return;
        const auto closing = rest.find('"', opening + 1);
        if (closing == nowhere) return;
        tag.putAttribute({rest.substr(start, end - start), rest.substr(opening + 1, closing - opening - 1)});
        rest.remove_prefix(closing + 1);
    }
}

// `inside` is the text between "<" and ">". None without a name.
std::optional<SaxTag> readTag(std::string_view inside) {
    // Both special forms count as opening and closing, so the handler gets a start and an end for
    // them.
    if (inside.starts_with('?')) return SaxTag(SaxTag::TYPE_DECLARATION, {}, true, true);
    if (inside.starts_with('!')) return SaxTag(SaxTag::TYPE_COMMENT, {}, true, true);

    const bool ends = inside.starts_with('/');
    const auto start = inside.find_first_not_of(' ', ends ? 1 : 0);
    if (start == nowhere) return std::nullopt;
    // Without a space or slash the search gives npos, the largest value, which min() turns into
    // the size.
    const auto end = std::min(inside.find_first_of(" /", start), inside.size());
    if (end == start) return std::nullopt;
    // "br/" both opens and closes, "/br" only closes.
    SaxTag tag(SaxTag::TYPE_NODE, inside.substr(start, end - start), !ends, ends || inside.ends_with('/'));
    if (end < inside.size()) readAttributes(inside.substr(end + 1), tag);
    return tag;
}

// The walk through one text.
class Walk {
public:
    Walk(std::string_view text, ISaxContentHandler& handler) : mText(text), mHandler(handler) {}

    void run() {
        while (readNextTag() && mPosition < mText.size()) readData();
    }

private:
    bool readNextTag() {
        const auto start = mText.find('<', mPosition);
        if (start == nowhere) return false;
        const auto end = tagEnd(mText, start + 1);
        if (end == nowhere) return false;
        const auto tag = readTag(mText.substr(start + 1, end - start - 1));
        // One unreadable tag ends the whole walk, and elements still open get no endElement().
        if (!tag) return false;
        mPosition = end + 1;
        if (tag->isOpening()) mHandler.startElement(*tag);
        if (tag->isClosing()) mHandler.endElement(*tag);
        return true;
    }

    void readData() {
        if (mText.substr(mPosition).starts_with(sectionStart)) return readSections();
        const auto next = mText.find('<', mPosition);
        // Text behind the last tag isn't reported.
        if (next == nowhere) return;
        // Tags that touch give an empty text here.
        mHandler.processText(mText.substr(mPosition, next - mPosition));
        mPosition = next;
    }

    // Sections that touch are one text: that is how a text holding "]]>" travels.
    void readSections() {
        // The text "a]]>b" can arrive as the sections "a]]" and ">b", which are joined again
        // below.
        auto text = readSection();
        if (!text) return;
        // A single section needs no copy; the string is built only when another follows directly.
        if (!mText.substr(mPosition).starts_with(sectionStart)) return mHandler.processText(*text);
        std::string joined(*text);
        while (mText.substr(mPosition).starts_with(sectionStart)) {
            text = readSection();
            // The last section has no end, but what was joined before it is still reported.
            if (!text) break;
            joined += *text;
        }
        mHandler.processText(joined);
    }

    std::optional<std::string_view> readSection() {
        mPosition += sectionStart.size();
        // Once there is no end ahead there never is one again: without this, hostile texts take for ever.
        const auto end = mNoMoreSections ? nowhere : mText.find(sectionEnd, mPosition);
        if (end == nowhere) {
            mNoMoreSections = true;
            return std::nullopt;
        }
        const auto text = mText.substr(mPosition, end - mPosition);
        mPosition = end + sectionEnd.size();
        return text;
    }

    std::string_view mText;
    ISaxContentHandler& mHandler;
    std::size_t mPosition = 0;
    bool mNoMoreSections = false;
};

}  // namespace

void SaxParser::parse(std::string_view text, ISaxContentHandler& handler) { Walk(text, handler).run(); }

}  // namespace net::quil
