#include "base/XmlParser.h"

#include <algorithm>
#include <charconv>
#include <cstdint>
#include <utility>

#include "base/NumberText.h"
#include "base/Utf8.h"

namespace base {
namespace {

// More than any document of ours has. They keep the time linear that looking names up takes.
constexpr std::size_t maxAttributes = 512;
constexpr std::size_t maxBindings = 256;

constexpr std::pair<std::string_view, char> entities[] = {
    {"lt", '<'}, {"gt", '>'}, {"amp", '&'}, {"quot", '"'}, {"apos", '\''},
};

bool startsName(char character) {
    return (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z') || character == '_' ||
           character == ':' || static_cast<std::uint8_t>(character) >= 0x80;
}

bool continuesName(char character) {
    return startsName(character) || (character >= '0' && character <= '9') || character == '-' || character == '.';
}

bool isBlank(char character) {
    return character == ' ' || character == '\n' || character == '\t' || character == '\r';
}

// Other control characters have no place in a document.
bool isAllowed(char character) { return static_cast<std::uint8_t>(character) >= 0x20 || isBlank(character); }

// The character that "#8364" or "#x20AC" stands for; 0 if it is none that a document may hold.
char32_t referredCharacter(std::string_view reference) {
    reference.remove_prefix(1);
    const int radix = reference.starts_with('x') ? 16 : 10;
    if (radix == 16) reference.remove_prefix(1);
    std::uint32_t code = 0;
    const auto end = reference.data() + reference.size();
    const auto [read, error] = std::from_chars(reference.data(), end, code, radix);
    if (error != std::errc() || read != end || code > 0x10FFFF || (code >= 0xD800 && code < 0xE000)) return 0;
    return code >= 0x80 || isAllowed(static_cast<char>(code)) ? code : 0;
}

// What a reference such as "amp" or "#38" stands for; 0 for others.
char32_t resolve(std::string_view reference) {
    if (reference.starts_with('#')) return referredCharacter(reference);
    const auto entity = std::ranges::find(entities, reference, &std::pair<std::string_view, char>::first);
    return entity == std::end(entities) ? 0 : entity->second;
}

// All other characters stand for themselves.
bool isSpecial(char character) { return static_cast<std::uint8_t>(character) < 0x20 || character == '&'; }

}  // namespace

Result<XmlNodeRef> XmlParser::parse() {
    if (mDocument.size() > mLimits.bytes) return Error{1, "XML: the document is too long"};
    if (!isUtf8(mDocument)) return Error{1, "XML: the document is not UTF-8"};
    take("\uFEFF");
    while (mProblem.empty() && mPosition < mDocument.size()) {
        if (mDocument[mPosition] == '<')
            readMarkup();
        else
            readText();
    }
    if (mProblem.empty() && !mOpen.empty()) fail("an element is not closed");
    if (mProblem.empty() && !mRoot) fail("there is no element");
    if (!mProblem.empty()) return Error{1, mProblem};
    return std::move(mRoot);
}

void XmlParser::readMarkup() {
    if (take("</"))
        readEndTag();
    else if (take("<!--"))
        readUntil("-->");
    else if (take("<![CDATA["))
        readSection();
    else if (take("<?"))
        readUntil("?>");
    else if (take("<!"))
        fail("document types are not accepted");
    else
        readStartTag();
}

void XmlParser::readStartTag() {
    ++mPosition;
    const auto name = readName();
    if (mRoot && mOpen.empty()) return fail("there is a second root element");
    if (mOpen.size() >= mLimits.depth) return fail("the elements are nested too deep");
    auto element = XmlNode::element(name);
    count(1);
    while (mProblem.empty()) {
        const bool apart = skipBlanks();
        const bool closed = take("/>");
        if (closed || take(">")) return open(std::move(element), closed);
        if (!apart) return fail("a tag is malformed");
        readAttribute(*element);
    }
}

void XmlParser::readAttribute(XmlNode& element) {
    const auto name = readName();
    skipBlanks();
    if (!take("=")) return fail("an attribute has no value");
    skipBlanks();
    const bool single = take("'");
    if (!single && !take("\"")) return fail("an attribute's value has no quotes");
    const auto raw = readUntil(single ? "'" : "\"");
    XmlNode::Attribute attribute{std::string(name), {}};
    if (raw.find('<') != std::string_view::npos || !decode(raw, attribute.value, Writing::quoted))
        return fail("an attribute's value is malformed");
    if (element.hasAttribute(name)) return fail("an attribute comes twice");
    if (element.attributes().size() >= maxAttributes) return fail("an element has too many attributes");
    count(1);
    element.mAttributes.push_back(std::move(attribute));
}

void XmlParser::readEndTag() {
    const auto name = readName();
    skipBlanks();
    if (!take(">")) return fail("a tag is malformed");
    if (mOpen.empty() || mOpen.back().node->qualifiedName() != name) return fail("an end tag fits no start tag");
    finishText();
    close();
}

void XmlParser::readText() {
    const auto end = std::min(mDocument.find('<', mPosition), mDocument.size());
    const auto raw = mDocument.substr(mPosition, end - mPosition);
    const bool blank = std::ranges::all_of(raw, isBlank);
    if (mOpen.empty() && !blank) return fail("there is text outside the root element");
    if (!decode(raw, mText, Writing::plain)) return fail("a text is malformed");
    mTextCounts = mTextCounts || !blank;
    mPosition = end;
}

void XmlParser::readSection() {
    const auto raw = readUntil("]]>");
    if (mOpen.empty()) return fail("there is text outside the root element");
    if (!decode(raw, mText, Writing::section)) return fail("a text is malformed");
    mTextCounts = mTextCounts || !raw.empty();
}

void XmlParser::open(XmlNodeRef element, bool closed) {
    finishText();
    const auto outerBindings = mBindings.size();
    bindNamespaces(*element);
    if (mOpen.empty())
        mRoot = element;
    else
        mOpen.back().node->add(element);
    mOpen.push_back({std::move(element), outerBindings});
    if (closed) close();
}

void XmlParser::close() {
    mBindings.resize(mOpen.back().outerBindings);
    mOpen.pop_back();
}

void XmlParser::bindNamespaces(XmlNode& element) {
    constexpr std::string_view declaration = "xmlns";
    for (const auto& [name, value] : element.attributes()) {
        if (name != declaration && !name.starts_with("xmlns:")) continue;
        const auto prefix = std::string_view(name).substr(std::min(name.size(), declaration.size() + 1));
        mBindings.push_back({prefix, value.empty() ? nullptr : std::make_shared<const std::string>(value)});
    }
    if (mBindings.size() > maxBindings) return fail("too many namespaces are declared");
    const std::string_view name = element.qualifiedName();
    const auto colon = name.find(':');
    const auto prefix = colon == std::string_view::npos ? std::string_view() : name.substr(0, colon);
    const auto binding = std::find_if(mBindings.rbegin(), mBindings.rend(),
                                      [prefix](const Binding& binding) { return binding.prefix == prefix; });
    if (binding != mBindings.rend()) element.mNamespace = binding->uri;
}

void XmlParser::finishText() {
    if (mTextCounts && !mOpen.empty()) {
        count(1);
        mOpen.back().node->addText(mText);
    }
    mText.clear();
    mTextCounts = false;
}

// Resolves references and line ends.
bool XmlParser::decode(std::string_view raw, std::string& out, Writing writing) {
    while (true) {
        const auto special = std::ranges::find_if(raw, isSpecial);
        out.append(raw.begin(), special);
        raw.remove_prefix(special - raw.begin());
        if (raw.empty()) return true;
        const char character = raw.front();
        if (character == '&' && writing != Writing::section) {
            constexpr std::size_t longestReference = 32;  // or a text full of "&" would take for ever
            const auto end = raw.substr(0, longestReference).find(';');
            const char32_t referred = end == std::string_view::npos ? 0 : resolve(raw.substr(1, end - 1));
            if (referred == 0 && !mIsLenient) return false;
            appendCharacter(out, referred == 0 ? U'&' : referred);
            raw.remove_prefix(referred == 0 ? 1 : end + 1);
            continue;
        }
        const bool isForbidden = !isAllowed(character);
        if (isForbidden && !mIsLenient) return false;
        raw.remove_prefix(1);
        if (character == '\r' && raw.starts_with('\n')) continue;
        const bool lineEnd = character == '\r' || character == '\n';
        const bool isBlanked = isForbidden || (writing == Writing::quoted && character != '&');
        out += isBlanked ? ' ' : lineEnd ? '\n' : character;
    }
}

std::string_view XmlParser::readName() {
    const auto begin = mPosition;
    if (begin < mDocument.size() && startsName(mDocument[begin]))
        while (mPosition < mDocument.size() && continuesName(mDocument[mPosition])) ++mPosition;
    if (mPosition == begin) fail("a name is missing or malformed");
    return mDocument.substr(begin, mPosition - begin);
}

std::string_view XmlParser::readUntil(std::string_view end) {
    const auto begin = mPosition;
    const auto found = mDocument.find(end, begin);
    if (found == std::string_view::npos) {
        fail("the document ends too early");
        return {};
    }
    mPosition = found + end.size();
    return mDocument.substr(begin, found - begin);
}

bool XmlParser::skipBlanks() {
    const auto begin = mPosition;
    while (mPosition < mDocument.size() && isBlank(mDocument[mPosition])) ++mPosition;
    return mPosition > begin;
}

bool XmlParser::take(std::string_view text) {
    const bool found = rest().starts_with(text);
    if (found) mPosition += text.size();
    return found;
}

void XmlParser::count(std::size_t nodes) {
    mNodes += nodes;
    if (mNodes > mLimits.nodes) fail("the document has too many parts");
}

// Names the place but quotes nothing: documents hold names and passwords.
void XmlParser::fail(std::string_view problem) {
    if (!mProblem.empty()) return;
    const auto line = 1 + std::ranges::count(mDocument.substr(0, mPosition), '\n');
    mProblem = "XML, line " + base::toText(line) + ": " + std::string(problem);
}

}  // namespace base
